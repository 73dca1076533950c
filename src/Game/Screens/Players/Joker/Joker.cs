namespace Ballclub.Joker;

public enum FilterType { Team, Year, Position }
public enum SortType { Rating, Team, Year, Position, Hand, Name }
public enum PositionType { All = -1, Pitcher = 1, Batter }

/// <summary>Whom the player looks for.</summary>
public sealed class TermsInfo
{
    public const int Any = -1;

    public int cardKind { get; set; } = Any;
    public int teamGroupTID { get; set; } = Any;
    public int year { get; set; } = Any;
    /// <summary>A PositionType.</summary>
    public int position { get; set; } = Any;

    /// <summary>Everybody of the kind.</summary>
    public void Clear() => teamGroupTID = year = position = Any;

    public bool IsSatisfy(PlayerData row) =>
        (cardKind == Any || row.cardKind == cardKind) && (teamGroupTID == Any || row.teamGroupTID == teamGroupTID) && (year == Any || row.year == year)
        && (PositionType)position switch { PositionType.Pitcher => row.IsPitcher, PositionType.Batter => !row.IsPitcher, _ => true };
}

/// <summary>Everybody whom a joker can become: the whole table of players but those who are here already.</summary>
public sealed class SetInfo
{
    // PERF: a card is built once, however often the filters change. 3,000 of them took most of a refresh.
    readonly Dictionary<int, PlayerBase> built = [];

    /// <summary>What the filters offer, whatever the kind.</summary>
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

    /// <summary>Nobody needs them when the box is closed.</summary>
    public void Forget() => built.Clear();

    /// <summary>The best, latest or first of the alphabet first; of equals the lower number. Ascending is exactly the other way round.</summary>
    public static List<PlayerBase> Sorted(List<PlayerBase> cards, SortType type, bool isAscending)
    {
        var ordered = type switch
        {
            SortType.Team => cards.OrderByDescending(static card => card.teamGroupTID),
            SortType.Year => cards.OrderByDescending(static card => card.year),
            SortType.Position => cards.OrderByDescending(static card => (int)card.mainPosition),
            SortType.Hand => cards.OrderByDescending(static card => card.playerHand),
            SortType.Name => cards.OrderBy(static card => card.name, StringComparer.CurrentCulture),
            _ => cards.OrderByDescending(static card => card.GetRating()),
        };
        var sorted = ordered.ThenBy(static card => card.playerTID).ToList();
        if (isAscending) sorted.Reverse();
        return sorted;
    }
}
