using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>
/// Follows a batted ball from the stand behind the plate: it turns at once, climbs with a fly, and closes on the fielder as it comes
/// down. From the first throw on <see cref="ThrowCamera"/> steers.
/// </summary>
public sealed class TraceHitCamera(GameManager match) : FieldCamera(match)
{
    /// <summary>Degrees of the lens at most.</summary>
    const float Widest = 46;
    /// <summary>In heights of a fly, how high it climbs with it: from there ball and fielder are close together, and he can be large.</summary>
    const float OverBall = 1.7f;
    /// <summary>
    /// Where it looks from at a ball that comes down behind or beside the plate, in heights of that ball: above it, towards the mound. The
    /// least such height.
    /// </summary>
    const float Over = 1.9f, Off = 1.6f, LeastHeight = 8;

    readonly ThrowCamera throws = new(match);
    /// <summary>Seconds since the shot began, until it moves; the lens for the ball's distance; how high it climbs with this fly.</summary>
    float fDelta, longest, crest;
    /// <summary>It looks down from the infield: from the stand behind the plate a foul that comes down there or beside it would pass over the picture.</summary>
    bool isAbove;
    bool isThrown;
    /// <summary>After the play an infielder throws the ball on to the next one: the picture stays with the out.</summary>
    bool isDone;

    public override void Setup(SceneObject? target)
    {
        base.Setup(target);
        throws.Setup(target);
        Utility.CalcHitBallCam(out var place, out float time);
        float least = Of(HitCameraMovementDataType.Distance_Lerp_Min), most = Of(HitCameraMovementDataType.Distance_Lerp_Max);
        float share = Math.Clamp((place.Length() - least) / (most - least), 0, 1);
        view.camSmoothNear.Set(3, 5, Of(HitCameraMovementDataType.Cam_Move_Time_Delay), 0.5f);
        longest = float.Lerp(Of(HitCameraMovementDataType.Cam_Fov_Min_Dist), Of(HitCameraMovementDataType.Cam_Fov_Max_Dist), share);
        view.camSmoothFov.Set(-1, longest, Of(HitCameraMovementDataType.Cam_Fov_Time_Delay), Math.Max(time * Of(HitCameraMovementDataType.Cam_Fov_Time_Rate), Of(HitCameraMovementDataType.Cam_Fov_Time_Min)));
        (fDelta, isThrown, isDone, isAbove) = (0, false, false, place.Z < Math.Abs(place.X) / 3);
        if (isAbove)
        {
            view.MoveCamera(place + Math.Max(Top.Y, LeastHeight) * (Over * Vector3.UnitY - Off * place.Unit()));
            view.camSmoothFov.Stop();
        }
        crest = isAbove ? 0 : Top.Y * OverBall;
        view.SetLookAt(new Vector3(0, 1, 3));
    }

    static float Of(HitCameraMovementDataType type) => HitCameraMovementTBL.GetData(type);

    /// <summary>Where the ball is, or where it will turn while it still rises.</summary>
    Vector3 Top => match.ballMgr.ballPhysics is { } flight ? flight.GetPosition(Math.Max(Engine.DEFENSE_MANAGER.CurTime, flight.BallBounce_Array[0].Max_Height_Time)) : match.ballMgr.GetBallPos();

    public override void UpdateTrace()
    {
        isDone |= IsThrownOn;
        if (isDone) return;
        if (isThrown) throws.UpdateTrace();
        else if (ballType == BallType.HitBall) FollowHit();
        else if (match.gameInfo.hitResult == HitResult.GroundDouble) AwaitBases();
        else if (IsIdle) Rest();
        else if (view.TargetObj != match.ballMgr.ballObject) FollowFielder();
        else if (ballType == BallType.LoseBall) FollowLost();
        else BeginThrow();
    }

    public override void UpdateFOV()
    {
        if (isThrown) throws.UpdateFOV();
        else base.UpdateFOV();
    }

    bool IsThrownOn => ballType == BallType.ThrowBall && Engine.DEFENSE_MANAGER.THROW_MANAGER is { Player.isInfielder: true, IsRounding: var isRounding }
        && (isRounding || match.GetGameState() == GameStateType.TurnEnd);

