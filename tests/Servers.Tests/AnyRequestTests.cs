using System.Net;
using System.Net.Sockets;
using System.Reflection;
using System.Text.RegularExpressions;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Store;
using Ballclub.Servers.Wire;

namespace Ballclub.Tests;

/// <summary>
/// A rich account asks for everything there is, in any order and mostly with numbers that mean something. A server carries
/// out what it is asked or refuses it; it never fails at it, and gives nothing for nothing. BALLCLUB_MUTATIONS sets how often,
/// ten times the requests.
/// </summary>
public sealed class AnyRequestTests : PlayerTest
{
    const int Rich = 1, WithoutClub = 2;

    readonly Chance chance = new(20 + TestSeed.Value);
    SensibleBodies bodies = null!;

    /// <summary>How often each request was carried out. Given up all the time, no season would come to its end.</summary>
    readonly Dictionary<Type, int> done = new() { [typeof(SeasonCancel)] = 100 };

    int account = Rich;

    [Theory]
    [InlineData(Rich)]
    [InlineData(WithoutClub)]
    public void No_request_makes_a_server_fail_or_give_something_for_nothing(int whose)
    {
        Arrange("UPDATE account SET gold = 500000000, cash = 500000000, experience = 100000000, developer = 1 WHERE id = ?1");
        Speak(call =>
        {
            foreach (var item in Tables.Items.All) call.Db.Run("INSERT OR REPLACE INTO item VALUES (?1, ?2, 500)", Rich, item.TID);
            while (Goods.FreeCards(call) > 0) Goods.GiveCard(call, Tables.Players.All[chance.Range(0, Tables.Players.All.Count)].playerTID, 3);
            // Some cards are fully grown.
            foreach (var step in Tables.EnchantSteps.All) call.Db.Run("UPDATE card SET enchant = ?2, experience = 100000000 WHERE account = ?1 AND card % 3 = 0", Rich, step.enchant);
        });
        using (var newcomer = rig.Connect()) Assert.Equal(4, newcomer.Login(rig.SignIn("a new device with its secret")).Code);
        account = whose;
        bodies = new SensibleBodies(chance, rig.Servers.Game.Store.Db.Value<string>("SELECT member FROM account WHERE id = ?1", whose)!);
        client.Dispose();
        rig.Step();

        Speak(bodies.Learn);
        Wealth.Of(rig, account);
        string[] known = [.. rig.Servers.Game.Store.Db.Statements];
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var far = new TcpClient();
        far.Connect((IPEndPoint)listener.LocalEndpoint);
        using var socket = listener.AcceptSocket();
        var requests = typeof(Request).Assembly.GetTypes().Where(type => type.IsDefined(typeof(ServesAttribute)) && (whose != WithoutClub || type != typeof(AccountCreate))).ToArray();
        for (int i = 0; i < Mutations.Count / 10; i++)
        {
            if (i % 50 == 0) Speak(bodies.Learn);
            if (i % AtOnce == 0) Pass(socket);
            // Rather what has seldom worked so far.
            var type = Enumerable.Range(0, 3).Select(_ => requests[chance.Range(0, requests.Length)]).MinBy(type => done.GetValueOrDefault(type))!;
            byte[] body = bodies.Of(type, out string[] kinds);
            var code = Weigh(type, body, socket);
            bodies.Judge(type, kinds, code);
            if (code < ResultCode.NotValid) Weigh(type, body, socket);
        }
        Pass(socket);
        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults));
        Assert.DoesNotContain(log, static line => line.Contains("failed and changed nothing") || line.Contains("can't be done"));
        if (whose == Rich) Assert.True(done.Count > 60, $"only {done.Count} of {requests.Length} kinds of requests were ever carried out");
        Assert.Empty(LooksThroughAll(rig.Servers.Game.Store.Db, known));
    }

    // --- Nothing for nothing

    /// <summary>So many requests are asked while the clock stands still.</summary>
    const int AtOnce = 100;

    /// <summary>What requests have brought since the clock went on without taking anything, and how often.</summary>
    readonly Dictionary<(string Request, string Thing), int> gifts = [];
    readonly Dictionary<string, (Type Type, byte[] Body)> givers = [];

    readonly List<string> faults = [];

    /// <summary>
    /// Asks, and weighs what the account has got. Nothing that it can do over and over makes it richer: a gift, such as a reward, comes once; money buys
    /// goods, but goods bring no money; and who is refused is refused again, or he could ask until he likes what he draws.
    /// </summary>
    ResultCode Weigh(Type type, byte[] body, Socket socket)
    {
        string request = $"{type.Name} {Convert.ToHexString(body)}";
        var before = Wealth.Of(rig, account);
        var code = Ask(type, body, socket);
        if (code >= ResultCode.NotValid)
        {
            for (int i = 0; i < 3; i++)
                if (Ask(type, body, socket) is var again && again != code) faults.Add($"{request} was refused with {code}, then {again}");
            return code;
        }
        done[type] = done.GetValueOrDefault(type) + 1;
        var changes = Wealth.Changes(before, Wealth.Of(rig, account));
        if (type == typeof(Cheat) || !changes.Exists(static change => change.By > 0)) return code;
        string brought = $"{request}: {string.Join(", ", changes.Select(static change => $"{change.Thing} {change.By:+0;-0}"))}";
        string[] taken = [.. changes.Where(static change => change.By < 0).Select(static change => change.Thing)];
        if (taken.Length == 0)
        {
            givers[request] = (type, body);
            // The ranked league pays a week that is over, and then the day.
            int most = type == typeof(RankedLoad) ? 2 : 1;
            foreach (var (thing, _) in changes)
                if ((gifts[(request, thing)] = gifts.GetValueOrDefault((request, thing)) + 1) > most) faults.Add($"{brought}: {thing} again");
        }
        // Rubies buy gold, points of combining lead to rewards, and events take some things a few times.
        else if (changes.Exists(static change => change.By > 0 && change.Thing is Wealth.Gold or Wealth.Rubies)
            && type != typeof(EventExchangeUpdate) && !taken.Contains(Wealth.Rubies) && !taken.Contains(Wealth.Points)) faults.Add($"{brought}, which sells goods for money");
        return code;
    }

    /// <summary>
    /// All gifts are asked for again, whatever has happened since. Then time goes by, at times a night: the match that is on goes on, and others have been played
    /// that count for missions and stages.
    /// </summary>
    void Pass(Socket socket)
    {
        foreach (var (type, body) in givers.Values.ToArray()) Weigh(type, body, socket);
        givers.Clear();
        gifts.Clear();
        // A season is always on.
        Ask(typeof(SeasonLevelSelect), [1], socket);
        Ask(typeof(SeasonMatchStart), [6], socket);
        if (chance.Range(0, 2) == 0) rig.Now += 40_000;
        for (int i = 0; i < 20; i++)
        {
            rig.Now += chance.Range(0, 10);
            rig.Step();
        }
        Speak(call =>
        {
            // Or each request that is refused would do it anew.
            RankedLeague.Advance(call);
            if (account != Rich) return;
            for (int i = 0; i < 2; i++) Missions.Count(call, (MissionType)Tables.Missions.All[chance.Range(0, Tables.Missions.All.Count)].type, chance.Range(1, 20));
            if (Tables.Stages.All.Find(stage => Stages.Find(call, stage.stageID) == null) is not { } stage) return;
            Stages.Enter(call, stage.chapterID);
            Stages.Complete(call, stage.stageID);
        });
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

    /// <summary>What the answer says; success where it has no code.</summary>
    ResultCode Ask(Type type, byte[] body, Socket socket)
    {
        var about = type.GetCustomAttribute<ServesAttribute>()!;
        RequestServer server = about.Server == SERVER_TYPE.GSERVER ? rig.Servers.Game : rig.Servers.Match;
        var peer = new Peer(socket, rig.Now) { GameToken = 1, Account = account };
        new MessageFrame(takesEmpty: false).Encode(peer.Received, PACKET_ENCRYPT_TYPE.pET_NONE, about.Id, body);
        // What has to reach the client is kept, so the answer stands there.
        server.Store.Db.Run("DELETE FROM outbox");
        server.Work(peer, rig.Moment);
        Assert.True(peer.Ending == null, $"{about.Name}: {peer.Ending}");
        return !about.PlainAnswer && server.Store.Db.Value<byte[]>("SELECT body FROM outbox WHERE packet_type = ?1", about.Answer) is { } answer ? (ResultCode)answer[0] : ResultCode.Success;
    }
}
