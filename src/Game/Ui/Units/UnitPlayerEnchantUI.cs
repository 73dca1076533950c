/*
 * Writes the enchantment as a bare number into text_enchantValue; Apply only forwards to SetValue,
 * and neither touches the two images.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Unit;

/// <summary>The elements that show a card's enchantment.</summary>
public sealed class UnitPlayerEnchantUI
{
    [Authored] public Label? text_enchantValue = null;
    [Authored] public Image? img_enchant = null;
    [Authored] public Image? img_enchantIcon = null;

    public void Apply(int enchant) => SetValue(enchant);
    public void SetValue(int enchant) => UIUtil.SetText(text_enchantValue, NumberTexts.Of("{0}", enchant));
}
