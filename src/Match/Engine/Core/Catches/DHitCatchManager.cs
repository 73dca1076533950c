using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Decides who fields a batted ball. Its whole flight is known in advance. For each fielder, the first point is found at which the
/// ball is low enough and he arrives in time. How fast he may run for this ball is a matter of luck. Then one of them is chosen.
/// </summary>
public sealed partial class DHitCatchManager : FieldingStep
{
    readonly DefenseManager dManager;
    readonly Reused<DHitCatchInfo> plans = new(48);
    readonly List<DHitCatchInfo> candidates = new(12), yielded = new(12);

    public DHitCatchManager(DefenseManager owner)
    {
        dManager = owner;
        Reset();
    }

    /// <summary>When the fielder reaches the place of his catch; -1 without a plan.</summary>
    public float MoveEndTime { get; set; }
    public float Time => Info?.Time ?? float.MaxValue;
    public DHitCatchInfo? Info { get; private set; }
    public DHitCatchParseBallList ParseBallList { get; } = new();

    public void Reset()
    {
        SetupDone = PlayDone = false;
        MoveEndTime = -1;
        plans.FreeAll();
        Info = NewPlan();
    }

    internal DHitCatchInfo NewPlan()
    {
        var plan = plans.Take();
        plan.Init();
        return plan;
    }

    // --- Fair balls

    public void OnHit(BallPhysics ball) => Decide(ball, byAttribute: false);

    /// <summary>Special abilities decide here instead of luck.</summary>
    public void OnHit_ByAttribute(BallPhysics ball) => Decide(ball, byAttribute: true);

    void Decide(BallPhysics ball, bool byAttribute)
    {
        Reset();
        ParseBallList.Parse_Ball_Catchable_Range(ball);
        var (bound, jump) = (ParseBallList.CatchableBoundBallList, ParseBallList.Jump_CatchableBallList);
        DHitCatchFunc.Calc_Hustle(ball, dManager.GetDPlayer(E_PLAYER_POSITION.ePP_1B), dManager.GetDPlayer(E_PLAYER_POSITION.ePP_2B), dManager.GetDPlayer(E_PLAYER_POSITION.ePP_3B), dManager.GetDPlayer(E_PLAYER_POSITION.ePP_SS));
        candidates.Clear();
        foreach (var player in dManager.Men())
        {
            player.SetToughDynamicCatchChance();
            ForceZones(player);
            var speed = player.DynamicCatch ? HIT_CATCH_SPEED_TYPE.DynamicSpeed : player.ToughCatch ? HIT_CATCH_SPEED_TYPE.ToughSpeed : HIT_CATCH_SPEED_TYPE.SafeSpeed;
            candidates.Add(byAttribute
                ? DHitCatchFunc.Calc_Best_CatchTime_ByAttribute(ball, player, bound, jump, speed)
                : DHitCatchFunc.Calc_Best_Reach_Time(ball, player, bound, jump, speed));
        }
        Info = Decide_Catch(candidates);
        if (!byAttribute) Info = DHitCatchFunc.SafeCatchCheck(Info, ball, bound, jump);
        Complete(ball, "캐치");
    }

    static bool Flag(Option.Flag flag) => Engine.OPTION.GetFlag(flag);

    static void ForceZones(DPlayer player)
    {
        if (Flag(Option.Flag.Always_Dynamic_Catch)) player.DynamicCatch = true;
        else if (Flag(Option.Flag.Disable_Dynamic_Catch)) player.DynamicCatch = false;
        if (Flag(Option.Flag.Always_Tough_Catch)) player.ToughCatch = true;
        else if (Flag(Option.Flag.Disable_Tough_Catch)) player.ToughCatch = false;
        if (Flag(Option.Flag.Disable_Safe_Catch))
        {
            player.ToughCatch |= Flag(Option.Flag.Disable_Dynamic_Catch);
            player.DynamicCatch |= Flag(Option.Flag.Disable_Tough_Catch);
        }
        if (Flag(Option.Flag.Always_Safe_Catch)) player.ToughCatch = player.DynamicCatch = false;
    }

    void Complete(BallPhysics ball, string what)
    {
        if (Info is not { Player: { } player } plan) return;
        Platform.Base.Log.Info($"{player.DefenseRole} 선수의 {plan.CatchSpeedType} {what} 발동");
        plan.SetupDetail(ball);
        SetupDone = true;
        MoveEndTime = plan.Time;
    }

    // --- Foul balls: a fly over the field, or one that is taken at the fence

    public void OnHit_Foul(BallPhysics ball) => Decide_Foul(ball, byAttribute: false);
    public void OnHit_Foul_ByAttribute(BallPhysics ball) => Decide_Foul(ball, byAttribute: true);

    void Decide_Foul(BallPhysics ball, bool byAttribute)
    {
        Reset();
        var flight = ball.GetBallBounceItem(0);
        var landing = flight.ImpactPos with { Y = 0 };
        if (Utility.IsFloor_Sphere(landing))
        {
            var (time, position) = (flight.ImpactTime, landing);
            if (flight.GetCatchableRange(DDefine.CatchableBoundBall_Height, out float s1, out _, out float s2, out _) && s1 < s2)
                (time, position) = (s2, flight.CalcPosition(s2));
            candidates.Clear();
            foreach (var player in dManager.Men(E_PLAYER_POSITION.ePP_C, E_PLAYER_POSITION.ePP_SS)) AddFoulFly(player, position, time);
            if (candidates.Count == 0 || Decide_Catch(candidates) is not { } plan) return;
            Info = plan;
            Complete(ball, "캐치");
            return;
        }
        if (!Utility.Is_FoulFenceCatch_Available_Pos(landing, out var catchPos, out var level)) return;
        if (!DHitCatchFunc.CheckFoulFenceCatch(flight, catchPos, NearestTo(catchPos, byAttribute), level, out var reach)) return;
        Info = reach;
        Complete(ball, "파울 펜스 캐치");
    }

