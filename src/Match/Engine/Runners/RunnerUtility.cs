/*
 * Turns a runner's state, target base and time to spare into a row of the motion tables, and works
 * out points on his way. SelectEventMotion searches a list for motions on the way.
 * SelectReachMotion goes through nested choices, from state to game result, return, steal and
 * role, and ends in a lookup in RunnerReachMotionTBL. The methods here store nothing: they read
 * the current hit, outs and runners from Engine, so the same condition can give another motion
 * later in the play. The tables must have their rows before any of this is called.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using static Ballclub.Vell.Mechanism.CallBackManager.SoundPlayAction;

namespace Ballclub;

/// <summary>Chooses the motion for a runner's situation, and the direction of his first steps.</summary>
public static partial class RunnerUtility
{
    static InfoContainer Info => Engine.INFO_CONTAINER;

    // --- Motions

    static REventMotion ConvertRunnerStateToREventMotion(RunnerState state) => state switch
    {
        RunnerState.Wait => REventMotion.Wait,
        RunnerState.Lead => REventMotion.Lead,
        RunnerState.OverLead => REventMotion.OverLead,
        RunnerState.Returnbase => REventMotion.Returnbase,
        RunnerState.OverLeadReturn => REventMotion.OverLeadReturn,
        RunnerState.Hold => REventMotion.Hold,
        RunnerState.Run => REventMotion.Run,
        RunnerState.HalfWay => REventMotion.HalfWay,
        RunnerState.HalfWayReturn => REventMotion.HalfWayReturn,
        RunnerState.Turn => REventMotion.Turn,
        RunnerState.MoveStop => REventMotion.MoveStop,
        RunnerState.TagUp => REventMotion.TagUp,
        RunnerState.MoveDugOut => REventMotion.MoveDugout,
        _ => REventMotion.None,
    };

    /// <summary>
    /// A state without an entry in the conversion becomes None, for which the other overload
    /// returns null.
    /// </summary>
    public static REventMotionData? SelectEventMotion(RunnerState state, int param) => SelectEventMotion(ConvertRunnerStateToREventMotion(state), param);

    /// <summary>The first row that fits the motion and its parameter.</summary>
    public static REventMotionData? SelectEventMotion(REventMotion motion, int param)
    {
        // Rows are tried in table order, and -1 in motionType fits every parameter. If a row with
        // -1 stands before a row with 2 for the same motion, a parameter of 2 still gets the
        // first, so special rows must come before general ones.
        if (motion != REventMotion.None)
            foreach (var row in RunnerEventMotionTBL.Inst.GetTBL())
                if (row.state == motion && (row.motionType == param || row.motionType == -1)) return row;
        return null;
    }

    /// <summary>
    /// The switch only names a motion, and the table supplies its row. The result is null if the
    /// state has no reach motion or the motion has no row. For Hold, the condition must already
    /// carry the motion in forceMotion.
    /// </summary>
    public static RReachMotionData? SelectReachMotion(in RReachMotionCondition condition) => RunnerReachMotionTBL.GetData(condition.state switch
    {
        RunnerState.Lead or RunnerState.OverLead => RReachMotion.LeadEnd_Normal,
        RunnerState.OverLeadReturn or RunnerState.HalfWayReturn => Break(condition),
        RunnerState.Hold => condition.forceMotion,
        RunnerState.Run => CheckRunReachMotion(condition),
        RunnerState.HalfWay => RReachMotion.HalfWayLook,
        RunnerState.TagUp => condition.targetBase == MBaseType.Base3 ? RReachMotion.TagUpBase3 : RReachMotion.TagUpBase12,
        _ => RReachMotion.None,
    });

    /// <summary>
    /// Every target other than first base gets Base23Break, home included.
    /// </summary>
    static RReachMotion Break(in RReachMotionCondition condition) => condition.targetBase == MBaseType.Base1 ? RReachMotion.Base1Break : RReachMotion.Base23Break;

    static RReachMotion CheckRunReachMotion(in RReachMotionCondition condition)
    {
        // The order of these tests matters. A result that removes all hurry comes before
        // everything else, and None here means that the later tests decide.
        if (CheckReachByGameResult(condition.role, condition.targetBase) is var given and not RReachMotion.None) return given;
        // He is on his way back. At first base, or after a foul, he stops on his feet, and at the
        // other bases he dives.
        if (!condition.advance)
            return condition.targetBase == MBaseType.Base1 || Info.isFoul ? Break(condition) : RReachMotion.ReturnHeadFirst;
        // Steals are tested before the role, so the margin of time plays no part in them.
        if (condition.steal) return StealReachMotion(condition);
        if (condition.role == E_PLAYER_POSITION.ePP_BATTER) return GetBatterRunTimeReach(condition);
        // These are the runners who were on base already. At home, the margin is the defence's
        // time minus his own, so it is positive if he beats the ball. A target of first base gives
        // None, and so no row.
        return condition.targetBase switch
        {
            MBaseType.Base2 or MBaseType.Base3 =>
                Info.hitBallCatchType is HITBALL_CATCH_TYPE.EasyInfieldGround or HITBALL_CATCH_TYPE.HardInfieldGround or HITBALL_CATCH_TYPE.WildPitch
                    ? RReachMotion.Base23LegFirst : RReachMotion.Base23Normal,
            MBaseType.BaseH when Info.hitBallCatchType == HITBALL_CATCH_TYPE.WildPitch => RReachMotion.HomeBaseTouch,
            MBaseType.BaseH => GetHomeInDetail(condition.defTime - condition.runTime),
            _ => RReachMotion.None,
        };
    }

    /// <summary>Nobody slides when the ball has left the field, or when a walk pushes him on.</summary>
    static RReachMotion CheckReachByGameResult(E_PLAYER_POSITION role, MBaseType targetBase)
    {
        if (Info.hitResult == HitResult.Balls)
        {
            // He is pushed on only if every base behind him is occupied. With runners on third and
            // first but nobody on second, the man on third gets None. A runner from first has
            // nobody to check. The loop needs the runners' roles to be numbered in the order of
            // the bases.
            for (var behind = role - 1; behind >= E_PLAYER_POSITION.ePP_RUNNER_1B; behind--)
                if (Engine.OFFENSE_MANAGER.GetRunner(behind) == null) return RReachMotion.None;
        }
        else if (Info.hitResult is not (HitResult.GroundDouble or HitResult.Homerun)) return RReachMotion.None;
        // First base gives None even after a home run, so the batter's motion there is still
        // chosen by the later tests.
        return targetBase switch
        {
            MBaseType.Base2 or MBaseType.Base3 => RReachMotion.Base23Normal,
            MBaseType.BaseH => RReachMotion.HomeBaseHammering,
            _ => RReachMotion.None,
        };
    }

    /// <summary>
    /// The faster dive needs a speed strictly above the constant; a runner exactly at it gets the
    /// ordinary one. At home, AIFunc picks the motion.
    /// </summary>
    static RReachMotion StealReachMotion(in RReachMotionCondition condition) => condition.targetBase switch
    {
        MBaseType.Base1 => RReachMotion.Base1Break,
        MBaseType.Base2 or MBaseType.Base3 => condition.runnerSpeed > DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.SecondLeadRunnerSpeed)
            ? RReachMotion.Base23DynamicHeadFirst : RReachMotion.Base23HeadFirst,
        MBaseType.BaseH => AIFunc.HomeSlidingLeftCheck(),
        _ => RReachMotion.None,
    };

    static RReachMotion GetBatterRunTimeReach(in RReachMotionCondition condition)
    {
        // If the ball needs 4.5 seconds and he needs 4.1, he has 0.4 to spare. The value is
        // negative if the ball is there first.
        float toSpare = condition.defTime - condition.runTime;
        // A value of exactly 0 counts as left.
        bool isRight = condition.LRValue > 0;
        switch (condition.targetBase)
        {
            // The cases for first base are tried from top to bottom. Without a curve he runs
            // straight through, however much time he has, so the cases below can assume a curve.
            case MBaseType.Base1 when !condition.curve:
                return RReachMotion.Base1Compete2;
            // A margin equal to the constant still counts as close, so there is neither a ceremony
            // nor an overrun.
            case MBaseType.Base1 when toSpare <= BatterConstTBL.GetData(BatterConst.BatterAdditionalTime):
                return isRight ? RReachMotion.Base1Break : RReachMotion.Base1Compete2;
            // He celebrates, as a run has come in with his hit or is about to.
            case MBaseType.Base1 when AIFunc.HasScored || Engine.OFFENSE_MANAGER.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_3B) != null:
                return isRight ? RReachMotion.Base1Ceremony1 : RReachMotion.Base1Ceremony2;
            case MBaseType.Base1:
                return isRight ? RReachMotion.Base1OverRun1 : RReachMotion.Base1OverRun2;
            case MBaseType.Base2 when AIFunc.HasScored:
                float standing = RunnerReachMotionTBL.GetData(RReachMotion.Base2CeremonyStand)?.motionValue ?? 0;
                // He stays on his feet only if time remains after the standing gesture. If that
                // takes 1.0 and the extra time is 0.5, a margin of 1.6 is enough and 1.5 isn't.
                return condition.curve && toSpare - standing > CeremonyExtraTime ? RReachMotion.Base2CeremonyStand : RReachMotion.Base2CeremonySliding;
            case MBaseType.Base2 or MBaseType.Base3:
                return RReachMotion.Base23LegPopUp;
            case MBaseType.BaseH:
                return GetHomeInDetail(toSpare);
            default:
                return RReachMotion.None;
        }
    }

    /// <summary>
    /// This constant works in opposite directions. At second base a higher value makes the standing
    /// ceremony rarer, but GetHomeInDetail adds it to the time, so there it allows more gestures.
    /// </summary>
    static float CeremonyExtraTime => RunnerMotionConstTBL.GetData(RunnerMotionConstType.CeremonyExtraTime);

    /// <summary>
    /// The gesture with which he comes home. The more time he has, and the more important the run is, the more he celebrates.
    /// </summary>
    static RReachMotion GetHomeInDetail(float toSpare)
    {
        float time = CeremonyExtraTime + toSpare;
        int outs = Info.outCount;
        // The comparisons here and below rely on the numeric order of HITBALL_CATCH_TYPE. A new
        // member in the middle of that enum can move hits into another group. With two outs, this
        // group goes on to the next test.
        if (Info.hitBallCatchType <= HITBALL_CATCH_TYPE.HardOutfieldFly && outs <= 1)
            return FirstThatFits(time, RReachMotion.HomeBaseHammering, RReachMotion.HomeBaseUppercut);
        // The uppercut is possible with no outs, or with one out and first base empty. Otherwise
        // he just comes in, whatever his time.
        if (Info.hitBallCatchType <= HITBALL_CATCH_TYPE.InfieldGroundHit)
            return outs == 0 || outs < 2 && Engine.OFFENSE_MANAGER.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_1B) == null
                ? FirstThatFits(time, RReachMotion.HomeBaseUppercut) : RReachMotion.HomeBaseStand;
        // This gesture is measured by motionValue, unlike those in FirstThatFits, which go by
        // actValue. Without a row the limit is 0.
        if (time > (RunnerReachMotionTBL.GetData(RReachMotion.HomeBasePointing)?.motionValue ?? 0)) return RReachMotion.HomeBasePointing;
        return FirstThatFits(time, RReachMotion.HomeBaseClap, RReachMotion.HomeBaseUppercut);
    }

    /// <summary>The first gesture for which there is time. If there is none, he just comes in.</summary>
    static RReachMotion FirstThatFits(float time, params ReadOnlySpan<RReachMotion> gestures)
    {
        // The order of the arguments is the order of preference. With a time of 1.2 and gestures
        // that need 1.5 and 1.0, the second is chosen. A gesture without a row counts as -1 and
        // fits any time above that.
        foreach (var gesture in gestures)
            if (time > RunnerReachMotionTBL.GetMotionActValue(gesture)) return gesture;
        return RReachMotion.HomeBaseStand;
    }

    /// <summary>How he gets back before a pick-off, by the seconds that he needs: headfirst, unless a few steps will do.</summary>
    public static RReachMotion CalcHoldReturnType(float reachTime) =>
        reachTime < RunnerReachMotionTBL.GetMotionActValue(RReachMotion.HoldTurningReturn) ? RReachMotion.HoldTurningReturn :
        reachTime < RunnerReachMotionTBL.GetMotionActValue(RReachMotion.HoldStandReturn) ? RReachMotion.HoldStandReturn : RReachMotion.HoldSlidingReturn;

    /// <summary>Whether he slides in this motion.</summary>
    public static bool RunnerSlidingReach(RReachMotion motion) => motion is
        RReachMotion.Base23HeadFirst or RReachMotion.Base23LegFirst or RReachMotion.Base23LegPopUp or RReachMotion.Base23DynamicHeadFirst or
        RReachMotion.ReturnHeadFirst or RReachMotion.HomeBaseTouch or RReachMotion.HomeBaseLegFirst or RReachMotion.HomeBaseHeadFirst or
        RReachMotion.HoldSlidingReturn or RReachMotion.HomeBaseHeadFirstLeft or RReachMotion.HomeBaseHeadFirstRight;

    public static void CallBackSlidingSound(RReachMotion motion)
    {
        // Headfirst and legs-first slides have different sounds. This list is separate from
        // RunnerSlidingReach and not identical to it, so a new sliding motion has to be considered
        // in both.
        var sound = motion switch
        {
            RReachMotion.Base23HeadFirst or RReachMotion.Base23DynamicHeadFirst or RReachMotion.ReturnHeadFirst or
                RReachMotion.HomeBaseTouch or RReachMotion.HomeBaseHeadFirst or RReachMotion.HomeBaseHeadFirstLeft or
                RReachMotion.HomeBaseHeadFirstRight => Mechanism_Effect_Sound.RunnerSliding,
            RReachMotion.Base23LegFirst or RReachMotion.Base23LegPopUp or RReachMotion.HomeBaseLegFirst or RReachMotion.Base2CeremonySliding =>
                Mechanism_Effect_Sound.DefenderSliding,
            _ => Mechanism_Effect_Sound.None,
        };
        if (sound != Mechanism_Effect_Sound.None) Engine.CALLBACK_MANAGER.PlayEffectSound(sound);
    }

    // --- Ways

    /// <summary>Whether runners run straight. They only run in a curve if the hit promises more than one base.</summary>
    public static bool CheckLinearMove() => Info.hitResult is not (HitResult.GroundDouble or HitResult.Homerun) &&
        Info.hitBallCatchType is not (HITBALL_CATCH_TYPE.OutfieldHit_Long or HITBALL_CATCH_TYPE.HomeRun);

    /// <summary>Turns a direction a little to the right, so that a bend to the left can follow.</summary>
    public static Vector3 TurnOut(Vector3 way) => Vector3.Transform(way, Turn.FromEuler(0, OffenseConstTBL.GetData(OffenseConst.AccelRunRotateValue), 0));

    /// <summary>The point of a line at a distance from a centre. Of the two possible points, it is the one ahead.</summary>
    public static Vector3 GetAwayPointOnLine(Vector3 center, Vector3 linePoint, Vector3 lineDirection, float distance)
    {
        // Heights are dropped, so distances are measured on the ground and the result has a Y of
        // 0. The direction may have any length.
        var (ahead, from) = ((lineDirection with { Y = 0 }).Unit(), (linePoint - center) with { Y = 0 });
        // A point t metres along the line is at the distance if t² + 2·along·t + |from|² −
        // distance² = 0, and root is what stands under the square root of the solution.
        float along = Vector3.Dot(from, ahead), root = along * along - from.LengthSquared() + distance * distance;
        // The line is farther away than that, so he goes straight towards it.
        if (root < 0) return center with { Y = 0 } + from.Unit() * distance;
        // The positive root gives the point farther along the direction. For a centre at the
        // origin, a line from (3, 0, 0) along Z and a distance of 5, along is 0 and root is 16,
        // which gives (3, 0, 4). The step is negative if linePoint already lies beyond that point.
        return linePoint with { Y = 0 } + ahead * (MathF.Sqrt(root) - along);
    }

    /// <summary>Where the first steps of a wide turn end.</summary>
    public static Vector3 CalcCurveAccelPos(MBaseType targetBase, Vector3 start, float distance) =>
        start + TurnOut((Utility.GetBasePos(targetBase) - start).Unit()) * distance;
}
