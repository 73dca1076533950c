using System.Numerics;

namespace Ballclub.Platform.Motion;

/// <summary>A named moment of a motion, such as the release of the ball.</summary>
public readonly record struct ClipEvent(float Time, string Name);

/// <summary>
/// A motion of a person over time. The movement of the root is calculated in advance for every sixtieth of a second, since each
/// tick needs it. Poses are calculated from the curves when they are needed.
/// </summary>
public sealed class Clip
{
    const int Rate = 60;
    readonly Track[] tracks;
    readonly Vector3[] travel;
    readonly float[] yaw;
    readonly int last;

    public string Name { get; }
    /// <summary>Seconds.</summary>
    public float Length { get; }
    public bool Loops { get; }
    public IReadOnlyList<ClipEvent> Events => events;
    readonly ClipEvent[] events;

    /// <summary>True if the root moves or turns. Then a hook has to move the object along.</summary>
    public bool Travels { get; }

    internal Clip(string name, float length, bool loops, bool followHips, Vector3 origin, Track[] tracks, ClipEvent[] events)
    {
        (Name, Length, Loops, this.origin, this.tracks, this.events) = (name, length, loops, origin, tracks, events);
        last = Math.Max(1, (int)MathF.Ceiling(length * Rate));
        travel = new Vector3[last + 1];
        yaw = new float[last + 1];
        var pose = new Pose();
        Vector3 begin = default;
        for (int i = 0; i <= last; i++)
        {
            pose.Rest();
            float time = length * i / last;
            tracks[(int)Channel.Root].Sample(time, pose.Of(Channel.Root));
            tracks[(int)Channel.Hips].Sample(time, pose.Of(Channel.Hips));
            var hips = pose.Place(Channel.Hips) with { Y = 0 };
            if (i == 0) begin = hips;
            travel[i] = followHips ? hips - begin : pose.Place(Channel.Root);
            yaw[i] = pose.Of(Channel.Root)[3];
            Travels |= travel[i].LengthSquared() > 1e-6f || MathF.Abs(yaw[i]) > 0.01f;
        }
        carriesBody = followHips && Travels || origin != default;
    }

    /// <summary>
    /// The curves give positions relative to the start of the motion. If this is true, the way that the root has travelled has
    /// to be subtracted from them.
    /// </summary>
    readonly bool carriesBody;
    readonly Vector3 origin;

    /// <summary>Seconds from the start to an event, or null.</summary>
    public float? TimeOf(string name)
    {
        foreach (var e in events)
            if (e.Name == name) return e.Time;
        return null;
    }

    /// <summary>The speed of a cycle such as running, in metres a second.</summary>
    public float Speed => travel[last].Length() / Length;

    /// <summary>The part of the motion, 0..1, that a normalised time shows.</summary>
    public float Part(float normal) => Loops ? normal - MathF.Floor(normal) : Math.Clamp(normal, 0, 1);

    int Find(float normal, out float share)
    {
        float at = Part(normal) * last;
        int i = Math.Min((int)at, last - 1);
        share = at - i;
        return i;
    }

    void Root(float normal, out Vector3 at, out float turn)
    {
        int i = Find(normal, out float share);
        at = Vector3.Lerp(travel[i], travel[i + 1], share);
        turn = yaw[i] + (yaw[i + 1] - yaw[i]) * share;
    }

    /// <summary>The movement of the root between two normalised times, relative to its heading at the first one.</summary>
    public void Way(float from, float to, out Vector3 move, out float turn)
    {
        Root(from, out var start, out float startTurn);
        Root(to, out var end, out float endTurn);
        float rounds = Loops ? MathF.Floor(to) - MathF.Floor(from) : 0;
        move = end - start + travel[last] * rounds;
        turn = endTurn - startTurn + yaw[last] * rounds;
        if (startTurn == 0) return;
        var (sin, cos) = MathF.SinCos(-startTurn * MathF.PI / 180);
        move = new Vector3(move.X * cos + move.Z * sin, move.Y, move.Z * cos - move.X * sin);
    }

    /// <summary>The pose at a normalised time. Channels that the motion leaves out are at rest.</summary>
    public void Sample(float normal, Pose pose, Channels channels = Channels.All)
    {
        float time = Part(normal) * Length;
        for (int c = 0; c < channels.End(); c++)
            if (channels.Has((Channel)c))
                if (tracks[c].IsEmpty) Pose.AtRest((Channel)c).CopyTo(pose.Of((Channel)c));
                else tracks[c].Sample(time, pose.Of((Channel)c));
        if (!carriesBody) return;
        int i = Find(normal, out float share);
        var gone = (Vector3.Lerp(travel[i], travel[i + 1], share) + origin) * -100;
        pose.Move(gone.X, gone.Z);
        if (tracks[(int)Channel.Root].IsEmpty) return;
        // The root channel of such a motion says how far the body is ahead of its root, since the next motion may begin with
        // another distance.
        Span<float> ahead = stackalloc float[Pose.Width];
        tracks[(int)Channel.Root].Sample(time, ahead);
        pose.Move(ahead[0], ahead[2]);
    }

    public override string ToString() => Name;
}
