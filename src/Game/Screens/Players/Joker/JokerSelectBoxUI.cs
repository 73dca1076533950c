/*
 * Lists the players that a joker of one card kind can become, with filters and sortable columns.
 * Apply resets both and fills the filter menus. After that, a filter press goes through Refresh,
 * which collects the matching cards, while a sort press only goes through Show, which orders and
 * draws them. A press on a row opens JokerConfirmBoxUI, which sends the choice. The sort state
 * lives in the JokerSortItem buttons, and setInfo keeps the built cards until the window closes.
 */
using Ballclub.Joker;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Lets the player choose the card into which a joker is turned. The server checks the choice when it is confirmed.</summary>
[Authored("chooses whom a joker becomes")]
public sealed class JokerSelectBoxUI : BoxUI
{
    /// <summary>
    /// Indexed by SortType, like lstSort, so both must follow the order of that enum.
    /// </summary>
    static readonly int[] sortNames = [TextId.JokerRating, TextId.JokerClub, TextId.JokerYear, TextId.JokerPosition, TextId.Hand, TextId.JokerName2];

    [Authored] UnitScrollRectUI uiScrollRect = null!;
    [Authored] Label? label_Notice = null;
    [Authored] RawImage? texture_Joker = null;
    [Authored("club, year, position")] PlayerFilterUI[] lstFilter = [];
    [Authored("rating, club, year, position, hand, name")] JokerSortItem[] lstSort = [];

    readonly TermsInfo termsInfo = new();
    Joker.SetInfo setInfo = null!;
    List<PlayerBase> lstBase = [];

    public static JokerSelectBoxUI? Open(int cardKind)
    {
        var box = MainUI.ActiveUI<JokerSelectBoxUI>(eUIRootType.Overlay, UI.JokerSelectBoxUI, new UIResc("ItemUI/Joker", "JokerSelectBoxUI"), 940);
        box?.Apply(cardKind);
        return box;
    }

    public static void Close()
    {
        if (MainUI.GetUI<JokerSelectBoxUI>(UI.JokerSelectBoxUI) is { isActive: true } box) box.OnClose();
    }

    public override void Init()
    {
        setInfo = new Joker.SetInfo();
        uiScrollRect.Init();
        UIUtil.SetText(label_Notice, TextId.NoPlayerMatches);
        for (int i = 0; i < lstFilter.Length; i++)
        {
            // The place in lstFilter decides the type: 0 is the club, 1 the year and 2 the
            // position.
            var type = (FilterType)i;
            lstFilter[i].Init();
            // Entry 0 means no filter, so entry 3 takes the third value, at index 2.
            lstFilter[i].onClickItem = index => OnClickFilterItem(type, index == 0 ? TermsInfo.Any : ValuesOf(type)[index - 1]);
        }
        for (int i = 0; i < lstSort.Length; i++)
        {
            lstSort[i].SetSortType((SortType)i, sortNames[i]);
            lstSort[i].onClick = OnClickSort;
        }
    }

    public void Apply(int cardKind)
    {
        termsInfo.cardKind = cardKind;
        // Clear leaves cardKind alone, so the kind just set survives.
        termsInfo.Clear();
        if (PlayerDefineKindTBL.GetData(cardKind) is { } kind) UIUtil.SetRawImage(texture_Joker, AssetLoader.LoadAsset<Texture>("Texture/ItemIcon", kind.jokerLargeImage));
        // UpdateState doesn't call onClick, so the buttons go off without drawing the list each
        // time; Refresh draws it once at the end.
        foreach (var button in lstSort) button.UpdateState(JokerSortItem.SortState.None);
        for (int i = 0; i < lstFilter.Length; i++)
        {
            var type = (FilterType)i;
            var values = ValuesOf(type);
            // The menu has one entry more than there are values, for the one without a filter at
            // the top. The shift by 1 must match the one in Init.
            lstFilter[i].Apply(NameOf(type, TermsInfo.Any), values.Count + 1, index => NameOf(type, index == 0 ? TermsInfo.Any : values[index - 1]));
        }
        Refresh();
    }

    List<int> ValuesOf(FilterType type) => type switch
    {
        FilterType.Team => setInfo.lstTeamGroupTID,
        FilterType.Year => setInfo.lstYear,
        _ => setInfo.lstPosition,
    };

