using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Shows a roster's place for a team buff, which can't be changed here. It is locked, empty, or has a buff with its
/// effects.
/// </summary>
[Authored("a team buff in its place, to be read")]
public sealed class TeamBuffSlotItemUI : UIBase
{
    [Authored("what the explanation points at")] SceneObject? go_Tooltip = null;
    [Authored] SceneObject? lockGroup = null;
    [Authored] SceneObject? openGroup = null;
    [Authored] SceneObject? buffGroup = null;
    [Authored] Unit.UnitBuffUI? uiBuff = null;
    [Authored] Label? label_Stat = null;
    [Authored("where the explanation lies")] ToolTipUI.AlignType align = ToolTipUI.AlignType.UpRight;

    bool isOpen;
    int buffTID;
    Kept<ToolTipUI> toolTipUI;

    public Roster.TeamBuffSlotInfo? info { get; private set; }

    public void Apply(Roster.TeamBuffSlotInfo? slot)
    {
        if (slot == null) return;
        (info, isOpen) = (slot, slot.isOpen);
        UIUtil.SetActive(lockGroup, !isOpen);
        SetBuff(slot.teamBuffTID);
    }

    /// <summary>Shows a buff. This is for matches, which only know the buffs and not their places.</summary>
    public void SetBuff(int buffTID)
    {
        this.buffTID = buffTID;
        UIUtil.SetActive(openGroup, buffTID < 1 && isOpen);
        UIUtil.SetActive(buffGroup, buffTID > 0);
        if (TeamBuff.Utility.FindTeamBuff(buffTID) is not { } buff) return;
        uiBuff?.Apply(buff);
        UIUtil.SetText(label_Stat, StatText(buff, "\n"));
    }

    /// <summary>Returns a text like "Control +2" for each effect of the buff.</summary>
    public static string StatText(TeamBuffData buff, string between) => string.Join(between,
        buff.effectData.Where(static effect => effect.addStat.isValid).Select(static effect => $"{Manage.Utility.GetPlayerStatName((PlayerDetailStat)effect.addStat.statType)} +{effect.addStat.statValue}"));

    [Authored]
    public void OnClickToolTip()
    {
        if (go_Tooltip != null && TeamBuff.Utility.FindTeamBuff(buffTID) is { } buff) toolTipUI = ToolTipUI.Active(go_Tooltip, buff.descTID, align);
    }

    protected override void OnDisabled() => toolTipUI.Value?.SetActive(false);
}
