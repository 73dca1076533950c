namespace Ballclub.Match;

/// <summary>Forces the results of plays, to see a particular one. Nothing in the game switches this on.</summary>
public sealed class GameForceSystem
{
    public HitForceData hitForce { get; } = new();
    public PitchForceData pitchForce { get; } = new();
    public RunForceData runForce { get; } = new();
    public StatForceData statForce { get; } = new();
    public bool isActive { get; set; }

    public void Start() => isActive = true;
    public void End() => isActive = false;

    public void Reset()
    {
        isActive = false;
        hitForce.Reset();
        pitchForce.Reset();
        runForce.StealDelayTime = 0;
        statForce.Reset();
    }
}