    /// <summary>Returns the number of the text for a filter's value. A year has no text and is shown as a number.</summary>
    static int NameOf(FilterType type, int value) => (type, value) switch
    {
        (_, TermsInfo.Any) => TextId.JokerFilters[(int)type],
        (FilterType.Team, _) => TeamGroupTBL.GetData(value)?.teamTeamNameNo ?? 0,
        (FilterType.Year, _) => value,
        _ => value == (int)PositionType.Pitcher ? TextId.Pitcher : TextId.Batter,
    };

    void OnClickFilterItem(FilterType type, int value)
    {
        switch (type)
        {
            case FilterType.Team: termsInfo.teamGroupTID = value; break;
            case FilterType.Year: termsInfo.year = value; break;
            case FilterType.Position: termsInfo.position = value; break;
        }
        Refresh();
    }

    void OnClickSort(JokerSortItem pressed)
    {
        // The pressed button has already changed its own state. Switching the others off leaves at
        // most one with an order, and Show takes the first it finds.
        foreach (var button in lstSort)
            if (button != pressed) button.UpdateState(JokerSortItem.SortState.None);
        Show();
    }

    public void Refresh()
    {
        // A filter change needs a new list, while a new order can reuse lstBase, since Sorted
        // keeps the same cards.
        lstBase = setInfo.GetPlayerList(termsInfo);
        Show();
    }

    /// <summary>Shows the list in the selected order. Without one, the best players come first.</summary>
    void Show()
    {
        var by = Array.Find(lstSort, static button => button.state != JokerSortItem.SortState.None);
        // If no button has an order, by is null, the comparison with ASCEND is false and the
        // highest rating comes first. With the rating button at ASCEND, the lowest comes first.
        lstBase = Joker.SetInfo.Sorted(lstBase, by?.sortType ?? SortType.Rating, by?.state == JokerSortItem.SortState.ASCEND);
        UIUtil.SetActive(label_Notice, lstBase.Count == 0);
        uiScrollRect.Show<JokerSelectItemUI>(lstBase.Count, (row, index) => row.Apply(lstBase[index]));
    }

    public override void OnClose()
    {
        // Only the built cards are dropped. The filter values stay, and the next Refresh builds
        // the cards it needs again.
        setInfo.Forget();
        base.OnClose();
    }
}

/// <summary>A player into whom the joker can be turned.</summary>
[Authored("a player whom a joker can become")]
public sealed class JokerSelectItemUI : UIBase
{
    [Authored] UnitPlayerUI playerUI = null!;

    PlayerBase? playerBase;

    public void Apply(PlayerBase card)
    {
        playerBase = card;
        playerUI.Apply(card);
    }

    [Authored]
    public void OnClickPlayer()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // Only opens the question; nothing is sent to the server yet.
        if (playerBase != null) JokerConfirmBoxUI.Open(playerBase);
    }
}

/// <summary>A column's header. Each press changes the order: ascending, then descending, then off.</summary>
[Authored("sorts by a column")]
public sealed class JokerSortItem : UIBase
{
    public enum SortState { None, ASCEND, DESCEND }

    [Authored] UISprite? spriteAtlas_Arrow = null;
    [Authored] SceneObject? spriteAtlas_Select = null;
    [Authored] Label? label_Title = null;

    public SortType sortType { get; private set; }
    public SortState state { get; private set; }

    public Action<JokerSortItem>? onClick { get; set; }

    public void SetSortType(SortType type, int nameID)
    {
        sortType = type;
        UIUtil.SetText(label_Title, nameID);
    }

    public void UpdateState(SortState state)
    {
        this.state = state;
        UIUtil.SetActive(spriteAtlas_Select, state != SortState.None);
        UIUtil.SetActive(spriteAtlas_Arrow, state != SortState.None);
        UIUtil.SetUpsideDown(spriteAtlas_Arrow, state == SortState.ASCEND);
    }

    [Authored]
    public void OnClick()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // None (0) becomes ASCEND (1), then DESCEND (2), and (2 + 1) % 3 = 0 leads back to None.
        // The state must change before onClick runs, since the window reads it while sorting.
        UpdateState((SortState)(((int)state + 1) % 3));
        onClick?.Invoke(this);
    }
}
