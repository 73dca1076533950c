using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using static Ballclub.Vell.Mechanism.Utility;

namespace Ballclub;

/// <summary>Plans a runner's way for each state as a few legs with their times, and moves him along it.</summary>
public sealed partial class RunnerMove(RunnerAI runner) : Runner_Ref<RMoveInfo>(runner)
{
    /// <summary>Metres from the base within which he no longer turns.</summary>
    const float SteadyLook = 2;
    /// <summary>Metres from its middle at which he still has a foot on his base.</summary>
    internal const float OnBase = 0.75f;

    /// <summary>Metres that he still runs on when he has reached a base.</summary>
    const float PastBase = 4;

    public RunnerAIRunPath runPath { get; } = new();
    public RMovePath? currentPath { get; private set; }

    // Only one of these is in use at a time.
    readonly RAccelMovePath accelPath = new();
    readonly RLinearMovePath linearPath = new();
    readonly RCurveMovePath curvePath = new();
    readonly Reused<RMoveInfo> legs = new(16);
    readonly RunnerFoot foot = new(runner);

    /// <summary>He has passed a base at full speed and goes on.</summary>
    public bool OverRun;
    /// <summary>He has slid in, and is on his feet again.</summary>
    public bool IsUp;
    /// <summary>How far he is beside his way, to pass somebody who stands in it.</summary>
    public Vector3 Aside { get; private set; }

    static OffenseManager Offense => Engine.OFFENSE_MANAGER;

    public override void Reset()
    {
        base.Reset();
        legs.FreeAll();
        (currentPath, OverRun, IsUp, Aside) = (null, false, false, default);
        runPath.Initialize(runner.GetAttrib(ActorAttributeType.R_AddRatio_CurvedMove), OffenseConstTBL.GetData(OffenseConst.DefaultLinearPathBlend),
            AIFunc.CalcRunnerSpeed(runner));
    }

    // --- Plans

    /// <summary>Plans the way of a new state. Legs of the old way that haven't begun are dropped.</summary>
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
                runPath.SetRunSpeed(Engine.INFO_CONTAINER.holdRunnerSpeed);
                return Straight(GetBasePos(target));
            case RunnerState.OverLeadReturn or RunnerState.HalfWayReturn:
                return Straight(GetBasePos(target));
            case RunnerState.HalfWay:
                return Straight(AIFunc.CalcHalfwayPosition(runner));
            case RunnerState.TagUp:
                return Straight(GetAwayPosition(GetBasePos(target), GetFootStepPos(), Const(RunnerMotionConstType.RunnerTagUpDist)));
            case RunnerState.MoveDugOut:
                // He jogs there, and waits for the others on the grass in front of the dugout.
                return Straight(GetRunnerDugOutPos(param == 1, target) with { Y = 0 }, pace: 0.5f);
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

    /// <summary>Some steps further off the base. If the state is forced, he has already made them.</summary>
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

    float Begin(RMoveType type, Vector3 end, float start, float time, bool isLookAt)
    {
        // A way begins where he is, but a bend begins at its base. He may be beside the base, or a step short of it if he was about to
        // stop there. He makes up for this difference on the way.
        Aside = type == RMoveType.Curve ? (GetFootStepPos() - GetBasePos(runner.currentBase)) with { Y = 0 } : default;
        AddMoveItem(legs.Take().Setup(type, runner.targetBase, GetFootStepPos(), end, start, time, isLookAt));
        CreateMove();
        return time;
    }

    /// <summary>He speeds up first, then runs straight or in a curve.</summary>
    float SetRunMove()
    {
        float now = Offense.curTime, speed = runPath.runSpeed, firstSpeed = AIFunc.GetAccelFirstSpeed(), accel = AIFunc.GetAccelMoveDist();
        var target = runner.targetBase;
        Vector3 start = GetFootStepPos(), end = GetBasePos(target);
        if (OverRun && Section is { } bend) return Begin(RMoveType.Curve, SectionKey, now, bend.reachTime, true);

        bool isCurve = !RunnerUtility.CheckLinearMove() && runner.currentBase == runner.startBase && !runner.LinearMoveCheck && runner.prevState != RunnerState.HalfWay;
        float distance = Vector3.Distance(start, end);
        if (accel >= distance) return Begin(RMoveType.Accel, end, now, 2 * distance / (firstSpeed + speed), true);

        float time = 2 * accel / (firstSpeed + speed);
        Vector3 way;
        if (runner.runState == RunDirection.RunTo1B)
        {
            // The batter first has to get from the box to the line.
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
                way = RunnerUtility.GetAwayPointOnLine(start, compare, isCurve ? RunnerUtility.TurnOut(ahead) : ahead, accel);
            }
        }
        else way = isCurve ? RunnerUtility.CalcCurveAccelPos(target, start, accel) : GetAwayPosition(start, end, accel);
        Begin(RMoveType.Accel, way, now, time, true);

