/*
 * Connects the ranked mode's pages with two servers. Answers of the game server are registered
 * with On or in handlers, and messages of the match server in handlersAx. A start shows the
 * waiting overlay, the base class connects to the match server, and OnMatchData then fills the
 * match data and opens the play page. Turns, substitutions and skills update that same data
 * through Match, until OnMatchEnd shows the result and returns to the lobby page.
 */
using Ballclub.Match;
using Ballclub.Net;

namespace Ballclub;

/// <summary>
/// Handles messages in the scene of ranked matches. Answers open its pages. If the player watches a match that the server
/// plays, its messages arrive here as well.
/// </summary>
public sealed class PvpMatchSceneProtocol : MatchSceneProtocol<PvpMatchScene>
{
    public PvpMatchSceneProtocol()
    {
        On(PROTOCOL_TYPE.A_PVP_LOAD, GProtocol.OnRecv_A_PVP_LOAD);
        On(PROTOCOL_TYPE.A_PVP_RANKING, GProtocol.OnRecv_A_PVP_RANKING);
        On(PROTOCOL_TYPE.A_PVP_TEAM_LIST, GProtocol.OnRecv_A_PVP_TEAM_LIST);
        On(PROTOCOL_TYPE.A_PVP_MATCH_TEAM_LIST, GProtocol.OnRecv_A_PVP_MATCH_TEAM_LIST, () =>
        {
            // An open matching page is adjusted in place. From other pages the list opens it,
            // except during play.
            if (sceneMgr?.currentObject is PvpMatchingScene page) page.Adjust();
            // A new season's list of opponents can arrive after the player has started a match against one of the old list.
            else if (sceneMgr?.currentScene != PvpMatchSubScene.Type.Play) sceneMgr?.Change(PvpMatchSubScene.Type.Matching, force: true);
        });
        On(PROTOCOL_TYPE.A_PVP_MATCH_TEAM_REROLL, GProtocol.OnRecv_A_PVP_MATCH_TEAM_REROLL, static () =>
        {
            Fire(PROTOCOL_TYPE.A_PVP_MATCH_TEAM_REROLL);
            MainTopUI.Refresh();
        });
        On(PROTOCOL_TYPE.A_PVP_MATCH_START, GProtocol.OnRecv_A_PVP_MATCH_START, AwaitMatch);
        // A refusal isn't shown, as the page is loaded again anyway.
        DataGlobalProtocol.Inst.OnLate(PROTOCOL_TYPE.A_PVP_REVENGE_START, GProtocol.OnRecv_A_PVP_REVENGE_START);
        // Only a success does something here. If the scene is gone, the late entry reads the
        // answer instead, and there a refusal is shown.
        handlers.Add(PROTOCOL_TYPE.A_PVP_REVENGE_START, static reader =>
        {
            if (GProtocol.OnRecv_A_PVP_REVENGE_START(reader).isOK) AwaitMatch();
        });
        On(PROTOCOL_TYPE.A_PVP_REFILL_COUNT, GProtocol.OnRecv_A_PVP_REFILL_COUNT, () => sceneMgr?.Adjust());
        On(PROTOCOL_TYPE.A_PVP_UPDATE_ROSTERNO, GProtocol.OnRecv_A_PVP_UPDATE_ROSTERNO, () =>
        {
            sceneMgr?.Adjust();
            ToastUI.Active(Manage.Utility.GetStringFormat(TextId.NIsNowInUse, RosterName(PvpMatchManager.Inst.info.rosterNo)));
        });
        On(PROTOCOL_TYPE.A_PVP_ROUND, GProtocol.OnRecv_A_PVP_ROUND);
        On<SeasonRoundRewardInfo>(PROTOCOL_TYPE.A_PVP_ROUND_REWARD, GProtocol.OnRecv_A_PVP_ROUND_REWARD);
        On(PROTOCOL_TYPE.A_PVP_ROUND_REWARD_UPDATE, GProtocol.OnRecv_A_PVP_ROUND_REWARD_UPDATE, static () =>
        {
            // The rewards and the growth check come before Fire, so the actions of open screens
            // run after both.
            GProtocol.UpdateTeamExpReward();
            Manage.Utility.UpdatePlayerGrowUpCheck();
            Fire(PROTOCOL_TYPE.A_PVP_ROUND_REWARD_UPDATE);
        });
        On<RoundRecord>(PROTOCOL_TYPE.A_PVP_ROUND_MATCHRESULT, GProtocol.OnRecv_A_PVP_ROUND_MATCHRESULT);

        // --- The match server

        handlersAx.Add(PROTOCOL_TYPE_AX.E_PVP_MATCH_DATA, static reader => GProtocol.OnRecv_E_PVP_MATCH_DATA(reader));
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_DATA, OnMatchData);
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_TURN, OnTurn);
        // Match is evaluated when a message arrives, not at registration, so messages after
        // OnMatchData go into the data it has set up.
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_INNING_CHANGE, static reader => GProtocol.OnRecv_E_MATCH_INNING_CHANGE(reader, Match));
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_PLAYER_CHANGE, static reader => ReadPlayerChange(reader, Mode.matchDetail, Match));
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_SKILLCAST, static reader => GProtocol.OnRecv_E_MATCH_SKILLCAST(reader, Match));
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_SKILLRELEASE, static reader => GProtocol.OnRecv_E_MATCH_SKILLRELEASE(reader, Match));
        handlersAx.Add(PROTOCOL_TYPE_AX.E_PVP_MATCH_END, reader => OnMatchEnd(GProtocol.OnRecv_E_PVP_MATCH_END, reader));
        handlersAx.Add(PROTOCOL_TYPE_AX.E_PVP_REVENGE_END, reader => OnMatchEnd(GProtocol.OnRecv_E_PVP_REVENGE_END, reader));
    }

    protected override string SceneName => "PvpMatch";
    protected override bool IsLogged => true;
    /// <summary>
    /// A login that the match server refuses with this code shows no toast, but it still ends the
    /// wait.
    /// </summary>
    protected override int SilentLoginCode => 4;
    /// <summary>
    /// After a failed connection the base class tries again every 5 seconds while the scene is
    /// there. Only the first failure is shown to the player.
    /// </summary>
    protected override bool GoesOn => true;

    /// <summary>Opens the first page, which shows the result.</summary>
    protected override bool OnOver() => sceneMgr?.Change(PvpMatchSubScene.Type.Lobby, force: true) == true;

    PvpMatchSceneManager? sceneMgr => scene?.sceneMgr;

    static PvpMatchManager Mode => PvpMatchManager.Inst;
    /// <summary>
    /// Sets up match data if there is none yet, so a message that arrives before E_MATCH_DATA can
    /// still be read.
    /// </summary>
    static DataManager Match => Mode.matchDataMgr ?? Mode.InitMatchData();

    /// <summary>
    /// Also drops queued messages and unlocks open requests of an earlier match, so they don't
    /// disturb the next one.
    /// </summary>
    protected override void Bind() => CloseMatchSvr();

    static void Fire(PROTOCOL_TYPE id) => PacketHandler.PacketAction(id);

    /// <summary>Shows the waiting overlay until the match opens. Without it, a second press would request another match.</summary>
    static void AwaitMatch() => WaitingUI.UntilScene(LongestStart);

    /// <summary>
    /// The check keeps the index within the names. A roster of -1, for example, gives an empty
    /// name.
    /// </summary>
    static string RosterName(int roster) => roster is >= 0 and < LineupRules.Rosters ? Manage.Utility.GetString(TextId.RosterNames[roster]) : "";

    void OnMatchData(PacketRead reader)
    {
        // The overlay ends before the data is read, so it also disappears if reading fails.
        WaitingUI.Break();
        // This calls InitMatchData directly, because Match would return the data of an earlier
        // match if there is some.
        var match = Mode.InitMatchData();
        if (!DataGlobalProtocol.Succeeded(GProtocol.OnRecv_E_MATCH_DATA(reader, match)))
        {
            // The match can't be shown, so the connection is closed and no turns arrive for it.
            CloseMatchSvr();
            return;
        }
        Mode.SetSeasonRecords();
        Mode.SetMatchDetailTeam(match);
        sceneMgr?.Change(PvpMatchSubScene.Type.Play, force: true);
    }

    void OnTurn(PacketRead reader)
    {
        // The turn has to be read first, as both records are then refreshed from the match data
        // that it updates.
        GProtocol.OnRecv_E_MATCH_TURN(reader, Match);
        Mode.RefreshMatchRecord(Match.teamMgr.awayTeam, Match.gameLoader.awayTeamInfo, isAway: true);
        Mode.RefreshMatchRecord(Match.teamMgr.homeTeam, Match.gameLoader.homeTeamInfo, isAway: false);
        sceneMgr?.Adjust();
    }

    /// <summary>
    /// The two kinds of match end differ only in their reader, which also fills in the ranks. If
    /// reading fails, the player stays on the current page.
    /// </summary>
    void OnMatchEnd(Func<PacketRead, EffectPvpFluctuateInfo, Result> read, PacketRead reader)
    {
        var info = new EffectPvpFluctuateInfo();
        if (!DataGlobalProtocol.Succeeded(read(reader, info))) return;
        MainBottomUI.ComeBack();
        EventActionManager.Inst.PushEvent(scene?.sceneUI?.OpenMatchEndUI(Match));
        // The result is pushed before the change of rank. If the rank is 5 before and after, only
        // the result is pushed.
        if (info.prevRank != info.currRank) EventActionManager.Inst.PushEvent(info);
        sceneMgr?.Change(PvpMatchSubScene.Type.Lobby, force: true);
    }
}
