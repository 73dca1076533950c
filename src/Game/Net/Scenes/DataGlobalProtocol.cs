using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Handles messages that don't depend on the current scene: updates the account and informs open screens. Each message
/// has one entry, which says how it is read and what happens after a success. A message without an entry is logged and
/// ignored.
/// </summary>
public sealed partial class DataGlobalProtocol : Singleton<DataGlobalProtocol>
{
    readonly Dictionary<PROTOCOL_TYPE, Action<PacketRead>> handlers = [];
    /// <summary>How to read the answers that only a certain scene handles.</summary>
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

    /// <summary>Registers an answer. Its action only runs if the request succeeded. Otherwise the player sees the reason.</summary>
    void On(PROTOCOL_TYPE id, Func<PacketRead, Result> read, Action then) => handlers.Add(id, reader =>
    {
        if (Succeeded(read(reader))) then();
    });

    /// <summary>Registers an answer that runs the actions of open screens.</summary>
    void On(PROTOCOL_TYPE id, Func<PacketRead, Result> read) => On(id, read, () => Fire(id));

    /// <summary>
    /// Registers an answer for a scene. If the player leaves the scene during a reconnect, the answer still arrives
    /// afterwards and has to update the account.
    /// </summary>
    internal void OnLate(PROTOCOL_TYPE id, Func<PacketRead, Result> read) => late[id] = read;

    /// <summary>Returns true if the answer is handled in every scene.</summary>
    internal bool Hears(PROTOCOL_TYPE id) => handlers.ContainsKey(id);

    /// <summary>Runs the actions that open screens have registered for a message.</summary>
    static void Fire(PROTOCOL_TYPE id) => PacketHandler.PacketAction(id);
    static void Fire(PROTOCOL_TYPE id, object? value) => PacketHandler.PacketAction(id, value);

    /// <summary>Returns true if the request succeeded. Otherwise shows the player the reason.</summary>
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
        // This was an answer for a scene that the player has left. Without this, its request would stay locked until the
        // watchdog stops the game.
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
