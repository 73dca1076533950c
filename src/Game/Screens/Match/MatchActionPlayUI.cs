using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The screens over each play: the score, the umpire's calls, the next batter, the pause menu and the substitutions.</summary>
[Authored("score, calls and pause over a match")]
public sealed partial class MatchActionPlayUI : StateScreen
{
    /// <summary>The slots. Some of them have no screen.</summary>
    public enum MatchUI
    {
        PausePopup, Menu, ScoreBoard, GetScore, PitcherAdmission, BatterAdmission, MissionInfo, InningChange, _playerInfo, HitResult, Timer, Message,
        PlayerChange, PlayerChangeInfo, PitcherChange, RunnerChange, Alarm, Tutorial_Download, Tutorial_Pause, Tutorial_Guide, HoldMessage,
        StraightBBMessage, CampaignStageInfo, InfoLog, Max,
    }

    public GameMenuUI? menuUI { get; private set; }
    public MatchGameScoreBoardUI? scoreBoardUI { get; private set; }
    public GamePitcherAdmissionUI? pitcherAdmissionUI { get; private set; }
    public GameBatterAdmissionUI? batterAdmissionUI { get; private set; }
    public MatchHitResultUI? hitResultUI { get; private set; }
    public MatchPausePopupUI? pausePopupUI { get; private set; }
    public GamePlayerChangeUI? changeUI { get; private set; }
    public GamePlayerChangeInfoUI? changeInfoUI { get; private set; }
    public MatchCampaignStageInfoUI? campaignInfoUI { get; private set; }

    protected override int slotCount => (int)MatchUI.Max;

    protected override void Load()
    {
        menuUI = TakeHidden<GameMenuUI>(MatchUI.Menu, "GameMenuUI");
        scoreBoardUI = TakeHidden<MatchGameScoreBoardUI>(MatchUI.ScoreBoard, "MatchGameScoreBoardUI");
        pitcherAdmissionUI = TakeHidden<GamePitcherAdmissionUI>(MatchUI.PitcherAdmission, "GamePitcherAdmissionUI");
        batterAdmissionUI = TakeHidden<GameBatterAdmissionUI>(MatchUI.BatterAdmission, "GameBatterAdmissionUI");
        hitResultUI = TakeHidden<MatchHitResultUI>(MatchUI.HitResult, "MatchHitResultUI");
        pausePopupUI = TakeHidden<MatchPausePopupUI>(MatchUI.PausePopup, "MatchPausePopupUI");
        changeUI = TakeHidden<GamePlayerChangeUI>(MatchUI.PlayerChange, "GamePlayerChangeUI");
        changeInfoUI = TakeHidden<GamePlayerChangeInfoUI>(MatchUI.PlayerChangeInfo, "GamePlayerChangeInfoUI");
        campaignInfoUI = TakeHidden<MatchCampaignStageInfoUI>(MatchUI.CampaignStageInfo, "MatchCampaignStageInfoUI");

        if (menuUI != null) menuUI.onTime = OnTime;
        if (pausePopupUI != null) pausePopupUI.onPlayerChange = OnOpenPlayerChange;
        // The back key also pauses the match.
        gameInterface?.AttachDelegate(nameof(GameInterface.OnGamePause), _ => OnTime());
    }

    // --- States

    /// <summary>This group is hidden while the player only watches a match of a game mode, unless the match is paused.</summary>
    public void SetActive(GameStateType state) => SetActive(TheMatch.gameMgr is { } match && (match.isManualGame || match.isViewGame || match.gameInfo.pause));

    public override void OnEnter(GameStateType state)
    {
        SetActive(state);
        if (isActive) stateUIs?.OnEnter(state);
    }

    // --- Pause and substitutions

    public void OnTime()
    {
        if (TheMatch.gameMgr is not { } match || match.GetGameState() == GameStateType.GameEnd) return;
        if (match.isLocalGame) match.gameInterface.OnPause(true);
        // No new state begins during a pause, so nothing else would show this group.
        SetActive(match.GetGameState());
        pausePopupUI?.SetActive(true);
    }

    [Authored] public void OnOpenPlayerChange() => gameInterface?.OnChangePlayer();
}
