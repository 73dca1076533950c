/*
 * Tests figures and pages of the season: two rounding helpers, the page chosen for a phase, and
 * the column of games behind. The first three tests only call static methods, while the last fills
 * SeasonManager, which the opened ranking box then reads.
 */
using Ballclub.Platform.Canvas;
using Ballclub.Season;

namespace Ballclub.Tests;

public class SeasonScreensTests : ScreenTest
{
    /// <summary>
    /// The first two rows expect 239 and 200, one below the exact 240 (300 less 20 %) and 201, so
    /// plain integer arithmetic would fail them.
    /// </summary>
    [Theory]
    [InlineData(300, 20, 1000, 239)]
    [InlineData(300, 33, 1000, 200)]
    [InlineData(200, 10, 60, 10)]
    [InlineData(150, 0, 600, 90)]
    public void The_length_of_a_game_is_rounded_down_to_seconds(int common, int saved, int share, int seconds) =>
        Assert.Equal(seconds, SeasonPlayCountBoxUI.SecondsOf(common, saved, share));

    /// <summary>
    /// 590 of 1000 is expected as 58, not 59, while 290 gives 29.
    /// </summary>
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

    /// <summary>A club that has played more games than the leader can be ahead of it in this column.</summary>
    [Fact]
    public void Clubs_are_half_games_behind_the_leader()
    {
        (int Wins, int Losses)[] clubs = [(4, 1), (6, 2), (3, 1), (2, 3)];
        for (int i = 0; i < clubs.Length; i++)
        {
            var team = new TeamRankList.Team(i + 1);
            team.SetRank(i + 1);
            team.SetWinCount(clubs[i].Wins);
            team.SetLoseCount(clubs[i].Losses);
            SeasonManager.Inst.seasonTeamRank.Add(team);
        }
        SeasonRankViewBoxUI.Open(1);
        // Each value is half the sum of both differences to the leader's 4-1: 6-2 gives ((4 - 6) +
        // (2 - 1)) / 2 = -0.5.
        Assert.Equal(["0", "-0.5", "0.5", "2"], host.World.FindAll<SeasonTeamRankItemUI>().Where(static row => row.Object.Shown).Select(static row => row.Object.Find("label_GameBehind")!.Get<Label>()!.PlainText));
    }
}
