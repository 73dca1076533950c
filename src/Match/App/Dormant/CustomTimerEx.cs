using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Counts seconds of game time down to zero, and calls back at each of them, zero included.</summary>
[Authored("a countdown in seconds")]
public sealed class CustomTimerEx : Component
{
    /// <summary>The time that is left.</summary>
    public TimeSpan time { get; private set; }

    public void StartTimer(int fixedSec, Action? timeOverEvent, Action? tickEvent)
    {
        Clear();
        time = TimeSpan.FromSeconds(fixedSec);
        this.Run(Count(timeOverEvent, tickEvent), nameof(Count));
    }

    IEnumerator<Wait> Count(Action? timeOverEvent, Action? tickEvent)
    {
        for (; ; time -= TimeSpan.FromSeconds(1))
        {
            tickEvent?.Invoke();
            if (time <= TimeSpan.Zero) break;
            yield return Wait.Seconds(1);
        }
        timeOverEvent?.Invoke();
    }

    public void Clear()
    {
        this.Stop(nameof(Count));
        time = TimeSpan.Zero;
    }

    public void Stop() => Clear();
}
