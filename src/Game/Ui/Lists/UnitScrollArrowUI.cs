/*
 * Switches two arrow objects on or off according to how far a list reaches beyond its visible
 * area. Each Tick asks IsMoreMin and IsMoreMax, which both get their result from Hidden. Init only
 * checks the setup and logs what is missing; Tick doesn't wait for isInit, so Hidden tests the
 * list again itself.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Unit;

/// <summary>Shows an arrow at an end of a list when there is more beyond it.</summary>
[Authored("arrows where a list goes on")]
public sealed partial class UnitScrollArrowUI : UIBase, ITick
{
    [Authored("the list")] public ScrollView? targetScroll { get; set; }
    [Authored("shown while there is more before")] SceneObject? moreMinObject = null;
    [Authored("shown while there is more behind")] SceneObject? moreMaxObject = null;
    [Authored("looks at the list by itself")] bool isPlayOnStart = true;

    public bool isInit { get; private set; }

    protected override void OnStart()
    {
        if (isPlayOnStart) Init();
    }

    public override void Init()
    {
        // After a failed check isInit stays false, so a later call checks again, for example once
        // the list has rows.
        if (isInit) return;
        if (targetScroll == null) Log.Error("[ UnitScrollArrowUI ] Please setting target scroll !!");
        else if (targetScroll.Content == null) Log.Error("[ UnitScrollArrowUI ] Please setting target scroll's content !!");
        else if (targetScroll.Content.Object.Children.Count == 0) Log.Error("[ UnitScrollArrowUI ] Please setting target scroll's child item !!");
        else isInit = true;
    }

    void ITick.Tick()
    {
        UIUtil.SetActive(moreMinObject, IsMoreMin());
        UIUtil.SetActive(moreMaxObject, IsMoreMax());
    }

    /// <summary>True if more than half of the first item lies before the visible area.</summary>
    public bool IsMoreMin() => Hidden(first: true);
    public bool IsMoreMax() => Hidden(first: false);

    bool Hidden(bool first)
    {
        // Without rows, or if the list scrolls both ways or neither, there is no single axis to
        // measure and no arrow shows.
        if (targetScroll is not { Content: { Object.Children.Count: > 0 } content } || targetScroll.Horizontal == targetScroll.Vertical) return false;
        int axis = targetScroll.Horizontal ? 0 : 1;
        var (before, behind) = targetScroll.Beyond(axis);
        // With a last row 80 long, 40 hidden behind gives false and 41 gives true.
        return (first ? before : behind) > content.Object.Children[first ? 0 : ^1].Rect!.Size[axis] / 2;
    }
}
