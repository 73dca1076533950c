/*
 * Announces a new or improved skill as one step of the popup queue. The caller fills an
 * EffectSkillUpInfo through its setters before Action runs, which opens the popup and hands the
 * result to Show. Apply starts the step with Begin, plays the sound, and then draws everything
 * from the row of SkillListTBL for this skill and level.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A new skill or skill level of a card, as a step in the queue of popups.</summary>
public sealed class EffectSkillUpInfo : EffectInfo
{
    public int skillID { get; private set; }
    public int skillLevel { get; private set; }
    public bool isNew { get; private set; }
    public void SetSkillID(int id) => skillID = id;
    public void SetSkillLevel(int level) => skillLevel = level;
    public void SetIsNew(bool value) => isNew = value;

    public override EventActionType type => EventActionType.SkillUp;
    public override void Action() => Show(SkillUpFxBoxUI.Open(this));
}

[Authored("tells that a skill has grown")]
public sealed class SkillUpFxBoxUI : EffectBoxUI
{
    [Authored] UISpriteAtlas? sprite_SkillBG = null;
    [Authored] UISpriteAtlas? sprite_SkillIcon = null;
    [Authored] UISpriteAtlas? sprite_SkillEdge = null;
    [Authored("learned just now")] SceneObject? go_New = null;
    [Authored("known before")] SceneObject? go_Upgrade = null;
    [Authored] Label? label_State = null;
    [Authored] Label? label_Name = null;
    [Authored] Label? label_Desc = null;

    public static SkillUpFxBoxUI? Open(EffectSkillUpInfo info)
    {
        var box = MainUI.ActiveUI<SkillUpFxBoxUI>(eUIRootType.Overlay, UI.SkillUpFxBoxUI, new UIResc("PlayerDetailUI", "SkillUpFxBoxUI"), 920);
        box?.Apply(info);
        return box;
    }

    public void Apply(EffectSkillUpInfo info)
    {
        Begin(info);
        AppSound.PlayUISound(UIEffectSound.GetSkill);
        // The row is looked up by skill and level together. Without one, the method ends here and
        // the pictures and texts stay as they were, but Begin has already run and the sound has
        // been played.
        if (SkillListTBL.GetData(info.skillID, info.skillLevel) is not { } row) return;
        UIUtil.SetSpritePatchImage(sprite_SkillBG, SpriteAtlasType.PlayerSkill, row.skillBG);
        UIUtil.SetSpritePatchImage(sprite_SkillIcon, SpriteAtlasType.PlayerSkill, row.skillIcon);
        UIUtil.SetSpritePatchImage(sprite_SkillEdge, SpriteAtlasType.PlayerSkill, row.skillEdge);
        // Exactly one of the two objects is turned on: go_New if isNew is true, otherwise
        // go_Upgrade.
        UIUtil.SetActive(go_New, info.isNew);
        UIUtil.SetActive(go_Upgrade, !info.isNew);
        UIUtil.SetText(label_State, info.isNew ? TextId.NewSkill : TextId.SkillUp);
        UIUtil.SetText(label_Name, TextId.NPlusN, Manage.Utility.GetString(row.skillNameStringID), info.skillLevel);
        UIUtil.SetText(label_Desc, row.skillDescStringID);
    }
}
