using System.Net;
using System.Reflection;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Patch;
using Ballclub.Servers.Publisher;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Store;
using Microsoft.Data.Sqlite;

namespace Ballclub.Servers;

/// <summary>Where the servers store their data, and how clients reach them.</summary>
public sealed record ServerSettings(string Data)
{
    /// <summary>By default, only programs on this machine can connect.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;
    /// <summary>0 for any free port.</summary>
    public int WebPort { get; init; }
    public int GamePort { get; init; }
    public int MatchPort { get; init; }
    /// <summary>The folder with packed content that clients download. Without it, they use their own.</summary>
    public string? Bundles { get; init; }
    /// <summary>The products of the store. If null, those of the game's own table are used.</summary>
    public IReadOnlyList<StoreItem>? Items { get; init; }
    /// <summary>Gives every account the commands for developers. Never use this where other people play.</summary>
    public bool ForDevelopers { get; init; }
    /// <summary>Makes all random results repeatable.</summary>
    public ulong? Seed { get; init; }
    /// <summary>Other assemblies with requests.</summary>
    public IReadOnlyList<Assembly> Requests { get; init; } = [];
}

/// <summary>
/// All servers that a client uses. The message servers only work inside <see cref="Step"/>, with the time that it receives. In
/// a process of their own, it is called 60 times a second; in a game without a window, it follows the game's clock. The web
/// server runs on its own threads.
/// </summary>
public sealed class LeagueServers : IDisposable
{
    /// <summary>Seconds between two copies of the database.</summary>
    const double CopyEvery = 3600;

    /// <summary>
    /// A session is deleted after this many days. No game waits longer to reconnect, for example when its machine was asleep.
    /// </summary>
    const int DaysToComeBack = 7;

    readonly GameStore store;
    readonly WebServer web;
    /// <summary>The file that was missing at the start, although the other one knows players. So the folder was only copied in part.</summary>
    readonly string? missing;
    double copied;

    public LeagueServers(ServerSettings settings)
    {
        Directory.CreateDirectory(settings.Data);
        store = new GameStore(Path.Combine(settings.Data, "league.db"), Tables.Agreed);
        Retired.Replace(store.Db);
        Publisher = new PublisherService(settings.Data, settings.Items ?? StoreShelf.Load());
        missing = store.Db.IsNew && Publisher.HasMembers() ? "league.db"
            : Publisher.IsNew && store.Db.Value<long>("SELECT count(*) FROM account") > 0 ? "publisher.db"
            : null;
        Assembly[] assemblies = [typeof(LeagueServers).Assembly, .. settings.Requests];
        var matches = new MatchKeeper(assemblies);
        Game = new GameServer(new IPEndPoint(settings.Address, settings.GamePort), store, Publisher, new RequestBook(SERVER_TYPE.GSERVER, assemblies), matches);
        Match = new MatchServer(new IPEndPoint(settings.Address, settings.MatchPort), store, Publisher, new RequestBook(SERVER_TYPE.ASERVER, assemblies), matches);
        (Game.Other, Match.Other) = (Match, Game);
        Game.ForDevelopers = settings.ForDevelopers;
        Game.Luck = Match.Luck = new Luck(settings.Seed);
        web = new WebServer(new IPEndPoint(settings.Address, settings.WebPort), new PatchHost(settings.Bundles, Game.Address), Publisher, NewsOfClubs);
    }

    /// <summary>Returns a notice for players if files were damaged or missing; otherwise null.</summary>
    Notice? NewsOfClubs(string? language) =>
        (store.Db.Lost ?? Publisher.Lost) is { } lost ? Pages.TellOfLoss(language, lost)
        : missing != null ? Pages.TellOfMissing(language, missing)
        : (store.Db.Restored ?? Publisher.Restored) is { } since ? Pages.TellOfGap(language, since)
        : null;

    public PublisherService Publisher { get; }
    public GameServer Game { get; }
    public MatchServer Match { get; }

    /// <summary>The only address that a game needs. It gets all others from there.</summary>
    public Uri WebAddress => web.Address;

    /// <summary>Why clubs can't be saved at the moment. Players whose requests failed have lost their connection.</summary>
    public DiskFault Fault => store.Db.Fault;

    /// <summary>True if the servers have to start again, because somebody has put back an older copy of their files.</summary>
    public bool IsOutdated => store.Db.IsReplaced || Publisher.IsReplaced;

    public void Step(Moment now)
    {
        bool isKept = Listen(now);
        Game.Reply(now, isKept);
        Match.Reply(now, isKept);
        if (copied == 0) copied = now.Seconds;
        if (now.Seconds < copied + CopyEvery) return;
        copied = now.Seconds;
        // Players who are still connected keep their session, as some leave the game on for weeks.
        store.ForgetSessions(Days.Number(now) - DaysToComeBack, account => Game.PeerOf(account) != null);
        store.Db.KeepCopy();
        // Both files must be copied, as a club can only be found through its member at the publisher.
        Publisher.KeepCopy();
    }

    /// <summary>
    /// Handles all requests of a step in a single transaction. So the answers wait for the disk only once, and a power cut can't
    /// leave a part of the step. Returns false if the changes couldn't be stored.
    /// </summary>
    bool Listen(Moment now)
    {
        try
        {
            store.Db.Transact(() =>
            {
                Game.Listen(now);
                Match.Listen(now);
            });
            return true;
        }
        catch (SqliteException e)
        {
            Log.Error($"the disk doesn't take what has changed: {e.Message}");
            return false;
        }
    }

    public void Dispose()
    {
        web.Dispose();
        Game.Dispose();
        Match.Dispose();
        Publisher.Dispose();
        store.Dispose();
    }
}
