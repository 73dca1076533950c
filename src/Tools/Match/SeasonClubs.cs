using Ballclub.Match;

namespace Ballclub.Tools;

/// <summary>The computer's five clubs of the seasons, which play each other in these tools.</summary>
static class SeasonClubs
{
    public const int Count = 5, Levels = 5, Average = 3;

    /// <param name="club">from 0 on</param>
    /// <param name="difficulty">from 1 to 5</param>
    /// <returns>a row of the computer's teams</returns>
    public static int Team(int club, int difficulty = Average) => difficulty * 1000 + (club + 1) * 100 + 3;

    /// <summary>
    /// The two clubs that play the game with this number. In twenty games, each club has met all others at home and away.
    /// </summary>
    public static (int First, int Second) Pair(int number)
    {
        int first = number % Count;
        return (first, (first + 1 + number / Count % (Count - 1)) % Count);
    }

    /// <summary>The team of a club, with a random starter.</summary>
    public static xTeamLoadData Side(int club, int difficulty) => xTeamLoadData.FromTables(Team(club, difficulty), Platform.Base.Chance.Match.Range(0, LineupRules.Rotation))!;

    /// <summary>
    /// Changes the level of each card, and the points for its tendency tree with it. Enchanting raises the highest level of a
    /// card, so this also shows what enchanting is worth.
    /// </summary>
    public static void Raise(xTeamLoadData team, Func<int, int> to)
    {
        foreach (var player in team.players)
        {
            if (PlayerFactory.BuildNewCard(player.cardTID) is not { } card || PlayerLevelupExpTBL.GetDataByExp(card.cardKind, player.cardExp) is not { } now
                || PlayerLevelupExpTBL.GetDataByLevel(card.cardKind, to(now.level)) is not { } row) continue;
            player.cardExp = card.playerExp = row.prevExp;
            player.lstTendency.Clear();
            int points = row.totalTendencyPoint;
            player.lstTendency.AddRange(TendencyListTBL.GetDataList(card.tendencyBase!.tendencyID)!.lstData.TakeWhile(node => (points -= node.maxCount) >= 0)
                .Select(static node => new xPlayerTendency { nodeNo = node.nodeNo, nodeLevel = node.maxCount }));
        }
    }
}
