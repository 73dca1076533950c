using Ballclub.Publishing;
using Ballclub.Servers;

namespace Ballclub.Tests;

/// <summary>All servers in this process, with an empty folder and a clock that the test moves.</summary>
sealed class Rig : IDisposable
{
    /// <summary>The secret of the device on which most tests sign in.</summary>
    public const string Device = "a device with its secret";

    readonly string folder = Directory.CreateTempSubdirectory("ballclub").FullName;

    public Rig() => Servers = Start();

    LeagueServers Start() => TestServers.Start(new ServerSettings(folder) { Requests = [typeof(Rig).Assembly] });

    public LeagueServers Servers { get; private set; }

    /// <summary>Restarts the servers. This ends all connections, and only the data in the folder remains.</summary>
    public void Restart()
    {
        Servers.Dispose();
        Servers = Start();
    }

    public double Now { get; set; } = 100;
    public string Folder => folder;

    /// <summary>Additional time that passes at once, without heartbeats or timeouts.</summary>
    public TimeSpan Passed { get; set; }

    /// <summary>The time zone of the players. It decides when a day begins on the servers.</summary>
    public TimeZoneInfo Zone { get; set; } = Seoul;
    public static TimeZoneInfo Seoul { get; } = TimeZoneInfo.CreateCustomTimeZone("Seoul", TimeSpan.FromHours(9), null, null);

    /// <summary>Second 0 is midnight in Seoul.</summary>
    public Moment Moment => new(Now, new DateTime(2021, 4, 2, 15, 0, 0).AddSeconds(Now) + Passed, Zone);

    public void Step() => Servers.Step(Moment);

    public WireClient Connect()
    {
        var client = new WireClient(Servers.Game.Address.Port, Step);
        Assert.True(client.Introduce());
        return client;
    }

    /// <summary>The member that the publisher knows for a device.</summary>
    public Member MemberOn(string device = Device) => Servers.Publisher.Login(new LoginQuestion(LoginKind.Guest, device, "1.0.0")).Member!;

    /// <summary>The token with which a client signs in.</summary>
    public string SignIn(string device = Device) => MemberOn(device).Token;

    public void Dispose()
    {
        Servers.Dispose();
        Directory.Delete(folder, true);
    }
}
