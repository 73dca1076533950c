using Ballclub.Unit;

namespace Ballclub.Items;

public static class ItemIcons
{
    /// <summary>Creates an icon from a template, in the middle of its parent.</summary>
    public static UnitIconUI? CreateItemIcon(SceneObject? template, SceneObject? parent)
    {
        if (template?.Get<UnitIconUI>() == null) return null;
        return UIUtil.GetPrefab(parent, template)?.Get<UnitIconUI>();
    }
}
