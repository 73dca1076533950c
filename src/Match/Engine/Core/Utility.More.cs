/*
 * Answers queries about actors, the play, animation clips and camera targets with the default of
 * each result type: false, 0 or the zero vector. The methods read neither their arguments nor any
 * match state, call nothing and share no data, so they can be called in any order.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public partial class Utility
{
    public static Vector3 GetActorPos(E_PLAYER_POSITION role) => default!;
    public static bool IsNoRewind() => default!;
    public static bool IsJuggleSituation(DBaseDefenseTimeInfo info) => default!;
    public static bool IsWorkOff(bool IsAddHomeRunnerScore) => default!;
    public static bool CheckForceDelayedSteal() => default!;
    public static bool IsFlyBall() => default!;
    public static bool HitballCatchFail() => default!;
    public static bool HasAttribute(Actor? actor, ActorSpecialAttributeType attribute) => default!;
    public static float GetDefenseExpectTimeFromNow(MBaseType baseType, bool bRunnerForce) => default!;
    public static bool IsEnableTurnEnd(bool forceCheckDefense) => default!;
    public static float GetPlayerAnimationPlayTime(E_PLAYER_POSITION role, string aniclip) => default!;
    public static bool ReplaceAnimationClip(ActorAnimation actorAnim, string szSrcClip, Platform.Motion.Clip aniReplaceClip) => default!;
    /// <summary>
    /// An expression body cannot hold two assignments, hence the block; C# demands that both out
    /// values are set before the return.
    /// </summary>
    public static void CalcHitBallCam(out Vector3 tPos, out float FollowTime) { tPos = default!; FollowTime = default!; }
    public static void CalcWildPitchCam(out Vector3 tPos, out float FollowTime) { tPos = default!; FollowTime = default!; }
    public static Vector3 GetPosForCam() => default!;
    /// <summary>
    /// Gives time 0 and inField false whatever isJudge and judgeRole are.
    /// </summary>
    public static void GetFairHitInfo(out float fairSignTime, out bool inField, bool isJudge, E_PLAYER_POSITION judgeRole) { fairSignTime = default!; inField = default!; }
    public static Vector3 GetRunnerDugOutPos(bool isHome, MBaseType targetBase) => default!;
}
