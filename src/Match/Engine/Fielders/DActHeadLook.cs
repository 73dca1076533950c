using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Turns the head of a fielder, so that he follows the ball with his eyes.</summary>
public sealed class DActHeadLook(DPlayer player) : DAct
{
    /// <summary>Seconds that his head takes to turn to the ball, and to turn back.</summary>
    const float Turn = 0.25f;

    float startTime, endTime, weight;

    public override D_ACT_TYPE type => D_ACT_TYPE.HeadLook;

    internal void Setup(float start, float end, float share)
    {
        // If he is already looking at the ball, he just goes on.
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
