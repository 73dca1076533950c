using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using static Ballclub.BallPhysicsUtil;

namespace Ballclub;

public enum ObjectReportType
{
    /// <summary>First contact of the flight.</summary>
    BallImpact,
    BallEnd,
    /// <summary>A home run, or out of the field: the ball is dead.</summary>
    BallDead,
    BallInfieldFlyJudgeTiming,
    Max,
}

public delegate void BallReportCallBack(ObjectReportType type);

/// <summary>
/// The flight of the match ball. <see cref="AddForce"/> calculates the whole way at once: up to ten flights from contact to
/// contact, then up to three rolls. Afterwards the position of the ball at any time is a formula.
/// </summary>
[Authored("the flight of the match ball")]
public sealed class BallPhysics : Component
{
    /// <summary>The part of its force that a ball keeps when it hits a wall or net.</summary>
    const float FenceShare = 0.65f;

    public float Min_Power_On_Bound = 1, Max_Power_On_Bound = 1, Bound_Curve_Steepness = 1;
    public bool IsAIRResist = true;
    public float AirResistDecreasePer10ThousandSec = 1, ThrowAirResistDecrease = 1;

    public readonly BallBounceItem[] BallBounce_Array = new BallBounceItem[cfBallImpactCount];
    public readonly BallRollItem[] BallRoll_Array = new BallRollItem[cfBallRollCount];

    // --- The launch
    public Vector3 StartPos;
    public float Mass, LRDegree, LHDegree;
    /// <summary>Force of a batted ball before it is converted.</summary>
    public float OrigForce;
    public float Force;
    public Quaternion Rotate = Quaternion.Identity;
    public bool Slice;
    /// <summary>
    /// By how many degrees a sliced ball turns away from the middle of the field, and after which part of its way it begins to.
    /// </summary>
    public float SliceAngle, SlicePoint;

    // --- The flight
    public bool IsActive;
    /// <summary>Duration of the whole flight.</summary>
    public float LiveTime;
    /// <summary>Seconds since the launch. It stops when the flight ends.</summary>
    public float ActionTime;
    /// <summary>Seconds since the launch. It goes on after the end of the flight.</summary>
    public float Current_Alive_Time;
    public bool IsImpacted, IsReportHomerun, IsInfieldFlyJudge;
    /// <summary>Force and time of the last fence contact; the time is -1 when there was none.</summary>
    public float FenceImpactForce, FenceImpactTime;
    BallReportCallBack? ReportCallback;

    public BallPhysics()
    {
        for (int i = 0; i < cfBallImpactCount; i++) BallBounce_Array[i] = new BallBounceItem();
        for (int i = 0; i < cfBallRollCount; i++) BallRoll_Array[i] = new BallRollItem();
    }

    public void Initialize()
    {
        IsAIRResist = true;
        StartPos = Vector3.Zero;
        Rotate = Quaternion.Identity;
        Force = OrigForce = Mass = LRDegree = LHDegree = 0;
        ActionTime = LiveTime = Current_Alive_Time = SliceAngle = SlicePoint = 0;
        IsActive = IsImpacted = IsReportHomerun = IsInfieldFlyJudge = Slice = false;
        foreach (var item in BallBounce_Array) item.Initialize();
        foreach (var item in BallRoll_Array) item.Initialize();
        ReadConstants();
    }

    void ReadConstants()
    {
        Bound_Curve_Steepness = BallPhysicsConstantsTBL.GetData(BallPhysicsConstantsType.Bound_Curve_Steepness);
        AirResistDecreasePer10ThousandSec = BallPhysicsConstantsTBL.GetData(BallPhysicsConstantsType.BallSpeedDecreasePer10ThousandSec);
        ThrowAirResistDecrease = BallPhysicsConstantsTBL.GetData(BallPhysicsConstantsType.ThrowBallSpeedDecrease);
        Min_Power_On_Bound = BallPhysicsConstantsTBL.GetData(BallPhysicsConstantsType.BallBounce_Min_Power);
        Max_Power_On_Bound = BallPhysicsConstantsTBL.GetData(BallPhysicsConstantsType.BallBounce_Max_Power);
    }

