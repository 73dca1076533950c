using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// Follows a batted ball from the stand behind the plate: it stays there, turns to the fielder, and closes on him as he and the ball come
/// together. From the first throw on <see cref="ThrowCamera"/> steers.
/// </summary>
public class TraceHitCamera(GameManager match) : FieldCamera(match)
{
    /// <summary>Metres above the field: so low that an outfielder has wall and crowd behind him, so high that no infielder stands before him.</summary>
    const float Height = 13;
    /// <summary>For a fly that nobody catches it goes as high as the ball, which has trees and stands behind it rather than the sky. The most for each metre to where it comes down.</summary>
    const float Steepest = 0.4f;
    /// <summary>
    /// Degrees with which it begins at least, so that one sees where on the field the play is, and how many there may be for each
    /// second until somebody has the ball: who has it at once is large from the begin.
    /// </summary>
    const float First = 25, EachSecond = 20;
    /// <summary>Seconds for which one still sees where a ball has bounced out.</summary>
    const float LookAfter = 0.8f;

    readonly BallPicture picture = new(match);
    readonly ThrowCamera throws = new(match);
    readonly RoundingCamera rounding = new(match);
    bool isThrown;
    /// <summary>Seconds since a ball has bounced out.</summary>
    float sinceOut;
    /// <summary>After the play an infielder throws the ball on to the next one: the picture stays with the out.</summary>
    bool isDone;
    /// <summary>Who is seen from near by then.</summary>
    DPlayer? maker;
    /// <summary>Whether he who has caught a fly is seen from near by; null until then.</summary>
    bool? isNear;

    public override void Setup(SceneObject? target)
    {
        base.Setup(target);
        throws.Setup(target);
        rounding.Setup(target);
        Utility.CalcHitBallCam(out var place, out _);
        picture.Setup(place);
        view.camSmoothNear.Set(3, 5, HitCameraMovementTBL.GetData(HitCameraMovementDataType.Cam_Move_Time_Delay), 0.5f);
        (isThrown, isDone, maker, isNear, sinceOut) = (false, false, null, null, 0);
        view.MoveCamera(view.CurrentCameraPos() with { Y = HeightFor(place) });
        if (picture.FlyBehind is { } flight)
        {
            Cut(picture.UnderFly(flight));
            return;
        }
        var (aim, lens) = picture.WithBall(0);
        float left = Engine.DEFENSE_MANAGER is { HIT_CATCH_MANAGER: { SetupDone: true, Time: var end }, CurTime: var now } ? end - now : 1;
        Cut((aim, Math.Max(lens, Math.Min(First, left * EachSecond))));
    }

    float HeightFor(Vector3 landing)
    {
        const float lower = 0.7f;
        float top = match.ballMgr.ballPhysics?.BallBounce_Array[0].GetMaxY() ?? 0;
        // Behind him who waits for it are the wall and the crowd rather than grass.
        if (!picture.IsBehind && Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.IsFly) top *= lower;
        float most = Vector3.Distance(view.CurrentCameraPos() with { Y = 0 }, landing) * Steepest;
        return Math.Max(Math.Min(top, most), Height);
    }

    /// <summary>Of the pictures of a play the first that is due is on.</summary>
    public override void UpdateTrace()
    {
        if ((maker ??= Maker) is { } player && StayWith(player)) return;
        isDone |= IsThrownOn;
        if (isDone) return;
        if (isThrown) throws.UpdateTrace();
        else if (picture.FlyBehind is { } flight) Steer(picture.UnderFly(flight));
        else if (throws.IsWinnerDue) BeginThrow();
        else if (rounding.IsDue) rounding.UpdateTrace();
        else if (rounding.End()) Cut(picture.WithBall(0));
        else if (ballType is BallType.HitBall or BallType.LooseBall) Steer(picture.WithBall(BallPicture.Ahead));
        else if (match.gameInfo.hitResult == HitResult.GroundDouble) AwaitBases();
        else if (IsIdle) StayWithCatcher(Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPlayer!);
        else if (view.TargetObj != match.ballMgr.ballObject && !ComingThrow.IsWindingUp && !throws.IsTimeForRunner) Steer(picture.Catcher(view.TargetPos));
        else BeginThrow();
    }

    /// <summary>
    /// After an out in the infield the ball only goes around it. One sees him who has made the play: after a fly as he throws, else as the ball is about to
    /// come to the next one.
    /// </summary>
    DPlayer? Maker
    {
        get
        {
            const float before = 0.35f;
            if (!match.isWatched || match.GetGameState() != GameStateType.Control || Engine.DEFENSE_MANAGER is not
                { HIT_CATCH_MANAGER: { PlayDone: true, CatchPlayer: { } catcher }, THROW_CATCH_MANAGER: { SetupDone: true, Info.IsRounding: true } receive } defense || !IsInInfield(catcher)) return null;
            float time = match.gameInfo.hitResult == HitResult.FlyOut ? defense.THROW_MANAGER.Info.BallStartTime : receive.Time;
            return time - defense.CurTime is > 0 and < before ? catcher : null;
        }
    }

    bool IsThrownOn => ballType == BallType.ThrowBall && Engine.DEFENSE_MANAGER.THROW_MANAGER is { Player: var thrower, IsRounding: var isRounding } && IsInInfield(thrower)
        && (isRounding || match.GetGameState() == GameStateType.TurnEnd);

    /// <summary>
    /// A fly has been caught, and nobody is on base, that was the last out, or an infielder has it, who throws to no base: how the ball comes back
    /// matters to nobody, and the picture stays with him who has caught it.
    /// </summary>
    bool IsIdle => match.gameInfo.hitResult == HitResult.FlyOut
        && Engine.DEFENSE_MANAGER is { CurTime: var now, HIT_CATCH_MANAGER: { PlayDone: true, Time: var caught, CatchPlayer: var catcher }, THROW_MANAGER.Info.TargetBase: MBaseType.None or MBaseType.Relay } && now - caught > CatchSeen
        && (Engine.INFO_CONTAINER.outCount > 2 || AIFunc.IsEmptyRunner() || match.isWatched && IsInInfield(catcher));

    /// <summary>Who has gone far out for a fly throws it in like an outfielder.</summary>
    static bool IsInInfield(DPlayer? player) => player is { isInfielder: true } && player.FootStepPos.Length() < OutfieldFrom;

    /// <summary>Seconds for which one sees a catch before anything else.</summary>
    const float CatchSeen = 0.65f;

    /// <summary>Where a ball has bounced out the picture stays for a moment; a cut shows how the runners come to their bases.</summary>
    void AwaitBases()
    {
        if ((sinceOut += Time.Step) < LookAfter) return;
        isThrown = true;
        throws.ShowRunners();
    }

    /// <summary>
    /// From near by, if one sees his face there. An infielder who only gets rid of the ball does so in the wide picture.
    /// </summary>
    void StayWithCatcher(DPlayer catcher)
    {
        const float facing = 0.5f;
        var man = catcher.FootStepPos;
        isNear ??= !picture.IsBehind && (Engine.INFO_CONTAINER.outCount > 2 || !catcher.isInfielder) && Vector3.Dot(catcher.forwardVector(), ((view.CurrentCameraPos() - man) with { Y = 0 }).Unit()) > facing;
        if (isNear != true || !StayWith(catcher)) Steer(picture.Catcher(man));
    }

    void BeginThrow()
    {
        isThrown = true;
        throws.Begin(this, picture.IsBehind);
        throws.UpdateTrace();
    }
}
