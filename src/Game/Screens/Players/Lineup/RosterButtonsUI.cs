/*
 * Draws a row of roster buttons and opens a preview balloon for the one that is pressed. Apply
 * marks the current roster and the places without one. OnClickRoster either closes the open
 * balloon or opens a new one, whose own button leads to OnChangeRoster. That closes the balloon
 * and reports the number; currRoster changes only when the owner calls Apply again.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A button for each roster. It opens a tooltip that shows the roster and lets the player select it.</summary>
[Authored("the choice of a roster for a match")]
public sealed class RosterButtonsUI : UIBase
{
    [Authored] Button[] btn_Rosters = [];
    [Authored("the roster that plays")] SceneObject[] img_Select = [];
    [Authored("no such roster yet")] SceneObject[] img_Rosters = [];
    [Authored("a place for each balloon")] SceneObject[] go_ToolTipRoot = [];
    [Authored("where the balloons lie")] ToolTipUI.AlignType align = ToolTipUI.AlignType.CenterLeft;
    [Authored("also a press that opens no balloon")] bool isHeard = false;

    Kept<ToolTipUI> uiToolTip;

    public int currRoster { get; private set; }
    public Action<int>? onChangeRoster { get; set; }

    static int RosterCount => UserTeamManager.Inst.rosterCount;

    public void Apply(int currRoster)
    {
        this.currRoster = currRoster;
        for (int i = 0; i < btn_Rosters.Length; i++)
        {
            // The image arrays are read with the index of the buttons, so they must be at least as
            // long.
            UIUtil.SetActive(img_Select[i], i == currRoster);
            // With two rosters, places 0 and 1 are clear and those from 2 on are covered.
            UIUtil.SetActive(img_Rosters[i], i >= RosterCount);
        }
    }

    [Authored]
    public void OnClickRoster(int rosterNo)
    {
        if (isHeard) AppSound.PlayUISound(UIEffectSound.Select);
        // Any press while a balloon is open just closes it, even a press on another button; a
        // second press is needed to open that one.
        if (uiToolTip.Value is { isActive: true })
        {
            CloseToolTip();
            return;
        }
        // Roster numbers start at 0, so a number equal to the count has no roster to preview.
        if (rosterNo >= RosterCount) return;
        var tip = ToolTipUI.Active(go_ToolTipRoot[rosterNo], new UIResc("TeamManagement", "RosterPreviewToolTipUI"), align, world: true, force: true);
        if (tip?.Contents is not [RosterPreviewToolTipUI preview, ..]) return;
        uiToolTip = tip;
        preview.Init();
        preview.onClickRoster = OnChangeRoster;
        preview.Apply(UserTeamManager.Inst.FindRoster(rosterNo), currRoster);
        // The tooltip of the current roster is lower, as it has no button, so the tooltip is placed again.
        tip.Active(force: true);
    }

    void OnChangeRoster(int rosterNo)
    {
        CloseToolTip();
        onChangeRoster?.Invoke(rosterNo);
    }

    void CloseToolTip()
    {
        if (uiToolTip.Value is { isActive: true } open) open.Close(true);
    }

    /// <summary>
    /// Closes the balloon along with these buttons, so that it isn't left on the screen without
    /// them.
    /// </summary>
    protected override void OnDisabled() => CloseToolTip();
}