    public void SetReportFunction(BallReportCallBack? callback) => ReportCallback = callback;

    public void SetSlice(bool on, float angle, float point) => (Slice, SliceAngle, SlicePoint) = (on, angle, point);

    // --- Building the flight

    /// <summary>The values with which the next segment begins.</summary>
    struct Course
    {
        public float LR, LH, Force;
        public Vector3 Point;
        public Quaternion Rotate;
        public bool AfterFence;
    }

    /// <summary>
    /// Launches the ball as set up before. False when no first flight can be built; the ball then stays inactive.
    /// </summary>
    public bool AddForce(float force, bool converted, bool isThrowBall)
    {
        if (!converted)
        {
            OrigForce = force;
            force = ConvertForce(force);
        }
        Force = force;
        ReadConstants();
        LiveTime = 0;
        FenceImpactTime = -1;
        var course = new Course { LR = LRDegree, LH = LHDegree, Force = force, Point = StartPos, Rotate = Rotate };
        if (!BuildBounces(ref course, isThrowBall, out bool rolls)) return false;
        JudgeFlight();
        foreach (var item in BallRoll_Array) item.Initialize();
        if (rolls) BuildRolls(ref course);
        IsActive = true;
        ActionTime = Current_Alive_Time = 0;
        return true;
    }

    bool BuildBounces(ref Course course, bool isThrowBall, out bool rolls)
    {
        rolls = true;
        // An earlier try may have used more segments than this one will.
        foreach (var item in BallBounce_Array) item.Initialize();
        for (int i = 0; i < cfBallImpactCount; i++)
        {
            var item = BallBounce_Array[i];
            Prepare(item, i, course, isThrowBall);
            if (!item.AddForce(course.Force, converted: true, isThrowBall, i))
            {
                rolls = false;
                if (i > 0) return true;
                Log.Error($" AddForce Error!! fLHDegree = {course.LH}, fLRDegree = {course.LR}, v3StartPos = {course.Point}, fCalcForce = {course.Force}");
                return false;
            }
            if (!item.IsUse)
            {
                item.Initialize();
                course.Force *= Max_Power_On_Bound;
                return true;
            }
            Follow(item, ref course);
        }
        return true;
    }

    void Prepare(BallBounceItem item, int index, in Course course, bool isThrowBall)
    {
        if (isThrowBall && index == 0) item.AirResist_Decrease_ThrowBall = ThrowAirResistDecrease;
        else item.AirResist_Decrease_Per10000Sec = AirResistDecreasePer10ThousandSec;
        item.LRDegree = course.LR;
        item.LHDegree = course.LH;
        item.Mass = Mass;
        item.Rotate = course.Rotate;
        item.StartPos = course.Point;
        item.IsAfterFence = course.AfterFence;
        item.StartTime = LiveTime;
        item.IsAirResist = IsAIRResist;
        if (index > 0 || !Slice) return;
        item.IsSlice = true;
        item.SliceBaseAngle = course.LR;
        item.SliceAngle = course.LR < 0 ? course.LR - SliceAngle : course.LR + SliceAngle;
        item.SliceStartPoint = SlicePoint;
    }

    void Follow(BallBounceItem item, ref Course course)
    {
        course.LR = item.ImpactLRDegree;
        course.LH = item.ImpactLHDegree;
        course.Point = item.ImpactPos;
        course.AfterFence = item.IsAfterFence || item.IsFenceCollision && MathF.Abs(course.Point.X) < MathF.Abs(course.Point.Z);
        course.Rotate = Turn.FromEuler(0, course.LR, 0);
        LiveTime += item.ImpactTime;
        float share;
        if (item.IsFenceCollision)
        {
            share = FenceShare;
            FenceImpactTime = LiveTime;
            FenceImpactForce = item.Force;
        }
        else
        {
            // A ball that comes in at a flat angle keeps more of its force than one that drops from above.
            float flat = (Vector3.Dot(item.Impact_In_Vector, item.Impact_Out_Vector) + 1) / 2;
            share = Maths.Lerp(Min_Power_On_Bound, Max_Power_On_Bound, MathF.Tan(flat * Bound_Curve_Steepness) / MathF.Tan(Bound_Curve_Steepness) * 1.03f);
        }
        course.Force = item.CalcForceAtTime(item.ImpactTime) * share;
    }

