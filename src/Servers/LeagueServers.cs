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

/// <summary>Where the servers keep their data and how they are reached.</summary>
public sealed record ServerSettings(string Data)
{
    /// <summary>This machine alone, unless told otherwise.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;
    /// <summary>0 takes a free one.</summary>
    public int WebPort { get; init; }
    public int GamePort { get; init; }
    public int MatchPort { get; init; }
    /// <summary>Packed content that clients fetch; without it they use their own.</summary>
    public string? Bundles { get; init; }
    /// <summary>What the store sells; the products of the game's own table unless given.</summary>
    public IReadOnlyList<StoreItem>? Items { get; init; }
    /// <summary>Every account may use developers' commands. Never where others play, too.</summary>
    public bool ForDevelopers { get; init; }
    /// <summary>For runs that have to repeat: the same lots in the same order.</summary>
    public ulong? Seed { get; init; }
    /// <summary>Where else to look for requests.</summary>
    public IReadOnlyList<Assembly> Requests { get; init; } = [];
}

/// <summary>
/// Everything that a client talks to. The message servers do their work inside <see cref="Step"/>, at the time that it
/// is given: 60 times a second in a process of their own, with the game's clock in a game without a window. The web
/// server answers by itself.
/// </summary>
public sealed class LeagueServers : IDisposable
{
    /// <summary>Seconds after which the clubs are copied again.</summary>
    const double CopyEvery = 3600;

    /// <summary>No game waits longer for its line, as one does whose machine sleeps.</summary>
    const int DaysToComeBack = 7;

    readonly GameStore store;
    readonly WebServer web;
    double copied;

    public LeagueServers(ServerSettings settings)
    {
        Directory.CreateDirectory(settings.Data);
        store = new GameStore(Path.Combine(settings.Data, "league.db"), Tables.Agreed);
        Retired.Replace(store.Db);
        Publisher = new PublisherService(settings.Data, settings.Items ?? StoreShelf.Load());
        Assembly[] assemblies = [typeof(LeagueServers).Assembly, .. settings.Requests];
        var matches = new MatchKeeper(assemblies);
        Game = new GameServer(new IPEndPoint(settings.Address, settings.GamePort), store, Publisher, new RequestBook(SERVER_TYPE.GSERVER, assemblies), matches);
        Match = new MatchServer(new IPEndPoint(settings.Address, settings.MatchPort), store, Publisher, new RequestBook(SERVER_TYPE.ASERVER, assemblies), matches);
        (Game.Other, Match.Other) = (Match, Game);
        Game.ForDevelopers = settings.ForDevelopers;
        Game.Luck = Match.Luck = new Luck(settings.Seed);
        web = new WebServer(new IPEndPoint(settings.Address, settings.WebPort), new PatchHost(settings.Bundles, Game.Address), Publisher, NewsOfClubs);
    }

    /// <summary>What became of damaged files; null when all were sound.</summary>
    Notice? NewsOfClubs(string? language) =>
        (store.Db.Lost ?? Publisher.Lost) is { } lost ? Pages.TellOfLoss(language, lost)
        : (store.Db.Restored ?? Publisher.Restored) is { } since ? Pages.TellOfGap(language, since)
        : null;

    public PublisherService Publisher { get; }
    public GameServer Game { get; }
    public MatchServer Match { get; }

    /// <summary>What a game has to know to find all the others.</summary>
    public Uri WebAddress => web.Address;

    /// <summary>Why clubs can't be saved at present. Players whose requests failed have lost their connection.</summary>
    public DiskFault Fault => store.Db.Fault;

    public void Step(Moment now)
    {
        bool isKept = Listen(now);
        Game.Reply(now, isKept);
        Match.Reply(now, isKept);
        if (copied == 0) copied = now.Seconds;
        if (now.Seconds < copied + CopyEvery) return;
        copied = now.Seconds;
        // Some leave their game on for weeks.
        store.ForgetSessions(Days.Number(now) - DaysToComeBack, account => Game.PeerOf(account) != null);
        store.Db.KeepCopy();
        // A club is found again only by its member.
        Publisher.KeepCopy();
    }

    /// <summary>
    /// Whatever clients ask for in a step is one change of the clubs. So all answers wait for the disk together, and a power cut leaves the whole step or
    /// nothing of it. False when it is undone.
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
