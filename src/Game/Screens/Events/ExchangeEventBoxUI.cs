using System.Numerics;
using Ballclub.EventContents;
using Ballclub.Net;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>
/// The offers of an event, which exchange items for others, each a limited number of times. After an exchange, a button
/// offers to repeat it as often as possible.
/// </summary>
[Authored("the offers of an event")]
public sealed class ExchangeEventBoxUI : BoxUI
{
    [Authored] BoxFrameRC frame = null!;
    [Authored] UnitScrollRectUI scroll = null!;
    [Authored] RawImage? texture_Banner = null;
    [Authored] Label? label_Period = null;
    [Authored] Label? label_RemainTime = null;
    [Authored] EventMultiExchangeUI multiButtonUI = null!;

    readonly PacketRegister packetEvent = new();
    readonly List<ExchangeEventListItemUI> lstItemUI = [];
    EventBase? eBase;

    /// <summary>The offer that the player used last; 0 for none.</summary>
    int clickedSequence;

    /// <summary>Opens the window. It becomes visible when the server has sent how often the player has used each offer.</summary>
    public static ExchangeEventBoxUI? Open(EventBase? some)
    {
        var box = MainUI.ActiveUI<ExchangeEventBoxUI>(eUIRootType.Overlay, UI.ExchangeEventBoxUI, new UIResc("Event", "ExchangeEventBoxUI"), 940, false);
        if (some != null && box != null) GProtocol.OnSend_R_USER_EVENT_EXCHANGE_INFO(some.eventUID);
        return box;
    }

    /// <summary>Closes the window if it shows this event, which is over.</summary>
    public static void Close(int uid)
    {
        if (MainUI.GetUI<ExchangeEventBoxUI>(UI.ExchangeEventBoxUI) is { isActive: true } box && box.eBase?.eventUID == uid) box.OnClose();
    }

    public override void Init()
    {
        scroll.Init();
        multiButtonUI.onClickMultiExchange = OnClickMultiExchange;
        // After scrolling, the button would be beside the wrong offer.
        scroll.scrollRect?.Changed.Add(_ => multiButtonUI.SetActive(false));
        packetEvent.Register<EventBase>(PROTOCOL_TYPE.A_USER_EVENT_EXCHANGE_INFO, UI.ExchangeEventBoxUI, Apply);
        packetEvent.Register<EventBase>(PROTOCOL_TYPE.A_EVENT_EXCHANGE_UPDATE, UI.ExchangeEventBoxUI, some =>
        {
            Refresh(some);
            ShowMultiExchange();
        });
    }

    public override void Clear() => packetEvent.Clear();

    public void Apply(EventBase? some)
    {
        if (some?.eventData is not { } about || EventExchangeTBL.GetListData(some.eventTID) is not { } offers) return;
        eBase = some;
        SetActive(true);
        frame.SetTitle(some.titleString);
        UIUtil.SetRawImage(texture_Banner, AssetLoader.LoadAsset<Texture>("Texture/ExchangeEvent", about.popupBG));
        lstItemUI.Clear();
        scroll.Show<ExchangeEventListItemUI>(offers.Count, (line, i) =>
        {
            line.Init();
            line.onClickExchange = OnClickExchange;
            line.Apply(offers[i], some.eventUID, eBase.GetExchangeCount(offers[i].sequence));
            if (!lstItemUI.Contains(line)) lstItemUI.Add(line);
        });
        multiButtonUI.SetActive(false);
        UIUtil.SetText(label_Period, EventTexts.Period(some, isNarrow: true));
        this.Stop(nameof(CountDown));
        this.Run(CountDown(some), nameof(CountDown));
    }

    IEnumerator<Wait> CountDown(EventBase some)
    {
        for (double shown = -1; !some.endTimer.isExpire;)
        {
            if (some.endTimer.HasTicked(ref shown)) UIUtil.SetText(label_RemainTime, EventTexts.TimeLeft(some));
            yield return Wait.Frame;
        }
        OnClose();
    }

