using System.Numerics;

namespace Ballclub;

/// <summary>Finds and positions objects in an object tree. Does nothing if an object is missing.</summary>
public static partial class GameObjectUtil
{
    public delegate void ChildHandler(SceneObject child);

    // --- Search

    /// <summary>Returns the component of the first object with this name, or null if that object doesn't have one.</summary>
    public static T? FindChildComponentByName<T>(SceneObject? root, string name) where T : class
    {
        if (root == null) return null;
        if (root.Name == name) return root.Get<T>();
        foreach (var child in root.Children)
            if (FindChildComponentByName<T>(child, name) is { } found) return found;
        return null;
    }

    public static T? FindChildInComponent<T>(SceneObject? root) where T : class => root?.GetBelow<T>();

    /// <summary>True if the parent is the child itself or anywhere above it.</summary>
    public static bool IsParentObject(SceneObject? parent, SceneObject? child) => parent != null && child?.IsBelow(parent) == true;

    // --- Position

    /// <summary>
    /// Moves an object to its parent's origin, and an area to its anchor, because a parent's origin depends on its pivot.
    /// </summary>
    internal static void Reset(SceneObject o)
    {
        (o.LocalPosition, o.LocalScale) = (Vector3.Zero, Vector3.One);
        if (o.Rect is not { } rect) return;
        var place = rect.Position;
        if (rect.AnchorLow.X == rect.AnchorHigh.X) place.X = 0;
        if (rect.AnchorLow.Y == rect.AnchorHigh.Y) place.Y = 0;
        rect.Position = place;
    }

    /// <summary>Attaches a part of a screen to another one, at its anchor.</summary>
    public static bool AttachObject_CNV(SceneObject? parent, SceneObject? child)
    {
        if (parent == null || child?.Rect == null) return false;
        child.SetParent(parent, keepWorldPlace: false);
        Reset(child);
        return true;
    }

    public static bool AttachObject(SceneObject? parent, SceneObject? child)
    {
        if (parent == null || child == null) return false;
        child.SetParent(parent);
        Reset(child);
        return true;
    }

    public static bool AttachUIObject(SceneObject? parent, SceneObject? child, bool childLayer = true)
    {
        if (!AttachObject(parent, child)) return false;
        if (child!.Layer != parent!.Layer) SetLayer(child, parent.Layer, childLayer);
        return true;
    }

    public static void SetLayer(SceneObject? o, int layer, bool child)
    {
        if (o == null) return;
        o.Layer = layer;
        if (!child) return;
        foreach (var below in o.Children) SetLayer(below, layer, true);
    }

    public static void SetActive(SceneObject? o, bool value)
    {
        if (o != null) o.Active = value;
    }

    public static void SetPosition(SceneObject? o, Vector3 position)
    {
        if (o != null) o.Position = position;
    }
}
