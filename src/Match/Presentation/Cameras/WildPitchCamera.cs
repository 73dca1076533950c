using System.Numerics;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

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
        // A throw after the runner comes into his picture; whoever followed it would see it pass close before the camera.
        bool isPickedUp = Engine.DEFENSE_MANAGER.BallHavePlayer != E_PLAYER_POSITION.ePP_NONE || ballType == BallType.ThrowBall;
        if (isPickedUp && ComingRunners.Advanced is { } runner)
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
}
