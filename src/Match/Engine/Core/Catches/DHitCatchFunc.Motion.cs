/*
 * Turns a planned catch into an animation choice. SelectMotion first has DecideMotionType classify
 * the plan, then picks the condition table and the way of moving that belong to that class, and
 * lets CheckCondition search the table. A row counts when Fits finds that all its conditions hold,
 * each judged by Holds, and when motion data exists for its result. An easy high fly also needs a
 * motion that begins near the fielder, and chooses at random among the matches; the other classes
 * take the first match in table order. The searches share one static list and draw their luck from
 * Chance.Match.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.ActorSpecialAttributeType;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Chooses the motion of a planned catch: the kind of catch decides which table is used, and the first row whose
/// conditions hold decides the motion.
/// </summary>
public static partial class DHitCatchFunc
{
    /// <summary>Metres by which the way to the start of a motion may be longer than the way to the ball.</summary>
    const float MostDetour = 2;
    /// <summary>A line drive that passes a fielder within this many metres comes straight at him.</summary>
    const float InFront = 0.5f;
    /// <summary>If a catch comes more than this many seconds after the hit, an outfielder hurries even with the bases empty.</summary>
    const float Late = 5;

    /// <summary>
    /// Scratch list reused by CheckCondition, which clears it at the start of a search. Its
    /// contents mean nothing afterwards, and two searches must not overlap, or their matches would
    /// mix.
    /// </summary>
    static readonly List<DHitCatchMotionInfo> fitting = [];

    /// <summary>
    /// The order of the tests is the priority: a plan can carry several of these marks, and the
    /// first one tested wins. A fly with plenty of time that is also a fence play, for example,
    /// becomes EASY_HIGH_FLY.
    /// </summary>
    public static HitCatchMotionType DecideMotionType(DHitCatchInfo plan)
    {
        if (plan.IsLinedrive) return HitCatchMotionType.LINE_DRIVE;
        if (plan.IsFenceHitCatch || plan.IsFoulFenceHitCatch) return HitCatchMotionType.FENCE_HIT;
        if (plan.IsFly && plan.RemainTimeWithBestSpeed > DDefine.Easy_High_Fly_Remain_Time && plan.Height > DDefine.Easy_High_Fly_Height) return HitCatchMotionType.EASY_HIGH_FLY;
        if (plan.IsFencePlay) return HitCatchMotionType.FENCE_PLAY;
        if (plan.IsAfterFence) return HitCatchMotionType.FENCE_PLAY_LINEAR;

        // Needs a plan with a player from here on. SelectMotion has already ruled out null;
        // another caller must do the same.
        var player = plan.Player!;
        // The limits are treated differently: a height equal to Low_Catch_Height is no longer low,
        // while one equal to Waist_High_Catch_Height is already high. What is neither counts as
        // waist height.
        bool low = plan.Height < DDefine.Low_Catch_Height, high = plan.Height >= DDefine.Waist_High_Catch_Height;
        // A fielder who is still on delay gets no safe motion even if the plan has safe speed; he
        // falls through to the tough and dynamic cases below.
        if (plan.CatchSpeedType == HIT_CATCH_SPEED_TYPE.SafeSpeed && !player.OnDelay)
            return low ? HitCatchMotionType.SAFE_BUT_FAST_GROUND_HIGH : high ? HitCatchMotionType.SAFE_BUT_FAST_HEIGHT_HIGH : HitCatchMotionType.SAFE_BUT_FAST_WAIST_HIGH;
        // Tested before the full-stretch check, so a high ball never gets the dynamic motion,
        // however late the fielder is.
        if (high) return HitCatchMotionType.TOUGH_HEIGHT_HIGH;
        // The && binds more tightly than the ||. Full stretch is enough by itself, also at waist
        // height, while a learned attribute counts only for a low ball and with the attribute
        // system on.
        if (IsAtFullStretch(plan, player) || low && Flag(Option.Flag.Attribute_System) && (player.HasLearned(D_DivingCatch) || player.HasLearned(D_BareHandCatch)))
            return HitCatchMotionType.DYNAMIC_GROUND_HIGH;
        return low ? HitCatchMotionType.TOUGH_GROUND_HIGH : HitCatchMotionType.TOUGH_WAIST_HIGH;
    }

    static bool IsAtFullStretch(DHitCatchInfo plan, DPlayer player)
    {
        if (plan.CatchSpeedType == HIT_CATCH_SPEED_TYPE.DynamicSpeed) return true;
        float distance = Vector3.Distance(plan.Position, player.FootStepPos);
        // Distance divided by time is the average speed he needs. For 12 m in 3 s that is 4 m/s,
        // so he is at full stretch if his tough speed over 12 m is below 4, provided both the
        // distance and the time exceed their standards.
        return distance > DDefine.Dynamic_Catch_Motion_Dist_Standard && plan.Time > DDefine.Dynamic_Catch_Motion_Time_Standard &&
            player.Tough_Speed_By_Dist(distance) < distance / plan.Time;
    }

    /// <summary>Null if no motion fits.</summary>
    public static DHitCatchMotionInfo? SelectMotion(DHitCatchInfo? plan, out HitCatchMotionType motionType, out HIT_CATCH_MOVE_TYPE moveType)
    {
        (motionType, moveType) = (HitCatchMotionType.None, HIT_CATCH_MOVE_TYPE.None);
        // Here both out values stay None. When null is returned further down, they keep the class
        // and way of moving already decided.
        if (plan?.Player == null) return null;
        motionType = DecideMotionType(plan);
        (var rows, moveType) = motionType switch
        {
            HitCatchMotionType.EASY_HIGH_FLY => (DHitCatchMotion_Easy_High_FlyTBL.GetData(), HIT_CATCH_MOVE_TYPE.FLY_ARRIVE_AND_WAIT),
            HitCatchMotionType.SAFE_BUT_FAST_GROUND_HIGH => (DHitCatchMotion_SafeFast_GroundTBL.GetData(), HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME_2STEP),
            HitCatchMotionType.SAFE_BUT_FAST_WAIST_HIGH => (DHitCatchMotion_SafeFast_WaistTBL.GetData(), HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME_2STEP),
            HitCatchMotionType.SAFE_BUT_FAST_HEIGHT_HIGH => (DHitCatchMotion_SafeFast_HeightTBL.GetData(), HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME_2STEP),
            HitCatchMotionType.TOUGH_GROUND_HIGH => (DHitCatchMotion_Tough_GroundTBL.GetData(), HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME),
            HitCatchMotionType.TOUGH_WAIST_HIGH => (DHitCatchMotion_Tough_WaistTBL.GetData(), HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME),
            HitCatchMotionType.TOUGH_HEIGHT_HIGH => (DHitCatchMotion_Tough_HeightTBL.GetData(), HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME_2STEP),
            HitCatchMotionType.DYNAMIC_GROUND_HIGH => (DHitCatchMotion_Dynamic_GroundTBL.GetData(), HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME),
            HitCatchMotionType.LINE_DRIVE => (DHitCatchMotion_Line_DriveTBL.GetData(), HIT_CATCH_MOVE_TYPE.NO_MOVE),
            HitCatchMotionType.FENCE_PLAY => (DHitCatchMotion_Fence_PlayTBL.GetData(), HIT_CATCH_MOVE_TYPE.FENCE_PLAY_MOVE),
            HitCatchMotionType.FENCE_PLAY_LINEAR => (DHitCatchMotion_Fence_PlayTBL.GetData(), HIT_CATCH_MOVE_TYPE.FENCE_PLAY_ARRIVE_AND_WAIT),
            _ => (DHitCatchMotion_Fence_PlayTBL.GetData(), HIT_CATCH_MOVE_TYPE.FENCE_HIT_MOVE),
        };
        bool isHighFly = motionType == HitCatchMotionType.EASY_HIGH_FLY;
        var motion = CheckCondition(rows, plan, isHighFly, isHighFly);
        if (motion != null) return motion;
        // A high fly does not end without a search for a substitute: if no row fits or no motion
        // begins near enough, the spare motion is looked up.
        if (isHighFly) return DHitCatchMotionInfoTBL.GetSpare(4001);
        // A dynamic catch may fall back on the tough ground rows. Its motionType stays
        // DYNAMIC_GROUND_HIGH, and moveType still suits because both classes use
        // AT_BALL_REACH_TIME.
        return motionType == HitCatchMotionType.DYNAMIC_GROUND_HIGH ? CheckCondition(DHitCatchMotion_Tough_GroundTBL.GetData(), plan, false, false) : null;
    }

    /// <summary>The first motion that fits, or a random one of those that fit.</summary>
    /// <param name="checkStart">Only motions that begin about as near to him as the ball is.</param>
    public static DHitCatchMotionInfo? CheckCondition(List<DHitCatchCondition>? rows, DHitCatchInfo? plan, bool randomize, bool checkStart)
    {
        if (rows == null || plan?.Player is not { } player) return null;
        // Drawn once per search, so the Random conditions of all rows are compared with the same
        // number. With limits 30 and 60 in successive rows, a luck of 45 fails the first and
        // passes the second.
        int luck = Chance.Match.Range(0, 100);
        fitting.Clear();
        foreach (var row in rows)
            if (Fits(row, plan, player, luck) && DHitCatchMotionInfoTBL.GetData(row.Result) is { } motion && (!checkStart || BeginsNear(motion, plan, player)))
                fitting.Add(motion);
        if (fitting.Count == 0) return null;
        // Drawn even when randomize is false, so the flag does not change how many numbers a
        // search takes from Chance.Match.
        int any = Chance.Match.Range(0, fitting.Count);
        return fitting[randomize ? any : 0];
    }

    static bool BeginsNear(DHitCatchMotionInfo motion, DHitCatchInfo plan, DPlayer player)
    {
        var foot = player.FootStepPos;
        // The sideways offset is stored for a right-handed fielder and mirrored for a left-handed
        // one.
        var start = CalculateUtility.CalcAdjustXZPosition(plan.Position, player.isLeftHand ? -motion.ActStartPosAdjustX : motion.ActStartPosAdjustX, motion.ActStartPosAdjustZ);
        // With the ball 10 m away, a start 11.5 m away is accepted and one 12.5 m away is refused.
        // A start nearer than the ball gives a negative difference and passes.
        return Vector3.Distance(start, foot) - Vector3.Distance(plan.Position, foot) <= MostDetour;
    }

    static bool Fits(DHitCatchCondition row, DHitCatchInfo plan, DPlayer player, int luck)
    {
        // Type and parameter are paired by index, so both need at least Count entries. A row with
        // a Count of zero fits any plan and hides later rows when the first match is taken.
        for (int i = 0; i < row.Count; i++)
            if (!Holds(row.ConditionType[i], row.ConditionParam[i], plan, player, luck)) return false;
        return true;
    }

    static bool Holds(HIT_CATCH_CONDITION_TYPE type, int value, DHitCatchInfo plan, DPlayer player, int luck)
    {
        var foot = player.FootStepPos;
        // Splits line drives into three zones: under InFront is the centre, up to LineDriveDist he
        // reaches, beyond it he dives. An aside of exactly 0 satisfies both forehand and backhand,
        // so row order decides.
        float distance = Vector3.Distance(foot, plan.Position);
        // Seen from home, the glove of a right-handed fielder is on the side of first base.
        float aside = player.isLeftHand ? foot.X - plan.Position.X : plan.Position.X - foot.X;
        // Table times are in milliseconds, hence the factor 1000. Bounds differ by type: a height
        // of 100 meets BallHeightMin 100 but not BallHeightMax 100, while a distance of 10 meets
        // DistMax 10 but not DistMin 10. For the LineDrive types a value other than 1 switches the
        // condition off, and a type not listed holds.
        return type switch
        {
            HIT_CATCH_CONDITION_TYPE.Front => Is(plan.Dir == DEFENSE_DIRECTION.Front),
            HIT_CATCH_CONDITION_TYPE.Back => Is(plan.Dir == DEFENSE_DIRECTION.Back),
            HIT_CATCH_CONDITION_TYPE.ForeHand => Is(plan.Dir == DEFENSE_DIRECTION.ForeHand),
            HIT_CATCH_CONDITION_TYPE.BackHand => Is(plan.Dir == DEFENSE_DIRECTION.BackHand),
            HIT_CATCH_CONDITION_TYPE.InFielder => Is(player.isInfielder),
            HIT_CATCH_CONDITION_TYPE.BallSpeedMin => plan.BallSpeed >= value,
            HIT_CATCH_CONDITION_TYPE.BallSpeedMax => plan.BallSpeed <= value,
            HIT_CATCH_CONDITION_TYPE.MinCatchTime => plan.Time * 1000 >= value,
            HIT_CATCH_CONDITION_TYPE.MaxCatchTime => plan.Time * 1000 <= value,
            HIT_CATCH_CONDITION_TYPE.IsFly => Is(plan.IsFly),
            HIT_CATCH_CONDITION_TYPE.IsPitcher => Is(player.DefenseRole == E_PLAYER_POSITION.ePP_P),
            HIT_CATCH_CONDITION_TYPE.IsCatcher => Is(player.DefenseRole == E_PLAYER_POSITION.ePP_C),
            HIT_CATCH_CONDITION_TYPE.Is2B => Is(player.DefenseRole == E_PLAYER_POSITION.ePP_2B),
            HIT_CATCH_CONDITION_TYPE.Is3B => Is(player.DefenseRole == E_PLAYER_POSITION.ePP_3B),
            HIT_CATCH_CONDITION_TYPE.IsSS => Is(player.DefenseRole == E_PLAYER_POSITION.ePP_SS),
            HIT_CATCH_CONDITION_TYPE.LineDriveForeHand => value != 1 || distance is >= InFront and <= DDefine.LineDriveDist && aside >= 0,
            HIT_CATCH_CONDITION_TYPE.LineDriveCenter => value != 1 || distance < InFront,
            HIT_CATCH_CONDITION_TYPE.LineDriveBackHand => value != 1 || distance is >= InFront and <= DDefine.LineDriveDist && aside <= 0,
            HIT_CATCH_CONDITION_TYPE.LineDriveDivingForeHand => value != 1 || distance > DDefine.LineDriveDist && aside >= 0,
            HIT_CATCH_CONDITION_TYPE.LineDriveDivingBackHand => value != 1 || distance > DDefine.LineDriveDist && aside <= 0,
            HIT_CATCH_CONDITION_TYPE.BallHeightMin => plan.Height >= value,
            HIT_CATCH_CONDITION_TYPE.BallHeightMax => plan.Height < value,
            HIT_CATCH_CONDITION_TYPE.IsEndMotionSituation => Is(plan.IsToEndMotion),
            HIT_CATCH_CONDITION_TYPE.IsEndMotionSituationOrInfielder => Is(plan.IsToEndMotion || player.isInfielder),
            HIT_CATCH_CONDITION_TYPE.MinRemainTime => plan.RemainTimeWithBestSpeed * 1000 >= value,
            HIT_CATCH_CONDITION_TYPE.MaxRemainTime => plan.RemainTimeWithBestSpeed * 1000 < value,
            HIT_CATCH_CONDITION_TYPE.Random => luck <= value,
            HIT_CATCH_CONDITION_TYPE.MinAngle => plan.CatchAngle > value,
            HIT_CATCH_CONDITION_TYPE.MaxAngle => plan.CatchAngle <= value,
            HIT_CATCH_CONDITION_TYPE.IsLeftHand => Is(player.isLeftHand),
            HIT_CATCH_CONDITION_TYPE.DistMin => distance > value,
            HIT_CATCH_CONDITION_TYPE.DistMax => distance <= value,
            HIT_CATCH_CONDITION_TYPE.IsOneBoundStopCatch => Is(plan.IsOneBoundStopCatch),
            HIT_CATCH_CONDITION_TYPE.Outfielder_Defense_Hurry => Is(plan.Time > Late || IsAnyOnBase()),
            HIT_CATCH_CONDITION_TYPE.Jump => Is(plan.IsJumpCatch),
            HIT_CATCH_CONDITION_TYPE.DistFromHomeMin => Out(plan.Position) > value,
            HIT_CATCH_CONDITION_TYPE.DistFromHomeMax => Out(plan.Position) <= value,
            HIT_CATCH_CONDITION_TYPE.IsCatcherFoulFly => Is(player.DefenseRole == E_PLAYER_POSITION.ePP_C && Engine.INFO_CONTAINER.isFoul),
            HIT_CATCH_CONDITION_TYPE.FenceHit => Is(plan.IsFenceHitCatch),
            HIT_CATCH_CONDITION_TYPE.FoulFenceHit => Is(plan.IsFoulFenceHitCatch),
            HIT_CATCH_CONDITION_TYPE.FoulFenceHit_Level => plan.IsFoulFenceHitCatch && (int)plan.FoulFenceCatchLevel == value,
            HIT_CATCH_CONDITION_TYPE.PlayerID => player.GetActor()?.playerUniqueTID == value,
            HIT_CATCH_CONDITION_TYPE.SpecialAttribute => player.HasLearned((ActorSpecialAttributeType)value),
            _ => true,
        };

        // A value of 1 demands that the test is true, any other value that it is false. InFielder
        // with 0 therefore admits only fielders who are not infielders.
        bool Is(bool test) => test == (value == 1);
    }

    static bool IsAnyOnBase()
    {
        for (int i = 1; i <= 3; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) != null) return true;
        return false;
    }
}
