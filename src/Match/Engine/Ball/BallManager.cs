using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

public enum BallType { PitchBall, ThrowBall, HitBall, CatchBall, DirectionThrowBall, LooseBall, None }

/// <summary>The one ball of a match: its object, what it is doing, and how it is launched.</summary>
public sealed partial class BallManager
{
    /// <summary>
    /// If no flight can be calculated for a launch, it is tried again up to this many times, one degree higher each time.
    /// </summary>
    const int MostTries = 90;
    const float PitchHeight = 0.8f;

    readonly record struct Look(bool Trail, bool? Shadow, bool Mark, bool? Spin, float Scale);

    SceneObject? ballShadow, ballIndicator, ballTrail, ballParent;
    IBallSpin? ballAnimation;
    IBallTrail? trail;
    Vector3[] points = [];

    public SceneObject? ballObject { get; private set; }
    public BallPhysics? ballPhysics { get; private set; }
    public BallType ballType { get; private set; } = BallType.None;
    public Spline? splineBall { get; private set; }
    /// <summary>Where the pitch crosses the plane of the plate.</summary>
    public Vector2 splineZeroPos { get; private set; }
    /// <summary>The part of its way that the pitch has covered, and the seconds for which it has flown.</summary>
    public float pitchRatio { get; private set; }
    public float pitchTiming { get; private set; }
    public float throwDistance { get; private set; }
    /// <summary>Seconds after which a thrown ball disappears; -1 for never.</summary>
    public float DestroyTime { get; private set; } = -1;
    public SceneObject? catchPlayerTransform { get; private set; }

    public void Initialize()
    {
        ballObject = GameWorld.Current.Find("BaseBall");
        if (ballObject == null) return;
        ballParent = ballObject.Parent;
        ballParent?.ExpectChildren(1);
        ballTrail = ballObject.Find("Eff_Trail_1");
        trail = ballTrail?.Get<IBallTrail>();
        if (ballTrail != null) ballTrail.Active = false;
        ballShadow = ballObject.Find("SHProjector");
        ballIndicator = ballObject.Find("BallPos");
        ballAnimation = ballObject.GetBelow<IBallSpin>();
        ballPhysics = ballObject.GetOrAdd<BallPhysics>();
        ballPhysics.Initialize();
        SetBallType(BallType.None);
        splineBall = new Spline();
        throwDistance = PitchingDistance;
    }

    static float PitchingDistance => DefaultCommonTBL.GetData(DefaultCommonData.Pitching_Distance);

    public void SetReportCallBack(BallReportCallBack? callback) => ballPhysics?.SetReportFunction(callback);

    /// <summary>Called for each drawn frame. Moves the mark below the ball until the ball comes down.</summary>
    public void Update()
    {
        if (ballPhysics is not { } flight) return;
        if (ballType == BallType.HitBall && flight.ActionTime <= flight.LiveTime && ballIndicator is { Active: true })
        {
            if (flight.IsImpacted) ballIndicator.Active = false;
            else UpdateBallIndicator();
        }
    }

    /// <summary>For a dead ball that may still be in the air: its mark would otherwise lie on the ground in the next scene.</summary>
    public void HideBallIndicator()
    {
        if (ballIndicator != null) ballIndicator.Active = false;
    }

    public void UpdateBallIndicator()
    {
        if (ballObject == null || ballIndicator == null) return;
        var ball = ballObject.Position;
        if (ballIndicator.Get<IBallMark>() is { } mark) mark.Size = Maths.Lerp(0.5f, 8, MathF.Min(ball.Y, 50) / 50);
        ballIndicator.Position = ball with { Y = 5 };
    }

    /// <summary>Called in each tick, before anything reads the position of the ball.</summary>
    public void FixedUpdate(float deltaTime)
    {
        if (ballPhysics is not { } flight) return;
        flight.UpdatePosition(deltaTime);
        if (ballType == BallType.ThrowBall && DestroyTime > 0 && DestroyTime < flight.ActionTime) SetBallType(BallType.None);
    }

    // --- What the ball is doing

