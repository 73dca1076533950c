namespace Ballclub.Joker;

public enum FilterType { Team, Year, Position }
public enum SortType { Rating, Team, Year, Position, Hand, Name }
public enum PositionType { All = -1, Pitcher = 1, Batter }

/// <summary>The filters of the list of players.</summary>
public sealed class TermsInfo
{
    public const int Any = -1;

    public int cardKind { get; set; } = Any;
    public int teamGroupTID { get; set; } = Any;
    public int year { get; set; } = Any;
    /// <summary>A value of <c>PositionType</c>.</summary>
    public int position { get; set; } = Any;

    /// <summary>Switches all filters off, except the kind of card.</summary>
    public void Clear() => teamGroupTID = year = position = Any;

    public bool IsSatisfy(PlayerData row) =>
        (cardKind == Any || row.cardKind == cardKind) && (teamGroupTID == Any || row.teamGroupTID == teamGroupTID) && (year == Any || row.year == year)
        && (PositionType)position switch { PositionType.Pitcher => row.IsPitcher, PositionType.Batter => !row.IsPitcher, _ => true };
}

/// <summary>All players into which a joker can be turned: the whole table, except those whom the user already has.</summary>
public sealed class SetInfo
{
    // PERF: each card is only built once, even if the filters change. Building 3,000 of them took most of the time for an update.
    readonly Dictionary<int, PlayerBase> built = [];

    /// <summary>The values that the filters offer. They don't depend on the kind of card.</summary>
    public List<int> lstTeamGroupTID { get; }
    public List<int> lstYear { get; }
    public List<int> lstPosition { get; } = [(int)PositionType.Pitcher, (int)PositionType.Batter];

    public static IReadOnlyDictionary<int, PlayerData> dicData => PlayerTBL.GetPlayerDataList();

    public SetInfo()
    {
        lstTeamGroupTID = [.. dicData.Values.Select(static row => row.teamGroupTID).Distinct().Order()];
        lstYear = [.. dicData.Values.Select(static row => row.year).Distinct().OrderDescending()];
    }

    public List<PlayerBase> GetPlayerList(TermsInfo terms)
    {
        var cards = new List<PlayerBase>();
        foreach (var row in dicData.Values)
        {
            if (!terms.IsSatisfy(row) || CardManager.Inst.FindCard2CardID(row.playerTID) != null) continue;
            if (!built.TryGetValue(row.playerTID, out var card))
            {
                if (PlayerFactory.BuildNewCard(row.playerTID) is not { } made) continue;
                made.playerSkill?.AddSkill(0, 1);
                built.Add(row.playerTID, card = made);
            }
            cards.Add(card);
        }
        return cards;
    }

    /// <summary>Frees the cards when the window closes.</summary>
    public void Forget() => built.Clear();

    /// <summary>
    /// Sorts the cards. The best or latest ones, or those that are first in the alphabet, come first; equal ones are
    /// sorted by number. Ascending order is exactly the reverse.
    /// </summary>
    public static List<PlayerBase> Sorted(List<PlayerBase> cards, SortType type, bool isAscending)
    {
        var ordered = type switch
        {
            SortType.Team => cards.OrderByDescending(static card => card.teamGroupTID),
            SortType.Year => cards.OrderByDescending(static card => card.year),
            SortType.Position => cards.OrderByDescending(static card => (int)card.mainPosition),
            SortType.Hand => cards.OrderByDescending(static card => card.playerHand),
            SortType.Name => cards.OrderBy(static card => card.name, StringComparer.Ordinal),
            _ => cards.OrderByDescending(static card => card.GetRating()),
        };
        var sorted = ordered.ThenBy(static card => card.playerTID).ToList();
        if (isAscending) sorted.Reverse();
        return sorted;
    }
}
