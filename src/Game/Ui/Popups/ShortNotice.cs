using Ballclub.Platform.Base;
using Ballclub.Platform.Input;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// A text that goes by itself, or with the next tap, which does what it was meant for as well. In its first moments it stays:
/// the player goes on, and still has to read it.
/// </summary>
public abstract class ShortNotice : UIBase, IFrame
{
    const float Locked = 0.7f, Usual = 2;

    [Authored("the text")] protected UILabel label_Message = null!;
    Action? onEvent;

    /// <summary>It may be closed now.</summary>
    public bool isSkip { get; private set; }

    /// <summary>Shows it for so many seconds. What an earlier showing would still do is over.</summary>
    protected void Show(float activeTime, Action? onEnd)
    {
        SetActive(true);
        onEvent = onEnd;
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

    void IFrame.Frame()
    {
        if (Touches.All is [{ Phase: TouchPhase.Began }, ..]) Close();
    }

    public void Close()
    {
        if (!isSkip || !isActive) return;
        SetActive(false);
        var tell = onEvent;
        onEvent = null;
        tell?.Invoke();
    }

    /// <summary>The back key is taken, and the notice stays: it goes by itself.</summary>
    public override bool Shuts() => true;
}
