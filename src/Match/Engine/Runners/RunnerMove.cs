using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;
using static Ballclub.Vell.Mechanism.Utility;

namespace Ballclub;

/// <summary>Plans a runner's way for each state as a few legs with their times, and brings him along it.</summary>
public sealed class RunnerMove(RunnerAI runner) : Runner_Ref<RMoveInfo>(runner)
{
    /// <summary>Metres from the base within which he no longer turns.</summary>
    const float SteadyLook = 2;
    /// <summary>Metres from its middle at which he still has a foot on his base.</summary>
    internal const float OnBase = 0.75f;

    public RunnerAIRunPath runPath { get; } = new();
    public RMovePath? currentPath { get; private set; }

    // He is on one of them at a time.
    readonly RAccelMovePath accelPath = new();
    readonly RLinearMovePath linearPath = new();
    readonly RCurveMovePath curvePath = new();
    readonly Reused<RMoveInfo> legs = new(16);

    /// <summary>He has passed a base at full speed and goes on.</summary>
    public bool OverRun;
    /// <summary>He has slid in, and is on his feet again.</summary>
    public bool IsUp;
    /// <summary>How far he is off his way, to pass whoever stands in it.</summary>
    public Vector3 Aside { get; private set; }

    static OffenseManager Offense => Instance.OFFENSE_MANAGER;

    public override void Reset()
    {
        base.Reset();
        legs.FreeAll();
        (currentPath, OverRun, IsUp, Aside) = (null, false, false, default);
        runPath.Initialize(runner.GetAttrib(ActorAttributeType.R_AddRatio_CurvedMove), OffenseConstTBL.GetData(OffenseConst.DefaultLinearPathBlend),
            AIFunc.CalcRunnerSpeed(runner));
    }

    // --- Plans

