using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub;

/// <summary>
/// Drives the network, also while the game stands still, and hands one event a tick to whoever it is for. It lives on
/// the kept object "[Network]".
/// </summary>
public sealed partial class g_NetManager : Component, ISteadyTick
{
    /// <summary>Seconds for a server to show that it is still there, after the game was away.</summary>
    const int ResumePatience = 5;
    const float PacketLimit = 10;

    NetworkManager _networkmanager = null!;
    INetworkAction _networkAction = null!;

    /// <summary>Who takes the messages of the game server, and of the match server.</summary>
    public NetworkCallBack.OnRecvMessage? Callback_recv { get; set; }
    public NetworkCallBack.OnRecvMessageAx? Callback_recv_Ax { get; set; }

    /// <summary>Seconds that every message takes longer; a developer's key sets them.</summary>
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
        // The time away doesn't count for requests either.
        Packet.RefreshLockTime();
        _networkmanager.OnResumeConnectionState(Time.Elapsed);
    }

    public void SteadyTick()
    {
        _networkmanager.CheckResumed(ResumePatience);
        if (_networkmanager.IsLost)
        {
            // What is asked for meanwhile waits for the line, which is no delay of the server's. And the notice that brings the
            // line back must stay within reach.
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
                // A lost match begins the game anew, which would throw the player out where he has signed in while this machine slept. So it waits
                // for the game server, if need be until a touch has brought that back.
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
        // Answers that were under way won't release what their requests hold.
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
            Log.Error($"{e}");
            GameGlobal.LogFile($"{e}");
            _networkAction.OnException($"{new ExceptionParser(e)}");
        }
    }

    void Quit()
    {
        Log.Info("##Network ~OnApplicationQuit");
        _networkmanager.Release();
    }
}
