/*
 * Averages the ratings of a group of cards, and builds cards from a team group's starting lineup.
 * The averages all go through Average, which takes the value to be summed as a function. The card
 * builders go through GetPlayers, which turns table rows into new cards.
 */
namespace Ballclub.Manage;

public static partial class Utility
{
    /// <summary>
    /// Whole-number division drops the remainder: 80 and 85 give 165 / 2 = 82. An empty list gives
    /// 0 instead of dividing by zero, and a negative sum is raised to 0.
    /// </summary>
    static int Average(List<PlayerBase> cards, Func<PlayerBase, int> valueOf) => cards.Count == 0 ? 0 : Math.Max(0, cards.Sum(valueOf)) / cards.Count;
    public static int GetAVGOverall(List<PlayerBase> cards) => Average(cards, static card => card.overall);
    public static int GetAVGOverall(List<PlayerBase> cards, PlayerStat statType) => Average(cards, card => card.GetStat(statType));
    public static int GetRosterAverageStat(List<PlayerBase> cards, PlayerStat statType) => Average(cards, card => card.GetStat(statType));
    /// <summary>
    /// The filter asks for pitchers, hence the negated flag.
    /// </summary>
    public static int GetRosterAverageStat(List<PlayerBase> cards, PlayerStat statType, bool isBatter) => GetRosterAverageStat(GetFilterPlayers(cards, !isBatter), statType);

    /// <summary>How well the lineup plays in the field. Players on the bench are included with 0.</summary>
    public static int GetFormationDefence(List<PlayerBase>? cards) => cards == null ? -1
        : Average(cards.FindAll(static card => card.lineupPosition >= 0 && !IsFormationIgnorePosition(card.lineupPosition)),
            static card => GetPlayerDefence(card, card.lineupPosition));

    /// <summary>
    /// The cast to uint turns a negative position into a huge number, so one comparison checks both
    /// ends of the array. No card, no data or a position outside it gives 0.
    /// </summary>
    public static int GetPlayerDefence(PlayerBase? card, PlayerPosition position) =>
        card?.positionData is { } data && (uint)position < (uint)data.position.Length ? data.position[(int)position] : 0;

    public static List<PlayerBase>? GetPitchersByTeamGroupTID(byte teamGroupTID) => TeamCreateLineupTBL.GetData(teamGroupTID) is { } lineup ? GetPlayers(lineup.GetPitcherDataList()) : null;
    public static List<PlayerBase>? GetBattersByTeamGroupTID(byte teamGroupTID) => TeamCreateLineupTBL.GetData(teamGroupTID) is { } lineup ? GetPlayers(lineup.GetBatterDataList()) : null;
    public static List<PlayerBase> GetPlayersByTeamGroupTID(byte teamGroupTID) => GetPlayers(TeamCreateLineupTBL.GetData(teamGroupTID)?.lstLineupData);

    public static List<PlayerBase> GetPlayers(List<TeamCreateLineupData>? rows)
    {
        var cards = new List<PlayerBase>();
        // Rows without a player ID, and cards the factory can't build, are left out, so the result
        // can be shorter than the rows. Null rows give an empty list.
        foreach (var row in rows ?? [])
            if (row.playerTID > 0 && PlayerFactory.BuildNewCard(row.playerTID, row.lineupIndex, (PlayerPosition)row.position) is { } card) cards.Add(card);
        return cards;
    }
}
