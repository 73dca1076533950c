using System.Text.Json;
using System.Text.Json.Serialization;
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Pvp;
using Ballclub.Season;
using Ballclub.Servers;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Seasons;
using Ballclub.Servers.Store;

namespace Ballclub.Tests;

/// <summary>A player who returns finds his club, even if its file is old or damaged.</summary>
public sealed class ClubFileTests : PlayerTest
{
    /// <summary>The first version whose accounts had clubs.</summary>
    const int FirstClubs = 2;

    public static TheoryData<int> Versions => [.. Enumerable.Range(FirstClubs, Schema.Migrations.Length - FirstClubs)];

    [Theory]
    [MemberData(nameof(Versions))]
    public void A_club_from_any_older_version_can_be_read(int version)
    {
        Arrange("UPDATE account SET gold = 77, name = 'Kites' WHERE id = ?1; INSERT INTO node VALUES (?1, 20211101, 1, 1)");
        string club = Owned(rig.Servers);
        Keep(version);

        using var today = new LeagueServers(new ServerSettings(Old));
        Assert.Equal(club, Owned(today));
        Assert.Empty(today.Game.Store.Db.Rows("PRAGMA foreign_key_check", static r => r.GetString(0)));
    }

    string Old => Path.Combine(rig.Folder, "old");

    /// <summary>Stores the club as that version would have done.</summary>
    void Keep(int version, string? rows = null)
    {
        using var old = new Database(Path.Combine(Old, "league.db"), Schema.Migrations.AsSpan(0, version));
        old.Run("ATTACH ?1 AS now", Path.Combine(rig.Folder, "league.db"));
        old.Run("PRAGMA foreign_keys = OFF");
        foreach (string table in old.Rows("SELECT name FROM main.sqlite_master JOIN now.sqlite_master USING (type, name) WHERE type = 'table' AND name NOT LIKE 'sqlite%'", static r => r.GetString(0)))
        {
            string columns = string.Join(',', old.Rows($"SELECT name FROM pragma_table_info('{table}', 'main')", static r => r.GetString(0)));
            old.Run($"INSERT INTO main.{table} ({columns}) SELECT {columns} FROM now.{table}");
        }
        old.Run("DETACH now");
        if (rows != null) old.Run(rows);
    }

    /// <summary>
    /// "kept.sql" has numbers of enumerations and bytes of messages as they are in players' files, and "kept.txt" says what they
    /// mean. If a meaning has to change, a new step of the schema has to convert players' files. Neither of the two files changes
    /// then, except that "kept.txt" gains what is new: lines, or the fields that a message has now.
    /// </summary>
    [Fact]
    public void Numbers_and_messages_in_players_files_keep_their_meaning()
    {
        const int written = 19;
        static string FileOf(string name) => Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "tests", "Servers.Tests", name);
        Keep(written, File.ReadAllText(FileOf("kept.sql")));
        using var today = new LeagueServers(new ServerSettings(Old));
        List<string> said = [];
        void Ask(Action<Call> act) => Assert.True(today.Game.Speak(1, rig.Moment, act), log.LastOrDefault());
        void Say<T>(T thing) => said.Add(JsonSerializer.Serialize(thing, byName));
        static string Name<T>(int number) => $"{Enum.ToObject(typeof(T), number)}";
        Ask(call =>
        {
            void Names<T>(string sql) => said.Add(string.Join(' ', call.Db.Rows(sql, static r => Name<T>(r.GetInt32(0)))));
            Names<NType>("SELECT type FROM notice");
            Names<MissionType>("SELECT what FROM tally");
            Names<UseItemResult.Type>("SELECT type FROM enclosure");
            Names<SeasonTrophyReward.TrophyType>("SELECT type FROM season_trophy");
            Names<OpponentState>("SELECT state FROM opponent");
            Names<MatchOutcome>("SELECT outcome FROM ranked_round");
            Names<SeriesType>("SELECT series FROM season");

            void Count<T>(int[] counters) => said.Add(string.Join(' ', counters.Select(static (count, type) => $"{Name<T>(type)} {count}")));
            var (batters, pitchers) = SeasonBook.Records(call);
            Count<BatterRecord.Type>(batters[0].record);
            Count<PitcherRecord.Type>(pitchers[0].record);
            Say(Careers.Of(call, batters[0].cardTID));

            var match = Matches.Find(call, GameMode.Season)!;
            // The other players are written in the same way as the first and the last one.
            foreach (var team in (SetupTeam[])[match.Setup.Away, match.Setup.Home]) team.Players.RemoveRange(1, team.Players.Count - 2);
            Say(match.Setup);
            Say(match.Progress);
            Say((match.Mode, match.State, match.Strikes, match.Balls, match.Goals, match.Skills));

            Say(SeasonBook.Sheets(call, SeriesType.PENNANT_RACE, round: 2));
            Say(MatchSheet.Read(new PacketRead(SERVER_TYPE.GSERVER, 0, call.Db.Value<byte[]>("SELECT sheet FROM ranked_round")!), isRanked: true));
            new RankedRounds().Run(call);
            Say(new PacketRead(SERVER_TYPE.GSERVER, 0, call.Answer.Written.ToArray()).ReadList(RankedRound.Read));
        });
        Assert.Equal(File.ReadAllText(FileOf("kept.txt")).TrimEnd(), string.Join('\n', said));

        // The stored match also has to continue to its end.
        Ask(static call => Matches.Settle(call, GameMode.Season));
        rig.Passed += TimeSpan.FromHours(1);
        Ask(static call =>
        {
            int round = ClubSeason.Of(call).Round;
            Matches.Settle(call, GameMode.Season);
            Assert.Equal(round + 1, ClubSeason.Of(call).Round);
        });
    }

    static readonly JsonSerializerOptions byName = new() { IncludeFields = true, IgnoreReadOnlyProperties = true, Converters = { new JsonStringEnumConverter() } };

    [Fact]
    public async Task A_club_can_be_restored_from_the_copies_of_the_last_hour()
    {
        Task Copied() => Task.WhenAll(rig.Servers.Game.Store.Db.Copying, rig.Servers.Publisher.Copying);
        await Copied();
        rig.Now += 3601;
        rig.Step();
        await Copied();
        string club = Owned(rig.Servers), member = rig.MemberOn().Id, folder = Path.Combine(rig.Folder, "copies");
        Directory.CreateDirectory(folder);
        foreach (string copy in Directory.GetFiles(rig.Folder, "*.copy")) File.Copy(copy, Path.Combine(folder, Path.GetFileName(copy)));

        using var restored = new LeagueServers(new ServerSettings(folder));
        Assert.Equal(member, restored.Publisher.Login(new LoginQuestion(LoginKind.Guest, Rig.Device, "1")).Member!.Id);
        Assert.Equal(club, Owned(restored));

        // A folder that was copied in part has no club, but it says why.
        using var http = new HttpClient();
        foreach (var (there, missing) in ((string, string)[])[("league.db", "publisher.db"), ("publisher.db", "league.db")])
        {
            string part = Directory.CreateDirectory(Path.Combine(rig.Folder, $"without {missing}")).FullName;
            File.Copy(Path.Combine(rig.Folder, $"{there}.copy"), Path.Combine(part, there));
            using var servers = new LeagueServers(new ServerSettings(part));
            Assert.Contains(missing, await http.GetStringAsync($"{servers.WebAddress}publisher/notice/clubs"));
        }
        Assert.Contains("\"id\":\"\"", await http.GetStringAsync($"{rig.Servers.WebAddress}publisher/notice/clubs"));
    }

    /// <summary>The account with its cards and items, as it is sent when the player signs in.</summary>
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
