using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// Follows a batted ball: it turns at once, comes after the ball a moment later with a longer lens, and goes on with the
/// throws.
/// </summary>
public sealed class TraceHitCamera : ACamera
{
    const float MostAside = 47, LowestOnThrow = 3, AboveAim = 2;

    Vector3 lookAtTarget;
    CameraTraceData traceData = new();
    float fDelta;

    public override void Setup(SceneObject? target)
    {
        traceData = CameraTraceTBL.GetData() ?? traceData;
        Utility.CalcHitBallCam(out var place, out float time);
        float least = Of(HitCameraMovementDataType.Distance_Lerp_Min), most = Of(HitCameraMovementDataType.Distance_Lerp_Max);
        float share = Math.Clamp((place.Length() - least) / (most - least), 0, 1);
        view.camSmoothNear.Set(3, 5, Of(HitCameraMovementDataType.Cam_Move_Time_Delay), 0.5f);
        view.camSmoothFov.Set(-1, float.Lerp(Of(HitCameraMovementDataType.Cam_Fov_Min_Dist), Of(HitCameraMovementDataType.Cam_Fov_Max_Dist), share),
            Of(HitCameraMovementDataType.Cam_Fov_Time_Delay), Math.Max(time * Of(HitCameraMovementDataType.Cam_Fov_Time_Rate), Of(HitCameraMovementDataType.Cam_Fov_Time_Min)));
        view.SetLookAt(new Vector3(0, 1, 3));
        fDelta = 0;
    }

    static float Of(HitCameraMovementDataType type) => HitCameraMovementTBL.GetData(type);

    public override void UpdateTrace()
    {
        bool isHit = ballType == BallType.HitBall;
        if (!isHit && view.TargetObj != null && view.TargetObj == Instance.gameMgr?.ballMgr.ballObject)
        {
            FollowThrow();
            return;
        }
        var aim = Instance.MatchInfo.hitResult is HitResult.GroundDouble or HitResult.Homerun ? Instance.Ball.GetImpactPosition(0)
            : isHit ? Utility.GetPosForCam() : view.TargetPos;
        lookAtTarget = aim;
        var goal = aim with { X = Math.Clamp(aim.X, -MostAside, MostAside) };
        float distance = Vector3.Distance(view.CurrentCameraPos(), goal);
        if (distance <= 0) return;
        if (isHit && fDelta < traceData.firstDelay) fDelta += Platform.Flow.Time.Step;
        else
        {
            float step = Platform.Flow.Time.Step * traceData.traceSpeed * (distance <= traceData.slowDistance ? traceData.traceAddSpeed : 1);
            float height = view.GetCurrentCameraData()?.position.Y ?? view.CurrentCameraPos().Y;
            var place = isHit ? new Vector3(goal.X, height * traceData.traceY, goal.Z - traceData.ballCameraGapPosZ) : new Vector3(goal.X, height, goal.Z - traceData.targetCameraGapPosZ);
            view.MoveCamera(Towards(view.CurrentCameraPos(), place, step));
        }
        // The place where it comes down leads the way; a high ball would leave the picture above it.
        float lift = isHit ? (view.GetCurrentCameraData()?.offset.Y ?? 0) * Math.Max(Instance.Ball.position.Y, 0) : 0;
        view.SetLookAt(lookAtTarget with { Y = lookAtTarget.Y + AboveAim + lift });
    }

    /// <summary>Moves along with a thrown ball and keeps its direction.</summary>
    void FollowThrow()
    {
        var ball = Instance.Ball.position;
        var place = view.CurrentCameraPos() - (lookAtTarget - ball) with { Y = 0 };
        view.MoveCamera(place with { Y = Math.Max(place.Y, LowestOnThrow) });
        lookAtTarget = ball;
    }

    static Vector3 Towards(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        float length = way.Length();
        return length <= step ? to : from + way * (step / length);
    }
}
