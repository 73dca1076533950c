namespace Ballclub.Vell.Mechanism;

/// <summary>A step of a play that waits for its moment on the defense clock.</summary>
/// <param name="end">Has run, or never will.</param>
public readonly record struct DInvoke(string key, Action<DefenseManager> func, float targetTime, bool end = false)
{
    /// <summary>Ticks don't add up exactly; nobody shall be a tick late for that.</summary>
    const float Rounding = 1e-4f;

    public bool IsDue(float time) => !end && time >= targetTime - Rounding;
}
