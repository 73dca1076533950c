/*
 * Keeps the player's running offers in a list, with a counter and a countdown for each. Open finds
 * or creates the box, Apply filters and sorts the offers, and Show fills the rows and restarts the
 * countdown. Packets, the offer popup and the end of the countdown lead back to Apply, so the list
 * is rebuilt from the ProductManager instead of being patched. The rows are collected in lstCRM so
 * that the countdown can renew their times without filling them again.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>The current offers for this player. A button beside the lobby's screens shows their number and opens the list.</summary>
[Authored("the offers for this player")]
public sealed class CRMListBoxUI : UIBase
{
    /// <summary>
    /// Seconds between two updates of the remaining times, and so also about the longest time that
    /// an expired offer stays in the list.
    /// </summary>
    const float Often = 0.5f;

    /// <summary>Draws the list in front of the lobby, and behind everything that opens over it.</summary>
    const int Depth = 8900;

    [Authored] Label? label_CRMCount = null;
    [Authored] Label? label_Title = null;
    [Authored] UnitScrollRectUI scroll = null!;
    [Authored("opens and closes")] SceneObject listGroup = null!;

    readonly PacketRegister packetReg = new();
    /// <summary>
    /// The rows filled since the last Show. CountDown walks through them to renew their times.
    /// </summary>
    readonly List<CRMProductListItemUI> lstCRM = [];

    static ProductManager Shelf => ProductManager.Inst;

    /// <summary>Opens the list. It is destroyed with its scene, as the next lobby's screen would cover it.</summary>
    public static void Open()
    {
        var box = MainUI.GetUI<CRMListBoxUI>(UI.CRMListBoxUI);
        if (box == null)
        {
            // Created inactive, because Apply decides below whether there is anything to show. A
            // box that already exists keeps its place and is only refreshed.
            box = MainUI.ActiveUI<CRMListBoxUI>(eUIRootType.Camera, UI.CRMListBoxUI, new UIResc("Shop", "CRMListBoxUI"), Depth, _active: false);
            // An offer may arrive while a page covers the lobby. The list must stay behind that page.
            if (box != null && MainUI.GetUI<LobbySceneUI>(UI.LobbyScene) is { } lobby) box.Object.Index = lobby.Object.Index + 1;
        }
        box?.Apply();
    }

    public override void Init()
    {
        scroll.Init();
        UIUtil.SetText(label_Title, TextId.SpecialOffers);
        UIUtil.SetActive(listGroup, false);
        packetReg.Register(PROTOCOL_TYPE.E_SHOPPRODUCT_CRM_UPDATE, UI.CRMListBoxUI, Apply);
        packetReg.Register<Product>(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE, UI.CRMListBoxUI, ApplyIfOffer);
        packetReg.Register<Product>(PROTOCOL_TYPE.A_IAP_PURCHASE_PROGRESS, UI.CRMListBoxUI, ApplyIfOffer);

        void ApplyIfOffer(Product? product)
        {
            // A null product gives null here, which doesn't equal the group's number, so the
            // answer is ignored like one for an ordinary product.
            if (product?.groupType == (int)ShopGroupType.CRM) Apply();
        }
    }

    public override void Clear() => packetReg.Clear();

    public void Apply()
    {
        // Products without crmProductInfo fail the pattern and are left out, so the sorting can
        // rely on it. The last key, prdUID, separates offers that are equal in type and sequence,
        // which keeps their order the same after each refresh.
        var offers = Shelf.GetListCRMProduct().Where(static offer => offer.crmProductInfo is { timer.isExpire: false })
            .OrderBy(static offer => offer.crmProductInfo!.crmType).ThenBy(static offer => offer.prdSeq).ThenBy(static offer => offer.prdUID).ToList();
        // Outside the lobby scene the box is hidden even if there are offers. Show is then
        // skipped, and no countdown starts.
        SetActive(offers.Count > 0 && AppScene.sceneType == SceneType.LobbyScene);
        if (isActive) Show(offers);
    }

    public void Show(List<Product> offers)
    {
        UIUtil.SetText(label_CRMCount, NumberTexts.Of(offers.Count));
        lstCRM.Clear();
        scroll.Show<CRMProductListItemUI>(offers.Count, (line, i) =>
        {
            // A row that is filled again for another offer must not be added twice, or its time
            // would be written twice in each round.
            if (!lstCRM.Contains(line)) lstCRM.Add(line);
            line.Apply(offers[i]);
        });
        // Stopped by name first, so that repeated calls of Show never leave two countdowns running
        // side by side.
        this.Stop(nameof(CountDown));
        this.Run(CountDown(), nameof(CountDown));
    }

    protected override void OnDisabled() => this.Stop(nameof(CountDown));

    IEnumerator<Wait> CountDown()
    {
        // Runs until at least one offer has expired. With three offers of which one runs out, the
        // loop ends, that one is removed, and Apply starts a new countdown for the other two.
        while (!Shelf.GetListCRMProduct().Exists(static offer => offer.crmProductInfo is { timer.isExpire: true }))
        {
            foreach (var line in lstCRM) line.ShowTime();
            yield return Wait.Seconds(Often);
        }
        // FindAll returns a list of its own, so removing products doesn't disturb this loop.
        foreach (var over in Shelf.GetListCRMProduct().FindAll(static offer => offer.crmProductInfo is { timer.isExpire: true })) Shelf.RemoveCRMProduct(over.prdUID);
        // Has to be the last step: if offers remain, Show stops this countdown by its name and
        // starts the next.
        Apply();
    }

    [Authored]
    public void OnClick()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        scroll.ResetPosition();
        UIUtil.SetActive(listGroup, !listGroup.Active);
    }

    [Authored]
    public void OnClose() => UIUtil.SetActive(listGroup, false);

    /// <summary>The back key closes the list, but not the button.</summary>
    public override bool Shuts()
    {
        // Read before OnClose hides the list, as the result would otherwise be false every time.
        bool wasOpen = isActive && listGroup.Active;
        OnClose();
        return wasOpen;
    }
}

/// <summary>An offer in the list, with the time that is left.</summary>
[Authored("an offer in the list")]
public sealed class CRMProductListItemUI : UIBase
{
    const int ellipsisLength = 15, ShortColour = ColourId.Warning, UsualColour = ColourId.Usual;

    [Authored] ShopProductUI uiProduct = null!;
    [Authored] Label? label_CRMName = null;
    [Authored] Label? label_RemainTime = null;
    [Authored] Label? label_OkBtn = null;

    /// <summary>
    /// Null until the first Apply. Until then ShowTime and OnClickOK have no offer to work on.
    /// </summary>
    Product? prd;

    public void Apply(Product offer)
    {
        if (offer.crmProductInfo is not { } info) return;
        prd = offer;
        uiProduct.Apply(offer);
        UIUtil.SetText(label_CRMName, Manage.Utility.GetEllipsisString(ProductManager.GetCRMProductName(info), ellipsisLength));
        UIUtil.SetText(label_OkBtn, TextId.OK);
        ShowTime();
    }

    public void ShowTime()
    {
        if (prd?.crmProductInfo is not { } info) return;
        UIUtil.SetText(label_RemainTime, Manage.Utility.ToExpireTimerString(info.timer));
        // Compared anew in each round, so the colour changes while the list is open. If the table
        // says 60, then 59 seconds are shown in the warning colour and 60 are not.
        UIUtil.SetColor(label_RemainTime, info.timer.totalSeconds < GameCommonTBL.GetData(GameCommonType.CRM_NoticeSecond) ? ShortColour : UsualColour);
    }

    [Authored]
    public void OnClickOK()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (prd != null) CRMPopupBoxUI.Open(prd);
    }
}
