/*
 * Checks how a player's abilities follow from his statistics, his position, his tiredness and the
 * tables. The constructor loads the tables and fills the team with the away club of a match, and
 * Place gives a player an actor in the role that the test needs. Most tests read a value, change
 * one thing about the player and compare the new value with one calculated from the tables.
 */
using Ballclub.Match;

namespace Ballclub.Tests;

public class PlayerAttributeTests : MatchTest
{
    readonly Team team = new(new GameManager());

    public PlayerAttributeTests()
    {
        TestTables.Load();
        team.Initialize(DataLoader.BetweenClubs(3103, 3203)!.teamMgr.awayTeam);
    }

    static void Place(Player player, E_PLAYER_POSITION role)
    {
        // The role is set before Initialize, which takes the actor over with it.
        var actor = new Actor();
        actor.SetPlayerPosition((int)role);
        Assert.True(player.Initialize(actor, false));
    }

    [Fact]
    public void A_fielder_has_every_ability()
    {
        var shortstop = team.GetDefender(PlayerPosition.SS)!;
        Place(shortstop, E_PLAYER_POSITION.ePP_SS);
        // Collects the abilities that came out as 0. Only the four named below must not be among
        // them.
        var missing = Enum.GetValues<ActorAttributeType>().Where(type => shortstop.playerAttribute.GetAttrib(type) == 0);
        // Other values may be 0: his lead depends on the distance alone, he has never been a catcher, and good
        // fielders have no chance of some mistakes.
        Assert.DoesNotContain(ActorAttributeType.Safe_Zone_Speed, missing);
        Assert.DoesNotContain(ActorAttributeType.Base_Throw_Speed_KPH, missing);
        Assert.DoesNotContain(ActorAttributeType.R_Default_Speed, missing);
        Assert.DoesNotContain(ActorAttributeType.D_Position, missing);
        Assert.True(shortstop.actor!.actorAttrib.IsDefenseRefresh);
    }

    [Fact]
    public void A_tired_pitcher_loses_control()
    {
        var pitcher = team.pitcher!;
        var attribute = pitcher.playerAttribute;
        Place(pitcher, E_PLAYER_POSITION.ePP_P);
        float fresh = attribute.GetPitchStat(PitchType.Pitch01, PitchStatType.Control, false);
        // He has used 70.3 % of his stamina, so 29.7 % is left. The fraction is dropped, and row
        // 29 of the table applies.
        pitcher.useStamina = pitcher.totalStamina * 0.703f;
        float loss = PitcherDefineHPTBL.GetData(29)!.reduceControl;
        // If the row took nothing away, the comparisons below would prove nothing.
        Assert.True(loss > 0);
        Assert.Equal(fresh - loss, attribute.GetPitchStat(PitchType.Pitch01, PitchStatType.Control, false), 3);
        // GetPitch gives whole numbers and cuts the fraction off instead of rounding.
        Assert.Equal((int)(fresh - loss), attribute.GetPitch(PitchType.Pitch01, false)!.control);
        // A pitcher outside the game counts as rested.
        pitcher.SetActorPosition(E_PLAYER_POSITION.ePP_NONE);
        Assert.Equal(fresh, attribute.GetPitchStat(PitchType.Pitch01, PitchStatType.Control, false));
    }

    [Fact]
    public void A_player_out_of_position_plays_worse()
    {
        var catcher = team.catcher!;
        int before = catcher.playerAttribute.GetStat(PlayerDetailStat.D_Agility, false), speed = catcher.playerAttribute.GetStat(PlayerDetailStat.R_Speed, false);
        // Goes through the positions 2 to 9 and takes the first one that he can't play. The
        // penalty then lowers his fielding but not his running.
        catcher.batterPos = Enumerable.Range(2, 8).Select(static i => (PlayerPosition)i).First(position => catcher.playerBase.GetPositionStat(position) < 1);
        Assert.Equal(before - GameCommonTBL.GetData(GameCommonType.PositionPenalty_Stat), catcher.playerAttribute.GetStat(PlayerDetailStat.D_Agility, false));
        Assert.Equal(speed, catcher.playerAttribute.GetStat(PlayerDetailStat.R_Speed, false));

        var starter = team.pitcher!;
        before = starter.playerAttribute.GetStat(PlayerDetailStat.P_Control, false);
        // For pitchers, the role counts as the position, so a starter who is used as a reliever
        // gets the same penalty.
        starter.pitcherPos = PlayerPosition.RP;
        Assert.Equal(before - GameCommonTBL.GetData(GameCommonType.PositionPenalty_Stat), starter.playerAttribute.GetStat(PlayerDetailStat.P_Control, false));
    }

    [Fact]
    public void A_value_above_the_maximum_makes_a_runner_faster()
    {
        var runner = team.batters[0]!;
        Place(runner, E_PLAYER_POSITION.ePP_BATTER);
        float before = runner.playerAttribute.GetAttrib(ActorAttributeType.R_Default_Speed);
        // Raises the statistic to the middle between the normal maximum and the highest value
        // allowed above it.
        int missing = (int)(GameGlobal.maxStatusLimit + GameGlobal.overStatLimit) / 2 - runner.playerBase.GetStat(PlayerDetailStat.R_RunningSense);
        runner.playerBase.skillStatus!.Add(PlayerDetailStat.R_RunningSense, missing);
        runner.playerAttribute.RefreshAttributes();
        // The bonus in percent rises from the first number to the second. In the middle it is
        // (least + most) / 2, and division by 100 for the percentage gives the 200 below.
        float least = OverStatValueTBL.GetData(OverStatValueData.Stat_Over_BaseRun_101), most = OverStatValueTBL.GetData(OverStatValueData.Stat_Over_BaseRun_200);
        Assert.Equal(before * (1 + (least + most) / 200), runner.playerAttribute.GetAttrib(ActorAttributeType.R_Default_Speed), 3);
        // GetStat still reports the normal maximum; what lies above it only shows in the speed.
        Assert.Equal((int)GameGlobal.maxStatusLimit, runner.playerAttribute.GetStat(PlayerDetailStat.R_RunningSense, false));
    }

    [Fact]
    public void The_computer_chooses_pitches_as_often_as_the_pitcher_prefers_them()
    {
        var attribute = team.pitcher!.playerAttribute;
        var thrown = Enumerable.Range(0, 4000).Select(_ => attribute.GetRandomPitchTID()).CountBy(static pitch => pitch).ToDictionary();
        Assert.All(thrown.Keys, pitch => Assert.True(attribute.GetPitchTypeByID(pitch) < PitchType.Max));
        var weights = attribute.reportPitcher!.pitchWeight;
        // Empty places among the eight pitches don't count towards the total. A weight of 30 out
        // of 120, for example, must give a share between 0.21 and 0.29, which is 840 to 1160 of
        // the 4000 throws.
        int total = Enumerable.Range(0, 8).Where(i => attribute.pitchValue[i].isValid).Sum(i => weights[i]);
        for (int i = 0; i < 8; i++)
            if (attribute.pitchValue[i].isValid) Assert.Equal(weights[i] / (double)total, thrown.GetValueOrDefault(attribute.pitchValue[i].pitchTID) / 4000.0, 0.04);
        // Both limits belong to the range: true gives the courses 1 to 9, false gives 10 to 13.
        Assert.All(Enumerable.Range(0, 500), _ => Assert.InRange(attribute.GetRandomPitchCourse(true), 1, 9));
        Assert.All(Enumerable.Range(0, 500), _ => Assert.InRange(attribute.GetRandomPitchCourse(false), 10, 13));
    }
}
