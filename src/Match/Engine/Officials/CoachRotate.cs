/*
 * Plans a coach's turn and starts its clip at the right time. SetRotate measures the angle, sets
 * the clip's speed and returns the seconds needed; Update fires the trigger once after the start
 * time and marks the end. OnRewind opens the same plan again for the time of the hit.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>A turn on the spot. The clip turns him; this says how far and how fast.</summary>
public sealed class CoachRotate(E_PLAYER_POSITION role, Action<string, float> setFloat, Action<string> setTrigger) : CoachAct(role)
{
    const float LeastAngle = 20, LongTurn = 30, Quarter = 90;

    struct Rotate
    {
        public Vector3 target;
        public float startTime, endTime, angle;
        public bool isPlanned, isPlay, isEnd;
    }

    Rotate current;

    public override void Reset() => current = default;

    /// <summary>Returns the seconds that the turn takes; 0 if he already looks there.</summary>
    public float SetRotate(bool fast, bool forced, Vector3 foot, Vector3 facing, Vector3 target, float startTime)
    {
        float angle = CalculateUtility.GetAngleXZ(facing, target - foot), size = Math.Abs(angle);
        if (!forced)
        {
            if (size < LeastAngle) return 0;
            // The same turn is already running, so the time it has left is returned and the clip
            // isn't started again.
            if (current is { isPlanned: true, isEnd: false } && current.target == target) return current.endTime - startTime;
        }
        // A fast turn takes time in proportion to its angle, so 45 degrees need half of
        // QuarterFastRotateTime. A normal one has two lengths, split at 30 degrees.
        float seconds = fast ? size * CoachDefine.QuarterFastRotateTime / Quarter : size >= LongTurn ? CoachDefine.NormalRotateMotionTime : CoachDefine.RotateMinTime;
        if (fast && !forced) seconds = size < LongTurn ? CoachDefine.RotateMinTime : Math.Max(seconds, CoachDefine.RotateMinTime);
        // A turn of 0 seconds would need an infinite speed of the clip.
        if (seconds <= 0) return 0;
        setFloat("RotateSpeed", CoachDefine.NormalRotateMotionTime / seconds);
        current = new Rotate { target = target, startTime = startTime, endTime = startTime + seconds, angle = angle, isPlanned = true };
        return seconds;
    }

    public void SetStopRotate() => current.isEnd = true;

    public override void Update(float t)
    {
        ref var turn = ref current;
        if (turn is not { isPlanned: true, isEnd: false }) return;
        if (!turn.isPlay && t > turn.startTime)
        {
            turn.isPlay = true;
            setFloat("TurnBlend", turn.angle / CoachMove.DegreesEachUnit);
            setTrigger("Rotate");
        }
        turn.isEnd = t > turn.endTime;
    }

    public override void OnRewind(float hitTime)
    {
        if (!current.isPlanned) return;
        // The clip is triggered again only if the hit came no later than the start; a turn already
        // under way at the hit keeps isPlay and gets no second trigger.
        if (hitTime <= current.startTime) current.isPlay = false;
        current.isEnd = false;
        Update(hitTime);
    }
}
