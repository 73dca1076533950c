using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Who picks up a ball that got away, where and when, and with which motion.</summary>
public sealed partial class DLooseBallCatchManager : FieldingStep
{
    readonly DefenseManager dManager;

    /// <summary>A fielder who was about to throw has bobbled the ball.</summary>
    public bool OnJuggle;
    /// <summary>A pitch that the catcher didn't hold.</summary>
    public bool IsWildPitch;
    /// <summary>When the ball got loose. Its new flight began then.</summary>
    public float StartTime;
    public DHitCatchInfo Info { get; } = new();

    public DLooseBallCatchManager(DefenseManager cm)
    {
        dManager = cm;
        Reset();
    }

    public float Time => Info.Time;
    public override DPlayer? Player => Info.Player;
    public DPlayer? CatchPlayer => Player;
    /// <summary>Nobody has it yet.</summary>
    public bool IsBallLoose => IsUnderWay || OnJuggle;
    public Vector3 CatchPos => Info.Position;
    public DHitCatchMotionInfo? MotionData => Info.MotionInfo;

    public void Reset()
    {
        SetupDone = PlayDone = OnJuggle = false;
        Info.Init();
    }

    void Plan(DPlayer player, LOOSEBALL_CATCH_MOTION_TYPE motion, HIT_CATCH_MOVE_TYPE moveType, Vector3 position, float time)
    {
        (SetupDone, PlayDone) = (true, false);
        Info.MotionInfo = DHitCatchMotionInfoTBL.GetData((int)motion);
        Info.Setup(player, false, position with { Y = 0 }, time, 0, HIT_CATCH_SPEED_TYPE.SafeSpeed);
        Info.MoveType = moveType;
    }

    // --- Somebody runs after it

    public void Setup_CatchMiss(DPlayer player, BallPhysics ball, float delay, bool isWildPitch)
    {
        StartTime = dManager.CurTime;
        IsWildPitch = isWildPitch;
        float time = DLooseBallCatchFunc.CalcLooseBallCatchTime(player, ball, delay);
        Setup_CatchMiss_Action(player, StartTime + time, ball.GetPosition(time));
    }

    /// <summary>The same if place and time are known already.</summary>
    public void Setup_CatchMiss_Action(DPlayer player, float endTime, Vector3 endPos) => Plan(player,
        player.DefenseRole == E_PLAYER_POSITION.ePP_C ? LOOSEBALL_CATCH_MOTION_TYPE.Catcher : LOOSEBALL_CATCH_MOTION_TYPE.Normal,
        IsWildPitch ? HIT_CATCH_MOVE_TYPE.WILD_PITCH_BALL_CHASE : HIT_CATCH_MOVE_TYPE.LOSE_BALL_CHASE, endPos, endTime);

    // --- It lies before the man who dropped it

    public void Setup_Fumble(DPlayer player, BallPhysics ball)
    {
        StartTime = dManager.CurTime;
        OnJuggle = false;
        var motion = MotionTowards(player, ball.GetPosition(DDefine.LooseBallDelay + 1));
        float time = DDefine.LooseBallDelay + (DHitCatchMotionInfoTBL.GetData((int)motion)?.MotionTime ?? 0);
        Plan(player, motion, HIT_CATCH_MOVE_TYPE.NO_MOTION_MOVE, ball.GetPosition(time), StartTime + time);
    }

    /// <summary>Chooses the motion again, as he has turned since the plan was made. Time and place stay the same.</summary>
    public void ReSetup_Motion(DPlayer player, BallPhysics ball)
    {
        (SetupDone, PlayDone, OnJuggle) = (true, false, false);
        Info.MotionInfo = DHitCatchMotionInfoTBL.GetData((int)MotionTowards(player, ball.GetPosition(Time - StartTime)));
    }

    static LOOSEBALL_CATCH_MOTION_TYPE MotionTowards(DPlayer player, Vector3 ball) =>
        DPlayerFunc.CalcDirection(player.forwardVector(), player.isLeftHand, ball - player.FootStepPos, out _) switch
        {
            DEFENSE_DIRECTION.Back => LOOSEBALL_CATCH_MOTION_TYPE.Running_Catch_Back,
            DEFENSE_DIRECTION.ForeHand => LOOSEBALL_CATCH_MOTION_TYPE.Running_Catch_ForeHand,
            DEFENSE_DIRECTION.BackHand => LOOSEBALL_CATCH_MOTION_TYPE.Running_Catch_BackHand,
            _ => LOOSEBALL_CATCH_MOTION_TYPE.Running_Catch_Front,
        };
}
