using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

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
