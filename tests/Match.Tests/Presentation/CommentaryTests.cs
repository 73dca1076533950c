/*
 * Compares what the commentators say with what happens in the match. Spoken lines are caught from
 * the log, where they follow the mark "[COMMENT] ", and are known by their file names. In the test
 * of whole matches, the log listener stores each line with the situation at that moment, while the
 * step callback gathers the results of the turn. When the turn is over, the lines are judged by
 * the table of claims and by the score, and errors are collected until the match ends. Smaller
 * tests check the priorities of lines and the words after a pick-off throw.
 */
using System.Text.RegularExpressions;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using static Ballclub.Match.GameSituationType;

namespace Ballclub.Tests;

/// <summary>Somebody who hears the commentators without seeing the match has to get a true account of it.</summary>
public sealed partial class CommentaryTests : MatchTest
{
    /// <summary>A pitch or a throw with its results, as they are when the next one is due.</summary>
    sealed class Turn
    {
        /// <summary>
        /// Filled only when the turn is over, just before its lines are judged. Until then, Has
        /// finds nothing.
        /// </summary>
        public readonly List<GameSituationType> Book = [];
        public HitResult Result;
        /// <summary>
        /// IsHeld means that a base was set for a pick-off throw. IsBunt is true as soon as the
        /// batter is ready to bunt, so a claim about a full swing has to exclude it.
        /// </summary>
        public bool IsSwung, IsBunt, IsHeld;
        /// <summary>
        /// Balls, Strikes and Outs are the state of the count and the inning, while Dead and Runs
        /// count the runners who were put out or scored. A double play is therefore Dead &gt;= 2,
        /// whatever Outs says.
        /// </summary>
        public int Balls, Strikes, Outs, Dead, Runs;
        /// <summary>
        /// The claims compare this role by its order in the enum: from ePP_LF on, it is an
        /// outfielder. A ground ball with such a catcher has got through the infield.
        /// </summary>
        public E_PLAYER_POSITION Catcher;

        public bool Has(params GameSituationType[] any) => any.Any(Book.Contains);
    }

    /// <summary>A line of the commentators, and the situation at its beginning.</summary>
    readonly record struct Moment(string Line, int Balls, int Strikes, int Outs, string Bases, int Away, int Home, int Half, int Inning, bool IsTop, int AtBats, int Hits);

    /// <summary>
    /// The index is the number, so counts[0] is "oh". The words are used for balls, strikes, hits
    /// and at-bats, and must be spelled as in the names of the lines. Scores say "nothing" for 0
    /// and have their own list in Tell.
    /// </summary>
    static readonly string[] counts = ["oh", "one", "two", "three", "four", "five", "six", "seven"];

