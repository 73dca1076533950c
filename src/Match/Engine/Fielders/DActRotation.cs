using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Turns a fielder to a point. The direction is calculated when the turn begins, since he may be elsewhere by then. For a throw to
/// a point behind him, he turns towards the side of his glove, even if that is the longer way.
/// </summary>
public sealed class DActRotation(DPlayer player) : DAct
{
    /// <summary>A turn that begins less than this many seconds late hardly jumps ahead.</summary>
    const float Late = 0.1f;

    Vector3 origin, target;
    bool isThrow, isLeft, forceOrigin, reserve;
    float startTime;
    /// <summary>The duration of the turn before it begins, and its end time afterwards.</summary>
    float targetTime;
    float now;
    Vector3 direction;
    Quaternion from, to;
    Quaternion? middle;

    internal DActRotation Setup(float start, float duration, Vector3 seenFrom, Vector3 point, bool forThrow, bool fromThere, bool reverseThrow)
    {
        (startTime, targetTime, origin, target) = (start, duration, seenFrom with { Y = 0 }, point with { Y = 0 });
        (isThrow, isLeft, forceOrigin) = (forThrow, player.isLeftHand ^ (forThrow && reverseThrow), fromThere && !forThrow);
        (reserve, Start, End) = (true, false, false);
        return this;
    }

    public override D_ACT_TYPE type => D_ACT_TYPE.Rotation;

    /// <summary>Returns true in the tick in which the turn is complete.</summary>
    internal bool Play(float time)
    {
        now = time;
        if (startTime > 0 && time < startTime) return false;
        // A turn that begins late jumps ahead, for example if he should have left the field long ago. He may still be stretching for the
        // ball, so his body has to stay above his feet.
        bool isLate = reserve && time > startTime + Late;
        if (reserve)
        {
            direction = target - (forceOrigin ? origin : player.FootStepPos);
            Begin(startTime, targetTime);
            reserve = false;
        }
        if (!Start) return false;
        player.TurnTo(At((now - startTime) / (targetTime - startTime)), isLate);
        if (now <= targetTime) return false;
        player.TurnTo(to);
        Start = false;
        return true;
    }

    void Begin(float start, float duration)
    {
        var ahead = player.forwardVector();
        (from, to) = (Turn.Look(ahead with { Y = 0 }), Turn.Look(direction));
        middle = isThrow && CalculateUtility.GetAngleXZ(ahead, direction) is var angle && angle != 0
            ? Turn.Look(CalculateUtility.CalcMidRotPosition(OverLeft(angle), from, to)) : null;
        if (!(duration >= 0) || !player.IsAlive) return;
        Start = true;
        (startTime, targetTime) = (start, start + duration);
        player.SetRotation(from);
    }

    /// <summary>
    /// Whether the direction halfway is on the left as seen from the end of the turn, which means that he turns to the right.
    /// </summary>
    bool OverLeft(float angle) => isLeft
        ? angle is >= -180 and <= 0 or > 120 and < 180
        : !(angle is >= 0 and <= 180 or > -180 and < -120);

    Quaternion At(float part)
    {
        part = float.IsNaN(part) ? 1 : Math.Clamp(part, 0, 1);
        if (middle is not { } half) return Quaternion.Lerp(from, to, part);
        return part <= 0.5f ? Quaternion.Lerp(from, half, part * 2) : Quaternion.Lerp(half, to, part * 2 - 1);
    }

    /// <summary>Called when something else has turned him: the rest of this turn begins from there.</summary>
    internal void Restart()
    {
        if (!Start) return;
        if (!forceOrigin) direction = target - player.FootStepPos;
        Begin(now, targetTime - now);
    }

    internal override bool IsDueFrom(float time) => startTime > time || targetTime > time;
    internal override void ReCalcCurTime(float offset) => (startTime, targetTime) = (startTime - offset, targetTime - offset);
}
