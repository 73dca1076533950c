using Ballclub.Net;
using Ballclub.Publishing;
using Ballclub.Servers;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Store;

namespace Ballclub.Tests;

/// <summary>Whoever comes back finds his club, whatever has become of its file.</summary>
public sealed class ClubFileTests : PlayerTest
{
    /// <summary>The first version whose accounts had clubs.</summary>
    const int FirstClubs = 2;

    public static TheoryData<int> Versions => [.. Enumerable.Range(FirstClubs, Schema.Steps.Length - FirstClubs)];

    [Theory]
    [MemberData(nameof(Versions))]
    public void A_club_outlives_every_change_of_its_file(int version)
    {
        Arrange("UPDATE account SET gold = 77, name = 'Kites' WHERE id = ?1; INSERT INTO node VALUES (?1, 20211101, 1, 1)");
        string club = Owned(rig.Servers);
        string folder = Path.Combine(rig.Folder, "old"), file = Path.Combine(folder, "league.db");
        using (var old = new Database(file, Schema.Steps.AsSpan(0, version)))
        {
            old.Run("ATTACH ?1 AS now", Path.Combine(rig.Folder, "league.db"));
            old.Run("PRAGMA foreign_keys = OFF");
            foreach (string table in old.Rows("SELECT name FROM main.sqlite_master JOIN now.sqlite_master USING (type, name) WHERE type = 'table' AND name NOT LIKE 'sqlite%'", static r => r.GetString(0)))
            {
                string columns = string.Join(',', old.Rows($"SELECT name FROM pragma_table_info('{table}', 'main')", static r => r.GetString(0)));
                old.Run($"INSERT INTO main.{table} ({columns}) SELECT {columns} FROM now.{table}");
            }
            old.Run("DETACH now");
        }

        using var today = new LeagueServers(new ServerSettings(folder));
        Assert.Equal(club, Owned(today));
        using var db = new Database(file, Schema.Steps);
        Assert.Empty(db.Rows("PRAGMA foreign_key_check", static r => r.GetString(0)));
    }

    [Fact]
    public async Task Copies_of_the_last_hour_bring_a_club_back_to_its_player()
    {
        Task Copied() => Task.WhenAll(rig.Servers.Game.Store.Db.Copying, rig.Servers.Publisher.Copying);
        await Copied();
        rig.Now += 3601;
        rig.Step();
        await Copied();
        string club = Owned(rig.Servers), member = rig.SignIn(), folder = Path.Combine(rig.Folder, "copies");
        Directory.CreateDirectory(folder);
        foreach (string copy in Directory.GetFiles(rig.Folder, "*.copy")) File.Copy(copy, Path.Combine(folder, Path.GetFileName(copy)));

        using var restored = new LeagueServers(new ServerSettings(folder));
        Assert.Equal(member, restored.Publisher.Login(new LoginQuestion(LoginKind.Guest, Rig.Device, "1")).Member!.Id);
        Assert.Equal(club, Owned(restored));
    }

    /// <summary>The account, its cards and its items, as a sign-in brings them.</summary>
    string Owned(LeagueServers servers)
    {
        string owned = "";
        Assert.True(servers.Game.Speak(1, rig.Moment, call =>
        {
            AccountData.Push(call);
            owned = string.Join('\n', call.Messages.Take(3).Select(static message => $"{(PROTOCOL_TYPE)message.Id} {Convert.ToHexString(message.Body)}"));
        }));
        return owned;
    }
}
