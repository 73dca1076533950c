/*
 * Shows the version, the user ID and the sign-in buttons, and passes clicks on. Init writes the
 * texts, while Apply marks the linked accounts each time the page is shown and again after a
 * successful link. The page opens no other page itself: it hands the number to onClickMenu,
 * through which OptionBoxUI switches.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;
using Ballclub.Publishing;
using Ballclub.service;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// The main page: the player's account, the other accounts through which he can sign in, and buttons to the other pages.
/// </summary>
[Authored("the main page of the options")]
public sealed class OptionCommonUI : OptionPageUI
{
    /// <summary>The states of an account button.</summary>
    const int NotLinked = 0, Linked = 1;

    /// <summary>The names of the pages, in the order of their buttons.</summary>
    static readonly int[] menu = [TextId.GameSettings, TextId.Notifications, TextId.Support, TextId.Community, TextId.Coupon, TextId.OtherAccount];

    [Authored] Label label_GameTitle = null!;
    [Authored] Label label_GameID = null!;
    [Authored] Label label_Copy = null!;
    [Authored] Label label_LinkTitle = null!;
    [Authored] Label[] label_MenuTitle = [];
    [Authored] UIButton[] btn_Link = [];
    [Authored] Label[] label_Link = [];

    public override void Init()
    {
        base.Init();
        UIUtil.SetText(label_GameTitle, TextId.VersionN, ServiceKit.getEnv.VersionName());
        UIUtil.SetText(label_GameID, TextId.UserIDN, ServiceKit.UID());
        UIUtil.SetText(label_Copy, TextId.Copy);
        UIUtil.SetText(label_LinkTitle, TextId.LinkedAccount);
        // The array of labels may be shorter than menu, but not longer, as the index would then
        // run past its end.
        for (int i = 0; i < label_MenuTitle.Length; i++) UIUtil.SetText(label_MenuTitle[i], menu[i]);
        AccountButtons.Prepare(btn_Link, label_Link);
    }

    public override void Apply()
    {
        // All are reset first, because the list below names only linked accounts and would not
        // clear an old mark.
        foreach (var button in btn_Link) button.UpdateState(NotLinked, true);
        // Without a sign-in service the list counts as empty. Kinds without a button give null and
        // are skipped, as are indexes beyond the buttons of this page.
        foreach (int kind in ServiceKit.getAuth?.getLinkList() ?? [])
            if (AccountButtons.IndexOf(kind) is { } index && index < btn_Link.Length) btn_Link[index].UpdateState(Linked, true);
    }

    [Authored]
    public void OnClick_CopyID()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        Clipboard.Text = ServiceKit.UID();
        MessageUI.Active(TextId.TheIDWasCopied, MessageUI.Type.Warning, 2);
    }

    [Authored("opens another page")]
    public void OnClick_Menu(OptionBoxUI.OptionMenu page)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        onClickMenu?.Invoke((int)page);
    }

    [Authored("lets the player sign in through this account too")]
    public void OnClick_AccountLink(int kind) => ServiceKit.getAuth?.Link(kind, OnLinkResult);

    void OnLinkResult(StoreResult result, ServiceError? error)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // Success reads the whole list of links again instead of marking one button. A failure
        // without an error object shows an empty message.
        if (result == StoreResult.Success) Apply();
        else ShowError(error?.message);
    }
}
