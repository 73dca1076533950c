using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Motion;

/// <summary>
/// Keeps feet on the ground where they stand. The play moves people as it has to, and their clips know nothing of that: a
/// foot that is left behind or pushed ahead would slide, so it stays and then steps after its man.
/// </summary>
sealed class Footing
{
    /// <summary>Metres below which a foot carries weight, and hips are those of somebody who lies or slides.</summary>
    const float Down = 0.035f, Lying = 0.35f;
    /// <summary>Metres that a leg lets its foot behind, standing and running.</summary>
    const float Near = 0.13f, Far = 0.34f, Running = 3;
    const float StepHeight = 0.07f, Settle = 0.07f, Jump = 0.6f;
    /// <summary>Degrees by which a man turns over a foot before he sets it anew.</summary>
    const float MostTurn = 35;
    /// <summary>Degrees by which the heel of a dragged foot is up, and metres a second at which it is.</summary>
    const float Toes = 20, Dragged = 0.9f;

    struct Foot
    {
        /// <summary>Where it stands in the world, and where its clip had it, there and seen from the man.</summary>
        public Vector3 At, Clip, Local, From;
        /// <summary>Degrees from +z to the right that its toes point to, in the world.</summary>
        public float Heading;
        /// <summary>Part of a step that is done; below 0 it stands.</summary>
        public float Step;
        public bool IsDown;
    }

    /// <summary>Metres from the middle of a bag to where the ball of a foot is still on it.</summary>
    const float OnSpot = 0.17f;

    readonly Foot[] feet = new Foot[2];
    Vector3 root, speed;
    bool isKnown;

    /// <summary>What one foot steps on, how much of the way it is there, and which one it is.</summary>
    (Vector3 At, float Share, int Side) spot;
    /// <summary>Seconds since somebody has asked for it: whose play is over isn't held to a base.</summary>
    float unasked;

    static Channel Of(int side) => side == 0 ? Channel.FootR : Channel.FootL;

    static float Facing(SceneObject body)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, body.Rotation);
        return MathF.Atan2(ahead.X, ahead.Z) * 180 / MathF.PI;
    }

    /// <summary>The short way round from one heading to another.</summary>
    static float Between(float from, float to) => MathF.IEEERemainder(to - from, 360);

    /// <summary>One tick: where the man went, and what his clip makes of it.</summary>
    public void Follow(SceneObject body, Pose pose, Animator animator, float seconds)
    {
        var moved = body.Position - root;
        root = body.Position;
        bool lost = !isKnown || moved.Length() > Jump || pose.Place(Channel.Hips).Y < Lying;
        isKnown = true;
        const float patience = 0.1f, letGo = 0.2f;
        if ((unasked += seconds) > patience) spot.Share = lost ? 0 : Math.Max(0, spot.Share - seconds / letGo);
        speed = lost || seconds <= 0 ? Vector3.Zero : Vector3.Lerp(speed, moved with { Y = 0 } / seconds, 0.3f);
        float pace = speed.Length(), facing = Facing(body), most = pace > Running ? Far : Near, duration = Math.Clamp(0.5f / (pace + 1.5f), 0.12f, 0.26f);
        for (int i = 0; i < 2; i++)
        {
            ref var foot = ref feet[i];
            var local = pose.Place(Of(i));
            var clip = body.ToWorld(local);
            float heading = facing + pose.Of(Of(i))[3];
            bool down = local.Y < Down;
            if (lost)
            {
                foot = new Foot { At = clip, Clip = clip, Local = local, Heading = heading, Step = -1, IsDown = down };
                continue;
            }
            if (foot.Step >= 0)
            {
                foot.Step += seconds / duration;
                // He will be farther on by the time it comes down.
                var ahead = clip + speed * (duration * MathF.Max(0, 1 - foot.Step) + 0.05f);
                float share = Math.Clamp(foot.Step, 0, 1);
                foot.At = Vector3.Lerp(foot.From, ahead, share * share * (3 - 2 * share));
                foot.Heading += Between(foot.Heading, heading) * share;
                if (foot.Step >= 1) foot.Step = -1;
            }
            else if (!down)
            {
                // It comes back to its clip, and flies on with it meanwhile: else it would trail behind whoever runs.
                float left = MathF.Exp(-seconds / Settle);
                foot.At = clip + (foot.At - foot.Clip) * left;
                foot.Heading = heading - Between(foot.Heading, heading) * left;
            }
            else if (foot.IsDown)
            {
                // On its toes a foot may be dragged along, as a pitcher does after the release; a flat one stands, and one that is left behind runs.
                if (pose.Of(Of(i))[4] > Toes && local.Z - foot.Local.Z > Dragged * seconds && !animator.IsInTransition())
                    foot.At += Vector3.Transform((local - foot.Local) with { Y = 0 }, body.Rotation) + animator.DeltaPosition;
                float off = ((clip - foot.At) with { Y = 0 }).Length();
                // Who is carried on fast is off the ground between two steps.
                bool isFree = feet[1 - i].Step is var other && (other < 0 || other > 0.4f && off > Far);
                if (isFree && (off > most || MathF.Abs(Between(foot.Heading, heading)) > MostTurn)) (foot.From, foot.Step) = (foot.At, 0);
            }
            foot.At.Y = clip.Y;
            (foot.Clip, foot.Local, foot.IsDown) = (clip, local, down);
        }
    }

    /// <summary>From now on they stand where his clip has them.</summary>
    public void Forget() => isKnown = false;

    /// <summary>The foot that is there already steps on it, or the one that is in the air, or the nearer one.</summary>
    public void StepOn(Vector3 at, float share)
    {
        float right = Away(0), left = Away(1);
        bool steps = feet[0].IsDown != feet[1].IsDown && MathF.Min(right, left) > 2 * OnSpot;
        bool isRight = spot.Share > 0 ? spot.Side == 0 : steps ? !feet[0].IsDown : right < left;
        (spot, unasked) = ((at, share, isRight ? 0 : 1), 0);

        float Away(int i) => ((feet[i].At - at) with { Y = 0 }).Length();
    }

    /// <summary>The foot comes from where it would be to the nearest place on the spot, with a step.</summary>
    void Bring(SceneObject body, Span<float> foot, Vector3 at)
    {
        var off = (at - spot.At) with { Y = 0 };
        var to = body.ToLocal(spot.At + off * MathF.Min(1, OnSpot / MathF.Max(off.Length(), 0.01f))) * 100;
        float lift = MathF.Sin(spot.Share * MathF.PI) * StepHeight * 100;
        (foot[0], foot[1], foot[2]) = (Maths.Lerp(foot[0], to.X, spot.Share), Maths.Lerp(foot[1], to.Y, spot.Share) + lift, Maths.Lerp(foot[2], to.Z, spot.Share));
    }

    public void Apply(SceneObject body, Pose pose)
    {
        if (!isKnown) return;
        float facing = Facing(body);
        for (int i = 0; i < 2; i++)
        {
            var foot = feet[i];
            var local = body.ToLocal(foot.At) * 100;
            var channel = pose.Of(Of(i));
            (channel[0], channel[2], channel[3]) = (local.X, local.Z, channel[3] + Between(facing + channel[3], foot.Heading));
            if (foot.Step >= 0) channel[1] += MathF.Sin(MathF.Min(foot.Step, 1) * MathF.PI) * StepHeight * 100;
            if (spot.Share > 0 && spot.Side == i) Bring(body, channel, foot.At);
        }
    }
}
