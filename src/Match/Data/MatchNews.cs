namespace Ballclub.Match;

/// <summary>
/// What a mode knows about its match beyond the match itself: how the clubs stand, which round it is. The screens name it;
/// a mode that says nothing has nothing to show there.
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
    /// <summary>Of a match that the server has played.</summary>
    public virtual Score? FinalScoreOf(DataManager match) => null;
    public virtual Season.SeriesType series => Season.SeriesType.INVALID;
    /// <summary>Counted from 0 in the pennant race, as the server does.</summary>
    public virtual int roundNo => 0;
}
