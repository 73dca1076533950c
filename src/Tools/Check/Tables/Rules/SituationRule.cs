using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>
/// The computer uses the first situation that fits the play. One that is needed for steals or bunts must not come after a more
/// general one, as it would never be found.
/// </summary>
sealed class SituationRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        var named = tables.Rows<AIBuntConditionData>().Select(static row => row.situationID)
            .Concat(tables.Rows<AIRunnerConditionData>().Select(static row => row.situationID)).ToHashSet();
        var before = new List<AISituationData>();
        foreach (var (situation, line) in tables.Lines<AISituationData>())
        {
            if (named.Contains(situation.id) && before.Find(other => Covers(other, situation)) is { } wider)
                yield return line.Fault(0, $"{situation.id} is never found: {wider.id} above it fits whenever it does");
            if (situation.mode == 0) before.Add(situation);
        }
    }

    static bool Covers(AISituationData wide, AISituationData narrow) =>
        Any(wide.runnerState, narrow.runnerState) && Any(wide.outCount, narrow.outCount) && Any(wide.strikeCount, narrow.strikeCount) &&
        Any(wide.ballCount, narrow.ballCount) && Any(wide.scoreType, narrow.scoreType) &&
        (wide.scoreType < 0 || wide.scoreUnitMin <= narrow.scoreUnitMin && narrow.scoreUnitMax <= wide.scoreUnitMax);

    static bool Any(int wide, int narrow) => wide < 0 || wide == narrow;
}

/// <summary>Runners steal up to the same lead in played and in simulated matches.</summary>
sealed class StealLeadRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        var steals = tables.Rows<AIRunnerConditionData>().Select(static row => row.situationID).ToHashSet();
        // -1 means any lead, so it counts as the greatest.
        foreach (var (situation, line) in tables.Lines<AISituationData>().Where(l => steals.Contains(l.Row.id)).OrderByDescending(static l => (uint)l.Row.scoreUnitMax).Take(1))
            if (situation.scoreUnitMax != ReckonedMatch.SafeLead)
                yield return line.Fault(8, $"this is the greatest lead with which anybody steals, and in simulated matches it is {ReckonedMatch.SafeLead} (ReckonedMatch.SafeLead)");
    }
}

/// <summary>The first lead that is reached counts, so the greatest comes first.</summary>
sealed class LeadRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        var last = new Dictionary<int, int>();
        foreach (var (row, line) in tables.Lines<CorrectionScoreBalanceData>())
        {
            if (last.TryGetValue(row.target, out int before) && row.scoreDiff >= before) yield return line.Fault(0, $"{row.scoreDiff} is never reached below {before}");
            last[row.target] = row.scoreDiff;
        }
    }
}
