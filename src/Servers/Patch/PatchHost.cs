using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.FileProviders;

namespace Ballclub.Servers.Patch;

/// <summary>
/// Tells a starting client where the game server is and which content to fetch. Without packed bundles it says that
/// there is nothing to patch, and the client takes what came with it.
/// </summary>
/// <param name="bundles">The folder that the packing tool fills: a patch list and the bundles that it names, by their paths.</param>
public sealed class PatchHost(string? bundles, IPEndPoint gameServer)
{
    const string ServerList = "league", PatchList = "patch.json", BundleEnding = ".g";

    /// <summary>The first file that a client asks for. The names are those that it reads.</summary>
    sealed record Configuration(string svrJsonName, string whitelistJsonName, string marketJsonName, string maintanceJsonName, bool maintance, int service, string platform, bool patchMode);
    sealed record Server(string address, int port);

    public void Map(IEndpointRouteBuilder routes)
    {
        // The provider finds nothing outside its folder, whatever the path says.
        var files = bundles != null && File.Exists(Path.Combine(bundles, PatchList)) ? new PhysicalFileProvider(Path.GetFullPath(bundles)) : null;

        routes.MapGet("/{version}/{market}/config.json", (string market) =>
            new Configuration(ServerList, "", "", "", false, 0, market, files != null));
        routes.MapGet($"/server/{ServerList}.json", (HttpContext call) =>
            // A game server that listens everywhere is reached the way this one was.
            new Server($"{(gameServer.Address.Equals(IPAddress.Any) ? call.Connection.LocalIpAddress!.MapToIPv4() : gameServer.Address)}", gameServer.Port));
        routes.MapGet("/{version}/{market}/{**file}", (string file) =>
            (file == PatchList || file.EndsWith(BundleEnding)) && files?.GetFileInfo(file) is { Exists: true, PhysicalPath: { } path }
                ? Results.File(path, file == PatchList ? "application/json" : "application/octet-stream")
                : Results.NotFound());
    }
}
