using System.Net;
using System.Net.Sockets;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Store;
using Ballclub.Servers.Wire;

namespace Ballclub.Tests;

/// <summary>
/// A rich account asks for everything there is, in any order and mostly with numbers that mean something. A server carries
/// out what it is asked or refuses it; it never fails at it. BALLCLUB_MUTATIONS sets how often, ten times the requests.
/// </summary>
public sealed class AnyRequestTests : PlayerTest
{
    const int Rich = 1, WithoutClub = 2;

    readonly Chance chance = new(21);
    /// <summary>What the account has and what the tables offer, a list for each kind of thing.</summary>
    readonly List<int[]> things = [];
    /// <summary>Of each request the kinds of things that have brought it furthest.</summary>
    readonly Dictionary<Type, (int Worth, List<int> Kinds)> best = [];

    int account = Rich;

    [Theory]
    [InlineData(Rich)]
    [InlineData(WithoutClub)]
    public void No_request_makes_a_server_fail(int whose)
    {
        Arrange("UPDATE account SET gold = 500000000, cash = 500000000, experience = 100000000, developer = 1 WHERE id = ?1");
        Speak(call =>
        {
            foreach (var item in Tables.Items.All) call.Db.Run("INSERT OR REPLACE INTO item VALUES (?1, ?2, 500)", Rich, item.TID);
            for (int i = 0; i < 60; i++) Goods.GiveCard(call, Tables.Players.All[chance.Range(0, Tables.Players.All.Count)].playerTID, 3);
        });
        using (var newcomer = rig.Connect()) Assert.Equal(4, newcomer.Login(rig.SignIn("a new device with its secret")).Code);
        account = whose;
        client.Dispose();
        rig.Step();

        Learn();
        string[] known = [.. rig.Servers.Game.Store.Db.Statements];
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var far = new TcpClient();
        far.Connect((IPEndPoint)listener.LocalEndpoint);
        using var socket = listener.AcceptSocket();
        var requests = typeof(Request).Assembly.GetTypes().Where(type => type.IsDefined(typeof(ServesAttribute)) && (whose != WithoutClub || type != typeof(AccountCreate))).ToArray();
        for (int i = 0; i < Mutations.Count / 10; i++)
        {
            if (i % 50 == 0) Learn();
            // Now and then a night goes by, and the match that is on goes on.
            rig.Now += chance.Range(0, 50) == 0 ? 40_000 : chance.Range(0, 3);
            if (i % 5 == 0) rig.Step();
            Ask(requests[chance.Range(0, requests.Length)], socket);
        }
        Assert.DoesNotContain(log, static line => line.Contains("failed and changed nothing") || line.Contains("can't be done"));
        if (whose == Rich) Assert.True(best.Values.Count(static one => one.Worth == Done) > 20, "hardly any request made sense");
        Assert.Empty(LooksThroughAll(rig.Servers.Game.Store.Db, known));
    }

    /// <summary>
    /// What is done now and then for all, and not for the one who asks: the ranked league at a glance, the end of its season, old sessions. A page of the ranking
    /// reads on in order from its beginning.
    /// </summary>
    static readonly string[] forAll = ["rating, win, lose, draw FROM manager", "SET owed = place", "UPDATE ranked SET score = ?1, win = 0", "DELETE FROM opponent", "FROM session JOIN account ON id = account WHERE seen", "FROM contender"];

    /// <summary>Statements of requests that would take the longer the more players there are.</summary>
    static List<string> LooksThroughAll(Database db, string[] known)
    {
        // The outbox is the test's own way to an answer.
        var ofPlayers = db.Rows("SELECT DISTINCT t.name FROM sqlite_schema t, pragma_table_info(t.name) c WHERE t.type = 'table' AND c.name IN ('account', 'mail', 'member') AND t.name <> 'outbox'", static r => r.GetString(0));
        var ofRequests = db.Statements.Except(known).ToList();
        return [.. ofRequests.Where(static sql => sql[..6] is "SELECT" or "INSERT" or "UPDATE" or "DELETE" && !forAll.Any(sql.Contains)).SelectMany(sql =>
            db.Rows($"EXPLAIN QUERY PLAN {sql}", static r => r.GetString(3), new object?[Regex.Matches(sql, @"\?\d+").Select(static value => int.Parse(value.Value[1..])).DefaultIfEmpty().Max()])
                .Where(step => Regex.Match(step, @"^SCAN (\w+)") is { Success: true } scan && ofPlayers.Contains(scan.Groups[1].Value)).Select(step => $"{step}: {sql}"))];
    }

    void Speak(Action<Call> act) => Assert.True(rig.Servers.Game.Speak(account, rig.Moment, act));

