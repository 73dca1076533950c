using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Casts;

namespace Ballclub.Vell.Mechanism;

/// <summary>What the rest of the play asks about the plan of the catch.</summary>
public partial class DHitCatchManager
{
    public bool IsCatchInfoExist => Info != null;
    public override DPlayer? Player => Info?.Player;
    public DPlayer? CatchPlayer => Player;
    public E_PLAYER_POSITION CatchPlayerRole => SetupDone && CatchPlayer?.GetActor() != null ? CatchPlayer.DefenseRole : E_PLAYER_POSITION.ePP_NONE;
    public Vector3 CatchPos => Info?.Position ?? Vector3.Zero;
    public Vector3 StartPos => Info?.StartPos ?? Vector3.Zero;
    public DHitCatchMotionInfo? MotionData => Info?.MotionInfo;
    public DEFENSE_HIT_CATCH_TYPE CatchType => Info?.Type ?? DEFENSE_HIT_CATCH_TYPE.None;
    public HIT_CATCH_SPEED_TYPE CatchSpeedType => Info?.CatchSpeedType ?? HIT_CATCH_SPEED_TYPE.None;
    public HIT_CATCH_MOVE_TYPE MoveType => Info?.MoveType ?? HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME;
    public bool IsToEndMotion => Info is { IsToEndMotion: true };
    public bool IsFly => Info is { IsFly: true };
    public bool IsLinedrive => Info is { IsLinedrive: true };

    /// <summary>Metres from home plate to where the grass begins, more or less.</summary>
    const float Infield = 40;
    /// <summary>An infielder goes out onto the grass behind him for a fly. An outfielder comes in for it as well, too late.</summary>
    public bool IsFlyBehindInfield => Info is { IsFly: true, IsLinedrive: false, Player.isInfielder: true } && CatchPos.Length() > Infield;
    public bool IsFumble => Info is { IsFumble: true };
    public bool IsOutFielderDivingFail => Info is { IsOutFielderDivingFail: true };
    public bool IsFenceHitCatchFail => Info is { IsFenceHitCatchFail: true };
    public bool IsFoulFenceHitCatchFail => Info is { IsFoulFenceHitCatchFail: true };

    // --- Still at it: he runs, lies or holds the ball in his bare hand, which shapes the throw that follows

    bool IsWithin(float delay) => SetupDone && MotionData != null && dManager.CurTime < Time + delay;
    bool IsMotion(HIT_CATCH_RUN_MOTION_TYPE type) => MotionData?.RunMotion == (int)type;

    public bool IsOnCatch() => IsWithin(DDefine.Default_Catch_Delay);
    public bool IsOnRunningCatch() => IsMotion(HIT_CATCH_RUN_MOTION_TYPE.Running) && IsWithin(DDefine.Running_Catch_Delay);
    public bool IsOnDivingCatch() => IsMotion(HIT_CATCH_RUN_MOTION_TYPE.Diving) && IsWithin(DDefine.Diving_Catch_Delay);
    public bool IsOnHandCatch() => IsHandCatchMotion() && IsWithin(DDefine.Hand_Catch_Delay);
    public bool IsDivingCatchMotion() => SetupDone && MotionData is { IsDivingCatch: true };
    /// <summary>He has the ball from a dive, and throws it as he gets up.</summary>
    public bool HasDived(DPlayer player) => player == CatchPlayer && IsDivingCatchMotion();
    public bool IsHandCatchMotion() => SetupDone && MotionData is { IsHandCatch: true };

    /// <summary>He won't hold it. Infielders drop balls, the others dive past them or run into the fence.</summary>
    public bool IsCatchFail()
    {
        if (!SetupDone || CatchPlayer is not { } player) return false;
        bool own = player.isInfielder ? IsFumble : IsOutFielderDivingFail || IsFenceHitCatchFail;
        return own || IsFoulFenceHitCatchFail;
    }

    public Vector3 GetMoveVector() => SetupDone ? (CatchPos - StartPos).Unit() : Vector3.Zero;

    /// <summary>The plan of the other client in a match for two.</summary>
    public void Setup_By_Network(HITBALL_CATCH_TYPE hitCatchType, E_PLAYER_POSITION role, byte catchType, byte catchSpeedType, byte dir, byte moveType, bool isFly,
        float catchPosX, float catchPosZ, float height, float time, float catchAngle, float ballSpeed, float averageSpeed, float remainTime, bool isFencePlay, int motionParameter)
    {
        const float DeepField = 90, FenceReach = 3;
        Reset();
        if (dManager.GetDPlayer(role) is not { } player) return;
        Instance.INFO_CONTAINER.SetHitBallCatchType(hitCatchType, HITBALL_CATCH_TYPE.None);
        var plan = Info = NewPlan();
        plan.Setup(player, isFly, new Vector3(catchPosX, 0, catchPosZ), time, height, (HIT_CATCH_SPEED_TYPE)catchSpeedType);
        (plan.Type, plan.Dir, plan.IsFencePlay) = ((DEFENSE_HIT_CATCH_TYPE)catchType, (DEFENSE_DIRECTION)dir, isFencePlay);
        (plan.CatchAngle, plan.BallSpeed, plan.AverageSpeedOfPlayer, plan.RemainTimeWithBestSpeed) = (catchAngle, ballSpeed, averageSpeed, remainTime);
        plan.IsFumble = plan.Type >= DEFENSE_HIT_CATCH_TYPE.Catch_Fumble;
        plan.IsFenceHitCatchFail = motionParameter is 30011 or 30012;
        plan.IsFoulFenceHitCatchFail = motionParameter is 30205 or 30206;
        plan.IsOutFielderDivingFail = motionParameter is >= 90011 and <= 90013;
        plan.MotionInfo = DHitCatchMotionInfoTBL.GetData(motionParameter);
        plan.MoveType = plan.MotionInfo == null ? HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME : (HIT_CATCH_MOVE_TYPE)moveType;
        plan.MotionInfo ??= DHitCatchMotionInfoTBL.GetData(1);

        player.State = DEFENSE_STATE_TYPE.HitCatch;
        if (plan.MotionInfo is { } motion)
        {
            player.CatchDelayEndTime = time + motion.DelayTime;
            player.EndMotionTime = time + motion.CommonEndMotionTime;
            plan.IsLinedrive = (HIT_CATCH_MOVE_TYPE)motion.MoveType is HIT_CATCH_MOVE_TYPE.LINEDRIVE_MOVE or HIT_CATCH_MOVE_TYPE.LINEDRIVE_NO_MOVE or HIT_CATCH_MOVE_TYPE.LINEDRIVE_DIVING_MOVE;
        }
        if (plan.MoveType is HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME or HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME_2STEP && !isFencePlay && plan.Position.Length() > DeepField)
        {
            var (from, to) = (plan.StartPos with { Y = 0.2f }, plan.Position with { Y = 0.2f });
            plan.IsPlayerFenceHit = Surfaces.Current.Ray(from, Utility.GetAwayPosition(from, to, Vector3.Distance(from, to) + FenceReach), CalculateUtility.MakeLayer(GameObjectLayer.VisCollision), out _);
        }
        MoveEndTime = time;
        plan.IsToEndMotion = isFly && (AIFunc.GetRunnerCount(RunnerCountType.normal) < 1 || Instance.INFO_CONTAINER.outCount >= 2);
        SetupDone = true;
    }
}
