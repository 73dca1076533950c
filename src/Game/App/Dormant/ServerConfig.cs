/*
 * Looks up a server by name and hands out its address and port; without a match these are null and
 * 0.
 */
namespace Ballclub;

/// <summary>A list of servers with names, one of which is selected.</summary>
public sealed class ServerConfig
{
    public sealed class ServerData
    {
        public string type = "";
        public string serverAddress = "";
        public string serverPort = "";

        public bool IsValid() => serverAddress.Length > 0 && serverPort.Length > 0;
    }

    public string selectedConfig = "";
    public List<ServerData>? serverList;
    ServerData? selServer;

    public ServerData? GetServer(string serverName) => serverList?.Find(s => s.type == serverName);
    /// <summary>
    /// Keeps the first match, so changing selectedConfig afterwards has no effect; a failed search
    /// is repeated on the next call.
    /// </summary>
    public ServerData? GetServer() => selServer ??= GetServer(selectedConfig);
    public string? GetServerIP() => GetServer()?.serverAddress;
    public ushort GetServerPort() => GetServer() is { } server ? ushort.Parse(server.serverPort) : (ushort)0;
}
