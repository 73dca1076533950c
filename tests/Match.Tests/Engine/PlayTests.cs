using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

/// <summary>Batted balls, fielded and run out by both sides.</summary>
public sealed class PlayTests : MatchTest
{
    readonly PlayYard yard;

    public PlayTests()
    {
        TestTables.Load();
        yard = new PlayYard("Saltmarch");
    }

    void Play(float speed, float up, float side, int outs, params int[] bases)
    {
        yard.Ready(outs, bases);
        host.Step(20);
        yard.Hit(speed, up, side);
        Assert.True(host.StepUntil(() => yard.IsOver, 20), $"({speed} {up} {side}, {outs} out, on {string.Join(' ', bases)}) never ends:\n{string.Join('\n', yard.Notes)}");
    }

    static int OnBase => Enumerable.Range(0, 4).Count(static i =>
        Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false, isScore: false, currentBase: >= MBaseType.Base1 and <= MBaseType.Base3 });

    [Theory]
    [InlineData("a grounder to short", 28, -2, -15, "", 1, 0, 0)]
    [InlineData("a grounder with a man on first", 30, -5, -30, "1", 1, 0, 1)]
    [InlineData("a single to centre brings home the man from second", 40, 0, -2, "2", 0, 1, 1)]
    [InlineData("a long fly lets the man on third tag up", 33, 42, -24, "3", 1, 1, 0)]
    [InlineData("a foul fly is caught, nobody moves", 17.4f, 56, 46.8f, "13", 1, 0, 2)]
    public void Plays_mostly_end_as_they_do_on_a_field(string what, float speed, float up, float side, string bases, int outs, int runs, int onBase)
    {
        const int Plays = 21;
        var ends = new List<(int, int, int)>();
        for (int i = 0; i < Plays; i++)
        {
            Play(speed, up, side, 0, [.. bases.Select(static c => c - '0')]);
            ends.Add((yard.Outs, PlayYard.Runs, OnBase));
        }
        // Now and then somebody drops a ball or throws it away.
        Assert.True(ends.Count(end => end == (outs, runs, onBase)) > Plays / 2, $"{what} ended with {string.Join(' ', ends)} (outs, runs, on base)\n{string.Join('\n', yard.Notes)}");
    }

    [Fact]
    public void Whatever_is_hit_is_played_to_its_end_and_nobody_gets_lost()
    {
        var dice = new Chance(5);
        var errors = new List<string>();
        using var listening = Log.Listen((level, line) => { if (level == LogLevel.Error) errors.Add(line); });
        for (int i = 0; i < 150; i++)
        {
            int outs = dice.Range(0, 3), taken = dice.Range(0, 8);
            int[] bases = [.. Enumerable.Range(1, 3).Where(b => (taken >> (b - 1) & 1) == 1)];
            Play(dice.Range(15f, 46f), dice.Range(-15f, 60f), dice.Range(-50f, 50f), outs, bases);
            if (yard.Outs < 3 && Engine.INFO_CONTAINER is { isFoul: false, hitResult: HitResult.GroundBall or HitResult.FlyOut })
                Assert.True(bases.Length + 1 == yard.Outs - outs + PlayYard.Runs + OnBase, $"hit {i} lost somebody:\n{string.Join('\n', yard.Notes)}");
            host.Step(600);
            // Whether a fielder may leave the field is looked after a little longer than the play.
            Assert.DoesNotContain(DInvokeManager.Pending, static step => step != "DeactivateCheckOutSide");
        }
        Assert.Empty(errors);
    }

    [Fact]
    public void Whatever_a_fielder_is_to_do_has_a_movement()
    {
        Play(28, -2, -15, 0);
        var field = Engine.DEFENSE_MANAGER;
        Assert.NotNull(field.Ball);
        var errors = new List<string>();
        using var listening = Log.Listen((level, line) => { if (level == LogLevel.Error) errors.Add(line); });
        foreach (var what in Enum.GetValues<FIELD_FORMATION_BEHAVIOUR>())
        {
            var behaviour = new DFieldFormationBehaviour();
            behaviour.Setup(field.GetDPlayer(E_PLAYER_POSITION.ePP_SS)!, what, Vector3.Zero, 1, -1);
            field.ACT_MANAGER.FieldFormationAct(behaviour);
        }
        Assert.Empty(errors);
    }

    /// <summary>The turn once ended while the ball flew, and whoever ran on then was lost.</summary>
    [Fact]
    public void A_play_goes_on_when_one_more_throw_gets_away()
    {
        var field = Engine.DEFENSE_MANAGER;
        Engine.OPTION.SetFlag(Option.Flag.Disable_ThrowError);
        Play(36, 15, 0, 0);
        Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.DefenseBase, MBaseType.Base3);
        Assert.True(field.THROW_MANAGER.IsUnderWay && field.IsEnableTurnEnd());
        field.THROW_MANAGER.Info.IsThrowWide = true;
        while (!field.LOSE_BALL_CATCH_MANAGER.IsBallLoose)
        {
            Assert.False(field.IsEnableTurnEnd());
            host.Step();
        }
    }

    /// <summary>The ball could be thrown about for as long as somebody asked for it.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void When_all_is_over_the_ball_is_thrown_once_more_at_most(bool getsAway)
    {
        var field = Engine.DEFENSE_MANAGER;
        Engine.OPTION.SetFlag(Option.Flag.Disable_ThrowError);
        Play(36, 15, 0, 0);
        int throws = 0;
        for (int i = 0; i < 900; i++)
        {
            bool isThrowing = field.THROW_MANAGER.IsUnderWay;
            if (i % 20 == 0) Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.DefenseBase, i % 40 == 0 ? MBaseType.Base3 : MBaseType.BaseH);
            if (!isThrowing && field.THROW_MANAGER.IsUnderWay)
            {
                throws++;
                field.THROW_MANAGER.Info.IsThrowWide = getsAway;
            }
            host.Step();
        }
        Assert.Equal(1, throws);
    }

    /// <summary>The man with the ball once only looked on.</summary>
    [Fact]
    public void Who_runs_on_after_the_last_throw_can_be_tagged()
    {
        var (field, offense) = (Engine.DEFENSE_MANAGER, Engine.OFFENSE_MANAGER);
        Engine.OPTION.SetFlag(Option.Flag.Disable_ThrowError);
        Play(36, 15, 0, 0);
        Ask();
        Assert.True(field.EndSituationOneMoreThrow);
        Assert.True(host.StepUntil(() => field.IsPlayDone(false, false, MBaseType.None), 5));
        offense.SetBaseRun(offense.GetRunner(0), MBaseType.Base2);
        for (int i = 0; i < 240 && !field.TAG_MANAGER.SetupDone; i++)
        {
            if (i % 20 == 0) Ask();
            host.Step();
        }
        Assert.True(field.TAG_MANAGER.SetupDone);

        static void Ask() => Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.DefenseBase, (int)MBaseType.Base2);
    }

    /// <summary>He once took second base on it.</summary>
    [Fact]
    public void Nobody_moves_up_on_a_foul_fly_that_is_dropped()
    {
        yard.Ready(0, 1);
        host.Step(20);
        yard.Hit(17.4f, 56, 46.8f);
        Engine.INFO_CONTAINER.SetHitBallCatchType(HITBALL_CATCH_TYPE.HardOutfieldFly, HITBALL_CATCH_TYPE.None);
        AIFunc.OnCatchRunnerState(false);
        Assert.Equal(MBaseType.Base1, Engine.OFFENSE_MANAGER.GetRunner(1)!.targetBase);
    }

    /// <summary>They once stood off their bases until the next pitch.</summary>
    [Fact]
    public void Runners_go_back_from_their_leads_while_a_foul_fly_is_chased()
    {
        yard.Ready(0, 1, 3);
        host.Step(20);
        yard.Hit(17.4f, 56, 46.8f);
        RunnerAI[] men = [Engine.OFFENSE_MANAGER.GetRunner(1)!, Engine.OFFENSE_MANAGER.GetRunner(3)!];
        Assert.All(men, static man => Assert.True(Vector3.Distance(man.GetFootStepPos(), Utility.GetBasePos(man.startBase)) > 2));
        Assert.True(host.StepUntil(() => men.All(static man => man.currState == RunnerState.Reach), 2.5f));
    }

    /// <summary>Whoever picks up what he has dropped has the ball, and waits for a new order.</summary>
    [Fact]
    public void An_early_order_is_forgotten_with_the_ball_that_is_dropped()
    {
        var field = Engine.DEFENSE_MANAGER;
        Engine.OPTION.SetFlag(Option.Flag.Always_Fumble);
        yard.Ready(0);
        host.Step(20);
        yard.Hit(28, -2, -15);
        Engine.INFO_CONTAINER.DefenseControlType = MControlType.Player;
        Assert.False(field.USER_CONTROL_MANAGER.OnBaseButton(MBaseType.Base2));
        Assert.True(host.StepUntil(() => field.LOSE_BALL_CATCH_MANAGER.PlayDone, 10));
        host.Step(60);
        Assert.False(field.THROW_MANAGER.SetupDone);
        Assert.Equal(DEFENSE_STATE_TYPE.HaveBall, field.HIT_CATCH_MANAGER.CatchPlayer!.State);
    }

    /// <summary>Where a hit is shown first and then played, he sets off both times.</summary>
    [Fact]
    public void An_infielder_runs_after_a_short_fly_twice_the_same_way()
    {
        Engine.OPTION.AddFlag(Option.Flag.Disable_HitRewind, false);
        var (field, dice) = (Engine.DEFENSE_MANAGER, new Chance(3));
        int runs = 0;
        for (int i = 0; i < 500 && runs < 5; i++)
        {
            yard.Ready(0);
            host.Step(20);
            yard.Hit(dice.Range(33f, 35f), dice.Range(50f, 54f), dice.Range(30f, 42f));
            host.Step(3);
            var runner = Enumerable.Range(1, 9).Select(role => field.GetDPlayer((E_PLAYER_POSITION)role))
                .FirstOrDefault(man => field.FIELD_FORMATION_MANAGER.GetFormationBehaviour(man)?.actionType == FIELD_FORMATION_BEHAVIOUR.Hustle_To_Texas_Fly_Ball);
            if (runner == null) continue;
            runs++;
            var shown = field.FIELD_FORMATION_MANAGER.GetFormationBehaviour(runner)!;
            float clock = field.CurTime;
            Assert.True(host.StepUntil(() => clock > (clock = field.CurTime), 2));
            var played = field.FIELD_FORMATION_MANAGER.GetFormationBehaviour(runner)!;
            Assert.NotSame(shown, played);
            Assert.Equal(shown.actionType, played.actionType);
            Assert.Equal(shown.endTime, played.endTime, 0.001f);
            // His place is that of his hips, and these sway.
            Assert.True(Vector3.Distance(shown.endPos, played.endPos) < 0.2f, $"{shown.endPos} {played.endPos}");
        }
        Assert.Equal(5, runs);
    }

    /// <summary>The throw to first gets away each time. Only where it lets somebody live does the book charge it.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("1", false)]
    public void Nobody_is_blamed_for_the_second_half_of_a_double_play(string bases, bool isError)
    {
        var (throws, judge) = (Engine.DEFENSE_MANAGER.THROW_MANAGER, Engine.DEFENSE_MANAGER.ERROR_JUDGE_MANAGER);
        int charged = 0, plays = 0;
        for (int i = 0; i < 30 && plays < 5; i++)
        {
            yard.Ready(0, [.. bases.Select(static c => c - '0')]);
            host.Step(20);
            yard.Hit(32, -8, -17);
            if (!host.StepUntil(() => throws is { IsUnderWay: true, Info: { TargetBase: MBaseType.Base1, IsRounding: false } } || yard.IsOver, 20) || yard.IsOver) continue;
            // After a dive the throw may be too late anyway.
            if (yard.Outs != bases.Length || isError && !Engine.DEFENSE_MANAGER.TIME_EXPECT_MANAGER.CanBeatBatter) continue;
            throws.Info.IsThrowWide = true;
            Assert.True(host.StepUntil(() => yard.IsOver, 20));
            if (Engine.OFFENSE_MANAGER.GetRunner(0)!.currentBase != MBaseType.Base1) continue;
            plays++;
            if (isError) Assert.False(judge.IsBatterSafe);
            if (judge.IsCostly) charged++;
        }
        Assert.True(plays == 5 && charged == (isError ? plays : 0), $"{charged} of {plays} plays\n{string.Join('\n', yard.Notes)}");
    }

    /// <summary>The hitter stands on first when the throw after a runner gets away: the error is one, and the hit still a hit.</summary>
    [Fact]
    public void A_bad_throw_after_a_runner_takes_no_hit_away()
    {
        var (throws, judge) = (Engine.DEFENSE_MANAGER.THROW_MANAGER, Engine.DEFENSE_MANAGER.ERROR_JUDGE_MANAGER);
        bool isLost = false;
        for (int i = 0; i < 240 && !isLost; i++)
        {
            yard.Ready(0, [1 + i % 2]);
            host.Step(20);
            yard.Hit(36 + i % 9, 10 + i % 8 * 2, i % 2 == 0 ? 4 + i % 17 : -i % 25);
            if (!host.StepUntil(() => SendOn(1 + i % 2, MBaseType.Base2 + i % 2) && throws is { IsUnderWay: true, Info: { TargetBase: MBaseType.Base3 or MBaseType.BaseH, IsRounding: false } } || yard.IsOver, 20) || yard.IsOver) continue;
            bool isOnFirst = Engine.OFFENSE_MANAGER.GetRunner(0)!.currentBase > MBaseType.None;
            throws.Info.IsThrowWide = true;
            Assert.True(host.StepUntil(() => yard.IsOver, 20));
            isLost = isOnFirst && judge.IsOutLost;
            if (isLost) Assert.True(judge.IsBatterSafe);
        }
        Assert.True(isLost);
    }

    /// <summary>He dares too much: from that base he goes on at once.</summary>
    /// <returns>He has left it.</returns>
    static bool SendOn(int index, MBaseType from)
    {
        if (Engine.OFFENSE_MANAGER.GetRunner(index) is not { isOut: false } runner || runner.currentBase != from) return false;
        if (runner.isBaseReach) Engine.OFFENSE_MANAGER.SetBaseRun(runner, from + 1);
        return true;
    }

    /// <summary>He tries for a triple, and the throw gets away. The run was in before, and no longer counted as batted in.</summary>
    [Fact]
    public void A_bad_throw_after_the_batter_adds_no_base_to_his_hit_and_takes_no_run_from_it()
    {
        var (throws, judge) = (Engine.DEFENSE_MANAGER.THROW_MANAGER, Engine.DEFENSE_MANAGER.ERROR_JUDGE_MANAGER);
        bool isLost = false;
        for (int i = 0; i < 1200 && !isLost; i++)
        {
            yard.Ready(0, 2);
            host.Step(20);
            yard.Hit(36 + i % 9, 10 + i % 8 * 2, i % 2 == 0 ? 4 + i % 17 : -i % 25);
            var batter = Engine.OFFENSE_MANAGER.GetRunner(0)!;
            if (!host.StepUntil(() => Engine.OFFENSE_MANAGER.GetRunner(2)!.currentBase == MBaseType.BaseH && SendOn(0, MBaseType.Base2) && throws is { IsUnderWay: true, Info: { TargetBase: MBaseType.Base3, IsRounding: false } } || yard.IsOver, 20) || yard.IsOver) continue;
            if (Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.IsCatchFail()) continue;
            throws.Info.IsThrowWide = true;
            Assert.True(host.StepUntil(() => yard.IsOver, 20));
            isLost = judge.IsOutLost && batter.currentBase == MBaseType.Base3;
            if (isLost) Assert.Equal((MBaseType.Base2, 0), (judge.BatterDue(batter.currentBase), judge.RunsLetIn));
        }
        Assert.True(isLost);
    }

    /// <summary>A run waits at home for the batter, and the second throw of a double play gets away: it counts as batted in, unless he would have been the third out.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void A_run_that_is_home_before_a_bad_throw_to_first_is_not_let_in_by_it(int outs, int letIn)
    {
        var (throws, judge) = (Engine.DEFENSE_MANAGER.THROW_MANAGER, Engine.DEFENSE_MANAGER.ERROR_JUDGE_MANAGER);
        int plays = 0;
        for (int i = 0; i < 120 && plays < 3; i++)
        {
            yard.Ready(outs, 1, 3);
            var batter = Engine.OFFENSE_MANAGER.GetRunner(0)!;
            batter.actor!.actorAttrib.SetPositionStat(ActorAttributeType.R_Default_Speed, 6);
            host.Step(20);
            yard.Hit(36 + i % 4, -6, -6 - i % 5);
            if (!host.StepUntil(() => yard.Outs == outs + 1 && throws is { IsUnderWay: true, Info: { TargetBase: MBaseType.Base1, IsRounding: false } } || yard.IsOver, 20) || yard.IsOver) continue;
            throws.Info.IsThrowWide = true;
            Assert.True(host.StepUntil(() => Engine.DEFENSE_MANAGER.LOSE_BALL_CATCH_MANAGER.SetupDone || yard.IsOver, 20));
            host.StepUntil(() => batter.isBaseReach || yard.IsOver, 20);
            Engine.OFFENSE_MANAGER.SetBaseRun(batter, MBaseType.Base2);
            bool isHome = Engine.OFFENSE_MANAGER.GetRunner(3)!.currentBase == MBaseType.BaseH;
            Assert.True(host.StepUntil(() => yard.IsOver, 20));
            if (!isHome || !judge.IsCostly || !judge.IsOutLost) continue;
            plays++;
            Assert.Equal((1, letIn), (PlayYard.Runs, judge.RunsLetIn));
        }
        Assert.Equal(3, plays);
    }

    [Theory]
    [InlineData("12", 1)]
    [InlineData("123", 1)]
    [InlineData("13", 0)]
    public void Where_two_can_be_put_out_a_middle_infielder_throws_to_second(string bases, int outs)
    {
        int plays = 0;
        for (int i = 0; i < 12; i++)
        {
            yard.Ready(outs, [.. bases.Select(static c => c - '0')]);
            // So slow that there is time for the second out.
            Engine.OFFENSE_MANAGER.GetRunner(0)!.actor!.actorAttrib.SetPositionStat(ActorAttributeType.R_Default_Speed, 5);
            host.Step(20);
            yard.Hit(33, -8, i % 2 == 0 ? 12 : -20);
            Assert.True(host.StepUntil(() => yard.IsOver, 20));
            // From the ground he throws where he can, and one who has fumbled the ball takes the out that is sure.
            if (yard.Notes[0].Text.EndsWith("Dynamic") || yard.Notes[0].Text.EndsWith("Fumble")) continue;
            plays++;
            Assert.Contains("Base2", yard.Notes.Find(static note => note.Text.Contains("throws to") || note.Text.Contains("runs to")).Text);
        }
        Assert.True(plays >= 3);
    }

    [Theory]
    [InlineData(2.5f, E_PLAYER_POSITION.ePP_SS)]
    [InlineData(1.5f, E_PLAYER_POSITION.ePP_3B)]
    public void Who_has_thrown_covers_a_base_that_he_has_much_nearer_than_its_man(float nearer, E_PLAYER_POSITION expected)
    {
        yard.Ready(0);
        var field = Engine.DEFENSE_MANAGER;
        var third = Utility.GetBasePos(MBaseType.Base3);
        field.GetDPlayer(E_PLAYER_POSITION.ePP_3B)!.SetPosition(third - 6 * Vector3.UnitZ);
        var thrower = field.GetDPlayer(E_PLAYER_POSITION.ePP_SS)!;
        thrower.SetPosition(third + (6 - nearer) * Vector3.UnitZ);
        host.Step(1);
        (field.THROW_MANAGER.Info.Player, field.THROW_MANAGER.Info.TargetBase, field.THROW_MANAGER.SetupDone) = (thrower, MBaseType.Base1, true);
        field.FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Throw_Ball_Start);
        Assert.Equal(expected, field.FIELD_FORMATION_MANAGER.GetBaseOwner(MBaseType.Base3, false)!.DefenseRole);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_dropped_third_strike_is_mostly_thrown_to_first(bool getsAway, bool manOnSecond)
    {
        int outs = 0;
        for (int i = 0; i < 9; i++)
        {
            yard.Ready(0, manOnSecond ? [2] : []);
            host.Step(110);
            yard.DropThirdStrike(getsAway);
            Assert.True(host.StepUntil(() => yard.IsOver, 20));
            if (yard.Notes.Exists(static note => note.Text == "ePP_BATTER is out")) outs++;
        }
        Assert.True(outs > 4, $"{outs} of 9\n{string.Join('\n', yard.Notes)}");
    }

    [Fact]
    public void Thieves_and_pick_offs_end_with_a_man_on_base_or_out()
    {
        Engine.OPTION.SetFlag(Option.Flag.Disable_ThrowError);
        for (int from = 1; from <= 3; from++)
        {
            yard.Steals = from;
            yard.Ready(0, from);
            host.Step(116);
            yard.CatchPitch();
            Assert.True(host.StepUntil(() => yard.IsOver, 20), $"steal from {from}");
            Assert.Equal(1, yard.Outs + PlayYard.Runs + OnBase);

            yard.Steals = 0;
            yard.Ready(0, from);
            host.Step(20);
            yard.PickOff((MBaseType)from);
            Assert.True(host.StepUntil(() => yard.IsOver, 20), $"pick-off at {from}");
            Assert.Equal(1, yard.Outs + OnBase);
            Assert.Contains(yard.Notes, static note => note.Text.Contains("is tagged"));
        }
    }

    /// <summary>The first baseman catches the ball beside the bag and only has to step on it.</summary>
    [Fact]
    public void A_thief_who_is_not_back_after_a_caught_liner_is_out_without_a_tag()
    {
        yard.Steals = 1;
        for (int i = 0; i < 5; i++)
        {
            yard.Ready(0, 1);
            host.Step(98);
            yard.Hit(44, 4, 42);
            Assert.True(host.StepUntil(() => yard.IsOver, 20));
            Assert.True(yard.Outs == 2 && !yard.Notes.Exists(static note => note.Text.Contains("is tagged")), string.Join('\n', yard.Notes));
        }
    }

    /// <summary>An ordinary lead is safe, a careless one a gamble.</summary>
    [Theory]
    [InlineData(MBaseType.Base1)]
    [InlineData(MBaseType.Base2)]
    [InlineData(MBaseType.Base3)]
    public void Who_has_gone_too_far_is_sometimes_picked_off(MBaseType place)
    {
        const int tries = 40;
        Assert.Equal(0, PickedOff(isCareless: false));
        Assert.InRange(PickedOff(isCareless: true), 2, tries / 2);

        int PickedOff(bool isCareless)
        {
            int outs = 0;
            for (int i = 0; i < tries; i++)
            {
                yard.Ready(0, (int)place);
                Engine.INFO_CONTAINER.SetRunnerOverLead(E_PLAYER_POSITION.ePP_BATTER + (int)place, isCareless);
                host.Step(20);
                yard.PickOff(place);
                Assert.True(host.StepUntil(() => yard.IsOver, 20));
                outs += yard.Outs;
            }
            return outs;
        }
    }

    /// <summary>Into a sure out, if somebody wants it: another runner may gain by it.</summary>
    [Fact]
    public void A_runner_may_be_sent_on_while_an_infielder_has_the_ball()
    {
        Engine.OPTION.SetFlag(Option.Flag.Disable_ThrowError);
        yard.Ready(0, 1, 3);
        host.Step(20);
        yard.PickOff(MBaseType.Base1);
        var runner = Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_3B)!;
        Assert.True(host.StepUntil(() => Engine.DEFENSE_MANAGER.BallHavePlayer == E_PLAYER_POSITION.ePP_1B && runner.isBaseReach, 5));
        AIFunc.IsEnableRunManual(MBaseType.BaseH, true);
        Assert.Equal(RunDirection.RunToH, runner.runState);
    }

    [Fact]
    public void A_pick_off_goes_wide_as_often_as_any_throw()
    {
        const int tries = 400, wide = 50;
        yard.Ready(0, 1);
        var pitcher = Engine.GetDPlayer(E_PLAYER_POSITION.ePP_P)!;
        pitcher.Throw_Wide_Probability = wide;
        Assert.InRange(Wide(DEFENSE_STATE_TYPE.PitcherHold), tries * 0.4, tries * 0.6);
        Assert.InRange(Wide(DEFENSE_STATE_TYPE.HaveBall), tries * 0.4, tries * 0.6);

        int Wide(DEFENSE_STATE_TYPE state)
        {
            pitcher.State = state;
            var plays = Engine.DEFENSE_MANAGER.TIME_EXPECT_MANAGER;
            int count = 0;
            for (int i = 0; i < tries; i++)
            {
                plays.ExpectTime_Simple(pitcher, MBaseType.None);
                if (plays.GetExpectDefense(MBaseType.Base1)!.ThrowError) count++;
            }
            return count;
        }
    }

    [Fact]
    public void A_batter_runs_past_the_runner_who_waits_on_first_for_a_fly()
    {
        yard.Ready(0, 1);
        host.Step(20);
        yard.Hit(37, 36, 5);
        float nearest = float.MaxValue;
        Assert.True(host.StepUntil(() =>
        {
            var (batter, runner) = (Engine.OFFENSE_MANAGER.GetRunner(0)!, Engine.OFFENSE_MANAGER.GetRunner(1)!);
            nearest = MathF.Min(nearest, Vector3.Distance(batter.GetFootStepPos(), runner.GetFootStepPos()));
            return yard.IsOver;
        }, 20));
        Assert.InRange(nearest, 0, 2);
    }

    [Fact]
    public void The_batter_runs_through_first_base_on_a_fly_too()
    {
        yard.Ready(0, 1, 2, 3);
        host.Step(20);
        yard.Hit(36.9f, 47.1f, -5.7f);
        float farthest = 0, line = Utility.GetBasePos(MBaseType.Base1).Length();
        Assert.True(host.StepUntil(() =>
        {
            var batter = Engine.OFFENSE_MANAGER.GetRunner(0)!;
            if (!batter.isOut) farthest = MathF.Max(farthest, Vector3.Dot(batter.GetFootStepPos(), Utility.GetBasePos(MBaseType.Base1)) / line - line);
            return yard.IsOver;
        }, 20));
        Assert.InRange(farthest, 3, 12);
    }

    /// <summary>It could still be caught at the fence.</summary>
    [Fact]
    public void On_a_home_run_the_runner_sets_off_when_the_ball_is_far_out()
    {
        yard.Ready(0, 1);
        host.Step(20);
        yard.Hit(41, 32, -42);
        Assert.Equal(HitResult.Homerun, Engine.INFO_CONTAINER.hitResult);
        Assert.True(host.StepUntil(() => Engine.OFFENSE_MANAGER.GetRunner(1)!.currState == RunnerState.Run, 5));
        Assert.InRange(Engine.DEFENSE_MANAGER.BallPos().Length(), 65, 75);
    }

    /// <summary>The play is at first: nobody waits on second until the runner has slid into him.</summary>
    [Fact]
    public void A_fielder_without_a_play_leaves_second_base_to_the_runner()
    {
        yard.Ready(2, 1);
        host.Step(20);
        yard.Hit(29.2f, -40, -38);
        int together = 0;
        Assert.True(host.StepUntil(() =>
        {
            var runner = Engine.OFFENSE_MANAGER.GetRunner(1)!.GetFootStepPos();
            if (Array.Exists(Engine.DEFENSE_MANAGER.DefensePlayer, man => man != null && Vector3.Distance(man.FootStepPos, runner) < 0.45f)) together++;
            return yard.IsOver;
        }, 20));
        Assert.InRange(together, 0, 10);
    }

    /// <summary>One body's width, for longer than two take to pass each other.</summary>
    [Fact]
    public void Hardly_ever_do_two_fielders_stand_in_one_place()
    {
        const int plays = 300, mostTicks = 12;
        var dice = new Chance(10);
        var meetings = new List<string>();
        for (int i = 0; i < plays; i++)
        {
            int outs = dice.Range(0, 3), taken = dice.Range(0, 8);
            int[] bases = [.. Enumerable.Range(1, 3).Where(b => (taken >> (b - 1) & 1) == 1)];
            var (speed, up, side) = (dice.Range(25f, 50f), dice.Range(-25f, 40f), dice.Range(-44f, 44f));
            yard.Ready(outs, bases);
            host.Step(20);
            yard.Hit(speed, up, side);
            var together = new Dictionary<(int, int), int>();
            Assert.True(host.StepUntil(() =>
            {
                for (int one = 1; one <= 9; one++)
                    for (int other = one + 1; other <= 9; other++)
                        if (Vector3.Distance(Place(one), Place(other)) < 0.45f)
                            together[(one, other)] = together.GetValueOrDefault((one, other)) + 1;
                return yard.IsOver;
            }, 20));
            if (together.FirstOrDefault(static pair => pair.Value > mostTicks) is { Value: > 0 } met)
                meetings.Add(FormattableString.Invariant($"{speed:f1} {up:f1} {side:f1}, {outs} out, on {string.Concat(bases)}: {met.Key} for {met.Value} ticks"));
        }
        Assert.True(meetings.Count <= plays / 300, $"{meetings.Count} of {plays}\n{string.Join('\n', meetings)}");

        static Vector3 Place(int man) => Engine.DEFENSE_MANAGER.GetDPlayer((E_PLAYER_POSITION)man)!.FootStepPos;
    }

    /// <summary>To others a liner gets by, a ball drops out of the glove, a throw goes wide.</summary>
    [Theory]
    [InlineData(ActorSpecialAttributeType.D_LineDriveCatch, 45, 3, 0, E_PLAYER_POSITION.ePP_P)]
    [InlineData(ActorSpecialAttributeType.D_DivingCatch, 40, 3, -28, E_PLAYER_POSITION.ePP_3B)]
    [InlineData(ActorSpecialAttributeType.D_DivingCatch, 37, 20, 25, E_PLAYER_POSITION.ePP_RF)]
    [InlineData(ActorSpecialAttributeType.D_HomerunFenceCatch, 42.7f, 39.6f, -21.1f, E_PLAYER_POSITION.ePP_LF)]
    [InlineData(ActorSpecialAttributeType.D_RunningThrow, 37, -2.6f, -16.3f, E_PLAYER_POSITION.ePP_SS)]
    public void Who_has_learned_a_play_needs_no_luck(ActorSpecialAttributeType learned, float speed, float up, float side, E_PLAYER_POSITION role)
    {
        var field = Engine.DEFENSE_MANAGER;
        bool isLiner = role is E_PLAYER_POSITION.ePP_P or E_PLAYER_POSITION.ePP_3B;
        yard.Ready(0);
        Assert.InRange(Failures(), 1, 100);
        field.GetDPlayer(role)!.GetActor()!.actorAttrib.AddSpecialAttrib(learned);
        Assert.Equal(0, Failures());

        int Failures()
        {
            int failures = 0;
            for (int i = 0; i < 100; i++)
            {
                yard.Ready(0);
                host.Step(20);
                yard.Hit(speed, up, side);
                var plan = field.HIT_CATCH_MANAGER;
                bool isHis = plan.CatchPlayerRole == role;
                if (learned == ActorSpecialAttributeType.D_RunningThrow)
                {
                    isHis &= plan.MotionData is { RunMotion: (int)HIT_CATCH_RUN_MOTION_TYPE.Running };
                    host.StepUntil(() => field.THROW_MANAGER.SetupDone || yard.IsOver, 20);
                }
                if (isLiner ? !isHis || !plan.Info!.IsLinedrive : isHis && (plan.IsCatchFail() || field.THROW_MANAGER is { SetupDone: true, Info.IsThrowWide: true })) failures++;
            }
            return failures;
        }
    }

    [Fact]
    public void Only_who_has_learned_it_picks_up_slow_rollers_with_his_bare_hand()
    {
        yard.Ready(0);
        Assert.Equal(0, BareHands(18.4f, 8.3f, -36));
        Engine.DEFENSE_MANAGER.GetDPlayer(E_PLAYER_POSITION.ePP_3B)!.GetActor()!.actorAttrib.AddSpecialAttrib(ActorSpecialAttributeType.D_BareHandCatch);
        Assert.InRange(BareHands(18.4f, 8.3f, -36), 10, 50);
        Assert.Equal(0, BareHands(28, -5.2f, -41.1f));

        int BareHands(float speed, float up, float side)
        {
            int count = 0;
            for (int i = 0; i < 50; i++)
            {
                yard.Ready(0);
                host.Step(20);
                yard.Hit(speed, up, side);
                if (Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.IsHandCatchMotion()) count++;
            }
            return count;
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_thief_has_his_base_for_himself(int from)
    {
        yard.Steals = from;
        for (int i = 0; i < 5; i++)
        {
            yard.Ready(0, from);
            host.Step(116);
            yard.CatchPitch();
            Assert.True(host.StepUntil(() => yard.IsOver, 20));
            var thief = Engine.OFFENSE_MANAGER.GetRunner(from)!.GetFootStepPos();
            Assert.DoesNotContain(Engine.DEFENSE_MANAGER.DefensePlayer, man => Vector3.Distance(man!.FootStepPos, thief) < 0.6f);
        }
    }
}