    /// <summary>
    /// Words in the names of lines, and what has to be true when they are heard. Conditions that ignore
    /// the turn are only about the moment.
    /// </summary>
    static readonly (string Words, Func<Moment, Turn, bool> IsTrue)[] claims =
    [
        ("^base_hit|a_hit$", static (_, turn) => turn.Has(HIT, HIT_2B, HIT_3B, HR)),
        ("a_double$", static (_, turn) => turn.Has(HIT_2B, HIT_3B)),
        ("^through_the|past_the_infield|^its_down_in|nobodys_going_to_catch", static (_, turn) => turn.Result == HitResult.GroundDouble || turn is { Result: HitResult.GroundBall, Catcher: >= E_PLAYER_POSITION.ePP_LF }),
        ("home_run$|homer|out_of_here|over_the_(wall|fence)", static (_, turn) => turn.Result == HitResult.Homerun),
        ("^a_solo|nobody_on_but", static (_, turn) => turn.Runs == 1),
        ("two_run_homer|good_for_two", static (_, turn) => turn.Runs == 2),
        ("three_run_homer", static (_, turn) => turn.Runs == 3),
        ("grand_slam", static (_, turn) => turn.Runs == 4),
        ("strike_three|strikeout|strikes_out|struck_him|fanned|down_on_strikes", static (_, turn) => turn.Has(SO)),
        ("swinging|swung_on_and_missed|swing_and_a_miss", static (_, turn) => turn is { IsSwung: true, IsBunt: false }),
        ("caught_him_looking|never_swung|called_out|no_swing|he_takes_a_strike", static (_, turn) => !turn.IsSwung),
        ("ball_four|walks_him|a_walk$", static (_, turn) => turn.Has(BB)),
        ("^good_at_bat", static (moment, _) => moment is { Balls: 3, Strikes: 2 }),
        ("^the_windup$", static (moment, _) => moment.Bases == "---"),
        ("^wild_pitch$|has_to_go_and_get_it", static (moment, _) => moment.Bases != "---"),
        ("hit_him$|hit_by_the_pitch|that_one_got_him", static (_, turn) => turn.Has(HBP)),
        ("double_play|turn_two|two_for_the_price|twin_killing|get_two", static (_, turn) => turn.Dead >= 2),
        ("^(the_)?left_fielder(s_got|_)|caught_in_left", static (_, turn) => turn.Result == HitResult.Homerun || turn.Catcher == E_PLAYER_POSITION.ePP_LF && turn.Result == HitResult.FlyOut),
        ("^(the_)?center_fielder|caught_in_center", static (_, turn) => turn.Result == HitResult.Homerun || turn.Catcher == E_PLAYER_POSITION.ePP_CF && turn.Result == HitResult.FlyOut),
        ("^(the_)?right_fielder|caught_in_right", static (_, turn) => turn.Result == HitResult.Homerun || turn.Catcher == E_PLAYER_POSITION.ePP_RF && turn.Result == HitResult.FlyOut),
        ("^shortstop_makes|shortstops_got", static (_, turn) => turn.Catcher == E_PLAYER_POSITION.ePP_SS && turn.Result == HitResult.FlyOut),
        ("its_caught|makes_the_catch|foul_ground$|foul_territory$", static (_, turn) => turn.Result == HitResult.FlyOut),
        ("^diving_and|^he_lays_out|^full_stretch|^he_left_his_feet|^a_dive", static (_, turn) => turn.Result == HitResult.FlyOut || turn.Catcher < E_PLAYER_POSITION.ePP_LF),
        ("picked_(him_)?off|caught_him_leaning", static (_, turn) => turn is { IsHeld: true, Dead: > 0 }),
        ("back_in_time|back_safely|gets_back", static (_, turn) => turn is { IsHeld: true, Dead: 0 }),
        ("stolen_base|stole_it|swiped", static (_, turn) => turn.Has(SB)),
        ("^got_him$|^retired|got_the_out$|that_takes_care", static (_, turn) => turn is { Dead: > 0, Result: HitResult.GroundBall }),
        ("come_away_empty|no_runs|a_zero_on|without_a_run|hang_up_a_zero|nothing_across|nobody_crosses", static (moment, _) => moment.Half == 0),
        ("did_some_damage|some_damage_done|not_before_they_scored|scoreboard_has_changed|but_it_cost_them", static (moment, _) => moment.Half > 0),
        ("visitors|road_team|visiting_side", static (moment, _) => moment.Away > moment.Home),
        ("home_team|home_side", static (moment, _) => moment.Home > moment.Away),
        ("brand_new|start_over", static (moment, _) => moment.Home == moment.Away),
        ("take_the_lead|go_in_front|new_leader|lead_changes_hands|other_side_in_front", static (moment, turn) => Lead(moment) is var lead and > 0 && lead <= turn.Runs),
        ("^its_tied$|ties_(the_game|it)|its_even$|its_tied$", static (moment, _) => Lead(moment) == 0),
        ("on_the_board_first|strike_first|first_blood|breaks_the_ice|first_score_of", static (moment, turn) => Math.Min(moment.Away, moment.Home) == 0 && moment.Away + moment.Home == turn.Runs),
        ("^they_score$|^across_the_plate|that_one_counts|safe_at_home|cash_it_in|and_they_score$|that_one_comes_home|hes_across", static (_, turn) => turn.Runs > 0),
        ("stealing_third|steal_home|^hes_coming_home$", static (moment, _) => moment.Bases is "-2-" or "--3" or "-23"),
        ("got_him_hes_out|cut_down_on|threw_him_out|nailed_him|ran_into_an_out|gunned_down", static (_, turn) => turn.Dead > 0),
        ("^(one|two)_(out|away|down)$|^thats_the_(first|second)_out", static (moment, turn) => Number(moment.Line) is var outs && (moment.Outs == outs || turn.Outs == outs)),
        ("^(still_)?(oh|nothing|one|two|three)_and_(oh|one|two)$", static (moment, turn) => Counts(moment, turn).Contains(moment.Line.Replace("still_", "").Replace("nothing", "oh"))),
        ("full_count|^three_and_two$", static (moment, turn) => Counts(moment, turn).Contains("three_and_two")),
        ("^the_(oh|one|two|three)_(oh|one|two)$", static (moment, _) => moment.Line == $"the_{counts[moment.Balls]}_{counts[moment.Strikes]}"),
        ("^bases_loaded|^the_bases_are_loaded$|full_up|everybodys_aboard", static (moment, _) => moment.Bases == "123"),
        ("now_the_bases|loads_them_up|nowhere_to_put_the", static (moment, turn) => moment.Bases == "123" || moment.Bases.Count('-') == 1 && turn is { Runs: 0, Dead: 0 } && turn.Has(BB)),
        ("^runners_(on_first_and_second|at_the_corners|on_second_and_third)$", static (moment, _) => moment.Bases == (moment.Line.Contains("corners") ? "1-3" : moment.Line.Contains("third") ? "-23" : "12-")),
        ("^runner_on_(first|second|third)$", static (moment, _) => moment.Bases == (moment.Line.EndsWith("first") ? "1--" : moment.Line.EndsWith("second") ? "-2-" : "--3")),
        ("forces_in|walks_home", static (_, turn) => turn is { Runs: 1 } && turn.Has(BB)),
        ("(oh|one|two|three|four|five)_for_(two|three|four|five)", static (moment, _) => moment.Line.Contains($"{counts[moment.Hits]}_for_{counts[moment.AtBats]}")),
        ("(two|three|four)_at_bats", static (moment, _) => moment.Line.Contains($"{counts[moment.AtBats]}_at_bats")),
        ("extra_innings|extras$|after_nine|to_the_tenth", static (moment, _) => moment.Inning is 9 or 10 && Lead(moment) == 0),
    ];

