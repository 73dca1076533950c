/*
 * Names the modules, play styles, controllers, resource groups and plays of a match.
 * DataManager.GetModuleType chooses the PlayModuleType and answers Max if none fits. The numbers
 * are written out, so reordering the names doesn't change them.
 */
namespace Ballclub.Match;

public enum PlayModuleType
{
    None = 0, SinglePlay = 1, SingleView = 2, NetPlay = 3, NetView = 4, CampaignSingleView = 5, CampaignSinglePlay = 6,
    CampaignSinglePitcher = 7, CampaignSingleBatter = 8, SeasonSingleView = 9, SeasonSinglePlay = 10, PvpSingleView = 11,
    PvpSinglePlay = 12, Max = 13,
}

public enum PlayStyle { All = 0, Attack = 1, Defense = 2, Max = 3 }

public enum ControlType { Player = 0, AI = 1, Server = 2 }

public enum RescType { Cache = 0, Stadium = 1, Player = 2, Match = 3, Judge = 4, Max = 5 }

public enum GameSituationType
{
    HIT = 0, HIT_2B = 1, HIT_3B = 2, HR = 3, BB = 4, HBP = 5, SF = 6, SAC = 7, E = 8, SB = 9, CS = 10, OOB = 11, PKO = 12, SO = 13,
    GO = 14, AO = 15, GDP = 16, TP = 17, CHANGE_IN = 18, CHANGE_OUT = 19, Max = 20,
}
