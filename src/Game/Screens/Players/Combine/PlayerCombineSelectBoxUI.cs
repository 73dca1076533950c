/*
 * Builds the list of cards that can be combined and records the selection in the SetInfo shared
 * with the combine window. Refresh drops locked and already placed cards, then applies the filters
 * to fill lstCard. Single taps and the select-all button add cards through Take, which asks about
 * valuable ones, and Toggle changes setInfo and redraws. OnClickOK hands the selection over
 * through Place, after a question if equipment has to come off. OnClose empties the selection and
 * reverts setInfo.
 */
using Ballclub.Combine;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>
/// Selects the cards to combine: all that aren't in a roster or locked. The filters only hide cards, so a selected one
/// stays selected. They keep their values until the combine window closes.
/// </summary>
[Authored("chooses cards to combine")]
public sealed class PlayerCombineSelectBoxUI : BoxUI
{
    /// <summary>
    /// The order has to match uiFilters, because the two are paired by index.
    /// </summary>
    static readonly FilterType[] types = [FilterType.CardKind, FilterType.Team, FilterType.Position, FilterType.PointAscend];

    [Authored] Label? label_Header_Point = null;
    [Authored] Label? label_PointValue = null;
    [Authored] Label? label_SelectAll = null;
    [Authored] Label? label_ReleaseAll = null;
    [Authored("selected and possible ones")] Label? label_CardCount = null;
    [Authored] Label? label_OKBtn = null;
    [Authored] Label? label_NoCards = null;
    [Authored] Button? button_SelectAll = null;
    [Authored] SceneObject tooltipRoot = null!;
    [Authored("kind, club, position, order")] PlayerFilterUI[] uiFilters = [];
    [Authored] UnitScrollRectUI unitScroll = null!;

    /// <summary>
    /// The chosen filter values. Apply leaves them alone, so they are still there when the window
    /// opens again.
    /// </summary>
    readonly TermsInfo termsInfo = new();
    /// <summary>
    /// Apply replaces this with the combine window's own object, so changes to it are seen there
    /// too.
    /// </summary>
    SetInfo setInfo = new();
    /// <summary>The cards that the list currently shows.</summary>
    List<PlayerBase> lstCard = [];

    public static PlayerCombineSelectBoxUI? Open(SetInfo setInfo)
    {
        var box = MainUI.ActiveUI<PlayerCombineSelectBoxUI>(eUIRootType.Overlay, UI.PlayerCombineSelectBoxUI, new UIResc("PlayerCombineUI", "PlayerCombineSelectBoxUI"), 960);
        box?.Apply(setInfo);
        return box;
    }

    public static PlayerCombineSelectBoxUI? ClearFilter()
    {
        var box = MainUI.GetUI<PlayerCombineSelectBoxUI>(UI.PlayerCombineSelectBoxUI);
        box?.OnClearFilter();
        return box;
    }

    public override void Init()
    {
        UIUtil.SetText(label_OKBtn, TextId.OK);
        UIUtil.SetText(label_NoCards, TextId.NoPlayerCanBeCombined);
        UIUtil.SetText(label_SelectAll, TextId.SelectAll);
        UIUtil.SetText(label_ReleaseAll, TextId.ClearAll);
        UIUtil.SetText(label_Header_Point, TextId.Points);
        unitScroll.Init();
        for (int i = 0; i < types.Length; i++)
        {
            // These locals belong to one round of the loop, so each callback keeps its own type. A
            // captured i would have its final value in all of them.
            var (filter, type) = (uiFilters[i], types[i]);
            filter.Init();
            filter.onClickItem = index =>
            {
                // The filter reports a position in its list, which is turned into the value at
                // that position.
                termsInfo.Set(type, termsInfo.Values(type)[index]);
                Refresh();
            };
        }
        OnClearFilter();
    }

    public void Apply(SetInfo setInfo)
    {
        this.setInfo = setInfo;
        // Each opening starts without a selection; the cards already placed are in lstFixed.
        setInfo.lstSelected.Clear();
        // This looks at the cards before any filter, so a filter that hides everything doesn't
        // disable the button, which also clears the selection.
        UIUtil.SetButtonEnabled(button_SelectAll, CardManager.Inst.GetNonRosterPlayers().Count > 0);
        Refresh();
    }

