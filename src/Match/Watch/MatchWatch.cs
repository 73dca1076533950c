using System.Runtime.CompilerServices;
using System.Text;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// Watches every match while it runs, and reports whatever is impossible, with the play, its time and the last orders. It
/// changes nothing in the match. The rules for plays, line-ups, statistics and the picture are in the other files of this
/// folder.
/// </summary>
public sealed class MatchWatch
{
    /// <summary>In seconds of game time. No state and no play takes longer, unless it waits for the user.</summary>
    const float LongestState = 30, LongestPlay = 45;

    readonly GameManager match;
    readonly RunnerRules runners;
    readonly BallRules ball;
    readonly PictureRules picture;
    readonly PlaceRules places;
    readonly BookRules books;
    readonly ScorerRules scorer;

    GameStateType state;
    bool isPlay;
    /// <summary>How many ticks the state and the play have lasted, without pauses.</summary>
    int stateTicks, playTicks;
    long errors = Log.Errors;

    public MatchWatch(GameManager match)
    {
        this.match = match;
        runners = new RunnerRules(Report);
        ball = new BallRules(Report);
        picture = new PictureRules(Report);
        places = new PlaceRules(Report);
        books = new BookRules(Report);
        scorer = new ScorerRules(Report);
    }

    readonly List<string> found = [];

    /// <summary>All faults so far, described in a few words each.</summary>
    public IReadOnlyList<string> Found => found;
    public int Faults => found.Count;

    /// <summary>Raised for a fault in any match. Tests use it.</summary>
    public static event Action<string>? Spoken;

    // --- Orders

    readonly (long Tick, string Order, object? Value)[] orders = new (long, string, object?)[12];
    int given;

    /// <summary>
    /// Records an order to the match. A report of a fault lists the last ones. An order that is repeated without a change
    /// counts once.
    /// </summary>
    public void Note(object? value = null, [CallerMemberName] string order = "")
    {
        if (given > 0 && orders[(given - 1) % orders.Length] is var (_, last, with) && last == order && Equals(with, value)) given--;
        orders[given++ % orders.Length] = (Time.Ticks, order, value);
    }

    string LastOrders()
    {
        var line = new StringBuilder();
        for (int i = Math.Max(0, given - orders.Length); i < given; i++)
        {
            var (tick, order, value) = orders[i % orders.Length];
            line.Append($"{(line.Length == 0 ? "\n  orders: " : ", ")}{order}{(value == null ? "" : $" {value}")} {(Time.Ticks - tick) * Time.Step:f1} s ago");
        }
        return line.ToString();
    }

    /// <summary>Called when runners or outs have been changed without a play. Whatever was known before is forgotten.</summary>
    public void Renew()
    {
        isPlay = false;
        runners.Left.Forget();
        books.Begin(match);
        scorer.Renew();
        picture.Cut();
    }

    // --- Each tick

    /// <summary>
    /// Checks the picture. This is called in each frame after the animators have moved everybody: in the middle of a tick, a
    /// player who has just begun another motion isn't yet where he will be drawn.
    /// </summary>
    public void See() => picture.Look(match);

    /// <summary>Called at the very end of each tick.</summary>
    public void Tick()
    {
        var now = match.GetGameState();
        if (now != state) Enter(now);
        if (IsLive(now))
        {
            runners.Look();
            scorer.Look(now);
            ball.Look(match);
        }
        CheckClock(now);
        CheckLog();
    }

    /// <summary>True in the states in which runners may run.</summary>
    static bool IsLive(GameStateType state) => state is GameStateType.ThrowStart or GameStateType.Throw or GameStateType.ThrowEnd or GameStateType.ThrowWildPitch
        or GameStateType.Hold or GameStateType.NotOut or GameStateType.Hit or GameStateType.Control or GameStateType.Score;

    void Enter(GameStateType now)
    {
        (state, stateTicks) = (now, 0);
        // A play begins with the pitcher's motion or with a pick-off. Either may be over within one tick.
        if (IsLive(now) && !isPlay) BeginPlay();
        switch (now)
        {
            case GameStateType.Ready2Hit:
                places.Check(match, runners.Left);
                books.Check(match);
                break;
            case GameStateType.TurnEnd: EndPlay(); break;
            case GameStateType.GameEnd: CheckEnd(); break;
            case GameStateType.ChangePlayer: runners.Left.Change(); break;
        }
    }

