/*
 * Writes one skill into three labels: its name with the level, a caption and its value. The texts
 * come from the SkillListTBL row for the skill's id and level, while isValid only chooses the
 * colours.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Unit;

/// <summary>A skill with its level and value. A skill that isn't learned yet is pale.</summary>
[Authored("a skill")]
public sealed class UnitSkillUI : UIBase
{
    const int Plain = ColourId.Plain, Rating = ColourId.Rating, Pale = ColourId.Off;

    [Authored] Label? label_SkillName = null;
    [Authored] Label? label_Rating = null;
    [Authored] Label? label_Value = null;

    public void Apply(PlayerBase.SkillInfo? skill)
    {
        // Level 0 is looked up as level 1, so an unlearned skill shows what its first level would
        // give. Without a skill or a row, the labels keep what they showed.
        if (skill == null || SkillListTBL.GetData(skill.skillID, Math.Max(skill.skillLevel, 1)) is not { } row) return;
        UIUtil.SetText(label_SkillName, TextId.NPlusN, Manage.Utility.GetString(row.skillNameStringID), row.skillLevel);
        UIUtil.SetText(label_Rating, TextId.CardRating);
        UIUtil.SetText(label_Value, TextId.PlusN, NumberTexts.Of(row.rating));
        UIUtil.SetColor(label_SkillName, skill.isValid ? Plain : Pale);
        UIUtil.SetColor(label_Rating, skill.isValid ? Rating : Pale);
        UIUtil.SetColor(label_Value, skill.isValid ? Plain : Pale);
    }
}
