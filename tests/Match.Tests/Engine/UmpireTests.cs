/*
 * Drives the four umpires through judgement events and reads from their animators which sign they
 * show. The constructor creates them, resets them and lets a second pass, so each test starts with
 * umpires at their places. Without a match, Pass has to send the FixedUpdate event after each step
 * of the host. Shown turns the current state of an animator back into its name. One test plays a
 * real match instead and compares the signs with the recorded results.
 */
using System.Numerics;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

/// <summary>Four umpires with the motions of the game. Their signs have to match the calls that the match has recorded.</summary>
public sealed class UmpireTests : MatchTest
{
    /// <summary>
    /// Plate is also the first of four consecutive roles: the constructor adds 0 to 3 to it for the
    /// name and the animations of each umpire.
    /// </summary>
    const E_PLAYER_POSITION Plate = E_PLAYER_POSITION.ePP_JUDGE_H, Second = E_PLAYER_POSITION.ePP_JUDGE_2B;

    static JudgeManager Umpires => Engine.JUDGE_MANAGER;

    public UmpireTests()
    {
        TestTables.Load();
        Engine.Initialize();
        for (int i = 0; i < 4; i++)
        {
            var umpire = new SceneObject($"{Plate + i}");
            umpire.Add<Animator>().Controller = ResourceCaching.FindDefaultAnimation((int)Plate + i);
            Engine.Init_Judge(i, umpire);
        }
        Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.Reset);
        Pass(1);
    }

    /// <summary>
    /// A second has 60 ticks, so Pass(1.5f) makes 90 of them.
    /// </summary>
    void Pass(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
        {
            host.Step();
            Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.FixedUpdate);
        }
    }

    /// <summary>
    /// The animator only knows the hash of its state. The path with the same hash is looked up in
    /// the controller, and its last part after a dot is the name.
    /// </summary>
    static string Shown(E_PLAYER_POSITION role)
    {
        var animator = Umpires.GetJudge(role)!.playerObject!.Get<Animator>()!;
        int hash = animator.CurrentState().FullHash;
        return animator.Controller!.StatePaths.First(path => PathHash.Of(path) == hash).Split('.')[^1];
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.4f)]
    [InlineData(-0.4f)]
    public void People_who_leave_the_field_pass_an_umpire_at_arm_s_length(float aside)
    {
        var umpire = Umpires.GetJudge(Second)!.GetPos();
        // The walker starts 6 m away and covers 14 m in 240 ticks at 3.5 m/s, so he gets well past
        // the umpire. Step adds the detour to his straight way.
        var at = umpire + new Vector3(aside, 0, 6);
        float nearest = float.MaxValue;
        for (int i = 0; i < 240; i++)
        {
            at += WayRound.Step(at, -Vector3.UnitZ) - Vector3.UnitZ * (3.5f / 60);
            nearest = MathF.Min(nearest, Vector3.Distance(at, umpire));
        }
        Assert.InRange(nearest, 0.7f, 1.2f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.4f)]
    [InlineData(-0.4f)]
    public void An_umpire_steps_out_of_the_way_of_a_running_fielder(float aside)
    {
        var umpire = Umpires.GetJudge(Second)!;
        // Here the runner keeps to his straight line, from 8 m before the umpire to 12 m behind
        // him, and the umpire gives way. His position is therefore read again in each tick.
        Vector3 at = umpire.GetPos() + new Vector3(aside, 0, -8), end = at + new Vector3(0, 0, 20);
        float nearest = float.MaxValue;
        for (; at.Z < end.Z; at.Z += 6f / 60)
        {
            WayRound.Clear(at, end);
            nearest = MathF.Min(nearest, Vector3.Distance(at, umpire.GetPos()));
        }
        Assert.InRange(nearest, 0.7f, 1.2f);
    }

    [Theory]
    [InlineData(TurnResult.Strike, "Strike")]
    [InlineData(TurnResult.StrikeOut, "Strike_Three")]
    [InlineData(TurnResult.Ball, "Ball")]
    [InlineData(TurnResult.BaseOnBalls, "Ball")]
    [InlineData(TurnResult.HitByPitch, "Ball")]
    [InlineData(TurnResult.Foul, "Foul")]
    [InlineData(TurnResult.Foul, "Foul", 130)]
    [InlineData(TurnResult.IntentionalWalk, "SET")]
    public void The_plate_umpire_calls_a_pitch_as_it_was_recorded(TurnResult result, string sign, float angle = 0)
    {
        Engine.INFO_CONTAINER.LHValue = angle;
        // The umpire first needs time to take up his stance. After an intentional walk he is still
        // in it, which is the state SET.
        Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.PitcherThrowWait);
        Pass(1.5f);
        // The event carries no result, so the result has to be in the container before the event
        // is sent.
        Engine.INFO_CONTAINER.turnResult = result;
        Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.TurnResult);
        Pass(0.5f);
        Assert.Equal(sign, Shown(Plate));
    }

    [Fact]
    public void In_a_match_every_pitch_is_called_as_it_is_recorded()
    {
        var match = new Match.WatchedMatch(host, 3, 3103, 3203, 220001);
        // TurnResult.Max stands for a turn from which no call is expected.
        var (before, booked, calls) = (Match.GameStateType.None, TurnResult.Max, 0);
        HashSet<string> seen = [];
        while (match.Match.gameInfo.inning < 4 && match.Failure == null)
        {
            match.Step();
            var state = match.Match.GetGameState();
            // Signs are collected from the start of the throw until the turn is over, since a sign
            // may be gone again by then.
            if (state == Match.GameStateType.ThrowStart) seen.Clear();
            seen.Add(Shown(Plate));
            // If a runner is on his way home, the umpire watches him and makes no call.
            if (state == Match.GameStateType.TurnEnd && before != state)
                booked = Engine.INFO_CONTAINER.IsStealState() || Engine.OFFENSE_MANAGER.GetRunner(3) != null ? TurnResult.Max : Engine.INFO_CONTAINER.turnResult;
            // A turn is over in the first tick after TurnEnd. The previous state has to be stored
            // before the continue below, or the next change would be missed.
            bool isOver = before == Match.GameStateType.TurnEnd && before != state;
            before = state;
            if (!isOver || booked switch
                {
                    TurnResult.Strike => "Strike",
                    TurnResult.StrikeOut => "Strike_Three",
                    TurnResult.Ball or TurnResult.BaseOnBalls or TurnResult.HitByPitch => "Ball",
                    _ => null,
                } is not { } call) continue;
            // Stances and other motions are ignored. Of the real calls, exactly the expected one
            // may have been shown.
            Assert.Equal([call], seen.Intersect(["Strike", "Strike_Three", "Ball", "Foul", "Out", "Safe"]));
            calls++;
        }
        Assert.Null(match.Failure);
        // Three innings have to yield enough calls, otherwise the loop could pass without
        // comparing anything.
        Assert.True(calls > 40);
    }

    [Fact]
    public void A_call_stands_until_the_next_pitch()
    {
        Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.BaseJudgement, MBaseType.Base2, true);
        Pass(0.4f);
        // Even with this flag set, the end of the turn must not take the sign from the umpire at
        // second, while his colleague at third stays in his basic stance.
        Umpires.need_Additional_Rotate_Behav = true;
        Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.TurnEnd);
        Pass(0.1f);
        Assert.Equal(("Out", "JD_basic"), (Shown(Second), Shown(E_PLAYER_POSITION.ePP_JUDGE_3B)));
        Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.BaseJudgement, MBaseType.Base3, false);
        Pass(0.4f);
        Assert.Equal("Safe", Shown(E_PLAYER_POSITION.ePP_JUDGE_3B));
        // A runner who has slid into a base asks for time as soon as he is up.
        Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.TimeSign, MBaseType.Base3);
        Pass(0.4f);
        Assert.Equal("Time", Shown(E_PLAYER_POSITION.ePP_JUDGE_3B));
    }

    [Fact]
    public void An_umpire_walks_to_his_place_and_stays_there()
    {
        var judge = Umpires.GetJudge(Second)!;
        Assert.Equal(new Vector3(7, 0, 50), judge.GetPos());
        judge.isInside = true;
        // He stands still for the first half second, is under way after one and a half, and has
        // arrived exactly after two and a half, with no action left in his list.
        judge.SetActList(JUDGEMENT_ACTION_TYPE.Move, true, 0, 2, 3, judge.GetPos(), new Vector3(0.9f, 0, 34), 0);
        Pass(0.5f);
        Assert.Equal(50, judge.GetPos().Z);
        Pass(1);
        Assert.InRange(judge.GetPos().Z, 36, 48);
        Pass(1);
        Assert.Equal(new Vector3(0.9f, 0, 34), judge.GetPos());
        Assert.Empty(judge.ActList);
    }

    [Fact]
    public void Events_for_umpires_pass_without_umpires()
    {
        // Initialising again, without Init_Judge, leaves the engine with no umpires.
        Engine.Initialize();
        // There is nothing to assert: the test fails if any pair of event and base throws,
        // including None and Max.
        foreach (var type in Enum.GetValues<JUDGE_EVENT_TYPE>())
            for (var at = MBaseType.None; at <= MBaseType.Max; at++) Engine.EVENT_MANAGER.OnEvent_Judgement(type, at, at == MBaseType.Base1);
    }
}
