/*
 * Controls the page of a simulated game by connecting the UI's callbacks to handlers that send
 * messages, change the match status or open windows. Enter does the wiring, fills the UI and may
 * start the search for rewards; Exit drops the UI again. Joining takes two steps: OnClickAction
 * reports the wish to play and starts the waiting timer, and OnEnterAction prepares the match data
 * and loads the ballpark. OnEnterStopAction turns the player back into a viewer. Match data is
 * shared through seasonMgr.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Season;

namespace Ballclub;

/// <summary>
/// The page of an ordered game that the server simulates. The player can watch it, join it in the ballpark, or cancel the
/// remaining games.
/// </summary>
public sealed partial class SeasonPlayScene(SeasonScene scene) : SeasonRoundsScene(scene, Type.Play)
{
    /// <summary>
    /// Set only between Enter and Exit. Handlers use it with a null check, so one that runs outside
    /// that time simply skips the UI.
    /// </summary>
    SeasonPlaySceneUI? ui;

    public override void Enter()
    {
        // Comes first because the base registers the handlers for round answers, which
        // LookForRewards below depends on.
        base.Enter();
        ui = sceneUI?.ActiveUI(sceneType) as SeasonPlaySceneUI;
        if (ui == null) return;
        ui.onClickAction = OnClickAction;
        ui.onEnterAction = OnEnterAction;
        ui.onCancelAction = OnEnterStopAction;
        ui.onEnterSimul = OnEnterSimul;
        ui.onClickBack = OnClickBack;
        ui.onOpenRoundBox = OnSendRoundBox;
        ui.onOpenCancelBox = OnOpenCancelBox;
        ui.onChangeRoster = OnChangeRoster;
        ui.onOpenClearBox = OnOpenClearBox;
        ui.onOpenTeamInfo = OnOpenTeamInfoBox;
        ui.onClickTeamRank = OnClickTeamRank;
        ui.onClickRecord = OnClickRecord;
        ui.Apply();
        // A player who comes back during a game hasn't loaded the earlier rounds yet.
        if (!seasonMgr.isRecvRound) LookForRewards();
    }

    public override void Exit()
    {
        base.Exit();
        ui = null;
    }

    public override void Adjust() => ui?.Adjust();

    void OnClickBack()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        scene.OnBack();
    }

    // --- Watching

    void OnEnterSimul()
    {
        GProtocol.OnSend_N_MATCH_SYNC();
        seasonMgr.matchDataMgr.SetMatchStatus(MatchNetStatus.SingleSimul);
        // Follows the status change, since the UI's Adjust reads matchStatus.
        ui?.Adjust();
    }

    void OnOpenTeamInfoBox(FieldType side)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // Any side other than Home opens the away club.
        TeamDetailBoxUI.Open(side == FieldType.Home ? seasonMgr.matchDetail.matchHomeTeam : seasonMgr.matchDetail.matchAwayTeam);
    }

    // --- Joining

    void OnClickAction()
    {
        // The bottom bar stays hidden during the wait; OnEnterStopAction brings it back.
        MainBottomUI.Active(false);
        SeasonSceneProtocol.OnSend_N_USER_STATUS(MatchPlayerStatus.Play);
        ui?.WaitingTimer();
    }

    void OnEnterAction()
    {
        var match = seasonMgr.matchDataMgr;
        // The records and the game mode are put in place before the scene loads, so they are ready
        // when the ballpark starts. A missing team is looked up as ID 0.
        match.SetSeasonRecord(FieldType.Away, seasonMgr.seasonRecord.GetRecord(match.teamMgr.awayTeam?.teamTID ?? 0));
        match.SetSeasonRecord(FieldType.Home, seasonMgr.seasonRecord.GetRecord(match.teamMgr.homeTeam?.teamTID ?? 0));
        GameData.OnMatchMode(GameMode.Season);
        WaitingUI.Active(true);
        AppScene.Load(SceneType.GamePlayScene, force: true);
    }

    void OnEnterStopAction()
    {
        ToastUI.Active(TextId.YouKeepWatching);
        // If the player doesn't join, the server starts the game itself.
        if (seasonMgr.matchDataMgr is { matchStatus: MatchNetStatus.Wait } match) match.SetMatchStatus(MatchNetStatus.SingleSimul);
        // Sent whatever the local status is. The line above moves on only a match that is still in
        // Wait, so a later status isn't set back.
        SeasonSceneProtocol.OnSend_N_USER_STATUS(MatchPlayerStatus.View);
        MainBottomUI.Active(true);
    }

    // --- Stopping

    void OnOpenCancelBox()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        var season = seasonMgr.seasonInfo;
        if (SeasonCancelBoxUI.Open(season.GetPlayCount(), season.originalPlayCount) is { } box) box.onClickCancel = OnClickCancel;
    }

    void OnClickCancel()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // The icon goes off at once, without waiting for the server's answer to the request below.
        ui?.SetOffStopIcon();
        GProtocol.OnSend_R_SEASON_MATCHSTOP();
    }

    /// <summary>
    /// Replaces the base's reset window with a message, so the season can't be given up from this
    /// page.
    /// </summary>
    protected override void OnClickOpenReset()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        ToastUI.Active(TextId.NotPossibleWhileAGame);
    }

    // --- The current record of the game

    void OnClickRecord() => SeasonRoundRecordBoxUI.Open(seasonMgr.GetRecordData(), seasonMgr.seasonInfo.roundNo + 1, isSeason: true);

    /// <summary>
    /// A running game's record is already held by seasonMgr and opens without a request. Other
    /// games go to the base, which asks the server.
    /// </summary>
    protected override void OnClickRecord(SeasonMatch.Status status, int roundNo, SeriesType series)
    {
        if (status != SeasonMatch.Status.Playing)
        {
            // The base plays the sound itself, so the return also keeps it from being heard twice.
            base.OnClickRecord(status, roundNo, series);
            return;
        }
        AppSound.PlayUISound(UIEffectSound.Ok);
        SeasonRoundRecordBoxUI.Open(seasonMgr.GetRecordData(), roundNo, isSeason: true);
    }
}
