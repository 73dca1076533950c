/*
 * Offers short lookups on the schedule, player records, bracket rules and substitutions, and
 * copies a team's standing from another entry.
 */
namespace Ballclub.Season;

public sealed partial class PennantRace
{
    /// <summary>
    /// An unknown round is logged by GetList and gives null.
    /// </summary>
    public List<SeasonMatch>? GetRoundByRoundNo(int _round) => GetList(_round);
}

public sealed partial class RankRecord
{
    public List<PitcherRecord>? GetPitcherList(int _teamID) => FindByTeamID(_teamID)?.pitcherRecords;
    public List<BatterRecord>? GetBatterList(int _teamID) => FindByTeamID(_teamID)?.batterRecords;
    /// <summary>
    /// Gives an empty list for an unknown team, where GetPitcherList gives null.
    /// </summary>
    public List<PitcherRecord> GetRequiredPitcherList(int _teamID) => FindByTeamID(_teamID)?.getRequiredPitcherRecList ?? [];
    public List<BatterRecord> GetRequiredBatterList(int _teamID) => FindByTeamID(_teamID)?.getRequiredBatterRecList ?? [];
}

public sealed partial class TeamRankList
{
    public sealed partial class Team
    {
        /// <summary>
        /// Leaves teamID alone, so _team must be the same club's entry.
        /// </summary>
        public void Refresh(Team _team) =>
            (rank, primaryNo, winCount, loseCount, drawCount) = (_team.rank, _team.primaryNo, _team.winCount, _team.loseCount, _team.drawCount);
    }
}

public sealed partial class PostSeason
{
    public PostSeasonRuleData? FindNextSeries(SeriesType _seriesType, int _seedNo) => PostSeasonRuleTBL.GetData(_seriesType, _seedNo);
}

public sealed partial class MatchRecord
{
    public sealed partial class TeamRecord
    {
        /// <summary>
        /// Builds a new list, which is empty if nobody was replaced in that inning.
        /// </summary>
        public List<ChangeRecord> FindChangeData(int inning) => changeRecords.FindAll(change => change.inning == inning);
    }
}
