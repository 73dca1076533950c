/*
 * Moves a label through a window in a straight line and reports when it arrives. Play puts the
 * text at its beginning, waits for the delay and calls StartFlow, which works out the distance and
 * runs the tween. Stop, which also runs when the component is disabled, ends the waiting as well
 * as the movement.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub.Unit;

/// <summary>When scrolling ends: when the last line can be read, or when the whole text has left the visible area.</summary>
public enum FlowType { EndOfText, EndOfMask }

public enum FlowDir { Up, Down, Left, Right }

/// <summary>Scrolls a text that is longer than its visible area.</summary>
[Authored("a text that flows through its window")]
public sealed class FlowText : Component
{
    [Authored("the text")] Label? mTarget = null;
    [Authored("the window; its own object unless it is named")] SceneObject? mMask = null;
    [Authored("seconds before it flows")] float mDelay = 0;
    /// <summary>
    /// The time is fixed, so a longer text moves faster.
    /// </summary>
    [Authored("seconds from the beginning to the end")] float mDuration = 2;
    [Authored] FlowType mType = FlowType.EndOfText;
    [Authored] FlowDir mDir = FlowDir.Up;
    [Authored("it has come to its end")] public readonly Signal mTweenFinish = new();

    Tween? slide;

    public Label? target => mTarget;
    public Rect? maskArea => (mMask ?? Object).Rect;
    public float delayTime { get => mDelay; set => mDelay = value; }
    public float duration { get => mDuration; set => mDuration = value; }
    public bool isPlay { get; private set; }

    /// <summary>The text's position before it scrolls.</summary>
    public Vector2 vecFrom { get; set; }

    /// <summary>
    /// Index into the vectors: 0 is x, 1 is y.
    /// </summary>
    int Axis => mDir is FlowDir.Left or FlowDir.Right ? 0 : 1;

    protected override void OnCreated()
    {
        if (mTarget == null) return;
        // The label must grow along the scrolling axis, because StartFlow takes the text's length
        // from its size. A wrapped text wouldn't grow sideways.
        if (Axis == 0)
        {
            mTarget.Wrap = false;
            mTarget.Rect.FitsWidth = true;
        }
        else mTarget.Rect.FitsHeight = true;
        vecFrom = mTarget.Rect.Position;
    }

    protected override void OnDisabled() => Stop();

    public void Play()
    {
        // A second call during the delay or the movement is ignored and doesn't start over.
        if (isPlay || this.IsAwaiting(nameof(StartFlow))) return;
        SetBeginState();
        if (mDelay <= 0) StartFlow();
        else this.After(mDelay, nameof(StartFlow), StartFlow);
    }

    public void SetBeginState()
    {
        if (mTarget != null) mTarget.Rect.Position = vecFrom;
    }

    public void StartFlow()
    {
        if (mTarget is not { Rect: var text } || maskArea is not { } mask) return;
        // If the text is 300 long and the window 200, EndOfText moves it by 100 and EndOfMask by
        // 300.
        float size = text.Size[Axis];
        // A text that fits doesn't move, but takes just as long until the end is reported.
        float way = mType == FlowType.EndOfMask ? size : Math.Max(size - mask.Size[Axis], 0);
        Vector2 from = vecFrom, to = from + mDir switch
        {
            FlowDir.Up => new Vector2(0, way),
            FlowDir.Down => new Vector2(0, -way),
            FlowDir.Left => new Vector2(-way, 0),
            _ => new Vector2(way, 0),
        };
        isPlay = true;
        // Rounding keeps the text at whole units while it moves.
        slide = this.Tween(mDuration, t => text.Position = Vector2.Round(Vector2.Lerp(from, to, t)), Ease.Linear, onEnd: () =>
        {
            // Cleared before the signal, so that a listener can call Play again at once.
            isPlay = false;
            mTweenFinish.Invoke();
        });
    }

    /// <summary>
    /// Doesn't put the text back itself; the next Play does that through SetBeginState.
    /// </summary>
    public void Stop()
    {
        isPlay = false;
        slide?.Stop();
        this.CancelAfter();
    }

    public FlowType flowType { get => mType; set => mType = value; }
    public FlowDir flowDir { get => mDir; set => mDir = value; }
    public void AddFlowEndCallBack(Action action) => mTweenFinish.Add(action);
    public void RemoveFlowEndCallBack(Action action) => mTweenFinish.Remove(action);
    public void ClearFlowEndCallBack() => mTweenFinish.RemoveAll();
}
