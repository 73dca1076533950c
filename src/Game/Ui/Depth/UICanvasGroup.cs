using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A screen that is shown and hidden by its transparency. Its object stays active and goes on working.</summary>
public interface ICanvasGroupController
{
    CanvasGroup? canvasGroup { get; }
    float alpha { get; }
    bool blockRaycast { get; }
    bool interactable { get; }
    void Set_Alpha(float value);
    void Set_Interatable(bool value);
    void Show();
    void Show(bool interactable, bool blockRaycast);
    void Hide();
    void Hide(bool interactable, bool blockRaycast);
}

public class UICanvasGroup : UIBase, ICanvasGroupController
{
    CanvasGroup? mCanvasGroup;

    public CanvasGroup? canvasGroup => mCanvasGroup ??= Object.Get<CanvasGroup>();
    public float alpha => canvasGroup?.Alpha ?? 1;
    public bool isShow => alpha > 0;
    public bool blockRaycast => canvasGroup?.BlocksTouches ?? true;
    public bool interactable => canvasGroup?.Interactable ?? true;

    public void Set_Alpha(float value) => canvasGroup.Set(alpha: value);
    public void Set_Interatable(bool value) => canvasGroup.Set(interactable: value);
    public void Set_BlockRaycast(bool value) => canvasGroup.Set(blocks: value);

    public void Show() => Show(true, true);
    public void Show(bool interactable, bool blockRaycast) => canvasGroup.Set(1, interactable, blockRaycast);
    public void Hide() => Hide(false, false);
    public void Hide(bool interactable, bool blockRaycast) => canvasGroup.Set(0, interactable, blockRaycast);

    public override void SetActive(bool value) => canvasGroup.Set(value ? 1 : 0, value, value);
}

/// <summary>The same for a screen that holds others.</summary>
public class UICanvasGroupManager : UIManager, ICanvasGroupController
{
    CanvasGroup? mCanvasGroup;

    public CanvasGroup? canvasGroup => mCanvasGroup ??= Object.Get<CanvasGroup>();
    public float alpha => canvasGroup?.Alpha ?? 1;
    public bool isShow => alpha > 0;
    public bool blockRaycast => canvasGroup?.BlocksTouches ?? true;
    public bool interactable => canvasGroup?.Interactable ?? true;

    public void Set_Alpha(float value) => canvasGroup.Set(alpha: value);
    public void Set_Interatable(bool value) => canvasGroup.Set(interactable: value);
    public void Set_BlockRaycast(bool value) => canvasGroup.Set(blocks: value);

    public void Show() => Show(true, true);
    public void Show(bool interactable, bool blockRaycast) => canvasGroup.Set(1, interactable, blockRaycast);
    public void Hide() => Hide(false, false);
    public void Hide(bool interactable, bool blockRaycast) => canvasGroup.Set(0, interactable, blockRaycast);

    public override void SetActive(bool value) => canvasGroup.Set(value ? 1 : 0, value, value);
}

static class CanvasGroups
{
    /// <summary>Changes what is given; a screen without a group stays as it is.</summary>
    public static void Set(this CanvasGroup? group, float? alpha = null, bool? interactable = null, bool? blocks = null)
    {
        if (group == null) return;
        group.Alpha = alpha ?? group.Alpha;
        group.Interactable = interactable ?? group.Interactable;
        group.BlocksTouches = blocks ?? group.BlocksTouches;
    }
}
