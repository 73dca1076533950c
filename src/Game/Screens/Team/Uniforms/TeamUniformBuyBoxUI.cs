/*
 * Lets the player choose one of a uniform's offers and buy it. Open calls Apply, which fills the
 * price entries and selects the first offer. A click on an entry reaches Choose, which keeps the
 * offer in selBuyData and shows its price on the confirm button. OnClickBuyOK sends the request
 * but leaves the window open. The server's answer closes it, and TeamUniformBoxUI listens for the
 * same answer to redraw the catalogue.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamUniform;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Shows the three prices of a uniform: two for a number of days, and one for ever.</summary>
[Authored("the prices of a uniform")]
public sealed class TeamUniformBuyBoxUI : BoxUI
{
    const int Enough = ColourId.On, TooDear = ColourId.Warning;

    [Authored] UniformViewUI uiUniformInfo = null!;
    /// <summary>
    /// The position in this array is also the index given to GetBuyDataByIndex, so the order of the
    /// entries decides which offer each one shows and selects.
    /// </summary>
    [Authored("by the offer's index")] BuyCostInfoUI[] uiCostInfos = [];
    [Authored] UISprite? sprite_BuyGold = null;
    [Authored] UISprite? sprite_BuyCash = null;
    [Authored] Label? label_BuyOKCostValue = null;

    readonly PacketRegister packetEvent = new();
    UniformInfo? uniInfo;
    UniformBuyData? selBuyData;

    public static TeamUniformBuyBoxUI? Open(UniformInfo info)
    {
        var box = MainUI.ActiveUI<TeamUniformBuyBoxUI>(eUIRootType.Overlay, UI.TeamUniformBuyBoxUI, new UIResc("TeamManagement", "TeamUniformBuyBoxUI"), 920);
        box?.Apply(info);
        return box;
    }

    public override void Init()
    {
        for (int i = 0; i < uiCostInfos.Length; i++)
        {
            // Each lambda needs its own copy. They would otherwise share i, which equals the
            // array's length after the loop, so with three entries every click would call
            // Choose(3).
            int index = i;
            uiCostInfos[i].onClick = () => Choose(index);
        }
        packetEvent.Register<TeamUniformBase>(PROTOCOL_TYPE.A_UNIFORM_BUY, UI.TeamUniformBuyBoxUI, _ => SetActive(false));
    }

    public override void Clear() => packetEvent.Clear();

    public void Apply(UniformInfo info)
    {
        uniInfo = info;
        uiUniformInfo.Apply(info);
        for (int i = 0; i < uiCostInfos.Length; i++)
            if (info.uniData.GetBuyDataByIndex(i) is { } offer) uiCostInfos[i].Apply(offer);
        Choose(0);
    }

    /// <summary>
    /// Makes the offer at this index the current one. If the uniform has no such offer, the earlier
    /// selection and display stay unchanged.
    /// </summary>
    void Choose(int index)
    {
        if (uniInfo?.uniData.GetBuyDataByIndex(index) is not { } offer) return;
        selBuyData = offer;
        for (int i = 0; i < uiCostInfos.Length; i++) uiCostInfos[i].SetSelect(i == index);
        UIUtil.SetActive(sprite_BuyGold, offer.costType == (int)MoneyType.Gold);
        UIUtil.SetActive(sprite_BuyCash, offer.costType == (int)MoneyType.Cash);
        UIUtil.SetText(label_BuyOKCostValue, NumberTexts.Of(offer.costValue));
        // The money check decides just the colour of the price here.
        UIUtil.SetColor(label_BuyOKCostValue, Manage.Utility.CheckUserMoney((MoneyType)offer.costType, offer.costValue) ? Enough : TooDear);
    }

    [Authored]
    public void OnClickBuyOK()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // The offer is identified to the server by its timeVal, not by its index in the window.
        if (selBuyData != null) GProtocol.OnSend_R_UNIFORM_BUY(uniInfo?.tID ?? 0, selBuyData.timeVal);
    }

    protected override UIEffectSound? closeSound => UIEffectSound.Cancel;
}

/// <summary>One of the prices.</summary>
[Authored("a price of a uniform")]
public sealed class BuyCostInfoUI : UIBase
{
    [Authored] Label? label_CostValue = null;
    [Authored] Label? label_AddDate = null;
    [Authored] SceneObject? sprite_Selected = null;
    [Authored] SceneObject? sprite_Gold = null;
    [Authored] SceneObject? sprite_Cash = null;

    /// <summary>
    /// Set by TeamUniformBuyBoxUI.Init, which binds it to this entry's index.
    /// </summary>
    public Action? onClick { get; set; }

    public void Apply(UniformBuyData offer)
    {
        UIUtil.SetText(label_CostValue, NumberTexts.Of(offer.costValue));
        UIUtil.SetActive(sprite_Gold, offer.costType == (int)MoneyType.Gold);
        UIUtil.SetActive(sprite_Cash, offer.costType == (int)MoneyType.Cash);
        // A negative timeVal marks the offer that lasts for ever. For example, -1 shows the text
        // for permanent ownership, while 7 is put into the text for a number of days.
        if (offer.timeVal < 0) UIUtil.SetText(label_AddDate, TextId.OwnedForGood);
        else UIUtil.SetText(label_AddDate, TextId.UniformNDays, offer.timeVal);
    }

    public void SetSelect(bool isChosen) => UIUtil.SetActive(sprite_Selected, isChosen);

    [Authored]
    public void OnClickCost()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        onClick?.Invoke();
    }
}
