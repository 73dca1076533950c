using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.FileProviders;

namespace Ballclub.Servers.Patch;

/// <summary>
/// Tells a starting client where the game server is, and which content to download. Without packed bundles, there is nothing to
/// download, and the client uses its own content.
/// </summary>
/// <param name="bundles">The folder that the packing tool fills: a patch list, and the bundles in it.</param>
public sealed class PatchHost(string? bundles, IPEndPoint gameServer)
{
    const string ServerList = "league", PatchList = "patch.json", BundleEnding = ".g";

    /// <summary>The first file that a client downloads. Clients expect exactly these names.</summary>
    sealed record Configuration(string svrJsonName, string whitelistJsonName, string marketJsonName, string maintanceJsonName, bool maintance, int service, string platform, bool patchMode);
    sealed record Server(string address, int port);

    public void Map(IEndpointRouteBuilder routes)
    {
        // This provider only finds files inside its folder, whatever path is requested.
        var files = bundles != null && File.Exists(Path.Combine(bundles, PatchList)) ? new PhysicalFileProvider(Path.GetFullPath(bundles)) : null;

        routes.MapGet("/{version}/{market}/config.json", (string market) =>
            new Configuration(ServerList, "", "", "", false, 0, market, files != null));
        routes.MapGet($"/server/{ServerList}.json", (HttpContext call) =>
            // If the game server listens on all addresses, the client can use the one on which it reached this server.
            new Server($"{(gameServer.Address.Equals(IPAddress.Any) ? call.Connection.LocalIpAddress!.MapToIPv4() : gameServer.Address)}", gameServer.Port));
        routes.MapGet("/{version}/{market}/{**file}", (string file) =>
            (file == PatchList || file.EndsWith(BundleEnding)) && files?.GetFileInfo(file) is { Exists: true, PhysicalPath: { } path }
                ? Results.File(path, file == PatchList ? "application/json" : "application/octet-stream")
                : Results.NotFound());
    }
}