    static Look LookOf(BallType type) => type switch
    {
        BallType.PitchBall => new(false, true, false, true, 1.2f),
        BallType.ThrowBall or BallType.LooseBall => new(true, true, false, true, 1.3f),
        BallType.HitBall => new(true, true, true, true, 1.3f),
        BallType.CatchBall => new(false, false, false, false, 0.8f),
        BallType.DirectionThrowBall => new(false, true, false, true, 1),
        _ => new(false, null, false, null, 1),
    };

    public void SetBallType(BallType type, SceneObject? parent = null)
    {
        ballType = type;
        catchPlayerTransform = null;
        if (ballObject == null) return;
        SetParent(parent);
        var look = LookOf(type);
        ballObject.Active = type != BallType.None;
        if (ballTrail != null) ballTrail.Active = look.Trail;
        if (ballShadow != null && look.Shadow is { } shadow) ballShadow.Active = shadow;
        if (ballIndicator != null) ballIndicator.Active = look.Mark;
        if (look.Spin is { } spin) ballAnimation?.Spin(spin);
        ballObject.LocalScale *= look.Scale;
        if (type == BallType.CatchBall) ballPhysics?.Initialize();
    }

    /// <summary>Puts the ball into a hand or glove, or without one back to its own place in the scene.</summary>
    public void SetParent(SceneObject? parent)
    {
        if (ballObject == null) return;
        ballObject.SetParent(parent ?? ballParent, keepWorldPlace: parent == null);
        if (parent != null) ballObject.LocalPosition = Vector3.Zero;
        ballObject.LocalScale = Vector3.One;
        ballObject.LocalRotation = Quaternion.Identity;
    }

    public void DestroyBall() => SetBallType(BallType.None);

    public void Reset()
    {
        SetBallType(BallType.None);
        if (ballObject != null) ballObject.Position = Vector3.Zero;
        ResetPhysics();
    }

    public void ResetPhysics() => ballPhysics?.Initialize();

    public void OnHit(Vector3 point) => Place(BallType.HitBall, point);
    public void OnLooseBall(Vector3 point) => Place(BallType.LooseBall, point);

    void Place(BallType type, Vector3 point)
    {
        SetBallType(type);
        if (ballObject != null) ballObject.Position = point;
    }

    public Vector3 GetBallPos() => ballObject?.Position ?? Vector3.Zero;

    /// <summary>Puts the ball into a hand or glove, and points the camera at whoever has it.</summary>
    public void CatchTheBall(SceneObject holder, SceneObject? catcher)
    {
        SetBallType(BallType.CatchBall, holder);
        catchPlayerTransform = catcher;
        if (catcher != null) Engine.CALLBACK_MANAGER.OnSetCamTarget(catcher);
    }

    // --- Launches

    /// <summary>Launches a batted or loose ball. Its type has been set by <see cref="OnHit"/> or <see cref="OnLooseBall"/>.</summary>
    public bool MakeHitBall(Vector3 point, float LH, float LR, float hitForce, bool slice = false, float sliceAngle = 0, float slicePoint = 0)
    {
        if (ballPhysics is not { } flight) return false;
        flight.Initialize();
        flight.IsAIRResist = true;
        flight.LRDegree = LR;
        flight.Rotate = Turn.FromEuler(0, LR, 0);
        flight.SetSlice(slice, sliceAngle, slicePoint);
        bool flies = Launch(flight, point, LH, hitForce, converted: false, isThrowBall: false);
        trail?.Clear();
        return flies;
    }

    /// <summary>Throws the ball in a direction; the force is mass times speed.</summary>
    public bool MakeThrowBall(Vector3 point, Vector3 direction, float LH, float force, bool airResist) =>
        Throw(BallType.ThrowBall, point, direction, LH, force, airResist);

    public bool MakeDirectionalThrowBall(Vector3 point, Vector3 direction, float LH, float force) =>
        Throw(BallType.DirectionThrowBall, point, direction, LH, force, airResist: false);

    bool Throw(BallType type, Vector3 point, Vector3 direction, float LH, float force, bool airResist)
    {
        trail?.Clear();
        DestroyTime = -1;
        Place(type, point);
        if (ballPhysics is not { } flight) return false;
        flight.Initialize();
        flight.IsAIRResist = airResist;
        flight.Rotate = Turn.Look(direction);
        return Launch(flight, point, LH, force, converted: true, isThrowBall: true);
    }

