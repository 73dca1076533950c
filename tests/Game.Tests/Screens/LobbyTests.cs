/*
 * Drives the lobby, the money bar, the price box and the coach's tutorial with hand-made server
 * answers, and checks the labels, colours and packet locks that follow. Answer builds the data for
 * one phase of the season, Open makes the lobby screen, and Text reads a label from it. Some tests
 * leave the screens out and ask the data classes directly. Money, tutorial step and packet locks
 * are kept in shared objects, so a test sets what it depends on before it opens a screen.
 */
using Ballclub.Net;
using Ballclub.Platform.Canvas;
using Ballclub.Season;

namespace Ballclub.Tests;

/// <summary>How the lobby and its bars show the numbers of the server.</summary>
public sealed class LobbyTests : ScreenTest
{
    /// <summary>
    /// The player's own club. In the play-off it has seed 2, so homePrimaryNo == 2 means that it
    /// plays at home.
    /// </summary>
    const int Mine = 202103;

    static UserInfo User => UserInfo.Inst;

    public LobbyTests()
    {
        UserTeamManager.Inst.SetTeamListTID(3);
    }

    /// <summary>
    /// The round counts from 0 while the label counts from 1, so 3 is shown as "Round 4". Without
    /// isInPostseason the club has neither seed nor record, and the lobby can show only the name of
    /// the series.
    /// </summary>
    static LobbyInfo Answer(SeriesType series, int round, bool isInPostseason = true)
    {
        var info = new LobbyInfo { pvp = new(5, 3, 2, 1) };
        var season = info.season;
        (season.seasonLevel, season.seriesType, season.seasonTeamID, season.roundNo) = (1, (int)series, Mine, round);
        season.lstTeam.AddRange([new(202101, 2, 9, 8, 7), new(Mine, 1, 14, 7, 1)]);
        if (!isInPostseason) return info;
        season.lstPostSeasonSeed.Add(new(2, round));
        season.lstPostSeasonTeam.AddRange([new(2, 1, 202101, 0, 2, 0), new(2, 2, Mine, 2, 0, 0)]);
        return info;
    }

    /// <summary>
    /// A label that is missing or hidden reads as "", the same as an empty one.
    /// </summary>
    static string Text(UIBase screen, string name) => screen.Object.Find(name) is { Shown: true } o ? o.Get<Label>()!.Text : "";

    static LobbySceneUI Open() => MainUI.ActiveUI<LobbySceneUI>(eUIRootType.Camera, UI.LobbyScene, new UIResc("Lobby", "LobbySceneUI"))!;

    [Fact]
    public void A_lobby_in_which_nothing_happens_allocates_no_memory()
    {
        Open().Apply(Answer(SeriesType.PENNANT_RACE, 1));
        MainTopUI.Active(true);
        MainBottomUI.Active(true);
        // Opening the screens may still take memory, so these steps run before the measurement.
        host.Step(200);
        Assert.Equal(0, NewMemory.Of(() => host.Step(1000)));
    }

    [Theory]
    [InlineData(SeriesType.PENNANT_RACE, 0, true, "Regular season|Round 1|14W 7L 1T")]
    [InlineData(SeriesType.POSTSEASON_PLAYOFF, 3, true, "Play-off|Round 4|2W 0L 0T")]
    [InlineData(SeriesType.POSTSEASON_PLAYOFF, 3, false, "Play-off||")]
    [InlineData(SeriesType.SEASON_END, 3, true, "Season results||")]
    [InlineData(SeriesType.INVALID, 3, true, "||")]
    public void The_lobby_shows_the_present_phase_of_the_season(SeriesType series, int round, bool isInPostseason, string expected)
    {
        var lobby = Open();
        Assert.Equal("", Text(lobby, "txt_menuSeasonTeamName"));
        // Fills all three labels first. Otherwise an empty label after the second answer wouldn't
        // prove that the old text was removed.
        lobby.Apply(Answer(SeriesType.PENNANT_RACE, 1));
        lobby.Apply(Answer(series, round, isInPostseason));
        Assert.Equal(expected, string.Join('|', Text(lobby, "txt_menuSeasonSeriesName"), Text(lobby, "txt_menuSeasonRoundNo"), Text(lobby, "txt_menuSeasonResult")));
        Assert.Equal("Rank 5", Text(lobby, "txt_menuPVPRank"));
    }

