namespace Ballclub;

/// <summary>How the application answers what happens to its connections. The network calls it on the main thread.</summary>
public interface INetworkAction
{
    void OnReStart();
    void OnBreakGamePlay();
    void OnConnectFail(SERVER_TYPE server);
    void OnDisconnect(SERVER_TYPE server);
    void OnReconnected();
    /// <summary>A request stayed without an answer for too long.</summary>
    void OnPacketLock();
    void OnException(string msg);
}
