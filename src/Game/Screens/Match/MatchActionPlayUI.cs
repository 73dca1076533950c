using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchActionPlayUI : UIManager, IGameStateUI
{
    public MatchPausePopupUI? pausePopupUI { get; private set; }
    public GameMenuUI? menuUI { get; private set; }
    public MatchGameScoreBoardUI? scoreBoardUI { get; private set; }
    public GamePitcherAdmissionUI? pitcherAdmissionUI { get; private set; }
    public GameBatterAdmissionUI? batterAdmissionUI { get; private set; }
    public MatchHitResultUI? hitResultUI { get; private set; }
    public GamePlayerChangeUI? changeUI { get; private set; }
    public GamePlayerChangeInfoUI? changeInfoUI { get; private set; }
    public MatchCampaignStageInfoUI? campaignInfoUI { get; private set; }
    public GamePlayScene? gamePlayScene { get; private set; }
    public void SetActive(GameStateType state) { }
    public void OnTime() { }
    [Authored] public void OnOpenPlayerChange() { }
    [Authored] public void OnClosePlayerChange() { }
    [Authored] public void OnChangeManual() { }
    [Authored] public void OnChangeView() { }
    [Authored] public void OnChangeCamera() { }
    [Authored] public void OnOpenConfig() { }
    [Authored] public void OnClickOKSound() { }
    [Authored] public void OnClickCancelSound() { }
    [Authored] public void OnSelectSound() { }
    [Authored] public void OnTimeSound() { }
    public void OnEnter(GameStateType state) => SetActive(false);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public enum MatchUI { PausePopup = 0, Menu = 1, ScoreBoard = 2, GetScore = 3, PitcherAdmission = 4, BatterAdmission = 5, MissionInfo = 6, InningChange = 7, _playerInfo = 8, HitResult = 9, Timer = 10, Message = 11, PlayerChange = 12, PlayerChangeInfo = 13, PitcherChange = 14, RunnerChange = 15, Alarm = 16, Tutorial_Download = 17, Tutorial_Pause = 18, Tutorial_Guide = 19, HoldMessage = 20, StraightBBMessage = 21, CampaignStageInfo = 22, InfoLog = 23, Max = 24 }
}
