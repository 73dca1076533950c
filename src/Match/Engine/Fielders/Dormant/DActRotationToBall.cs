/*
 * Setup arms the turn, and the first Play inside its time window fixes both ends of it, so the
 * turn doesn't follow a ball that moves on.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Turns a fielder to where the ball is when the turn begins.</summary>
public sealed class DActRotationToBall(DPlayer player) : DAct
{
    float startTime, targetTime;
    Quaternion from, to;

    public override D_ACT_TYPE type => D_ACT_TYPE.RotationToBall;

    internal DActRotationToBall Setup(float start, float duration)
    {
        (startTime, targetTime, Start, End) = (start, start + duration, false, false);
        return this;
    }

    internal void Play(float time, Vector3 ball)
    {
        if (!Start)
        {
            // With start 2 and duration 0.5, a first call at 2.6 does nothing, since the window
            // has passed.
            if (startTime <= 0 || time <= startTime || time >= targetTime) return;
            (from, to) = (Turn.Look(player.forwardVector() with { Y = 0 }), Turn.Look((ball - player.FootStepPos) with { Y = 0 }));
            Start = true;
        }
        player.SetRotation(Quaternion.Lerp(from, to, MathF.Min((time - startTime) / (targetTime - startTime), 1)));
        if (time <= targetTime) return;
        Start = false;
        // This fails the startTime test above, so no turn begins before the next Setup.
        startTime = -1;
    }
}
