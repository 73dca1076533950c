/*
 * Passes a state to the labels, sprites and textures of an object, or of a whole object tree. An
 * element that is null is skipped, so callers can pass the result of a search or a cast directly.
 */
namespace Ballclub.Vell.UI;

/// <summary>Sets the state of elements by code.</summary>
public static class ColorUnitUtility
{
    public static void SetColorUnit(UILabel? label, State state) => label?.SetColorOption(state);
    public static void SetColorUnit(UISprite? sprite, State state) => sprite?.SetColorOption(state);
    public static void SetColorUnit(UITexture? texture, State state) => texture?.SetColorOption(state);

    /// <summary>
    /// The kinds don't exclude each other: each one found on the object gets the state.
    /// </summary>
    public static void SetColorUnit(SceneObject? o, State state)
    {
        SetColorUnit(o?.Get<UISprite>(), state);
        SetColorUnit(o?.Get<UILabel>(), state);
        SetColorUnit(o?.Get<UITexture>(), state);
    }

    /// <summary>
    /// Sets the object first, then goes down through its children, at any depth.
    /// </summary>
    public static void SetAllColorUnits(SceneObject? o, State state)
    {
        if (o == null) return;
        SetColorUnit(o, state);
        foreach (var child in o.Children) SetAllColorUnits(child, state);
    }
}

public sealed partial class ColorUnit
{
    public int colorID => mID;
    public bool custom => mCustom;
    public void SetColorTID(int id) => mID = id;
}
