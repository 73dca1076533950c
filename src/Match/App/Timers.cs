namespace Ballclub;

/// <summary>Counts down to a moment. A timer that was never set has expired.</summary>
public partial struct ExpireTimer
{
    DateTime _expireTime;

    public readonly DateTime expireTime => _expireTime;
    public readonly TimeSpan remainTime => _expireTime - Time.Utc;
    public readonly bool isExpire => _expireTime <= Time.Utc;

    public readonly int days => remainTime.Days;
    public readonly int hours => remainTime.Hours;
    public readonly int minutes => remainTime.Minutes;
    public readonly int seconds => remainTime.Seconds;
    public readonly double totalDays => remainTime.TotalDays;
    public readonly double totalSeconds => remainTime.TotalSeconds;
    /// <summary>Whole seconds, rounded up. 0 if the timer has expired.</summary>
    public readonly int secondsLeft => (int)Math.Ceiling(Math.Max(totalSeconds, 0));

    /// <summary>Returns true once a second. A text with the remaining time would otherwise be created in every frame.</summary>
    public readonly bool HasTicked(ref double shown)
    {
        double left = Math.Floor(totalSeconds);
        if (left == shown) return false;
        shown = left;
        return true;
    }

    /// <summary>
    /// <see cref="TimeSpan.MinValue"/> means that the timer has expired, <see cref="TimeSpan.MaxValue"/> that it never will.
    /// </summary>
    public void Active(TimeSpan span) =>
        _expireTime = span == TimeSpan.MinValue ? DateTime.MinValue : span == TimeSpan.MaxValue ? DateTime.MaxValue : Time.Utc + span;

    public void Active(int seconds) => Active(TimeSpan.FromSeconds(seconds));
    public void Active(int hours, int minutes, int seconds) => Active(new TimeSpan(hours, minutes, seconds));

    public void Active(float seconds) => Active(seconds switch
    {
        float.MinValue => TimeSpan.MinValue,
        float.MaxValue => TimeSpan.MaxValue,
        _ => new TimeSpan((long)(seconds * 10_000_000f)),
    });

    public void Active(DateTime moment) => Active(moment - Time.Utc);

    /// <summary>The remaining time in its two largest units, such as days and hours. Empty if the timer has expired.</summary>
    public readonly string GetRemainTimeToString()
    {
        var left = remainTime;
        if (left.TotalSeconds <= 0) return "";
        if (left.Days >= 1) return Manage.Utility.GetStringFormat(TextId.LeftNDNH, left.Days, left.Hours);
        if (left.Hours >= 1) return Manage.Utility.GetStringFormat(TextId.LeftNHNM, left.Hours, left.Minutes);
        if (left.Minutes >= 1) return Manage.Utility.GetStringFormat(TextId.LeftNMNS, left.Minutes, left.Seconds);
        return Manage.Utility.GetStringFormat(TextId.LeftNS, left.Seconds);
    }
}

/// <summary>Tells how long ago a moment was.</summary>
public partial struct PastTimer
{
    DateTime destTime;

    public readonly TimeSpan pastTime => Time.Utc - destTime;
    public readonly int days => pastTime.Days;
    public readonly int hours => pastTime.Hours;
    public readonly int minutes => pastTime.Minutes;
    public readonly int seconds => pastTime.Seconds;

    public void Active(int seconds) => Active(TimeSpan.FromSeconds(seconds));
    public void Active(TimeSpan span) => destTime = Time.Utc - span;

    /// <summary>
    /// The time in its two largest units. Exactly 60 seconds, 60 minutes and 24 hours are still written in the smaller unit.
    /// </summary>
    public override readonly string ToString()
    {
        var past = pastTime;
        return past.TotalSeconds switch
        {
            > 86400 => Manage.Utility.GetStringFormat(TextId.CommonNDNH, past.Days, past.Hours),
            > 3600 => Manage.Utility.GetStringFormat(TextId.CommonNHNM, past.Hours, past.Minutes),
            > 60 => Manage.Utility.GetStringFormat(TextId.CommonNMNS, past.Minutes, past.Seconds),
            var total => Manage.Utility.GetStringFormat(TextId.CommonNS, total <= 0 ? 0 : past.Seconds),
        };
    }
}

/// <summary>
/// A stopwatch for game time that its owner has to update in each frame. Setting <see cref="Active"/> always resets it to 0.
/// </summary>
public sealed class CustomTimer
{
    bool active;

    public float Time { get; set; }

    public bool Active
    {
        get => active;
        set
        {
            active = value;
            Time = 0;
        }
    }

    public void AddDeltaTime() => Time += Platform.Flow.Time.Delta;
}

/// <summary>Runs an action when its time is over, once or repeatedly. Its owner has to ask it in each frame.</summary>
public sealed class ActionTimer
{
    int timeSec;
    bool isStart;
    ExpireTimer remainTimer;
    Action? action;

    public ActionTimer(int timeSec, Action? action, bool isRepeat)
    {
        this.isRepeat = isRepeat;
        Refresh(timeSec, action);
    }

    public bool isRepeat { get; set; }
    public bool isExpire => timeSec >= 1 && remainTimer.isExpire;

    public void Refresh(int timeSec, Action? action)
    {
        this.timeSec = timeSec;
        this.action = action;
        Start();
    }

    void Start()
    {
        isStart = true;
        remainTimer.Active(timeSec);
    }

    public void Action()
    {
        if (!isStart || timeSec <= 0 || !remainTimer.isExpire) return;
        action?.Invoke();
        if (isRepeat) Start();
        else Expire();
    }

    public void Expire()
    {
        timeSec = 0;
        isStart = false;
        action = null;
        remainTimer.Active(0);
    }
}
