namespace Ballclub.Vell.Mechanism;

/// <summary>An action of a play that is planned for a time on the defense clock.</summary>
/// <param name="end">The action has run or was cancelled.</param>
public readonly record struct DInvoke(string key, Action<DefenseManager> func, float targetTime, bool end = false)
{
    /// <summary>Seconds. The sum of many ticks isn't exact, and no action should be a tick late because of that.</summary>
    const float Rounding = 1e-4f;

    public bool IsDue(float time) => !end && time >= targetTime - Rounding;
}
