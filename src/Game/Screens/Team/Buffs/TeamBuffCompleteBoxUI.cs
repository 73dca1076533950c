/*
 * Opens over the other windows for one finished buff and fills in its title, description and
 * effect from the buff's data; OK only hides it, and no request is sent.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamBuff;

namespace Ballclub;

/// <summary>Shows a finished buff and its effect.</summary>
[Authored("a finished team buff")]
public sealed class TeamBuffCompleteBoxUI : BoxUI
{
    [Authored] BoxFrameUI uiFrame = null!;
    [Authored] Label? label_Desc = null;
    [Authored("what it gives to whom")] Label? label_Stat = null;
    [Authored] Label? txtOk = null;

    public static TeamBuffCompleteBoxUI? Open(TeamBuffInfo info)
    {
        var box = MainUI.ActiveUI<TeamBuffCompleteBoxUI>(eUIRootType.Overlay, UI.TeamBuffCompleteBoxUI, new UIResc("TeamBuff", "TeamBuffCompleteBoxUI"), 940);
        box?.Apply(info);
        return box;
    }

    public override void Init() => UIUtil.SetText(txtOk, TextId.OK);

    public void Apply(TeamBuffInfo info)
    {
        // The buff's name is a pattern into which the condition's value is put.
        uiFrame.SetTitle(Manage.Utility.GetStringFormat(info.buffData.nameTID, info.conditionValue));
        UIUtil.SetText(label_Desc, info.buffData.descTID);
        // Uses the same text as the slots, with the effects separated by commas.
        UIUtil.SetText(label_Stat, TeamBuffSlotItemUI.StatText(info.buffData, ", "));
    }

    [Authored]
    public void OnClickOk()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        SetActive(false);
    }
}
