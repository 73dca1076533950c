using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>What every screen, popup and reusable part of one is. A manager takes it into use with <see cref="Init"/>.</summary>
public class UIBase : Component
{
    public Rect rectTransform => Object.MakeRect();

    /// <summary>Stays when a scene clears its screens away.</summary>
    public bool isStatic { get; set; }

    /// <summary>Its own flag; <see cref="isActiveInHierarchy"/> tells whether it can be seen.</summary>
    public virtual bool isActive => Object.Active;
    public bool isActiveInHierarchy => Object.Shown;

    public virtual void Init() { }
    public virtual void Clear() { }

    /// <summary>The back key. True when the screen took it, as a rule by closing.</summary>
    public virtual bool Shuts() => false;

    public virtual void SetStatic(bool value) => isStatic = value;
    public virtual void SetActive(bool value) => Object.Active = value;

    /// <summary>A screen outside of any manager, such as the content of a popup.</summary>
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
