/*
 * Checks the shared state of the play engine: planned steps, control of the clubs, steal records,
 * player values, actors and loose parts such as helmets. The constructor loads the tables,
 * initializes the engine and switches the defence to play, because planned steps run only while
 * play is on. Run moves the defence clock by whole ticks, while the loose parts move with the
 * steps of the host. The tests act on the engine's static managers, so state left by one step of a
 * test is there for the next.
 */
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

/// <summary>What all parts of the play engine use: the planned steps of a play, its record, and the values of a player.</summary>
public sealed class EngineCoreTests : MatchTest
{
    readonly DefenseManager defense;

    public EngineCoreTests()
    {
        TestTables.Load();
        Engine.Initialize();
        defense = Engine.DEFENSE_MANAGER;
        defense.SetPlay(true);
    }

    /// <summary>
    /// The numbers in the tests fit a tick of 1/60 s, so 30 ticks make half a second.
    /// </summary>
    void Run(int ticks)
    {
        for (int i = 0; i < ticks; i++) defense.DUpdate(true);
    }

    [Fact]
    public void Steps_of_a_play_come_at_their_time_even_if_the_clock_is_set_back()
    {
        var done = new List<string>();
        // The name is noted before the follow-up runs, so a step that plans another one stands
        // before it in the list.
        void Plan(string name, float delay, Action? then = null) => DInvokeManager.Invoke(name, _ => { done.Add(name); then?.Invoke(); }, delay);

        Plan("at once", 0);
        // Even a step without delay waits for the next tick and doesn't run inside the call that
        // plans it.
        Assert.Empty(done);
        // The link is planned while the tick is already working through its steps. With its
        // negative delay it still runs in that same tick.
        Plan("chain", 0, () => Plan("link", -1));
        Run(1);
        Assert.Equal(["at once", "chain", "link"], done);
        Assert.False(DInvokeManager.IsInvoking("chain"));

        done.Clear();
        // A name is no unique key: both steps called "twice" are kept and both run. One tick has
        // passed, so they are due at 1/60 + 0.5 = 0.517 s, and 29 more ticks reach only 0.5 s.
        Plan("twice", 0.5f);
        Plan("twice", 0.5f);
        Plan("never", 0.5f);
        DInvokeManager.RemoveInvoke("never");
        Run(29);
        Assert.Empty(done);
        // While play is off, updates neither run steps nor lose them. These 60 ticks would
        // otherwise be more than enough.
        defense.SetPlay(false);
        Run(60);
        Assert.Empty(done);
        // After the clock has been set back, steps still wait for their old time, which is 0.52 s here.
        defense.SetPlay(true);
        defense.OnHold_Event();
        Run(30);
        Assert.Empty(done);
        Run(1);
        Assert.Equal(["twice", "twice"], done);

        Plan("lost", 1);
        // A reset drops what is planned. The 90 ticks after it make 1.5 s, well past the delay of
        // 1 s.
        defense.Reset();
        Run(90);
        Assert.DoesNotContain("lost", done);
    }

    /// <summary>
    /// The first three flags of the setup call concern the defence and the last three the offence.
    /// With all three set the computer has control, and the auto flag alone gives control to
    /// nobody. A club run by the computer still counts as controlled by this client.
    /// </summary>
    [Theory]
    [InlineData(true, false, false, MControlType.Player)]
    [InlineData(true, true, true, MControlType.AI)]
    [InlineData(false, true, false, MControlType.AI)]
    [InlineData(false, false, true, MControlType.None)]
    public void A_club_is_controlled_by_its_user_the_computer_or_nobody(bool user, bool computer, bool auto, MControlType expected)
    {
        Engine.EVENT_MANAGER.OnSetup_ControlType(user, computer, auto, !user, false, false);
        Assert.Equal(expected, Engine.INFO_CONTAINER.DefenseControlType);
        Assert.Equal(user ? MControlType.None : MControlType.Player, Engine.INFO_CONTAINER.OffenseControlType);
        Assert.Equal(expected != MControlType.None, defense.IsMyClientControl());
    }

