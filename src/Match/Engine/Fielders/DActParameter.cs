/*
 * Writes one float of the animator from Play, either once after its start time or in steps that
 * lead up to it, beginning from the value that Setup reads.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Sets a number of the animator at a time, or changes it gradually until then.</summary>
public sealed class DActParameter(DPlayer player) : DAct
{
    string name = "";
    float startTime, value, lerpTime, before;
    bool lerp;

    public override D_ACT_TYPE type => D_ACT_TYPE.Parameter;

    internal DActParameter Setup(float start, string parameter, float target, bool byThen)
    {
        (startTime, name, value, lerp) = (start, parameter, target, byThen);
        (lerpTime, before) = (player.CurTime, AniParamFunc.GetFloat(player.GetActor(), parameter));
        Start = End = false;
        return this;
    }

    internal void Play(float time)
    {
        if (Start) return;
        if (time > startTime)
        {
            player.SetParameterFloat(name, value);
            Start = true;
        }
        else if (lerp && startTime > lerpTime)
        {
            // Stepping over the remaining time keeps the change linear: from 0.25 to 0.1 with 1
            // second left, two ticks of 0.1 seconds give 0.235 and then 0.22.
            before = Maths.Lerp(before, value, (time - lerpTime) / (startTime - lerpTime));
            lerpTime = time;
            player.SetParameterFloat(name, before);
        }
    }

    internal override bool IsDueFrom(float time) => !Start && startTime >= time;
    internal override void ReCalcCurTime(float offset) => startTime -= offset;
}
