/*
 * Holds the state of the card list: which filters are set, which order is chosen and which cards
 * remain. SetFilter and SetSortType change one choice and then bring lstCustomPlayers up to date,
 * which the window reads by index. originCards stays the source, so widening a filter brings cards
 * back.
 */
namespace Ballclub.PlayerInven;

/// <summary>
/// The sort buttons find their label by the distance from Rating, so the members from Rating on
/// must keep the order of TextId.ListOrders.
/// </summary>
public enum SortType { None, Rating, Kind, Team, Level, Year, Position, Name, Roster, Lock, Max }
public enum FilterType { None, PlayerType, TeamType, PositionType, Max }
public enum PositionFilterType { None, Pitcher, Batter, Max }

/// <summary>The filters of the list of cards. 0 lets all cards pass.</summary>
public sealed class FilterInfo
{
    public int kind { get; set; }
    public int team { get; set; }
    public int pos { get; set; }

    /// <summary>
    /// With kind 2, team 0 and pos 1, only pitchers of kind 2 pass.
    /// </summary>
    public bool Accepts(PlayerBase card) =>
        (team == 0 || team == card.teamGroupTID) && (kind == 0 || kind == card.cardKind)
        && (PositionFilterType)pos switch
        {
            PositionFilterType.Pitcher => card.isPitcher,
            PositionFilterType.Batter => !card.isPitcher,
            _ => true,
        };
}

/// <summary>The player's cards after filtering and sorting.</summary>
public sealed class SetInfo
{
    /// <summary>How to compare cards for each order. Equal ones are sorted by their numbers.</summary>
    static readonly Dictionary<SortType, ListSort<PlayerBase>> dicSort = new()
    {
        [SortType.Rating] = By(ListSort.CompareByRating_Sum),
        [SortType.Kind] = By(Manage.Utility.CompareByCardKind),
        [SortType.Team] = By(Manage.Utility.CompareByTeam),
        [SortType.Level] = By(Manage.Utility.CompareByLevel),
        [SortType.Year] = By(Manage.Utility.CompareByYear),
        [SortType.Position] = By(Manage.Utility.CompareByMainPosition),
        [SortType.Name] = By(Manage.Utility.CompareByName),
        [SortType.Roster] = By(Manage.Utility.CompareByRoster),
        [SortType.Lock] = By(Manage.Utility.CompareByLocked),
    };

    /// <summary>
    /// List.Sort doesn't keep equal elements in place, so the unique number as second key gives
    /// each order one definite result.
    /// </summary>
    static ListSort<PlayerBase> By(ListSort<PlayerBase>.onSort key) => new([key, Manage.Utility.CompareByUniqueID]);

    public List<PlayerBase> originCards { get; } = CardManager.Inst.GetPlayers();
    public List<PlayerBase> lstCustomPlayers { get; private set; }
    public FilterInfo filterInfo { get; } = new();
    public SortType sortType { get; private set; }
    public bool isReverse { get; private set; }

    public SetInfo() => lstCustomPlayers = [.. originCards];

    public int currInvenCount => originCards.Count;
    public int filterCount => lstCustomPlayers.Count;
    public int maxInvenCount => CardManager.Inst.maxPlayerInvenCount;

    public void SetFilter(FilterType type, int value)
    {
        switch (type)
        {
            case FilterType.PlayerType: filterInfo.kind = value; break;
            case FilterType.TeamType: filterInfo.team = value; break;
            case FilterType.PositionType: filterInfo.pos = value; break;
        }
        // FindAll makes a new list in the order of originCards, so the chosen order must be
        // applied again.
        lstCustomPlayers = originCards.FindAll(filterInfo.Accepts);
        Sort();
    }

    /// <summary>Sorts the list. Choosing the same order again reverses it, and a third time switches it off.</summary>
    public void SetSortType(SortType type)
    {
        // A new order starts with isReverse off. Pressing Level three times gives (Level, false),
        // (Level, true) and (None, false).
        if (type != sortType) (sortType, isReverse) = (type, false);
        else if (!isReverse) isReverse = true;
        else (sortType, isReverse) = (SortType.None, false);
        Sort();
    }

    void Sort()
    {
        if (!dicSort.TryGetValue(sortType, out var order))
        {
            // Without an order, the oldest cards come first.
            lstCustomPlayers = [.. originCards.Where(filterInfo.Accepts).OrderBy(static card => card.createData)];
            return;
        }
        lstCustomPlayers.Sort(order.Compare);
        // The first press shows the comparison's order backwards and the second as it is: A, B, C
        // appears as C, B, A first.
        if (!isReverse) lstCustomPlayers.Reverse();
    }
}