    void BuildRolls(ref Course course)
    {
        foreach (var item in BallRoll_Array)
        {
            item.IsAfterFence = course.AfterFence;
            item.Mass = Mass;
            item.Rotate = course.Rotate;
            item.StartPos = course.Point;
            item.StartTime = LiveTime;
            item.Accel = -course.Force;
            item.LRDegree = course.LR;
            if (!item.AddForce(course.Force)) return;
            course.Point = item.ImpactPos;
            course.Force = item.ImpactForce;
            course.LR = item.ImpactLRDegree;
            course.Rotate = Turn.FromEuler(0, course.LR, 0);
            LiveTime += item.ImpactTime;
            if (!item.IsImpact) return;
            FenceImpactForce = course.Force;
            FenceImpactTime = LiveTime;
            course.AfterFence |= MathF.Abs(course.Point.X) < MathF.Abs(course.Point.Z);
            course.Force *= item.ImpactMesh is MeshAttribute.FS_Fence or MeshAttribute.WB_Web ? cfRollingFence : cfRollingNormal;
        }
    }

    /// <summary>
    /// Decides what depends on the whole flight: a foul is never a home run, and a fair ball may still
    /// leave the field after a bounce.
    /// </summary>
    void JudgeFlight()
    {
        var first = BallBounce_Array[0];
        if (Vell.BallUtility.CheckFoulBall(this, -1))
            foreach (var item in BallBounce_Array) item.Is_Over_HomeRunChecker = false;
        else if (MathF.Abs(first.ImpactLRDegree) > 45) MarkOutFence();

        var second = BallBounce_Array[1];
        if (second.Is_Over_HomeRunChecker && first.ImpactMesh is MeshAttribute.HD_Cement or MeshAttribute.FS_Fence or MeshAttribute.WB_Web)
        {
            first.Is_Over_HomeRunChecker = true;
            first.Over_HomeRunChecker_Time = second.GetOverFenceTime();
        }
    }

    void MarkOutFence()
    {
        int foul = -1, last = 0;
        for (int i = 1; i < cfBallImpactCount && BallBounce_Array[i].IsUse; i++)
        {
            last = i;
            if (foul < 0 && Vell.BallUtility.CheckFoulBall(this, i)) foul = i;
        }
        if (foul < 0 || Utility.IsFloor(BallBounce_Array[last].ImpactPos)) return;
        for (int i = foul; i <= last; i++)
            if (!Utility.IsFloor(BallBounce_Array[i].ImpactPos))
            {
                BallBounce_Array[i].IsOutFence = true;
                return;
            }
    }

    // --- The clock

    /// <summary>Moves the ball, and reports each event once.</summary>
    public void UpdatePosition(float deltaTime)
    {
        Current_Alive_Time += deltaTime;
        if (!IsActive) return;
        ActionTime += deltaTime;
        if (LiveTime >= ActionTime)
        {
            Object.Position = GetPosition(ActionTime);
            CheckZeroImpact(ActionTime);
            CheckHomeRun(ActionTime);
            return;
        }
        // If a ball becomes a home run in its last tick, only that is reported now, and the end of the flight in the next tick.
        if (CheckHomeRun(ActionTime)) return;
        CheckZeroImpact(ActionTime);
        IsActive = false;
        Object.Position = GetPosition(LiveTime);
        ReportCallback?.Invoke(ObjectReportType.BallEnd);
    }

    void CheckZeroImpact(float time)
    {
        if (!IsImpacted && time >= BallBounce_Array[0].EndTime)
        {
            IsImpacted = true;
            ReportCallback?.Invoke(ObjectReportType.BallImpact);
        }
        if (!IsInfieldFlyJudge && (time >= AIDefenseConstTBL.GetData(AIDefenseConstantsType.INFIELDFLY_CALL_TIME) || time >= BallBounce_Array[0].Max_Height_Time))
        {
            IsInfieldFlyJudge = true;
            ReportCallback?.Invoke(ObjectReportType.BallInfieldFlyJudgeTiming);
        }
    }

