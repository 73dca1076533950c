using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub;

/// <summary>
/// Runs the network in every tick, even while the game's time stands still, and passes on one event per tick. Its object
/// "[Network]" survives changes of the scene.
/// </summary>
public sealed partial class g_NetManager : Component, ISteadyTick
{
    /// <summary>How many seconds a server has to answer the connection check after the program stood still.</summary>
    const int ResumePatience = 5;
    const float PacketLimit = 10;

    NetworkManager _networkmanager = null!;
    INetworkAction _networkAction = null!;

    /// <summary>The handlers of messages from the game server and from the match server.</summary>
    public NetworkCallBack.OnRecvMessage? Callback_recv { get; set; }
    public NetworkCallBack.OnRecvMessageAx? Callback_recv_Ax { get; set; }

    /// <summary>Simulates a slow connection: additional seconds for each message. A developer's key sets them.</summary>
    public float fSendDelay { get; set; }
    public float fRecvDelay { get; set; }

    public void Initialize(NetworkManager networkmanager, INetworkAction networkAction)
    {
        (_networkmanager, _networkAction) = (networkmanager, networkAction);
        PacketHandler.Initialize();
        PacketChecker.UnlockAll();
        PacketChecker.Active(Object, PacketLimit, networkAction.OnPacketLock);
    }

    protected override void OnCreated()
    {
        GameHost.Current.Loop.Resumed += OnResumed;
        GameHost.Current.Ending += Quit;
    }

    void OnResumed()
    {
        Log.Info("##Network OnApplicationPause arg : False");
        // Requests can't have been answered while the program stood still, so their time starts again.
        Packet.RefreshLockTime();
        _networkmanager.OnResumeConnectionState(Time.Elapsed);
    }

    public void SteadyTick()
    {
        _networkmanager.CheckResumed(ResumePatience);
        if (_networkmanager.IsLost)
        {
            // Requests have to wait for the reconnect, so the server isn't late. And the waiting overlay must not cover
            // the notice whose touch starts the reconnect.
            Packet.RefreshLockTime();
            WaitingUI.Break();
        }
        if (_networkmanager.frameUpdate(Time.Elapsed) is not { } action) return;
        switch (action.eAction)
        {
            case NETWORK_ACTION.eNET_ONCONNECT:
                _networkmanager.OnConnectResult(action.bResult, action.ServerType, _networkAction);
                break;
            case NETWORK_ACTION.eNET_ONDISCONNECT:
                // Losing the match server restarts the game. If the machine slept, the player may have signed in on
                // another device meanwhile, and a restart would sign him out there. So this event waits until the
                // connection to the game server is confirmed, if necessary by a reconnect.
                if (action.ServerType == SERVER_TYPE.ASERVER && _networkmanager.IsCatchingUp(SERVER_TYPE.GSERVER)) _networkmanager.PutOff(action);
                else OnDisconnectResult(action.ServerType);
                break;
            case NETWORK_ACTION.eNET_RECV_TCP:
                var reader = new PacketRead(action.ServerType, action.packetType, action._buff!);
                if (!OnRecvMessageSystem(action.ServerType, reader)) OnRecvMessage(action.ServerType, reader);
                break;
        }
    }

    void OnDisconnectResult(SERVER_TYPE server)
    {
        Log.Warning($"##Network disconnected!!! {server}");
        if (server == SERVER_TYPE.GSERVER) _networkmanager.OnBroken();
        // Answers that were on their way are lost, so they can't unlock their requests.
        PacketChecker.UnlockAll();
        WaitingUI.Break();
        if (server == SERVER_TYPE.ASERVER) _networkAction.OnReStart();
        else _networkAction.OnDisconnect(server);
    }

    bool OnRecvMessageSystem(SERVER_TYPE server, PacketRead reader)
    {
        switch ((PROTOCOL_SYSTEM)reader.GetPacketType())
        {
            case PROTOCOL_SYSTEM.HEART_BEAT:
                _networkmanager.UpdateLatency(server, Time.Elapsed, reader.ReadInt32());
                return true;
            case PROTOCOL_SYSTEM.NET_USER_RECONNECT_RESULT:
                _networkmanager.OnReconnectResult(server, reader, _networkAction);
                return true;
            case PROTOCOL_SYSTEM.NET_RESUME_CHECK_CONNECTION_RESULT:
                _networkmanager.OnResumeConnectionStateSuccess(server);
                return true;
            default: return false;
        }
    }

    void OnRecvMessage(SERVER_TYPE server, PacketRead reader)
    {
        try
        {
            if (server == SERVER_TYPE.ASERVER) Callback_recv_Ax?.Invoke((PROTOCOL_TYPE_AX)reader.GetPacketType(), reader);
            else Callback_recv?.Invoke((PROTOCOL_TYPE)reader.GetPacketType(), reader);
        }
        catch (Exception e)
        {
            AppCrash.Report($"{e}");
            _networkAction.OnException($"{new ExceptionParser(e)}");
        }
    }

    void Quit()
    {
        Log.Info("##Network ~OnApplicationQuit");
        _networkmanager.Release();
    }
}
