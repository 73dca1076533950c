namespace Ballclub;

/// <summary>Called by the network, on the main thread, when something happens to a connection.</summary>
public interface INetworkAction
{
    void OnReStart();
    void OnBreakGamePlay();
    void OnConnectFail(SERVER_TYPE server);
    void OnDisconnect(SERVER_TYPE server);
    void OnReconnected();
    /// <summary>A request got no answer for too long.</summary>
    void OnPacketLock();
    void OnException(string msg);
}
