/*
 * Opens the options box on a chosen page. The service kit is initialized first, then the box, and
 * the page is applied last.
 */
using Ballclub.Vell.UI;

namespace Ballclub.Tools;

/// <summary>Each page of the options, with a few changed settings.</summary>
sealed class OptionBoxUIPreview
{
    public void Main(OptionBoxUI box)
    {
        Open(box, OptionBoxUI.OptionMenu.NONE);
        // This comes after Open, so that Init and Apply can't replace the sample ID or the state
        // of the link button.
        UIUtil.SetText(box.Object, "label_GameID", Manage.Utility.GetStringFormat(1103504, "482913660127"));
        box.Object.Find("btn_Link")!.Get<UIButton>()!.UpdateState(1, true);
    }

    public void Game(OptionBoxUI box) => Open(box, OptionBoxUI.OptionMenu.GameSetting);
    public void Notices(OptionBoxUI box) => Open(box, OptionBoxUI.OptionMenu.NoticeSetting);
    public void Support(OptionBoxUI box) => Open(box, OptionBoxUI.OptionMenu.CSCenter);
    public void Coupon(OptionBoxUI box) => Open(box, OptionBoxUI.OptionMenu.Coupon);
    public void Accounts(OptionBoxUI box) => Open(box, OptionBoxUI.OptionMenu.OtherLogin);

    static void Open(OptionBoxUI box, OptionBoxUI.OptionMenu page)
    {
        ServiceKit.Inst.Init();
        box.Init();
        box.Apply(page);
    }
}