    /// <summary>
    /// The count when the line is heard, and the one after the turn. Both are true, as the commentator may be a moment late.
    /// </summary>
    static string[] Counts(Moment moment, Turn turn) => [$"{counts[moment.Balls]}_and_{counts[moment.Strikes]}", $"{counts[turn.Balls]}_and_{counts[turn.Strikes]}"];

    /// <summary>The lead of the club at bat.</summary>
    static int Lead(Moment moment) => (moment.Away - moment.Home) * (moment.IsTop ? 1 : -1);

    /// <summary>
    /// The pattern of its claim lets only one, two, first and second through, so whatever isn't 1
    /// is 2. "thats_the_second_out" gives 2, since "second" doesn't contain "one".
    /// </summary>
    static int Number(string line) => line.Contains("one") || line.Contains("first") ? 1 : 2;

    /// <summary>
    /// Fits a whole line such as "five_to_two" or "three_apiece". The word after "to" may be any
    /// letters, so a line with a wrong word there is still caught and then fails the comparison
    /// with Tell.
    /// </summary>
    [GeneratedRegex("^(nothing|one|two|three|four|five|six|seven|eight|nine|ten|eleven|twelve)_(to_([a-z]+)|apiece)$")]
    static partial Regex Score { get; }

    [Fact]
    public void A_line_interrupts_others_of_the_same_or_a_lower_priority_and_is_dropped_otherwise()
    {
        TestTables.Load(CommentatorTBL.Inst, CommentatorListTBL.Inst);
        var said = new List<string>();
        bool isPlaying = false;
        // The second function reads the local variable at each call, so the test starts and ends
        // the sound by setting isPlaying.
        var speaker = new CommentaryManager((line, _) => said.Add(line), () => isPlaying);
        foreach (var type in Enum.GetValues<CommentatorFuncType>()) speaker.SetConditionFunc(type, static _ => false);
        // This has to follow the loop, which has set Random to false as well. Now only lines with
        // the condition Random can be chosen, whatever the state of a match.
        speaker.SetConditionFunc(CommentatorFuncType.Random, static _ => true);

        isPlaying = true;
        speaker.PlayCommentary(CommentarySituation.SwingOut);
        speaker.PlayCommentary(CommentarySituation.Ball);
        speaker.Update();
        // Only the line for SwingOut was spoken. Ball has a lower priority and was dropped, and
        // Update adds nothing while the sound goes on.
        Assert.Single(said);
        speaker.PlayCommentary(CommentarySituation.HitByPitch);
        speaker.PlayCommentary(CommentarySituation.HitByPitch);
        // The first HitByPitch interrupts SwingOut, and the second interrupts the first, because
        // an equal priority is enough. That makes 1 + 2 = 3 lines.
        Assert.Equal(3, said.Count);

        // The commentator goes on with the remaining groups of the last situation. After that, any line may interrupt.
        isPlaying = false;
        speaker.Update();
        // The two interrupting lines are both from group 120, the first of the situation. Update
        // then took the next group, 121, since no sound was playing.
        Assert.Equal([120, 120, 121], said.Skip(1).Select(GroupOf));
        while (speaker.curSoundPriority > 0) speaker.Update();
        // The sound is on again, but the priority has fallen to 0 with the last group. Ball, which
        // was dropped before, is now accepted, and its own priority becomes the current one.
        isPlaying = true;
        speaker.PlayCommentary(CommentarySituation.Ball);
        Assert.Equal(CommentatorTBL.GetCommentatorData(CommentarySituation.Ball)!.Priority, speaker.curSoundPriority);

        static int GroupOf(string file) => CommentatorListTBL.Inst.dicData.Values.SelectMany(static lines => lines).First(row => row.FileName == file).groupID;
    }

