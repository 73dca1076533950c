namespace Ballclub.Match;

/// <summary>Moves the camera during shots of one kind.</summary>
public abstract partial class ACamera(GameManager match)
{
    public const float defaultTargetY = 0.9f;

    protected static GameCamera view => GameCamera.Inst;
    protected GameManager match { get; } = match;
    protected BallType ballType => match.ballMgr.ballType;

    /// <summary>Called when the shot begins.</summary>
    public virtual void Setup(SceneObject? target) { }
    /// <summary>Called in each tick, before <see cref="UpdateFOV"/>.</summary>
    public virtual void UpdateTrace() { }
    public virtual void UpdateFOV() { }
}
