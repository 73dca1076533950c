using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using static Ballclub.BallPhysicsUtil;

namespace Ballclub;

/// <summary>A ball in the air, from its launch or last bounce to the next contact.</summary>
public sealed partial class BallBounceItem : BallItemBase
{
    const int CoarseSteps = 20;

    public int BoundIdx;
    /// <summary>The horizontal speed decays.</summary>
    public bool IsAirResist;
    /// <summary>Ends on a stadium object other than the mound.</summary>
    public bool IsFenceCollision;
    /// <summary>Crosses the home-run line with nothing in front of it.</summary>
    public bool Is_Over_HomeRunChecker;
    /// <summary>The ball left the field after it had been fair.</summary>
    public bool IsOutFence;
    /// <summary>Unit directions of the ball into and out of its end contact.</summary>
    public Vector3 Impact_In_Vector, Impact_Out_Vector;
    public Vector3 Real_Pick_Impact_Pos;
    /// <summary>Time of the highest point; below 0 for a ball launched downwards.</summary>
    public float Max_Height_Time;
    public Vector3 HomeRun_Pos;
    public float Over_HomeRunChecker_Time;
    public float Gravity;
    /// <summary>The horizontal speed that a thrown ball loses in each second; -1 for all other balls.</summary>
    public float AirResist_Decrease_ThrowBall;
    /// <summary>
    /// The part of the horizontal speed that is left after 0.0001 s; -1 for throws, which use
    /// <see cref="AirResist_Decrease_ThrowBall"/>.
    /// </summary>
    public float AirResist_Decrease_Per10000Sec;
    /// <summary>Seconds until the ball would reach the ground if nothing stood in its way.</summary>
    public float GroundImpactTime;

    /// <summary>
    /// A sliced ball turns from its launch angle to <see cref="SliceAngle"/>. It begins to turn after the part
    /// <see cref="SliceStartPoint"/> of its flight.
    /// </summary>
    public bool IsSlice;
    public float SliceBaseAngle, SliceAngle, SliceStartPoint;

    // The distance from the start for each tenth of a second, to find the time at which the ball has covered a distance.
    readonly List<float> DistanceList = new(LongestFlight), DistanceTimeList = new(LongestFlight);
    const int LongestFlight = 96;

    public override void Initialize()
    {
        base.Initialize();
        BoundIdx = 0;
        IsAirResist = IsFenceCollision = Is_Over_HomeRunChecker = IsOutFence = IsSlice = false;
        Impact_In_Vector = Impact_Out_Vector = Real_Pick_Impact_Pos = HomeRun_Pos = Vector3.Zero;
        Max_Height_Time = Over_HomeRunChecker_Time = Gravity = GroundImpactTime = 0;
        SliceBaseAngle = SliceAngle = SliceStartPoint = 0;
        AirResist_Decrease_ThrowBall = AirResist_Decrease_Per10000Sec = -1;
        DistanceList.Clear();
        DistanceTimeList.Clear();
    }

    /// <summary>
    /// Works out the whole segment. False when none can be built; true with <see cref="BallItemBase.IsUse"/> false
    /// for a ball that lies on the ground already.
    /// </summary>
    public bool AddForce(float force, bool converted, bool isThrowBall, int bounceIdx)
    {
        Force = converted ? force : ConvertForce(force);
        Velocity = Force / Mass;
        IsUse = true;
        BoundIdx = bounceIdx;
        Gravity = isThrowBall && bounceIdx == 0 ? cfGravity_ThrowBall : cfGravity;
        Max_Height_Time = CalcMaxY(out _);
        // Uses local variables because CalcPosition reads ImpactPos, which mustn't change before the result is known.
        bool falls = CalcGroundImpactPos(out float time, out var ground);
        (ImpactTime, ImpactPos) = (time, ground);
        if (!falls)
        {
            EndTime = 0;
            IsSlice = IsUse = false;
            ImpactLRDegree = SliceBaseAngle = LRDegree;
            ImpactLHDegree = 0;
            return true;
        }
        Parse_Distance();
        GroundImpactTime = ImpactTime;
        IsFenceCollision = false;
        HomeRunWallCheck();
        if (BallCollisionCheck(isThrowBall, out var contact)) TakeContact(contact);
        else if (!TakeGround()) return false;
        if (!(ImpactTime > 0)) return false;
        EndTime = StartTime + ImpactTime;
        return true;
    }

    void TakeContact(in Contact contact)
    {
        Real_Pick_Impact_Pos = ImpactPos = contact.Point;
        Impact_In_Vector = contact.Direction;
        ImpactMesh = contact.Surface;
        IsFenceCollision = contact.Surface != MeshAttribute.MD_Mound;
        CalcReflectDir(BoundIdx, contact.Direction, contact.Normal, false, out ImpactLHDegree, out ImpactLRDegree, out Impact_Out_Vector);
        // The segment ends 0.01 s before the wall, so that the next one doesn't begin inside it.
        float time = contact.Time - 0.01f;
        ImpactTime = contact.Time;
        if (!(time >= 0 && float.IsFinite(time))) return;
        ImpactTime = time;
        ImpactPos = CalcPosition(time);
    }

