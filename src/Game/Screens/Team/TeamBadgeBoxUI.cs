/*
 * Shows the badges from TeamBadgeTBL as a list, with details of the selected one and a button that
 * requests it. Open calls Apply, which draws the list and selects the worn badge. A tap on an item
 * calls Choose, which redraws the details and the list. OnClickChange only sends the request; the
 * display changes when the answer arrives and the handler from Init selects the worn badge again.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Lists all badges. The player can choose one that the club owns.</summary>
[Authored("the badges of the club")]
public sealed class TeamBadgeBoxUI : BoxUI
{
    const int Shown = TextId.BadgeInUse, Change = TextId.Change;

    [Authored] RawImage? texture_SelectBadge = null;
    [Authored] Label? label_SelectName = null;
    [Authored] Label? label_SelectDesc = null;
    [Authored] Label? label_Change = null;
    [Authored] Button? button_Change = null;
    [Authored("how to get one that the user hasn't")] Label? label_Notice = null;
    [Authored] Unit.UnitScrollRectUI go_Item = null!;

    readonly PacketRegister pEvent = new();
    readonly List<TeamBadgeData> lstItem = [];
    TeamBadgeData? selectData;

    /// <summary>
    /// Read from UserInfo at each use, so UserInfo must already hold the new badge when the
    /// A_BADGE_EQUIP handler runs.
    /// </summary>
    static int worn => UserInfo.Inst.accountBadgeID;

    public static TeamBadgeBoxUI? Open()
    {
        var box = MainUI.ActiveUI<TeamBadgeBoxUI>(eUIRootType.Overlay, UI.TeamBadgeBoxUI, new UIResc("TeamManagement", "TeamBadgeBoxUI"), 930);
        box?.Apply();
        return box;
    }

    public override void Init()
    {
        go_Item.Init();
        pEvent.Register(PROTOCOL_TYPE.A_BADGE_EQUIP, UI.TeamBadgeBoxUI, () =>
        {
            ToastUI.Active(TextId.TheEmblemWasChanged);
            Choose(TeamBadgeTBL.GetData(worn));
        });
    }

    /// <summary>
    /// Takes back the registration from Init, so that later answers no longer reach this window.
    /// </summary>
    public override void Clear() => pEvent.Clear();

    public void Apply()
    {
        selectData = null;
        lstItem.Clear();
        lstItem.AddRange(TeamBadgeTBL.Inst.dicData.Values);
        // Choose draws the list too, but it does nothing if the worn badge has no row. This call
        // makes the list appear in that case as well.
        ShowItems(stay: false);
        Choose(TeamBadgeTBL.GetData(worn));
    }

    void ShowItems(bool stay) => go_Item.Show<TeamBadgeItemUI>(lstItem.Count, (item, i) =>
    {
        item.onClickItem = Choose;
        item.Apply(lstItem[i], lstItem[i].badgeID == worn, lstItem[i] == selectData);
    }, stay);

    void Choose(TeamBadgeData? badge)
    {
        if (badge == null) return;
        selectData = badge;
        UIUtil.SetRawImage(texture_SelectBadge, Manage.Utility.GetBadgeImage(badge.rescLarge));
        UIUtil.SetText(label_SelectName, badge.nameID);
        UIUtil.SetText(label_SelectDesc, badge.descID);
        // There are three cases. A badge that isn't owned hides the button and shows the hint. An
        // owned badge that is worn shows a disabled button with the text for one in use, and any
        // other owned badge can be requested.
        bool isOwned = UserTeamManager.Inst.lstBadgeID.Contains(badge.badgeID), isWorn = badge.badgeID == worn;
        UIUtil.SetActive(button_Change, isOwned);
        UIUtil.SetButtonEnabled(button_Change, isOwned && !isWorn);
        UIUtil.SetText(label_Change, isWorn ? Shown : Change);
        UIUtil.SetActive(label_Notice, !isOwned);
        UIUtil.SetText(label_Notice, badge.hintStringID);
        ShowItems(stay: true);
    }

    [Authored]
    public void OnClickChange()
    {
        AppSound.PlayUISound(UIEffectSound.Cancel);
        if (selectData is not { } badge) return;
        if (badge.badgeID == worn) ToastUI.Active(TextId.ThisEmblemIsAlreadyInUse);
        else GProtocol.OnSend_R_BADGE_EQUIP(badge.badgeID);
    }
}

[Authored("a badge to choose")]
public sealed class TeamBadgeItemUI : UIBase
{
    const float Dark = 0.5f;

    [Authored] RawImage texture_Badge = null!;
    [Authored] SceneObject? selectGroup = null;
    [Authored("the club shows it")] SceneObject? equipGroup = null;

    TeamBadgeData? data;

    public Action<TeamBadgeData?>? onClickItem { get; set; }

    public void Apply(TeamBadgeData badge, bool isWorn, bool isChosen)
    {
        data = badge;
        UIUtil.SetRawImage(texture_Badge, Manage.Utility.GetBadgeImage(badge.rescName));
        // A badge that the user hasn't got receives 0.5 in all four components of its colour, and
        // an owned one receives 1.
        float light = UserTeamManager.Inst.lstBadgeID.Contains(badge.badgeID) ? 1 : Dark;
        texture_Badge.Colour = new(light, light, light, light);
        UIUtil.SetActive(equipGroup, isWorn);
        UIUtil.SetActive(selectGroup, isChosen);
    }

    [Authored]
    public void OnClickItem()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        onClickItem?.Invoke(data);
    }
}
