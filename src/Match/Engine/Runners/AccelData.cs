namespace Ballclub;

/// <summary>A way with constant acceleration, chosen so that it takes exactly the given time.</summary>
public readonly struct AccelData(float reachTime, float distance, float startSpeed)
{
    public float accelPower { get; } = reachTime > 0 ? 2 * (distance - reachTime * startSpeed) / (reachTime * reachTime) : 0;
    public float startSpeed { get; } = startSpeed;
    public float GetDistance(float t) => startSpeed * t + accelPower * t * t / 2;
}
