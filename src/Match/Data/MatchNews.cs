namespace Ballclub.Match;

/// <summary>
/// Facts about a match that only its game mode knows, such as the clubs' standings and the round. Screens show them. A mode
/// that has none needs no class of its own.
/// </summary>
public class MatchNews
{
    static readonly Dictionary<GameMode, MatchNews> modes = [];
    static readonly MatchNews none = new();

    public readonly record struct Standing(int win, int draw, int lose);
    public readonly record struct Ranking(int number, int score);
    public readonly record struct Score(int away, int home);

    public static void Set(GameMode mode, MatchNews news) => modes[mode] = news;
    public static MatchNews Of(GameMode mode) => modes.GetValueOrDefault(mode, none);

    public virtual Standing? StandingOf(TeamInfo team) => null;
    public virtual Ranking? RankingOf(TeamInfo team) => null;
    /// <summary>The final score, if the server has simulated the match.</summary>
    public virtual Score? FinalScoreOf(DataManager match) => null;
    public virtual Season.SeriesType series => Season.SeriesType.INVALID;
    /// <summary>In the pennant race this is counted from 0, as on the server.</summary>
    public virtual int roundNo => 0;
}
