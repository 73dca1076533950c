using Ballclub.Match;
using Ballclub.Net;

namespace Ballclub;

/// <summary>Connects the running match to the match server. Without a connection, the match is played without one.</summary>
public static class MatchServerLink
{
    public static void Bind()
    {
        if (!NetworkManager.Inst.IsConnected(SERVER_TYPE.ASERVER))
        {
            Release();
            return;
        }
        MatchLink.Sync = GProtocol.OnSend_N_MATCH_SYNC;
        MatchLink.Pitch = GProtocol.OnSend_N_MATCH_PITCH;
        MatchLink.SkillCast = GProtocol.OnSend_N_MATCH_SKILLCAST;
        MatchLink.Turn = GProtocol.OnSend_N_MATCH_TURN;
        MatchLink.End = GProtocol.OnSend_N_MATCH_END;
        (MatchLink.Send, MatchLink.Lock, MatchLink.Unlock, MatchLink.Leave) = (GProtocol.OnSend_MATCH, Packet.Lock, Packet.Unlock, Leave);
        (MatchLink.Report, MatchLink.Ask, MatchLink.Answered) = (GProtocol.OnSend_N_INGAME, GProtocol.OnSend_R_INGAME, GProtocol.OnRecv_A_INGAME);
        MatchLink.BindKeeper = static () =>
        {
            GameKeeper.onSendPlayerChange = GProtocol.OnSend_R_MATCH_PLAYER_CHANGE;
            GameKeeper.onRecvPlayerChange = GProtocol.OnRecv_A_MATCH_PLAYER_CHANGE;
            GameKeeper.onSendInningChange = GProtocol.OnSend_R_MATCH_INNING_CHANGE;
            GameKeeper.onRecvInningChange = GProtocol.OnRecv_A_MATCH_INNING_CHANGE;
            GameKeeper.onRecvReleaseSkill = GProtocol.OnRecv_E_MATCH_SKILLRELEASE;
        };
    }

    public static void Release()
    {
        (MatchLink.Sync, MatchLink.Pitch, MatchLink.SkillCast, MatchLink.Turn, MatchLink.End, MatchLink.BindKeeper) = (null, null, null, null, null, null);
        (MatchLink.Send, MatchLink.Lock, MatchLink.Unlock, MatchLink.Leave) = (null, null, null, null);
        (MatchLink.Report, MatchLink.Ask, MatchLink.Answered) = (null, null, null);
    }

    /// <summary>
    /// Waits until the client and the match server have received everything that was sent before. Otherwise, on a bad
    /// connection, the match might go on although the player believes that it is waiting for him. And if it started
    /// behind the notice of a lost connection, the touch that reconnects would make him leave it.
    /// </summary>
    public static IEnumerator<Wait> Settle()
    {
        var net = NetworkManager.Inst;
        while (MainUI.IsActiveUI(UI.NetworkUI) || net.IsRepeating || net.IsConnected(SERVER_TYPE.GSERVER) && !net.IsConnected(SERVER_TYPE.ASERVER)) yield return Wait.Frame;
        if (!net.IsConnected(SERVER_TYPE.ASERVER)) yield break;
        net.AwaitSign(SERVER_TYPE.ASERVER);
        while (net.IsCatchingUp(SERVER_TYPE.ASERVER)) yield return Wait.Frame;
    }

    /// <summary>
    /// Leaves the match server. Messages that are still queued are dropped, and requests without an answer are unlocked.
    /// </summary>
    public static void Leave()
    {
        NetworkManager.Inst.ResetQ(SERVER_TYPE.ASERVER);
        NetworkManager.Inst.Disconnect(SERVER_TYPE.ASERVER);
        Packet.UnlockAllAX();
        Release();
    }
}
