/*
 * Checks the tables of the season, playoff, campaign and computer-team modes against known rows
 * and limits. xUnit makes a new instance for each test case, so the constructor calls Load before
 * every one. The tests then ask the static table classes directly, with no host or match. Some
 * build a row themselves to try its rules, and the camera test writes to a shared table and
 * removes its rows at the end.
 */
using Ballclub.Campaign;
using Ballclub.Season;

namespace Ballclub.Tests;

public class ModeTableTests
{
    public ModeTableTests() => TestTables.Load();

    [Fact]
    public void A_resting_club_is_shown_its_next_game()
    {
        var first = SeasonScheduleTBL.GetSchedule(1)!.Where(static game => game.roundNo == 1).ToList();
        // Single throws unless exactly one club is missing from round 1, so the test can rely on
        // that club.
        int resting = SeasonTeamCreateTBL.GetList().Select(static club => club.teamID).Single(club => !first.Exists(game => game.awayTeamID == club || game.homeTeamID == club));
        var next = SeasonScheduleTBL.GetScheduleByTeamID(1, resting, 1)!;
        // The search began at round 1, where the club has no game, and went on to round 2. From
        // round 11, past the last one, it finds nothing.
        Assert.Equal(2, next.roundNo);
        Assert.True(next.awayTeamID == resting || next.homeTeamID == resting);
        Assert.Equal(10, SeasonScheduleTBL.GetMaxRound());
        Assert.Null(SeasonScheduleTBL.GetScheduleByTeamID(1, resting, 11));
    }

    [Fact]
    public void Only_one_schedule_at_a_time_is_kept_in_memory()
    {
        var rows = SeasonScheduleTBL.GetSchedule(2)!;
        var game = rows[0];
        Assert.Same(game, SeasonScheduleTBL.GetSchedule(2)![0]);
        Assert.Equal(60, SeasonScheduleTBL.GetSchedule(4)!.Count);
        // Schedule 4 has displaced schedule 2, whose rows are now new objects. Games can't be
        // compared by reference across such a change.
        Assert.NotSame(game, SeasonScheduleTBL.GetSchedule(2)![0]);
        Assert.Null(SeasonScheduleTBL.GetSchedule(77));
    }

    /// <summary>
    /// The rows go round in threes: game 4 gives (4 - 1) % 3 + 1 = 1, and game 9 gives (9 - 1) % 3
    /// + 1 = 3.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 3)]
    [InlineData(4, 1)]
    [InlineData(9, 3)]
    public void Long_series_begin_again_at_the_first_row(int game, int row) =>
        Assert.Equal(row, PostSeasonScheduleTBL.GetData(SeriesType.POSTSEASON_PLAYOFF, game)!.matchNo);

    [Fact]
    public void Averages_are_whole_numbers_in_the_file()
    {
        Assert.Equal(0.245f, SeasonDifficultClearTBL.GetListData(3)!.Find(static row => row.type == SeasonDifficultClearData.ClearType.TeamAVG)!.value2);
        Assert.Equal((2.5f, 1f), SeasonDifficultClearTBL.GetListData(4)!.Where(static row => row.type == SeasonDifficultClearData.ClearType.ERA_Pitcher).Select(static row => (row.value1, row.value2)).Single());
    }

