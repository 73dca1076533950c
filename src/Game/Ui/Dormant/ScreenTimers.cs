using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Shows the remaining time until a moment, and then calls back.</summary>
[Authored("counts down and calls back")]
public sealed class UITimer : Component
{
    [Authored("shows what remains")] Label? text_Timer = null;

    ExpireTimer expireTimer;

    public Action? onExpire { get; set; }
    public bool isStart { get; set; }
    public bool isExpire => expireTimer.isExpire;

    protected override void OnDisabled() => isStart = false;

    /// <summary>Starts a countdown. An earlier one ends without its callback. With 0 seconds nothing starts.</summary>
    public void Active(int time_sec, Action? onExpire = null)
    {
        Inactive();
        expireTimer.Active(0);
        expireTimer.Active(time_sec);
        this.onExpire = onExpire;
        isStart = !this.Run(Count(), nameof(Count)).IsDone;
    }

    public void Inactive()
    {
        this.Stop(nameof(Count));
        isStart = false;
    }

    IEnumerator<Wait> Count()
    {
        if (isExpire) yield break;
        double shown = -1;
        do
        {
            yield return Wait.FrameEnd;
            if (!isStart) yield break;
            if (expireTimer.HasTicked(ref shown)) UIUtil.SetText(text_Timer, expireTimer.GetRemainTimeToString());
        }
        while (!isExpire);
        isStart = false;
        onExpire?.Invoke();
    }
}

/// <summary>Hides its object some seconds after it was shown. Code can add one to any object.</summary>
[Authored("hides its object after a while")]
public sealed class InactiveTimer : Component
{
    const float Least = 0.001f;

    [Authored] float seconds = 0;
    Action? onEvent;

    protected override void OnEnabled()
    {
        if (seconds > 0) this.After(seconds, nameof(Inactive), Inactive);
    }

    protected override void OnDisabled() => InvokingCancel();

    public void InvokingCancel() => this.CancelAfter();

    public void Inactive()
    {
        Object.Active = false;
        var call = onEvent;
        onEvent = null;
        call?.Invoke();
    }

    /// <summary>
    /// Hides an object after a while and then calls back once. With <paramref name="cancelforce"/> an earlier time that
    /// is still running is cancelled.
    /// </summary>
    public static bool Active(SceneObject? o, float fTime, Action? onEvent = null, bool cancelforce = true)
    {
        if (Of(o) is not { } timer) return false;
        if (cancelforce) timer.InvokingCancel();
        timer.seconds = Math.Max(Least, fTime);
        timer.After(timer.seconds, nameof(Inactive), timer.Inactive);
        timer.onEvent = onEvent;
        return true;
    }

    /// <summary>Hides the object now. Returns false if it has no such timer.</summary>
    public static bool Break(SceneObject? o)
    {
        if (o?.Get<InactiveTimer>() is not { } timer) return false;
        timer.Inactive();
        return true;
    }

    static InactiveTimer? Of(SceneObject? o)
    {
        if (o is { IsAlive: true }) return o.GetOrAdd<InactiveTimer>();
        Log.Error("[InactiveTimer] component add failed!!");
        return null;
    }

    /// <summary>Sets after how many seconds the object is hidden, from the next time it is shown.</summary>
    public static void SetTime(SceneObject? o, float fTime)
    {
        if (Of(o) is { } timer) timer.seconds = Math.Max(Least, fTime);
    }
}
