/*
 * Closes, shows, removes and creates screens by passing each request on to the manager's other
 * methods.
 */
using Ballclub.Platform.Content;

namespace Ballclub;

public partial class UIManager
{
    public void ShutsAll()
    {
        // A missing list counts as empty, and places that are null or hold an inactive screen are
        // skipped.
        foreach (var screen in uiBases ?? [])
            if (screen is { isActive: true }) screen.Shuts();
    }

    public void SetActive(bool value, int index) => At(index)?.SetActive(value);
    public void RemoveUI(int index) => Remove(index);

    /// <summary>Creates a copy of the template without a parent.</summary>
    public static SceneObject? MakeOBJ(UIResc uiResc) => uiResc.GetObject()?.Copy();

    /// <summary>
    /// Forwards to AddByMake, by default as active and not static.
    /// </summary>
    public T? MakeUI<T>(int index, UIResc uiResc, SceneObject? uiParent = null, bool _active = true, bool _static = false) where T : UIBase, new() =>
        AddByMake<T>(index, uiResc, uiParent, _active, _static);
}