    void Ask(Type type, Socket socket)
    {
        var about = type.GetCustomAttribute<ServesAttribute>()!;
        RequestServer server = about.Server == SERVER_TYPE.GSERVER ? rig.Servers.Game : rig.Servers.Match;
        var peer = new Peer(socket, rig.Now) { GameToken = 1, Account = account };
        var kinds = new List<int>();
        new MessageFrame(takesEmpty: false).Encode(peer.Received, PACKET_ENCRYPT_TYPE.pET_NONE, about.Id, BodyOf(type, kinds));
        server.Work(peer, rig.Moment);
        Assert.True(peer.Ending == null, $"{about.Name}: {peer.Ending}");

        // What has to reach the client is kept, so the answer stands there.
        if (!about.PlainAnswer && server.Store.Db.Value<byte[]>("SELECT body FROM outbox WHERE packet_type = ?1", about.Answer) is { } answer
            && WorthOf((ResultCode)answer[0]) is var worth && worth >= best.GetValueOrDefault(type).Worth) best[type] = (worth, kinds);
        server.Store.Db.Run("DELETE FROM outbox");
    }

    const int Done = 5;

    /// <summary>The later the reason for a refusal is found, the more of the request made sense.</summary>
    static int WorthOf(ResultCode code) => code switch { < ResultCode.NotValid => Done, ResultCode.NotValid => 1, ResultCode.NotOwned => 2, ResultCode.AlreadyDone => 3, _ => 4 };

    /// <summary>A body as the request reads it: whatever it misses is added, until it has all its fields.</summary>
    byte[] BodyOf(Type request, List<int> kinds)
    {
        var body = new WireBuffer();
        var to = new BodyWriter(body);
        byte[] text = [];
        while (true)
            try
            {
                ((Request)Activator.CreateInstance(request, nonPublic: true)!).Read(new PacketRead(SERVER_TYPE.GSERVER, 0, body.Written.ToArray()));
                return body.Written.ToArray();
            }
            catch (EndOfStreamException e)
            {
                int missing = int.Parse(Regex.Match(e.Message, @"(\d+) more were expected").Groups[1].Value);
                if (text.Length == missing) body.Append(text);
                else Add(missing);
            }

        void Add(int size)
        {
            var known = best.GetValueOrDefault(request).Kinds;
            int kind = known != null && kinds.Count < known.Count && chance.Range(0, 5) > 0 ? known[kinds.Count] : chance.Range(0, things.Count);
            kinds.Add(kind);
            text = [];
            switch (size)
            {
                case 1: to.Serialize((byte)(chance.Range(0, 20) > 0 ? kind % 12 : chance.Range(0, 256))); break;
                case 2: // The length of a text.
                    text = (kind % 2 == 0 ? Encoding.ASCII : Encoding.Unicode).GetBytes(texts[kind % texts.Length]);
                    to.Serialize((short)text.Length);
                    break;
                case 4: to.Serialize(things[kind] is { Length: > 0 } of ? of[chance.Range(0, of.Length)] : 0); break;
                default: body.Take(size).Fill((byte)chance.Range(0, 64)); break;
            }
        }
    }

    static readonly string[] texts = ["Kites", "1.0.0", "/gold 5", "/item 402 1", "/addplayer 20211101 1", "/campaign 101"];

    void Learn()
    {
        things.Clear();
        things.AddRange([[1], [0, 1], [.. Enumerable.Range(-1, 14)], [.. Enumerable.Range(0, 300)], [int.MinValue, -1, int.MaxValue]]);
        Speak(call =>
        {
            foreach (string own in (string[])["card FROM card", "item FROM item", "id FROM stuff", "id FROM mail", "number FROM running", "user FROM opponent", "round FROM ranked_round",
                "card FROM lineup WHERE card > 0", "buff FROM buff", "upgrade FROM upgrade", "coalesce(max(stage) + 1, 101) FROM stage"])
                things.Add([.. call.Db.Rows($"SELECT {own}", static r => r.GetInt32(0))]);
            things.Add([.. Events.Of(call).Select(static some => some.Uid)]);
        });
        Offer(Tables.Upgrades, static row => row.tID);
        Offer(Tables.Buffs, static row => row.buffTID);
        Offer(Tables.Missions, static row => row.missionTID);
        Offer(Tables.ShopProducts, static row => row.prdUID);
        Offer(Tables.Uniforms, static row => row.tID);
        Offer(Tables.Badges, static row => row.badgeID);
        Offer(Tables.Recipes, static row => row.tID);
        Offer(Tables.Stages, static row => row.stageID);
        Offer(Tables.Chapters, static row => row.chapterID);
        Offer(Tables.SeasonClubs, static row => row.teamID);
        Offer(Tables.Achievements, static row => row.groupTID);
        Offer(Tables.Players, static row => row.playerTID);

        void Offer<T>(Rows<T> rows, Func<T, int> number) where T : IRow, new() => things.Add([.. rows.All.Select(number)]);
    }
}
