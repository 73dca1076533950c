using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Follows the ball with his eyes.</summary>
public sealed class DActHeadLook(DPlayer player) : DAct
{
    float startTime, endTime, weight;

    public override D_ACT_TYPE type => D_ACT_TYPE.HeadLook;

    internal void Setup(float start, float end, float share)
    {
        (startTime, endTime, weight) = (start, end, share);
        Start = End = false;
    }

    internal void Play(float time, Vector3 ball)
    {
        if (player.model?.NewHeadLookComponent is not { } look) return;
        if (!Start)
        {
            if (time <= startTime) return;
            Start = true;
        }
        if (time > endTime)
        {
            End = true;
            look.Enabled = false;
            return;
        }
        (look.Weight, look.Target, look.Enabled) = (weight, ball, true);
    }

    internal override bool IsDueFrom(float time) => !Start && startTime >= time;
}
