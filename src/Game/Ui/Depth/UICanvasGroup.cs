using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A screen that is shown and hidden by its transparency. Its object stays active, so it keeps working while hidden.</summary>
public interface ICanvasGroupController
{
    CanvasGroup? canvasGroup { get; }
}

[Authored("shown and hidden by its transparency")]
public class UICanvasGroup : UIBase, ICanvasGroupController
{
    CanvasGroup? mCanvasGroup;

    public CanvasGroup? canvasGroup => mCanvasGroup ??= Object.Get<CanvasGroup>();
    public override void SetActive(bool value) => this.Set(value ? 1 : 0, value, value);
}

/// <summary>Members shared by all such screens. They do nothing on a screen without a canvas group.</summary>
public static class CanvasGroups
{
    extension(ICanvasGroupController screen)
    {
        public float alpha => screen.canvasGroup?.Alpha ?? 1;
        public bool isShow => screen.alpha > 0;
        public bool blockRaycast => screen.canvasGroup?.BlocksTouches ?? true;
        public bool interactable => screen.canvasGroup?.Interactable ?? true;

        public void Set_Alpha(float value) => screen.Set(alpha: value);
        public void Set_Interactable(bool value) => screen.Set(interactable: value);
        public void Set_BlockRaycast(bool value) => screen.Set(blocks: value);

        public void Show() => screen.Show(true, true);
        public void Show(bool interactable, bool blockRaycast) => screen.Set(1, interactable, blockRaycast);
        public void Hide() => screen.Hide(false, false);
        public void Hide(bool interactable, bool blockRaycast) => screen.Set(0, interactable, blockRaycast);

        /// <summary>Changes only the values that are given.</summary>
        internal void Set(float? alpha = null, bool? interactable = null, bool? blocks = null)
        {
            if (screen.canvasGroup is not { } group) return;
            group.Alpha = alpha ?? group.Alpha;
            group.Interactable = interactable ?? group.Interactable;
            group.BlocksTouches = blocks ?? group.BlocksTouches;
        }
    }
}