    [Fact]
    public void The_next_game_is_shown_with_both_clubs()
    {
        var race = Answer(SeriesType.PENNANT_RACE, 0).season;
        var first = SeasonScheduleTBL.GetScheduleByTeamID(1, Mine, 1)!;
        Assert.Equal((first.awayTeamID, first.homeTeamID), (race.getTeam(false), race.getTeam(true)));

        for (int played = 0; played < 3; played++)
        {
            var playoff = Answer(SeriesType.POSTSEASON_PLAYOFF, played).season;
            // The table counts games from 1, so with 0 played the next one is game 1.
            var sides = PostSeasonScheduleTBL.GetData(SeriesType.POSTSEASON_PLAYOFF, played + 1)!;
            Assert.Equal(sides.homePrimaryNo == 2 ? Mine : 202101, playoff.getTeam(true));
            Assert.NotEqual(playoff.getTeam(true), playoff.getTeam(false));
        }
        // After the season there is no next game, and the team is 0.
        Assert.Equal(0, Answer(SeriesType.SEASON_END, 3).season.getTeam(true));
    }

    [Fact]
    public void The_campaign_shows_the_first_chapter_that_isnt_complete()
    {
        var campaign = new LobbyInfo.Campaign();
        var chapters = CampaignChapterTBL.GetDataList();
        Assert.Same(chapters[0], campaign.getCampaignChapter());
        campaign.lstChapter.Add(new(chapters[0].chapterID, chapters[0].completeCount));
        // One short of completeCount, so the second chapter is still open.
        campaign.lstChapter.Add(new(chapters[1].chapterID, chapters[1].completeCount - 1));
        Assert.Same(chapters[1], campaign.getCampaignChapter());
        // The second chapter is now listed twice, unfinished and finished. The finished entry has
        // to count.
        foreach (var chapter in chapters) campaign.lstChapter.Add(new(chapter.chapterID, chapter.completeCount));
        Assert.Null(campaign.getCampaignChapter());
    }

    [Fact]
    public void Money_counts_up_when_it_is_gained_but_not_when_the_bar_appears_again()
    {
        User.SetMoney(MoneyType.Gold, 1000);
        MainTopUI.Active(true);
        host.Step();
        var gold = MainTopUI.instance!.Object.Find("label_GoldValue")!.Get<IncreasingText>()!;
        Assert.Equal("1,000", gold.Text);

        User.SetMoney(MoneyType.Gold, 1500);
        MainTopUI.Refresh();
        // Refresh only starts the counting. The label keeps the old sum until the next steps.
        Assert.Equal("1,000", gold.Text);
        Assert.True(MainUI.IsActiveUI(UI.MoneyEffectBoxUI));
        host.Step(90);
        Assert.Equal("1,500", gold.Text);
        host.Step(300);
        Assert.Empty(MainUI.GetUI<MoneyEffectBoxUI>(UI.MoneyEffectBoxUI)!.Object.Children);

        // A loss is shown at once, without counting down.
        User.SetMoney(MoneyType.Gold, 200);
        MainTopUI.Refresh();
        Assert.Equal("200", gold.Text);
        MainTopUI.Active(false);
        // Gained while the bar is hidden, so the new sum is there as soon as the bar is back.
        User.SetMoney(MoneyType.Gold, 900);
        MainTopUI.Active(true);
        Assert.Equal("900", gold.Text);
    }