    bool TakeGround()
    {
        var before = CalcPosition(ImpactTime - 0.1f);
        Real_Pick_Impact_Pos = ImpactPos;
        if (Vector3.DistanceSquared(before, ImpactPos) < 1e-10f) return false;
        Impact_In_Vector = (ImpactPos - before).Unit();
        CalcReflectDir(BoundIdx, Impact_In_Vector, Vector3.UnitY, true, out ImpactLHDegree, out ImpactLRDegree, out Impact_Out_Vector);
        return true;
    }

    // --- Where the ball is

    public override Vector3 CalcPosition(float time)
    {
        var offset = Vector3.Transform(LocalOffset(time), IsSlice && CalcSlice(time, out var slice) ? slice : Rotate);
        var position = StartPos + offset;
        // On its way down, the ball never gets lower than the end of the segment, even where the formula says so.
        if (time > Max_Height_Time) position.Y = MathF.Max(position.Y, ImpactPos.Y);
        return position;
    }

    /// <summary>Where the ball would come down if no wall stood in its way.</summary>
    public Vector3 CalcFreeEnd() => CalcPosition(GroundImpactTime) with { Y = cfBallImpactY };

    Vector3 LocalOffset(float time)
    {
        var (sin, cos) = MathF.SinCos(LHDegree * cfRadian);
        float up = Velocity * sin * time - 0.5f * Gravity * time * time;
        float speed = Velocity * cos;
        if (!IsAirResist) return new Vector3(0, up, speed * time);
        // The distance is that of the mean of the first and the present speed. The exponent reaches 50,000 after five seconds: single
        // precision would be off by a metre on a long fly.
        float now = AirResist_Decrease_ThrowBall > 0
            ? MathF.Max(speed - AirResist_Decrease_ThrowBall * time, 0)
            : (float)(speed * Math.Pow(AirResist_Decrease_Per10000Sec, time / 0.0001));
        return new Vector3(0, up, (speed + now) / 2 * time);
    }

    /// <summary>
    /// The direction of a sliced ball. The angle grows with the square of the time and is complete
    /// when the ball reaches the ground.
    /// </summary>
    public bool CalcSlice(float time, out Quaternion turn)
    {
        turn = Quaternion.Identity;
        if (GroundImpactTime < StartTime) return false;
        float begin = StartTime + (GroundImpactTime - StartTime) * SliceStartPoint;
        if (time < begin || GroundImpactTime < begin) return false;
        float part = (time - begin) / (GroundImpactTime - begin);
        if (float.IsNaN(part)) return false;
        turn = Turn.FromEuler(0, Maths.Lerp(LRDegree, SliceAngle, part * part), 0);
        return true;
    }

    /// <summary>The highest point and its time.</summary>
    public float CalcMaxY(out Vector3 position)
    {
        float time = Velocity * MathF.Sin(LHDegree * cfRadian) / Gravity;
        position = CalcPosition(MathF.Abs(time));
        return time;
    }

    /// <summary>The height of the start is added twice here. The values with which callers compare it allow for that.</summary>
    public float GetMaxY() => CalcPosition(MathF.Abs(Max_Height_Time)).Y + StartPos.Y;

    bool CalcGroundImpactPos(out float time, out Vector3 position)
    {
        time = 0;
        position = StartPos;
        if ((int)(StartPos.Y * 100) <= 2 && LHDegree <= 0) return false;
        float found = CalcImpactTime(Gravity, Velocity, LHDegree, StartPos.Y, cfBallImpactY);
        if (found < 0.000001f) return false;
        time = MathF.Abs(found);
        GroundImpactTime = time;
        position = CalcPosition(time);
        return true;
    }

    public float CalcForceAtTime(float time) =>
        Vector3.Distance(LocalOffset(time - 0.01f), LocalOffset(time)) / 0.01f * Mass;

    // --- Distances

    void Parse_Distance()
    {
        if (!IsAirResist) return;
        float time = 0;
        for (int i = 1; time < ImpactTime; time = i++ * 0.1f) Sample(time, time);
        Sample(time, ImpactTime);

        void Sample(float at, float position)
        {
            DistanceTimeList.Add(at);
            DistanceList.Add(TriangleXDist(StartPos, CalcPosition(position)));
        }
    }

    public override float Calc_Distance_Time(float distance)
    {
        if (!IsAirResist) return distance / (Velocity * MathF.Cos(LHDegree * cfRadian));
        if (distance > TriangleXDist(StartPos, ImpactPos)) return ImpactTime;
        for (int k = 1; k < DistanceList.Count; k++)
        {
            if (distance >= DistanceList[k]) continue;
            float from = DistanceTimeList[k - 1], step = (DistanceTimeList[k] - from) / 10;
            for (int i = 1; i <= 10; i++)
                if (TriangleXDist(StartPos, CalcPosition(from + step * i)) > distance) return from + step * i;
        }
        return ImpactTime;
    }

    public override float Calc_Impact_Distance() => StartTime >= EndTime ? 0 : LocalOffset(ImpactTime).Z;

