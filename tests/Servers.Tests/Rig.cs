using Ballclub.Publishing;
using Ballclub.Servers;

namespace Ballclub.Tests;

/// <summary>All servers in this process, on a clock that the test moves, with an empty folder.</summary>
sealed class Rig : IDisposable
{
    /// <summary>The secret of a player who has only one device.</summary>
    public const string Device = "a device with its secret";

    readonly string folder = Directory.CreateTempSubdirectory("ballclub").FullName;

    public Rig() => Servers = Start();

    LeagueServers Start() => TestServers.Start(new ServerSettings(folder) { Requests = [typeof(Rig).Assembly] });

    public LeagueServers Servers { get; private set; }

    /// <summary>Ends all connections; what isn't in the folder is forgotten.</summary>
    public void Restart()
    {
        Servers.Dispose();
        Servers = Start();
    }

    public double Now { get; set; } = 100;
    public string Folder => folder;

    /// <summary>Time that has gone by all at once, without anybody waiting for it.</summary>
    public TimeSpan Passed { get; set; }

    /// <summary>Where the players live: the servers' days are theirs, not those of the date.</summary>
    public TimeZoneInfo Zone { get; set; } = Seoul;
    public static TimeZoneInfo Seoul { get; } = TimeZoneInfo.CreateCustomTimeZone("Seoul", TimeSpan.FromHours(9), null, null);

    /// <summary>Second 0 was midnight in Seoul.</summary>
    public Moment Moment => new(Now, new DateTime(2021, 4, 2, 15, 0, 0).AddSeconds(Now) + Passed, Zone);

    public void Step() => Servers.Step(Moment);

    public WireClient Connect()
    {
        var client = new WireClient(Servers.Game.Address.Port, Step);
        Assert.True(client.Introduce());
        return client;
    }

    /// <summary>The publisher's word on who plays on a device.</summary>
    public Member MemberOn(string device = Device) => Servers.Publisher.Login(new LoginQuestion(LoginKind.Guest, device, "1.0.0")).Member!;

    /// <summary>The token that the servers let in.</summary>
    public string SignIn(string device = Device) => MemberOn(device).Token;

    public void Dispose()
    {
        Servers.Dispose();
        Directory.Delete(folder, true);
    }
}