    [Fact]
    public void Progress_to_the_next_level_is_cut_not_rounded()
    {
        var level = TeamLevelTBL.GetDataByLevel(2)!;
        // totalExp is the sum at the end of the level, so its beginning lies needExp below that.
        long start = level.totalExp - level.needExp;
        // With a needExp of 300, one point short is 299 * 1000 / 300 = 996, shown as 99.6, where
        // rounding would give 99.7. Anything above maxExp stays at 100.
        foreach (var (exp, expected) in ((long, string)[])[(start, "0"), (start + level.needExp / 2, "50"), (level.totalExp - 1, $"{(level.needExp - 1) * 1000 / level.needExp / 10m:0.#}"), (TeamLevelTBL.maxExp + 5, "100")])
            Assert.Equal(expected, new User.LevelProgress(exp).Percent);
    }

    [Fact]
    public void The_price_is_red_without_enough_money_but_can_still_be_pressed()
    {
        User.SetMoney(MoneyType.Gold, 999);
        var answers = new List<MsgCostType>();
        var box = MessageCostBoxUI.Open(MsgCostType.Gold, answers.Add, 1107529, 1000, 0)!;
        var amount = box.Object.Find("btnGold")!.Find("txtName")!.Get<Label>()!;
        Assert.Equal(("1,000", ColorRegister.GetColor(6)), (amount.Text, amount.Colour));
        Press(box, "OnUseGold");
        Assert.False(box.isActive);
        Assert.Equal([MsgCostType.Gold], answers);

        // The same box opens again, so box and amount remain valid. A price equal to the money
        // counts as enough.
        MessageCostBoxUI.Open(MsgCostType.Gold, answers.Add, 1107529, 999, 0);
        Assert.Equal(ColorRegister.GetColor(98), amount.Colour);
        // Shutting the box gives no answer, so the list keeps its single entry.
        Assert.True(box.Shuts());
        Assert.False(box.isActive);
        Assert.Single(answers);
    }

    [Fact]
    public void A_double_click_on_the_coachs_words_doesn_t_skip_the_next_ones()
    {
        const int First = 1;
        NetworkManager.Inst.Initialize(new NotedActions());
        User.SetTutorialIDX(First);
        var coach = TutorialUI.Open()!;
        host.Step(200);
        Press(coach, "OnClickDesc");
        Assert.True(Packet.IsLock(PROTOCOL_TYPE.R_TUTORIAL_NEXT));
        // Takes the place of the server's answer, after which the next step could be reported.
        Packet.UnlockAll();
        User.SetTutorialIDX(First + 1);
        coach.Apply();
        // Comes right after the new words appear, like the second half of a double click, and has
        // to be ignored.
        coach.OnClickDesc();
        Assert.False(Packet.IsLock(PROTOCOL_TYPE.R_TUTORIAL_NEXT));
        host.Step(30);
        coach.OnClickDesc();
        Assert.True(Packet.IsLock(PROTOCOL_TYPE.R_TUTORIAL_NEXT));
    }

    /// <summary>The server would refuse the step.</summary>
    [Fact]
    public void A_player_who_skips_the_lessons_reports_none_of_them()
    {
        NetworkManager.Inst.Initialize(new NotedActions());
        User.SetTutorialIDX(1);
        var coach = TutorialUI.Open()!;
        host.Step(200);
        Press(coach, "OnSkip");
        host.Step(30);
        // Skipping is only reported after the player has confirmed it in the message box.
        Press(MessageBoxUI.main, "OnOk");
        Assert.True(Packet.IsLock(PROTOCOL_TYPE.R_TUTORIAL_SKIP));
        coach.OnNextStep();
        Assert.False(Packet.IsLock(PROTOCOL_TYPE.R_TUTORIAL_NEXT));

        Packet.UnlockAll();
        // One past the last step of the table, so there is nothing left to report.
        User.SetTutorialIDX(TutorialStepTBL.GetDicData().Keys.Max() + 1);
        coach.OnNextStep();
        Assert.False(Packet.IsLock(PROTOCOL_TYPE.R_TUTORIAL_NEXT));
    }
}
