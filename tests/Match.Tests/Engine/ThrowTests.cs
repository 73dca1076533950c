/*
 * Checks that planned throws agree with the flight of the ball, and that a fielder picks the right
 * base and motion. The flight tests let the engine's throw manager fill in direction, angle and
 * speed, pass these to a BallYard, and ask the ball where it is at the planned time. The other
 * tests build a fielder with a known arm through Fielder and call DThrowFunc directly. The
 * constructor initialises the engine before the yard is created, and the tests read the manager's
 * results only after a Calc call.
 */
using System.Numerics;
using Ballclub.Platform.World;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

public sealed class ThrowTests : MatchTest
{
    readonly BallYard yard;

    public ThrowTests()
    {
        Engine.Initialize();
        yard = new BallYard("Saltmarch");
    }

    /// <summary>
    /// Equal rates for all four throwing directions and no deviation make the result depend on the
    /// given speed alone, whichever way he turns.
    /// </summary>
    static DPlayer Fielder(E_PLAYER_POSITION role, float speed)
    {
        var actor = new Actor();
        actor.SetPlayerPosition((int)role);
        actor.SetPlayerDefault(new SceneObject("fielder"), (int)PlayerPitcherHand.R_Over, true, false, 1, 1, 1);
        actor.SetDefenseAI();
        var player = actor.dPlayer!;
        player.Base_Throw_Speed = speed;
        player.Throw_Front_Speed_Rate = player.Throw_Back_Speed_Rate = player.Throw_ForeHand_Speed_Rate = player.Throw_BackHand_Speed_Rate = 100;
        player.Throw_Speed_Deviation = 0;
        return player;
    }

    /// <summary>A throw is planned without calculating its flight, so the two have to agree.</summary>
    [Theory]
    [InlineData(0, 0, 1.5f)]
    [InlineData(-9, 34, 1.1f)]
    [InlineData(-20, 75, 2.6f)]
    public void A_throw_arrives_at_its_base_on_time(float x, float z, float time)
    {
        var manager = Engine.DEFENSE_MANAGER.THROW_MANAGER;
        manager.Info.IsOnBaseCatch = true;
        // The case with x = 0 is a throw to second base, the two others go to first.
        manager.Info.TargetBase = x == 0 ? MBaseType.Base2 : MBaseType.Base1;
        var hand = new Vector3(x, 1.8f, z);
        manager.CalcDetail(time, hand);
        yard.Manager.MakeThrowBall(hand, manager.Info.vDir, manager.LH, manager.SPEED * BallPhysicsUtil.cfBallMass, true);
        // The target is lifted to 1.8 m, the height of the hand, so the ball has to come down to
        // the height at which it was released.
        Assert.True(Vector3.Distance(manager.TargetPos with { Y = 1.8f }, yard.Ball.GetPosition(time)) < 0.1f);
    }

    [Theory]
    [InlineData(11, 1.5f)]
    [InlineData(6, 0.5f)]
    public void A_lob_arrives_at_the_height_of_the_chest(float metres, float time)
    {
        const float chest = 1.65f;
        var manager = Engine.DEFENSE_MANAGER.THROW_MANAGER;
        // The target lies on the ground. The height of arrival comes only from the separate chest
        // argument, and only the height is checked.
        Vector3 hand = new(0, 1.9f, 20), target = new(0, 0, 20 + metres);
        manager.CalcDetailEvenSpeed(time, hand, target, chest);
        yard.Manager.MakeThrowBall(hand, manager.Info.vDir, manager.LH, manager.SPEED * BallPhysicsUtil.cfBallMass, false);
        Assert.Equal(chest, yard.Ball.GetPosition(time).Y, 0.03f);
    }

    /// <param name="part">The distance, as a part of the way after which a thrown ball would have lost all its speed.</param>
    [Theory]
    [InlineData(E_PLAYER_POSITION.ePP_SS, 0.5f, MBaseType.Base1, true)]
    [InlineData(E_PLAYER_POSITION.ePP_SS, 1.1f, MBaseType.Base1, true)]
    [InlineData(E_PLAYER_POSITION.ePP_CF, 0.5f, MBaseType.BaseH, true)]
    [InlineData(E_PLAYER_POSITION.ePP_CF, 0.99f, MBaseType.BaseH, false)]
    [InlineData(E_PLAYER_POSITION.ePP_CF, 0.99f, MBaseType.Relay, true)]
    [InlineData(E_PLAYER_POSITION.ePP_CF, 1.1f, MBaseType.Relay, false)]
    public void An_outfielder_throws_directly_to_a_base_or_not_at_all(E_PLAYER_POSITION role, float part, MBaseType target, bool expected)
    {
        const float speed = 30;
        // With a constant slowdown a, a ball of speed v stops after v * v / 2a. At 30 m/s that is
        // 450 divided by the slowdown.
        float slowdown = BallPhysicsConstantsTBL.GetData(BallPhysicsConstantsType.ThrowBallSpeedDecrease), reach = speed * speed / 2 / slowdown;
        Assert.Equal(expected, DThrowFunc.CalcThrowTime(Fielder(role, speed), Vector3.Zero, new Vector3(0, 0, part * reach), target, out float time, false));
        // The distance covered in the returned time has to match the way. For a part of 1.1 the
        // way is cut to the full reach, since the ball gets no further.
        if (!expected) Assert.Equal(float.MaxValue, time);
        else Assert.Equal(MathF.Min(part, 1) * reach, speed * time - slowdown * time * time / 2, 0.01f);
    }

    /// <summary>He has to do so however much time he has. He used to stand upright a moment after he had been on the ground.</summary>
    [Fact]
    public void A_fielder_who_throws_right_after_a_dive_does_so_from_his_knees()
    {
        TestTables.Load(DThrowMotionConditionTBL.Inst, DThrowMotionInfoTBL.Inst);
        // The flags for an easy throw are set together with the dive, so the dive has to win over
        // them.
        var plan = new DThrowInfo { Player = Fielder(E_PLAYER_POSITION.ePP_2B, 30), TargetBase = MBaseType.Base1, IsAfterDivingCatch = true, IsCancelDelay = true, IsEasyTo1B_Common = true };
        Assert.Equal("From_Knees", DThrowFunc.SelectMotion(plan, false)?.MotionName);
    }
}