    /// <summary>If the throw gets away, the runner goes on to second.</summary>
    [Theory]
    [InlineData(MBaseType.Base1, CommentarySituation.HoldJudge)]
    [InlineData(MBaseType.Base2, CommentarySituation.None)]
    public void The_commentators_say_that_a_runner_is_back_only_if_he_returns_to_his_base(MBaseType reached, CommentarySituation expected)
    {
        var (run, runner) = OnFirst();
        // The throw has to be marked as one to first base, since the runner is judged here without
        // a real pick-off. His target then decides whether he has returned.
        run.Match.gameInfo.SetHoldBase(BaseType.Base_1);
        runner.SetTargetBase(reached, true);
        // None stands for silence here: Heard returns it if no line was spoken during the call.
        Assert.Equal(expected, Heard(() => ActState.OnJudgeRunnerOut(E_PLAYER_POSITION.ePP_RUNNER_1B, false, false)));
    }

    (WatchedMatch Run, RunnerAI Runner) OnFirst()
    {
        TestTables.Load();
        var run = new WatchedMatch(host, 1, 3103, 3203, 0);
        // The runner is added when the match is ready for a pitch. He is the fourth man in the
        // order, and GetRunner(1) finds him only after CreateRunner, as it gives null for a base
        // without a runner.
        Assert.True(run.RunTo(GameStateType.Ready2Hit));
        run.Match.playerMgr.CreateRunner(E_PLAYER_POSITION.ePP_RUNNER_1B, run.Match.attackTeam.batters[3]!.cardTID);
        return (run, Engine.OFFENSE_MANAGER.GetRunner(1)!);
    }

    /// <summary>The situation of the first line that begins during the call.</summary>
    static CommentarySituation Heard(Action happens)
    {
        var said = new List<string>();
        // The listener lives until the method returns, so only lines that are logged within the
        // call are heard.
        using var log = Log.Listen((_, line) =>
        {
            // The mark with its space has ten characters, and the rest is the file name:
            // "[COMMENT] its_caught" becomes "its_caught".
            if (line.StartsWith("[COMMENT] ", StringComparison.Ordinal)) said.Add(line[10..]);
        });
        happens();
        return said.Count == 0 ? CommentarySituation.None : SituationOf(said[0]);
    }

    /// <summary>
    /// First throws if a spoken name isn't in the table, so an unknown line fails the test. If
    /// several rows share a file name, the first one decides.
    /// </summary>
    static CommentarySituation SituationOf(string said) => CommentatorListTBL.Inst.dicData.Values.SelectMany(static lines => lines).First(line => line.FileName == said).type;

