namespace Ballclub.Match;

/// <summary>Turns to follow its target.</summary>
public sealed class TraceTargetCamera(GameManager match) : ACamera(match)
{
    public override void Setup(SceneObject? target) => view.SetSmoothLookAt(target);
}
