using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

/// <summary>What fielders and runners do about batted balls, steals, pick-offs and third strikes that get away.</summary>
public sealed class PlayTests : MatchTest
{
    readonly WatchedMatch match;
    readonly BattedPlay play;

    public PlayTests()
    {
        TestTables.Load();
        match = new WatchedMatch(host, 1, 3103, 3203, StadiumTBL.GetUsableStadiumTIDs().Find(static tid => StadiumTBL.GetData(tid)?.resource == "Saltmarch"));
        play = new BattedPlay(match) { IsSameBatter = true };
    }

    GameManager Game => match.Match;
    static DefenseManager Field => Engine.DEFENSE_MANAGER;
    static RunnerAI Runner(int index) => Engine.OFFENSE_MANAGER.GetRunner(index)!;

    /// <summary>Continues the match until the ball has just been hit.</summary>
    void Hit(float speed, float up, float side, string runners = "", int outs = 0) => Assert.True(play.Prepare(runners, outs) && play.Meet(speed, up, side));

    void End() => play.Until(static () => false);

    string Told => string.Join('\n', play.Moments);

    [Theory]
    [InlineData("a grounder to short", 28, -2, -15, "", 1, 0, 0)]
    [InlineData("a grounder with a man on first", 24, -5, -25, "1", 1, 0, 1)]
    [InlineData("a single to centre brings home the man from second", 40, 0, -2, "2", 0, 1, 1)]
    [InlineData("a long fly lets the man on third tag up", 33, 42, -24, "3", 1, 1, 0)]
    [InlineData("a foul fly is caught, nobody moves", 17.4f, 56, 46.8f, "13", 1, 0, 2)]
    public void Most_plays_end_as_in_real_baseball(string what, float speed, float up, float side, string runners, int outs, int runs, int onBase)
    {
        const int Plays = 21;
        var ends = new List<(int, int, int)>();
        for (int i = 0; i < Plays; i++)
        {
            Assert.True(play.Hit(speed, up, side, runners, 0));
            ends.Add((play.Outs, play.Runs, play.LeftOn));
        }
        // Some plays end differently, because somebody drops the ball or throws it away.
        Assert.True(ends.Count(end => end == (outs, runs, onBase)) > Plays / 2, $"{what} ended with {string.Join(' ', ends)} (outs, runs, on base)\n{Told}");
    }

    [Fact]
    public void Every_task_of_a_fielder_has_a_movement()
    {
        Hit(28, -2, -15);
        var errors = new List<string>();
        using var listening = Log.Listen((level, line) => { if (level == LogLevel.Error) errors.Add(line); });
        foreach (var what in Enum.GetValues<FIELD_FORMATION_BEHAVIOUR>())
        {
            var behaviour = new DFieldFormationBehaviour();
            behaviour.Setup(Field.GetDPlayer(E_PLAYER_POSITION.ePP_SS)!, what, Vector3.Zero, 1, -1);
            Field.ACT_MANAGER.FieldFormationAct(behaviour);
        }
        Assert.Empty(errors);
    }

    /// <summary>The turn used to end while the ball was still in the air, and a runner who ran on then was lost.</summary>
    [Fact]
    public void A_play_goes_on_when_one_more_throw_gets_away()
    {
        PlaySingle();
        Game.gameInterface.OnThrow(BaseType.Base_3);
        Assert.True(Field.THROW_MANAGER.IsUnderWay && Field.IsEnableTurnEnd());
        Field.THROW_MANAGER.Info.IsThrowWide = true;
        Assert.True(play.Until(static () =>
        {
            Assert.False(Field.IsEnableTurnEnd());
            return Field.LOSE_BALL_CATCH_MANAGER.IsBallLoose;
        }));
    }

    /// <summary>Plays a single until the ball is back in the infield and nobody runs any more.</summary>
    void PlaySingle()
    {
        Engine.OPTION.SetFlag(Option.Flag.Disable_ThrowError);
        Engine.OPTION.SetFlag(Option.Flag.Disable_Dynamic_Catch);
        Hit(36, 15, 0);
        Assert.True(play.Until(static () => Utility.IsEnableTurnEnd(false)));
    }

    /// <summary>Without this limit, a user could let his fielders throw the ball around for as long as he liked.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void After_the_end_of_a_play_the_ball_is_thrown_once_more_at_most(bool getsAway)
    {
        PlaySingle();
        var (throws, ticks, wasThrowing) = (0, 0, false);
        Assert.False(play.Until(() =>
        {
            if (ticks++ % 20 == 0) Game.gameInterface.OnThrow(ticks % 40 == 1 ? BaseType.Base_3 : BaseType.Base_H);
            if (!wasThrowing && Field.THROW_MANAGER.IsUnderWay)
            {
                throws++;
                Field.THROW_MANAGER.Info.IsThrowWide = getsAway;
            }
            wasThrowing = Field.THROW_MANAGER.IsUnderWay;
            return false;
        }));
        Assert.Equal(1, throws);
    }