    protected override void OnDisabled() => this.Stop(nameof(CountDown));

    /// <summary>Updates all offers, as other ones may need the items that were paid or received.</summary>
    public void Refresh(EventBase? some)
    {
        if (some == null || EventExchangeTBL.GetListData(some.eventTID) is not { } offers) return;
        foreach (var offer in offers)
            foreach (var line in lstItemUI)
                if (line.sequence == offer.sequence) line.Apply(offer, some.eventUID, some.GetExchangeCount(offer.sequence));
    }

    void ShowMultiExchange()
    {
        if (lstItemUI.Find(some => some.sequence == clickedSequence) is not { } line) return;
        int count = line.GetExchangeMaxCount();
        multiButtonUI.Apply(line.sequence, count);
        multiButtonUI.SetActive(count > 0);
        multiButtonUI.PlaceAt(line);
    }

    void OnClickExchange(int uid, int sequence)
    {
        clickedSequence = sequence;
        GProtocol.OnSend_R_EVENT_EXCHANGE_UPDATE(uid, sequence, 1);
    }

    void OnClickMultiExchange(int sequence, int count)
    {
        if (eBase != null && sequence > 0 && count > 0) GProtocol.OnSend_R_EVENT_EXCHANGE_UPDATE(eBase.eventUID, sequence, count);
    }

    public override void OnClose()
    {
        clickedSequence = 0;
        base.OnClose();
    }
}

/// <summary>An offer: its price, what the player gets, and how often he can still use it.</summary>
[Authored("an offer of an event")]
public sealed class ExchangeEventListItemUI : UIBase
{
    const int GoneColour = ColourId.Warning, LeftColour = ColourId.Plain;

    [Authored] Label? label_AmountTitle = null;
    [Authored] Label? label_Amount = null;
    [Authored] Label? label_Button = null;
    [Authored] Button? button_Exchange = null;
    [Authored("what it takes")] SceneObject needItemRoot = null!;
    [Authored("what it gives")] SceneObject rewardItemRoot = null!;
    [Authored("where the button to repeat it goes")] SceneObject root_MultiExchangeButton = null!;

    GameObjectPool? goPool;
    int eventUID, buyMaxCount;
    List<ItemUnit> lstNeedItem = [];

    public int sequence { get; private set; }
    public Action<int, int>? onClickExchange { get; set; }
    public SceneObject MultiButtonPlace => root_MultiExchangeButton;

    public override void Init()
    {
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("Event", "ExchangeItemUI").GetObject(), 4, 4);
        UIUtil.SetText(label_AmountTitle, TextId.EventLeft);
        UIUtil.SetText(label_Button, TextId.Exchange);
    }

    /// <param name="taken">How often the player has used the offer.</param>
    public void Apply(EventExchangeData offer, int eventUID, int taken)
    {
        (this.eventUID, sequence, lstNeedItem, buyMaxCount) = (eventUID, offer.sequence, offer.lstNeedItem, offer.buyMaxCount - taken);
        goPool?.Remove(needItemRoot);
        goPool?.Remove(rewardItemRoot);
        bool isAffordable = true;
        foreach (var unit in offer.lstNeedItem) isAffordable &= goPool?.AddChild<ExchangeItemUI>(needItemRoot)?.ApplyNeed(unit) ?? true;
        foreach (var unit in offer.lstRewardItem) goPool?.AddChild<ExchangeItemUI>(rewardItemRoot)?.ApplyReward(unit);
        UIUtil.SetText(label_Amount, NumberTexts.Of(buyMaxCount));
        UIUtil.SetColor(label_Amount, buyMaxCount > 0 ? LeftColour : GoneColour);
        UIUtil.SetButtonEnabled(button_Exchange, isAffordable && buyMaxCount > 0);
    }

    public int GetExchangeMaxCount() => ExchangeMaxCount(lstNeedItem, buyMaxCount, Items.Utility.GetHeldCount);

    /// <summary>How often the player can use the offer now. If the price lists an item twice, he needs both amounts.</summary>
    public static int ExchangeMaxCount(List<ItemUnit> needs, int left, Func<int, long> held)
    {
        long most = needs.Count > 0 ? left : 0;
        foreach (var need in needs.GroupBy(static unit => unit.itemTID)) most = Math.Min(most, held(need.Key) / need.Sum(static unit => unit.itemCount));
        return (int)Math.Max(most, 0);
    }

    [Authored]
    public void OnClickExchange()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (eventUID > 0 && sequence > 0) onClickExchange?.Invoke(eventUID, sequence);
    }
}

