using System.Numerics;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>Steers the camera while a shot of its kind is on.</summary>
public abstract class ACamera(GameManager match)
{
    public const float defaultTargetY = 0.9f;

    protected static GameCamera view => GameCamera.Inst;
    protected GameManager match { get; } = match;
    protected BallType ballType => match.ballMgr.ballType;

    /// <summary>Degrees of the lens that shows so many metres of height at a place.</summary>
    protected static float LensFor(float height, Vector3 place) => Sight.Lens(new(0, height / 2 / Vector3.Distance(view.CurrentCameraPos(), place)));

    /// <summary>Its shot begins.</summary>
    public virtual void Setup(SceneObject? target) { }
    /// <summary>Each tick, before <see cref="UpdateFOV"/>.</summary>
    public virtual void UpdateTrace() { }
    public virtual void UpdateFOV() { }
    public virtual void UpdateMoveCamera() { }
}

/// <summary>Turns after its target.</summary>
public sealed class TraceTargetCamera(GameManager match) : ACamera(match)
{
    /// <summary>Metres to an infielder in the shot of a substitution.</summary>
    const float Infielder = 20;

    public override void Setup(SceneObject? target)
    {
        view.SetSmoothLookAt(target);
        // Where the shot has no place of its own for him, he is in its middle from the first picture on.
        if (target != null && view.GetCurrentCameraData()?.offset == Vector3.Zero) view.SetLookAt(target);
        // Who has run straight through the base still runs on, away from it.
        beside = new(view.cameraType == CameraType.Hitter_base1 && target?.Position.X < Utility.GetBasePos(MBaseType.Base1).X ? target : null);
        if (beside.Value is { } man) view.SetLookAt(LookBeside(man));
        if (view.cameraType != CameraType.Change_Defence || target == null || view.camera is not { } camera) return;
        // A new outfielder stands three times as far away, and is to be seen as well.
        float far = Vector3.Distance(camera.Object.Position, target.Position) / Infielder;
        if (far <= 1) return;
        camera.fieldOfView /= far;
        view.SetLookAt(target);
    }

    /// <summary>Whoever walks back to first base is seen with it, whoever takes the ball meanwhile.</summary>
    Kept<SceneObject> beside;

    public override void UpdateTrace()
    {
        if (beside.Value is { } man) LookBeside(man);
    }

    /// <summary>The middle between him and the base: as he comes to it the picture doesn't go on to the umpire and the coach beyond.</summary>
    static Vector3 LookBeside(SceneObject man)
    {
        var beside = (Utility.GetBasePos(MBaseType.Base1) - man.Position) with { Y = 0 } / 2;
        view.camLookAt.SetOffset(beside);
        return man.Position + beside;
    }
}

/// <summary>Takes up the ball of a far home run after the scene of him who has hit it, and follows it as any other.</summary>
public sealed class HomerunCamera(GameManager match) : TraceHitCamera(match);

/// <summary>Looks where runner and glove meet: at the base to which the ball is thrown, else at the ground below the ball. After one that gets away there it turns, and stays with it.</summary>
public sealed class StealDefenseCamera(GameManager match) : ACamera(match)
{
    /// <summary>
    /// The part of the runner's way between the middle of the picture and the base: while he comes it is half-way to him, but no farther than the
    /// second. With the first he slides there, and the umpire stands.
    /// </summary>
    const float Slide = 0.08f, Farthest = 0.2f;
    /// <summary>The part of the way to the lost ball that it turns in a second.</summary>
    const float Turn = 2.5f;
    /// <summary>Metres from the lower to the upper edge: while he comes, and when he slides to second base, whose umpire stands on his side of it.</summary>
    const float High = 6.6f, Near = 5;

    Vector3 aim;
    float high;

    public override void Setup(SceneObject? target)
    {
        high = High;
        if (target != null) Look(target.Position);
    }

    public override void UpdateTrace()
    {
        var place = view.TargetPos;
        if (IsBallSought) place = Vector3.Lerp(aim, place, Turn * Platform.Flow.Time.Step);
        else if (Engine.DEFENSE_MANAGER.THROW_MANAGER is { SetupDone: true, Info.TargetBase: >= MBaseType.Base2 and <= MBaseType.BaseH and var goal })
        {
            float before = Math.Clamp(WayLeft(goal) / 2, Slide, Farthest);
            place = Vector3.Lerp(Utility.GetBasePos(goal), Utility.GetBasePos(goal - 1), before);
            if (goal == MBaseType.Base2) high = Platform.Base.Maths.Lerp(Near, High, (before - Slide) / (Farthest - Slide));
        }
        Look(place);
    }