    /// <summary>
    /// No flight can be calculated for a ball that is hit straight into the ground, so it is tried again a little higher.
    /// </summary>
    static bool Launch(BallPhysics flight, Vector3 point, float LH, float force, bool converted, bool isThrowBall)
    {
        flight.Mass = BallPhysicsUtil.cfBallMass;
        flight.StartPos = point;
        for (int i = 0; i < MostTries; i++, LH++)
        {
            flight.LHDegree = LH;
            if (flight.AddForce(force, converted, isThrowBall)) return true;
        }
        flight.Initialize();
        Log.Error($"[BALL] no flight from {point} with force {force}; the ball stays where it is");
        return false;
    }

    // --- Pitches

    /// <summary>
    /// The curve of a pitch from the hand to the point where it is aimed. The ratio is its speed: 0 for the slowest pitch
    /// of this kind, 1 for the fastest.
    /// </summary>
    public Spline? BuildSplinePoint(BallData ballData, float ratio, Vector3 begin, Vector3 end, bool isAI)
    {
        SetBallType(BallType.PitchBall);
        if (ballObject == null) return null;
        var spline = Build(ballObject, throwDistance, ballData, ratio, begin, end);
        ballObject.Position = spline.FindPosition(0.05f);
        return spline;
    }

    /// <summary>The same curve for a preview. It replaces the curve of a pitch that is under way.</summary>
    public Spline? BuildSplinePoint_Sample(BallData ballData, float ratio, Vector3 begin, Vector3 end)
    {
        if (splineBall == null) return null;
        var sample = new SceneObject("Sample");
        var spline = Build(sample, throwDistance, ballData, ratio, begin, end);
        sample.DestroyNow();
        return spline;
    }

    Spline Build(SceneObject ball, float distance, BallData data, float ratio, Vector3 begin, Vector3 end)
    {
        pitchRatio = pitchTiming = 0;
        if (points.Length < data.count) points = new Vector3[data.count];
        for (int i = 0; i < data.count; i++) points[i] = Maths.Lerp(data.SPMin[i], data.SPMax[i], ratio);
        var spline = splineBall!;
        spline.Initialize(data.count, points);
        spline.SetRatio(ratio);
        spline.SetApplyRotate(true);

        // First the pitch starts from the middle. The distance by which it then misses the hand shows where it has to start.
        Aim(new Vector3(0, 0, begin.Z));
        var off = begin - spline.FindPosition(0);
        Aim(new Vector3(off.X, off.Y, begin.Z + off.Z));
        splineZeroPos = new Vector2(end.X, end.Y);
        return spline;

        void Aim(Vector3 start)
        {
            ball.Position = new Vector3(start.X, start.Y + PitchHeight, distance);
            ball.LookAt(end);
            spline.SetStartPos(start);
            spline.SetRotation(ball.Rotation);
        }
    }

    /// <summary>
    /// The part of its way after which a pitch is <paramref name="z"/> metres in front of the plate, or 1 if it doesn't get there.
    /// </summary>
    public float PartTo(float z)
    {
        float before = 0, beyond = 1;
        for (int i = 0; i < 16; i++)
        {
            float middle = (before + beyond) / 2;
            if (splineBall!.FindPosition(middle).Z > z) before = middle;
            else beyond = middle;
        }
        return beyond;
    }

    /// <summary>
    /// The position of the pitch after a part of its way. A pitch that would go below the ground slides along it instead.
    /// </summary>
    public Vector3 PitchAt(float part)
    {
        var place = splineBall!.FindPosition(part);
        return place with { Y = MathF.Max(place.Y, BallBody.Radius) };
    }

    /// <summary>Where a pitch ends, in metres from the plate: the bat can't reach it any more, and the catcher has it.</summary>
    public const float MittZ = -1;

    public void UpdateBallLocation(float time, float flightTime)
    {
        if (ballType != BallType.PitchBall || pitchRatio >= 1 || ballObject == null) return;
        pitchRatio = time / flightTime;
        pitchTiming = time;
        var (before, place) = (ballObject.Position, PitchAt(pitchRatio));
        // In a single tick, it would fly through the catcher before he has it.
        if (place.Z < MittZ && before.Z > MittZ) place = Vector3.Lerp(before, place, (before.Z - MittZ) / (before.Z - place.Z));
        ballObject.Position = place;
    }
}
