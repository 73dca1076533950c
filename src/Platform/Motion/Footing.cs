using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Motion;

/// <summary>
/// Keeps feet from sliding over the ground. The match moves people as it needs to, which their clips don't take into account.
/// So a foot on the ground stays where it is, and takes a step when it is too far from where it should be.
/// </summary>
sealed class Footing
{
    /// <summary>
    /// Heights in metres. A foot below the first one carries weight. Hips below the second one mean that the person lies or slides.
    /// </summary>
    const float Down = 0.035f, Lying = 0.35f;
    /// <summary>
    /// How many metres a foot may be away from its place before it takes a step: Near for a standing person, Far for one who
    /// runs. Somebody who is faster than Running, in metres a second, runs.
    /// </summary>
    const float Near = 0.13f, Far = 0.34f, Running = 3;
    const float StepHeight = 0.07f, Settle = 0.07f, Jump = 0.6f;
    /// <summary>Degrees by which a person turns over a foot before it takes a step.</summary>
    const float MostTurn = 35;
    /// <summary>
    /// A foot is dragged over the ground if its heel is raised by more than Toes, in degrees, and it moves faster than Dragged,
    /// in metres a second.
    /// </summary>
    const float Toes = 20, Dragged = 0.9f;

    struct Foot
    {
        /// <summary>
        /// At is where the foot is in the world. Clip and Local are where the clip had it in the last tick, in the world and
        /// relative to the person. From is where its present step began.
        /// </summary>
        public Vector3 At, Clip, Local, From;
        /// <summary>Degrees from +z to the right that its toes point to, in the world.</summary>
        public float Heading;
        /// <summary>The fraction of a step that is done; below 0 the foot isn't taking one.</summary>
        public float Step;
        public bool IsDown;
    }

    /// <summary>The greatest distance from the middle of a base at which the ball of a foot is still on it, in metres.</summary>
    const float OnSpot = 0.17f;

    readonly Foot[] feet = new Foot[2];
    Vector3 root, speed;
    bool isKnown;

    /// <summary>The spot on which one foot steps, how much of the way there the foot is (0 to 1), and which foot it is.</summary>
    (Vector3 At, float Share, int Side) spot;
    /// <summary>
    /// Seconds since the last call of <see cref="StepOn"/>. After a moment without one the foot is released, so that nobody is
    /// tied to a base when his play is over.
    /// </summary>
    float unasked;

    static Channel Of(int side) => side == 0 ? Channel.FootR : Channel.FootL;

    static float Facing(SceneObject body)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, body.Rotation);
        return MathF.Atan2(ahead.X, ahead.Z) * 180 / MathF.PI;
    }

    /// <summary>The short way round from one heading to another.</summary>
    static float Between(float from, float to) => MathF.IEEERemainder(to - from, 360);

    /// <summary>Updates the feet in each tick, after the person and his clip have moved on.</summary>
    /// <param name="shift">How far the person is drawn from his place.</param>
    public void Follow(SceneObject body, Vector3 shift, Pose pose, Animator animator, float seconds)
    {
        var moved = body.Position + shift - root;
        root = body.Position + shift;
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
            var clip = body.ToWorld(local) + shift;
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
                // The person will be farther on when the foot comes down.
                var ahead = clip + speed * (duration * MathF.Max(0, 1 - foot.Step) + 0.05f);
                float share = Math.Clamp(foot.Step, 0, 1);
                foot.At = Vector3.Lerp(foot.From, ahead, share * share * (3 - 2 * share));
                foot.Heading += Between(foot.Heading, heading) * share;
                if (foot.Step >= 1) foot.Step = -1;
            }
            else if (!down)
            {
                // A foot in the air returns to its place in the clip. It also moves along with the clip meanwhile, otherwise it
                // would trail behind a runner.
                float left = MathF.Exp(-seconds / Settle);
                foot.At = clip + (foot.At - foot.Clip) * left;
                foot.Heading = heading - Between(foot.Heading, heading) * left;
            }
            else if (foot.IsDown)
            {
                // A foot on its toes may be dragged forwards, as by a pitcher after the release. A flat foot stays where it is,
                // and one that moves backwards in the clip belongs to a runner.
                if (pose.Of(Of(i))[4] > Toes && local.Z - foot.Local.Z > Dragged * seconds && !animator.IsInTransition())
                    foot.At += Vector3.Transform((local - foot.Local) with { Y = 0 }, body.Rotation) + animator.DeltaPosition;
                float off = ((clip - foot.At) with { Y = 0 }).Length();
                // At a high speed, a foot may leave the ground before the other one has come down, as in running.
                bool isFree = feet[1 - i].Step is var other && (other < 0 || other > 0.4f && off > Far);
                if (isFree && (off > most || MathF.Abs(Between(foot.Heading, heading)) > MostTurn)) (foot.From, foot.Step) = (foot.At, 0);
            }
            foot.At.Y = clip.Y;
            (foot.Clip, foot.Local, foot.IsDown) = (clip, local, down);
        }
    }

    /// <summary>Puts both feet back to where the clip has them.</summary>
    public void Forget() => isKnown = false;

    /// <summary>
    /// Puts one foot on a spot: the one that has already begun to, otherwise the one in the air if both are far away,
    /// otherwise the nearer one.
    /// </summary>
    public void StepOn(Vector3 at, float share)
    {
        float right = Away(0), left = Away(1);
        bool steps = feet[0].IsDown != feet[1].IsDown && MathF.Min(right, left) > 2 * OnSpot;
        bool isRight = spot.Share > 0 ? spot.Side == 0 : steps ? !feet[0].IsDown : right < left;
        (spot, unasked) = ((at, share, isRight ? 0 : 1), 0);

        float Away(int i) => ((feet[i].At - at) with { Y = 0 }).Length();
    }

    /// <summary>Moves a foot from where it would be to the nearest place on the spot, and lifts it on the way.</summary>
    void Bring(SceneObject body, Vector3 shift, Span<float> foot, Vector3 at)
    {
        var off = (at - spot.At) with { Y = 0 };
        var to = body.ToLocal(spot.At - shift + off * MathF.Min(1, OnSpot / MathF.Max(off.Length(), 0.01f))) * 100;
        float lift = MathF.Sin(spot.Share * MathF.PI) * StepHeight * 100;
        (foot[0], foot[1], foot[2]) = (Maths.Lerp(foot[0], to.X, spot.Share), Maths.Lerp(foot[1], to.Y, spot.Share) + lift, Maths.Lerp(foot[2], to.Z, spot.Share));
    }

    public void Apply(SceneObject body, Vector3 shift, Pose pose)
    {
        if (!isKnown) return;
        float facing = Facing(body);
        for (int i = 0; i < 2; i++)
        {
            var foot = feet[i];
            var local = body.ToLocal(foot.At - shift) * 100;
            var channel = pose.Of(Of(i));
            (channel[0], channel[2], channel[3]) = (local.X, local.Z, channel[3] + Between(facing + channel[3], foot.Heading));
            if (foot.Step >= 0) channel[1] += MathF.Sin(MathF.Min(foot.Step, 1) * MathF.PI) * StepHeight * 100;
            if (spot.Share > 0 && spot.Side == i) Bring(body, shift, channel, foot.At);
        }
    }
}
