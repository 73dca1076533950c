using static Ballclub.SeasonDifficultClearData;

namespace Ballclub.Season;

/// <summary>
/// Calculates how far a club has reached the goals of a difficulty. The client uses it during the season, the server at its end.
/// </summary>
/// <param name="Batters">The statistics of all clubs, as for the leader boards.</param>
/// <param name="Standing">The club's wins and losses; null if it has none yet.</param>
public sealed record SeasonGoals(int Team, IReadOnlyList<BatterRecord> Batters, IReadOnlyList<PitcherRecord> Pitchers, (int Win, int Lose)? Standing, bool IsChampion)
{
    readonly List<BatterRecord> bats = [.. Batters.Where(line => line.teamTID == Team)];
    readonly List<PitcherRecord> arms = [.. Pitchers.Where(line => line.teamTID == Team)];

    /// <summary>Returns true for goals where a smaller value is better.</summary>
    static bool IsLimit(ClearType type) => type is ClearType.TeamRuns or ClearType.SeasonTeamLoseCount or ClearType.SeasonTeamERACount;

    /// <summary>Compares rates as the player sees them: ".245 / .245" is a goal that he has reached.</summary>
    public static bool IsMet(SeasonDifficultClearData goal, float value)
    {
        int reached = Shown(goal.type, value), wanted = Shown(goal.type, goal.value2);
        return goal.type is > ClearType.None and <= ClearType.SeasonTeamERACount && (IsLimit(goal.type) ? reached <= wanted : reached >= wanted);
    }

    /// <summary>Returns the factor that turns a rate into a whole number for messages.</summary>
    public static int Scale(ClearType type) => type switch { ClearType.TeamAVG => 1000, ClearType.SeasonTeamERACount => 100, _ => 1 };
    /// <summary>A decimal rounds like the format "0.000" of the screens: 5 hits in 16 at-bats are .313 and not .312.</summary>
    public static int Shown(ClearType type, float value) => (int)Math.Round((decimal)value * Scale(type), MidpointRounding.AwayFromZero);

    public float ValueOf(SeasonDifficultClearData goal) => goal.type switch
    {
        ClearType.TeamHitCount => bats.Sum(static line => line.HIT),
        ClearType.TeamHomerunCount => bats.Sum(static line => line.GetRecord(BatterRecord.Type.Homerun)),
        ClearType.TeamRunScored => bats.Sum(static line => line.GetRecord(BatterRecord.Type.Runs)),
        ClearType.TeamRuns => arms.Sum(static line => line.GetRecord(PitcherRecord.Type.ER)),
        ClearType.TeamAVG => Sum(bats).AVG,
        ClearType.Avg_BatterCount => bats.Count(line => SeasonLeaders.IsQualified(line) && Shown(ClearType.TeamAVG, line.AVG) >= Shown(ClearType.TeamAVG, goal.value1)),
        ClearType.HomeRun_BatterCount => bats.Count(line => line.GetRecord(BatterRecord.Type.Homerun) >= goal.value1),
        ClearType.Safe_PitcherCount => arms.Count(line => line.GetRecord(PitcherRecord.Type.Save) >= goal.value1),
        ClearType.ERA_Pitcher => arms.Count(line => SeasonLeaders.IsQualified(line) && line.ERA < goal.value1),
        ClearType.SeasonTeamERACount => Sum(arms).ERA,
        _ when Standing == null => 0,
        ClearType.SeriesWin => IsChampion ? 1 : 0,
        ClearType.SeasonTeamWinCount => Standing.Value.Win,
        ClearType.SeasonTeamLoseCount => Standing.Value.Lose,
        ClearType.Season1stCount => Enum.GetValues<LeaderType>().Count(IsLed),
        _ => 0,
    };

    bool IsLed(LeaderType type)
    {
        IRecord? first = SeasonLeaders.IsPitching(type)
            ? SeasonLeaders.Sort(Pitchers.Where(SeasonLeaders.IsQualified), type, Team).FirstOrDefault()
            : SeasonLeaders.Sort(Batters.Where(SeasonLeaders.IsQualified), type, Team).FirstOrDefault();
        return first?.teamTID == Team;
    }

    static BatterRecord Sum(IEnumerable<BatterRecord> lines)
    {
        var sum = new BatterRecord();
        foreach (var line in lines) sum.Add(line);
        return sum;
    }

    static PitcherRecord Sum(IEnumerable<PitcherRecord> lines)
    {
        var sum = new PitcherRecord();
        foreach (var line in lines) sum.Add(line);
        return sum;
    }
}
