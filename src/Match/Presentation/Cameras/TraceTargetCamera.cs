namespace Ballclub.Match;

/// <summary>Turns after its target.</summary>
public sealed class TraceTargetCamera(GameManager match) : ACamera(match)
{
    public override void Setup(SceneObject? target) => view.SetSmoothLookAt(target);
}
