using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>Used after a wild pitch: turns to the place where the ball will be picked up, then follows the ball.</summary>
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
