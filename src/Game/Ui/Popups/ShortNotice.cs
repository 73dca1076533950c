using Ballclub.Platform.Base;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// A text that goes by itself. It can be tapped away, but not in its first moments: the tap that brought it must not take it.
/// </summary>
public abstract class ShortNotice : UIBase
{
    const float Locked = 0.7f, Usual = 2;

    [Authored("the text; a tap on its screen closes it")] protected UILabel label_Message = null!;
    Action? onEvent;

    /// <summary>It may be closed now.</summary>
    public bool isSkip { get; private set; }

    /// <summary>Shows it for so many seconds. What an earlier showing would still do is over.</summary>
    protected void Show(float activeTime, Action? onEnven)
    {
        SetActive(true);
        onEvent = onEnven;
        isSkip = false;
        this.StopAll();
        this.Run(Count(activeTime > 0 ? activeTime : Usual));
    }

    IEnumerator<Wait> Count(float seconds)
    {
        yield return Wait.Seconds(Locked);
        isSkip = true;
        if (seconds > Locked) yield return Wait.Seconds(seconds - Locked);
        Close();
    }

    [Authored]
    public void Close()
    {
        if (!isSkip || !isActive) return;
        SetActive(false);
        var tell = onEvent;
        onEvent = null;
        tell?.Invoke();
    }

    /// <summary>The back key is taken, and the notice stays.</summary>
    public override bool Shuts() => true;
}
