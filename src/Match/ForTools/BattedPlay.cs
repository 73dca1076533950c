using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// Plays a single batted ball in a running match: the pitch comes, the bat hits it with the given speed and direction, and
/// everybody reacts. It records what happens and when. For tools and checks.
/// </summary>
public sealed class BattedPlay
{
    /// <summary>Something that happened, with its time in seconds after the hit.</summary>
    public readonly record struct Moment(float Time, string What);

    internal static readonly string[] People =
    [
        "nobody", "pitcher", "catcher", "first baseman", "second baseman", "third baseman", "shortstop", "left fielder", "center fielder",
        "right fielder", "batter", "runner on first", "runner on second", "runner on third",
    ];
    internal static readonly string[] Places = ["no base", "first", "second", "third", "home", "the relay man", "", "a loose ball", "the dugout"];

    readonly WatchedMatch match;
    readonly Dictionary<object, object?> last = [];
    FieldersChoice choice = new();
    long start;
    int outsBefore;
    bool hasPlayed;
    GameStateType before;

    /// <summary>The same man always bats. Fielders then stand in the same places for each hit.</summary>
    public bool IsSameBatter { get; init; }

    public List<Moment> Moments { get; } = [];

    /// <summary>The positions of the ball and of each player, tick by tick. Index 0 is the ball, the others are numbers of roles.</summary>
    public List<Vector3>[] Ways { get; } = [.. Enumerable.Range(0, People.Length).Select(static _ => new List<Vector3>())];

    public int Outs { get; private set; }
    public int Runs { get; private set; }
    /// <summary>Length of the play in seconds.</summary>
    public float Length { get; private set; }
    /// <summary>How many seconds the batter was late when he was put out at first base. Null if that didn't happen.</summary>
    public float? ToSpare { get; private set; }
    /// <summary>Number of men on base after the play.</summary>
    public int LeftOn { get; private set; }
    /// <summary>True for a fair grounder that an infielder could reach without great trouble.</summary>
    public bool IsRoutine { get; private set; }
    float Now => (Platform.Flow.Time.Ticks - start) * Platform.Flow.Time.Step;

    static DefenseManager Field => Engine.DEFENSE_MANAGER;
    GameManager Game => match.Match;

    public BattedPlay(WatchedMatch match) => this.match = match;

    public static string Name(DPlayer? player) => People[player == null ? 0 : (int)player.DefenseRole];

    /// <summary>
    /// Places runners, sets the outs, waits for the next pitch, hits it and plays on to the end. Speed in m/s, then degrees
    /// upwards, then degrees towards first base.
    /// </summary>
    /// <param name="runners">Numbers of the occupied bases, such as "13".</param>
    public bool Hit(float speed, float up, float side, string runners, int outs)
    {
        if (!Prepare(runners, outs) || !Meet(speed, up, side)) return false;
        Until(static () => false);
        return match.Failure == null;
    }

    // --- The same in steps, for callers that change something during the play

