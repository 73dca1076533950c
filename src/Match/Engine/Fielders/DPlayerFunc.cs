using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Casts;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Finds out on which side of a fielder something lies, and decides by chance whether he fails. The forehand side is that of his
/// glove: left for a right-hander. Each method has sectors of its own width.
/// </summary>
public static partial class DPlayerFunc
{
    // --- Four sides. Angles are degrees, positive to the left; directions are seen from the fielder.

    public static DEFENSE_DIRECTION CalcDirection(Vector3 forwardVector, bool isLeftHand, Vector3 targetPos, out float fAngle) =>
        FourSides(fAngle = CalculateUtility.GetAngleXZ(forwardVector, targetPos), 45, isLeftHand);

    /// <summary>
    /// The direction for somebody who looks back along the way between two points, so that his left and right are swapped.
    /// </summary>
    public static DEFENSE_DIRECTION CalcDirection(Vector3 from, Vector3 to, bool isLeftHand, Vector3 targetPos) =>
        FourSides(CalculateUtility.GetAngleXZ(to - from, targetPos), 45, !isLeftHand);

    public static DEFENSE_DIRECTION CalcDirection_WideSide(Vector3 forwardVector, bool isLeftHand, Vector3 targetPos, out float fAngle) =>
        FourSides(fAngle = CalculateUtility.GetAngleXZ(forwardVector, targetPos), 30, isLeftHand);

    public static DEFENSE_DIRECTION CalcDirection_Narrow_Side(Vector3 forwardVector, bool isLeftHand, Vector3 targetPos, out float fAngle) =>
        FourSides(fAngle = CalculateUtility.GetAngleXZ(forwardVector, targetPos), 60, isLeftHand);

    static DEFENSE_DIRECTION FourSides(float angle, float front, bool isLeftHand)
    {
        float back = 180 - front;
        if (angle > -front && angle < front) return DEFENSE_DIRECTION.Front;
        if (angle >= front && angle < back) return Side(isLeftHand);
        return angle > -back && angle <= -front ? Side(!isLeftHand) : DEFENSE_DIRECTION.Back;
    }

    static DEFENSE_DIRECTION Side(bool isBackHand) => isBackHand ? DEFENSE_DIRECTION.BackHand : DEFENSE_DIRECTION.ForeHand;

    /// <summary>A ball that comes a little to the backhand side still counts as in front of him.</summary>
    public static DEFENSE_DIRECTION CalcDirection_WideForeHand(Vector3 forwardVector, bool isLeftHand, Vector3 targetPos)
    {
        float angle = CalculateUtility.GetAngleXZ(forwardVector, targetPos);
        if (isLeftHand) angle = -angle;
        return angle switch
        {
            > -45 and < 30 => DEFENSE_DIRECTION.Front,
            > -135 and <= -45 => DEFENSE_DIRECTION.BackHand,
            >= 30 and < 150 => DEFENSE_DIRECTION.ForeHand,
            _ => DEFENSE_DIRECTION.Back,
        };
    }

    /// <summary>For a tag. Nobody tags a runner behind his own back, so there is no such side.</summary>
    public static DEFENSE_DIRECTION CalcDirection_Tag(Vector3 forwardVector, bool isLeftHand, Vector3 targetPos, out float fAngle)
    {
        fAngle = CalculateUtility.GetAngleXZ(forwardVector, targetPos);
        return MathF.Abs(fAngle) < DDefine.Tag_Front_Catch_Angle ? DEFENSE_DIRECTION.Front : Side(fAngle < 0 ? !isLeftHand : isLeftHand);
    }

    // --- Eight sides

    public static DEFENSE_DIRECTION CalcDirection2(Vector3 forwardVector, bool isLeftHand, Vector3 targetPos, out float fAngle)
    {
        fAngle = CalculateUtility.GetAngleXZ(forwardVector, targetPos);
        return fAngle is >= 157.5f or <= -157.5f ? DEFENSE_DIRECTION.Back : EightSides(fAngle, 67.5f, isLeftHand);
    }

