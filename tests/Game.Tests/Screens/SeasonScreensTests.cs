using Ballclub.Season;

namespace Ballclub.Tests;

public class SeasonScreensTests
{
    [Theory]
    [InlineData(300, 20, 1000, 239)]
    [InlineData(300, 33, 1000, 200)]
    [InlineData(200, 10, 60, 10)]
    [InlineData(150, 0, 600, 90)]
    public void A_game_lasts_whole_seconds_and_never_longer_than_told(int common, int saved, int share, int seconds) =>
        Assert.Equal(seconds, SeasonPlayCountBoxUI.SecondsOf(common, saved, share));

    [Theory]
    [InlineData(590, 58)]
    [InlineData(290, 29)]
    [InlineData(1000, 100)]
    public void A_level_is_only_as_full_as_it_was_reached(int inside, int percent) => Assert.Equal(percent, SeasonPlayerExpItemUI.Percent(inside, 1000));

    /// <summary>Whatever the server says the season is, one page is the right one; nonsense changes nothing.</summary>
    [Fact]
    public void Each_phase_has_its_page() => Assert.Equal(
        [Status.None, Status.TeamSelect, Status.Lobby, Status.PennantRaceEnd, Status.Award, Status.PostSeason, Status.PostSeason, Status.PostSeason, Status.Clear, Status.SeasonEnd, Status.None],
        Enumerable.Range(-1, 11).Select(static series => SeasonSceneProtocol.StatusOf((SeriesType)series)));
}
