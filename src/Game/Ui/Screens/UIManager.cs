using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>
/// A screen that holds others, each in a slot numbered by an enumeration. A screen is created when it is first opened and
/// only shown again after that. The screens of scenes are managers too, each in a slot of the main manager.
/// </summary>
[Authored("a screen that holds others")]
public partial class UIManager : UIBase
{
    static Kept<UIManager> mainMgr;

    UIBase?[]? uiBases;

    /// <summary>The main manager of the application.</summary>
    public static UIManager? uiMainMgr
    {
        get => mainMgr.Value;
        set => mainMgr = value;
    }

    public bool isValid => uiBases != null;

    public void NewBases(int count) => uiBases = new UIBase?[count];

    public override void Init()
    {
        if (uiBases == null) Log.Error($"[UI] groupUI({this}) init failed!");
    }

    /// <summary>Forgets its screens without destroying their objects.</summary>
    public override void Clear()
    {
        foreach (var screen in uiBases ?? []) screen?.Clear();
        uiBases = null;
    }

    // --- The back key

    /// <summary>Offers the back key to the open screens, in the order of their slots, until one handles it.</summary>
    public override bool Shuts()
    {
        foreach (var screen in uiBases ?? [])
            if (screen is { isActive: true } && screen.Shuts()) return true;
        return false;
    }

    // --- Slots

    public UIBase? this[int index] => At(index);
    public UIBase? At(int index) => uiBases?[index];
    public T? At<T>(int index) where T : UIBase => At(index) as T;
    public T? GetUI<T>(int index) where T : UIBase => At<T>(index);

    public void SetActiveAll(bool value, UIBase? ignoreUI = null)
    {
        foreach (var screen in uiBases ?? [])
            if (screen != ignoreUI) screen?.SetActive(value);
    }

    public void Remove(int index)
    {
        if (At(index) is not { } screen) return;
        uiBases![index] = null;
        screen.Clear();
        screen.Object.Destroy();
    }

    // --- Opening

    /// <summary>Returns the template itself, for pools and lists.</summary>
    public static SceneObject? LoadOBJ(UIResc uiResc) => uiResc.GetObject();

    /// <summary>Puts a screen into a slot. A screen that was there before is forgotten, not destroyed.</summary>
    public T? Add<T>(int index, SceneObject? uiObject, SceneObject? uiParent = null, bool _active = true, bool _static = false) where T : UIBase, new()
    {
        if (uiBases == null || uiObject == null) return null;
        var screen = uiObject.GetOrAdd<T>();
        uiParent ??= Object;
        if (!GameObjectUtil.IsParentObject(uiParent, uiObject)) GameObjectUtil.AttachObject_CNV(uiParent, uiObject);
        uiBases[index] = screen;
        screen.Init();
        screen.SetActive(_active);
        screen.SetStatic(_static);
        return screen;
    }

    /// <summary>Puts a screen into a slot that is already a part of this screen's object tree.</summary>
    public T? AddByFind<T>(int index, UIResc uiResc, SceneObject? uiParent = null, bool _active = true, bool _static = false) where T : UIBase, new()
    {
        if (Object.Find(uiResc.uiName) is not { } found)
        {
            Log.Error($"[UI] object({uiResc.uiName}) find failed!");
            return null;
        }
        return Add<T>(index, found, uiParent, _active, _static) ?? Failed<T>(Object.Name, "component load");
    }

    /// <summary>Creates a screen from its template and puts it into a slot.</summary>
    public T? AddByMake<T>(int index, UIResc uiResc, SceneObject? uiParent = null, bool _active = true, bool _static = false) where T : UIBase, new()
    {
        // The copy is created directly below its parent. Elsewhere the screen would start with the wrong sizes.
        if (uiResc.GetObject()?.Copy(uiParent ?? Object) is not { } made) return Failed<T>(uiResc.uiName, "load");
        GameObjectUtil.Reset(made);
        return Add<T>(index, made, uiParent, _active, _static) ?? Failed<T>(uiResc.uiName, "component load");
    }

    /// <summary>
    /// Shows the screen in a slot. The first time, the screen is looked for in this object tree or created from its
    /// template.
    /// </summary>
    public T? Active<T>(int index, UIResc uiResc, SceneObject? uiParent = null, bool _find = true, bool _make = true) where T : UIBase, new()
    {
        if (At<T>(index) is { } known)
        {
            known.SetActive(true);
            return known;
        }
        if (_find && AddByFind<T>(index, uiResc, uiParent) is { } found) return found;
        if (_make) return uiResc.GetObject() == null ? null : AddByMake<T>(index, uiResc, uiParent);
        return Failed<T>(Object.Name, "active");
    }

    public T? Inactive<T>(int index) where T : UIBase
    {
        var screen = At<T>(index);
        screen?.SetActive(false);
        return screen;
    }

    static T? Failed<T>(string name, string what) where T : class
    {
        Log.Error($"[UI] object({name}) {what} failed!");
        return null;
    }
}
