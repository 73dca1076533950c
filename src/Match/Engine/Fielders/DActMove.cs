using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Carries a fielder from one point to another, at one speed or out of a standing start.</summary>
public sealed class DActMove(DPlayer player) : DAct
{
    /// <summary>Seconds in which somebody comes to his speed on a longer way.</summary>
    const float Acceleration = 1;

    float startTime, endTime;
    Vector3 startPos, endPos;
    /// <summary>How far he was off his way as he set off: a bent body isn't over its own place, and must not be pulled there in one step.</summary>
    Vector3? aside;
    bool atStartTimePos, accel;

    public override D_ACT_TYPE type => D_ACT_TYPE.Move;

    internal DActMove Setup(float start, float end, Vector3 from, Vector3 to, bool fromWhereHeIs, bool speedsUp)
    {
        (startTime, endTime, startPos, endPos, atStartTimePos, accel) = (start, end, from, to, fromWhereHeIs, speedsUp);
        Start = End = false;
        aside = null;
        return this;
    }

    /// <summary>True in the step in which he sets off; nothing moves before the next one.</summary>
    internal bool Play(float time)
    {
        if (time <= startTime) return false;
        if (!Start) return Start = true;
        if (time >= endTime || endTime <= startTime)
        {
            player.SetPosition(endPos);
            End = true;
            return false;
        }
        if (aside == null && atStartTimePos) startPos = player.FootStepPos;
        aside ??= (player.GetPlayerPosNoY() - startPos) with { Y = 0 };
        float length = Vector3.Distance(startPos, endPos), duration = endTime - startTime, part = (time - startTime) / duration;
        player.SetPosition(startPos + (endPos - startPos).Unit() * (accel ? Way(time - startTime, length, duration) : length * part) + aside.Value * (1 - part));
        return false;
    }

    static float Way(float time, float length, float duration)
    {
        if (duration < Acceleration) return length * (time / duration) * (time / duration);
        float speed = length / (duration - Acceleration / 2);
        return time < Acceleration ? time * (1 + (speed - 1) * time) / 2 : (time - Acceleration / 2) * speed;
    }

    /// <summary>It carries him just now.</summary>
    internal bool IsUnderWay => Start && !End;

    internal override void ReCalcCurTime(float offset) => (startTime, endTime) = (startTime - offset, endTime - offset);
}
