namespace Ballclub.Match;

/// <summary>Forced results of plays. Nothing switches it on, so every play is open.</summary>
public sealed class GameForceSystem
{
    public bool isActive { get; set; }

    public void Start() => isActive = true;
    public void End() => isActive = false;
    public void Reset() => isActive = false;
}