    void AddFoulFly(DPlayer player, Vector3 position, float time)
    {
        player.SetToughDynamicCatchChance();
        HIT_CATCH_SPEED_TYPE speed;
        if (Reaches(HIT_CATCH_SPEED_TYPE.SafeSpeed)) speed = HIT_CATCH_SPEED_TYPE.SafeSpeed;
        else if ((player.ToughCatch || player.DynamicCatch) && Reaches(HIT_CATCH_SPEED_TYPE.ToughSpeed)) speed = HIT_CATCH_SPEED_TYPE.ToughSpeed;
        else if (player.DynamicCatch && Reaches(HIT_CATCH_SPEED_TYPE.DynamicSpeed)) speed = HIT_CATCH_SPEED_TYPE.DynamicSpeed;
        else return;
        var info = NewPlan();
        info.Setup(player, true, position, time, position.Y * 100, speed);
        candidates.Add(info);

        bool Reaches(HIT_CATCH_SPEED_TYPE zone) => player.Catch_Reach_Time(position, zone) < time;
    }

    DPlayer? NearestTo(Vector3 position, bool byAttribute)
    {
        DPlayer? nearest = null;
        float least = float.MaxValue;
        foreach (var player in dManager.Men(E_PLAYER_POSITION.ePP_C, E_PLAYER_POSITION.ePP_SS))
        {
            if (byAttribute && !player.HasLearned(ActorSpecialAttributeType.D_FoulFenceCatch)) continue;
            float distance = Vector3.Distance(player.FootStepPos, position);
            if (distance < least) (nearest, least) = (player, distance);
        }
        return nearest;
    }

    // --- Who takes the ball

    /// <summary>
    /// Chooses who takes the ball. The first and the third baseman may leave it to somebody else, and then don't run for it.
    /// </summary>
    public DHitCatchInfo? Decide_Catch(List<DHitCatchInfo> candidates)
    {
        DHitCatchInfo? best = null;
        int flies = 0;
        foreach (var one in candidates)
        {
            if (one.Player == null) continue;
            if (one.IsFly) flies++;
            else if (one.Player.isInfielder && IsFarOut(one)) continue;
            if (best == null || one.Time < best.Time) best = one;
        }
        if (flies > 0) return FlyCatcher(candidates, flies);
        return best?.Player?.DefenseRole switch
        {
            E_PLAYER_POSITION.ePP_1B => FirstYields(candidates, best),
            E_PLAYER_POSITION.ePP_3B => ThirdYields(candidates, best),
            _ => best,
        };
    }

    static bool IsFarOut(DHitCatchInfo one) => one.Position.Length() > DDefine.Infielder_Catch_Max_Dist;

    /// <summary>A fly is caught by the closest fielder, a deep one by an outfielder. The pitcher leaves it to anybody else.</summary>
    static DHitCatchInfo? FlyCatcher(List<DHitCatchInfo> candidates, int flies)
    {
        DHitCatchInfo? choice = null;
        float nearest = 0;
        foreach (var one in candidates)
        {
            if (one.Player is not { } player || !one.IsFly || flies > 1 && player.DefenseRole == E_PLAYER_POSITION.ePP_P) continue;
            float distance = Vector3.Distance(player.FootStepPos, one.Position);
            if (choice == null || distance < nearest || choice.Player!.isInfielder && IsFarOut(choice) && !player.isInfielder) (choice, nearest) = (one, distance);
        }
        return choice;
    }

    /// <summary>If only the out at first base matters, the first baseman leaves the ball to others and covers his base.</summary>
    DHitCatchInfo FirstYields(List<DHitCatchInfo> candidates, DHitCatchInfo first)
    {
        float side = Engine.INFO_CONTAINER.LRValue;
        if (Engine.INFO_CONTAINER.outCount != 2 && AIFunc.GetRunnerCount(RunnerCountType.alive) != 0 && MathF.Abs(side) >= 30) return first;
        yielded.Clear();
        Gather(E_PLAYER_POSITION.ePP_2B, DDefine.Yield1BTo2BTime);
        Gather(E_PLAYER_POSITION.ePP_P, DDefine.Yield1BToPTime);
        if (yielded.Count == 0) return first;
        first.Player!.NoHustleFlag = true;
        var best = yielded[0];
        foreach (var one in yielded)
            if (one.Time < best.Time) best = one;
        return best;

        void Gather(E_PLAYER_POSITION role, float within)
        {
            foreach (var one in candidates)
                if (one.Player?.DefenseRole == role && !IsFarOut(one) && (one.Time < within || side < 15)) yielded.Add(one);
        }
    }

    /// <summary>With a runner on second or third base, the third baseman leaves the ball to the shortstop and stays at his base.</summary>
    static DHitCatchInfo ThirdYields(List<DHitCatchInfo> candidates, DHitCatchInfo third)
    {
        var offense = Engine.OFFENSE_MANAGER;
        if (offense.GetRunner(2) == null && offense.GetRunner(3) == null) return third;
        foreach (var one in candidates)
        {
            if (one.Player?.DefenseRole != E_PLAYER_POSITION.ePP_SS || one.Time >= third.Time + 0.5f) continue;
            third.Player!.NoHustleFlag = true;
            return one;
        }
        return third;
    }
}
