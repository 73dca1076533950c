using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Stuff;

namespace Ballclub;

/// <summary>
/// The club's equipment: one page shows the pieces that the club has, the other one makes new ones. A new piece is shown
/// alone, and the window opens again afterwards.
/// </summary>
[Authored("the equipment of the club, and the workshop")]
public sealed class StuffManagerBoxUI : UIManager
{
    public enum Page { Inven, Making, Max }

    const int Quiet = ColourId.Dim, Chosen = ColourId.Plain, ChosenSize = 22, QuietSize = 20;

    [Authored("the pages are made below it")] SceneObject goRoot = null!;
    [Authored("the button that explains it")] SceneObject goTooltip = null!;
    [Authored] Label? label_Inven = null;
    [Authored] Label? label_Making = null;
    [Authored] Label? label_StuffManagerCount = null;
    [Authored] SceneObject? img_InvenLine = null;
    [Authored] SceneObject? img_MakingLine = null;

    readonly TStateManager<Page> stateMgr = new();
    readonly ManagerInfo managerInfo = new();
    readonly PacketRegister packetEvent = new();
    bool isWaiting;
    StuffInvenBoxUI invenBoxUI = null!;
    StuffMakingBoxUI makingBoxUI = null!;

    public static StuffManagerBoxUI? Open()
    {
        var box = MainUI.ActiveUI<StuffManagerBoxUI>(eUIRootType.Overlay, UI.StuffManagerBoxUI, new UIResc("StuffManagerBoxUI", "StuffManagerBoxUI"), 930);
        box?.Apply();
        return box;
    }

    /// <param name="isForce">True if a new piece is shown next. The window then opens again on the same page.</param>
    public static void Close(bool isForce)
    {
        if (MainUI.GetUI<StuffManagerBoxUI>(UI.StuffManagerBoxUI) is not { isActive: true } box) return;
        box.isWaiting = isForce;
        box.OnClose(isForce);
    }

    public override void Init()
    {
        NewBases((int)Page.Max);
        base.Init();
        invenBoxUI = AddByMake<StuffInvenBoxUI>((int)Page.Inven, new UIResc("StuffManagerBoxUI", "StuffInvenBoxUI"), goRoot, _active: false)!;
        makingBoxUI = AddByMake<StuffMakingBoxUI>((int)Page.Making, new UIResc("StuffManagerBoxUI", "StuffMakingBoxUI"), goRoot, _active: false)!;
        stateMgr.Add(Page.Inven, invenBoxUI);
        stateMgr.Add(Page.Making, makingBoxUI);
        invenBoxUI.onEnter = () => invenBoxUI.Apply(managerInfo);
        invenBoxUI.onClose = OnClose;
        makingBoxUI.onEnter = () => makingBoxUI.Apply(managerInfo.makingInfo);
        makingBoxUI.onClickMake = OnClickMake;

        packetEvent.Register(PROTOCOL_TYPE.A_PLAYER_STUFF_MAKE, UI.StuffManagerBoxUI, ComeBack);
        packetEvent.Register<List<ItemBase>>(PROTOCOL_TYPE.A_PLAYER_STUFF_RELEASE, UI.StuffInvenResolveBoxUI, OnOpenItemReceiveBox);
        UIUtil.SetText(label_Inven, TextId.Inventory);
        UIUtil.SetText(label_Making, TextId.Workshop);
    }

    public override void Clear()
    {
        packetEvent.Clear();
        base.Clear();
    }

    public void Apply()
    {
        SetCount();
        ChangePage(stateMgr.currentState, force: true);
    }

    public void Adjust()
    {
        SetCount();
        (stateMgr.currentObject as IStuffAdjust)?.Adjust(managerInfo);
    }

    void SetCount() => UIUtil.SetText(label_StuffManagerCount, TextId.StuffHeld, managerInfo.invenInfo.haveStuff, managerInfo.invenInfo.maxStuffInven);

    // --- Pages

    public void ChangePage(Page page, bool force)
    {
        stateMgr.ChangeState(page, force);
        SetTab();
    }

    void SetTab()
    {
        bool isInven = stateMgr.IsState(Page.Inven);
        UIUtil.SetActive(img_InvenLine, isInven);
        UIUtil.SetActive(img_MakingLine, !isInven);
        Show(label_Inven, isInven);
        Show(label_Making, !isInven);

        static void Show(Label? tab, bool isChosen)
        {
            UIUtil.SetColor(tab, isChosen ? Chosen : Quiet);
            UIUtil.SetTextFontSize(tab, isChosen ? ChosenSize : QuietSize);
        }
    }

    [Authored]
    public void OnClickInven()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        ChangePage(Page.Inven, force: false);
    }

    [Authored]
    public void OnClickMaking() => ChangePage(Page.Making, force: false);

    [Authored]
    public void OnClickToolTip() => ToolTipUI.Active(goTooltip, TextId.MakeEquipmentFromARecipe, ToolTipUI.AlignType.DownLeft, force: true);

    // --- Making and taking apart

    /// <summary>Makes a piece. The page has already checked the materials.</summary>
    void OnClickMake(StuffMakingData recipe)
    {
        if (managerInfo.invenInfo.isMaxInven) ToastUI.Active(TextId.YourEquipmentInventoryIsFull);
        else if (!Manage.Utility.CheckUserMoney(recipe.moneyType, recipe.moneyValue)) ToastUI.Active(TextId.NotEnoughMoney);
        else GProtocol.OnSend_R_PLAYER_STUFF_MAKE(recipe.tID);
    }

    /// <summary>
    /// Opens the window again after a new piece was shown. New pieces can also come from crates, and then this window
    /// wasn't open before.
    /// </summary>
    void ComeBack()
    {
        if (!isWaiting) return;
        isWaiting = false;
        SetActive(true);
        Adjust();
    }

    void OnOpenItemReceiveBox(List<ItemBase>? received)
    {
        if (received is { Count: > 0 }) ItemReceiveBoxUI.Open(received);
        Adjust();
    }

    // --- Closing

    /// <summary>
    /// Closes the window. The next time, it starts with the page of the club's pieces, unless <paramref name="isForce"/>
    /// is true.
    /// </summary>
    public void OnClose(bool isForce)
    {
        if (!isForce) ChangePage(Page.Inven, force: false);
        SetActive(false);
    }

    [Authored]
    public void OnClickClose() => OnClose(false);

    public override bool Shuts()
    {
        OnClose(false);
        return true;
    }
}