    void Refresh()
    {
        var cards = CardManager.Inst.GetNonRosterPlayers();
        // Placed cards are compared by uniqueID, so a card is recognised even if it is another
        // object.
        cards.RemoveAll(card => card.isLock || setInfo.lstFixed.Exists(there => there.uniqueID == card.uniqueID));
        cards.Sort(Manage.Utility.CompareByCreateData);
        lstCard = termsInfo.FilterList(cards);
        UIUtil.SetActive(label_NoCards, lstCard.Count == 0);
        ShowCards(stay: false);
    }

    void ShowCards(bool stay)
    {
        unitScroll.Show<PlayerCombineCardUI>(lstCard.Count, Fill, stay);
        SetLabel();
    }

    void Fill(PlayerCombineCardUI item, int index)
    {
        // An item can be filled again for another card. The callback is set once and stays right,
        // because the item passes on the card it holds at the time.
        item.onClickCard ??= OnClickCard;
        item.Apply(lstCard[index], setInfo.IsSelected(lstCard[index]));
    }

    void SetLabel()
    {
        bool isAny = setInfo.selectCount > 0;
        UIUtil.SetActive(label_SelectAll, !isAny);
        UIUtil.SetActive(label_ReleaseAll, isAny);
        UIUtil.SetActive(label_CardCount, isAny);
        UIUtil.SetText(label_CardCount, TextId.ProgressNOfN, setInfo.selectCount, setInfo.maxCount);
        // Below the minimum number there are no points to show: if it is 4, three selected cards
        // give a dash. Only the cards selected here are added up, not those already placed.
        int point = setInfo.lstSelected.Count >= PlayerCombineBoxUI.commonSlotSize ? PlayerCombineBoxUI.GetCombinePoint(setInfo.lstSelected) : 0;
        UIUtil.SetText(label_PointValue, point == 0 ? "-" : NumberTexts.Of(point));
    }

    // --- Selecting

    static bool IsPrecious(PlayerBase card) => PlayerDefineKindTBL.GetData(card.cardKind)?.needCombineCheck == 1;

