namespace Ballclub.Match;

/// <summary>Steers the camera while a shot of its kind is on.</summary>
public abstract partial class ACamera(GameManager match)
{
    public const float defaultTargetY = 0.9f;

    protected static GameCamera view => GameCamera.Inst;
    protected GameManager match { get; } = match;
    protected BallType ballType => match.ballMgr.ballType;

    /// <summary>Its shot begins.</summary>
    public virtual void Setup(SceneObject? target) { }
    /// <summary>Each tick, before <see cref="UpdateFOV"/>.</summary>
    public virtual void UpdateTrace() { }
    public virtual void UpdateFOV() { }
}
