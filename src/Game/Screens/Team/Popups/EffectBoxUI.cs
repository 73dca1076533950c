using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Good news that an answer has brought, waiting for its turn to be shown.</summary>
public abstract class EffectInfo : IEventAction
{
    public Action<IEventAction>? onFinish { get; set; }
    public int orderNo { get; set; }
    public float nextSeconds { get; set; }
    public abstract EventActionType type { get; }

    public abstract void Action();

    /// <summary>One that can't be shown is over at once: others wait behind it.</summary>
    protected void Show(UIBase? popup)
    {
        if (popup == null) Finish();
    }

    public void Finish() => onFinish?.Invoke(this);
    public bool IsPlay() => true;
}

/// <summary>A popup with such news. A tap that was meant for the screen below doesn't close it: it has to be seen first.</summary>
public abstract class EffectBoxUI : BoxUI
{
    [Authored("seconds until it can be closed")] public float closeTime = 0.6f;

    EffectInfo? info;
    double openTime;

    protected void Begin(EffectInfo info) => (this.info, openTime) = (info, Time.RealNow);

    public override void OnClose()
    {
        if (Time.RealNow - openTime >= closeTime) Close();
    }

    /// <summary>Hides first: what is next in the queue may be shown by the same popup.</summary>
    public void Close()
    {
        SetActive(false);
        var done = info;
        info = null;
        OnClosed();
        done?.Finish();
    }

    /// <summary>What the screen behind it has to know, before the next one is shown.</summary>
    protected virtual void OnClosed() { }
}
