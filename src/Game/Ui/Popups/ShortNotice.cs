using Ballclub.Platform.Base;
using Ballclub.Platform.Input;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// Base class of short messages, which disappear by themselves or with the next tap. That tap also does what it was meant
/// for, because the player goes on playing. For the first moments a message can't be tapped away, so that it can be read.
/// </summary>
public abstract class ShortNotice : UIBase, IFrame
{
    const float Locked = 0.7f, Usual = 2;

    [Authored("the text")] protected UILabel label_Message = null!;
    Action? onEvent;

    /// <summary>True once the message can be closed by a tap.</summary>
    public bool isSkip { get; private set; }

    /// <summary>
    /// Shows the message for this many seconds. The callback of an earlier message that was still open is never called.
    /// </summary>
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

    /// <summary>Takes the back key without closing: the message disappears by itself.</summary>
    public override bool Shuts() => true;
}
