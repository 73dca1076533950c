/*
 * Carries a coach from one point to another over time. SetMove plans the walk and returns its
 * length in seconds, and Update then places the body on the line for the given time until the walk
 * ends or SetMoveStop ends it. HitTimeRecord keeps a copy of the plan, which OnRewind puts back
 * and plays from the hit.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>A walk in a straight line. The coach doesn't turn, so he may walk sideways or backwards.</summary>
public sealed class CoachMove(E_PLAYER_POSITION role, Func<Vector3> getPosition, Action<Vector3> setPosition, Action<string, float> setFloat) : CoachAct(role)
{
    /// <summary>Degrees for each unit of the animator's directions.</summary>
    public const float DegreesEachUnit = 18;

    struct Move
    {
        public Vector3 origin, target;
        public float startTime, endTime;
        public bool isFast, isPlanned, isStarted, isEnd;
    }

    Move current, atHit;

    public override void Reset() => current = atHit = default;

    /// <summary>Returns the seconds that the walk takes.</summary>
    public float SetMove(bool fast, Vector3 origin, Vector3 target, float startTime, Vector3 facing)
    {
        float seconds = Vector3.Distance(origin, target) / (CoachDefine.coachMoveSpeed * (fast ? CoachDefine.FastMoveValue : 1));
        current = new Move { origin = origin, target = target, startTime = startTime, endTime = startTime + seconds, isFast = fast, isPlanned = true };
        setFloat("WalkDirection", CalculateUtility.GetAngleXZ(target - origin, facing) / DegreesEachUnit);
        return seconds;
    }

    public void SetMoveStop() => current.isEnd = true;

    public override void Update(float t)
    {
        ref var move = ref current;
        if (move is not { isPlanned: true, isEnd: false } || t <= move.startTime) return;
        if (!move.isStarted)
        {
            (move.isStarted, move.origin) = (true, getPosition());
            setFloat("MoveSpeed", move.isFast ? CoachDefine.FastMoveValue : 1);
        }
        // With start 10 and end 12, time 10.5 gives 0.25 of the way. A walk of no length would
        // divide by zero, so it counts as finished.
        float part = move.endTime > move.startTime ? Math.Clamp((t - move.startTime) / (move.endTime - move.startTime), 0, 1) : 1;
        setPosition(Vector3.Lerp(move.origin, move.target, part));
        move.isEnd = t > move.endTime;
    }

    /// <summary>
    /// The flags are cleared in the copy so that Update starts the walk anew after a rewind, taking
    /// its origin from where the body then stands.
    /// </summary>
    public override void HitTimeRecord() => atHit = current with { isStarted = false, isEnd = false };

    public override void OnRewind(float hitTime)
    {
        current = atHit;
        Update(hitTime);
    }
}