    /// <summary>The fielder with the ball used to do nothing but watch.</summary>
    [Fact]
    public void A_runner_who_runs_on_after_the_last_throw_can_be_tagged()
    {
        PlaySingle();
        Ask();
        Assert.True(Field.EndSituationOneMoreThrow);
        Assert.True(play.Until(() =>
        {
            // Holds the timer, so that the turn doesn't end meanwhile. In a match, a runner who goes to and fro has the same effect.
            ((BasePlayModule)Game.gameModule.curModule!).timer.Time = 0;
            return Field.IsPlayDone(false, false, MBaseType.None);
        }));
        Engine.OFFENSE_MANAGER.SetBaseRun(Runner(0), MBaseType.Base2);
        int ticks = 0;
        Assert.True(play.Until(() =>
        {
            if (ticks++ % 20 == 0) Ask();
            return Field.TAG_MANAGER.SetupDone;
        }), Told);

        void Ask() => Game.gameInterface.OnThrow(BaseType.Base_2);
    }

    /// <summary>The runner used to take second base on such a ball.</summary>
    [Fact]
    public void Nobody_moves_up_on_a_foul_fly_that_is_dropped()
    {
        Hit(17.4f, 56, 46.8f, "1");
        Engine.INFO_CONTAINER.SetHitBallCatchType(HITBALL_CATCH_TYPE.HardOutfieldFly, HITBALL_CATCH_TYPE.None);
        AIFunc.OnCatchRunnerState(false);
        Assert.Equal(MBaseType.Base1, Runner(1).targetBase);
    }

    [Fact]
    public void A_foul_that_a_fielder_misses_at_the_fence_is_a_strike()
    {
        Hit(17.4f, 56, 46.8f);
        Assert.True(play.Until(() => Game.GetGameState() == GameStateType.Hit));
        Field.HIT_CATCH_MANAGER.Info!.IsFoulFenceHitCatchFail = true;
        Game.gameInfo.SetHitResult(HitResult.Foul);
        End();
        Assert.True(match.RunTo(GameStateType.Ready2Hit));
        Assert.Equal((0, 1), (Game.gameInfo.outCount, Game.gameInfo.strikeCount));
    }

    /// <summary>The runners used to stand off their bases until the next pitch.</summary>
    [Fact]
    public void Runners_go_back_from_their_leads_while_a_foul_fly_is_chased()
    {
        Hit(17.4f, 56, 46.8f, "13");
        RunnerAI[] men = [Runner(1), Runner(3)];
        Assert.All(men, static man => Assert.True(Vector3.Distance(man.GetFootStepPos(), Utility.GetBasePos(man.startBase)) > 2));
        Assert.True(play.Until(() => men.All(static man => man.currState == RunnerState.Reach)));
        Assert.InRange(Field.CurTime, 0, 2.5f);
    }

    /// <summary>A fielder who picks up the ball that he has dropped keeps it, and waits for a new order.</summary>
    [Fact]
    public void An_order_to_throw_is_cancelled_when_the_fielder_drops_the_ball()
    {
        Engine.OPTION.SetFlag(Option.Flag.Always_Safe_Catch);
        Engine.OPTION.SetFlag(Option.Flag.Always_Fumble);
        Hit(28, -2, -15);
        Engine.INFO_CONTAINER.DefenseControlType = MControlType.Player;
        Assert.False(Field.USER_CONTROL_MANAGER.OnBaseButton(MBaseType.Base2));
        Assert.True(play.Until(static () => Field.LOSE_BALL_CATCH_MANAGER.PlayDone));
        int ticks = 0;
        Assert.True(play.Until(() => ticks++ == 30), Told);
        Assert.False(Field.THROW_MANAGER.SetupDone);
        Assert.Equal(DEFENSE_STATE_TYPE.HaveBall, Field.HIT_CATCH_MANAGER.CatchPlayer!.State);
    }

    /// <summary>If a hit is shown first and then played, the fielder has to run in the same way both times.</summary>
    [Fact]
    public void An_infielder_runs_after_a_short_fly_in_the_same_way_both_times()
    {
        Engine.OPTION.AddFlag(Option.Flag.Disable_HitRewind, false);
        var dice = new Chance(3);
        int runs = 0;
        for (int i = 0; i < 500 && runs < 5; i++)
        {
            Hit(dice.Range(33f, 35f), dice.Range(50f, 54f), dice.Range(30f, 42f));
            play.Until(() => Game.GetGameState() == GameStateType.Hit);
            var runner = Enumerable.Range(1, 9).Select(static role => Field.GetDPlayer((E_PLAYER_POSITION)role))
                .FirstOrDefault(static man => Field.FIELD_FORMATION_MANAGER.GetFormationBehaviour(man)?.actionType == FIELD_FORMATION_BEHAVIOUR.Hustle_To_Texas_Fly_Ball);
            if (runner == null) continue;
            runs++;
            var shown = Field.FIELD_FORMATION_MANAGER.GetFormationBehaviour(runner)!;
            float clock = Field.CurTime;
            Assert.True(play.Until(() => clock > (clock = Field.CurTime)));
            var played = Field.FIELD_FORMATION_MANAGER.GetFormationBehaviour(runner)!;
            Assert.NotSame(shown, played);
            Assert.Equal(shown.actionType, played.actionType);
            Assert.Equal(shown.endTime, played.endTime, 0.001f);
            // The places can differ a little, as the fielder's hips sway while he runs.
            Assert.True(Vector3.Distance(shown.endPos, played.endPos) < 0.2f, $"{shown.endPos} {played.endPos}");
        }
        Assert.Equal(5, runs);
    }