    bool CheckHomeRun(float time)
    {
        if (IsReportHomerun || ReportCallback == null || !IsDead(time)) return false;
        IsReportHomerun = true;
        ReportCallback(ObjectReportType.BallDead);
        return true;
    }

    bool IsDead(float time)
    {
        if (BallBounce_Array[0].Is_Over_HomeRunChecker) return time >= BallBounce_Array[0].EndTime;
        for (int i = 1; i < cfBallImpactCount; i++)
        {
            var item = BallBounce_Array[i];
            if (item.Is_Over_HomeRunChecker && time > item.GetOverFenceTime() || item.IsOutFence && time > item.EndTime) return true;
        }
        return false;
    }

    // --- Questions

    public Vector3 GetPosition() => GetPosition(ActionTime);

    /// <summary>The position of the ball at a time of its flight. After the end it stays where it is.</summary>
    public Vector3 GetPosition(float time)
    {
        if (SegmentAt(time) is { } item) return item.CalcPosition(time - item.StartTime);
        if (LiveTime < time && SegmentAt(LiveTime) is { } last) return last.CalcPosition(LiveTime - last.StartTime);
        return Vector3.Zero;
    }

    BallItemBase? SegmentAt(float time)
    {
        foreach (var item in BallBounce_Array)
            if (item.Calc_IsMyTimeRange(time)) return item;
        foreach (var item in BallRoll_Array)
            if (item.Calc_IsMyTimeRange(time)) return item;
        return null;
    }

    public Vector3 GetPosition(int index, float time) => BallBounce_Array[index].CalcPosition(time);
    public BallBounceItem GetBallBounceItem(int index) => BallBounce_Array[index];
    public BallRollItem GetBallRollItem(int index) => BallRoll_Array[index];
    public Vector3 GetImpactPosition(int index) => BallBounce_Array[index].ImpactPos;
    public float GetImpactTime(int index) => BallBounce_Array[index].EndTime;

    /// <summary>Whether the ball is in the air at that time, and in which of its flights.</summary>
    public bool IsBounce(float time, out int index)
    {
        for (index = 0; index < cfBallImpactCount; index++)
            if (BallBounce_Array[index].Calc_IsMyTimeRange(time)) return true;
        index = 0;
        return false;
    }

    public bool IsOverFence(out int index) => First(static item => item.Is_Over_HomeRunChecker, out index);
    public bool IsOutSideFenceAfterFair(out int index) => First(static item => item.IsOutFence, out index);

    public bool IsCollision(out Vector3 point, out int index)
    {
        bool any = First(static item => item.IsFenceCollision, out index);
        point = any ? BallBounce_Array[index].ImpactPos : Vector3.Zero;
        return any;
    }

    bool First(Predicate<BallBounceItem> wanted, out int index)
    {
        for (index = 0; index < cfBallImpactCount; index++)
            if (BallBounce_Array[index].IsUse && wanted(BallBounce_Array[index])) return true;
        index = -1;
        return false;
    }

    /// <summary>When the ball crosses the home-run line; -1 when it doesn't.</summary>
    public float GetOverFenceTime() => IsOverFence(out int index) ? BallBounce_Array[index].GetOverFenceTime() : -1;

    public Vector3 GetFenceImpactPos() => GetPosition(FenceImpactTime);

    /// <summary>The time at which the ball has covered a distance over the ground; 0 if it never does.</summary>
    public float Calc_Distance_Time(float distance)
    {
        if (distance < 0) return 0;
        foreach (var item in BallBounce_Array)
        {
            float length = item.Calc_Impact_Distance();
            if (distance <= length) return item.StartTime + item.Calc_Distance_Time(distance);
            distance -= length;
        }
        foreach (var item in BallRoll_Array)
        {
            float length = item.Calc_Impact_Distance();
            if (distance <= length) return item.Calc_Distance_Time(distance);
            distance -= length;
        }
        return 0;
    }

    public float Calc_Distance_Time(int index, float distance) => BallBounce_Array[index].Calc_Distance_Time(distance);
}
