/*
 * Finds the chosen item's icon by asking from the window through the detail pane to its view
 * group.
 */
using System.Numerics;

namespace Ballclub;

public sealed partial class ItemInvenBoxUI
{
    /// <summary>Where the chosen item is on the screen.</summary>
    public Vector2 GetItemIconPosition() => MainUI.WorldToScreenPoint(uiDetail.iconPosition);
}

public sealed partial class ItemInvenDetailUI
{
    public Vector3 iconPosition => uiDetailViewGroup.iconPosition;

    public sealed partial class ItemDetailViewGroupUI
    {
        /// <summary>
        /// Without an icon, the origin is returned and converted like any other point.
        /// </summary>
        public Vector3 iconPosition => uiItemIcon?.Object.Position ?? Vector3.Zero;
    }
}
