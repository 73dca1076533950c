/*
 * Connects the season's messages with the pages that show them. The constructor registers two
 * groups: the answers to the game's own requests through On, and the messages about running games
 * in handlersAx. Each handler reads its message first, and the action after it takes the new state
 * from SeasonManager, mostly seriesType and bPlaying, to move the scene, refresh the page or close
 * windows. OnMatchData, OnPostSeason and CloseGame share isWatched, because a game and its
 * play-off bracket can arrive in either order.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Season;

namespace Ballclub;

/// <summary>
/// Handles messages in the season's scene. Answers open its pages. While the server plays the games that the player has
/// ordered, their messages arrive here as well.
/// </summary>
public sealed class SeasonSceneProtocol : MatchSceneProtocol<SeasonScene>
{
    const int RosterNow = TextId.NIsNowInUse, RosterLater = TextId.NWillBeUsed;

    /// <summary>
    /// Runs before Initialize, so the scene isn't known yet. The actions therefore look up scene
    /// and sceneMgr when a message arrives, and tolerate null because Release clears the scene. An
    /// ID can be passed to On only once, since Dictionary.Add throws on a duplicate.
    /// </summary>
    public SeasonSceneProtocol()
    {
        On(PROTOCOL_TYPE.A_SEASON_LOAD, GProtocol.OnRecv_A_SEASON_LOAD, () =>
        {
            scene?.AdjustScene(StatusOf(seasonMgr.seriesType));
            // The reward for winning this difficulty depends on how often the player has won it before. The page where he
            // chooses a season requests this list itself.
            if (seasonMgr.seriesType > SeriesType.LEVEL_SELECT) GProtocol.OnSend_R_SEASON_LEVELLIST();
        });

        // --- The choice

        On(PROTOCOL_TYPE.A_SEASON_LEVELLIST, GProtocol.OnRecv_A_SEASON_LEVELLIST);
        On(PROTOCOL_TYPE.A_SEASON_LEVELOPEN, GProtocol.OnRecv_A_SEASON_LEVELOPEN);
        On(PROTOCOL_TYPE.A_SEASON_UPDATE_TEAM, GProtocol.OnRecv_A_SEASON_UPDATE_TEAM, () =>
        {
            MainTopUI.Refresh();
            SeasonTeamSelectBoxUI.Close();
            sceneMgr?.Change(SeasonSubScene.Type.Level, force: true);
        });
        // Opens no page itself. It requests the season again, and the answer, A_SEASON_LOAD, then
        // picks the page through StatusOf.
        On(PROTOCOL_TYPE.A_SEASON_LEVELSELECT, GProtocol.OnRecv_A_SEASON_LEVELSELECT, static () =>
        {
            GProtocol.OnSend_R_SEASON_LOAD();
            RemoveNotices();
        });
        On(PROTOCOL_TYPE.A_SEASON_CANCEL, GProtocol.OnRecv_A_SEASON_CANCEL, () =>
        {
            RemoveNotices();
            SeasonResetBoxUI.Close();
            SeasonRoundBoxUI.Close();
            SeasonPostRoundBoxUI.Close();
            ToastUI.Active(TextId.TheSeasonWasGivenUp);
            scene?.AdjustScene(Status.TeamSelect);
        });

        // --- Games

        On(PROTOCOL_TYPE.A_SEASON_UPDATE_ROSTERNO, GProtocol.OnRecv_A_SEASON_UPDATE_ROSTERNO, () =>
        {
            sceneMgr?.Adjust();
            // Read after the answer has been processed. While ordered games are running, bPlaying
            // is true and the text says that the roster will be used later; otherwise it says that
            // it is in use now.
            var season = seasonMgr.seasonInfo;
            ToastUI.Active(Manage.Utility.GetStringFormat(season.bPlaying ? RosterLater : RosterNow, Manage.Utility.GetString(TextId.RosterNames[season.playRosterNo])));
        });
        On(PROTOCOL_TYPE.A_SEASON_MATCHSTART, GProtocol.OnRecv_A_SEASON_MATCHSTART, SeasonPlayCountBoxUI.Close);
        On(PROTOCOL_TYPE.A_SEASON_MATCHSTOP, GProtocol.OnRecv_A_SEASON_MATCHSTOP, static () =>
        {
            ToastUI.Active(TextId.TheOtherGamesWereCalledOff);
            SeasonCancelBoxUI.Close();
        });
        On(PROTOCOL_TYPE.A_SEASON_ROUND, GProtocol.OnRecv_A_SEASON_ROUND);
        On<SeasonRoundRewardInfo>(PROTOCOL_TYPE.A_SEASON_ROUNDREWARD, GProtocol.OnRecv_A_SEASON_ROUNDREWARD);
        // An action passed to On replaces the default one, so the open screens have to be told
        // here explicitly.
        On(PROTOCOL_TYPE.A_SEASON_ROUNDREWARDUPDATE, GProtocol.OnRecv_A_SEASON_ROUNDREWARDUPDATE, static () =>
        {
            PacketHandler.PacketAction(PROTOCOL_TYPE.A_SEASON_ROUNDREWARDUPDATE);
            GProtocol.UpdateTeamExpReward();
            Manage.Utility.UpdatePlayerGrowUpCheck();
        });
        // This work belongs to the reading step, so open screens receive a record that already
        // knows the player's club and is sorted. It also runs if the answer reports a failure, so
        // lstTeamRecord must be a list even then.
        On<RoundRecord>(PROTOCOL_TYPE.A_SEASON_ROUND_MATCHRESULT, static (reader, record) =>
        {
            var result = GProtocol.OnRecv_A_SEASON_ROUND_MATCHRESULT(reader, record);
            record.myTeamID = seasonMgr.myTeamID;
            record.lstTeamRecord.Sort(record.CompareByRecordList);
            return result;
        });

        // --- The end of the year

        On(PROTOCOL_TYPE.A_SEASON_PANNENTRACE_END, GProtocol.OnRecv_A_SEASON_PANNENTRACE_END, () => scene?.AdjustScene(Status.Award));
        // Passes on the object that SeasonManager keeps, where On with a type argument would
        // create a new one for each answer.
        On(PROTOCOL_TYPE.A_SEASON_PANNENTRACE_TROPHY, GProtocol.OnRecv_A_SEASON_PANNENTRACE_TROPHY,
            static () => PacketHandler.PacketAction(PROTOCOL_TYPE.A_SEASON_PANNENTRACE_TROPHY, seasonMgr.pennantAwardInfo));
        // Carries the item from the reading step to the action. Each read assigns it through the
        // out parameter, so a trophy from an earlier answer can't be shown again.
        ItemBase? trophy = null;
        On(PROTOCOL_TYPE.A_SEASON_PANNENTRACE_TROPHY_REWARD, reader => GProtocol.OnRecv_A_SEASON_PANNENTRACE_TROPHY_REWARD(reader, out trophy), () =>
        {
            // The player may have moved to another page before the answer came. Nothing is shown
            // then.
            if (sceneMgr?.currentObject is not SeasonAwardScene page) return;
            if (trophy == null)
            {
                page.Adjust();
                return;
            }
            ItemReceiveBoxUI.Open(trophy);
            page.UIRefresh();
            MainTopUI.Refresh();
        });
        On(PROTOCOL_TYPE.A_POSTSEASON_LOAD, GProtocol.OnRecv_A_POSTSEASON_LOAD, OnPostSeason);
        On<SeasonPostResultInfo>(PROTOCOL_TYPE.A_POSTSEASON_END, GProtocol.OnRecv_A_POSTSEASON_END);
        On(PROTOCOL_TYPE.A_SEASON_LOAD_CLEAR, GProtocol.OnRecv_A_SEASON_LOAD_CLEAR);
        On(PROTOCOL_TYPE.A_SEASON_REWARD_CLEAR, GProtocol.OnRecv_A_SEASON_REWARD_CLEAR, () =>
        {
            MainTopUI.Refresh();
            (sceneMgr?.currentObject as SeasonClearScene)?.GotoNextScene();
        });
        On(PROTOCOL_TYPE.A_SEASON_END, GProtocol.OnRecv_A_SEASON_END, () => scene?.AdjustScene(Status.TeamSelect));

        // --- The match server

        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_DATA, OnMatchData);
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_TURN, OnTurn);
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_INNING_CHANGE, static reader => GProtocol.OnRecv_E_MATCH_INNING_CHANGE(reader, Match));
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_PLAYER_CHANGE, static reader => ReadPlayerChange(reader, seasonMgr.matchDetail, Match));
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_SKILLCAST, static reader => GProtocol.OnRecv_E_MATCH_SKILLCAST(reader, Match));
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_SKILLRELEASE, static reader => GProtocol.OnRecv_E_MATCH_SKILLRELEASE(reader, Match));
        // CloseGame stands first because its windows must close after any game, whoever played.
        // The lobby follows only if it was the player's own game and no ordered games remain: with
        // bPlaying still true, the page stays.
        OnAx(PROTOCOL_TYPE_AX.E_SEASON_MATCH_END, GProtocol.OnRecv_E_SEASON_MATCH_END, () =>
        {
            if (CloseGame() && !IsOrdered) scene?.AdjustScene(Status.Lobby);
        });
        // The end of the pennant race changes the page even while games are ordered. An ordinary
        // round leads to the lobby only after the last ordered game, and in other phases nothing
        // happens here.
        OnAx(PROTOCOL_TYPE_AX.E_SEASON_ROUND_END, GProtocol.OnRecv_E_SEASON_ROUND_END, () =>
        {
            if (seasonMgr.seriesType == SeriesType.PENNANT_RACE_END) scene?.AdjustScene(Status.PennantRaceEnd);
            else if (seasonMgr.seriesType == SeriesType.PENNANT_RACE && !IsOrdered) scene?.AdjustScene(Status.Lobby);
        });
        // The result of CloseGame isn't needed, since in the play-offs the end of the round or
        // series leads back to the lobby.
        OnAx(PROTOCOL_TYPE_AX.E_POSTSEASON_MATCH_END, GProtocol.OnRecv_E_POSTSEASON_MATCH_END, () => CloseGame());
        OnAx(PROTOCOL_TYPE_AX.E_POSTSEASON_ROUND_END, GProtocol.OnRecv_E_POSTSEASON_ROUND_END, ToLobbyAfterLast);
        OnAx(PROTOCOL_TYPE_AX.E_POSTSEASON_SEED_END, GProtocol.OnRecv_E_POSTSEASON_SEED_END, () => sceneMgr?.Adjust());
        OnAx(PROTOCOL_TYPE_AX.E_POSTSEASON_SERIES_END, GProtocol.OnRecv_E_POSTSEASON_SERIES_END, ToLobbyAfterLast);
    }

    protected override string SceneName => "Season";
    protected override bool IsLogged => true;
    SeasonSceneManager? sceneMgr => scene?.sceneMgr;
    static SeasonManager seasonMgr => SeasonManager.Inst;
    static DataManager Match => seasonMgr.matchDataMgr;
    static bool IsOrdered => seasonMgr.seasonInfo.bPlaying;

    /// <summary>The last match may have left its connection open, and that has nothing to do with the games of this scene.</summary>
    protected override void Bind() => CloseMatchSvr();

    /// <summary>
    /// Loads the season again. A round in which the player's club has no game only takes a second, so it can end before
    /// the client reaches the match server.
    /// </summary>
    protected override bool OnOver() => GProtocol.OnSend_R_SEASON_LOAD().isOK;

    protected override bool GoesOn => IsOrdered;

    /// <summary>
    /// The counterpart of On for handlersAx: the action runs only if the message was read
    /// successfully. Unlike On, it registers nothing with DataGlobalProtocol.OnLate.
    /// </summary>
    void OnAx(PROTOCOL_TYPE_AX id, Func<PacketRead, Result> read, Action then) => handlersAx.Add(id, reader =>
    {
        if (DataGlobalProtocol.Succeeded(read(reader))) then();
    });

    static void RemoveNotices()
    {
        foreach (var type in (ReadOnlySpan<NType>)[NType.nSEASON_PENNANTRACE, NType.nSEASON_PLAYOFF, NType.nSEASON_FINAL]) NoticeManager.Inst.Remove(type);
    }

    /// <summary>Returns the page that belongs to the season's current phase.</summary>
    public static Status StatusOf(SeriesType series) => series switch
    {
        SeriesType.LEVEL_SELECT => Status.TeamSelect,
        SeriesType.PENNANT_RACE => Status.Lobby,
        SeriesType.PENNANT_RACE_END => Status.PennantRaceEnd,
        SeriesType.PENNANT_RACE_TROPHY => Status.Award,
        SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL or SeriesType.POSTSEASON_END => Status.PostSeason,
        SeriesType.SEASON_CLEARREWARD => Status.Clear,
        SeriesType.SEASON_END => Status.SeasonEnd,
        _ => Status.None,
    };

    /// <summary>
    /// The order of the cases matters, and a "when" applies to all phases joined by "or" before it.
    /// A watched play-off game wins over everything else. For example, POSTSEASON_END opens the
    /// result page from any page but the lobby; in the lobby it falls through to the next group,
    /// which only informs the open screens. An unwatched play-off phase on another page reaches the
    /// default and opens the lobby.
    /// </summary>
    void OnPostSeason()
    {
        switch (seasonMgr.seriesType)
        {
            // On a slow connection, the player's game may arrive before the bracket.
            case SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL when isWatched:
                // Completes what OnMatchData left undone if the opponents weren't known: the page
                // opens now, or is only refreshed if it is already there.
                if (sceneMgr?.currentObject is SeasonPlayScene page) page.Adjust();
                else sceneMgr?.Change(SeasonSubScene.Type.Play, force: true);
                break;
            case SeriesType.POSTSEASON_END when sceneMgr?.currentObject is not SeasonLobbyScene: scene?.AdjustScene(Status.PostSeasonResult); break;
            case SeriesType.SEASON_END:
            case SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL or SeriesType.POSTSEASON_END when sceneMgr?.currentObject is SeasonLobbyScene:
                PacketHandler.PacketAction(PROTOCOL_TYPE.A_POSTSEASON_LOAD);
                break;
            default: scene?.AdjustScene(Status.Lobby); break;
        }
    }

    // --- A game that is watched

    bool isWatched;

    void OnMatchData(PacketRead reader)
    {
        var match = seasonMgr.InitMatchData();
        // If the data can't be used, the connection is closed and isWatched keeps its value, so
        // this message opens no page.
        if (!DataGlobalProtocol.Succeeded(GProtocol.OnRecv_E_MATCH_DATA(reader, match)))
        {
            CloseMatchSvr();
            return;
        }
        if (seasonMgr.FindMatchByTeamID(seasonMgr.seasonInfo.roundNo, seasonMgr.myTeamID, isForce: true) is { } game) game.status = SeasonMatch.Status.Playing;
        seasonMgr.SetMatchDetailTeam(match);
        // Must be set even if the page can't open yet, because OnPostSeason relies on it when the
        // bracket arrives.
        isWatched = true;
        // Outside the play-offs this is true at once. In them, the club's pairing must exist and
        // each team in it needs an ID above 0: with the IDs 7 and 0 the page waits for
        // A_POSTSEASON_LOAD.
        if (HasPairing) sceneMgr?.Change(SeasonSubScene.Type.Play, force: true);
    }

    /// <summary>True if both opponents are known. In the play-offs, that takes another message.</summary>
    static bool HasPairing => seasonMgr.seriesType is not (SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL) || seasonMgr.FindPostSeedByTeamID(seasonMgr.myTeamID)?.lstTeam.TrueForAll(static team => team.teamID > 0) == true;

    void OnTurn(PacketRead reader)
    {
        // The turn has to be read into Match first, as both records below are refreshed from it. A
        // team that isn't there yet is skipped.
        GProtocol.OnRecv_E_MATCH_TURN(reader, Match);
        if (Match.teamMgr.awayTeam is { } away) seasonMgr.RefreshMatchRecord(away, Match.gameLoader.awayTeamInfo, isAway: true);
        if (Match.teamMgr.homeTeam is { } home) seasonMgr.RefreshMatchRecord(home, Match.gameLoader.homeTeamInfo, isAway: false);
        sceneMgr?.Adjust();
    }

    /// <summary>
    /// Closes windows that still show the season as it was before the game. If it was the player's own game, also shows
    /// its result and returns true.
    /// </summary>
    bool CloseGame()
    {
        ToolTipUI.Restore();
        TeamDetailBoxUI.Close();
        SeasonRankViewBoxUI.Close();
        SeasonRoundBoxUI.Close();
        SeasonPostRoundBoxUI.Close();
        SeasonCancelBoxUI.Close();
        // Everything above applies to any game that ends; everything below only to the player's
        // own.
        if (!seasonMgr.IsMatchMyTeam()) return false;
        // Without this, the next A_POSTSEASON_LOAD in a play-off phase would lead back to the
        // finished game.
        isWatched = false;
        Match.SetMatchStatus(MatchNetStatus.End);
        MainBottomUI.ComeBack();
        sceneMgr?.Adjust();
        scene?.sceneUI?.OpenMatchEndUI(Match);
        return true;
    }

    /// <summary>
    /// Serves the end of both a play-off round and a series. While bPlaying is true, the current
    /// page stays.
    /// </summary>
    void ToLobbyAfterLast()
    {
        if (!IsOrdered) scene?.AdjustScene(Status.Lobby);
    }
}
