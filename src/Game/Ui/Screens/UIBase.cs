using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>
/// Base class of all screens, popups and reusable parts of them. The manager calls <see cref="Init"/> before it uses one.
/// </summary>
public class UIBase : Component
{
    public Rect rectTransform => Object.MakeRect();

    /// <summary>True if the screen stays open when a scene removes its screens.</summary>
    public bool isStatic { get; set; }

    /// <summary>The screen's own flag. Whether it is visible is in <see cref="isActiveInHierarchy"/>.</summary>
    public virtual bool isActive => Object.Active;
    public bool isActiveInHierarchy => Object.Shown;

    public virtual void Init() { }
    public virtual void Clear() { }

    /// <summary>Called for the back key. Returns true if the screen has handled it, usually by closing.</summary>
    public virtual bool Shuts() => false;

    public virtual void SetStatic(bool value) => isStatic = value;
    public virtual void SetActive(bool value) => Object.Active = value;

    /// <summary>Creates a screen that belongs to no manager, such as the content of a popup.</summary>
    public static T? MakeUI<T>(SceneObject? uiParent, UIResc uiResc, bool _active = true, bool _addComponent = false) where T : UIBase, new()
    {
        if (uiParent == null) return Missing<T>("parent");
        if (uiResc.GetObject()?.Copy(uiParent) is not { } made) return Missing<T>("object instant is failed!", whole: true);
        var screen = _addComponent ? made.GetOrAdd<T>() : made.Get<T>();
        if (screen == null)
        {
            made.Destroy();
            return Missing<T>("component");
        }
        GameObjectUtil.Reset(made);
        screen.Init();
        screen.SetActive(_active);
        return screen;
    }

    static T? Missing<T>(string what, bool whole = false) where T : class
    {
        Log.Error(whole ? $"[UI] {what}" : $"[UI] {what} isn't exists!");
        return null;
    }
}
