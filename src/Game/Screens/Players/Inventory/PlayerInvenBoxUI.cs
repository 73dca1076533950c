/*
 * Shows the user's cards in a scrolling list that can be filtered, sorted and locked. Open reads
 * the cards into a SetInfo and draws them; a press on a filter or sort button changes that
 * SetInfo, and Apply draws the list and the arrows again. Each row hands its card back through
 * callbacks, which open the details or ask the server to change the lock. Closing the window
 * clears the marks of new cards.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.PlayerInven;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>All cards of the user, in any order, with filters and locks.</summary>
[Authored("all cards of the user")]
public sealed class PlayerInvenBoxUI : BoxUI
{
    [Authored] Label? label_BoxTitle = null;
    [Authored] UnitScrollRectUI unitScroll = null!;
    [Authored] PlayerInvenSortUI[] uiSorts = [];
    [Authored] PlayerFilterUI uiKindFilter = null!;
    [Authored] PlayerFilterUI uiTeamFilter = null!;
    [Authored] PlayerFilterUI uiPositionFilter = null!;
    [Authored("cards and capacity")] Label? invenText_A = null;
    [Authored("cards and capacity")] Label? invenText_B = null;
    [Authored("where orders and locks are explained")] SceneObject? goTooltip = null;

    readonly PacketRegister packetReg = new();
    /// <summary>
    /// ApplyInvenData replaces this object, so handlers must read the field when they run and not
    /// keep a reference to it.
    /// </summary>
    SetInfo setInfo = new();

    public static PlayerInvenBoxUI? Open()
    {
        var box = MainUI.ActiveUI<PlayerInvenBoxUI>(eUIRootType.Camera, UI.PlayerInvenBoxUI, new UIResc("PlayerManagement", "PlayerInvenBoxUI"), 930);
        if (box == null) return null;
        box.ApplyInvenData();
        box.Apply();
        return box;
    }

    public override void Init()
    {
        // Changed cards only need their rows drawn again, which keeps the filters and the order.
        packetReg.Notice(PlayerChanges.All, UI.PlayerInvenBoxUI, Refresh);
        // A card has been exchanged for jokers and no longer exists.
        packetReg.Register(PROTOCOL_TYPE.A_CARD_EXCHANGE_ITEM_JOKER, UI.PlayerInvenBoxUI, () =>
        {
            // lstCustomPlayers is a copy that still holds the exchanged card, so the cards must be
            // read again before drawing.
            ApplyInvenData();
            Apply();
        });
        UIUtil.SetText(label_BoxTitle, TextId.ListPlayerList);
        unitScroll.Init();
        foreach (var sort in uiSorts)
        {
            sort.Init();
            sort.onSort = OnClickSort;
        }
        Bind(uiKindFilter, FilterType.PlayerType);
        Bind(uiTeamFilter, FilterType.TeamType);
        Bind(uiPositionFilter, FilterType.PositionType);
    }

    void Bind(PlayerFilterUI filter, FilterType type)
    {
        filter.Init();
        // The chosen entry's number is the filter value itself, with 0 for all.
        filter.onClickItem = value =>
        {
            setInfo.SetFilter(type, value);
            Apply();
        };
    }

    public override void Clear() => packetReg.Clear();

    /// <summary>Reads all cards again and switches filters and sorting off.</summary>
    public void ApplyInvenData()
    {
        setInfo = new SetInfo();
        UIUtil.SetText(invenText_A, TextId.PlayersHeld);
        // Right after the reset no filter is set, so filterCount is the number of all cards. Above
        // capacity, such as 105 of 100, another text is used; at exactly 100 it is still the
        // normal one.
        UIUtil.SetText(invenText_B, setInfo.filterCount > setInfo.maxInvenCount ? TextId.ListNOfN2 : TextId.ListNOfN, setInfo.filterCount, setInfo.maxInvenCount);
        // Entry 0 stands for no filter, so kinds 1 to 4 take ListKinds[0] to ListKinds[3].
        uiKindFilter.Apply(TextId.AllCards, 5, static i => i == 0 ? TextId.AllCards : TextId.ListKinds[i - 1]);
        // Clubs 1 to 4 take ListClubs[0] to ListClubs[3], while 5 has a text of its own.
        uiTeamFilter.Apply(TextId.AllClubs, 6, static i => i switch { 0 => TextId.AllClubs, 5 => TextId.ListHerons, _ => TextId.ListClubs[i - 1] });
        uiPositionFilter.Apply(TextId.AllPositions, 3, static i => i == 0 ? TextId.AllPositions : TextId.ListSides[i - 1]);
    }

    public void Apply()
    {
        Show(stay: false);
        foreach (var sort in uiSorts) sort.SetArrow(setInfo.sortType, setInfo.isReverse);
    }

    public void Refresh() => Show(stay: true);

    void Show(bool stay) => unitScroll.Show<PlayerInvenCardUI>(setInfo.filterCount, Fill, stay);

    void Fill(PlayerInvenCardUI item, int index)
    {
        // The row passes its present card to the handler, so a handler is set once and needn't
        // change when the row shows another card.
        item.onLock ??= OnClickLock;
        item.onPlayer ??= OnClickPlayer;
        item.Apply(setInfo.lstCustomPlayers[index]);
    }

    void OnClickSort(SortType type)
    {
        setInfo.SetSortType(type);
        Apply();
    }

    [Authored]
    public void OnClickGuide()
    {
        if (goTooltip != null) ToolTipUI.Active(goTooltip, TextId.TapASortButtonTwice, ToolTipUI.AlignType.DownLeft, world: false);
    }

    static void OnClickPlayer(PlayerBase card) => PlayerDetailBoxUI.Open(card);
    /// <summary>
    /// Asks for the opposite state: a locked card sends 0, an unlocked one sends 1. card.isLock
    /// isn't changed here, so the icon stays as it is until a later redraw.
    /// </summary>
    void OnClickLock(PlayerBase card) => GProtocol.OnSend_R_PLAYER_LOCK((byte)(card.isLock ? 0 : 1), [card.playerTID]);

    // --- Close

    protected override UIEffectSound? closeSound => UIEffectSound.Cancel;

    public override void OnClose()
    {
        OnRemoveNoti();
        base.OnClose();
    }

    /// <summary>Removes the marks of new cards in the list, since the player has seen them.</summary>
    void OnRemoveNoti()
    {
        if (NoticeManager.Inst.Find(NType.nPLAYER_NEW) is not { } data) return;
        // ToList is needed because the same notices are sent and then removed; a lazy query would
        // search again while Remove changes the data. Cards hidden by a filter keep their marks.
        var seen = setInfo.lstCustomPlayers.Select(card => data.Find(card.playerTID)).OfType<NotifyData.Notify>().ToList();
        GProtocol.OnSend_N_NOTIFY_UPDATE(seen);
        foreach (var notice in seen) NoticeManager.Inst.Remove(notice);
    }
}

/// <summary>A card in the list. It shows whether the card is locked, and which rosters it belongs to.</summary>
[Authored("a card in the list of all")]
public sealed class PlayerInvenCardUI : UIBase
{
    const int Locked = ColourId.Sky, Unlocked = ColourId.Plain;

    [Authored] SceneObject go_Card = null!;
    [Authored("a mark for each roster")] SceneObject[] roster = [];
    [Authored] UISprite? lockimg = null;
    [Authored] NoticeUI? uiNoticeNew = null;
    [Authored] NoticeUI? uiNoticeUpgrade = null;

    PlayerBase? playerBase;

    public Action<PlayerBase>? onLock { get; set; }
    public Action<PlayerBase>? onPlayer { get; set; }

    public void Apply(PlayerBase? card)
    {
        // Stored before the null check, so that a press on an empty row can't reach the card it
        // showed before.
        playerBase = card;
        if (card == null) return;
        var shown = Card.CardObjects.LoadPlayerCard<PlayerCard>(go_Card, card.cardKind);
        shown?.Apply(card);
        // The row has its own lock icon, so the one on the card is hidden.
        shown?.SetActiveLock(false);
        shown?.SetRaycast(false);
        for (int i = 0; i < roster.Length; i++) UIUtil.SetActive(roster[i], card.IsIncludeToRoster(i));
        UIUtil.SetColor(lockimg, card.isLock ? Locked : Unlocked);
        UIUtil.SetAlpha(lockimg, card.isLock ? 1 : 0.35f);
        uiNoticeNew?.Apply(card.playerTID);
        uiNoticeUpgrade?.Apply(card.playerTID);
    }

    [Authored] public void OnClickPlayer() => Tell(onPlayer);
    [Authored] public void OnClickLock() => Tell(onLock);

    void Tell(Action<PlayerBase>? call)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (playerBase != null) call?.Invoke(playerBase);
    }
}

/// <summary>A button that sorts the list. Its arrow shows the direction.</summary>
[Authored("a button for an order of the list")]
public sealed class PlayerInvenSortUI : UIBase
{
    [Authored] UISprite? arrow = null;
    [Authored("while the list has this order")] SceneObject? selectButton = null;
    [Authored] Label? label = null;
    [Authored] public SortType sortType;

    public Action<SortType>? onSort { get; set; }

    /// <summary>
    /// sortType must not be None, which would give index -1. Rating takes text 0 and Kind takes
    /// text 1.
    /// </summary>
    public override void Init() => UIUtil.SetText(label, TextId.ListOrders[sortType - SortType.Rating]);

    public void SetArrow(SortType current, bool isReverse)
    {
        // When sorting is off, current is None and no sort button is marked.
        UIUtil.SetActive(selectButton, current == sortType);
        UIUtil.SetUpsideDown(arrow, isReverse);
    }

    [Authored]
    public void OnClickSort()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        onSort?.Invoke(sortType);
    }
}
