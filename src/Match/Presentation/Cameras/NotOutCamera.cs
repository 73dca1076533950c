using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>Used after a dropped third strike: moves back and up until the way to first base is in the picture.</summary>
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
        var aim = ballType == BallType.LooseBall ? Utility.GetPosForCam()
            : defense.Holder is { } holder ? holder.FootStepPos
            : match.ballMgr.GetBallPos();
        aim.Y = Math.Max(aim.Y, defaultTargetY);
        view.camPosLook.target = aim;
        if (view.camPosLook.duration <= 0) view.SetLookAt(aim);
    }
}