    /// <summary>Selects a card or removes it from the selection. For valuable cards, the player is asked first.</summary>
    void OnClickCard(PlayerBase card)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // Removal is checked first, so a selected card can still be taken out when the limit is
        // reached.
        if (setInfo.IsSelected(card)) Toggle([card]);
        else if (setInfo.selectCount >= setInfo.maxCount) ToastUI.Active(TextId.YouCantSelectMorePlayers);
        else Take([card]);
    }

    void Take(List<PlayerBase> cards)
    {
        // One question covers the whole list and names the first valuable card; with three of them
        // it speaks of that one and 2 more. Any answer but Ok selects nothing, not even the
        // ordinary cards in the list.
        var precious = cards.FindAll(IsPrecious);
        if (precious.Count == 0)
        {
            Toggle(cards);
            return;
        }
        string kind = Card.Utility.GetCardKindName(precious[0].cardKind), name = Manage.Utility.GetPlayerYearNameText(precious[0].playerTID);
        string question = precious.Count == 1
            ? Manage.Utility.GetStringFormat(TextId.NIsANCardUse, kind, name)
            : Manage.Utility.GetStringFormat(TextId.NAndNMoreAreN, kind, name, precious.Count - 1);
        MessageBoxUI.Open(MsgType.Ok, answer =>
        {
            if (answer == MsgID.Ok) Toggle(cards);
        }, question, Manage.Utility.GetString(TextId.Notice));
    }

    void Toggle(List<PlayerBase> cards)
    {
        // Each card is flipped, so a list must hold only selected cards or only unselected ones.
        foreach (var card in cards) setInfo.Toggle(card);
        // The list itself is unchanged and only the marks differ, so stay is true here. Refresh
        // passes false because the cards may be others.
        ShowCards(stay: true);
    }

    [Authored]
    public void OnClickSelectAll()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // The selection is copied first, because toggling changes lstSelected and a list can't be
        // changed during its own foreach. With nothing selected, the first cards of the filtered
        // list are taken, up to maxCount.
        if (setInfo.selectCount > 0) Toggle([.. setInfo.lstSelected]);
        else Take([.. lstCard.Take(setInfo.maxCount)]);
    }

    [Authored]
    public void OnClickTooltip() => ToolTipUI.Active(tooltipRoot, TextId.HigherCardsEnchantsAndLevels, ToolTipUI.AlignType.DownLeft);

    // --- Filters

    public void OnClearFilter()
    {
        termsInfo.Clear();
        for (int i = 0; i < types.Length; i++)
        {
            var type = types[i];
            var values = termsInfo.Values(type);
            // The name for all values is passed separately; the others are looked up by position
            // when the filter asks for them.
            uiFilters[i].Apply(NameOf(type, TermsInfo.All), values.Count, index => NameOf(type, values[index]));
        }
    }

    /// <summary>
    /// Gives the text id for a filter value. The case for All has to come first, or the cases below
    /// would look it up as a kind, a team or an index. A missing table row gives 0.
    /// </summary>
    static int NameOf(FilterType type, int value) => (type, value) switch
    {
        (_, TermsInfo.All) => TextId.CombineFilters[type - FilterType.CardKind],
        (FilterType.CardKind, _) => PlayerDefineKindTBL.GetData(value)?.kindString ?? 0,
        (FilterType.Team, _) => TeamGroupTBL.GetData(value)?.teamTeamNameNo ?? 0,
        (FilterType.Position, _) => TextId.PitcherOrBatter[value],
        _ => TextId.PointOrders[value],
    };

    // --- Closing

    /// <summary>Confirms the selection. If the cards wear equipment, it has to be taken off first.</summary>
    [Authored]
    public void OnClickOK()
    {
        // A card without an equipment object compares null with 0, which is false, so the sum
        // below only meets cards that have one.
        var dressed = setInfo.lstSelected.FindAll(static card => card.equipment?.equipCount > 0);
        if (dressed.Count == 0)
        {
            AppSound.PlayUISound(UIEffectSound.Ok);
            Place(dressed);
            return;
        }
        int pieces = dressed.Sum(static card => card.equipment!.equipCount);
        // Any answer but Ok leaves the window open with its selection.
        MessageBoxUI.Open(MsgType.Ok, answer =>
        {
            if (answer == MsgID.Ok) Place(dressed);
        }, $"{Manage.Utility.GetString(TextId.SomePlayersWearEquipment)}\n\n{Manage.Utility.GetStringFormat(TextId.EquipmentN, pieces)}", Manage.Utility.GetString(TextId.Notice), Manage.Utility.GetString(TextId.CombineTakeOff));
    }

    void Place(List<PlayerBase> dressed)
    {
        // The cards are placed without waiting for the reply, which later calls Adjust in the
        // combine window.
        if (dressed.Count > 0) GProtocol.OnSend_R_PLAYER_COMBINE_STUFF_UNEQUIP(dressed.ConvertAll(static card => card.uniqueID));
        // An empty selection leaves the placed cards as they are.
        if (setInfo.lstSelected.Count > 0) PlayerCombineBoxUI.RefreshPlayers(setInfo.lstSelected);
        SetActive(false);
    }

    protected override UIEffectSound? closeSound => UIEffectSound.Cancel;

    public override void OnClose()
    {
        // A confirmed selection has already been handed over by Place, so only an unused one is
        // lost here.
        setInfo.lstSelected.Clear();
        setInfo.Revert();
        base.OnClose();
    }
}

/// <summary>A card that can be selected, with its points.</summary>
[Authored("a card to be combined")]
public sealed class PlayerCombineCardUI : UIBase
{
    [Authored("round a card that is selected")] SceneObject? obj_Selected = null;
    [Authored] SceneObject cardRoot = null!;
    [Authored] Label? label_CardPoint = null;

    PlayerBase? pBase;

    public Action<PlayerBase>? onClickCard { get; set; }

    public void Apply(PlayerBase card, bool isSelected)
    {
        pBase = card;
        var shown = Card.CardObjects.LoadPlayerCard<PlayerCard>(cardRoot, card.cardKind);
        shown?.Apply(card);
        // The card's picture must not catch the tap that is meant for this item.
        shown?.SetRaycast(false);
        UIUtil.SetText(label_CardPoint, NumberTexts.Of(PlayerCombineBoxUI.GetCombinePoint(card)));
        UIUtil.SetColor(label_CardPoint, isSelected ? ColourId.Gold : ColourId.Plain);
        UIUtil.SetActive(obj_Selected, isSelected);
    }

    [Authored]
    public void OnClickCard()
    {
        // Before the first Apply there is no card, and a tap does nothing.
        if (pBase != null) onClickCard?.Invoke(pBase);
    }
}
