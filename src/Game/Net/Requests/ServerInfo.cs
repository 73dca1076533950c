namespace Ballclub.Net;

/// <summary>The match that the game server has arranged, and the match server that plays it.</summary>
public sealed class ServerInfo : Singleton<ServerInfo>
{
    public int matchUID;
    public int matchMode;
    public string svrAddress = "";
    public ushort svrPort;

    ServerInfo() { }
}
