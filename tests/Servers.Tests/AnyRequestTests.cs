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
/// A rich account sends requests of all kinds in any order, mostly with numbers that make sense. A server has to carry out each of them
/// or refuse it. It must never fail, and never give something for nothing. The number of requests is a tenth of BALLCLUB_MUTATIONS.
/// </summary>
public sealed class AnyRequestTests : PlayerTest
{
    const int Rich = 1, WithoutClub = 2;

    readonly Chance chance = new(20 + TestSeed.Value);
    SensibleBodies bodies = null!;

    /// <summary>
    /// How often each request has been carried out. Giving up the season counts as frequent, as otherwise no season would ever end.
    /// </summary>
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
            // Some cards are fully developed.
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
            // Prefers requests that have rarely succeeded so far.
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

    // --- Nobody gets something for nothing

    /// <summary>The number of requests during which the clock stands still.</summary>
    const int AtOnce = 100;

    /// <summary>What each request has brought without taking anything since the clock last moved, and how often.</summary>
    readonly Dictionary<(string Request, string Thing), int> gifts = [];
    readonly Dictionary<string, (Type Type, byte[] Body)> givers = [];

    readonly List<string> faults = [];

    /// <summary>
    /// Sends a request, and compares what the account owns before and after. Repeating a request must not make anybody richer:
    /// rewards are only given once, money buys goods but goods bring no money, and a refusal stays a refusal. Otherwise, a player
    /// could repeat a request until he likes the random result.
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
            // The ranked league first gives the reward of the last week, and then that of the day.
            int most = type == typeof(RankedLoad) ? 2 : 1;
            foreach (var (thing, _) in changes)
                if ((gifts[(request, thing)] = gifts.GetValueOrDefault((request, thing)) + 1) > most) faults.Add($"{brought}: {thing} again");
        }
        // Some exchanges are allowed: rubies buy gold, points of combining lead to rewards, and events take items a few times.
        else if (changes.Exists(static change => change.By > 0 && change.Thing is Wealth.Gold or Wealth.Rubies)
            && type != typeof(EventExchangeUpdate) && !taken.Contains(Wealth.Rubies) && !taken.Contains(Wealth.Points)) faults.Add($"{brought}, which sells goods for money");
        return code;
    }

    /// <summary>
    /// Asks for all rewards once more, whatever has happened since. Then it lets time pass, sometimes a whole night: the running
    /// match goes on, and other matches are played that count for missions and stages.
    /// </summary>
    void Pass(Socket socket)
    {
        foreach (var (type, body) in givers.Values.ToArray()) Weigh(type, body, socket);
        givers.Clear();
        gifts.Clear();
        // There is always a season.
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
            // Otherwise, each request that is refused would do this again.
            RankedLeague.Advance(call);
            if (account != Rich) return;
            for (int i = 0; i < 2; i++) Missions.Count(call, (MissionType)Tables.Missions.All[chance.Range(0, Tables.Missions.All.Count)].type, chance.Range(1, 20));
            if (Tables.Stages.All.Find(stage => Stages.Find(call, stage.stageID) == null) is not { } stage) return;
            Stages.Enter(call, stage.chapterID);
            Stages.Complete(call, stage.stageID);
        });
    }

    /// <summary>
    /// Statements that are rarely executed and concern all players: the overview of the ranked league, the end of its season, old
    /// sessions. A page of the ranking is read in order from the beginning.
    /// </summary>
    static readonly string[] forAll = ["rating, win, lose, draw FROM manager", "SET owed = place", "UPDATE ranked SET score = ?1, win = 0", "DELETE FROM opponent", "FROM session JOIN account ON id = account WHERE seen", "FROM contender"];

    /// <summary>Statements of requests that would take longer if there were more players.</summary>
    static List<string> LooksThroughAll(Database db, string[] known)
    {
        // The outbox isn't checked, since only the test reads it in this way.
        var ofPlayers = db.Rows("SELECT DISTINCT t.name FROM sqlite_schema t, pragma_table_info(t.name) c WHERE t.type = 'table' AND c.name IN ('account', 'mail', 'member') AND t.name <> 'outbox'", static r => r.GetString(0));
        var ofRequests = db.Statements.Except(known).ToList();
        return [.. ofRequests.Where(static sql => sql[..6] is "SELECT" or "INSERT" or "UPDATE" or "DELETE" && !forAll.Any(sql.Contains)).SelectMany(sql =>
            db.Rows($"EXPLAIN QUERY PLAN {sql}", static r => r.GetString(3), new object?[Regex.Matches(sql, @"\?\d+").Select(static value => int.Parse(value.Value[1..])).DefaultIfEmpty().Max()])
                .Where(step => Regex.Match(step, @"^SCAN (\w+)") is { Success: true } scan && ofPlayers.Contains(scan.Groups[1].Value)).Select(step => $"{step}: {sql}"))];
    }

    void Speak(Action<Call> act) => Assert.True(rig.Servers.Game.Speak(account, rig.Moment, act));

    /// <summary>The result code of the answer, or success if it has none.</summary>
    ResultCode Ask(Type type, byte[] body, Socket socket)
    {
        var about = type.GetCustomAttribute<ServesAttribute>()!;
        RequestServer server = about.Server == SERVER_TYPE.GSERVER ? rig.Servers.Game : rig.Servers.Match;
        var peer = new Peer(socket, rig.Now) { GameToken = 1, Account = account };
        new MessageFrame(takesEmpty: false).Encode(peer.Received, PACKET_ENCRYPT_TYPE.pET_NONE, about.Id, body);
        // An answer that has to reach its client is stored in the outbox, where the test can read it.
        server.Store.Db.Run("DELETE FROM outbox");
        server.Work(peer, rig.Moment);
        Assert.True(peer.Ending == null, $"{about.Name}: {peer.Ending}");
        return !about.PlainAnswer && server.Store.Db.Value<byte[]>("SELECT body FROM outbox WHERE packet_type = ?1", about.Answer) is { } answer ? (ResultCode)answer[0] : ResultCode.Success;
    }
}