    static bool IsThrownTo(MBaseType place) => Field.THROW_MANAGER is { IsUnderWay: true, Info: { IsRounding: false } ball } && ball.TargetBase == place;

    /// <summary>
    /// The batter used to stay on first while the ball rolled away from the first baseman, or from an outfielder. If he went on, second
    /// base was often empty.
    /// </summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 10)]
    public void The_batter_goes_on_when_the_ball_gets_past_a_fielder(bool isThrown, int least)
    {
        Engine.OPTION.SetFlag(Option.Flag.Always_OutFielder_Miss_DivingCatch);
        var (plays, further) = (0, 0);
        for (int i = 0; i < 200 && plays < 20; i++)
        {
            if (isThrown) Hit(28, -2, -15 - i % 7);
            else Hit(41 + i % 5, 18 + i % 7, i % 2 == 0 ? -16 : 15, "1");
            if (isThrown && play.Until(static () => IsThrownTo(MBaseType.Base1))) Field.THROW_MANAGER.Info.IsThrowWide = true;
            if (!play.Until(static () => Field.LOSE_BALL_CATCH_MANAGER.IsUnderWay)) continue;
            plays++;
            if (!play.Until(static () => Runner(0).currentBase == MBaseType.Base2)) continue;
            further++;
            Assert.Contains(Field.DefensePlayer, static man => Vector3.Distance(man!.FootStepPos, Utility.GetBasePos(MBaseType.Base2)) < 3);
            End();
        }
        Assert.True(plays == 20 && further >= least, $"{further} of {plays}\n{Told}");
    }

    /// <summary>
    /// The throw to first gets away each time. It only counts as an error if it lets a batter reach a
    /// base who would have been out otherwise.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("1", false)]
    public void A_failed_second_out_of_a_double_play_is_no_error(string runners, bool isError)
    {
        int charged = 0, plays = 0;
        for (int i = 0; i < 30 && plays < 5; i++)
        {
            Hit(32, -8, -17, runners);
            if (!play.Until(static () => IsThrownTo(MBaseType.Base1))) continue;
            // After a dive, the throw might have been too late anyway.
            if (Game.gameInfo.outCount != runners.Length || isError && !Field.TIME_EXPECT_MANAGER.CanBeatBatter) continue;
            Field.THROW_MANAGER.Info.IsThrowWide = true;
            // He would go on to second, and that would be an error in any case.
            Engine.INFO_CONTAINER.OffenseControlType = MControlType.Player;
            End();
            Engine.INFO_CONTAINER.OffenseControlType = MControlType.AI;
            if (Runner(0).currentBase != MBaseType.Base1) continue;
            plays++;
            if (isError) Assert.False(Field.ERROR_JUDGE_MANAGER.IsBatterSafe);
            if (Field.ERROR_JUDGE_MANAGER.IsCostly) charged++;
        }
        Assert.True(plays == 5 && charged == (isError ? plays : 0), $"{charged} of {plays} plays\n{Told}");
    }

    /// <summary>He could have been thrown out at first, but the shortstop throws home.</summary>
    [Fact]
    public void A_batter_has_no_hit_if_the_fielders_play_on_another_runner_instead()
    {
        foreach (var flag in (Option.Flag[])[Option.Flag.Always_Safe_Catch, Option.Flag.Disable_ThrowError, Option.Flag.Disable_Juggle]) Engine.OPTION.SetFlag(flag);
        Hit(28, -2, -15, "3");
        var batter = Game.attackTeam.curBatter!.recorder!;
        int hits = batter.GetRecord(BatterRecord.Type.Hit1);
        Engine.INFO_CONTAINER.DefenseControlType = MControlType.Player;
        Assert.False(Field.USER_CONTROL_MANAGER.OnBaseButton(MBaseType.BaseH));
        Assert.True(play.Until(static () => IsThrownTo(MBaseType.BaseH)), Told);
        End();
        Assert.True(match.RunTo(GameStateType.TurnEnd));
        Assert.Equal((MBaseType.Base1, hits), (Runner(0).currentBase, batter.GetRecord(BatterRecord.Type.Hit1)));
    }