    // --- The ball is on its way from the bat

    void FollowHit()
    {
        // What goes over the fence is seen to come down there, with the lens for its distance.
        bool isGone = match.gameInfo.hitResult is HitResult.GroundDouble or HitResult.Homerun;
        lookAtTarget = isGone ? match.ballMgr.ballPhysics?.GetImpactPosition(0) ?? default : Utility.GetPosForCam();
        if (fDelta < traceData.firstDelay) fDelta += Platform.Flow.Time.Step;
        else GoBehind(lookAtTarget, traceData.ballCameraGapPosZ);
        if (!isGone) CloseOn(lookAtTarget + AboveGround);
        view.SetLookAt(WithFielder(lookAtTarget + AboveGround));
    }

    /// <summary>The middle of the ball, the place where it comes down, and him who runs there: as it falls the picture closes on him.</summary>
    Vector3 WithFielder(Vector3 place)
    {
        var man = Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER is { SetupDone: true, CatchPlayer: { } player } ? player.FootStepPos + AboveGround : place;
        var (middle, lens) = Hold(match.ballMgr.GetBallPos(), place with { Y = 0 }, man);
        view.camSmoothFov.least = Math.Min(lens, Widest);
        return middle;
    }

    void CloseOn(Vector3 place) => view.camSmoothFov.target = Math.Min(longest, LensFor(AroundMan, place));

    /// <summary>From home plate's side, so that wall and stands are behind him who catches the ball.</summary>
    void GoBehind(Vector3 aim, float gap)
    {
        if (isAbove) return;
        var now = view.CurrentCameraPos();
        float speed = traceData.traceSpeed * (Vector3.Distance(now, aim) <= traceData.slowDistance ? traceData.traceAddSpeed : 1);
        Go(Step(now, aim - (aim with { Y = 0 }).Unit() * gap, speed));
    }

    /// <summary>It climbs with a fly, but no higher once that has come down.</summary>
    void Go(Vector3 place) =>
        MoveTo(place, Math.Max(Lowest(place), ballType == BallType.HitBall ? crest : Math.Min(crest, view.CurrentCameraPos().Y)));

    // --- It has come down

    void FollowFielder()
    {
        lookAtTarget = view.TargetPos;
        GoBehind(lookAtTarget, traceData.targetCameraGapPosZ);
        CloseOn(lookAtTarget + AboveGround);
        view.SetLookAt(Turned(lookAtTarget + AboveGround));
    }

    /// <summary>It has got away from a fielder: he stays in the picture, near enough to be seen getting up and going after it.</summary>
    void FollowLost()
    {
        var ball = match.ballMgr.GetBallPos();
        Go(view.CurrentCameraPos() + (ball - lookAtTarget) with { Y = 0 });
        lookAtTarget = ball;
        view.SetLookAt(Turned(WithFielder(ball)));
    }

    /// <summary>
    /// A fly has been caught, nobody is on base, and the ball isn't thrown to one: how it comes back matters to nobody, and the picture
    /// stays with him who has caught it.
    /// </summary>
    bool IsIdle => match.gameInfo.hitResult == HitResult.FlyOut
        && Engine.DEFENSE_MANAGER is { HIT_CATCH_MANAGER: { PlayDone: true } caught, THROW_MANAGER.Info.TargetBase: MBaseType.None or MBaseType.Relay } defense
        && defense.BallHavePlayer != caught.CatchPlayerRole && (Engine.INFO_CONTAINER.outCount > 2 || AIFunc.GetRunnerCount(RunnerCountType.alive) == 0);

    void Rest()
    {
        lookAtTarget = match.ballMgr.GetBallPos();
        view.camSmoothFov.Stop();
        view.camSmoothFov.target = view.camera!.fieldOfView;
    }

    /// <summary>Where a ball has bounced out the picture stays until the runners have been given their bases; a cut shows them there.</summary>
    void AwaitBases()
    {
        if (match.GetGameState() == GameStateType.Control) return;
        isThrown = true;
        throws.BeginAtBases();
    }

    void BeginThrow()
    {
        isThrown = true;
        throws.Begin(lookAtTarget, isAbove);
        throws.UpdateTrace();
    }
}
