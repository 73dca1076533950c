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
