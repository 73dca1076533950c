/*
 * Keeps a line per card in two lists, pitchers and batters, found by cardTID or by place in the
 * lineup. Add sorts lines into the lists, and SetChangeData then swaps places among them. Lines
 * must come before changes, because a change with an unknown card is skipped.
 */
namespace Ballclub;

/// <summary>One team of a simulated match that the player watches, with the statistics of all players.</summary>
public sealed partial class MatchDetailTeam
{
    public int teamTID, teamGroupID, teamUniform, badgeTID;
    public List<Roster.TeamBuffSlotInfo> lstBuff = [];
    public int batterIndex, pitcherIndex, starter;
    public bool myTeam;
    public List<MatchPlayerData> lstMatchPitcher { get; } = [];
    public List<MatchPlayerData> lstMatchBatter { get; } = [];

    /// <summary>
    /// Empties only the lists; team numbers, indexes and buffs stay until they are set again.
    /// </summary>
    public void Reset()
    {
        lstMatchPitcher.Clear();
        lstMatchBatter.Clear();
    }

    public void SetTeamInfo(Match.TeamInfo info)
    {
        (teamTID, teamGroupID, teamUniform, badgeTID) = (info.teamTID, info.teamGroupTID, info.teamUniformTID, info.badgeTID);
        (starter, myTeam) = (info.starter, info.myTeam);
    }

    public void SetBuffs(List<Roster.TeamBuffSlotInfo> buffs) => lstBuff = buffs;

    public void Add(MatchPlayerData line)
    {
        if (line.isPitcher) AddPitcher(line);
        else AddBatter(line);
    }

    /// <summary>
    /// The first line of a card wins: another one with the same cardTID is dropped, and the old
    /// statistics stay until Reset.
    /// </summary>
    public void AddPitcher(MatchPlayerData line)
    {
        if (FindPitcherData(line.cardTID) == null) lstMatchPitcher.Add(line);
    }

    public void AddBatter(MatchPlayerData line)
    {
        if (FindBatterData(line.cardTID) == null) lstMatchBatter.Add(line);
    }

    public MatchPlayerData? Find(int cardTID, bool isPitcher) => isPitcher ? FindPitcherData(cardTID) : FindBatterData(cardTID);
    public MatchPlayerData? FindPitcherData(int cardTID) => lstMatchPitcher.Find(line => line.cardTID == cardTID);
    public MatchPlayerData? FindBatterData(int cardTID) => lstMatchBatter.Find(line => line.cardTID == cardTID);
    public PlayerBase? startPitcher => GetLineupPitcher(starter);
    public PlayerBase? GetLineupPitcher(int index) => lstMatchPitcher.Find(line => line.isPitcher && line.pitcherIndex == index)?.pBase;
    public PlayerBase? GetLineupBatter(int index) => lstMatchBatter.Find(line => line.batterIndex == index)?.pBase;

    /// <summary>
    /// Applies substitutions. The new player gets the other one's place, and the other one the new player's seat on the
    /// bench.
    /// </summary>
    public void SetChangeData(List<Match.xChangeData> changes)
    {
        // List order counts, as each swap starts from the places the previous one left. If A in
        // place 3 goes out for B in seat 12, B's line gets 3 and A's card gets 12.
        foreach (var change in changes)
        {
            if (Of(change.outCardTID) is not { } outLine || Of(change.inCardTID) is not { } inLine) continue;
            // Read before the new player's line takes over the other index; -1 if he has no card.
            int seat = inLine.pBase?.lineupIndex ?? -1;
            inLine.SetChangeSeq(change.seqNO);
            inLine.SetLineupIndex(outLine.lineupIndex);
            if (!inLine.isPitcher) inLine.SetPosition(outLine.position);
            outLine.pBase?.SetLineupIndex(seat);
        }

        MatchPlayerData? Of(int cardTID) => FindPitcherData(cardTID) ?? FindBatterData(cardTID);
    }
}
