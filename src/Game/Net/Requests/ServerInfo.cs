namespace Ballclub.Net;

/// <summary>The match that the game server has prepared, and the address of the match server that runs it.</summary>
public sealed class ServerInfo : Singleton<ServerInfo>
{
    public int matchUID;
    public int matchMode;
    public string svrAddress = "";
    public ushort svrPort;

    ServerInfo() { }
}
