using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>The pitch has got away from the catcher: it turns to where the ball is picked up, and then follows it.</summary>
public sealed class WildPitchCamera(GameManager match) : ACamera(match)
{
    const float Height = 2;
    static readonly Vector3 begin = new(0, Height, 3);

    public override void Setup(SceneObject? target)
    {
        Utility.CalcWildPitchCam(out var place, out _);
        view.camPosLook.Set(begin, place, 0, 1);
        view.SetSmoothLookAt(null);
    }

    public override void UpdateTrace()
    {
        var defense = Engine.DEFENSE_MANAGER;
        var aim = defense.LOSE_BALL_CATCH_MANAGER is { SetupDone: true, PlayDone: false } ? defense.GetBallPos_For_Camera() : view.TargetPos;
        view.SetLookAt(aim with { Y = Height });
    }
}
