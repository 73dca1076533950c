using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Applies answers to the account wherever the player is, and tells the open screens. A message has one line in the table
/// of its subject: how it is read, and what follows when it went well. One that nothing handles is dropped and reported.
/// </summary>
public sealed partial class DataGlobalProtocol : Singleton<DataGlobalProtocol>
{
    readonly Dictionary<PROTOCOL_TYPE, Action<PacketRead>> handlers = [];
    /// <summary>How the answers to scenes are read.</summary>
    readonly Dictionary<PROTOCOL_TYPE, Func<PacketRead, Result>> late = [];

    DataGlobalProtocol()
    {
        HandleAccount();
        HandleMail();
        HandleMissions();
        HandleStore();
        HandleRosters();
        HandleUpgrades();
        HandleTeamBuffs();
        HandleUniforms();
        HandleShop();
        HandleGrowth();
        HandleCombining();
        HandleTendencies();
        HandleStuff();
        HandleRankRewards();
    }

    /// <summary>An answer: its actions follow only when the server agreed, else the player reads why it didn't.</summary>
    void On(PROTOCOL_TYPE id, Func<PacketRead, Result> read, Action? then = null) => handlers.Add(id, reader =>
    {
        if (Succeeded(read(reader))) then?.Invoke();
    });

    /// <summary>An answer to a scene. When the line breaks the player may leave it, and the answer still comes once there is a line again.</summary>
    internal void OnLate(PROTOCOL_TYPE id, Func<PacketRead, Result> read) => late[id] = read;

    /// <summary>Such an answer counts in whichever scene the player is.</summary>
    internal bool Hears(PROTOCOL_TYPE id) => handlers.ContainsKey(id);

    /// <summary>Runs what open screens have registered for a message.</summary>
    static void Fire(PROTOCOL_TYPE id) => PacketHandler.PacketAction(id);
    static void Fire(PROTOCOL_TYPE id, object? value) => PacketHandler.PacketAction(id, value);

    /// <summary>Tells the player why a request was refused, if it was.</summary>
    internal static bool Succeeded(Result result)
    {
        if (result.isOK) return true;
        ToastUI.Active($"{result}");
        Log.Error($"#Network : OnRecv_{result.packetName} Error {result}");
        return false;
    }

    public void OnRecvMessage(PROTOCOL_TYPE type, PacketRead reader)
    {
        Log.Info($"[ Global ] RECV Packet >> {type} !!");
        if (handlers.TryGetValue(type, out var handle))
        {
            handle(reader);
            return;
        }
        if (late.TryGetValue(type, out var read))
        {
            if (Succeeded(read(reader))) MainTopUI.Refresh();
            return;
        }
        Log.Warning($"##Network : {type}");
        // An answer for a scene that was left. Its request would keep the lock until the watchdog stops the game, and the player waiting.
        if (!$"{type}".StartsWith("A_")) return;
        GProtocol.EndRequest(type - 1);
        Log.Warning($"[ Global ] nothing hears {type}: it has no line in a router, or the scene that asked is gone");
    }

    public void OnRecvMessage(PROTOCOL_TYPE_AX type, PacketRead reader)
    {
        Log.Warning($"##Network : {type}");
        if (type == PROTOCOL_TYPE_AX.E_NOTIFY_UPDATE) GProtocol.OnRecv_E_NOTIFY_UPDATE(reader);
        else if (type == PROTOCOL_TYPE_AX.E_NOTIFY_REMOVE) GProtocol.OnRecv_E_NOTIFY_REMOVE(reader);
        else Log.Error($"Unknown protocol ax receive!!! : {type}");
    }
}
