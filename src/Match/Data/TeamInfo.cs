/*
 * Describes one side of a match and keeps the sides together. A card's place in the batting order,
 * among the pitchers or on the field is read from the card itself, not from its position in the
 * players array, so the lookups scan that array and skip its empty places. TeamManager holds the
 * sides in the order in which they were added and finds them by field type, owner or the user's
 * flag. AddTeam compares owners, so userCode must be set before a team is added.
 */
namespace Ballclub.Match;

/// <summary>One side of a match before it starts: its cards in their places, and its bonuses.</summary>
public sealed partial class TeamInfo
{
    /// <summary>
    /// Slots below FirstPitcher belong to batters and the rest to pitchers, so the two counts add
    /// up to LineupRules.Slots.
    /// </summary>
    public const int batterCount = LineupRules.FirstPitcher, pitcherCount = LineupRules.Slots - LineupRules.FirstPitcher;

    public bool myTeam { get; set; }
    public bool isUserTeam => myTeam;
    /// <summary>Number of the owner, by which the two sides are told apart.</summary>
    public int userCode { get; set; }
    public FieldType fieldType { get; set; }
    public string teamName { get; set; } = "";
    public int teamTID { get; set; }
    public int teamGroupTID { get; set; }
    /// <summary>Places without a card are null.</summary>
    public PlayerBase?[] players { get; set; } = [];
    /// <summary>The starter's index among the pitchers.</summary>
    public int starter { get; set; }
    public int teamUniformTID { get; set; }
    public int awayUniformTID { get; set; }
    public int homeUniformTID { get; set; }
    public int badgeTID { get; set; }
    public int countryCode { get; set; }
    public int profileID { get; set; }
    public List<Roster.TeamBuffSlotInfo> lstTeamBuff { get; set; } = [];
    public int rosterNo { get; set; }

    /// <summary>
    /// Any field type but Home gives the away uniform.
    /// </summary>
    public int uniformTID => fieldType == FieldType.Home ? homeUniformTID : awayUniformTID;

    /// <summary>
    /// Takes the first match in array order, or null if no card fits.
    /// </summary>
    PlayerBase? Find(Predicate<PlayerBase> wanted)
    {
        foreach (var card in players)
            if (card != null && wanted(card)) return card;
        return null;
    }

    public PlayerBase? GetLineupPitcher(int index) => Find(card => card.isPitcher && card.pitcherIndex == index);
    public PlayerBase? startPitcher => GetLineupPitcher(starter);
    public PlayerBase? GetLineupBatter(int index) => Find(card => card.batterIndex == index);
    public PlayerBase? FindPlayer(int cardTID) => Find(card => card.playerTID == cardTID);
    public PlayerBase? GetLineupPosition(PlayerPosition position) => Find(card => card.lineupPosition == position);

    public PlayerBase?[] GetLineupPitchers() => ByIndex(pitcherCount, static card => card.pitcherIndex);
    public PlayerBase?[] GetLineupBatters() => ByIndex(batterCount, static card => card.batterIndex);

    /// <summary>
    /// The cast to uint turns a negative index into a huge number, so one comparison rejects both
    /// -1 and anything from count up. Places that no card claims stay null. If two cards claim the
    /// same place, the later one in the array wins.
    /// </summary>
    PlayerBase?[] ByIndex(int count, Func<PlayerBase, int> indexOf)
    {
        var ordered = new PlayerBase?[count];
        foreach (var card in players)
            if (card != null && (uint)indexOf(card) < (uint)count) ordered[indexOf(card)] = card;
        return ordered;
    }

    public bool SetLineupPlayer(int index, PlayerBase? card)
    {
        // The array never grows here: while it is empty, each index is refused.
        if ((uint)index >= (uint)players.Length) return false;
        players[index] = card;
        return true;
    }

    public int GetLineupTotalOverall(bool bPitcher)
    {
        int sum = 0, count = 0;
        foreach (var card in bPitcher ? GetLineupPitchers() : GetLineupBatters())
        {
            if (card == null) continue;
            sum += card.overall;
            count++;
        }
        // Empty places count neither in the sum nor in the divisor, and the division drops the
        // fraction: 80, 81 and 81 give 242 / 3 = 80.
        return count > 0 ? sum / count : 0;
    }

    /// <summary>
    /// Pitchers and batters weigh half each, whatever their number: 80 and 75 give 77.
    /// </summary>
    public int GetLineupTotalOverall() => (GetLineupTotalOverall(true) + GetLineupTotalOverall(false)) / 2;

    /// <summary>Gives the cards the bonuses of the team's buffs and of its own emblem. The team must be complete.</summary>
    public void ApplyStat()
    {
        // Leaves out empty places, so that both utilities get a list without nulls.
        List<PlayerBase> cards = [.. players.OfType<PlayerBase>()];
        TeamBuff.Utility.ApplyTeamBuff(lstTeamBuff, cards);
        TeamBadge.Utility.ApplyBadge(TeamBadgeTBL.GetData(badgeTID), teamUniformTID, cards);
    }
}

/// <summary>The sides of a match.</summary>
public sealed partial class TeamManager
{
    public List<TeamInfo> gameTeams { get; } = [];
    public int teamCount => gameTeams.Count;

    public bool Initialize()
    {
        Cleanup();
        return true;
    }

    public void Destroy() => Cleanup();
    public void Cleanup() => gameTeams.Clear();

    /// <summary>Adds a team. It replaces an earlier one of the same owner.</summary>
    public void AddTeam(TeamInfo? info)
    {
        if (info == null) return;
        // Without this step, GetTeam(int) would go on finding the earlier team, which comes first
        // in the list.
        RemoveTeam(info.userCode);
        gameTeams.Add(info);
    }

    public void RemoveTeam(int userCode) => gameTeams.RemoveAll(team => team.userCode == userCode);

    public TeamInfo? GetTeam(FieldType fieldType) => gameTeams.Find(team => team.fieldType == fieldType);
    public TeamInfo? GetTeam(int userCode) => gameTeams.Find(team => team.userCode == userCode);
    public TeamInfo? GetUserTeam() => gameTeams.Find(static team => team.myTeam);

    public TeamInfo? awayTeam => GetTeam(FieldType.Away);
    public TeamInfo? homeTeam => GetTeam(FieldType.Home);
    /// <summary>
    /// 0 stands for a side that hasn't been added.
    /// </summary>
    public int awayTeamTID => awayTeam?.teamTID ?? 0;
    public int homeTeamTID => homeTeam?.teamTID ?? 0;
}