    // --- Heights

    /// <summary>The moments at which the ball passes a height on its way up and down.</summary>
    public bool GetYPosTime(float startY, float targetY, out float t1, out float t2)
    {
        t1 = t2 = -1;
        if (float.IsNaN(startY) || float.IsNaN(Max_Height_Time)) return false;
        float rise = Velocity * MathF.Sin(LHDegree * cfRadian);
        var top = CalcPosition(rise / Gravity);
        if (float.IsNaN(top.X + top.Y + top.Z)) return false;
        if (targetY > top.Y)
        {
            (t1, t2) = (EndTime, 0);
            return true;
        }
        float root = MathF.Sqrt(rise * rise - 2 * Gravity * (targetY - startY));
        (t1, t2) = ((rise - root) / Gravity, (rise + root) / Gravity);
        return !(t1 < 0 || t2 < 0);
    }

    /// <summary>When the ball is low enough to catch: at first, and again before its end.</summary>
    public bool GetCatchableRange(float height, out float start1, out float end1, out float start2, out float end2)
    {
        start1 = start2 = 0;
        end1 = end2 = ImpactTime;
        if (height > GetMaxY()) return true;
        if (!GetYPosTime(StartPos.Y, height, out float t1, out float t2))
        {
            start1 = start2 = -1;
            end1 = end2 = float.MaxValue;
            return false;
        }
        end1 = t1;
        if (ImpactTime < t2) end2 = t1;
        else if (t1 > ImpactTime) end1 = end2 = ImpactTime;
        else start2 = t2;
        return true;
    }

    // --- Contacts

    readonly record struct Contact(float Time, Vector3 Point, Vector3 Direction, Vector3 Normal, MeshAttribute Surface, int TargetID);

    /// <summary>
    /// Finds the first object on these layers in the ball's way. Long rays find the step in which it is hit, short
    /// ones the moment. Objects without an Attribute don't stop the ball, but they hide whatever is behind them, since
    /// a ray ends at the first object.
    /// </summary>
    bool CollisionCheck(int mask, float detailStep, float horizon, out Contact contact)
    {
        contact = default;
        float coarse = horizon / CoarseSteps;
        var from = CalcPosition(0);
        for (int i = 1; i <= CoarseSteps; i++)
        {
            var to = CalcPosition(horizon * i / CoarseSteps);
            if (MatchUtility.IsBallCollideToObject(mask, i == 1 ? from : Before(from, to), to, out _) && Refine(mask, horizon * (i - 1) / CoarseSteps, coarse, MathF.Min(detailStep, coarse / 10), out contact))
                return true;
            from = to;
        }
        return false;
    }

    /// <summary>
    /// A ray doesn't hit anything that is closer to its start than a tenth of a millimetre. So each ray begins a little before the
    /// end of the previous one; otherwise one ball in a thousand would pass through a wall where two rays meet.
    /// </summary>
    static Vector3 Before(Vector3 from, Vector3 to) => from - (to - from).Unit() * 0.001f;

    bool Refine(int mask, float begin, float length, float step, out Contact contact)
    {
        contact = default;
        if (!(step > 0)) return false;
        var from = CalcPosition(begin);
        for (int i = 0; i * step <= length; i++)
        {
            var to = CalcPosition(begin + (i + 1) * step);
            if (MatchUtility.IsBallCollideToObject(mask, begin + i == 0 ? from : Before(from, to), to, out var hit))
            {
                contact = new Contact(begin + i * step, hit.Point, (to - from).Unit(), hit.Normal, hit.Attribute?.m_MeshAttrib ?? MeshAttribute.Max, hit.Attribute?.targetID ?? 0);
                return true;
            }
            from = to;
        }
        return false;
    }

    bool BallCollisionCheck(bool isThrowBall, out Contact contact)
    {
        // A thrown ball passes over the mound: only fences and walls stop it.
        if (!isThrowBall && CollisionCheck(LayerFloor, 0.1f, ImpactTime, out contact) && contact.Surface == MeshAttribute.MD_Mound) return true;
        return CollisionCheck(LayerVisible, 0.01f, ImpactTime, out contact) && contact.Surface != MeshAttribute.Max;
    }

    void HomeRunWallCheck()
    {
        float horizon = Calc_Distance_Time(TriangleXDist(StartPos, ImpactPos));
        if (!float.IsFinite(horizon) || horizon < 0) horizon = ImpactTime;
        if (!CollisionCheck(LayerInvisible, 0.1f, horizon, out var line) || line.Surface != MeshAttribute.HR_HomerunChecker) return;
        // A wall in front of the line keeps the ball in the park.
        if (!CollisionCheck(LayerVisible | LayerInvisible, 0.1f, horizon, out line) || line.Surface != MeshAttribute.HR_HomerunChecker) return;
        Is_Over_HomeRunChecker = true;
        HomeRun_Pos = line.Point;
        Over_HomeRunChecker_Time = line.Time;
    }

    public float GetOverFenceTime() => StartTime + Over_HomeRunChecker_Time;
}
