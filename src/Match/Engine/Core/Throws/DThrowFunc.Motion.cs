/*
 * Chooses how a fielder throws, and tells whether he may throw without the usual pause.
 * SelectMotion takes the first row of the condition table that fits a finished throw plan. The
 * methods ending in Possible are asked without such a plan: they check role, options and
 * abilities, and then whether the table has a motion for that kind of throw. Both ways share
 * FitsAnyThrow for the conditions that need no plan. SelectRoundingThrowMotion stands apart and
 * draws from fixed numbers instead of the table.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.THROW_CONDITION_TYPE;

namespace Ballclub.Vell.Mechanism;

/// <summary>Chooses the motion of a throw.</summary>
public static partial class DThrowFunc
{
    const int NormalThrow = 1;
    /// <summary>
    /// In the units of the field positions. The distance must exceed it: at exactly 50, a thrower
    /// who has time takes no second step.
    /// </summary>
    const float TwoStepDistance = 50;

    public static DThrowMotionInfo? SelectMotion(DThrowInfo? throwInfo, bool bWaitToThrow)
    {
        // Without a plan or a thrower there is no motion, not even the spare one.
        if (throwInfo?.Player is not { } thrower) return null;
        // Drawn once, so that Random conditions in different rows are judged by the same number.
        int roll = Chance.Match.Range(0, 100);
        float distance = Vector3.Distance(thrower.FootStepPos, throwInfo.TargetPos);
        // The first row that fits ends the search, so special rows must stand before general ones.
        // Whether he takes two steps is decided just for that row, which makes his habit count
        // once per throw. Two steps use the row's DoubleStepID instead of its Result, and an
        // unknown key leads to the spare motion.
        foreach (var row in DThrowMotionConditionTBL.GetData())
            if (Fits(row, throwInfo, thrower, distance, roll))
                return DThrowMotionInfoTBL.GetData(TakesTwoSteps(thrower, distance, bWaitToThrow) ? row.DoubleStepID : row.Result) ??
                    DThrowMotionInfoTBL.GetSpare(NormalThrow);
        return DThrowMotionInfoTBL.GetSpare(NormalThrow);
    }

    /// <summary>
    /// Whether the thrower takes two steps. If he has time, he does so only for long throws; otherwise it depends on his habit.
    /// </summary>
    static bool TakesTwoSteps(DPlayer thrower, float distance, bool waits) =>
        waits || thrower.State is DEFENSE_STATE_TYPE.PitcherHold or DEFENSE_STATE_TYPE.CatcherCatch
            ? distance > TwoStepDistance
            : thrower.Throw_TwoStep_Motion_Probability > Chance.Match.Range(0, 100);

    /// <summary>
    /// All conditions must hold, and a row without conditions fits.
    /// </summary>
    static bool Fits(DThrowCondition row, DThrowInfo info, DPlayer thrower, float distance, int roll)
    {
        for (int i = 0; i < row.Count; i++)
        {
            int p = row.ConditionParam[i];
            // For directions, InFielder and CatchRun, 1 demands that the fact is true and any
            // other number that it is false. For the bases, 1 demands that base and other numbers
            // demand nothing. Types not listed go on to FitsAnyThrow, where the LeftHandReverse
            // angles are mirrored: a minimum of 30 means 30 or more for a right-hander, and -30 or
            // less for a left-hander.
            bool fits = row.ConditionType[i] switch
            {
                Front => p == 1 == (info.Dir == DEFENSE_DIRECTION.Front),
                Back => p == 1 == (info.Dir == DEFENSE_DIRECTION.Back),
                ForeHand => p == 1 == (info.Dir == DEFENSE_DIRECTION.ForeHand),
                BackHand => p == 1 == (info.Dir == DEFENSE_DIRECTION.BackHand),
                InFielder => p == 1 == thrower.isInfielder,
                DistMin => distance >= p,
                DistMax => distance <= p,
                ThrowType => IsType(info, thrower, (THROW_CONDITION_THROW_TYPE)p),
                CatchRun => p == 1 == info.IsAfterRunningCatch,
                Base1 => p != 1 || info.TargetBase == MBaseType.Base1,
                Base2 => p != 1 || info.TargetBase == MBaseType.Base2,
                Base3 => p != 1 || info.TargetBase == MBaseType.Base3,
                BaseH => p != 1 || info.TargetBase == MBaseType.BaseH,
                RunnerRemainTime => AIFunc.GetRunnerRemainTime(info.TargetBase) <= p,
                OnHitCatch => p != 0 == thrower.IsHitCatchState,
                var common => FitsAnyThrow(common, p, thrower, info.LRAngle, roll),
            };
            if (!fits) return false;
        }
        return true;
    }

    /// <summary>
    /// Conditions that are checked in the same way for a planned throw and for the question whether a special throw is possible.
    /// </summary>
    static bool FitsAnyThrow(THROW_CONDITION_TYPE type, int p, DPlayer thrower, float angle, int roll) => type switch
    {
        THROW_CONDITION_TYPE.Random => roll <= p,
        ThrowCatchType => thrower.IsThrowCatchState && thrower.StateParameter == p,
        HitCatchType => thrower.IsHitCatchState && thrower.StateParameter == p,
        MinAngle => angle >= p,
        MaxAngle => angle <= p,
        MinAngle_LeftHandReverse => thrower.isLeftHand ? angle <= -p : angle >= p,
        MaxAngle_LeftHandReverse => thrower.isLeftHand ? angle >= -p : angle <= p,
        IsLeftHand => p != 0 == thrower.isLeftHand,
        _ => true,
    };

    /// <summary>
    /// The types overlap. An infielder who throws without delay after a diving catch fits Run_Throw
    /// as well as Diving_Throw, so the order of the rows decides between them. A type that isn't
    /// listed fits any throw.
    /// </summary>
    static bool IsType(DThrowInfo info, DPlayer thrower, THROW_CONDITION_THROW_TYPE type) => type switch
    {
        THROW_CONDITION_THROW_TYPE.Normal => info is
        {
            // Diving and bare-hand catches aren't excluded, so a throw after one of them is still
            // normal if it keeps the usual pause.
            IsToss: false, IsCancelDelay: false, IsHold: false, IsCatcherStealThrow: false, IsCatcherNotoutBlockThrow_L: false, IsCatcherNotoutBlockThrow_R: false
        },
        THROW_CONDITION_THROW_TYPE.Run_Throw => thrower.isInfielder && info is { IsCancelDelay: true, IsToss: false },
        THROW_CONDITION_THROW_TYPE.Toss => info is { IsToss: true, IsAfterDivingCatch: false },
        THROW_CONDITION_THROW_TYPE.Hold_RightPitcher => info.IsHold && !thrower.isLeftHand,
        THROW_CONDITION_THROW_TYPE.Hold_LeftPitcher => info.IsHold && thrower.isLeftHand,
        THROW_CONDITION_THROW_TYPE.Catcher_Steal => info.IsCatcherStealThrow,
        THROW_CONDITION_THROW_TYPE.Diving_Throw => info is { IsAfterDivingCatch: true, IsCancelDelay: true, IsToss: false },
        THROW_CONDITION_THROW_TYPE.Diving_Toss => info is { IsAfterDivingCatch: true, IsCancelDelay: true, IsToss: true },
        THROW_CONDITION_THROW_TYPE.Easy_TO_1B_3B_SS => info.IsEasyTo1B_SS_3B,
        THROW_CONDITION_THROW_TYPE.Easy_TO_1B_Common => info.IsEasyTo1B_Common,
        THROW_CONDITION_THROW_TYPE.Easy_TO_1B_P_2B => info.IsEasyTo1B_P,
        THROW_CONDITION_THROW_TYPE.Outfielder_Delay_Cancel => !thrower.isInfielder && info.IsCancelDelay,
        THROW_CONDITION_THROW_TYPE.Catcher_NotOut_L => info.IsCatcherNotoutBlockThrow_L,
        THROW_CONDITION_THROW_TYPE.Catcher_NotOut_R => info.IsCatcherNotoutBlockThrow_R,
        THROW_CONDITION_THROW_TYPE.Hand_Throw => info is { IsAfterBareHandCatch: true, IsCancelDelay: true, IsToss: false },
        THROW_CONDITION_THROW_TYPE.Hand_Toss => info is { IsAfterBareHandCatch: true, IsCancelDelay: true, IsToss: true },
        THROW_CONDITION_THROW_TYPE.On_HitCatch => info.IsOnHitCatch,
        _ => true,
    };

    // --- Throws without the usual pause between catch and throw

    static bool Refused(Option.Flag flag) => Engine.OPTION.GetFlag(flag);
    /// <summary>
    /// The role is checked too, because pitcher and catcher are to be turned away even when they
    /// count as infielders.
    /// </summary>
    static bool IsOutfielderOrBattery(DPlayer thrower) => !thrower.isInfielder || thrower.DefenseRole is E_PLAYER_POSITION.ePP_P or E_PLAYER_POSITION.ePP_C;

    /// <summary>
    /// With the attribute system switched off, every thrower is treated as having the ability.
    /// </summary>
    static bool HasAbility(DPlayer thrower, ActorSpecialAttributeType ability) =>
        !Engine.OPTION.GetFlag(Option.Flag.Attribute_System) || thrower.HasLearned(ability);

    /// <summary>
    /// The cheap checks come first, and the table is searched just for a thrower who passes them. A
    /// null motion there means that the throw isn't possible.
    /// </summary>
    public static bool RunningThrowPossible(DPlayer thrower, Vector3 runDirection, Vector3 startPos, Vector3 targetPos, float angle) =>
        !IsOutfielderOrBattery(thrower) && !Refused(Option.Flag.Disable_Running_Throw) && HasAbility(thrower, ActorSpecialAttributeType.D_RunningThrow) &&
        SelectSpecialThrowMotion(thrower, angle, Vector3.Distance(startPos, targetPos), THROW_CONDITION_THROW_TYPE.Run_Throw) != null;

    /// <summary>
    /// The counterpart for outfielders. It asks HasLearned directly, so switching off the attribute
    /// system doesn't grant the ability; a thrower without it still gets a chance by his own
    /// probability.
    /// </summary>
    public static bool OF_DelayCancelThrowPossible(DPlayer thrower, Vector3 runDirection, Vector3 startPos, Vector3 targetPos, float angle) =>
        !thrower.isInfielder && !Refused(Option.Flag.Disable_Running_Throw) &&
        (thrower.HasLearned(ActorSpecialAttributeType.D_RunningThrow) || thrower.Throw_CancelDelay_Probability >= Chance.Match.Range(0, 100)) &&
        SelectSpecialThrowMotion(thrower, angle, Vector3.Distance(startPos, targetPos), THROW_CONDITION_THROW_TYPE.Outfielder_Delay_Cancel) != null;

    /// <summary>
    /// The option that disables running throws has no effect on throws after a dive.
    /// </summary>
    public static bool DivingThrowPossible(DPlayer thrower, Vector3 runDirection, Vector3 startPos, Vector3 targetPos, float angle) =>
        !IsOutfielderOrBattery(thrower) && HasAbility(thrower, ActorSpecialAttributeType.D_DivingCatchThrow) &&
        SelectSpecialThrowMotion(thrower, angle, Vector3.Distance(startPos, targetPos), THROW_CONDITION_THROW_TYPE.Diving_Throw) != null;

    /// <summary>
    /// Same demands on the thrower as for the diving throw, but the table is asked for a toss. One
    /// may be possible at a distance or angle where the other isn't.
    /// </summary>
    public static bool DivingTossPossible(DPlayer thrower, Vector3 runDirection, Vector3 startPos, Vector3 targetPos, float angle) =>
        !IsOutfielderOrBattery(thrower) && HasAbility(thrower, ActorSpecialAttributeType.D_DivingCatchThrow) &&
        SelectSpecialThrowMotion(thrower, angle, Vector3.Distance(startPos, targetPos), THROW_CONDITION_THROW_TYPE.Diving_Toss) != null;

    /// <summary>
    /// Here the pitcher alone is turned away by his role; a catcher who counts as an infielder may
    /// pass.
    /// </summary>
    public static bool BareHandThrowPossible(DPlayer thrower, Vector3 runDirection, Vector3 startPos, Vector3 targetPos, float angle) =>
        thrower.isInfielder && thrower.DefenseRole != E_PLAYER_POSITION.ePP_P && HasAbility(thrower, ActorSpecialAttributeType.D_BareHandThrow) &&
        SelectSpecialThrowMotion(thrower, angle, Vector3.Distance(startPos, targetPos), THROW_CONDITION_THROW_TYPE.Hand_Throw) != null;

    /// <summary>The first row that fits decides, even if its motion is missing.</summary>
    static DThrowMotionInfo? SelectSpecialThrowMotion(DPlayer thrower, float angle, float distance, THROW_CONDITION_THROW_TYPE type)
    {
        // This roll is separate from the one in SelectMotion. A row with a Random condition may
        // therefore fit here and fail when the throw is planned, or the reverse.
        int roll = Chance.Match.Range(0, 100);
        foreach (var row in DThrowMotionConditionTBL.GetData())
            if (FitsSpecial(row, thrower, angle, distance, type, roll)) return DThrowMotionInfoTBL.GetData(row.Result);
        return null;
    }

    /// <summary>
    /// Judges a row without a throw plan. The wanted type is compared with the row's own number
    /// instead of with the facts of a throw. Conditions that need a plan, such as directions and
    /// bases, aren't tested and count as met.
    /// </summary>
    static bool FitsSpecial(DThrowCondition row, DPlayer thrower, float angle, float distance, THROW_CONDITION_THROW_TYPE type, int roll)
    {
        for (int i = 0; i < row.Count; i++)
        {
            int p = row.ConditionParam[i];
            // A row with a CatchRun condition is rejected whatever its parameter. A row without a
            // ThrowType condition can fit any of the special throws.
            bool fits = row.ConditionType[i] switch
            {
                DistMin => distance >= p,
                DistMax => distance <= p,
                ThrowType => p == (int)type,
                CatchRun => false,
                var common => FitsAnyThrow(common, p, thrower, angle, roll),
            };
            if (!fits) return false;
        }
        return true;
    }

    /// <summary>Chooses the motion of a throw with which the ball goes around the infield after a play.</summary>
    public static void SelectRoundingThrowMotion(ROUNDING_TYPE roundingType, int RoundingParam, DEFENSE_DIRECTION dir, bool isInfielder, bool alreadyRounding, out int roundingMotion)
    {
        // Draws a fraction from 0 to the given number, which the cases below cut into bands.
        static float Draw(float to) => Chance.Match.Range(0f, to);
        bool backHand = dir == DEFENSE_DIRECTION.BackHand;
        // In the normal case, a draw from 0 to 3 gives 50003 below 1, 50105 below 2 and 50106
        // above; if the ball is already going around, it is 50003 whatever was drawn. The backhand
        // cases have to stand before the plain ones of the same type, which would otherwise catch
        // them. The plain ones split evenly between two motions. A Special_Motion with the
        // parameter -1 falls through to 50105, like any type not listed.
        roundingMotion = roundingType switch
        {
            ROUNDING_TYPE.None or ROUNDING_TYPE.Normal => Draw(3) switch { var u when alreadyRounding || u < 1 => 50003, < 2 => 50105, _ => 50106 },
            ROUNDING_TYPE.Base1_Leg_hard when backHand => Draw(4) switch { < 1 => 50004, < 2 => 50006, < 3 => 50007, _ => 50008 },
            ROUNDING_TYPE.Base1_Leg_hard => Draw(4) < 2 ? 50006 : 50007,
            ROUNDING_TYPE.Base1_Leg_easy when backHand => Draw(3) switch { < 1 => 50005, < 2 => 50006, _ => 50007 },
            ROUNDING_TYPE.Base1_Leg_easy => Draw(3) < 1.5f ? 50006 : 50007,
            ROUNDING_TYPE.After_Fly_Catch => isInfielder ? 50009 : Draw(2) <= 1 ? 50106 : 50107,
            ROUNDING_TYPE.Outfielder_Running => dir switch
            {
                DEFENSE_DIRECTION.Front => 50101,
                DEFENSE_DIRECTION.BackHand => Draw(2) <= 1 ? 50102 : 50103,
                DEFENSE_DIRECTION.ForeHand => 50104,
                _ => 50106,
            },
            ROUNDING_TYPE.Special_Motion when RoundingParam != -1 => RoundingParam,
            _ => 50105,
        };
    }
}
