using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The same for a screen that holds others.</summary>
public class UICanvasGroupManager : UIManager, ICanvasGroupController
{
    CanvasGroup? mCanvasGroup;

    public CanvasGroup? canvasGroup => mCanvasGroup ??= Object.Get<CanvasGroup>();
    public override void SetActive(bool value) => this.Set(value ? 1 : 0, value, value);
}

public sealed partial class DepthManager
{
    /// <summary>Brings the objects into the order of their depths. They are drawn in it anyway; this is for people who read the tree.</summary>
    public void Optimize()
    {
        goList.Sort(static (a, b) => a.depth.CompareTo(b.depth));
        for (int i = 0; i < goList.Count; i++) goList[i].Object.Index = i;
    }
}
