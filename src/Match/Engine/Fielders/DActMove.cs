using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Moves a fielder from one point to another, at constant speed or starting from a stand.</summary>
public sealed class DActMove(DPlayer player) : DAct
{
    /// <summary>Seconds until a fielder has reached his full speed on a longer way.</summary>
    const float Acceleration = 1;

    float startTime, endTime;
    Vector3 startPos, endPos;
    /// <summary>How far he is beside his way at the moment, to pass another man.</summary>
    Vector3 aside;
    bool atStartTimePos, accel, isOnWay;

    public override D_ACT_TYPE type => D_ACT_TYPE.Move;

    internal DActMove Setup(float start, float end, Vector3 from, Vector3 to, bool fromWhereHeIs, bool speedsUp)
    {
        (startTime, endTime, startPos, endPos, atStartTimePos, accel) = (start, end, from, to, fromWhereHeIs, speedsUp);
        Start = End = isOnWay = false;
        aside = default;
        return this;
    }

    /// <summary>Returns true in the tick in which he starts. He begins to move in the next one.</summary>
    internal bool Play(float time)
    {
        if (time <= startTime) return false;
        if (!Start) return Start = true;
        var before = player.model?.GetPosition();
        if (time >= endTime || endTime <= startTime)
        {
            player.SetPosition(endPos + aside);
            // Something else, such as a throw on the run, may have moved him until it was too late for this way.
            if (!isOnWay && before is { } last) player.ComeFrom(last);
            End = true;
            return false;
        }
        if (!isOnWay && atStartTimePos) startPos = player.FootStepPos;
        float length = Vector3.Distance(startPos, endPos), duration = endTime - startTime;
        var place = startPos + (endPos - startPos).Unit() * (accel ? Way(time - startTime, length, duration) : length * (time - startTime) / duration);
        aside = WayRound.Fielders(player, place, aside, endPos);
        WayRound.Clear(place + aside, endPos);
        player.SetPosition(place + aside);
        player.RanAt = Time.Now;
        // The body of a bent man isn't above his position. So it isn't put on his way at once, but drawn to it within this many seconds.
        const float drawn = 0.2f;
        if (!isOnWay && before is { } from) player.animator?.ComeAfter(from, drawn);
        isOnWay = true;
        return false;
    }

    static float Way(float time, float length, float duration)
    {
        if (duration < Acceleration) return length * (time / duration) * (time / duration);
        float speed = length / (duration - Acceleration / 2);
        return time < Acceleration ? time * (1 + (speed - 1) * time) / 2 : (time - Acceleration / 2) * speed;
    }

    /// <summary>It moves him at the moment.</summary>
    internal bool IsUnderWay => Start && !End;

    internal override void ReCalcCurTime(float offset) => (startTime, endTime) = (startTime - offset, endTime - offset);
}