    /// <summary>
    /// The goal with 10 and 2 asks whether the given one is at least as hard. For home runs both
    /// numbers must be as high, so 20 and 1 fails. For the ERA the first must be as low: 5 passes,
    /// 20 doesn't. Higher numbers don't cover a win count.
    /// </summary>
    [Theory]
    [InlineData(SeasonDifficultClearData.ClearType.HomeRun_BatterCount, 20, 3, true)]
    [InlineData(SeasonDifficultClearData.ClearType.HomeRun_BatterCount, 20, 1, false)]
    [InlineData(SeasonDifficultClearData.ClearType.HomeRun_BatterCount, 5, 3, false)]
    [InlineData(SeasonDifficultClearData.ClearType.ERA_Pitcher, 5, 2, true)]
    [InlineData(SeasonDifficultClearData.ClearType.ERA_Pitcher, 20, 2, false)]
    [InlineData(SeasonDifficultClearData.ClearType.SeasonTeamWinCount, 20, 3, false)]
    [InlineData(SeasonDifficultClearData.ClearType.None, 0, 0, true)]
    public void A_harder_goal_covers_an_easier_one(SeasonDifficultClearData.ClearType type, float value, float count, bool expected) =>
        Assert.Equal(expected, new SeasonDifficultClearData { type = type, value1 = 10, value2 = 2 }.IsClearSatisfy(new() { type = type, value1 = value, value2 = count }));

    [Fact]
    public void A_new_row_of_the_camera_table_is_inserted_by_its_number()
    {
        Assert.True(CameraTraceTBL.SetData(new() { uID = 5 }) && CameraTraceTBL.SetData(new() { uID = 3 }) && CameraTraceTBL.SetData(new() { uID = 5, traceSpeed = 20 }));
        // Row 1 comes from the loaded table. Row 3 was added after 5 but stands before it, and the
        // second 5 has replaced the first, as its speed of 20 shows.
        Assert.Equal([1, 3, 5], CameraTraceTBL.GetDataList().Select(static row => row.uID));
        Assert.Equal("5,20,0.3,35,16,16,1.1,1.8,1.8,0,2.72,-2.2,0.5", $"{CameraTraceTBL.GetData(5)}");
        // The list belongs to the static Inst and outlives this test, so only row 1 may stay.
        CameraTraceTBL.Inst.lstData.RemoveAll(static row => row.uID > 1);
    }

    sealed record Club(int teamLv, int teamRating) : Campaign.ITerms
    {
        /// <summary>
        /// Both are fixed at 0, so that level and rating alone decide between the clubs below.
        /// </summary>
        public int chapterID => 0;
        public int clearStage => 0;
    }

    [Fact]
    public void A_chapter_requires_a_level_and_a_rating()
    {
        var chapter = CampaignChapterTBL.GetData(3)!;
        // The first two clubs miss one condition each: level 7 instead of 8, then a rating one
        // short of 60,000. Both limits are inclusive.
        Assert.False(chapter.IsEnterSatisfy(new Club(7, 99_999)));
        Assert.False(chapter.IsEnterSatisfy(new Club(8, 59_999)));
        Assert.True(chapter.IsEnterSatisfy(new Club(8, 60_000)));
        Assert.True(CampaignChapterTBL.GetData(1)!.IsEnterSatisfy(new Club(1, 0)));
    }

    [Fact]
    public void If_a_goal_is_left_out_its_text_belongs_to_the_next()
    {
        var type = new CampaignStageTypeDefineData();
        var cells = new Cells("", 1, "5,-1,-1,10,1,3600106,0");
        type.Read(ref cells);
        // Single fails if the goal that was left out becomes a quest too.
        Assert.Equal((QuestType.Homerun, 3600106), (type.lstQuests.Single().type, type.lstQuests[0].conditionStringID));
    }

    [Fact]
    public void Computer_teams_have_26_men_in_their_places()
    {
        foreach (var team in AiTeamTBL.GetDicData().Values)
        {
            Assert.Equal(26, team.lineupCount);
            // The places are the borders between the groups: starters at 14 and 18, relievers at
            // 19 and 24, the closer at 25.
            Assert.Equal([PlayerPosition.BENCH, PlayerPosition.SP, PlayerPosition.SP, PlayerPosition.RP, PlayerPosition.RP, PlayerPosition.CP], new[] { 13, 14, 18, 19, 24, 25 }.Select(place => team.GetAiLineupData(place)!.posType));
        }
        Assert.Null(AiTeamTBL.GetDicData().Values.First().GetAiLineupData(26));
    }
}
