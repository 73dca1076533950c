namespace Ballclub.Season;

/// <summary>The categories in which a season has leaders, pitchers' first.</summary>
public enum LeaderType { ERA, WIN, HOLD, SAVE, STRIKEOUT, AVG, HIT, HOMERUN, STEALBASE, SILVERSLUGGER }

/// <summary>
/// Calculates the leaders of a season. Client and servers use the same code, so that the awards go to the players at the top of the list.
/// </summary>
public static class SeasonLeaders
{
    const float BatsPerGame = 3.1f;
    const int OutsPerGame = 3;

    public static bool IsPitching(LeaderType type) => type < LeaderType.AVG;

    /// <summary>Returns true if a player has played enough to lead in anything.</summary>
    public static bool IsQualified(BatterRecord line) => line.GetRecord(BatterRecord.Type.Bat) >= (int)(line.GetRecord(BatterRecord.Type.Game) * BatsPerGame);
    public static bool IsQualified(PitcherRecord line) => line.GetRecord(PitcherRecord.Type.Outs) >= line.GetRecord(PitcherRecord.Type.Game) * OutsPerGame;

    public static float ValueOf(LeaderType type, IRecord line) => line is PitcherRecord pitcher ? ValueOf(type, pitcher) : ValueOf(type, (BatterRecord)line);

    public static float ValueOf(LeaderType type, PitcherRecord line) => type switch
    {
        LeaderType.ERA => line.ERA,
        LeaderType.WIN => line.GetRecord(PitcherRecord.Type.Win),
        LeaderType.HOLD => line.GetRecord(PitcherRecord.Type.Hold),
        LeaderType.SAVE => line.GetRecord(PitcherRecord.Type.Save),
        LeaderType.STRIKEOUT => line.GetRecord(PitcherRecord.Type.PStrikeOut),
        _ => 0,
    };

    public static float ValueOf(LeaderType type, BatterRecord line) => type switch
    {
        LeaderType.AVG => line.AVG,
        LeaderType.HIT => line.HIT,
        LeaderType.HOMERUN => line.GetRecord(BatterRecord.Type.Homerun),
        LeaderType.STEALBASE => line.GetRecord(BatterRecord.Type.StealSuccess),
        LeaderType.SILVERSLUGGER => line.SilverSlugger,
        _ => 0,
    };

    /// <summary>Returns false for a player who has nothing in a category, for example no home runs. An ERA of 0 is the best one.</summary>
    public static bool HasAny(LeaderType type, IRecord line) => type == LeaderType.ERA || ValueOf(type, line) > 0;

    /// <summary>
    /// Returns the players with the best first. If two are equal, a player of the user's own club comes first, then the one with
    /// the lower card number.
    /// </summary>
    public static List<PitcherRecord> Sort(IEnumerable<PitcherRecord> lines, LeaderType type, int myTeam) =>
        IsPitching(type) ? Sort(lines, line => type == LeaderType.ERA ? line.ERA : -ValueOf(type, line), myTeam) : [];

    public static List<BatterRecord> Sort(IEnumerable<BatterRecord> lines, LeaderType type, int myTeam) =>
        IsPitching(type) ? [] : Sort(lines, line => -ValueOf(type, line), myTeam);

    static List<T> Sort<T>(IEnumerable<T> lines, Func<T, float> key, int myTeam) where T : IRecord =>
        [.. lines.OrderBy(key).ThenBy(line => line.teamTID != myTeam).ThenBy(static line => line.cardTID)];
}
