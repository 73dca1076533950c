/*
 * Small stateless helpers for the play engine: tests on hit and role types, a clip swap and fixed
 * field positions. The type tests compare enum numbers, so they depend on the order in which those
 * enums are numbered.
 */
using System.Numerics;
using Ballclub.Platform.Motion;

namespace Ballclub.Vell.Mechanism;

public static partial class Utility
{
    /// <summary>
    /// None is 0 and therefore counts as a fly too; EasyInfieldGround, 7, is the first value that
    /// does not.
    /// </summary>
    public static bool IsFlyBall() => Info.hitBallCatchType < HITBALL_CATCH_TYPE.EasyInfieldGround;

    /// <summary>
    /// Without an override controller nothing changes and the result is false. The clip is stored
    /// before the animator is rebound, and a null animator still gives true.
    /// </summary>
    public static bool ReplaceAnimationClip(ActorAnimation actorAnim, string szSrcClip, Clip aniReplaceClip)
    {
        if (actorAnim.animOverrideCtrl is not { } clips) return false;
        clips[szSrcClip] = aniReplaceClip;
        actorAnim.animator?.Rebind();
        return true;
    }

    /// <summary>The batter runs to the outer edge of first base.</summary>
    public static Vector3 GetBaseRunPos(MBaseType basetype) => basetype == MBaseType.Base1 ? new(19.58f, 0, 19.36f) : GetBasePos(basetype);
    /// <summary>
    /// A catch at Z 18 exactly still gives (17.5, 0, 24.5); only a greater Z gives the other point.
    /// </summary>
    public static Vector3 GetPitcher1BCoverPos(Vector3 catchPos) => catchPos.Z > 18 ? new(12.5f, 0, 14.5f) : new(17.5f, 0, 24.5f);
    public static bool IsJudge(E_PLAYER_POSITION role) => role is >= E_PLAYER_POSITION.ePP_JUDGE_H and <= E_PLAYER_POSITION.ePP_JUDGE_3B;
    public static bool IsCoach(E_PLAYER_POSITION role) => role is E_PLAYER_POSITION.ePP_COACH_1B or E_PLAYER_POSITION.ePP_COACH_3B;
}
