using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Lets the player enter a new name for the team, and shows the price.</summary>
[Authored("takes a new name for the team")]
public sealed class TeamNameChangeBoxUI : UIBase, IFrame
{
    const int PriceColour = ColourId.Usual;

    [Authored("above the name")] Label label_CurrentTitle = null!;
    [Authored] Label label_CurrentName = null!;
    [Authored("what a name may be; seen while nothing is written")] Label label_Before = null!;
    [Authored("marks a change for nothing")] Label label_First = null!;
    [Authored] Label label_Ask = null!;
    [Authored] InputField inputField = null!;
    [Authored] Label label_Cancel = null!;
    [Authored] Label label_Change = null!;
    [Authored("the kind of money")] UISpriteAtlas img_ChangeIcon = null!;

    string teamName = "";

    /// <summary>Called with the new name.</summary>
    public Action<string>? onClickChange { get; set; }

    public static TeamNameChangeBoxUI? Open()
    {
        var box = MainUI.ActiveUI<TeamNameChangeBoxUI>(eUIRootType.Overlay, UI.TeamNameChangeBoxUI, new UIResc("TeamManagement", "TeamNameChangeBoxUI"), 930);
        box?.Apply();
        return box;
    }

    /// <summary>Closes the window if it is open. This is called after an answer that may arrive later.</summary>
    public static void OnClose()
    {
        if (MainUI.GetUI<TeamNameChangeBoxUI>(UI.TeamNameChangeBoxUI) is { isActive: true } box) box.Close();
    }

    public override void Init()
    {
        base.Init();
        UIUtil.SetText(label_CurrentTitle, TextId.CurrentName);
        UIUtil.SetText(label_First, TextId.NameChangeFree);
        UIUtil.SetText(label_Ask, TextId.WhichNameDoYouWant);
    }

    public void Apply()
    {
        var price = NameChangePrice.Now;
        UIUtil.SetText(label_CurrentName, RichText.Literal(UserInfo.Inst.accountName ?? ""));
        UIUtil.SetText(label_Before, TextId.N2To14LettersAndDigits);
        UIUtil.SetText(label_Cancel, TextId.Cancel);
        if (price.IsFree) UIUtil.SetText(label_Change, TextId.ChangeForFree);
        else UIUtil.SetText(label_Change, price.IsAffordable ? TextId.NameChangeN : TextId.NameChangeTooDear, price.Value);
        UIUtil.SetSpriteImage(img_ChangeIcon, Manage.Utility.GetMoneyString(price.Money));
        UIUtil.SetColor(img_ChangeIcon, PriceColour);
        UIUtil.SetActive(img_ChangeIcon, !price.IsFree);
        UIUtil.SetActive(label_First, price.IsFree);
        inputField.Clear();
        inputField.Focus();
    }

    [Authored("with every letter")]
    public void OnClickInput() => teamName = inputField.Text;

    /// <summary>
    /// Enter confirms the name if the change is free. Otherwise the player has to press the button with the price. The
    /// input field keeps the focus, even after a refusal or a touch elsewhere.
    /// </summary>
    void IFrame.Frame()
    {
        if (Keys.Began(Key.Enter) && teamName.Length > 0 && NameChangePrice.Now.IsFree) OnClickChange();
        if (!inputField.IsFocused) inputField.Focus();
    }

    [Authored]
    public void OnClickChange()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        onClickChange?.Invoke(teamName);
    }

    [Authored]
    public void Close()
    {
        AppSound.PlayUISound(UIEffectSound.Cancel);
        teamName = "";
        SetActive(false);
    }

    public override bool Shuts()
    {
        Close();
        return true;
    }
}

/// <summary>The price of the next change of the team's name.</summary>
readonly record struct NameChangePrice(bool IsFree, MoneyType Money, int Value)
{
    public static NameChangePrice Now => new(
        UserInfo.Inst.nameChangeCount < GameCommonTBL.GetData(GameCommonType.TeamNameChangeCount),
        Manage.Utility.ConvertMoneyType(GameCommonTBL.GetData(GameCommonType.TeamNameChangeMoneyType)),
        GameCommonTBL.GetData(GameCommonType.TeamNameChangeMoneyValue));

    public bool IsAffordable => Manage.Utility.CheckUserMoney(Money, Value);
}
