using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Follows the ball with his eyes.</summary>
public sealed class DActHeadLook(DPlayer player) : DAct
{
    /// <summary>Seconds in which his head turns there, and back.</summary>
    const float Turn = 0.25f;

    float startTime, endTime, weight;

    public override D_ACT_TYPE type => D_ACT_TYPE.HeadLook;

    internal void Setup(float start, float end, float share)
    {
        // Who has his eyes on the ball keeps them there.
        if (!Start || End) (startTime, Start) = (start, false);
        (endTime, weight, End) = (end, share, false);
    }

    internal void Play(float time, Vector3 ball)
    {
        if (player.model?.NewHeadLookComponent is not { } look) return;
        if (!Start)
        {
            if (time <= startTime) return;
            Start = true;
        }
        if (time > endTime + Turn)
        {
            End = true;
            look.Enabled = false;
            return;
        }
        float turned = Math.Clamp(MathF.Min(time - startTime, endTime + Turn - time) / Turn, 0, 1);
        (look.Weight, look.Target, look.Enabled) = (weight * turned, ball, true);
    }

    internal override bool IsDueFrom(float time) => !Start && startTime >= time;
}
