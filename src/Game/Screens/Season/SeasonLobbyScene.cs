using Ballclub.Net;
using Ballclub.Season;

namespace Ballclub;

/// <summary>
/// The page between the games: it shows the next opponent, and lets the player order games. It stays hidden while ordered
/// games are left.
/// </summary>
public sealed class SeasonLobbyScene(SeasonScene scene) : SeasonRoundsScene(scene, Type.Lobby, isRootScene: true)
{
    const string RefreshKey = "SeasonLobbyAdjust";

    SeasonLobbySceneUI? ui;
    /// <summary>
    /// The last round without a game of the player's club that was ordered. Without this, each update of the page would
    /// order it again.
    /// </summary>
    int dayOffRound = -1;

    public override void Enter()
    {
        base.Enter();
        if (!seasonMgr.seasonInfo.bPlaying) MatchServerLink.Leave();
        On(PROTOCOL_TYPE.A_POSTSEASON_LOAD, ApplyPost);
        // The copied roster may have replaced the current one.
        On(PROTOCOL_TYPE.A_ROSTER_COPY, Adjust);
        dayOffRound = -1;
        ui = sceneUI?.ActiveUI(sceneType) as SeasonLobbySceneUI;
        if (ui != null)
        {
            ui.SetActive(false);
            ui.onClickBack = OnClickBack;
            ui.onOpenPlayBox = OnOpenPlayBox;
            ui.onSendDayOff = OnSendDayOff;
            ui.onChangeRoster = OnChangeRoster;
            ui.onOpenRoundBox = OnSendRoundBox;
            ui.onOpenTournamentBox = OnOpenTournamentBox;
            ui.onOpenClearBox = OnOpenClearBox;
            ui.onClickTeamRank = OnClickTeamRank;
            Apply();
            if (!seasonMgr.seasonInfo.bPlaying) LookForRewards();
        }
        RefreshUI.Register(RefreshKey, RefreshType.RosterPlayerChange, Adjust);
    }

    public override void Exit()
    {
        RefreshUI.Remove(RefreshKey);
        base.Exit();
        ui = null;
    }

    void Apply()
    {
        switch (seasonMgr.seriesType)
        {
            case SeriesType.PENNANT_RACE:
                ui?.SetActive(!seasonMgr.seasonInfo.bPlaying);
                ui?.ApplyPennantRace();
                break;
            // The player's next game is already known. The answer adds the state of the other play-off.
            case SeriesType.POSTSEASON_PLAYOFF:
                ApplyPost();
                GProtocol.OnSend_R_POSTSEASON_LOAD();
                break;
            // The teams of the final, and its winner if the player's club wasn't in it, are only known from the answer.
            case SeriesType.POSTSEASON_FINAL or SeriesType.POSTSEASON_END: GProtocol.OnSend_R_POSTSEASON_LOAD(); break;
        }
    }

    void ApplyPost()
    {
        if (seasonMgr.seriesType == SeriesType.POSTSEASON_END)
        {
            OpenTournamentBox();
            return;
        }
        ui?.SetActive(!seasonMgr.seasonInfo.bPlaying);
        ui?.ApplyPost();
    }

    public override void Adjust()
    {
        if (seasonMgr.seriesType != SeriesType.POSTSEASON_END || !OpenTournamentBox()) ui?.Adjust();
    }

    void OnClickBack()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        scene.OnBack();
    }

    // --- Games

    void OnOpenPlayBox()
    {
        if (seasonMgr.seasonInfo.bPlaying) return;
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (SeasonPlayCountBoxUI.Open() is { } box) box.onGameStart = OnGameStart;
    }

    static void OnGameStart(int playCount)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        GProtocol.OnSend_R_SEASON_MATCHSTART((byte)playCount);
    }

    /// <summary>Orders a round in which the player's club has no game. Only the others play.</summary>
    void OnSendDayOff(int playCount)
    {
        if (dayOffRound == seasonMgr.seasonInfo.roundNo) return;
        dayOffRound = seasonMgr.seasonInfo.roundNo;
        OnGameStart(playCount);
    }

    // --- The bracket

    void OnOpenTournamentBox()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        OpenTournamentBox();
    }

    bool OpenTournamentBox()
    {
        if (SeasonTournamentBoxUI.Open() is not { } box) return false;
        box.onClickRound = OnSendRoundBox;
        box.onClickPostEnd = () => scene.AdjustScene(Status.PostSeasonResult);
        return true;
    }
}
