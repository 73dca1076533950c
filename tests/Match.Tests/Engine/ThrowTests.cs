using System.Numerics;
using Ballclub.Platform.World;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

public sealed class ThrowTests : MatchTest
{
    readonly BallYard yard = new("Saltmarch");

    public ThrowTests() => Instance.Initialize();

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

    /// <summary>The plan is reckoned apart from the flight, so both must agree.</summary>
    [Theory]
    [InlineData(0, 0, 1.5f)]
    [InlineData(-9, 34, 1.1f)]
    [InlineData(-20, 75, 2.6f)]
    public void A_throw_arrives_at_its_base_on_time(float x, float z, float time)
    {
        var manager = Instance.DEFENSE_MANAGER.THROW_MANAGER;
        manager.Info.IsOnBaseCatch = true;
        manager.Info.TargetBase = x == 0 ? MBaseType.Base2 : MBaseType.Base1;
        var hand = new Vector3(x, 1.8f, z);
        manager.CalcDetail(time, hand);
        yard.Manager.MakeThrowBall(hand, manager.Info.vDir, manager.LH, manager.SPEED * BallPhysicsUtil.cfBallMass, true);
        Assert.True(Vector3.Distance(manager.TargetPos with { Y = 1.8f }, yard.Ball.GetPosition(time)) < 0.1f);
    }

    [Theory]
    [InlineData(E_PLAYER_POSITION.ePP_SS, 38.5f, MBaseType.Base1, 1.512f)]
    [InlineData(E_PLAYER_POSITION.ePP_SS, 76, MBaseType.Base1, 5)]
    [InlineData(E_PLAYER_POSITION.ePP_CF, 74, MBaseType.BaseH, 4.42f)]
    [InlineData(E_PLAYER_POSITION.ePP_CF, 74.5f, MBaseType.BaseH, null)]
    [InlineData(E_PLAYER_POSITION.ePP_CF, 74.5f, MBaseType.Relay, 4.59f)]
    [InlineData(E_PLAYER_POSITION.ePP_CF, 76, MBaseType.Relay, null)]
    public void Outfielders_reach_a_base_on_a_line_or_not_at_all(E_PLAYER_POSITION role, float distance, MBaseType target, float? expected)
    {
        bool reaches = DThrowFunc.CalcThrowTime(Fielder(role, 30), Vector3.Zero, new Vector3(0, 0, distance), target, out float time, false);
        Assert.Equal(expected != null, reaches);
        Assert.Equal(expected ?? float.MaxValue, time, 0.02f);
    }
}
