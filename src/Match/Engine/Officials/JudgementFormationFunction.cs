using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

using Kind = JUDGEMENT_FORMATION_BEHAVIOUR_TYPE;

/// <summary>Rules that <see cref="JudgementFormationManager"/> shares with the behaviours of the umpires.</summary>
public static class JudgementFormationFunction
{
    static DHitCatchManager Plan => Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER;

    /// <summary>There is a kind of behaviour for each fielder who may play the ball.</summary>
    public static Kind GetBehaviourType_By_HitCatch() =>
        Plan is { SetupDone: true, CatchPlayerRole: var fielder and not E_PLAYER_POSITION.ePP_NONE } ? Kind.Infield_Hit_P + (fielder - E_PLAYER_POSITION.ePP_P) : Kind.NONE;

    public static bool Is_Additional_Rotate(Kind type) => type is >= Kind.Rotate_To_1Base and <= Kind.Rotate_To_Relay;
    public static bool Is_TurnEnd_Situation(Kind type) => type == Kind.Turn_End;
    public static bool Is_Runner_RunToBase_Situation(Kind type) => type is >= Kind.RunTo2B and <= Kind.RunToHB;

    /// <summary>
    /// Where the umpire at the foul line looks: at the place where the ball comes down behind him, or at the opposite corner base
    /// if the ball stays in the infield.
    /// </summary>
    public static Vector3 SetFairJudgePosition(Judge judge)
    {
        var ball = Engine.BALL_MANAGER.GetBallPos();
        var across = Utility.GetBasePos(ball.X < 0 ? MBaseType.Base1 : MBaseType.Base3);
        if (Plan.CatchPlayerRole is E_PLAYER_POSITION.ePP_1B or E_PLAYER_POSITION.ePP_3B or E_PLAYER_POSITION.ePP_P or E_PLAYER_POSITION.ePP_C) return across;
        if (Engine.BALL_MANAGER.ballPhysics is not { } flight) return across;
        float own = judge.GetPos().Length();
        int bounces = Math.Min(Plan.ParseBallList.GetBoundBallList().Count, BallPhysicsUtil.cfBallImpactCount);
        for (int i = 0; i < bounces; i++)
            if (Vector3.Distance(flight.GetImpactPosition(i), ball) > own) return flight.GetImpactPosition(i);
        return across;
    }

    /// <summary>The place where he is out of the catcher's way during a foul fly.</summary>
    public static Vector3 Check_FoulFlyOut_NeedToMove(Judge judge)
    {
        var reference = Plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_C ? Plan.CatchPos : Utility.GetActorPos(E_PLAYER_POSITION.ePP_C);
        var away = judge.GetPos() - reference with { Y = 0 };
        float distance = away.Length();
        return distance > JDefine.Judgement_HB_Foul_FlyOut_Dist ? judge.GetPos() : judge.GetPos() + away.Unit() * (JDefine.Judgement_HB_Foul_FlyOut_Dist - distance);
    }
}