    /// <summary>
    /// Without the variable, the seeds are 1 and 2, which gives one match without a player's club
    /// and one with it. A value of 5 gives the seeds 1 to 5.
    /// </summary>
    public static IEnumerable<TheoryDataRow<ulong>> Seeds =>
        Enumerable.Range(1, int.Parse(Environment.GetEnvironmentVariable("BALLCLUB_MATCHES") ?? "2")).Select(static seed => new TheoryDataRow<ulong>((ulong)seed));

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Everything_that_the_commentators_say_about_a_match_is_true(ulong seed)
    {
        TestTables.Load();
        var wrong = new List<string>();
        var run = new WatchedMatch(host, seed, 3103, 3203, 0);
        var (match, info) = (run.Match, run.Match.gameInfo);
        // In every other match, one of the clubs belongs to the player.
        match.homeTeam.teamInfo.myTeam = seed % 2 == 0;
        var said = new List<Moment>();
        var turn = new Turn();
        // heard counts the lines that were judged. noted is how far the match's list of situations
        // has been copied, and it isn't reset between turns because that list goes on.
        int heard = 0, noted = 0;
        string last = "";
        var state = GameStateType.None;
        using var log = Log.Listen((_, line) =>
        {
            // There has to be a line for every steal and every run. This message says that none was found.
            if (Regex.IsMatch(line, @"^\[Comment\] (320|350|360) ")) wrong.Add(line);
            // The comparison respects case, so messages with "[Comment]" are not taken for spoken
            // lines.
            if (!line.StartsWith("[COMMENT] ", StringComparison.Ordinal)) return;
            last = line[10..];
            // Three characters, one for each base: runners 1 and 3 give "1-3", and empty bases
            // give "---". The claims compare these strings exactly.
            var bases = string.Concat(Enumerable.Range(1, 3).Select(static i => Engine.OFFENSE_MANAGER.GetRunner(i) != null ? $"{i}" : "-"));
            // The values are copied now, because the line may be judged many steps later, when the
            // count, the score and the batter have changed.
            said.Add(new Moment(last, info.ballCount, info.strikeCount, info.outCount, bases, info.awayScore, info.homeScore, info.inningScore, info.inning, info.inningType == InningType.Top,
                match.attackTeam.curBatter?.batterRec?.AB ?? 0, match.attackTeam.curBatter?.batterRec?.HIT ?? 0));
        });
        run.Stepped = () =>
        {
            var now = match.GetGameState();
            // Each step in these states overwrites the last copy. The end of a turn is usually
            // noticed only after the state has moved on, so the results must have been stored
            // before. This also has to precede the return below, since values can change while the
            // state stays the same.
            if (now is GameStateType.Hit or GameStateType.Control or GameStateType.HomeRun or GameStateType.Score or GameStateType.ThrowEnd or GameStateType.Hold or GameStateType.TurnEnd)
                (turn.Result, turn.IsSwung, turn.IsBunt, turn.IsHeld, turn.Balls, turn.Strikes, turn.Outs, turn.Dead, turn.Runs, turn.Catcher) = (info.hitResult, info.isSwing, info.isBuntReady, info.holdBase != BaseType.Max, info.ballCount, info.strikeCount, info.outCount,
                    AIFunc.GetRunnerCount(RunnerCountType.dead), AIFunc.GetRunnerCount(RunnerCountType.score), Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPlayerRole);
            if (now == state) return;
            // After a run, the turn may end within a single step.
            bool isOver = state == GameStateType.TurnEnd || now == GameStateType.GameEnd || state == GameStateType.Score && now != GameStateType.TurnEnd;
            // isOver needs the old state, so this comes after it. Score followed by TurnEnd
            // doesn't end the turn yet, as leaving TurnEnd will do so. If Score leads straight to
            // another state, the turn ends there, and so each turn is closed once.
            state = now;
            if (!isOver) return;
            var book = match.gameSituation.lstInfo;
            // Only the entries since the last turn are added. It has to happen before the lines
            // are judged, because claims about hits, walks, strikeouts and steals look into the
            // book.
            for (; noted < book.Count; noted++) turn.Book.Add(book[noted].situation);
            // Lines wait until now because some of their claims depend on the result of the turn.
            // Those spoken during the step that ended it are still judged by it.
            foreach (var moment in said) Judge(moment, turn);
            heard += said.Count;
            said.Clear();
            turn = new Turn();
        };
        Assert.True(run.RunTo(GameStateType.GameEnd));
        // Errors are collected instead of thrown, so one run shows every false line of the match.
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        // A silent commentator would never be wrong, so the number of lines is checked as well.
        Assert.InRange(heard, 300, 1200);
        Assert.Equal(CommentarySituation.Closing, SituationOf(last));

        void Judge(Moment moment, Turn turn)
        {
            // A line has to satisfy every claim whose words it contains: "two_run_homer" needs
            // both a home run and two runs. A line that fits no pattern isn't checked here, so new
            // lines may need a new claim.
            foreach (var (words, isTrue) in claims)
                if (Regex.IsMatch(moment.Line, words) && !isTrue(moment, turn))
                    wrong.Add($"{moment} after {turn.Result}, {turn.Dead} out, {turn.Runs} runs, {turn.Catcher}, {string.Join(' ', turn.Book)}");
            // The higher score is named first, whichever club has it: 2 for the visitors and 5 at
            // home must be "five_to_two". The score is the one at the beginning of the line, and
            // runs of the turn that come later don't count.
            if (Score.Match(moment.Line) is { Success: true } score && Tell(Math.Max(moment.Away, moment.Home), Math.Min(moment.Away, moment.Home)) != moment.Line) wrong.Add($"{moment}");
        }
    }

    /// <summary>
    /// The caller passes the larger number first. Tell(3, 3) gives "three_apiece", and Tell(4, 0)
    /// gives "four_to_nothing".
    /// </summary>
    static string Tell(int more, int less)
    {
        // The index is the number of runs, from 0 to 12. These are the same words that the pattern
        // Score accepts at the start of a line, so both have to be extended together.
        string[] numbers = ["nothing", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten", "eleven", "twelve"];
        return more == less ? $"{numbers[more]}_apiece" : $"{numbers[more]}_to_{numbers[less]}";
    }
}