    /// <summary>
    /// For a throw to a base, seen as in the overload of CalcDirection with two points. What is behind him
    /// always counts as one of the sides.
    /// </summary>
    public static DEFENSE_DIRECTION CalcDirection_ThrowCatchWide(Vector3 from, Vector3 to, bool isLeftHand, Vector3 targetPos, out float fAngle) =>
        EightSides(fAngle = CalculateUtility.GetAngleXZ(to - from, targetPos), 90, !isLeftHand);

    /// <param name="side">The angle at which the diagonal directions in front of him end and the pure side begins.</param>
    static DEFENSE_DIRECTION EightSides(float angle, float side, bool isLeftHand)
    {
        if (angle is > -22.5f and < 22.5f) return DEFENSE_DIRECTION.Front;
        // An angle of 180 counts as a turn to the right.
        bool isBackHand = angle is > 0 and < 180 ? isLeftHand : !isLeftHand;
        float aside = MathF.Abs(angle);
        if (aside < side) return isBackHand ? DEFENSE_DIRECTION.Front_BackHand : DEFENSE_DIRECTION.Front_ForeHand;
        if (aside < 112.5f) return Side(isBackHand);
        return isBackHand ? DEFENSE_DIRECTION.Back_BackHand : DEFENSE_DIRECTION.Back_ForeHand;
    }

    // --- How he runs

    /// <summary>The motion with which he starts to run to a point. If it is behind him, he turns over one of his shoulders.</summary>
    public static int GetDirectionalRunType(DPlayer player, DEFENSE_RUN_TYPE type, Vector3 targetPos, Vector3 forward)
    {
        bool left = player.isLeftHand;
        var side = CalcDirection(forward, left, targetPos - player.FootStepPos, out float angle);
        switch (type)
        {
            case DEFENSE_RUN_TYPE.Fast when player.DefenseRole != E_PLAYER_POSITION.ePP_P:
                if (MathF.Abs(angle) <= 110 || player.DefenseRole == E_PLAYER_POSITION.ePP_C) return With(type, DEFENSE_RUN_TYPE_DIR_VALUE.Front_Ready);
                if (side == DEFENSE_DIRECTION.Back) side = angle is >= 45 and < 180 ? Side(left) : angle is > -180 and <= -45 ? Side(!left) : DEFENSE_DIRECTION.BackHand;
                return With(type, side == DEFENSE_DIRECTION.ForeHand ? DEFENSE_RUN_TYPE_DIR_VALUE.ForeHand : DEFENSE_RUN_TYPE_DIR_VALUE.BackHand);
            case DEFENSE_RUN_TYPE.Fast or DEFENSE_RUN_TYPE.PitcherFast:
                return With(DEFENSE_RUN_TYPE.PitcherFast, Value(side));
            case DEFENSE_RUN_TYPE.RunToBase:
                return With(type, Value(side));
            case DEFENSE_RUN_TYPE.BackRunBlend:
                return With(type, angle > 0 != left ? DEFENSE_RUN_TYPE_DIR_VALUE.ForeHand : DEFENSE_RUN_TYPE_DIR_VALUE.BackHand);
            default:
                return (int)type;
        }

        static int With(DEFENSE_RUN_TYPE type, DEFENSE_RUN_TYPE_DIR_VALUE value) => (int)type + (int)value;

        static DEFENSE_RUN_TYPE_DIR_VALUE Value(DEFENSE_DIRECTION side) => side switch
        {
            DEFENSE_DIRECTION.Front => DEFENSE_RUN_TYPE_DIR_VALUE.Front_Ready,
            DEFENSE_DIRECTION.Back => DEFENSE_RUN_TYPE_DIR_VALUE.Back,
            DEFENSE_DIRECTION.ForeHand => DEFENSE_RUN_TYPE_DIR_VALUE.ForeHand,
            DEFENSE_DIRECTION.BackHand => DEFENSE_RUN_TYPE_DIR_VALUE.BackHand,
            _ => DEFENSE_RUN_TYPE_DIR_VALUE.None,
        };
    }