    void BeginPlay()
    {
        (isPlay, playTicks) = (true, 0);
        scorer.Begin(match, runners.Left);
        runners.Begin(match.gameInfo);
    }

    void EndPlay()
    {
        if (isPlay)
        {
            scorer.End(match);
            runners.End(match);
        }
        isPlay = false;
        books.Check(match);
    }

    /// <summary>Checks that somebody has won. Only a stage of the campaign can end without a winner, when its goals are decided.</summary>
    void CheckEnd()
    {
        scorer.EndMatch(match.gameRecorder);
        var info = match.gameInfo;
        if (!info.IsGameEnd() && match.campaignMission.lstMission.Count == 0) Report($"over in inning {info.inning} with {info.awayScore}:{info.homeScore}");
    }

    void CheckClock(GameStateType now)
    {
        if (IsWaiting(now)) return;
        // Several throws in a row may go astray, so in this state only the length of the whole play counts.
        if (now != GameStateType.Control && ++stateTicks * Time.Step > LongestState) Tell(ref stateTicks, $"in {now} for {LongestState} s");
        if (isPlay && ++playTicks * Time.Step > LongestPlay) Tell(ref playTicks, $"a play of {LongestPlay} s");

        void Tell(ref int ticks, string fault)
        {
            ticks = 0;
            Report(fault);
        }
    }

    /// <summary>Some states last until the user has decided.</summary>
    bool IsWaiting(GameStateType state) => state switch
    {
        GameStateType.Ready2Hit => match.attackTeam.isControl || match.defenseTeam.isControl,
        GameStateType.ThrowRelease => match.defenseTeam.isControl,
        GameStateType.None or GameStateType.Pause or GameStateType.GameEnd or GameStateType.GameExit => true,
        _ => false,
    };

    /// <summary>Reports every error that was written to the log while the match runs, whoever wrote it.</summary>
    void CheckLog()
    {
        if (Log.Errors == errors) return;
        errors = Log.Errors;
        Report($"an error in the log: {Log.LastError}");
    }

    /// <summary>Called when everybody is ready for the next pitch. Nothing of the last play may be left then.</summary>
    public void CheckLeftovers()
    {
        foreach (var step in DInvokeManager.Pending) Report($"the step {step} is left of the last play");
        if (match.gameInfo.pause) Report("a pitch is due in a paused match");
        if (GameKeeper.IsPauseInningChange()) Report("the answer to the last change of sides is still awaited");
    }

    // --- Faults

    /// <summary>Reports a fault with everything that may explain it.</summary>
    public void Report(string fault)
    {
        // Errors that were logged before this fault are reported on their own.
        CheckLog();
        found.Add(fault);
        var info = match.gameInfo;
        string told = $"{fault}: play {match.trace.Plays + 1} at {Time.Now:f2} s, {match.GetGameState()}, inning {info.inning} {info.inningType}, {info.outCount} out, {info.ballCount}-{info.strikeCount}, {info.hitResult}"
            + $" ({info.LHValue:f0} up, {info.LRValue:f0} aside, force {info.hitForce:f2}){LastOrders()}{Runners()}{Fielders()}";
        Log.Error($"[MATCH] {told}");
        Spoken?.Invoke(told);
        // The line that was just logged isn't a new fault.
        errors = Log.Errors;
    }

    static string Runners()
    {
        string line = "";
        for (int i = 0; i < 4; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } runner)
                line += $"\n  runner {runner.playerRole}: {runner.curState?.state} {runner.runState} base {runner.currentBase} to {runner.targetBase}{(runner.isOut ? " out" : "")}{(runner.isScore ? " scored" : "")}";
        return line;
    }

    static string Fielders()
    {
        var field = Engine.DEFENSE_MANAGER;
        string line = $"\n  clock {field.CurTime:f2}, ball with {field.BallHavePlayer}";
        Add("catch", field.HIT_CATCH_MANAGER);
        Add("loose ball", field.LOSE_BALL_CATCH_MANAGER);
        Add("throw", field.THROW_MANAGER);
        Add("its catch", field.THROW_CATCH_MANAGER);
        Add("tag", field.TAG_MANAGER);
        Add("run to base", field.RUN_TO_BASE_MANAGER);
        return line;

        void Add(string what, FieldingStep step)
        {
            if (step.SetupDone) line += $", {what} {(step.PlayDone ? "done" : "under way")}";
        }
    }
}
