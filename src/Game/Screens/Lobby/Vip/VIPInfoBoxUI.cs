using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Shows the player's progress to the next VIP level.</summary>
public static class VIPBar
{
    public static void Show(Slider? bar, Label? text, Label? level)
    {
        UIUtil.SetText(level, NumberTexts.Of(ProductManager.Inst.vipLevel));
        int points = ProductManager.Inst.vipPoint, reached = VIPLevelTBL.GetCurrPoint(points);
        // At the last level there is no next one, so the bar is full.
        int need = VIPLevelTBL.GetDataByExp(points) is { nextNeedExp: > 0 } row ? row.nextNeedExp : reached;
        UIUtil.SetSlider(bar, need > 0 ? reached : 1, 0, Math.Max(need, 1));
        UIUtil.SetText(text, TextId.VipNOfN, NumberTexts.Of(reached), NumberTexts.Of(need));
    }
}

/// <summary>The player's VIP level, with buttons for the list of levels and for more points.</summary>
[Authored("the VIP standing")]
public sealed class VIPInfoBoxUI : BoxUI
{
    /// <summary>The tab of the shop that sells VIP points.</summary>
    const int PointsTab = 3;

    [Authored] Slider? slider_VIP = null;
    [Authored] Label? label_SliderVal = null;
    [Authored("on the medal")] Label? label_Level = null;
    [Authored] Label? label_Title = null;

    readonly PacketRegister packetReg = new();

    /// <summary>True if the window should become visible when the server has sent the points.</summary>
    bool isShow;

    public static void Open()
    {
        if (MainUI.ActiveUI<VIPInfoBoxUI>(eUIRootType.Overlay, UI.VIPInfoBoxUI, new UIResc("Shop", "VIPInfoBoxUI"), 950, false) is not { } box) return;
        box.isShow = true;
        GProtocol.OnSend_R_SHOPPRODUCT_VIP_LIST();
    }

    public override void Init()
    {
        UIUtil.SetText(label_Title, TextId.VIPBenefits);
        packetReg.Register(PROTOCOL_TYPE.A_SHOPPRODUCT_VIP_LIST, UI.VIPInfoBoxUI, Apply);
    }

    public override void Clear() => packetReg.Clear();

    public void Apply()
    {
        VIPBar.Show(slider_VIP, label_SliderVal, label_Level);
        if (isShow) SetActive(true);
        isShow = false;
    }

    [Authored]
    public void OnOpenVIPShop()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        isShow = false;
        SetActive(false);
        ShopBoxUI.Open(ShopGroupType.VIP, PointsTab);
    }

    [Authored]
    public void OnClickVIPDetail()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        VIPInfoDetailBoxUI.Open();
    }

    [Authored]
    public void OnClickOk()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        SetActive(false);
    }

    protected override UIEffectSound? closeSound => UIEffectSound.Cancel;

    /// <summary>Closes the list of levels first, if it is open. The back key reaches this window before that one.</summary>
    public override void OnClose()
    {
        if (MainUI.GetUI<VIPInfoDetailBoxUI>(UI.VIPInfoDetailBoxUI) is { isActive: true } levels) levels.OnClose();
        else base.OnClose();
    }
}