        var section = isCurve ? Section : null;
        float rest = section?.reachTime ?? Vector3.Distance(way, end) / speed;
        AddMoveItem(section != null ? legs.Take().Setup(RMoveType.Curve, target, way, SectionKey, now + time, rest, true)
            : legs.Take().Setup(RMoveType.Linear, target, way, end, now + time, rest, true));
        return time + rest;
    }

    /// <summary>How far he swings out between the last base that he has touched and the next.</summary>
    RunPathData? Section => runPath.GetPath(runPathType.OutField, runner.startBase, runner.currentBase);
    Vector3 SectionKey => new((int)runPathType.OutField, (int)runner.startBase, (int)runner.currentBase);

    /// <summary>Adds a leg after the one that begins next. Any others that were planned after it are removed.</summary>
    public void AddMoveItem(RMoveInfo info)
    {
        if (info.moveType == RMoveType.Accel && runner.currentBase == runner.startBase)
            runPath.ApplyAccelDist(info.endPos, Vector3.Distance(GetBasePos(runner.startBase), info.endPos), runner.startBase, runner.startBase);
        runnerList.RemoveReserveItem(-1);
        runnerList.Add(info);
        runner.AddPacketItem(info, false);
    }

    public void AddStopMove(Vector3 position, float stopTime, MBaseType targetBase) => AddMoveItem(legs.Take().StopMove(position, stopTime, targetBase));

    /// <summary>He stops at once, whatever was planned.</summary>
    public void AddStopMove(MBaseType targetBase)
    {
        runnerList.RemoveReserveItem(currIdx);
        AddStopMove(GetFootStepPos(), 0, targetBase);
    }

    /// <summary>Ends all movement, since a scene now decides where he is.</summary>
    public void Halt()
    {
        runnerList.RemoveReserveItem(currIdx);
        currentPath?.StopMove();
    }

    /// <summary>Removes a stop at the end of the plan, unless it is due before a time.</summary>
    public void RemoveLastMoveStop(float time)
    {
        if (time < 0 || !RemoveLastStop(time)) return;
        Engine.CALLBACK_MANAGER.OnSend_N_MATCH_ATTACKER_MOVE(new(runner.playerRole, RMoveType.RemoveMotionMove, MBaseType.None, Offense.curTime, time, default, true));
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
        foot.Update(Aside, IsUp);
        if (currIdx < runnerList.Count)
        {
            if (currentPath == null)
            {
                currIdx = runnerList.LastIdx;
                CreateMove();
            }
            else if (time >= runnerList[currIdx].startTime) CreateMove();
        }
        // When he runs past first base, the umpire who stands there has to step aside.
        if (runner is { currState: RunnerState.Reach, OnReachmotion: true, actor.model.gameObject: { } body }) WayRound.Clear(GetFootStepPos(), GetFootStepPos() + PastBase * body.Ahead);
        if (currentPath is { moveEnd: false } path) ApplyRunnerMove(path, path.GetPathPos(time));
        // When he is home, he makes room for the next runner. When he gets up, he moves away from the fielder who has tagged him.
        else if (runner is { isScore: true, currState: RunnerState.Reach })
            SetPosition(GetFootStepPos() + WayRound.Step(GetFootStepPos(), GetBasePos(MBaseType.BaseH) - GetBasePos(MBaseType.Base3), runner));
        else if (runner.currState is RunnerState.Reach or RunnerState.Returnbase && GetFootStepPos() + WayRound.OffOthers(GetFootStepPos()) is var place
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
        // If the base stays the same, it isn't set again: that would cancel an order to go on from there.
        if (info.targetBase != runner.targetBase) runner.SetTargetBase(info.targetBase, false);
        currIdx++;
        if (info.moveType != RMoveType.Stop && currentPath != null) SetPosition(currentPath.GetPathPos(now) + Aside);
    }

    void ApplyRunnerMove(RMovePath path, Vector3 position)
    {
        if (path.isLookAt && !path.moveEnd && !runner.OnReachmotion && Vector3.Distance(GetFootStepPos(), GetBasePos(runner.targetBase)) > SteadyLook)
            runner.TurnTo((path.moveType == RMoveType.Curve ? position : path.endPos + IntoFoulGround) + Aside);
        WayRound.Clear(position + Aside, path.endPos);
        if (runner.currState == RunnerState.MoveDugOut) Aside += WayRound.Step(position + Aside, path.endPos - path.startPos, runner);
        else Aside = Maths.MoveTowards(Aside, RunnerLane.Find(runner, path, position, Aside), WayRound.Swerve * Time.Step);
        SetPosition(position + Aside);
    }

    /// <summary>When he runs past first base, he heads a little away from the field.</summary>
    Vector3 IntoFoulGround => runner.runState == RunDirection.RunTo1B ? 0.12f * WayRound.PastFirst : default;

    /// <summary>Puts him back where he was at a time.</summary>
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

    // --- Questions

    /// <summary>The leg that ends his way. A stop doesn't count as one.</summary>
    RMoveInfo? LastLeg => runnerList.FindLast(static info => info.moveType != RMoveType.Stop);

    /// <summary>The time at which he arrives, or the present time if he isn't on his way.</summary>
    public float GetEndTime() => currentPath switch
    {
        null or { moveEnd: true } => Offense.curTime,
        RAccelMovePath path => LastLeg?.ArriveTime ?? path.startTime + path.reachTime,
        var path => path.startTime + path.reachTime,
    };

    public bool MoveEnd => currentPath?.moveEnd ?? true;
    public Vector3 GetEndPos() => currentPath?.endPos ?? GetFootStepPos();

    /// <summary>The type of his way. While he speeds up, it is that of the next leg.</summary>
    public RMoveType GetCurrentMoveType() => currentPath switch
    {
        null => RMoveType.None,
        RAccelMovePath => LastLeg?.moveType ?? RMoveType.Accel,
        var path => path.moveType,
    };

    public override float GetRemainTime(float time) => currentPath?.GetRemainTime(time) ?? -1;
    public float GetRunnerSpeed() => runPath.runSpeed;
}
