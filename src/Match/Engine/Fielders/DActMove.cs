using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Carries a fielder from one point to another, at one speed or out of a standing start.</summary>
public sealed class DActMove(DPlayer player) : DAct
{
    /// <summary>Seconds in which somebody comes to his speed on a longer way.</summary>
    const float Acceleration = 1;
    /// <summary>Metres a second that nobody comes to: who has so little time for his way sets off faster instead.</summary>
    const float Fastest = 11;

    const float LateSpeed = 10, MostShift = 1;
    /// <summary>Seconds: he sets off on time, if not in the very instant.</summary>
    const float OnTime = 0.05f;

    /// <summary>Seconds in which he slows down where he will stand, and the part of his speed that is left then.</summary>
    const float Braking = 0.5f, LastStep = 0.2f;

    float startTime, endTime;
    Vector3 startPos, endPos, shift;
    /// <summary>How far he is off his way, to pass another fielder.</summary>
    Vector3 aside;
    bool atStartTimePos, accel, shifted, runsOut, brakes;
    RunOut? runOut;
    /// <summary>Metres a second that he comes with: who runs already doesn't begin anew.</summary>
    float begun;

    public override D_ACT_TYPE type => D_ACT_TYPE.Move;

    internal DActMove Setup(float start, float end, Vector3 from, Vector3 to, bool fromWhereHeIs, bool speedsUp)
    {
        (startTime, endTime, startPos, endPos, atStartTimePos, accel) = (start, end, from, to, fromWhereHeIs, speedsUp);
        shifted = Start = End = runsOut = brakes = false;
        (runOut, aside) = (null, default);
        return this;
    }

    /// <summary>He doesn't stop for what he does at that time.</summary>
    internal void RunThrough(float time) => runsOut |= endTime == time;

    /// <summary>He will stand there with nothing to do.</summary>
    internal void ComeToRest(float time) => brakes |= endTime == time;

    internal void BreakOff(float time)
    {
        if (runOut != null) return;
        if (!IsUnderWay || time <= startTime)
        {
            End = true;
            return;
        }
        var ahead = (endPos - startPos).Unit();
        (runOut, aside) = (RunOut.Of(player.GetPlayerPosNoY(), ahead, SpeedAt(time - startTime), time), default);
        endTime = time;
    }

    internal bool IsRunningOut => runOut != null;
    internal bool IsRunningThrough => runsOut && IsUnderWay;

    /// <summary>What he does next is done on the run, or he plants his feet for it.</summary>
    internal void Follow(float time, bool onTheRun)
    {
        if (runOut is not { } steps) return;
        if (onTheRun) runOut = steps.Renewed(time);
        else End = true;
    }

    /// <summary>True in the step in which he sets off; nothing moves before the next one.</summary>
    internal bool Play(float time)
    {
        if (time <= startTime) return false;
        if (!Start)
        {
            // What he has missed of the step doesn't come on top of the next one.
            if (!accel && time - startTime < OnTime && endTime > time) startTime = time;
            // Who sets off too late comes late. He doesn't jump.
            var end = endPos with { Y = 0 };
            float soonest = time + MathF.Max(Vector3.Distance(player.FootStepPos, end), Vector3.Distance(player.GetPlayerPosNoY(), end)) / LateSpeed;
            if (soonest > endTime) (startTime, endTime) = (time, soonest);
            return Start = true;
        }
        if (time >= endTime || endTime <= startTime)
        {
            if (runsOut && endTime > startTime) runOut ??= RunOut.Of(endPos, (endPos - startPos).Unit(), SpeedAt(endTime - startTime), endTime);
            player.SetPosition((runOut?.At(time) ?? endPos) + aside);
            End = runOut?.IsOver(time) ?? true;
            return false;
        }
        if (!shifted)
        {
            if (atStartTimePos) startPos = player.FootStepPos;
            // A bent body isn't over its own place; he must not be pulled there in one step.
            shift = player.GetPlayerPosNoY() - startPos with { Y = 0 };
            // Planned while he still ran elsewhere: he sets off from where that has brought him.
            if (shift.Length() > MostShift) (startPos, shift) = (player.GetPlayerPosNoY(), default);
            begun = MathF.Max(0, Vector3.Dot(player.Pace, (endPos - startPos).Unit()));
            shifted = true;
        }
        float since = Unbraked(time - startTime), part = since / (endTime - startTime);
        var way = accel ? (endPos - startPos).Unit() * Way(since) : (endPos - startPos) * part;
        var place = startPos + way + shift * (1 - part);
        aside = WayRound.Fielders(player, place, aside, endPos);
        WayRound.Clear(place + aside, endPos);
        player.SetPosition(place + aside);
        return false;
    }

    float Way(float time)
    {
        float duration = endTime - startTime, length = Vector3.Distance(startPos, endPos), first = MathF.Min(begun, length / duration);
        float speed = duration < Acceleration ? 2 * length / duration - first : (length - first * Acceleration / 2) / (duration - Acceleration / 2);
        // Who breaks off as soon as he has set off is asked for the moment before.
        if (speed > Fastest) return length * MathF.Pow(MathF.Max(0, time) / duration, MathF.Max(1.2f, Fastest * duration / length));
        float gains = MathF.Min(duration, Acceleration), since = MathF.Min(time, gains);
        return first * since + (speed - first) * since * since / (2 * gains) + speed * (time - since);
    }

    /// <summary>The time at which somebody who doesn't brake would be where he is; both arrive together.</summary>
    float Unbraked(float time)
    {
        if (!brakes || runsOut) return time;
        float duration = endTime - startTime, braking = MathF.Min(Braking, duration / 2), since = MathF.Max(0, time - duration + braking);
        return duration / (duration - braking * (1 - LastStep) / 2) * (time - since * since * (1 - LastStep) / (2 * braking));
    }

    float SpeedAt(float time)
    {
        const float instant = 0.05f;
        float now = Unbraked(time), before = Unbraked(time - instant);
        return (accel ? MathF.Max(0, Way(now) - Way(before)) : Vector3.Distance(startPos, endPos) * (now - before) / (endTime - startTime)) / instant;
    }

    /// <summary>It carries him just now.</summary>
    internal bool IsUnderWay => Start && !End;

    internal override void ReCalcCurTime(float offset) => (startTime, endTime, runOut) = (startTime - offset, endTime - offset, runOut?.Earlier(offset));
}
