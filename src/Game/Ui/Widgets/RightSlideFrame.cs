/*
 * Slides a panel in and out over a cover and reports each stage through signals. RightSlideFrameRC
 * drives the tweener and shows the cover from the start of Open until the slide out has ended.
 * RightSlideFrameUI belongs to the screen: it finds the inner panel, hands Open and Close down to
 * it and passes its signals up. Closing takes two steps, since onClose only asks for it and the
 * screen has to answer with Close.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>
/// A panel that slides in and out above a cover. A tap on the cover raises <see cref="onClose"/>; the screen then has to
/// close the panel.
/// </summary>
[Authored("a panel that slides in and out")]
public sealed class RightSlideFrameRC : UIBase
{
    [Authored("moves the panel")] UnitTweener? unit_Tweener = null;
    [Authored("holds what the panel shows")] SceneObject? go_ItemRoot = null;
    [Authored("the cover behind it")] SceneObject? go_BackBG = null;

    [Authored("it has come")] public readonly Signal onOpenComplete = new();
    [Authored("it has gone")] public readonly Signal onCloseComplete = new();
    [Authored("a tap on the cover")] public readonly Signal onClose = new();

    public SceneObject? itemRoot => go_ItemRoot;

    protected override void OnCreated() => Begin();

    public override void Init()
    {
        // Drops the listeners of an earlier Init, so that RightSlideFrameUI.Load can add its own
        // again without hearing everything twice. Whoever listens here directly has to add
        // themselves after Init.
        onOpenComplete.RemoveAll();
        onCloseComplete.RemoveAll();
        onClose.RemoveAll();
        Begin();
    }

    void Begin()
    {
        UIUtil.SetActive(go_BackBG, false);
        if (unit_Tweener == null) return;
        // Begin runs on creation and again in Init; without this, OnTweenComplete would run twice
        // for each slide.
        unit_Tweener.onTweenComplete.Clear();
        unit_Tweener.onTweenComplete += OnTweenComplete;
        unit_Tweener.SetBeginState();
    }

    public void Open()
    {
        UIUtil.SetActive(go_BackBG, true);
        if (unit_Tweener == null) return;
        // Starts from the beginning even if the panel is already open or halfway.
        unit_Tweener.SetBeginState();
        unit_Tweener.PlayForward();
    }

    /// <summary>
    /// The cover stays until the slide has ended, when OnTweenComplete hides it.
    /// </summary>
    public void Close() => unit_Tweener?.PlayReverse();

    [Authored] public void OnClickBackBG() => onClose.Invoke();

    public void OnTweenComplete(bool bForward)
    {
        // Hidden before the signal, so listeners of onCloseComplete find the cover already gone.
        if (!bForward) UIUtil.SetActive(go_BackBG, false);
        (bForward ? onOpenComplete : onCloseComplete).Invoke();
    }
}

/// <summary>Gives a screen access to its sliding panel.</summary>
[Authored("a sliding panel in a screen")]
public sealed class RightSlideFrameUI : UIBase
{
    [Authored] RightSlideFrameRC? frameRC = null;

    /// <summary>
    /// Load doesn't clear these three signals, so a screen's listeners outlast a repeated Init.
    /// </summary>
    [Authored("it has come")] public readonly Signal onOpenComplete = new();
    [Authored("it has gone")] public readonly Signal onCloseComplete = new();
    [Authored("somebody wants it closed")] public readonly Signal onClose = new();

    protected override void OnCreated() => Load();
    public override void Init() => Load();

    public void Load()
    {
        frameRC ??= Object.GetBelow<RightSlideFrameRC>();
        if (frameRC == null) return;
        // Has to come before the handlers are added, because it empties the signals they are added
        // to.
        frameRC.Init();
        frameRC.onOpenComplete.Add(OnOpenComplete);
        frameRC.onCloseComplete.Add(OnCloseComplete);
        frameRC.onClose.Add(OnClickClose);
    }

    [Authored] public void Open() => frameRC?.Open();
    [Authored] public void Close() => frameRC?.Close();
    [Authored] public void OnClickClose() => onClose.Invoke();
    public void OnOpenComplete() => onOpenComplete.Invoke();
    public void OnCloseComplete() => onCloseComplete.Invoke();
}