    [Fact]
    public void Steals_can_be_found_by_runner_and_by_base()
    {
        var info = Engine.INFO_CONTAINER;
        Assert.False(info.IsStealState());
        info.SetStealType(E_PLAYER_POSITION.ePP_RUNNER_3B, RunnerLeadState.Steal);
        info.SetStealDelayTime(E_PLAYER_POSITION.ePP_RUNNER_3B, 0.4f);
        // A steal by the batter is recorded without an error but makes no base a target, which the
        // check of first base below shows.
        info.SetStealType(E_PLAYER_POSITION.ePP_BATTER, RunnerLeadState.Steal);
        Assert.True(info.IsStealState() && info.GetIsStealTarget(MBaseType.BaseH) && info.GetIsSteal(StealType.Base3ToBaseH) && info.OnReserveSteal(MBaseType.BaseH));
        Assert.False(info.GetIsStealTarget(MBaseType.Base1) || info.GetIsStealTarget(MBaseType.Base2) || info.GetIsStealTarget(MBaseType.Relay));
        Assert.Equal(0.4f, info.GetStealDelayTime(StealType.Base3ToBaseH));
        // Steal types outside the range, here -1 and Max, give None and 0 instead of an exception.
        Assert.Equal((RunnerLeadState.None, 0), (info.GetRunnerStealType((StealType)(-1)), info.GetStealDelayTime(StealType.Max)));
        info.ResetStealInfo();
        Assert.False(info.IsStealState());

        info.SetRunnerOverLead(E_PLAYER_POSITION.ePP_RUNNER_2B, true);
        // Passing false doesn't clear an over-lead that has been set, so the flag stays true.
        info.SetRunnerOverLead(E_PLAYER_POSITION.ePP_RUNNER_2B, false);
        Assert.True(info.GetIsOverLead(E_PLAYER_POSITION.ePP_RUNNER_2B));

        info.SetHitBallCatchType(HITBALL_CATCH_TYPE.EasyOutfieldFly_Long, HITBALL_CATCH_TYPE.None);
        // The second argument carries the first decision along. It was None in the first call, so
        // that call's type became the first decision, and handing it back here keeps it although
        // the present type changes.
        info.SetHitBallCatchType(HITBALL_CATCH_TYPE.OutfieldHit_Long, info.hitBallCatchType_FirstDecision);
        Assert.Equal(HITBALL_CATCH_TYPE.EasyOutfieldFly_Long, info.hitBallCatchType_FirstDecision);
    }

    [Fact]
    public void A_fielder_is_worse_where_he_has_never_played()
    {
        // Position 1 stands for a man at home in his role and 0 for one who has never played it.
        // The ratio goes to the attributes between the two bounds, in the order of the enum. The
        // throw speed is left out because it follows from the value in km/h, divided by 3.6.
        static ActorAttribute Make(float position, float ratio)
        {
            var made = new ActorAttribute();
            made.SetPositionStat(ActorAttributeType.D_Position, position);
            for (var type = ActorAttributeType.Safe_Zone_Speed; type <= ActorAttributeType.B_ChaseAccelRate; type++)
                if (type != ActorAttributeType.Base_Throw_Speed) made.SetAttrib(type, ratio);
            return made;
        }

        var (at_home, astray, best) = (Make(1, 0.5f), Make(0, 0.5f), Make(1, 1.5f));
        Assert.True(astray.GetAttrib(ActorAttributeType.Safe_Zone_Speed) < at_home.GetAttrib(ActorAttributeType.Safe_Zone_Speed));
        Assert.Equal(0, astray.GetAttrib(ActorAttributeType.Dynamic_Zone_Chance));
        Assert.Equal(DefaultDefenderTBL.GetData(DefaultDefenderData.DefensePositionPenalty_Zero_Fumble), astray.GetAttrib(ActorAttributeType.EasyCatch_Fumble_Probability));
        Assert.True(at_home.GetAttrib(ActorAttributeType.Tough_Zone_Speed) >= at_home.GetAttrib(ActorAttributeType.Safe_Zone_Speed));
        Assert.Equal(at_home.GetAttrib(ActorAttributeType.Base_Throw_Speed_KPH) / 3.6f, at_home.GetAttrib(ActorAttributeType.Base_Throw_Speed), 3);
        // Ratios above 1 are capped: 1.5 gives the same values as 1.
        Assert.Equal(Make(1, 1).attributeValue, best.attributeValue);
        Assert.Equal(0, best.GetAttrib(ActorAttributeType.R_Default_LeadDistance));
    }

