/*
 * Checks that the screens of a match appear in the right states, show the numbers of the match and
 * don't change its course. The constructor seeds chance and builds one match between two clubs,
 * which a test either plays in the real scene or uses as a source of teams. Lamps and Lit read the
 * lights of a scoreboard, Text reads a label, and Check compares the screens with the match
 * whenever it enters a new state. The remaining tests leave the scene out and examine a single
 * screen, the scoreboard or a piece of text.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;
using Ballclub.Unit;
using HitResult = Ballclub.Vell.Mechanism.HitResult;

namespace Ballclub.Tests;

public sealed class MatchScreensTests : GameTest
{
    /// <summary>With this seed, a runner moves up after a caught fly in the first half inning.</summary>
    const ulong Seed = 4;

    readonly DataManager match;

    public MatchScreensTests()
    {
        TestTables.Load();
        // Seeded before the match is built. The repetition without screens keeps the same order,
        // so that both draw the same numbers.
        Chance.Seed(Seed);
        match = DataLoader.BetweenClubs(3403, 3303)!;
        match.SetModule(PlayModuleType.SeasonSinglePlay);
    }

    static GamePlaySceneUI Screens => ((GamePlayScene)AppScene.scene!).sceneUI!;
    static string Text(UIBase screen, string name) => screen.Object.Find(name)!.Get<Label>()!.Text;

    /// <summary>Has an X for each lamp that is lit.</summary>
    static string Lamps(UIBase screen, string name)
    {
        // One sign for each object of that name, in the order of the tree: three lamps with the
        // second one dark give "X-X".
        string lamps = "";
        void Look(SceneObject o)
        {
            if (o.Name == name) lamps += o.Active ? 'X' : '-';
            foreach (var child in o.Children) Look(child);
        }
        Look(screen.Object);
        return lamps;
    }

    static int Lit(UIBase screen, string name) => Lamps(screen, name).Count('X');

    /// <summary>If a player reports a fault with its seed, the match can be repeated without any screen.</summary>
    [Fact]
    public void Screens_change_nothing_in_a_match()
    {
        GameData.SetMatchData(match);
        AppScene.Load(SceneType.GamePlayScene, force: true);
        Assert.True(host.StepUntil(static () => TheMatch.gameMgr?.GetGameState() == GameStateType.ChangeInning, 900), "no half inning ends");
        // The record of the match so far, kept for the comparison with the one without screens.
        var shown = TheMatch.gameMgr!.trace;

        var other = new HeadlessHost();
        GameContent.Into(other);
        // The first match has used up numbers from the shared chance, so it is seeded again.
        Chance.Seed(Seed);
        var again = DataLoader.BetweenClubs(3403, 3303)!;
        again.SetModule(PlayModuleType.SeasonSinglePlay);
        var bare = new WatchedMatch(other, again);
        Assert.True(bare.RunTo(GameStateType.ChangeInning));
        // Null means that the two records don't differ anywhere.
        Assert.Null(MatchTrace.Difference(shown, bare.Match.trace));
    }

    [Fact]
    public void Screens_appear_in_their_states_and_show_the_data_of_the_match()
    {
        GameData.SetMatchData(match);
        AppScene.Load(SceneType.GamePlayScene, force: true);
        Assert.True(host.StepUntil(static () => TheMatch.gameMgr?.GetGameState() == GameStateType.StadiumIntro, 30), "the match has not begun");

        var seen = new HashSet<GameStateType>();
        var last = GameStateType.None;
        int pitches = 0;
        string? bases = null, before = null;
        bool isFly = false, movesUp = false;
        // The whole test runs inside the condition, so the lamps for the outs are compared at
        // every step.
        Assert.True(host.StepUntil(() =>
        {
            var (state, board, outs) = (TheMatch.gameMgr!.GetGameState(), Screens.uiActionPlay!.scoreBoardUI!, TheMatch.gameInfo!.outCount);
            // The lamp for an out is lit when the out is called. After a play, the lamps for the bases already show the runners as they
            // are before the next pitch. Only after a caught fly do they keep the old state until then, even if a runner moves up.
            if (board.isActiveInHierarchy) Assert.Equal(outs, Lit(board, "array_Out"));
            // What follows happens only once, on entering a state.
            if (state == last) return false;
            if (state == GameStateType.TurnEnd)
            {
                // Null if the board is hidden, which also leaves out the comparison before the
                // next pitch.
                bases = board.isActiveInHierarchy ? Lamps(board, "array_BaseRunner") : null;
                isFly = TheMatch.gameInfo.hitResult == HitResult.FlyOut;
                if (isFly) Assert.Equal(before, bases);
            }
            if (state == GameStateType.Ready2Hit)
            {
                before = Lamps(board, "array_BaseRunner");
                // After a fly the lamps may differ, and one such case is enough to show that the
                // seed still does its work.
                if (isFly) movesUp |= bases != before;
                else if (bases != null) Assert.Equal(bases, before);
            }
            last = state;
            seen.Add(state);
            Check(state, ref pitches);
            return state == GameStateType.ChangeInningEnd;
        }, 600), $"the half inning never ended: {last}");
        // Guards against a run in which Check hardly saw a pitch and so proved nothing.
        Assert.True(pitches >= 3);
        Assert.True(movesUp, "with this seed, nobody moves up after a caught fly any more; another seed is needed");
        // The expected states come first: all of them must have been seen, but there may be
        // others.
        Assert.Superset(new HashSet<GameStateType> { GameStateType.TeamIntro, GameStateType.DefenseLineupInfo, GameStateType.AttackLineupInfo, GameStateType.PitcherAdmission, GameStateType.ChangeInning }, seen);
    }

    static void Check(GameStateType state, ref int pitches)
    {
        // Each staged screen belongs to a single state.
        var (stills, plays, info) = (Screens.gameMatchCamUI!, Screens.uiActionPlay!, TheMatch.gameInfo!);
        (UIBase? Screen, GameStateType State)[] staged =
        [
            (Screens.uiGamePlay!.stadiumInfoUI, GameStateType.StadiumIntro), (stills.matchTeamInfoUI, GameStateType.TeamIntro),
            (stills.defenseLineupUI, GameStateType.DefenseLineupInfo), (stills.offenseLineupUI, GameStateType.AttackLineupInfo),
            (plays.pitcherAdmissionUI, GameStateType.PitcherAdmission), (plays.batterAdmissionUI, GameStateType.BatterAdmission),
            (stills.gameScoreUI, GameStateType.Score), (stills.gameInningChangeUI, GameStateType.ChangeInning),
            (stills.matchEndUI, GameStateType.GameEnd),
        ];
        // Works in both directions: the screen has to be there in its state and must be gone in
        // all others.
        foreach (var (screen, when) in staged) Assert.True(screen!.isActiveInHierarchy == (state == when), $"{screen.GetType().Name} in {state}");

        // Only the away team has batted by then, so its score is the big number.
        if (state == GameStateType.ChangeInning) Assert.Equal($"{info.awayScore}", Text(stills.gameInningChangeUI!, "txtBigR"));
        if (state != GameStateType.Ready2Hit) return;
        pitches++;
        var board = plays.scoreBoardUI!;
        Assert.True(board.isActiveInHierarchy);
        // The count has the balls first: three balls and two strikes are "3-2".
        Assert.Equal($"{info.awayScore} {info.homeScore} {info.ballCount}-{info.strikeCount}", $"{Text(board, "label_AwayScore")} {Text(board, "label_HomeScore")} {Text(board, "label_BallCount")}");
        Assert.Equal(info.outCount, Lit(board, "array_Out"));
        // Runners 1 to 3 stand on the bases. Number 0 is the batter and has no lamp.
        Assert.Equal(Enumerable.Range(1, 3).Count(static i => Engine.OFFENSE_MANAGER.GetRunner(i) != null), Lit(board, "array_BaseRunner"));
    }

    [Fact]
    public void A_player_who_joins_in_the_bottom_half_sees_the_right_sides()
    {
        // Has to be applied before the scene takes the match. In the bottom half the away team
        // defends and the home team attacks.
        match.ApplyGameLoader(new GameLoader { playInning = 1, playInningType = InningType.Bottom });
        GameData.SetMatchData(match);
        AppScene.Load(SceneType.GamePlayScene, force: true);
        foreach (var (state, team) in new[] { (GameStateType.DefenseLineupInfo, match.teamMgr.awayTeam!), (GameStateType.AttackLineupInfo, match.teamMgr.homeTeam!) })
        {
            Assert.True(host.StepUntil(() => TheMatch.gameMgr?.GetGameState() == state, 60), $"no {state}");
            UIBase screen = state == GameStateType.DefenseLineupInfo ? Screens.gameMatchCamUI!.defenseLineupUI! : Screens.gameMatchCamUI!.offenseLineupUI!;
            Assert.Equal(Manage.Utility.GetTeamNameFromTeamTID(team.teamTID, false), Text(screen, "label_TeamName"));
        }
    }

    [Fact]
    public void A_watched_game_has_one_countdown_and_then_shows_its_time()
    {
        var data = new DataManager(GameMode.Pvp);
        foreach (var team in match.teamMgr.gameTeams) data.teamMgr.AddTeam(team);
        data.SetMatchStatus(MatchNetStatus.Wait);
        // The first second is already taken off when the screen opens, so 3 is shown as "Starts in
        // 2".
        data.setInfo.waitTime = 3;
        var teams = new MatchDetailTeamManager();
        teams.SetMatchManager(data, null, null);

        var root = new SceneObject("screens");
        root.Add<CanvasLayer>();
        var screen = UIBase.MakeUI<PlaySimulationUI>(root, new UIResc("Season", "PlaySimulationUI"))!;
        int begun = 0;
        // Stands in for the start of the game: the status changes, and Adjust makes the screen
        // follow it.
        screen.onEnterSimul = () =>
        {
            begun++;
            data.SetMatchStatus(MatchNetStatus.SingleSimul);
            screen.Adjust();
        };
        screen.Apply(teams);
        Assert.Equal("Starts in 2", Text(screen, "label_Time"));
        host.StepUntil(() => begun > 0, 5);
        Assert.Equal("Starts in 0", Text(screen, "label_Time"));
        // The wait time is set back to its full length, but that must not begin a second
        // countdown.
        Assert.Equal(PlaySimulationUI.WAITCOUNT, data.setInfo.waitTime);
        // The condition is never true, so this just lets 2.1 seconds go by, enough for the time of
        // play to reach 2.
        host.StepUntil(static () => false, 2.1f);
        Assert.Equal(1, begun);
        Assert.Contains("2", Text(screen, "label_PlayTime"));
    }

    [Fact]
    public void The_scoreboard_in_the_ballpark_moves_on_with_extra_innings()
    {
        var score = new GameScoreboard();
        score.Reset(1, 9, 12);
        score.SetInning(12);
        score.SetInningScore(12, InningType.Top, 2);
        var board = new StadiumDisplay.InningScoreBoardUI();
        // -1 stands for a half inning that hasn't begun: the bottom of the 12th while the top is
        // played, and the 13th.
        Assert.Equal((2, -1, -1), (board.GetScore(12, score, true), board.GetScore(12, score, false), board.GetScore(13, score, true)));
        // As soon as the bottom half begins, its score is 0 instead of -1.
        score.SetInningType(InningType.Bottom);
        Assert.Equal(0, board.GetScore(12, score, false));
    }

    /// <summary>
    /// The runs only count where they add something: four make a home run a grand slam, two are
    /// named after a double, and a strikeout ignores them.
    /// </summary>
    [Theory]
    [InlineData(GameSituationType.HR, 4, "Grand slam")]
    [InlineData(GameSituationType.HR, 0, "Home run")]
    [InlineData(GameSituationType.HIT_2B, 2, "Double (2 RBI)")]
    [InlineData(GameSituationType.SO, 1, "Strikeout")]
    [InlineData(GameSituationType.Max, 1, "-")]
    public void Plays_in_words(GameSituationType play, int runs, string words) => Assert.Equal(words, Utility.GetResultFromSituationType(play, runs));

    sealed class News(Season.SeriesType played, int round) : MatchNews
    {
        public override Season.SeriesType series => played;
        public override int roundNo => round;
    }

    /// <summary>
    /// isCounted says whether the round already includes the game just played. If not, one is
    /// added: 4 becomes round 5, while a counted 3 stays round 3.
    /// </summary>
    [Theory]
    [InlineData(Season.SeriesType.POSTSEASON_PLAYOFF, 0, false, "Play-off: round 1")]
    [InlineData(Season.SeriesType.POSTSEASON_FINAL, 3, true, "Final: round 3")]
    [InlineData(Season.SeriesType.PENNANT_RACE, 4, false, "Regular season: round 5")]
    public void The_final_score_names_its_game(Season.SeriesType series, int round, bool isCounted, string words)
    {
        // The news is shared between tests, so the old one is kept and put back before the check,
        // which might fail.
        var before = MatchNews.Of(GameMode.Season);
        MatchNews.Set(GameMode.Season, new News(series, round));
        var root = new SceneObject("screens");
        root.Add<CanvasLayer>();
        var screen = UIBase.MakeUI<MatchEndUI>(root, new UIResc("Common", "MatchEndUI"))!;
        screen.ApplyDesc(GameMode.Season, isCounted);
        MatchNews.Set(GameMode.Season, before);
        Assert.Equal(words, Text(screen, "txt_Desc"));
    }
}
