using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>News from a server's answer, as a step in the queue of popups.</summary>
public abstract class EffectInfo : IEventAction
{
    public Action<IEventAction>? onFinish { get; set; }
    public int orderNo { get; set; }
    public float nextSeconds { get; set; }
    public abstract EventActionType type { get; }

    public abstract void Action();

    /// <summary>If there is no popup to show, finishes at once, so that the next ones don't have to wait.</summary>
    protected void Show(UIBase? popup)
    {
        if (popup == null) Finish();
    }

    public void Finish() => onFinish?.Invoke(this);
    public bool IsPlay() => true;
}

/// <summary>The base of popups with news. They can't be closed at once, since a tap may be meant for the screen below.</summary>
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

    /// <summary>Closes the popup. It is hidden first, as the next step in the queue may use the same object.</summary>
    public void Close()
    {
        SetActive(false);
        var done = info;
        info = null;
        OnClosed();
        done?.Finish();
    }

    /// <summary>Called after closing and before the next popup opens, for example to update the screen below.</summary>
    protected virtual void OnClosed() { }
}