    /// <summary>The way of a new state. What it has not begun of the old one is dropped.</summary>
    /// <returns>Seconds until he has covered it.</returns>
    public float SetMove(RunnerState state, int param, bool isForce)
    {
        runnerList.RemoveReserveItem(currIdx);
        currIdx = runnerList.Count;
        IsUp = false;
        currentPath?.StopMove();
        runPath.SetRunSpeed(AIFunc.CalcRunnerSpeed(runner));
        if (param == -1) return 0;

        var target = runner.targetBase;
        switch (state)
        {
            case RunnerState.Lead when param == (int)RunnerLead.Normal:
                return Lead(Const(RunnerMotionConstType.SecondLeadNormalDist), Const(RunnerMotionConstType.SecondLeadNormalTime), isForce);
            case RunnerState.Lead when param == (int)RunnerLead.Fake:
                return Lead(Const(RunnerMotionConstType.SecondLeadFakeDist), Const(RunnerMotionConstType.SecondLeadFakeTime), isForce);
            case RunnerState.OverLead:
                float further = DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.RunnerOverLeadDist);
                float speed = Const(RunnerMotionConstType.SecondLeadSlowDist) / Const(RunnerMotionConstType.SecondLeadSlowTime);
                return Lead(further, Vector3.Distance(GetFootStepPos(), LeadPoint(further)) / speed, isForce);
            case RunnerState.Hold:
                runPath.SetRunSpeed(Instance.INFO_CONTAINER.holdRunnerSpeed);
                return Straight(GetBasePos(target));
            case RunnerState.OverLeadReturn or RunnerState.HalfWayReturn:
                return Straight(GetBasePos(target));
            case RunnerState.HalfWay:
                return Straight(AIFunc.CalcHalfwayPosition(runner));
            case RunnerState.TagUp:
                return Straight(GetAwayPosition(GetBasePos(target), GetFootStepPos(), Const(RunnerMotionConstType.RunnerTagUpDist)));
            case RunnerState.MoveDugOut:
                return LeaveField(GetRunnerDugOutPos(param == 1, target));
            case RunnerState.Run:
                return SetRunMove();
            case RunnerState.Turn or RunnerState.MoveStop:
                AddStopMove(target);
                CreateMove();
                return 0;
            default:
                return 0;
        }
    }

    static float Const(RunnerMotionConstType type) => RunnerMotionConstTBL.GetData(type);

    Vector3 LeadPoint(float further) => GetLeadPathPos(runner.startBase, runner.leadEndPosition + further);

    /// <summary>Some steps further off the base. A forced one has already been made.</summary>
    float Lead(float further, float time, bool isForce)
    {
        Begin(RMoveType.Linear, LeadPoint(further), Offense.curTime - (isForce ? time : 0), time, false);
        return isForce ? 0 : time;
    }

    float Straight(Vector3 end, float pace = 1)
    {
        float time = Vector3.Distance(GetFootStepPos(), end) / (runPath.runSpeed * pace);
        Begin(RMoveType.Linear, end, Offense.curTime, time, true);
        return time;
    }

    /// <summary>At a jog. Who is home while the next one still comes doesn't turn round right behind the plate, but runs on first.</summary>
    float LeaveField(Vector3 dugout)
    {
        const float pace = 0.5f;
        bool isInTheWay = runner.isScore && dugout.X < 0 && AIFunc.GetBaseAheadRunner(MBaseType.BaseH, false) is { isScore: false };
        if (!isInTheWay) return Straight(dugout, pace);
        var behind = new Vector3(3.5f, 0, -11);
        float time = Straight(behind, pace), rest = Vector3.Distance(behind, dugout) / (runPath.runSpeed * pace);
        AddMoveItem(legs.Take().Setup(RMoveType.Linear, runner.targetBase, behind, dugout, Offense.curTime + time, rest, true));
        return time + rest;
    }

    float Begin(RMoveType type, Vector3 end, float start, float time, bool isLookAt)
    {
        // It begins where he is. Only a bend begins at its base, to which he has to find back first.
        if (type != RMoveType.Curve) Aside = default;
        AddMoveItem(legs.Take().Setup(type, runner.targetBase, GetFootStepPos(), end, start, time, isLookAt));
        CreateMove();
        return time;
    }

    /// <summary>He gets up speed first, then runs straight or swings out.</summary>
    float SetRunMove()
    {
        float now = Offense.curTime, speed = runPath.runSpeed, firstSpeed = AIFunc.GetAccelFirstSpeed(), accel = AIFunc.GetAccelMoveDist();
        var target = runner.targetBase;
        Vector3 start = GetFootStepPos(), end = GetBasePos(target);
        if (OverRun && Section is { } bend) return Begin(RMoveType.Curve, SectionKey, now, bend.reachTime, true);

        bool isCurve = RunnerUtiliy.SwingsOut(runner) && runner.currentBase == runner.startBase && !runner.LinearMoveCheck && runner.prevState != RunnerState.HalfWay;
        float distance = Vector3.Distance(start, end);
        if (accel >= distance) return Begin(RMoveType.Accel, end, now, 2 * distance / (firstSpeed + speed), true);

        float time = 2 * accel / (firstSpeed + speed);
        Vector3 way;
        if (runner.runState == RunDirection.RunTo1B)
        {
            // Out of the box he first has to get to the line.
            var compare = AIFunc.GetBatterComparePos();
            float toLine = Vector3.Distance(start, compare);
            if (accel < toLine)
            {
                way = compare;
                time += (toLine - accel) / speed;
            }
            else
            {
                var ahead = (end - compare).Unit();
                way = RunnerUtiliy.GetAwayPointOnLine(start, compare, isCurve ? RunnerUtiliy.TurnOut(ahead) : ahead, accel);
            }
        }
        else way = isCurve ? RunnerUtiliy.CalcCurveAccelPos(target, start, accel) : GetAwayPosition(start, end, accel);
        Begin(RMoveType.Accel, way, now, time, true);

        var section = isCurve ? Section : null;
        float rest = section?.reachTime ?? Vector3.Distance(way, end) / speed;
        AddMoveItem(section != null ? legs.Take().Setup(RMoveType.Curve, target, way, SectionKey, now + time, rest, true)
            : legs.Take().Setup(RMoveType.Linear, target, way, end, now + time, rest, true));
        return time + rest;
    }

    /// <summary>The bend from the last base that he has touched to the next.</summary>
    RunPathData? Section => runPath.GetPath(runPathType.OutField, runner.startBase, runner.currentBase);
    Vector3 SectionKey => new((int)runPathType.OutField, (int)runner.startBase, (int)runner.currentBase);

    /// <summary>Adds a leg behind the one that begins next.</summary>
    public void AddMoveItem(RMoveInfo info)
    {
        if (info.moveType == RMoveType.Accel && runner.currentBase == runner.startBase)
            runPath.ApplyAccelDist(info.endPos, Vector3.Distance(GetBasePos(runner.startBase), info.endPos), runner.startBase, runner.startBase);
        runnerList.RemoveReserveItem(-1);
        runnerList.Add(info);
        if (Offense.IsMyClientControl()) runner.AddPacketItem(info, false);
    }

    public void AddStopMove(Vector3 position, float stopTime, MBaseType targetBase) => AddMoveItem(legs.Take().StopMove(position, stopTime, targetBase));

    /// <summary>He stops at once, whatever was planned.</summary>
    public void AddStopMove(MBaseType targetBase)
    {
        runnerList.RemoveReserveItem(currIdx);
        AddStopMove(GetFootStepPos(), 0, targetBase);
    }

    /// <summary>Nothing moves him any more: a scene puts him where it wants him.</summary>
    public void Halt()
    {
        runnerList.RemoveReserveItem(currIdx);
        currentPath?.StopMove();
    }

    /// <summary>Takes back a stop at the end of the plan that isn't due before that time.</summary>
    public void RemoveLastMoveStop(float time)
    {
        if (time < 0 || !RemoveLastStop(time)) return;
        Instance.CALLBACK_MANAGER.OnSend_N_MATCH_ATTACKER_MOVE(new(runner.playerRole, RMoveType.RemoveMotionMove, MBaseType.None, Offense.curTime, time, default, true));
    }

    public bool RemoveLastStop(float time)
    {
        if (runnerList.LastItem is not { moveType: RMoveType.Stop } last || last.startTime < time) return false;
        runnerList.RemoveAt(runnerList.LastIdx);
        return true;
    }

    // --- On the way

    public void Update(float time)
    {
        if (runner.actor is { animator: { } animator }) animator.IsCarried = true;
        StepOnBase();
        if (currIdx < runnerList.Count)
        {
            if (currentPath == null)
            {
                currIdx = runnerList.LastIdx;
                CreateMove();
            }
            else if (time >= runnerList[currIdx].startTime) CreateMove();
        }
        if (currentPath is { moveEnd: false } path) ApplyRunnerMove(path, path.GetPathPos(time));
        // Home, he doesn't stand in the way of the next one, and nobody gets up right before the man who has tagged him.
        else if (runner is { isScore: true, currState: RunnerState.Reach })
            SetPosition(GetFootStepPos() + WayRound.Step(GetFootStepPos(), GetBasePos(MBaseType.BaseH) - GetBasePos(MBaseType.Base3), runner));
        else if (runner.currState == RunnerState.Reach && GetFootStepPos() + WayRound.OffOthers(GetFootStepPos()) is var place
            && (runner.isOut || Vector3.Distance(place, GetBasePos(runner.targetBase)) < OnBase)) SetPosition(place);
    }

    void CreateMove()
    {
        float now = Offense.curTime;
        if (currentPath is { moveEnd: false } running) SetPosition(running.GetPathPos(now) + Aside);
        AniParamFunc.SetBool(runner.actor, "Advance", runner.isAdvance);
        if (runnerList.CurrentItem is not { } info) return;

        switch (info.moveType)
        {
            case RMoveType.Accel: currentPath = accelPath.Setup(info, AIFunc.GetAccelFirstSpeed()); break;
            case RMoveType.Linear: currentPath = linearPath.Setup(info); break;
            case RMoveType.Curve when runPath.GetPath((runPathType)info.endPos.X, (MBaseType)info.endPos.Y, (MBaseType)info.endPos.Z) is { } section:
                currentPath = curvePath.Setup(info, section);
                break;
            case RMoveType.Stop when info.startTime <= now:
                currentPath?.StopMove();
                info.startPos = info.endPos = GetFootStepPos();
                break;
        }
        if (info.isLookAt && info.moveType != RMoveType.Curve) runner.TurnTo(info.endPos);
        // The next part of his way to a base, or the stop there, isn't to forget that he is sent on from it.
        if (info.targetBase != runner.targetBase) runner.SetTargetBase(info.targetBase, false);
        currIdx++;
        if (info.moveType != RMoveType.Stop && currentPath != null) SetPosition(currentPath.GetPathPos(now) + Aside);
    }

    void ApplyRunnerMove(RMovePath path, Vector3 position)
    {
        if (path.isLookAt && !path.moveEnd && !runner.OnReachmotion && Vector3.Distance(GetFootStepPos(), GetBasePos(runner.targetBase)) > SteadyLook)
            runner.TurnTo((path.moveType == RMoveType.Curve ? position : path.endPos + IntoFoulGround) + Aside);
        if (runner.currState == RunnerState.MoveDugOut)
        {
            WayRound.Clear(position + Aside, path.endPos);
            Aside += WayRound.Step(position + Aside, path.endPos - path.startPos, runner);
        }
        else
        {
            var lane = runner.runState == RunDirection.RunTo1B ? BesideFirst(position, path.moveType == RMoveType.Curve) : PastFielders(position) + PastBall(path, position);
            Aside = Maths.MoveTowards(Aside, lane, WayRound.Swerve * Time.Step);
        }
        SetPosition(position + Aside);
    }

    /// <summary>Through first base he heads a little away from the field.</summary>
    Vector3 IntoFoulGround => runner.runState == RunDirection.RunTo1B ? 0.12f * WayRound.PastFirst : default;

    /// <summary>
    /// How far beside first base the batter passes: round a runner who waits there for a fly to come down, else in the lane outside of
    /// the foul line until he steps on the outer edge of the bag. Who goes on to second runs straight over it, unless a fielder has his foot there.
    /// </summary>
    Vector3 BesideFirst(Vector3 position, bool isCurve)
    {
        const float lane = 14, near = 9, steps = 5, outside = 0.85f, edge = 0.5f, bag = 0.15f, room = 0.85f;
        // Metres from it at which a fielder has a foot on it: he stretches for a throw, but not while the batter turns to second.
        float reach = isCurve ? 1 : 1.6f;
        var first = GetBasePos(MBaseType.Base1);
        float left = Vector3.Distance(position, first);
        if (left >= lane) return default;
        if (left < near && Offense.GetRunner(1) is { isOut: false, isAdvance: false, currentBase: MBaseType.Base1 }) return WayRound.PastFirst;
        float taken = 0;
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_SS && left < near; role++)
            if (Instance.DEFENSE_MANAGER.GetDPlayer(role) is { } fielder && fielder.FootStepPos - first is var off && off.Length() < reach)
                taken = MathF.Max(MathF.Max(taken, edge), (Vector3.Dot(off, WayRound.PastFirst.Unit()) + room) / WayRound.PastFirst.Length());
        if (isCurve) return taken * WayRound.PastFirst;
        return (left > steps ? outside : MathF.Max(taken, bag)) * WayRound.PastFirst;
    }

    /// <summary>How far beside his way he passes an infielder, who has the right to be where the ball is: rather behind him than before him.</summary>
    Vector3 PastFielders(Vector3 position)
    {
        const float ahead = 7, room = 1.1f, behind = 0.3f, atBase = 2;
        var (plan, left) = (Instance.DEFENSE_MANAGER.HIT_CATCH_MANAGER, GetBasePos(runner.targetBase) - position);
        var way = left.Unit();
        var right = new Vector3(way.Z, 0, -way.X);
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_SS; role++)
        {
            if (Instance.DEFENSE_MANAGER.GetDPlayer(role) is not { } fielder) continue;
            var to = (plan.IsDueFrom(fielder) ? plan.CatchPos : fielder.FootStepPos) - position;
            float along = Vector3.Dot(to, way), across = Vector3.Dot(to, right), now = MathF.Round(Vector3.Dot(Aside, right), 2);
            if (along < -room || along > MathF.Min(ahead, left.Length() - atBase) || MathF.Abs(across) >= room) continue;
            return right * (across + ((now == 0 ? across < behind : now > 0) ? room : -room));
        }
        return default;
    }

    /// <summary>How far he holds back, or hurries on, for a low batted ball that is about to cross his way right where he is.</summary>
    Vector3 PastBall(RMovePath path, Vector3 position)
    {
        const float soon = 0.9f, step = 0.04f, room = 1, height = 2, atBase = 4;
        var way = (path.endPos - position) with { Y = 0 };
        if (Instance.BALL_MANAGER is not { ballType: BallType.HitBall, ballPhysics: { } flight } || Vector3.Distance(position, GetBasePos(runner.targetBase)) < atBase) return default;
        way = way.Unit();
        var right = new Vector3(way.Z, 0, -way.X);
        // A question for its end would end his path.
        float before = 0, left = path.GetRemainTime(Offense.curTime) - step;
        for (float time = 0; time < soon; time += step)
        {
            var ball = flight.GetPosition(flight.ActionTime + time) - position;
            float across = Vector3.Dot(ball, right);
            if (across * before < 0)
            {
                float run = Vector3.Dot(path.GetPathPos(Offense.curTime + MathF.Min(time, left)) - position, way) + MathF.Max(time - left, 0) * runPath.runSpeed;
                float ahead = Vector3.Dot(ball, way) - run;
                return ball.Y < height && MathF.Abs(ahead) < room ? way * (ahead + (ahead < 0 ? room : -room)) : default;
            }
            before = across;
        }
        return default;
    }

    /// <summary>Whoever runs over a base has a foot on it.</summary>
    void StepOnBase()
    {
        // Metres from the bag at which his foot leaves the way of its own, and is on it.
        const float far = 1.2f, near = 0.5f, height = 0.08f;
        // As far from its middle, on the side on which he passes.
        const float edge = 0.15f;
        // Seconds in which he puts it there who has slid in and is up again.
        const float rise = 0.3f;
        var place = GetFootStepPos();
        for (var b = MBaseType.Base1; b <= MBaseType.BaseH && runner.currState is RunnerState.Run or RunnerState.Reach; b++)
        {
            var bag = GetBasePos(b);
            if (Vector3.Distance(bag, place) >= far || !IsUp && runner.OnReachmotion && runner.runnerMotion!.RunnerSlidingReach()) continue;
            float share = Math.Clamp((far - Vector3.Distance(bag, place)) / (far - near), 0, 1);
            share *= share * (3 - 2 * share);
            if (runner.currState == RunnerState.Reach) share = MathF.Min(share, stepped + Time.Step / rise);
            StepOn(Maths.MoveTowards(bag, bag + Aside, edge) with { Y = b == MBaseType.BaseH ? 0 : height }, share);
            return;
        }
        if (stepped > 0) StepOn(default, 0);
    }

    /// <summary>How far his foot has left the way of its own.</summary>
    float stepped;

    void StepOn(Vector3 bag, float share)
    {
        stepped = share;
        model?.gameObject?.Get<Figure>()?.StepOn(bag, share);
    }

    /// <summary>Back to where he was at that time.</summary>
    /// <returns>The base that he was heading for.</returns>
    public MBaseType RewindMove(float time)
    {
        Aside = default;
        for (int i = 0; i < runnerList.Count; i++)
        {
            var info = runnerList[i];
            if (info.startTime > time || info.ArriveTime <= time) continue;
            currIdx = i;
            CreateMove();
            return info.targetBase;
        }
        return runnerList.LastItem?.targetBase ?? MBaseType.None;
    }

    // --- For another client

    public void SetMoveByNetwork(RMoveInfo info)
    {
        if (runnerList.CurrentItem is { } next && next.startTime >= info.startTime) runnerList.RemoveReserveItem(currIdx);
        runnerList.Add(info);
        if (currentPath == null || currentPath.GetRemainTime(Offense.curTime) < 0) CreateMove();
    }

    // --- Questions

    /// <summary>The leg that ends his way; a stop is none.</summary>
    RMoveInfo? LastLeg => runnerList.FindLast(static info => info.moveType != RMoveType.Stop);

    /// <summary>When he will have arrived; now, if he isn't under way.</summary>
    public float GetEndTime() => currentPath switch
    {
        null or { moveEnd: true } => Offense.curTime,
        RAccelMovePath path => LastLeg?.ArriveTime ?? path.startTime + path.reachTime,
        var path => path.startTime + path.reachTime,
    };

    public bool MoveEnd => currentPath?.moveEnd ?? true;
    public Vector3 GetEndPos() => currentPath?.endPos ?? GetFootStepPos();

    /// <summary>The first steps count as what follows them.</summary>
    public RMoveType GetCurrentMoveType() => currentPath switch
    {
        null => RMoveType.None,
        RAccelMovePath => LastLeg?.moveType ?? RMoveType.Accel,
        var path => path.moveType,
    };

    public override float GetRemainTime(float time) => currentPath?.GetRemainTime(time) ?? -1;
    public float GetRunnerSpeed() => runPath.runSpeed;
}
