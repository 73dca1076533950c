using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A <see cref="UIManager"/> that is shown and hidden by its transparency.</summary>
public class UICanvasGroupManager : UIManager, ICanvasGroupController
{
    CanvasGroup? mCanvasGroup;

    public CanvasGroup? canvasGroup => mCanvasGroup ??= Object.Get<CanvasGroup>();
    public override void SetActive(bool value) => this.Set(value ? 1 : 0, value, value);
}

public sealed partial class DepthManager
{
    /// <summary>
    /// Sorts the objects by depth. This changes nothing on the screen, where they are drawn by depth anyway; it makes the
    /// object tree easier to read.
    /// </summary>
    public void Optimize()
    {
        goList.Sort(static (a, b) => a.depth.CompareTo(b.depth));
        for (int i = 0; i < goList.Count; i++) goList[i].Object.Index = i;
    }
}
