using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Turns a fielder to a point. Where that lies is worked out only when the turn begins, since he may be elsewhere by
/// then. For a throw he turns over the side of his throwing arm, even if that is the longer way.
/// </summary>
public sealed class DActRotation(DPlayer player) : DAct
{
    /// <summary>Seconds by which a turn may begin late and hardly leap ahead for it.</summary>
    const float Late = 0.1f;

    Vector3 origin, target;
    bool isThrow, isLeft, forceOrigin, reserve;
    float startTime;
    /// <summary>The duration at first, the end as soon as the turn runs.</summary>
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

    /// <summary>True in the step in which he has come round.</summary>
    internal bool Play(float time)
    {
        now = time;
        if (startTime > 0 && time < startTime) return false;
        // Who should have left the field long ago is turned to his way at once, perhaps while he still stretches for the ball.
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

    /// <summary>Which side the chest passes on its way round.</summary>
    bool OverLeft(float angle) => isLeft
        ? angle is >= -180 and <= 0 or > 120 and < 180
        : !(angle is >= 0 and <= 180 or > -180 and < -120);

    Quaternion At(float part)
    {
        part = float.IsNaN(part) ? 1 : Math.Clamp(part, 0, 1);
        if (middle is not { } half) return Quaternion.Lerp(from, to, part);
        return part <= 0.5f ? Quaternion.Lerp(from, half, part * 2) : Quaternion.Lerp(half, to, part * 2 - 1);
    }

    /// <summary>Something else has turned him: what is left of the turn begins from there.</summary>
    internal void Restart()
    {
        if (!Start) return;
        if (!forceOrigin) direction = target - player.FootStepPos;
        Begin(now, targetTime - now);
    }

    internal override bool IsDueFrom(float time) => startTime > time || targetTime > time;
    internal override void ReCalcCurTime(float offset) => (startTime, targetTime) = (startTime - offset, targetTime - offset);
}
