/*
 * Numbers the slots of the match's screens; Max, 11, is the slot count.
 */
namespace Ballclub.Match;

public enum UIType { GamePlayUI = 0, ActionPlayUI = 1, BatterUI = 2, RunnerUI = 3, PitcherUI = 4, DefenderUI = 5, StadiumDisplay = 6, StadiumTime = 7, StadiumHR = 8, GameMatchCamUI = 9, CampaignResult = 10, Max = 11 }
