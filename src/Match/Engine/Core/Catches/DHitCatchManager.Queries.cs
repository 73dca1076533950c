using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Properties of the planned catch, for the rest of the play.</summary>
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
    public bool IsToEndMotion => Info is { IsToEndMotion: true };
    public bool IsFly => Info is { IsFly: true };
    public bool IsLinedrive => Info is { IsLinedrive: true };
    public bool IsFumble => Info is { IsFumble: true };
    public bool IsOutFielderDivingFail => Info is { IsOutFielderDivingFail: true };
    public bool IsFenceHitCatchFail => Info is { IsFenceHitCatchFail: true };
    public bool IsFoulFenceHitCatchFail => Info is { IsFoulFenceHitCatchFail: true };

    // --- Whether he still runs, lies on the ground or has the ball in his bare hand. The throw that follows depends on it.

    bool IsWithin(float delay) => SetupDone && MotionData != null && dManager.CurTime < Time + delay;
    bool IsMotion(HIT_CATCH_RUN_MOTION_TYPE type) => MotionData?.RunMotion == (int)type;

    public bool IsOnCatch() => IsWithin(DDefine.Default_Catch_Delay);
    public bool IsOnRunningCatch() => IsMotion(HIT_CATCH_RUN_MOTION_TYPE.Running) && IsWithin(DDefine.Running_Catch_Delay);
    public bool IsOnDivingCatch() => IsMotion(HIT_CATCH_RUN_MOTION_TYPE.Diving) && IsWithin(DDefine.Diving_Catch_Delay);
    public bool IsOnHandCatch() => IsHandCatchMotion() && IsWithin(DDefine.Hand_Catch_Delay);
    public bool IsDivingCatchMotion() => SetupDone && MotionData is { IsDivingCatch: true };
    public bool IsHandCatchMotion() => SetupDone && MotionData is { IsHandCatch: true };

    /// <summary>Whether the catch will fail. Infielders drop the ball, outfielders dive past it or run into the fence.</summary>
    public bool IsCatchFail()
    {
        if (!SetupDone || CatchPlayer is not { } player) return false;
        bool own = player.isInfielder ? IsFumble : IsOutFielderDivingFail || IsFenceHitCatchFail;
        return own || IsFoulFenceHitCatchFail;
    }

    public Vector3 GetMoveVector() => SetupDone ? (CatchPos - StartPos).Unit() : Vector3.Zero;
}
