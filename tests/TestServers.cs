using Ballclub.Servers;

namespace Ballclub.Tests;

static class TestServers
{
    public static LeagueServers Start(ServerSettings settings)
    {
        var servers = new LeagueServers(settings with { Seed = TestSeed.Value, Bundles = settings.Bundles ?? Path.Combine(settings.Data, "bundles") });
        // These servers never lose power, so their answers needn't wait until the disk has written everything.
        servers.Game.Store.Db.Run("PRAGMA synchronous = OFF");
        return servers;
    }
}
