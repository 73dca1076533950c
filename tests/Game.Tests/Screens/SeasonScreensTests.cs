using Ballclub.Season;

namespace Ballclub.Tests;

public class SeasonScreensTests
{
    [Theory]
    [InlineData(300, 20, 1000, 239)]
    [InlineData(300, 33, 1000, 200)]
    [InlineData(200, 10, 60, 10)]
    [InlineData(150, 0, 600, 90)]
    public void The_length_of_a_game_is_rounded_down_to_seconds(int common, int saved, int share, int seconds) =>
        Assert.Equal(seconds, SeasonPlayCountBoxUI.SecondsOf(common, saved, share));

    [Theory]
    [InlineData(590, 58)]
    [InlineData(290, 29)]
    [InlineData(1000, 100)]
    public void The_progress_within_a_level_is_rounded_down(int inside, int percent) => Assert.Equal(percent, SeasonPlayerExpItemUI.Percent(inside, 1000));

    /// <summary>Every phase of a season that the server can name has its page, and unknown ones change nothing.</summary>
    [Fact]
    public void Each_phase_of_a_season_has_its_page() => Assert.Equal(
        [Status.None, Status.TeamSelect, Status.Lobby, Status.PennantRaceEnd, Status.Award, Status.PostSeason, Status.PostSeason, Status.PostSeason, Status.Clear, Status.SeasonEnd, Status.None],
        Enumerable.Range(-1, 11).Select(static series => SeasonSceneProtocol.StatusOf((SeriesType)series)));
}
