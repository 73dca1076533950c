using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Motion;

namespace Ballclub.Match;

/// <summary>
/// A match between two computer clubs in a host without a window, which runs as fast as the machine allows. For tools and
/// checks. Except that nobody watches, it is the same match that players can watch.
/// </summary>
public sealed class WatchedMatch
{
    /// <summary>In seconds of game time. Even extra innings only take about one hour.</summary>
    const double LongestMatch = 3 * 3600;

    readonly HeadlessHost host;

    public GameManager Match => TheMatch.gameMgr!;
    public Exception? Failure { get; private set; }

    /// <param name="awayTeam">A number in the table of the computer's teams.</param>
    public WatchedMatch(HeadlessHost host, ulong seed, int awayTeam, int homeTeam, int stadiumTID) : this(host, Between(seed, awayTeam, homeTeam, stadiumTID)) { }

    /// <summary>Starts the match from the state that its data contains.</summary>
    public WatchedMatch(HeadlessHost host, DataManager set)
    {
        this.host = host;
        host.World.Failed += (_, failure) => Failure ??= failure;
        // Otherwise, a match that was interrupted in another host would go on in this one.
        TheMatch.Destroy();
        host.World.Load(set.GetStadiumRes(), additive: true);
        new SceneObject("Match").Add<MatchScene>();
        host.Step();
        GameGlobal.Inst.Initialize();
        TheMatch.Initialize(set, null);
        TheMatch.Loading();
        TheMatch.LoadMatch01(null);
    }

    static DataManager Between(ulong seed, int awayTeam, int homeTeam, int stadiumTID)
    {
        Chance.Seed(seed);
        return DataLoader.BetweenClubs(awayTeam, homeTeam, stadiumTID) ?? throw new ArgumentException($"no match between the computer's teams {awayTeam} and {homeTeam}");
    }

    /// <summary>Called after each step.</summary>
    public Action? Stepped { get; set; }

    /// <summary>
    /// Runs the match as on a busy machine with a window: frames last from a tenth of a tick to six ticks, and each frame
    /// calculates the poses of all people. The match must not depend on any of this.
    /// </summary>
    public bool IsSeen
    {
        init
        {
            if (value) frames = new Chance(1);
            host.World.IsSeen = value;
        }
    }

    readonly Chance? frames;
    readonly Vector4[] rows = new Vector4[3 * MotionLibrary.Main.Skeleton.Count];

    public void Step()
    {
        if (frames == null) host.Step();
        else
        {
            host.Frame(frames.Range(0.1f, 6f) * Time.Step);
            foreach (var person in Looks.All) person.Object.Get<Figure>()?.FillRows(rows);
        }
        Stepped?.Invoke();
    }

    /// <summary>Runs until the match has reached this state. Returns false if a fault stops it.</summary>
    public bool RunTo(GameStateType state)
    {
        double begun = Time.Now;
        while (Match.GetGameState() != state && Failure == null)
        {
            Step();
            if (Time.Now - begun > LongestMatch) Failure = new TimeoutException($"still in {Match.GetGameState()} of inning {Match.gameInfo.inning} after {LongestMatch} s");
        }
        return Failure == null;
    }
}
