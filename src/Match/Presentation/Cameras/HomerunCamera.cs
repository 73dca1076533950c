namespace Ballclub.Match;

/// <summary>Turns after the ball of a long home run.</summary>
public sealed class HomerunCamera(GameManager match) : ACamera(match)
{
    public override void Setup(SceneObject? target) => view.SetTarget(target);
    public override void UpdateTrace() => view.SetLookAt(view.TargetPos);
}
