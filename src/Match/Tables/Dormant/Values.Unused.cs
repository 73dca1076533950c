/*
 * Gives UIColor a way to colour a text by its number, and ColorRegister access to its effect and
 * colour lists.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

public static class UIColorTexts
{
    /// <summary>Returns the text with this number, in this colour.</summary>
    public static string ToString(this UIColor color, int stringID) => color.ToString(Manage.Utility.GetString(stringID));
}

public sealed partial class ColorRegister
{
    public static int effectSize => Inst.mEffectList?.Count ?? 0;

    /// <summary>
    /// Without a list the effect is dropped silently.
    /// </summary>
    public static void SetEffect(int id, int effectType, Colour color, Vector2 distance, bool bGraphicA) =>
        Inst.mEffectList?.Add(new EffectData(id, effectType, color, distance, bGraphicA));

    /// <summary>
    /// As uint, -1 becomes 4294967295, so one comparison turns away negative and too large indexes
    /// alike, with null.
    /// </summary>
    public static ColorData? GetColorByIndex(int index) => (uint)index < (uint)colorSize ? Inst.mColorList![index] : null;
}
