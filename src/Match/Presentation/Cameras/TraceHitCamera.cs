using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// Follows a batted ball: it turns at once, comes after the ball a moment later with a longer lens, and goes on with the
/// throws.
/// </summary>
public sealed class TraceHitCamera : ACamera
{
    const float MostAside = 47, LowestOnThrow = 3, AboveAim = 2;
    /// <summary>Degrees that show runners and bases as a throw comes in; how fast the lens opens in a second.</summary>
    const float Infield = 31, Opening = 26, Turning = 4;
    static readonly Vector3 middle = new(0, 0, 19);
    /// <summary>The lens for two things at the edges, as a share of the angle between them, and its end.</summary>
    const float Around = 1.35f, Widest = 46;

    Vector3 lookAtTarget;
    CameraTraceData traceData = new();
    float fDelta;
    bool isThrown;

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
        (fDelta, isThrown) = (0, false);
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
        // Once the ball has come in, it matters who is on which base.
        if (isThrown && !isHit) aim = Vector3.Lerp(aim, middle, 0.45f);
        lookAtTarget = aim;
        var goal = aim with { X = Math.Clamp(aim.X, -MostAside, MostAside) };
        float distance = Vector3.Distance(view.CurrentCameraPos(), goal);
        if (distance <= 0) return;
        if (isHit && fDelta < traceData.firstDelay) fDelta += Platform.Flow.Time.Step;
        else
        {
            float step = Platform.Flow.Time.Step * traceData.traceSpeed * (distance <= traceData.slowDistance ? traceData.traceAddSpeed : 1);
            float height = view.GetCurrentCameraData()?.position.Y ?? view.CurrentCameraPos().Y;
            var place = isHit ? new Vector3(goal.X, height * Lowered(goal), goal.Z - traceData.ballCameraGapPosZ) : new Vector3(goal.X, height, goal.Z - traceData.targetCameraGapPosZ);
            view.MoveCamera(BeforePosts(Maths.MoveTowards(view.CurrentCameraPos(), place, step)));
        }
        var look = lookAtTarget with { Y = lookAtTarget.Y + AboveAim };
        if (isHit) view.SetLookAt(Between(look, Instance.Ball.position));
        else TurnTo(look);
    }

    /// <summary>Over the field it goes down to the men, so that wall and bases are behind them; over the stands it can't.</summary>
    float Lowered(Vector3 goal) =>
        Maths.Lerp(1, traceData.traceY, Math.Min((goal.Z - traceData.ballCameraGapPosZ) / 20, 2 - Math.Abs(goal.X) / 25));

    void TurnTo(Vector3 point)
    {
        var stand = view.goCamera!;
        var now = stand.Position + stand.Ahead * Vector3.Distance(stand.Position, point);
        view.SetLookAt(Maths.Lerp(now, point, Turning * Platform.Flow.Time.Step));
    }

    /// <summary>The ball and the place where it comes down belong together: the view goes between them, and the lens holds both.</summary>
    Vector3 Between(Vector3 place, Vector3 ball)
    {
        var eye = view.CurrentCameraPos();
        Vector3 down = Vector3.Normalize(place - eye), up = Vector3.Normalize(ball - eye);
        view.camSmoothFov.least = Math.Min(float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(down, up), -1, 1))) * Around, Widest);
        return eye + down + up;
    }

    public override void UpdateFOV()
    {
        var lens = view.camSmoothFov;
        if (isThrown) lens.least = Maths.MoveTowards(Math.Max(lens.least, view.camera!.fieldOfView), Infield, Opening * Platform.Flow.Time.Step);
        if (lens.duration <= 0) view.camera!.fieldOfView = Math.Max(lens.target, lens.least);
    }

    /// <summary>Moves along with a thrown ball and keeps its direction.</summary>
    void FollowThrow()
    {
        isThrown = true;
        var ball = Instance.Ball.position;
        var place = view.CurrentCameraPos() - (lookAtTarget - ball) with { Y = 0 };
        view.MoveCamera(BeforePosts(place with { Y = Math.Max(place.Y, LowestOnThrow) }));
        lookAtTarget = ball;
    }

    /// <summary>Behind home plate the posts of the stand's roof begin where the shot does: it goes no farther back.</summary>
    static Vector3 BeforePosts(Vector3 place)
    {
        var (at, most) = (new Vector2(place.X, place.Z), Math.Abs(view.GetCurrentCameraData()?.position.Z ?? 0));
        if (at.Y >= 0 || at.Length() <= most) return place;
        at *= most / at.Length();
        return new Vector3(at.X, place.Y, at.Y);
    }
}
