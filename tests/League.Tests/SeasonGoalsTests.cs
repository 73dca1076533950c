using Ballclub.Season;
using ClearType = Ballclub.SeasonDifficultClearData.ClearType;

namespace Ballclub.Tests;

/// <summary>Goals of a season count every player of the club. To lead a category or to have a rate, he must have played enough.</summary>
public class SeasonGoalsTests
{
    const int Club = 1;

    static PitcherRecord Pitcher(int card, int games, int outs, int runs, int saves, int club = Club)
    {
        var line = new PitcherRecord(card, card, club);
        (line[(int)PitcherRecord.Type.Game], line[(int)PitcherRecord.Type.Outs], line[(int)PitcherRecord.Type.ER], line[(int)PitcherRecord.Type.Save]) = (games, outs, runs, saves);
        return line;
    }

    static BatterRecord Batter(int card, int games, int bats, int hits)
    {
        var line = new BatterRecord(card, card, Club);
        (line[(int)BatterRecord.Type.Game], line[(int)BatterRecord.Type.Bat], line[(int)BatterRecord.Type.Hit1]) = (games, bats, hits);
        return line;
    }

    // The second player of each pair has played too little.
    static readonly PitcherRecord[] pitchers = [Pitcher(1, 10, 60, 8, 2), Pitcher(2, 20, 40, 3, 9)];
    static readonly BatterRecord[] batters = [Batter(3, 100, 900, 220), Batter(4, 100, 100, 25)];

    /// <summary>A pitcher of another club has more saves and a better average, but in too few innings.</summary>
    [Fact]
    public void Only_regulars_lead_a_category()
    {
        var season = new SeasonGoals(Club, batters, [.. pitchers, Pitcher(6, 20, 40, 1, 12, club: 2)], (1, 1), IsChampion: false);
        Assert.Equal(Enum.GetValues<LeaderType>().Length, season.ValueOf(new SeasonDifficultClearData { type = ClearType.Season1stCount }));
        Assert.Equal([1, 6], SeasonLeaders.Sort([Pitcher(6, 10, 60, 12, 0), pitchers[0]], LeaderType.ERA, Club).Select(static line => line.cardTID));
    }

    /// <summary>245 hits in 1,000 at-bats. With one more at-bat the average is .2448, which is still shown as .245.</summary>
    [Theory]
    [InlineData(ClearType.TeamHitCount, 0, 245, true)]
    [InlineData(ClearType.TeamHitCount, 0, 246, false)]
    [InlineData(ClearType.TeamRuns, 0, 11, true)]
    [InlineData(ClearType.TeamRuns, 0, 10, false)]
    [InlineData(ClearType.Safe_PitcherCount, 2, 2, true)]
    [InlineData(ClearType.TeamAVG, 0, 0.245f, true)]
    [InlineData(ClearType.TeamAVG, 0, 0.246f, false)]
    [InlineData(ClearType.Avg_BatterCount, 0.24f, 2, false)]
    [InlineData(ClearType.ERA_Pitcher, 4, 2, false)]
    [InlineData(ClearType.SeasonTeamERACount, 0, 2.97f, true)]
    [InlineData(ClearType.SeasonTeamLoseCount, 0, 2, true)]
    public void A_club_has_reached_what_all_its_men_have_done(ClearType type, float each, float wanted, bool isMet)
    {
        var goal = new SeasonDifficultClearData { type = type, value1 = each, value2 = wanted };
        var reached = new SeasonGoals(Club, [.. batters, Batter(5, 1, 1, 0)], pitchers, (1, 1), IsChampion: false);
        Assert.Equal(isMet, SeasonGoals.IsMet(goal, reached.ValueOf(goal)));
    }

    /// <summary>Newspapers round up 5 hits in 16 at-bats, and so do the screens.</summary>
    [Theory]
    [InlineData(ClearType.TeamAVG, 5 / 16f, 0.313f)]
    [InlineData(ClearType.TeamAVG, 251 / 2000f, 0.126f)]
    [InlineData(ClearType.SeasonTeamERACount, 11 * 27 / 120f, 2.48f)]
    public void Rates_are_rounded_as_they_are_shown(ClearType type, float value, float shown) => Assert.Equal(SeasonGoals.Shown(type, shown), SeasonGoals.Shown(type, value));

    [Fact]
    public void A_win_pays_more_than_a_loss()
    {
        var (won, lost) = (SeasonAmounts.Game(1, isWon: true), SeasonAmounts.Game(1, isWon: false));
        Assert.True(won.Gold > lost.Gold && won.Experience > lost.Experience && lost.Gold > 0);
    }

    [Fact]
    public void Opponents_bat_for_an_average_only_with_at_bats()
    {
        var line = Pitcher(1, 1, 9, 0, 0);
        (line[(int)PitcherRecord.Type.OpponentBat], line[(int)PitcherRecord.Type.PHit], line[(int)PitcherRecord.Type.Balls], line[(int)PitcherRecord.Type.BallD]) = (16, 3, 3, 1);
        Assert.Equal(0.25f, line.OBA);
    }
}
