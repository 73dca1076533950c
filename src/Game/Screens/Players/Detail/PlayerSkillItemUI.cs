/*
 * Shows a skill of a card, and on a tap a tooltip with its levels. Apply keeps the skill and draws
 * it; OnClickActiveToolTip opens the tooltip and gives its SkillToolTipItemUI rows the levels from
 * 1 on. The mark on the tapped skill lasts as long as the tooltip: Tick looks at the tooltip kept
 * in uiToolTip and takes the mark away once it has closed.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A skill of a card. It is pale if the card hasn't learned it yet. A tap explains its first levels.</summary>
[Authored("a skill of a card")]
public sealed class PlayerSkillItemUI : UIBase, ITick
{
    const int Levels = 3;

    [Authored("where its levels are shown")] SceneObject? goTooltipRoot = null;
    [Authored] UISpriteAtlas? img_BG = null;
    [Authored] UISpriteAtlas? img_icon = null;
    [Authored] UISpriteAtlas? img_Edge = null;
    [Authored("over a skill that isn't learned")] SceneObject? img_Mask = null;
    [Authored("while its levels are open")] SceneObject? img_Select = null;
    [Authored] Unit.UnitSkillUI? uiSkillDetail = null;
    [Authored("what it does")] Label? label_Desc = null;

    PlayerBase.SkillInfo? skillInfo;
    /// <summary>
    /// The tooltip that this item opened last; null as soon as Tick has seen it close.
    /// </summary>
    ToolTipUI? uiToolTip;

    public void Apply(PlayerBase.SkillInfo skill)
    {
        // The same item is filled again for other skills, so a mark left from before has to go
        // first.
        ResetUIs();
        skillInfo = skill;
        // A skill at level 0 has its picture and text taken from level 1. Without a row in the
        // table, nothing more is drawn.
        if (SkillListTBL.GetData(skill.skillID, Math.Max(skill.skillLevel, 1)) is not { } row) return;
        uiSkillDetail?.Apply(skill);
        UIUtil.SetActive(img_Mask, !skill.isValid);
        UIUtil.SetSpritePatchImage(img_BG, SpriteAtlasType.PlayerSkill, row.skillBG);
        UIUtil.SetSpritePatchImage(img_icon, SpriteAtlasType.PlayerSkill, row.skillIcon);
        UIUtil.SetSpritePatchImage(img_Edge, SpriteAtlasType.PlayerSkill, row.skillEdge);
        UIUtil.SetText(label_Desc, row.skillDescStringID);
    }

    public void ResetUIs() => UIUtil.SetActive(img_Select, false);

    /// <summary>Opens the explanation, on the side towards the middle of the screen.</summary>
    [Authored]
    public void OnClickActiveToolTip(bool world)
    {
        if (skillInfo is not { } skill || goTooltipRoot == null) return;
        uiToolTip = ToolTipUI.Active(goTooltipRoot, new UIResc("PlayerDetailUI", "SkillToolTipItemUI"), ToolTipUI.SideAt(goTooltipRoot.Position), world, force: true, count: Levels);
        int level = 1;
        // The rows get their levels in the order in which the tooltip holds them: 1, 2, 3. If no
        // tooltip opened, the loop has nothing to go through.
        foreach (var item in uiToolTip?.Contents.OfType<SkillToolTipItemUI>() ?? []) item.Apply(skill, level++);
        // Marks the skill only if a tooltip did open, since Tick would have nothing to wait for
        // otherwise.
        UIUtil.SetActive(img_Select, uiToolTip != null);
    }

    void ITick.Tick()
    {
        // This returns both while there is no tooltip and while it is still open. Only a closed
        // one gets past; setting it to null then makes the reset happen once and not in every
        // tick.
        if (uiToolTip is not { isActive: false }) return;
        uiToolTip = null;
        ResetUIs();
    }
}

/// <summary>A level of a skill, with its effect. It shows whether the card has reached this level.</summary>
[Authored("a level of a skill")]
public sealed class SkillToolTipItemUI : UIBase
{
    const int Title = ColourId.Usual, Rating = ColourId.Dim, Description = ColourId.Bonus, NotReached = ColourId.Quiet;

    [Authored("over a level that isn't reached")] SceneObject? img_Mask = null;
    [Authored] Label? label_Title = null;
    [Authored] Label? label_Rating = null;
    [Authored] Label? label_LockDesc = null;
    [Authored] Label? label_Desc = null;

    public void Apply(PlayerBase.SkillInfo skill, int level)
    {
        if (SkillListTBL.GetData(skill.skillID, level) is not { } row) return;
        // Compares the card's level with the level of the row: a skill at level 2 has reached rows
        // 1 and 2, but not row 3.
        bool isReached = skill.skillLevel >= row.skillLevel;
        UIUtil.SetActive(img_Mask, !isReached);
        // The note and the rating take turns: a level that isn't reached shows the note, a reached
        // one its rating.
        UIUtil.SetActive(label_LockDesc, !isReached);
        UIUtil.SetActive(label_Rating, isReached);
        UIUtil.SetText(label_LockDesc, TextId.NotReachedYet);
        UIUtil.SetText(label_Rating, TextId.CardRatingPlusN, row.rating);
        // Joins the skill's name and the level of this row, not the level that the card has.
        SetTitle(Manage.Utility.GetStringFormat(TextId.NPlusN, Manage.Utility.GetString(row.skillNameStringID), row.skillLevel));
        SetDescription(Manage.Utility.GetString(row.skillDescStringID));
        // The colours are set on every call, for reached levels too, because a row may have been
        // quiet for the skill before.
        UIUtil.SetColor(label_Title, isReached ? Title : NotReached);
        UIUtil.SetColor(label_Rating, isReached ? Rating : NotReached);
        UIUtil.SetColor(label_Desc, isReached ? Description : NotReached);
        UIUtil.SetColor(label_LockDesc, NotReached);
    }

    public void SetTitle(string text) => UIUtil.SetText(label_Title, text);
    public void SetDescription(string text) => UIUtil.SetText(label_Desc, text);
}
