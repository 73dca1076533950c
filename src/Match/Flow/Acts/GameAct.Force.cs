/*
 * Replaces chance in pitching and batting while gameForce is active. OnPitchInfo and
 * OnCheckHitByPitch ask the two Pitching helpers first, and their false leaves the usual decision
 * in charge. Batting gets null without a forced hit, and TakeForce overwrites four values of a
 * HitInfo.
 */
using System.Numerics;

namespace Ballclub.Match;

// What the acts do while results are forced, see GameForceSystem.
public sealed partial class GameAct
{
    public sealed partial class Pitching
    {
        /// <summary>
        /// On false the ref values are untouched, so OnPitchInfo can go on with them.
        /// </summary>
        bool GetPitchingByGameForce(ref int pitchTID, ref Vector2 point, ref PitchRelease release)
        {
            if (gameForce is not { isActive: true, pitchForce: { isForcePitch: true } force }) return false;
            pitchTID = pitcher.playerAttribute.GetPitchTID(force.pitchType);
            point = new Vector2(force.pitchPosition.X, force.pitchPosition.Y);
            release = PitchRelease.Normal;
            return true;
        }

        bool GetHitByPitchByGameForce() => gameForce is { isActive: true, pitchForce.isHitByPitch: true };
    }

    public sealed partial class Batting
    {
        HitForceData? forcedHit => gameForce is { isActive: true, hitForce: var force } ? force : null;

        static void TakeForce(ref HitInfo hit, HitForceData force) =>
            (hit.hitPos, hit.LHValue, hit.LRValue, hit.hitForce) = (force.hitPosition, force.LHValue, force.LRValue, force.hitForce);
    }
}
