/*
 * Sets the texts of an item icon and exposes the parts of its enchant display, which are null
 * without a uiEnchant.
 */
using Ballclub.Platform.Canvas;

namespace Ballclub;

public sealed partial class ItemIconUI
{
    public void SetCountLabel(string text) => UIUtil.SetText(label_ItemCount, text);

    /// <summary>
    /// One size serves both labels, so they stay alike.
    /// </summary>
    public void SetLabelSize(int fontSize)
    {
        UIUtil.SetTextFontSize(label_UseValue, fontSize);
        UIUtil.SetTextFontSize(label_ItemCount, fontSize);
    }
}

public static partial class UnitS
{
    public sealed partial class PlayerEnchant
    {
        public Label? text_EnchantValue => uiEnchant?.text_enchantValue;
        public Image? img_Enchant => uiEnchant?.img_enchant;
    }
}