    /// <summary>The ball has got away, and the umpire beside the base has been seen to call the thief safe.</summary>
    static bool IsBallSought
    {
        get
        {
            const float called = 1.1f;
            var defense = Engine.DEFENSE_MANAGER;
            return defense.THROW_CATCH_MANAGER is { PlayDone: true, Info: { IsCatchMiss: true } receive } && defense.CurTime - receive.ActionTime > called;
        }
    }

    /// <summary>The part of his way that the thief still has before him.</summary>
    static float WayLeft(MBaseType goal) => AIFunc.GetBaseAheadRunner(goal, false) is { } thief
        ? Vector3.Distance(thief.GetFootStepPos(), Utility.GetBasePos(goal)) / Vector3.Distance(Utility.GetBasePos(goal - 1), Utility.GetBasePos(goal)) : 0;

    void Look(Vector3 place)
    {
        view.SetLookAt(aim = place with { Y = defaultTargetY });
        view.camera!.fieldOfView = LensFor(high, aim);
    }
}

/// <summary>Walks behind the batter, on the line from its target through him.</summary>
public sealed class BatterLinkCamera(GameManager match) : ACamera(match)
{
    const float Behind = 5, Height = 1.5f, Time = 0.1f;

    public override void Setup(SceneObject? target) => view.SetSmoothLookAt(target);

    public override void UpdateTrace()
    {
        if (Engine.GetActor(E_PLAYER_POSITION.ePP_BATTER)?.model?.neck is not { } batter) return;
        var neck = batter.Position;
        var on = neck + Vector3.Normalize(neck - view.TargetPos) * Behind;
        view.camMove.Set(on with { Y = Height }, 0, Time);
    }
}

/// <summary>The pitch has got away from the catcher: it goes after the ball, and once somebody has it, cuts to the runner who has used that.</summary>
public sealed class WildPitchCamera(GameManager match) : ACamera(match)
{
    const float Height = 2;
    /// <summary>Metres from the lower to the upper edge round the runner.</summary>
    const float AroundRunner = 8;
    static readonly Vector3 begin = new(0, Height, 3);

    public override void Setup(SceneObject? target)
    {
        Utility.CalcWildPitchCam(out var place, out _);
        view.camPosLook.Set(begin, place, 0, 1);
    }

    public override void UpdateTrace()
    {
        bool isHeld = Engine.DEFENSE_MANAGER.BallHavePlayer != E_PLAYER_POSITION.ePP_NONE && ballType != BallType.ThrowBall;
        if (isHeld && Runner is { } runner)
        {
            var place = runner.GetFootStepPos() with { Y = defaultTargetY };
            view.camPosLook.Stop();
            view.SetLookAt(place);
            view.camera!.fieldOfView = LensFor(AroundRunner, place);
        }
        // The pitcher gets a new ball from the plate while the old one still rolls: the shot doesn't jump from one to the other.
        else if (match.GetGameState() != GameStateType.TurnEnd)
        {
            view.camPosLook.target = match.ballMgr.GetBallPos() with { Y = Height };
            if (view.camPosLook.duration <= 0) view.SetLookAt(view.camPosLook.target);
        }
    }

    /// <summary>The foremost who is on the way to another base or has come there.</summary>
    static RunnerAI? Runner
    {
        get
        {
            for (int i = 3; i > 0; i--)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false } runner && runner.targetBase > runner.startBase) return runner;
            return null;
        }
    }
}

/// <summary>A third strike that wasn't caught: steps back and up, until the way to first base is in the picture.</summary>
public sealed class NotOutCamera(GameManager match) : ACamera(match)
{
    public override void Setup(SceneObject? target)
    {
        view.camPosLook.Set(new(0, 1, 1), new(0, 2, 10), 0, 2);
        view.camMove.Set(new(0, 15, -15), 0.5f, 2);
        view.camSmoothFov.Set(-1, 25, 0.5f, 2);
    }

    public override void UpdateTrace()
    {
        var defense = Engine.DEFENSE_MANAGER;
        var aim = ballType == BallType.LoseBall ? Utility.GetPosForCam()
            : defense.Holder is { } holder ? holder.FootStepPos
            : match.ballMgr.GetBallPos();
        aim.Y = Math.Max(aim.Y, defaultTargetY);
        view.camPosLook.target = aim;
        if (view.camPosLook.duration <= 0) view.SetLookAt(aim);
    }
}
