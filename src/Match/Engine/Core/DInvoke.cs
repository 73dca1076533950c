namespace Ballclub.Vell.Mechanism;

/// <summary>A step of a play that waits for its moment on the defense clock.</summary>
public sealed class DInvoke(string key, Action func, float targetTime)
{
    /// <summary>Ticks don't add up exactly; nobody shall be a tick late for that.</summary>
    const float Rounding = 1e-4f;

    public string key { get; } = key;
    public float targetTime { get; } = targetTime;
    /// <summary>Has run, or never will.</summary>
    public bool end { get; private set; }

    public void SetEnd() => end = true;

    public void Update(float time)
    {
        if (end || time < targetTime - Rounding) return;
        end = true;
        func();
    }
}
