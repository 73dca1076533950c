using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Sets a number of the animator at a time, or brings it there by then.</summary>
public sealed class DActParameter(DPlayer player, float startTime, string name, float value, bool lerp) : DAct
{
    float lerpTime = player.CurTime, before = AniParamFunc.GetFloat(player.GetActor(), name);

    public override D_ACT_TYPE type => D_ACT_TYPE.Parameter;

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
            before = Maths.Lerp(before, value, (time - lerpTime) / (startTime - lerpTime));
            lerpTime = time;
            player.SetParameterFloat(name, before);
        }
    }

    internal override bool IsDueFrom(float time) => !Start && startTime >= time;
    internal override void ReCalcCurTime(float offset) => startTime -= offset;
}