/// <summary>An item of an offer with its count below.</summary>
[Authored("an item of an offer")]
public sealed class ExchangeItemUI : UIBase
{
    const int EnoughColour = ColourId.Gold, RewardColour = ColourId.Plain;

    [Authored] ItemIconUI icon = null!;
    [Authored] Label? label_Count = null;

    /// <summary>Shows an item of the price. Returns true if the player has enough of it.</summary>
    public bool ApplyNeed(ItemUnit unit)
    {
        long held = Items.Utility.GetHeldCount(unit.itemTID);
        bool isEnough = held >= unit.itemCount;
        Show(unit);
        UIUtil.SetColor(label_Count, EnoughColour);
        // For money, only the price is shown: the bar at the top shows how much the player has, and both numbers wouldn't fit here.
        if (Items.Utility.IsUserMoneyByItemTID(unit.itemTID)) UIUtil.SetText(label_Count, isEnough ? "{0}" : $"<colorid=#{ColourId.Warning}>{{0}}</colorid>", NumberTexts.Of(unit.itemCount));
        else UIUtil.SetText(label_Count, isEnough ? TextId.EventNOfN : TextId.EventCount, held, unit.itemCount);
        return isEnough;
    }

    public void ApplyReward(ItemUnit unit)
    {
        Show(unit);
        UIUtil.SetColor(label_Count, RewardColour);
        UIUtil.SetText(label_Count, NumberTexts.Of(unit.itemCount));
    }

    void Show(ItemUnit unit) => icon.Apply(new ItemBase(unit), ItemIconUI.Type.Tooltip_World, isDisplayCount: false);
}

/// <summary>Repeats an exchange as often as the player can pay for it. The button disappears when he touches anything else.</summary>
[Authored("repeats an exchange")]
public sealed class EventMultiExchangeUI : UIBase, IFrame
{
    [Authored] Label? label_Exchange = null;
    [Authored("light behind the button")] SceneObject? sprite_Inactive = null;
    [Authored] Button button = null!;

    int sequence, count;

    public Action<int, int>? onClickMultiExchange { get; set; }

    public void Apply(int sequence, int count)
    {
        (this.sequence, this.count) = (sequence, count);
        UIUtil.SetText(label_Exchange, TextId.ExchangeNTimes, count);
    }

    public void PlaceAt(ExchangeEventListItemUI line) => Object.Position = line.MultiButtonPlace.Position;

    public override void SetActive(bool value)
    {
        base.SetActive(value);
        UIUtil.SetActive(sprite_Inactive, value);
    }

    void IFrame.Frame()
    {
        // The window with the received items covers the button until the player closes it, so that touch doesn't count.
        if (!Touches.AnyBegan && !Keys.Began(Key.Escape) || MainUI.IsActiveUI(UI.ItemReceiveBoxUI)) return;
        var area = button.Object.MakeRect();
        Vector3 low = button.Object.ToWorld(new Vector3(area.Low, 0)), high = button.Object.ToWorld(new Vector3(area.High, 0));
        foreach (var touch in Touches.All)
            if (touch.Phase == TouchPhase.Began && touch.Position.X >= low.X && touch.Position.X <= high.X && touch.Position.Y >= low.Y && touch.Position.Y <= high.Y) return;
        SetActive(false);
    }

    [Authored]
    public void OnClickMultiExchange()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        onClickMultiExchange?.Invoke(sequence, count);
    }
}