    /// <summary>The point to which he turns while he runs. Some run motions go sideways or backwards.</summary>
    public static Vector3 GetRotateTarget_ByRunType(int runType, Vector3 startPos, Vector3 targetPos, bool isLeftHand)
    {
        return runType switch
        {
            RunMotion.AwayForehand or RunMotion.AwayBackhand or RunMotion.PitcherAway or RunMotion.ToBaseAway => 2 * startPos - targetPos,
            RunMotion.PitcherForehand or RunMotion.ToBaseForehand => Aside(isLeftHand ? -90 : 90),
            RunMotion.PitcherBackhand or RunMotion.ToBaseBackhand => Aside(isLeftHand ? 90 : -90),
            _ => targetPos,
        };

        Vector3 Aside(float angle) => startPos + CalculateUtility.RotateVectorToAngle(startPos - targetPos, angle);
    }

    /// <summary>A fielder who turns over his shoulder first looks where he runs, and later at the ball.</summary>
    public static float GetHeadLookStartTimeByRunType(int runType, float time) =>
        RunMotion.IsOfPitcher(runType) || RunMotion.IsOverShoulder(runType) ? time + 1.2f : time;

    // --- Luck

    static bool Flag(Option.Flag flag) => Engine.OPTION.GetFlag(flag);
    static bool Roll(float percent) => percent > Chance.Match.Range(0, 100);

    public static bool IsFumble(DPlayer player) => Flag(Option.Flag.Always_Fumble) || Roll(player.EasyCatch_Fumble_Probability);

    /// <summary>Nobody loses the ball twice in a play.</summary>
    public static bool IsJuggle(DPlayer player) =>
        !player.Fumbled && !player.Juggled && (Flag(Option.Flag.Always_Juggle) || Roll(player.Throw_Juggle_Probability));

    public static bool IsThrowError(DPlayer player) => Flag(Option.Flag.Always_ThrowError) || Roll(player.Throw_Wide_Probability);
    public static bool IsOutfielderThrow_OffTarget(DPlayer player) => Roll(player.Outfielder_Throw_OffTarget_Probability);

    public static bool IsOutfielderDivingFail(DPlayer player) =>
        Fails(player, ActorSpecialAttributeType.D_DivingCatch, Option.Flag.Always_OutFielder_Miss_DivingCatch, Option.Flag.Always_OutFielder_Success_DivingCatch);

    public static bool IsOutfielderFenceHitCatchFail(DPlayer player) =>
        Fails(player, ActorSpecialAttributeType.D_HomerunFenceCatch, Option.Flag.Always_OutFielder_Miss_FenceCatch, Option.Flag.Always_OutFielder_Success_FenceCatch);

    /// <summary>
    /// A fielder who has learned this catch always holds the ball. With Attribute_System, only such fielders get to
    /// the ball at all, so nobody fails.
    /// </summary>
    static bool Fails(DPlayer player, ActorSpecialAttributeType play, Option.Flag miss, Option.Flag success) =>
        Flag(miss) || !Flag(success) && !Flag(Option.Flag.Attribute_System) && !player.HasLearned(play) && Roll(player.Outfielder_Diving_Fail_Probability);

    // --- The ground

    static readonly int Ground = CalculateUtility.MakeLayer(GameObjectLayer.Floor, GameObjectLayer.Floor_Mound);

    /// <summary>The same place at the height of the ground, which may be the mound.</summary>
    public static Vector3 GetMoundCheckPosition(Vector3 position, float yModify)
    {
        if (Surfaces.Current.Ray(position with { Y = 20 }, -Vector3.UnitY, 200, Ground, out var hit)) position.Y = MathF.Max(0.0001f, hit.Point.Y);
        return position with { Y = position.Y + yModify };
    }

    /// <summary>Horizontal distance.</summary>
    public static float Distance(Vector3 first, Vector3 second) => Vector3.Distance(first with { Y = 0 }, second with { Y = 0 });
}
