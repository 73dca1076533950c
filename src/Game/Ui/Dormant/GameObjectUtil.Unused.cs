using System.Numerics;
using Ballclub.Platform.Content;

namespace Ballclub;

public static partial class GameObjectUtil
{
    public static SceneObject? FindChildByName(SceneObject? root, string name) => root?.Find(name);
    public static void FindChildInComponents<T>(SceneObject? root, List<T> list) where T : class => root?.GetAllBelow(list);

    public static void IterateChildren(SceneObject? root, ChildHandler handler, bool recursive)
    {
        foreach (var child in root?.Children.ToArray() ?? [])
        {
            handler(child);
            if (recursive) IterateChildren(child, handler, true);
        }
    }

    public static SceneObject? AddChild(SceneObject? root, SceneObject? template)
    {
        if (root == null || template == null) return null;
        var copy = template.Copy(root);
        Reset(copy);
        return copy;
    }

    /// <summary>
    /// Returns the component found below the root. If there is none, adds a copy of the template and returns its
    /// component.
    /// </summary>
    public static T? AddChild<T>(SceneObject? root, SceneObject? template) where T : class =>
        FindChildInComponent<T>(root) ?? FindChildInComponent<T>(AddChild(root, template));

    public static bool AttachObjectZero(SceneObject? parent, SceneObject? child)
    {
        if (!AttachObject(parent, child)) return false;
        child!.LocalRotation = Quaternion.Identity;
        return true;
    }

    /// <summary>The product of the scales of an area and of everything above it, up to the main screen's object.</summary>
    public static Vector3 GetParentsScale(Rect? rect)
    {
        var scale = Vector3.One;
        for (var o = rect?.Object; o?.Rect != null && o != UIManager.uiMainMgr?.Object; o = o.Parent) scale *= o.LocalScale;
        return scale;
    }

    public enum LayerGroup { UI = Layers.UI, UIEmblemLEFT = Layers.HomeEmblem, UIEmblemRIGHT = Layers.AwayEmblem }
}
