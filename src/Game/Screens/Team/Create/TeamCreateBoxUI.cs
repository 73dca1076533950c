/*
 * Shows the badge of the club held in SetInfo and asks for a yes or a no before the account is
 * created. Open activates the box and fills it, and the caller then sets onClickStart, which the
 * yes button invokes. Yes leaves the box open, while no hides it, and Shuts does the same as no.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamCreate;

namespace Ballclub;

/// <summary>Asks the player to confirm the club, as he can't change it later.</summary>
[Authored("the last question before a club is taken")]
public sealed class TeamCreateBoxUI : UIBase
{
    [Authored] RawImage texture_TeamIcon = null!;
    [Authored] Label label_Notice = null!;
    [Authored] Label label_Yes = null!;
    [Authored] Label label_No = null!;

    public Action? onClickStart { get; set; }

    public static TeamCreateBoxUI? Open(SetInfo setInfo)
    {
        var box = MainUI.ActiveUI<TeamCreateBoxUI>(eUIRootType.Overlay, UI.TeamCreateBoxUI, new UIResc("TeamCreate", "TeamCreateBoxUI"), 950);
        box?.Apply(setInfo);
        return box;
    }

    public override void Init()
    {
        UIUtil.SetText(label_Notice, TextId.StartWithThisClub);
        UIUtil.SetText(label_Yes, TextId.Yes);
        UIUtil.SetText(label_No, TextId.CreateNo);
    }

    /// <summary>
    /// The badge's name comes from the club's row in the table; without a row, GetBadgeImage gets
    /// null.
    /// </summary>
    public void Apply(SetInfo setInfo) =>
        UIUtil.SetRawImage(texture_TeamIcon, Manage.Utility.GetBadgeImage(TeamListTBL.GetDataByTeamGroupTID(setInfo.selTeamTID)?.teamEmblemName));

    [Authored]
    public void OnClickYesButton()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        onClickStart?.Invoke();
    }

    [Authored]
    public void OnClickNoButton()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        SetActive(false);
    }

    public override bool Shuts()
    {
        OnClickNoButton();
        return true;
    }
}