    /// <summary>
    /// The batter is already on first when a throw after another runner gets away. That is an error, but his hit remains a hit.
    /// </summary>
    [Fact]
    public void A_bad_throw_after_a_runner_doesn_t_take_away_the_hit()
    {
        bool isLost = false;
        for (int i = 0; i < 240 && !isLost; i++)
        {
            int from = 1 + i % 2;
            Hit(36 + i % 9, 10 + i % 8 * 2, i % 2 == 0 ? 4 + i % 17 : -i % 25, $"{from}");
            if (!play.Until(() => SendOn(from, MBaseType.Base1 + from) && (IsThrownTo(MBaseType.Base3) || IsThrownTo(MBaseType.BaseH)))) continue;
            bool isOnFirst = Runner(0).currentBase > MBaseType.None;
            Field.THROW_MANAGER.Info.IsThrowWide = true;
            End();
            isLost = isOnFirst && Field.ERROR_JUDGE_MANAGER.IsOutLost;
            if (isLost) Assert.True(Field.ERROR_JUDGE_MANAGER.IsBatterSafe);
        }
        Assert.True(isLost);
    }

    /// <summary>Sends a runner on as soon as he has reached the given base, which is too daring.</summary>
    /// <returns>False if he hasn't reached this base yet, or has left it already.</returns>
    static bool SendOn(int index, MBaseType from)
    {
        if (Engine.OFFENSE_MANAGER.GetRunner(index) is not { isOut: false } runner || runner.currentBase != from) return false;
        if (runner.isBaseReach) Engine.OFFENSE_MANAGER.SetBaseRun(runner, from + 1);
        return true;
    }

    /// <summary>
    /// The batter tries for a triple, and the throw gets away. A run that had scored before used to be taken from his runs batted in.
    /// </summary>
    [Fact]
    public void A_bad_throw_after_the_batter_neither_adds_a_base_to_his_hit_nor_takes_away_a_run_batted_in()
    {
        var judge = Field.ERROR_JUDGE_MANAGER;
        bool isLost = false;
        for (int i = 0; i < 1200 && !isLost; i++)
        {
            Hit(36 + i % 9, 10 + i % 8 * 2, i % 2 == 0 ? 4 + i % 17 : -i % 25, "2");
            if (!play.Until(static () => Runner(2).currentBase == MBaseType.BaseH && SendOn(0, MBaseType.Base2) && IsThrownTo(MBaseType.Base3))) continue;
            if (Field.HIT_CATCH_MANAGER.IsCatchFail()) continue;
            Field.THROW_MANAGER.Info.IsThrowWide = true;
            End();
            isLost = judge.IsOutLost && Runner(0).currentBase == MBaseType.Base3;
            if (isLost) Assert.Equal((MBaseType.Base2, 0), (judge.BatterDue(Runner(0).currentBase), judge.RunsLetIn));
        }
        Assert.True(isLost);
    }

    /// <summary>Once somebody was home, a throw home that got away used to be nobody's error, and the next run was batted in.</summary>
    [Fact]
    public void A_bad_throw_after_the_second_runner_who_comes_home_is_an_error()
    {
        var judge = Field.ERROR_JUDGE_MANAGER;
        int plays = 0;
        for (int i = 0; i < 400 && plays < 3; i++)
        {
            Hit(36 + i % 9, 10 + i % 8 * 2, i % 2 == 0 ? 4 + i % 17 : -i % 25, "23");
            if (!play.Until(static () => Runner(3).currentBase == MBaseType.BaseH && SendOn(2, MBaseType.Base3) && IsThrownTo(MBaseType.BaseH))) continue;
            var thrower = Field.THROW_MANAGER.Player!;
            Field.THROW_MANAGER.Info.IsThrowWide = true;
            bool isLost = play.Until(static () => Field.LOSE_BALL_CATCH_MANAGER.IsUnderWay) && !Runner(2).isBaseReach && !Field.HIT_CATCH_MANAGER.IsCatchFail();
            End();
            if (!isLost) continue;
            plays++;
            Assert.Equal((1, 2, 1), (judge.ErrorsOf(thrower), play.Runs, judge.RunsLetIn));
        }
        Assert.Equal(3, plays);
    }

    /// <summary>
    /// A runner is home, and then the second throw of a double play gets away. The run counts as batted in, unless the batter
    /// would have been the third out.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void A_run_that_scored_before_a_bad_throw_to_first_is_not_due_to_the_error(int outs, int letIn)
    {
        var judge = Field.ERROR_JUDGE_MANAGER;
        int plays = 0;
        for (int i = 0; i < 120 && plays < 3; i++)
        {
            Assert.True(play.Prepare("13", outs));
            Slow(6);
            Assert.True(play.Meet(36 + i % 4, -6, -6 - i % 5));
            if (!play.Until(() => Game.gameInfo.outCount == outs + 1 && IsThrownTo(MBaseType.Base1))) continue;
            Field.THROW_MANAGER.Info.IsThrowWide = true;
            play.Until(static () => Field.LOSE_BALL_CATCH_MANAGER.SetupDone);
            play.Until(static () => Runner(0).isBaseReach);
            Engine.OFFENSE_MANAGER.SetBaseRun(Runner(0), MBaseType.Base2);
            bool isHome = Runner(3).currentBase == MBaseType.BaseH;
            End();
            if (!isHome || !judge.IsCostly || !judge.IsOutLost) continue;
            plays++;
            Assert.Equal((1, letIn), (play.Runs, judge.RunsLetIn));
        }
        Assert.Equal(3, plays);
    }