    [Fact]
    public void A_player_keeps_his_actor_and_the_other_club_has_its_own()
    {
        // Club and id together identify a player. Entering the same pair again returns the
        // existing actor with his new role, while the same id in the other club gives another
        // actor. The role TOTAL is refused with null.
        static Actor? Enter(bool isHome, int id, E_PLAYER_POSITION role, SceneObject? body = null) =>
            Engine.CreateActor(isHome, id, body, role, false, 0, new PlayerAnimation(""), 1, id, id);

        var fielder = Enter(true, 7, E_PLAYER_POSITION.ePP_SS);
        Engine.SetupAI(fielder);
        Assert.Same(fielder, Engine.GetActor(E_PLAYER_POSITION.ePP_SS));
        Assert.Same(fielder, Enter(true, 7, E_PLAYER_POSITION.ePP_2B));
        // A player is found by his present role, not by the role in which he came into the game.
        Assert.Null(Engine.GetActor(E_PLAYER_POSITION.ePP_SS));
        Assert.Same(fielder, Engine.GetActor(E_PLAYER_POSITION.ePP_2B));
        Assert.NotSame(fielder, Enter(false, 7, E_PLAYER_POSITION.ePP_2B));
        Assert.Null(Enter(true, 8, E_PLAYER_POSITION.TOTAL));
        Assert.Null(Engine.GetActor(E_PLAYER_POSITION.ePP_RUNNER_1B));
        Assert.Null(Engine.GetActor(E_PLAYER_POSITION.ePP_JUDGE_H));
        Engine.Destroy();
        Assert.Null(Engine.GetActor(E_PLAYER_POSITION.ePP_2B));
    }

    /// <summary>
    /// The first height is the one from which the part is dropped, so it is never seen as a top.
    /// With four bounds three tops follow, at 0.4, 0.2 and 0.2 m, and with one bound the part stays
    /// down at once.
    /// </summary>
    [Theory]
    [InlineData(4, new[] { 1.6f, 0.4f, 0.2f, 0.2f })]
    [InlineData(1, new[] { 1.6f })]
    public void A_helmet_bounces_on_the_ground_and_a_cap_doesn_t(int bounds, float[] tops)
    {
        var owner = new SceneObject("somebody");
        var part = LooseParts.Take(owner, "shell")!;
        part.SetBoundCount(bounds);
        part.DirectDetach(1, 1.6f, 2, 0.5f, 0, 0);
        var seen = new List<float>();
        float last = float.MaxValue;
        bool rises = false;
        for (int i = 0; i < 400; i++)
        {
            host.Step();
            float now = part.Object.Position.Y;
            // A top is the last height before the part sinks again after rising. The start value
            // of last keeps the first step from counting as a rise.
            if (rises && now < last) seen.Add(last);
            rises = now > last;
            last = now;
        }
        Assert.Equal(0.1f, part.Object.Position.Y, 3);
        Assert.Equal(tops.Length - 1, seen.Count);
        for (int i = 0; i < seen.Count; i++) Assert.Equal(tops[i + 1], seen[i], 0.03f);
        Assert.True(part.Object.Position.X is > 1.4f and < 2);

        Assert.False(Engine.ADDITIONAL_OBJECT_MANAGER.Flushed);
        Engine.ADDITIONAL_OBJECT_MANAGER.Flush();
        Assert.False(part.IsAlive);
    }

    [Theory]
    [InlineData("cap")]
    [InlineData("helmet")]
    [InlineData("shell")]
    [InlineData("mask")]
    [InlineData("bat")]
    public void A_lost_cap_helmet_mask_or_bat_is_visible_on_the_ground(string shape)
    {
        // Single fails both when no shape is active and when several are, so exactly the requested
        // one may be visible.
        var part = LooseParts.Take(new SceneObject("somebody"), shape)!;
        Assert.Equal(shape, Assert.Single(part.Object.GetBelow<Looks>()!.Object.Children, static o => o.Active).Get<Worn>()!.shape);
        Engine.ADDITIONAL_OBJECT_MANAGER.Flush();
    }
}