    /// <summary>Places runners and sets the outs. Afterwards the pitcher is about to throw.</summary>
    public bool Prepare(string runners, int outs)
    {
        // Steals, bunts and other decisions of the clubs would disturb the play.
        foreach (var flag in (Option.Flag[])[Option.Flag.Disable_AI_Steal, Option.Flag.Disable_AI_Hold, Option.Flag.Disable_AI_Bunt, Option.Flag.Disable_AI_Additional_Lead, Option.Flag.Disable_WildPitch])
            Engine.OPTION.SetFlag(flag);
        // After the first play, the next batter comes to bat at once, because scenes and substitutions would take longer than the play.
        if (Game.GetGameState() != GameStateType.Ready2Hit && !match.RunTo(hasPlayed ? GameStateType.TurnEnd : GameStateType.Ready2Hit)) return false;
        outsBefore = outs;
        Game.gameInfo.SetInning(1);
        Game.gameInfo.SetOutCount(outs);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.ClearRunner);
        if (Game.GetGameState() == GameStateType.TurnEnd)
        {
            Game.attackTeam.OnNextBatter();
            if (!IsSameBatter) Game.attackTeam.IncBattingOrder();
            Game.playerMgr.CreateBatter();
            GameRecorder.OnEnterAtBat(Game.attackTeam.curBatter, Game.defenseTeam.pitcher);
        }
        hasPlayed = true;
        var batters = Game.attackTeam.batters;
        foreach (char b in runners)
            Game.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_BATTER + (b - '0'), batters[(Game.attackTeam.curBattingOrder + 9 - (b - '0')) % 9]!.cardTID);
        Game.SetGameState(GameStateType.Ready2Hit, true);
        Game.watch.Renew();
        Begin();
        return true;
    }

    /// <summary>Waits for the pitch and hits it.</summary>
    public bool Meet(float speed, float up, float side)
    {
        if (!match.RunTo(GameStateType.Throw)) return false;
        var batting = Game.gameAct.batting;
        var info = Game.gameInfo;
        info.SetHitByPitch(false);
        while (Game.ballMgr.pitchTiming < info.ballReachTime - GameGlobal.Inst.swingHitTiming - 0.01f)
        {
            batting.aiSwing = batting.aiBunt = false;
            match.Step();
        }
        Game.gameInterface.OnHit(new HitInfo { active = true, hitPos = BallYard.Contact, LHValue = up, LRValue = side, hitForce = BallPhysicsUtil.RevertForce(speed * BallPhysicsUtil.cfBallMass) });
        Begin();
        before = Game.GetGameState();
        return true;
    }

    /// <summary>True if the play is over, or if a fault has stopped the match.</summary>
    public bool IsOver => match.Failure != null || Game.GetGameState() is GameStateType.TurnEnd or GameStateType.Score or GameStateType.HomeRun;

    /// <summary>Plays on until a condition holds. Returns false if the play is over before that.</summary>
    public bool Until(Func<bool> what)
    {
        for (; !IsOver; Step())
            if (what()) return true;
        return false;
    }

    void Step()
    {
        match.Step();
        var state = Game.GetGameState();
        // Everything before the contact was only a preview. After a rewind, the play begins once more.
        bool begins = state == GameStateType.Hit && before != state || state == GameStateType.Control && before == GameStateType.Hit && !Utility.IsNoRewind();
        if (begins) Begin();
        before = state;
        Watch();
        if (IsOver) Count();
    }

    void Count()
    {
        Length = Now;
        IsRoutine = !Game.gameInfo.isFoul && Field.HIT_CATCH_MANAGER is { CatchType: DEFENSE_HIT_CATCH_TYPE.Ground_Easy or DEFENSE_HIT_CATCH_TYPE.Ground_Tough, CatchPlayer.isInfielder: true };
        (Outs, Runs) = (Game.gameInfo.outCount - outsBefore, AIFunc.GetRunnerCount(RunnerCountType.score));
        LeftOn = AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter);
    }

    void Begin()
    {
        start = Platform.Flow.Time.Ticks;
        ToSpare = null;
        Moments.Clear();
        last.Clear();
        choice = new FieldersChoice();
        foreach (var way in Ways) way.Clear();
    }

    // --- Finding what is new

    void Tell(string what) => Moments.Add(new Moment(Now, what));

    /// <summary>Returns whether a value has changed since the last tick.</summary>
    bool IsNew(object key, object? value)
    {
        if (last.TryGetValue(key, out var known) && Equals(known, value)) return false;
        last[key] = value;
        return true;
    }

    static string At(Vector3 p) => $"({p.X:f0}, {p.Z:f0})";
    internal static string At(float time) => $"{time:f2}";

    void Watch()
    {
        Ways[0].Add(Game.ballMgr.GetBallPos());
        WatchBall();
        for (int role = 1; role <= 9; role++) WatchFielder(Field.GetDPlayer((E_PLAYER_POSITION)role), role);
        for (int i = 0; i < 4; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } runner) WatchRunner(runner, (int)runner.playerRole);
    }

    void WatchBall()
    {
        if (Field.HIT_CATCH_MANAGER is { SetupDone: true, CatchPlayer: { } catcher } plan && IsNew("plan", plan.Time))
            Tell($"{Name(catcher)} plays the ball at {At(plan.CatchPos)} in {At(plan.Time)}: {plan.CatchType}, {plan.MotionData?.MotionName}{(plan.IsCatchFail() ? ", in vain" : "")}");
        if (IsNew("holder", Field.BallHavePlayer) && Field.Holder is { } holder)
        {
            DTimeExpectFunc.CalcPlayerDefenseStartTime(holder, Field.CurTime, false, out float free, out _);
            Tell($"{Name(holder)} has the ball at {At(holder.FootStepPos)}{(free > Field.CurTime ? $", free at {At(free)}" : "")}");
        }
        if (Field.THROW_CATCH_MANAGER is { SetupDone: true, PlayDone: true, Info: { IsRounding: false } taken } && IsNew("taken", taken.ActionTime))
            Tell($"{Name(taken.Player)} {(taken.IsCatchMiss ? "misses it" : taken.IsOnBaseCatch ? "takes it on the base" : "takes it")}: {taken.MotionInfo?.MotionName}");
        choice.Look(Tell);
        if (Field.LOSE_BALL_CATCH_MANAGER is { SetupDone: true } loose && IsNew("loose", loose.Time)) Tell($"{Name(loose.CatchPlayer)} picks up the loose ball at {At(loose.CatchPos)} in {At(loose.Time)}");
    }

    void WatchFielder(DPlayer? player, int role)
    {
        if (player == null) return;
        Ways[role].Add(player.FootStepPos);
        if (Field.FIELD_FORMATION_MANAGER.GetFormationBehaviour(player) is { } behaviour && IsNew(player, behaviour) && behaviour.actionType is not (FIELD_FORMATION_BEHAVIOUR.Idle_Stand or FIELD_FORMATION_BEHAVIOUR.Look_Hit_Ball))
            Tell($"  {People[role]} {behaviour.actionType.ToString().Replace('_', ' ').ToLowerInvariant()} {At(behaviour.endPos)}{(behaviour.endTime > Now ? $" until {At(behaviour.endTime)}" : "")}");
    }

    /// <summary>
    /// Explains why a runner stops at a base, runs on, or runs on a caught fly: the seconds that he and the ball need to the
    /// next base.
    /// </summary>
    public static string Prospect(RunnerAI runner)
    {
        bool runsWithCatch = runner is { currState: RunnerState.Run, isAdvance: true } && Engine.INFO_CONTAINER.hitResult == HitResult.FlyOut;
        if (runner is not { isOut: false, currentBase: >= MBaseType.Base1 and < MBaseType.BaseH } || runner.currState != RunnerState.Reach && !runsWithCatch) return "";
        var next = runner.currentBase + 1;
        float run = AIFunc.CalcExpectedRunTime(runner, runner.GetPosition(), Utility.GetBasePos(next), !runsWithCatch), ball = Utility.GetDefenseExpectTimeFromNow(next, false);
        return ball < 0 ? "" : $", {Places[(int)next]} in {At(run)}, ball in {At(ball)}";
    }

    void WatchRunner(RunnerAI runner, int role)
    {
        if (role < Ways.Length) Ways[role].Add(runner.GetFootStepPos());
        if (IsNew((runner, "state"), (runner.runState, runner.currState)) && runner.currState is not (RunnerState.Wait or RunnerState.Lead)) Tell($"    {People[role]}: {runner.currState}, {runner.runState}{Prospect(runner)}");
        if (IsNew((runner, "out"), runner.isOut) && runner.isOut)
        {
            Tell($"{People[role]} is out");
            if (role == (int)E_PLAYER_POSITION.ePP_BATTER && Game.gameInfo.hitResult != HitResult.FlyOut)
                ToSpare = Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(MBaseType.Base1)) / AIFunc.CalcRunnerSpeed(runner);
        }
        if (IsNew((runner, "score"), runner.isScore) && runner.isScore) Tell($"{People[role]} scores");
    }
}
