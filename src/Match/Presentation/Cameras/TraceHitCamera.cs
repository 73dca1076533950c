using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// Follows a batted ball: flies to the place where a fielder will have it, and then to whoever has it. During a throw it
/// moves beside the ball and doesn't turn until the throw is caught. The first row of <see cref="CameraTraceTBL"/> says how
/// near it comes and how fast.
/// </summary>
public sealed class TraceHitCamera(GameManager match) : ACamera(match)
{
    /// <summary>
    /// In metres: how far the camera moves to either side, and back towards the stand behind home plate; its least height
    /// during a throw; and how high above the ground it looks.
    /// </summary>
    const float MostAside = 47, MostBack = -32, LeastHeight = 3, AboveGround = 2;
    /// <summary>
    /// How fast it turns to a player who has just got the ball, as a part of the way in a second. He isn't exactly where the
    /// ball was, so the picture would jump if the camera turned at once.
    /// </summary>
    const float Turning = 8;
    /// <summary>
    /// As parts of the way from the middle of the picture to its edge: where a high ball may be, how far the camera turns up
    /// to it in the last second, and how much further for each second before that.
    /// </summary>
    const float Headroom = 0.85f, MostTurn = 0.6f, MoreTurn = 3;
    /// <summary>
    /// In seconds before the ball comes down: from when on the waiting fielder must be in the picture, and when the camera
    /// must have arrived.
    /// </summary>
    const float Waits = 1, Arrives = 0.1f;
    /// <summary>
    /// In metres from home plate. For a ball that comes down nearer than this, the camera stays with the waiting fielder,
    /// because above him there is nothing but sky.
    /// </summary>
    const float Steep = 20;

    CameraTraceData trace = new();
    Vector3 lookAtTarget, ballBefore;
    /// <summary>For how many seconds the camera has only turned so far.</summary>
    float fDelta;

    public override void Setup(SceneObject? target)
    {
        trace = CameraTraceTBL.GetData() ?? trace;
        Utility.CalcHitBallCam(out var place, out float time);
        float near = Of(HitCameraMovementDataType.Distance_Lerp_Min), far = Of(HitCameraMovementDataType.Distance_Lerp_Max);
        float lens = Maths.Lerp(Of(HitCameraMovementDataType.Cam_Fov_Min_Dist), Of(HitCameraMovementDataType.Cam_Fov_Max_Dist), (place.Length() - near) / (far - near));
        view.camSmoothNear.Set(3, 5, Of(HitCameraMovementDataType.Cam_Move_Time_Delay), 0.5f);
        view.camSmoothFov.Set(-1, lens, Of(HitCameraMovementDataType.Cam_Fov_Time_Delay),
            Math.Max(time * Of(HitCameraMovementDataType.Cam_Fov_Time_Rate), Of(HitCameraMovementDataType.Cam_Fov_Time_Min)));
        ballBefore = match.ballMgr.GetBallPos();
        // Somebody may already have caught the ball or thrown it on. Then the shot starts beside it.
        bool isHit = ballType == BallType.HitBall;
        if (!isHit) Move(new(ballBefore.X, view.CurrentCameraPos().Y, ballBefore.Z - trace.targetCameraGapPosZ));
        lookAtTarget = isHit ? Place + AboveGround * Vector3.UnitY : ballBefore;
        Look();
        fDelta = 0;
    }

    static float Of(HitCameraMovementDataType type) => HitCameraMovementTBL.GetData(type);

    public override void UpdateTrace()
    {
        float height = view.GetCurrentCameraData()!.position.Y;
        if (ballType == BallType.HitBall)
        {
            bool isWaiting = fDelta < trace.firstDelay;
            if (isWaiting) fDelta += Time.Step;
            Approach(Place, trace.ballCameraGapPosZ, height * trace.traceY, isWaiting ? 0 : trace.traceSpeed, Left - Arrives);
        }
        else if (view.TargetObj is { } followed && followed == match.ballMgr.ballObject) GoAlong();
        else Approach(view.TargetPos, trace.targetCameraGapPosZ, height, trace.traceSpeed);
        ballBefore = match.ballMgr.GetBallPos();
    }

    /// <summary>Where a fielder will have the ball, or where it comes down if nobody can get it.</summary>
    Vector3 Place => match.gameInfo.hitResult is HitResult.GroundDouble or HitResult.Homerun ? match.ballMgr.ballPhysics!.GetImpactPosition(0) : Utility.GetPosForCam();

    /// <summary>Seconds until the ball comes down or a fielder has it. 0 for a ball that comes down near home plate.</summary>
    float Left => Place.Z < Steep ? 0
        : Math.Min(match.ballMgr.ballPhysics!.GetImpactTime(0), Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER is { SetupDone: true } plan ? plan.Time : float.MaxValue) - Engine.DEFENSE_MANAGER.CurTime;

    /// <summary>
    /// Moves towards a place, which takes at least the given seconds. If the camera came too near too early, it would lose a
    /// high ball.
    /// </summary>
    void Approach(Vector3 aim, float gap, float height, float speed, float seconds = 0)
    {
        var (eye, near) = (view.CurrentCameraPos(), aim with { X = Math.Clamp(aim.X, -MostAside, MostAside) });
        var place = new Vector3(near.X, height, near.Z - gap);
        if (Vector3.Distance(eye, near) <= trace.slowDistance) speed *= trace.traceAddSpeed;
        Move(Maths.MoveTowards(eye, place, Math.Min(speed, Vector3.Distance(eye, place) / Math.Max(seconds, Time.Step)) * Time.Step));
        lookAtTarget = Vector3.Lerp(lookAtTarget, aim + AboveGround * Vector3.UnitY, Turning * Time.Step);
        Look();
    }

    void GoAlong()
    {
        var way = (match.ballMgr.GetBallPos() - ballBefore) with { Y = 0 };
        var place = view.CurrentCameraPos() + way;
        Move(place with { Y = Math.Max(place.Y, LeastHeight) });
        lookAtTarget += way;
        Look();
    }

    static void Move(Vector3 place) => view.MoveCamera(place with { Z = Math.Max(place.Z, MostBack) });

    /// <summary>
    /// Turns after a ball that would leave the picture, which is mostly upwards. When the ball comes down, the camera turns
    /// only so far that the waiting fielder stays in the picture.
    /// </summary>
    void Look()
    {
        var (eye, point) = (view.CurrentCameraPos(), lookAtTarget);
        if (ballType == BallType.HitBall)
        {
            Vector3 there = (point - eye).Unit(), ball = (match.ballMgr.GetBallPos() - eye).Unit();
            float apart = MathF.Acos(Math.Clamp(Vector3.Dot(there, ball), -1, 1)), half = float.DegreesToRadians(view.camera!.fieldOfView / 2);
            float turn = Math.Min(apart - Headroom * half, (MostTurn + MoreTurn * Math.Max(0, Left - Waits)) * half);
            if (turn > 0) point = eye + MathF.Sin(apart - turn) * there + MathF.Sin(turn) * ball;
        }
        view.SetLookAt(point);
    }
}
