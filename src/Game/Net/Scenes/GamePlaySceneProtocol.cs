using Ballclub.Match;
using Ballclub.Net;

namespace Ballclub;

/// <summary>
/// Handles messages of both servers during a match: answers, the result of the match, and measurements of the connection.
/// </summary>
public sealed partial class GamePlaySceneProtocol : SceneProtocol<GamePlayScene>
{
    readonly Dictionary<PROTOCOL_TYPE_AX, Action<PacketRead>> handlersAx = [];

    public GamePlaySceneProtocol()
    {
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_LATENCY, OnLatency);
        handlersAx.Add(PROTOCOL_TYPE_AX.A_MATCH_PLAYER_CHANGE, OnRecv_A_MATCH_PLAYER_CHANGE);
        handlersAx.Add(PROTOCOL_TYPE_AX.A_MATCH_INNING_CHANGE, OnRecv_A_MATCH_INNING_CHANGE);
        handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_SKILLRELEASE, OnRecv_E_MATCH_SKILLRELEASE);
        handlersAx.Add(PROTOCOL_TYPE_AX.E_CAMPAIGN_MATCH_END, OnRecv_CAMPAIGN_MATCH_END);
        handlersAx.Add(PROTOCOL_TYPE_AX.E_SEASON_MATCH_END, OnRecv_SEASON_MATCH_END);
        handlersAx.Add(PROTOCOL_TYPE_AX.E_POSTSEASON_MATCH_END, OnRecv_POSTSEASON_MATCH_END);
        handlersAx.Add(PROTOCOL_TYPE_AX.E_PVP_MATCH_END, OnRecv_PVP_MATCH_END);
        handlersAx.Add(PROTOCOL_TYPE_AX.E_PVP_REVENGE_END, OnRecv_PVP_REVENGE_END);
        // These messages are ignored during a match, as the season's scene loads everything again afterwards. Some may
        // belong to the next of several games that the player has ordered.
        foreach (var type in (ReadOnlySpan<PROTOCOL_TYPE_AX>)
        [
            PROTOCOL_TYPE_AX.E_SEASON_ROUND_END, PROTOCOL_TYPE_AX.E_POSTSEASON_ROUND_END, PROTOCOL_TYPE_AX.E_POSTSEASON_SEED_END, PROTOCOL_TYPE_AX.E_POSTSEASON_SERIES_END,
            PROTOCOL_TYPE_AX.E_MATCH_DATA, PROTOCOL_TYPE_AX.E_MATCH_TURN, PROTOCOL_TYPE_AX.E_MATCH_INNING_CHANGE, PROTOCOL_TYPE_AX.E_MATCH_PLAYER_CHANGE,
        ])
            handlersAx.Add(type, static _ => { });
    }

    protected override string SceneName => "gameplay";

    /// <summary>
    /// The number of consecutive measurements that were slower than the limit in the table. If there are too many, the
    /// player is told. <see cref="PingInsecurityWarningCount"/> is the same for the lower limit.
    /// </summary>
    public int pingInsecurityLimitCount { get; private set; }
    public int PingInsecurityWarningCount { get; private set; }

    public static DataManager? dataMgr => TheMatch.dataMgr;
    public static GameManager? gameMgr => TheMatch.gameMgr;
    public static MatchProtocol? matchProtocol => TheMatch.matchProtocol;

    protected override void Bind() => netMgr.CallBackRecvAx(OnRecvMessageAx);

    public override void Destroy()
    {
        base.Destroy();
        netMgr.CallBackRecvAx(null);
        Packet.UnlockAllAX();
    }

    public void OnRecvMessageAx(PROTOCOL_TYPE_AX type, PacketRead reader)
    {
        if (type != PROTOCOL_TYPE_AX.E_MATCH_LATENCY && TheMatch.isNetworkGame && matchProtocol?.OnRecvMessageAx(type, reader) == true) return;
        if (handlersAx.TryGetValue(type, out var handle)) handle(reader);
        else GlobalProtocol.OnRecvMessageAx(type, reader);
    }

    // --- The connection

    void OnLatency(PacketRead reader)
    {
        uint echo = reader.ReadUInt32();
        float latency = reader.ReadUInt32();
        if (gameMgr != null && gameMgr.GetGameState() != GameStateType.None)
        {
            pingInsecurityLimitCount = latency > IngameCommonTBL.GetData(IngameCommonData.NetworkLatencyTime_ForceMovePing) ? pingInsecurityLimitCount + 1 : 0;
            PingInsecurityWarningCount = latency > IngameCommonTBL.GetData(IngameCommonData.NetworkLatencyTime_WarningPing) ? PingInsecurityWarningCount + 1 : 0;
        }
        float most = IngameCommonTBL.GetData(IngameCommonData.NetworkLatency_CheckTime);
        if (pingInsecurityLimitCount >= most) MessageBoxUI.Open(MsgType.Ok, TextId.ConnectionTooSlow);
        else if (PingInsecurityWarningCount >= most) MessageBoxUI.Open(MsgType.Ok, TextId.ConnectionUnstable);
        GProtocol.OnSend_N_MATCH_LATENCY(echo);
    }

    // --- Answers

    public void OnRecv_A_MATCH_PLAYER_CHANGE(PacketRead reader)
    {
        bool isMine = TheMatch.gameInfo?.isMyPause == true;
        if (!DataGlobalProtocol.Succeeded(GProtocol.OnRecv_A_MATCH_PLAYER_CHANGE(reader)))
        {
            // The server has refused the substitution, so the pause has to end here. The player continues where he was,
            // and the computer's team plays on without the new man.
            if (isMine) TheMatch.gameInterface?.OnChangePlayerCancel();
            else gameMgr?.gameAct.change.OnRefused();
            return;
        }
        TheMatch.gameInterface?.OnPause(false);
        gameMgr?.SetGameState(GameStateType.ChangePlayer, true);
    }

    public void OnRecv_A_MATCH_INNING_CHANGE(PacketRead reader) => GameKeeper.OnRecv_INGAME_INNING_CHANGE(reader);
    public void OnRecv_E_MATCH_SKILLRELEASE(PacketRead reader) => GameKeeper.OnRecv_E_MATCH_SKILLRELEASE(reader);

    // --- The end

    public void OnRecv_CAMPAIGN_MATCH_END(PacketRead reader)
    {
        if (dataMgr == null) return;
        DataGlobalProtocol.Succeeded(GProtocol.OnRecv_E_CAMPAIGN_MATCH_END(reader, dataMgr));
        scene?.sceneUI?.ApplyCampaignResultUI();
    }

    public void OnRecv_SEASON_MATCH_END(PacketRead reader) => DataGlobalProtocol.Succeeded(GProtocol.OnRecv_E_SEASON_MATCH_END(reader));
    public void OnRecv_POSTSEASON_MATCH_END(PacketRead reader) => DataGlobalProtocol.Succeeded(GProtocol.OnRecv_E_POSTSEASON_MATCH_END(reader));

    public void OnRecv_PVP_MATCH_END(PacketRead reader)
    {
        var info = new EffectPvpFluctuateInfo();
        Show(GProtocol.OnRecv_E_PVP_MATCH_END(reader, info), info);
    }

    public void OnRecv_PVP_REVENGE_END(PacketRead reader)
    {
        var info = new EffectPvpFluctuateInfo();
        Show(GProtocol.OnRecv_E_PVP_REVENGE_END(reader, info), info);
    }

    /// <summary>How many seconds pass before a new rank is shown, so that the winners can be seen celebrating first.</summary>
    const float RankDelay = 6;

    static void Show(Result result, EffectPvpFluctuateInfo info)
    {
        if (result.isOK && info.prevRank != info.currRank) EventActionManager.Inst.PushEvent(info, RankDelay);
    }
}
