using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Vell.Mechanism;

/// <summary>Where base coaches stand and look, and how they judge a play.</summary>
public static class CoachFunc
{
    const string Group = "[COACH]";

    static OffenseManager Offense => Engine.OFFENSE_MANAGER;
    static InfoContainer Info => Engine.INFO_CONTAINER;

    public static SceneObject? CreateCoachObject(E_PLAYER_POSITION role)
    {
        if (ResourceCaching.FindDefaultModel(res_model.player)?.Copy() is not { } coach) return null;
        if (GameWorld.Current.Find(Group) is { } group)
        {
            coach.SetParent(group);
            coach.Name = role.ToString();
        }
        return coach;
    }

    /// <summary>The coach at the base of an event. Second base and home have none.</summary>
    public static E_PLAYER_POSITION GetTargetCoach(int param) => BaseReach.BaseOf(param) switch
    {
        MBaseType.Base1 => E_PLAYER_POSITION.ePP_COACH_1B,
        MBaseType.Base3 => E_PLAYER_POSITION.ePP_COACH_3B,
        _ => E_PLAYER_POSITION.ePP_NONE,
    };

    public static Vector3 GetCoachMovePos(CoachPosType posType, bool is1B) => posType switch
    {
        CoachPosType.Common => Utility.GetDefaultPosition(is1B ? E_PLAYER_POSITION.ePP_COACH_1B : E_PLAYER_POSITION.ePP_COACH_3B, false),
        CoachPosType.BatterHit => is1B ? new(20.5f, 0, 14) : new(-19, 0, 14.5f),
        CoachPosType.FlyHit => is1B ? new(21, 0, 16) : new(-19.5f, 0, 17),
        CoachPosType.DeadHit => is1B ? new(21.5f, 0, 17) : new(-21.5f, 0, 17),
        CoachPosType.Operate => new(is1B ? 20 : -20, 0, 19),
        CoachPosType.BetweenHome => is1B ? new Vector3(21, 0, 16) - Utility.GetBasePos(MBaseType.Base1).Unit() * CoachDefine.MoveDistMax : new(-14.5f, 0, 12),
        _ => Vector3.Zero,
    };

    public static Vector3 CalcCoachLookDirection(MBaseType ownBase, int posType, Vector3 point)
    {
        var (own, second) = (Utility.GetBasePos(ownBase), Utility.GetBasePos(MBaseType.Base2));
        return (CoachPosType)posType switch
        {
            CoachPosType.FlyHit or CoachPosType.BetweenHome => (second - own).Unit(),
            CoachPosType.BatterHit => ownBase == MBaseType.Base3 ? (second - own).Unit() : -Vector3.UnitX,
            _ => ((own - point) with { Y = 0 }).Unit(),
        };
    }

    /// <summary>How a coach reacts to a foul ball that comes his way.</summary>
    /// <param name="arrivalTime">seconds after the hit at which he must begin</param>
    /// <param name="left">he stands on the first-base side of the ball's line</param>
    public static FoulReaction CalcFoulReaction(Vector3 coachPos, out float arrivalTime, out bool left)
    {
        var from = Info.hitPos with { Y = 0 };
        var cross = Utility.GetLineCrossPoint(coachPos, from, from + CalculateUtility.AngleToXZNormal(Info.LRValue));
        left = coachPos.X > cross.X;
        arrivalTime = -1;
        if (Engine.BALL_MANAGER.ballPhysics is not { } ball) return FoulReaction.Release;
        // A ball that flies back behind the plate never comes near him.
        if (Vector3.Dot(cross - from, CalculateUtility.AngleToXZNormal(Info.LRValue)) <= 0) return FoulReaction.Release;
        arrivalTime = ball.Calc_Distance_Time(Vector3.Distance(from, cross));
        if (arrivalTime <= 0) return FoulReaction.Release;

        float distance = Vector3.Distance(coachPos, cross with { Y = coachPos.Y }), height = ball.GetPosition(arrivalTime).Y;
        if (distance >= CoachDefine.FoulReactionDist || height >= CoachDefine.CrouchMaxHeight)
            return Math.Abs(cross.X) >= Math.Abs(coachPos.X) ? FoulReaction.Watch : FoulReaction.WatchFoul;
        if (arrivalTime >= CoachDefine.TryBallCatchTime || ball.IsBounce(arrivalTime, out int bounces) && bounces >= CoachDefine.TryCatchBoundCount)
        {
            arrivalTime -= CoachDefine.ReactionStartDelay_Slow;
            return FoulReaction.CatchTry;
        }
        arrivalTime -= CoachDefine.ReactionStartDelay_Fast;
        return distance < CoachDefine.FoulForwardRange && height > CoachDefine.CrouchHeight ? FoulReaction.Crouch : FoulReaction.Dodge;
    }

    static bool IsOn(MBaseType Base) => Offense.GetOnBaseRunner(Base, false) != E_PLAYER_POSITION.ePP_NONE;

    public static CoachBehaviour CalcLooseBallReaction(bool is1B, MBaseType Base, out CoachRunSign runSign)
    {
        bool isOurs = is1B
            ? Base == MBaseType.Base1 && !Info.StealOrHoldOrWildPitch && Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER) is { isOut: false }
            : IsOn(MBaseType.Base2) || IsOn(MBaseType.Base3);
        runSign = isOurs ? CoachRunSign.Move : CoachRunSign.Normal;
        return isOurs ? CoachBehaviour.LooseBall : is1B && IsOn(MBaseType.Base1) ? CoachBehaviour.RunnerRun : CoachBehaviour.Release;
    }

    /// <summary>The sign for a runner: to go on if he will beat the throw, otherwise to stop.</summary>
    /// <param name="managing">the runner is this coach's own</param>
    /// <param name="forced">his run is over at this base</param>
    public static int EnableRunJudge(RunnerAI? runner, MBaseType targetBase, bool managing, bool forced)
    {
        if (runner == null) return -1;
        if (forced) return CoachDefine.StopSignValue;
        float run = AIFunc.CalcExpectedRunTime(runner, runner.GetFootStepPos(), Utility.GetBasePos(targetBase));
        if (run <= Utility.GetDefenseExpectTimeFromNow(targetBase, false)) return CoachDefine.OverRunSignValue;
        return managing ? CoachDefine.StopSignValue : CoachDefine.StopSignValue + 1;
    }

    /// <summary>The sign for the runner who is coming to a base: whether he may go on to the next one.</summary>
    public static int EnableRunJudge(MBaseType Base, bool forced) =>
        EnableRunJudge(Engine.GetRunner(Offense.GetRunnerAheadToBase(Base)), Base + 1, true, forced);
}