    /// <summary>Makes the batter so slow that there is time for a second out.</summary>
    static void Slow(int metresPerSecond) => Runner(0).actor!.actorAttrib.SetPositionStat(ActorAttributeType.R_Default_Speed, metresPerSecond);

    [Theory]
    [InlineData("12", 1)]
    [InlineData("123", 1)]
    [InlineData("13", 0)]
    public void If_a_double_play_is_possible_a_middle_infielder_throws_to_second(string runners, int outs)
    {
        int plays = 0;
        for (int i = 0; i < 12; i++)
        {
            Assert.True(play.Prepare(runners, outs));
            Slow(5);
            Assert.True(play.Meet(33, -8, i % 2 == 0 ? 12 : -20));
            End();
            // A fielder on the ground throws wherever he can, and one who has fumbled the ball takes the safest out.
            if (Field.HIT_CATCH_MANAGER.CatchType is DEFENSE_HIT_CATCH_TYPE.Ground_Dynamic or > DEFENSE_HIT_CATCH_TYPE.Catch_Fumble) continue;
            plays++;
            Assert.True(play.Moments.Find(static moment => moment.What.EndsWith("is out")).What == "runner on first is out", Told);
        }
        Assert.True(plays >= 3);
    }

    [Theory]
    [InlineData(2.5f, E_PLAYER_POSITION.ePP_SS)]
    [InlineData(1.5f, E_PLAYER_POSITION.ePP_3B)]
    public void A_fielder_who_has_thrown_covers_a_base_if_he_is_much_nearer_than_its_own_baseman(float nearer, E_PLAYER_POSITION expected)
    {
        Assert.True(play.Prepare("", 0));
        var third = Utility.GetBasePos(MBaseType.Base3);
        Field.GetDPlayer(E_PLAYER_POSITION.ePP_3B)!.SetPosition(third - 6 * Vector3.UnitZ);
        var thrower = Field.GetDPlayer(E_PLAYER_POSITION.ePP_SS)!;
        thrower.SetPosition(third + (6 - nearer) * Vector3.UnitZ);
        host.Step(1);
        (Field.THROW_MANAGER.Info.Player, Field.THROW_MANAGER.Info.TargetBase, Field.THROW_MANAGER.SetupDone) = (thrower, MBaseType.Base1, true);
        Field.FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Throw_Ball_Start);
        Assert.Equal(expected, Field.FIELD_FORMATION_MANAGER.GetBaseOwner(MBaseType.Base3, false)!.DefenseRole);
    }

    /// <summary>Of eighty, some 62, 38 and 50 are outs. With far fewer tries, this would depend on luck.</summary>
    [Theory]
    [InlineData(false, "", 45)]
    [InlineData(true, "", 22)]
    [InlineData(false, "2", 34)]
    public void After_a_dropped_third_strike_the_batter_is_often_thrown_out_at_first(bool getsAway, string runners, int least)
    {
        int outs = 0;
        for (int i = 0; i < 80; i++)
        {
            Assert.True(play.Prepare(runners, 0));
            Game.gameInfo.SetStrikeCount(2);
            Assert.True(match.RunTo(GameStateType.Throw));
            Engine.OPTION.AddFlag(Option.Flag.Disable_WildPitch, !getsAway);
            Engine.OPTION.AddFlag(Option.Flag.Always_Catcher_Block_Fail, getsAway);
            Game.gameInfo.SetPitchInfo(Game.gameInfo.pitchInfo with { carelessPitch = CarelessPitchType.WildPitch });
            Game.gameInfo.SetHitByPitch(false);
            Game.gameInfo.SetSwing(true);
            End();
            if (play.Moments.Exists(static moment => moment.What == "batter is out")) outs++;
        }
        Assert.True(outs >= least, $"{outs} of 80\n{Told}");
    }

    /// <summary>A runner steals from the given base, while the batter lets the pitch go or is hit by it.</summary>
    void Steal(int from, bool isHit = false)
    {
        Assert.True(play.Prepare($"{from}", 0));
        Game.gameInfo.SetBallCount(0);
        Game.gameInterface.OnSteal(E_PLAYER_POSITION.ePP_BATTER + from, true);
        Assert.True(match.RunTo(GameStateType.Throw));
        Game.gameInfo.SetHitByPitch(isHit);
        play.Until(() =>
        {
            Game.gameAct.batting.aiSwing = false;
            return Game.GetGameState() != GameStateType.Throw;
        });
    }

    void PickOff(int at, string runners, bool isCareless = false)
    {
        Assert.True(play.Prepare(runners, 0));
        Game.gameAct.overLead.SetOverLeadRunner(E_PLAYER_POSITION.ePP_BATTER + at, isCareless);
        Game.gameInterface.OnHold((BaseType)at);
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void Steals_and_pick_offs_end_with_the_runner_on_base_or_out(int from)
    {
        Engine.OPTION.SetFlag(Option.Flag.Disable_ThrowError);
        Steal(from);
        End();
        // The batter is still at the plate, and counts as one of the two.
        Assert.Equal(2, play.Outs + play.Runs + play.LeftOn);

        PickOff(from, $"{from}");
        End();
        Assert.Equal(2, play.Outs + play.LeftOn);
        Assert.True(Field.TAG_MANAGER.SetupDone);
    }

    [Fact]
    public void Nobody_plays_on_a_stealing_runner_when_the_batter_has_been_hit()
    {
        Steal(1, isHit: true);
        Assert.False(play.Until(() => Game.GetGameState() == GameStateType.Control));
        Assert.True(match.RunTo(GameStateType.BatterAdmission));
        Assert.Equal((0, BaseRunnerState.Base1B2B), (Game.gameInfo.outCount, AIFunc.GetBaseRunnerState()));
    }

    /// <summary>He might have been safe anyway. It is only an error if he can run on to third base.</summary>
    [Fact]
    public void A_catcher_whose_throw_after_a_stealing_runner_gets_away_has_made_no_error()
    {
        int plays = 0;
        for (int i = 0; i < 20 && plays < 3; i++)
        {
            Steal(1);
            if (!play.Until(static () => IsThrownTo(MBaseType.Base2))) continue;
            Field.THROW_MANAGER.Info.IsThrowWide = true;
            Engine.INFO_CONTAINER.OffenseControlType = MControlType.Player;
            End();
            Engine.INFO_CONTAINER.OffenseControlType = MControlType.AI;
            if (Runner(1) is not { isOut: false, currentBase: MBaseType.Base2 }) continue;
            plays++;
            Assert.False(Field.ERROR_JUDGE_MANAGER.IsCostly);
        }
        Assert.Equal(3, plays);
    }

    /// <summary>He slides on to the base after the tag, which used to count as a stolen base.</summary>
    [Fact]
    public void A_runner_who_is_thrown_out_on_ball_four_has_stolen_no_base()
    {
        Engine.OPTION.SetFlag(Option.Flag.Disable_ThrowError);
        Assert.True(play.Prepare("3", 0));
        Game.gameInfo.SetBallCount(3);
        var thief = Game.playerMgr.GetPlayer(E_PLAYER_POSITION.ePP_RUNNER_3B)!.recorder!;
        Game.gameInterface.OnSteal(E_PLAYER_POSITION.ePP_RUNNER_3B, true);
        var pitch = Game.gameForce.pitchForce;
        (pitch.isForcePitch, pitch.pitchPosition) = (true, 2 * Vector3.UnitY);
        Game.gameForce.Start();
        Assert.True(match.RunTo(GameStateType.Throw));
        play.Until(() => Game.gameAct.batting.aiSwing = false);
        Assert.Equal((HitResult.Balls, true), (Game.gameInfo.hitResult, Runner(3).isOut));
        Assert.True(match.RunTo(GameStateType.BatterAdmission));
        Assert.Equal((1, 0), (thief.GetRecord(BatterRecord.Type.StealTry), thief.GetRecord(BatterRecord.Type.StealSuccess)));
    }

    /// <summary>
    /// A runner who is stealing turns back, because somebody might catch the fly. He used to be on the next base a second after the
    /// ball had fallen.
    /// </summary>
    [Fact]
    public void A_runner_who_has_turned_back_for_a_fly_has_the_whole_way_before_him_when_it_falls()
    {
        Engine.OPTION.SetFlag(Option.Flag.Always_OutFielder_Miss_DivingCatch);
        int turned = 0;
        foreach (var (speed, up, side) in (ReadOnlySpan<(float, float, float)>)[(38, 18, -20), (42, 14, -30), (42, 14, 30), (44, 12, -25), (44, 14, -20), (46, 12, -25)])
        {
            Assert.True(play.Prepare("1", 0));
            Game.gameInterface.OnSteal(E_PLAYER_POSITION.ePP_RUNNER_1B, true);
            Assert.True(play.Meet(speed, up, side));
            if (play.Until(static () => Runner(1) is { currState: RunnerState.Run, isAdvance: false }) && play.Until(static () => Runner(1).isAdvance))
            {
                float start = Field.CurTime;
                Assert.True(play.Until(static () => Runner(1).currentBase == MBaseType.Base2));
                Assert.InRange(Field.CurTime - start, 3, 6);
                turned++;
            }
            End();
        }
        Assert.True(turned > 0);
    }

    /// <summary>The first baseman catches the ball beside his base, and only has to step on it.</summary>
    [Fact]
    public void A_stealing_runner_who_is_not_back_after_a_caught_line_drive_is_out_without_a_tag()
    {
        for (int i = 0; i < 5; i++)
        {
            Assert.True(play.Prepare("1", 0));
            Game.gameInterface.OnSteal(E_PLAYER_POSITION.ePP_RUNNER_1B, true);
            Assert.True(play.Meet(44, 4, 42));
            End();
            Assert.True(play.Outs == 2 && !Field.TAG_MANAGER.SetupDone, Told);
        }
    }

    /// <summary>A runner with an ordinary lead is always safe. A careless lead is a gamble.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void A_runner_with_a_careless_lead_is_sometimes_picked_off(int from)
    {
        const int tries = 40;
        Assert.Equal(0, PickedOff(isCareless: false));
        Assert.InRange(PickedOff(isCareless: true), 2, tries / 2);

        int PickedOff(bool isCareless)
        {
            int outs = 0;
            for (int i = 0; i < tries; i++)
            {
                PickOff(from, $"{from}", isCareless);
                End();
                outs += play.Outs;
            }
            return outs;
        }
    }

    /// <summary>A user may send a runner into a certain out, because another runner may gain by it.</summary>
    [Fact]
    public void A_runner_may_be_sent_on_while_an_infielder_has_the_ball()
    {
        Engine.OPTION.SetFlag(Option.Flag.Disable_ThrowError);
        PickOff(1, "13");
        Assert.True(play.Until(static () => Field.BallHavePlayer == E_PLAYER_POSITION.ePP_1B && Runner(3).isBaseReach));
        Game.gameInterface.OnRun(BaseType.Base_H, true);
        Assert.Equal(RunDirection.RunToH, Runner(3).runState);
    }

    [Fact]
    public void A_pick_off_throw_goes_wide_as_often_as_any_other()
    {
        const int tries = 400, wide = 50;
        Assert.True(play.Prepare("1", 0));
        var pitcher = Engine.GetDPlayer(E_PLAYER_POSITION.ePP_P)!;
        pitcher.Throw_Wide_Probability = wide;
        Assert.InRange(Wide(DEFENSE_STATE_TYPE.PitcherHold), tries * 0.4, tries * 0.6);
        Assert.InRange(Wide(DEFENSE_STATE_TYPE.HaveBall), tries * 0.4, tries * 0.6);

        int Wide(DEFENSE_STATE_TYPE state)
        {
            pitcher.State = state;
            int count = 0;
            for (int i = 0; i < tries; i++)
            {
                Field.TIME_EXPECT_MANAGER.ExpectTime_Simple(pitcher, MBaseType.None);
                if (Field.TIME_EXPECT_MANAGER.GetExpectDefense(MBaseType.Base1)!.ThrowError) count++;
            }
            return count;
        }
    }

    [Fact]
    public void A_batter_runs_past_the_runner_who_waits_on_first_for_a_fly()
    {
        Hit(37, 36, 5, "1");
        float nearest = float.MaxValue;
        play.Until(() =>
        {
            nearest = MathF.Min(nearest, Vector3.Distance(Runner(0).GetFootStepPos(), Runner(1).GetFootStepPos()));
            return false;
        });
        Assert.InRange(nearest, 0, 2);
    }

    [Fact]
    public void The_batter_runs_through_first_base_on_a_fly_too()
    {
        Hit(36.9f, 47.1f, -5.7f, "123");
        var first = Utility.GetBasePos(MBaseType.Base1);
        float farthest = 0;
        play.Until(() =>
        {
            if (!Runner(0).isOut) farthest = MathF.Max(farthest, Vector3.Dot(Runner(0).GetFootStepPos(), first) / first.Length() - first.Length());
            return false;
        });
        Assert.InRange(farthest, 3, 12);
    }

    /// <summary>Until then, the ball could still be caught at the fence.</summary>
    [Fact]
    public void On_a_home_run_the_runner_sets_off_when_the_ball_is_far_out()
    {
        Hit(41, 32, -42, "1");
        Assert.Equal(HitResult.Homerun, Game.gameInfo.hitResult);
        Assert.True(play.Until(static () => Runner(1).currState == RunnerState.Run));
        Assert.InRange(Field.BallPos().Length(), 65, 75);
    }

    /// <summary>Since the play is at first, no fielder should wait on second base until the runner slides into him.</summary>
    [Fact]
    public void A_fielder_who_expects_no_throw_leaves_second_base_to_the_runner()
    {
        Hit(29.2f, -40, -38, "1", 2);
        int together = 0;
        play.Until(() =>
        {
            var runner = Runner(1).GetFootStepPos();
            if (Array.Exists(Field.DefensePlayer, man => man != null && Vector3.Distance(man.FootStepPos, runner) < 0.45f)) together++;
            return false;
        });
        Assert.InRange(together, 0, 10);
    }

    /// <summary>
    /// Two fielders count as standing in the same place if they are less than the width of a body apart, for
    /// longer than it takes to pass each other.
    /// </summary>
    [Fact]
    public void Two_fielders_hardly_ever_stand_in_the_same_place()
    {
        const int plays = 300, mostTicks = 12;
        var dice = new Chance(10);
        var meetings = new List<string>();
        for (int i = 0; i < plays; i++)
        {
            int outs = dice.Range(0, 3), taken = dice.Range(0, 8);
            string runners = string.Concat("123".Where(b => (taken >> (b - '1') & 1) == 1));
            var (speed, up, side) = (dice.Range(25f, 50f), dice.Range(-25f, 40f), dice.Range(-44f, 44f));
            Hit(speed, up, side, runners, outs);
            var together = new Dictionary<(int, int), int>();
            play.Until(() =>
            {
                for (int one = 1; one <= 9; one++)
                    for (int other = one + 1; other <= 9; other++)
                        if (Vector3.Distance(Place(one), Place(other)) < 0.45f)
                            together[(one, other)] = together.GetValueOrDefault((one, other)) + 1;
                return false;
            });
            if (together.FirstOrDefault(static pair => pair.Value > mostTicks) is { Value: > 0 } met)
                meetings.Add($"{speed:f1} {up:f1} {side:f1}, {outs} out, on {runners}: {met.Key} for {met.Value} ticks");
        }
        Assert.True(meetings.Count <= plays / 300, $"{meetings.Count} of {plays}\n{string.Join('\n', meetings)}");

        static Vector3 Place(int man) => Field.GetDPlayer((E_PLAYER_POSITION)man)!.FootStepPos;
    }

    /// <summary>
    /// Without the skill, some line drives get past the fielder, some balls drop out of his glove, and some throws go wide.
    /// </summary>
    [Theory]
    [InlineData(ActorSpecialAttributeType.D_LineDriveCatch, 45, 3, 0, E_PLAYER_POSITION.ePP_P)]
    [InlineData(ActorSpecialAttributeType.D_DivingCatch, 40, 3, -28, E_PLAYER_POSITION.ePP_3B)]
    [InlineData(ActorSpecialAttributeType.D_DivingCatch, 35, 28, 8, E_PLAYER_POSITION.ePP_CF)]
    [InlineData(ActorSpecialAttributeType.D_HomerunFenceCatch, 42.7f, 39.6f, -21.1f, E_PLAYER_POSITION.ePP_LF)]
    [InlineData(ActorSpecialAttributeType.D_RunningThrow, 37, -2.6f, -16.3f, E_PLAYER_POSITION.ePP_SS)]
    public void A_fielder_with_the_skill_for_a_play_never_fails(ActorSpecialAttributeType learned, float speed, float up, float side, E_PLAYER_POSITION role)
    {
        bool isLiner = role is E_PLAYER_POSITION.ePP_P or E_PLAYER_POSITION.ePP_3B;
        Assert.InRange(Failures(), 1, 100);
        Field.GetDPlayer(role)!.GetActor()!.actorAttrib.AddSpecialAttrib(learned);
        Assert.Equal(0, Failures());

        int Failures()
        {
            int failures = 0;
            for (int i = 0; i < 100; i++)
            {
                Hit(speed, up, side);
                var plan = Field.HIT_CATCH_MANAGER;
                bool isHis = plan.CatchPlayerRole == role;
                if (learned == ActorSpecialAttributeType.D_RunningThrow)
                {
                    isHis &= plan.MotionData is { RunMotion: (int)HIT_CATCH_RUN_MOTION_TYPE.Running };
                    play.Until(static () => Field.THROW_MANAGER.SetupDone);
                }
                if (isLiner ? !isHis || !plan.Info!.IsLinedrive : isHis && (plan.IsCatchFail() || Field.THROW_MANAGER is { SetupDone: true, Info.IsThrowWide: true })) failures++;
            }
            return failures;
        }
    }

    [Fact]
    public void Only_a_fielder_with_the_skill_picks_up_slow_rollers_with_his_bare_hand()
    {
        Assert.Equal(0, BareHands(18.4f, 8.3f, -36));
        Field.GetDPlayer(E_PLAYER_POSITION.ePP_3B)!.GetActor()!.actorAttrib.AddSpecialAttrib(ActorSpecialAttributeType.D_BareHandCatch);
        Assert.InRange(BareHands(18.4f, 8.3f, -36), 10, 50);
        Assert.Equal(0, BareHands(28, -5.2f, -41.1f));

        int BareHands(float speed, float up, float side)
        {
            int count = 0;
            for (int i = 0; i < 50; i++)
            {
                Hit(speed, up, side);
                if (Field.HIT_CATCH_MANAGER.IsHandCatchMotion()) count++;
            }
            return count;
        }
    }

    [Theory, InlineData(1), InlineData(2)]
    public void No_fielder_stands_in_the_place_of_a_runner_who_has_stolen_a_base(int from)
    {
        for (int i = 0; i < 5; i++)
        {
            Steal(from);
            End();
            var thief = Runner(from).GetFootStepPos();
            Assert.DoesNotContain(Field.DefensePlayer, man => Vector3.Distance(man!.FootStepPos, thief) < 0.6f);
        }
    }
}
