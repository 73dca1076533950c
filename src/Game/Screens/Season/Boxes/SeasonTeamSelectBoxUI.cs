/*
 * Shows the current club beside the wanted one, with the price of the change. Apply looks up the
 * price and keeps it in data, which CanPay and the button then read. The box doesn't take the
 * money itself: a click only passes the club's number to onChangeTeam, which the caller has to
 * set.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Asks the player whether to pay for another club. The button shows the price.</summary>
[Authored("the price of another club")]
public sealed class SeasonTeamSelectBoxUI : SeasonBoxUI<SeasonTeamSelectBoxUI>
{
    const int NotEnough = TextId.NotEnoughMoney;

    [Authored] Label? label_Desc = null;
    [Authored] UILabel? label_Money = null;
    [Authored] UISpriteAtlas? img_Money = null;
    [Authored("the clubs' emblems")] RawImage? texture_Before = null, texture_After = null;

    SeasonTeamCreateData? data;

    public Action<int>? onChangeTeam { get; set; }

    protected override UIEffectSound? closeSound => null;

    public static SeasonTeamSelectBoxUI? Open(int teamID)
    {
        var box = Show(UI.SeasonTeamSelectBoxUI);
        box?.Apply(teamID);
        return box;
    }

    public static void Close() => Shown(UI.SeasonTeamSelectBoxUI)?.OnClose();

    public void Apply(int teamID)
    {
        data = SeasonTeamCreateTBL.GetData(teamID);
        // A club without price data leaves the contents as they were, and the button then does
        // nothing.
        if (data == null) return;
        ShowClub(texture_Before, SeasonManager.Inst.myTeamID);
        ShowClub(texture_After, teamID);
        UIUtil.SetText(label_Desc, TextId.ChangingTheClubCostsNRubies, data.moneyValue);
        UIUtil.SetText(label_Money, TextId.SeasonMoney, Manage.Utility.GetMoneyText(data.moneyValue));
        UIUtil.SetMoneyIcon(img_Money, data.moneyType);
        // State 0 is for a price the player can pay, 1 for one that he can't.
        label_Money?.UpdateState(CanPay ? 0 : 1, applyChild: false);
    }

    static void ShowClub(RawImage? emblem, int teamID)
    {
        if (TeamListTBL.GetData(teamID) is { } team) UIUtil.SetRawImage(emblem, Manage.Utility.GetBadgeImage(team.teamEmblemName));
    }

    bool CanPay => data != null && UserInfo.Inst.GetMoney(data.moneyType) >= data.moneyValue;

    [Authored]
    public void OnClickChangeTeam()
    {
        if (data == null) return;
        // The balance is read again at the click, so money gained or spent since Apply counts.
        if (CanPay) onChangeTeam?.Invoke(data.teamID);
        else ToastUI.Active(NotEnough);
    }
}
