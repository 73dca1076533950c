/*
 * Carries out the lines of a motion text that rework keys already gathered, such as bend, reach,
 * step and take. Apply passes the words of a line, with the command itself in w[0], and the keys
 * in Draft.Tracks are edited at once, so a line affects only what the lines before it have made.
 * Moved and Turned also serve Copy, which joins motions. A wrong word ends in a FormatException
 * and a missing one in an IndexOutOfRangeException; Build reports either and goes on with the next
 * line.
 */
using System.Numerics;
using Ballclub.Platform.Content;

namespace Ballclub.Platform.Motion;

// Words that change a whole motion, so that one description yields several similar motions.
public sealed partial class MotionText
{
    const float DefaultReach = 0.4f;

    /// <summary>The time of an event, or a number as it is.</summary>
    float MomentOf(Draft draft, string word)
    {
        // Finds only events from lines further up, including copied ones, at the times that "pace"
        // and "when" have given them so far.
        int i = draft.Events.FindIndex(e => e.Name == word);
        if (i >= 0) return draft.Events[i].Time;
        if (!char.IsLetter(word[0])) return Values.Number(word);
        // If a motion loses an event, all that build on it lack it too. Only the first one is reported.
        throw lost.Add(word) ? new FormatException($"{draft.Name} has no event '{word}'; {Fault.Valid(word, draft.Events.Select(static e => e.Name))}") : new KnownMistake();
    }

    /// <summary>Takes "over SECONDS" off the end of a line.</summary>
    static float Over(ref string[] w)
    {
        int over = Array.IndexOf(w, "over");
        if (over < 0) return DefaultReach;
        float seconds = Values.Number(w[over + 1]);
        w = w[..over];
        return seconds;
    }

    void Bend(Draft draft, string[] w)
    {
        // "over" has to be cut off first, since ReadKey would take it for a word of the channel.
        float reach = Over(ref w);
        var (channel, change, _, _) = ReadKey(w[2..]);
        Bend(draft, (Channel)channel, MomentOf(draft, w[1]), change, reach);
    }

    static void Bend(Draft draft, Channel channel, float middle, ReadOnlySpan<float> change, float reach)
    {
        var keys = draft.Tracks[(int)channel];
        // Only keys can be changed, so there must be one at the middle for the full change to show
        // there.
        if (!keys.Exists(k => MathF.Abs(k.Time - middle) < 1e-4f))
        {
            // KeyAt marks its key as not from the ground, so ground values sampled into it would
            // later be taken for chest values.
            if (keys.Exists(static k => k.FromGround)) throw new FormatException($"{Pose.Names[(int)channel]} has no key at {middle}");
            keys.Add(keys.Count > 0 ? KeyAt(new Track(keys, draft.Loops), middle) : new Key(middle, Pose.AtRest(channel).ToArray(), Curve.Soft, false));
        }
        for (int i = 0; i < keys.Count; i++)
        {
            // A share of 1 at the middle falls smoothly to 0 at the distance of reach. With a
            // reach of 0.4, a key 0.1 s away has 0.75, smoothed to about 0.84; one 0.2 s away gets
            // 0.5.
            float share = Math.Clamp(1 - MathF.Abs(keys[i].Time - middle) / reach, 0, 1);
            share = share * share * (3 - 2 * share);
            if (share == 0) continue;
            // Take can leave two motions sharing one array, so writing into it would change the
            // other motion too.
            var values = (float[])keys[i].Values.Clone();
            for (int n = 0; n < Pose.Width; n++) values[n] += change[n] * share;
            keys[i] = keys[i] with { Values = values };
        }
    }

    static void Step(Draft draft, string[] w)
    {
        int channel = Array.IndexOf(Pose.Names, w[1]);
        if ((Channel)channel is not (Channel.FootR or Channel.FootL)) throw new FormatException($"'{w[1]}' takes no step; valid: foot.R, foot.L");
        var keys = draft.Tracks[channel];
        float from = Values.Number(w[2]), to = Values.Number(w[3]), x = Values.Number(w[4]), z = Values.Number(w[5]);
        if (keys.Count == 0) keys.Add(new Key(0, Pose.AtRest((Channel)channel).ToArray(), Curve.Soft, false));
        var track = new Track(keys, draft.Loops);
        // All three poses are sampled before the keys between them are removed.
        Key start = KeyAt(track, from), end = KeyAt(track, to), high = KeyAt(track, (from + to) / 2);
        keys.RemoveAll(k => k.Time >= from && k.Time <= to);
        // Later keys move along, or the foot would slide back after the step.
        for (int i = 0; i < keys.Count; i++)
            if (keys[i].Time > to) keys[i] = Moved(keys[i], x, 0, z);
        // Halfway, the foot is lifted by 3 cm plus 12% of the distance, at most 12 cm: a step of
        // 30 and 40 is 50 long and rises 9.
        high = Moved(high, x / 2, MathF.Min(12, 3 + MathF.Sqrt(x * x + z * z) * 0.12f), z / 2);
        high.Values[4] += 16;
        keys.AddRange([start, high, Moved(end, x, 0, z)]);
    }

    static Key Moved(Key key, Vector3 way) => Moved(key, way.X, way.Y, way.Z);

    static Key Moved(Key key, float x, float y, float z)
    {
        var values = (float[])key.Values.Clone();
        (values[0], values[1], values[2]) = (values[0] + x, values[1] + y, values[2] + z);
        return key with { Values = values };
    }

    static void Around(Draft draft, float degrees)
    {
        for (var c = Channel.Root; c <= Channel.Bat; c++)
        {
            var keys = draft.Tracks[(int)c];
            for (int i = 0; i < keys.Count; i++) keys[i] = Turned(c, keys[i], degrees);
        }
    }

    /// <summary>A key of the motion, turned to the right.</summary>
    static Key Turned(Channel channel, Key key, float degrees)
    {
        // Cloned even for 0 degrees, so that keys made by Copy have arrays of their own.
        var values = (float[])key.Values.Clone();
        // The trunk and hands seen from the chest turn with the body, so their values stay.
        if (channel != Channel.Spine && (channel is not (Channel.HandR or Channel.HandL) || key.FromGround))
        {
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            // Positions are turned. For hands that are given relative to the ground, their directions are turned too.
            for (int n = 0; n < (channel is Channel.HandR or Channel.HandL ? 12 : 3); n += 3)
                (values[n], values[n + 2]) = (values[n] * cos + values[n + 2] * sin, values[n + 2] * cos - values[n] * sin);
            // In a hand, index 3 begins a direction, and in the root it is how far the root has
            // turned since the beginning.
            if (channel is not (Channel.HandR or Channel.HandL or Channel.Root)) values[3] += degrees;
        }
        return key with { Values = values };
    }

    /// <summary>Mirrors what the body does. Unlike for a left-hander, the glove stays on the same hand.</summary>
    static void Flip(Draft draft)
    {
        for (var c = Channel.Root; c <= Channel.HandL; c++)
        {
            var keys = draft.Tracks[(int)c];
            for (int i = 0; i < keys.Count; i++)
            {
                if (c >= Channel.HandR && !keys[i].FromGround) continue;
                var values = (float[])keys[i].Values.Clone();
                // For hands, index 3 keeps its sign because it depends on the side: ReachFor
                // writes -1 for the left and 1 for the right.
                foreach (int n in c switch { >= Channel.HandR => (ReadOnlySpan<int>)[0, 6, 9], >= Channel.FootR => [0, 3], _ => [0, 3, 5] }) values[n] = -values[n];
                keys[i] = keys[i] with { Values = values };
            }
        }
        (draft.Tracks[(int)Channel.FootR], draft.Tracks[(int)Channel.FootL]) = (draft.Tracks[(int)Channel.FootL], draft.Tracks[(int)Channel.FootR]);
    }

    static void Take(Draft from, Draft to, float begin, string[] w)
    {
        float seconds = w.Length > 3 ? Values.Number(w[3]) : from.Length;
        var root = RootOf(from, to);
        // What the root covers in one round; zero unless a cycle joins a motion that travels.
        var whole = RootAt(root, from.Length);
        foreach (var name in w[2].Split(','))
        {
            int channel = Array.IndexOf(Pose.Names, name);
            if (channel < 0) throw new FormatException($"no channel '{name}'; {Fault.Valid(name, Pose.Names)}");
            var keys = to.Tracks[channel];
            keys.RemoveAll(k => k.Time >= begin);
            for (int round = 0; round * from.Length < seconds; round++)
                foreach (var key in from.Tracks[channel])
                {
                    // A cycle of 0.6 s taken for 1.5 s starts at 0, 0.6 and 1.2, and keys after
                    // 1.5 are dropped. Where a round's first key meets the last one of the round
                    // before, the earlier stays.
                    float at = round * from.Length + key.Time;
                    if (at > seconds + 1e-4f || keys.Exists(k => MathF.Abs(k.Time - begin - at) < 1e-4f)) continue;
                    var moved = StandsOnGround((Channel)channel, key) ? Moved(key, whole * round + RootAt(root, key.Time)) : key;
                    keys.Add(moved with { Time = begin + at });
                }
        }
        to.Length = MathF.Max(to.Length, begin + seconds);
    }

    /// <summary>
    /// Moves hips and trunk along with a hand until it reaches its target, as little as needed, and opens the hand towards the ball.
    /// </summary>
    void ReachFor(Draft draft, string[] w)
    {
        float reach = Over(ref w), time = MomentOf(draft, w[1]);
        var hand = (Channel)Array.IndexOf(Pose.Names, w[2]);
        if (hand is not (Channel.HandR or Channel.HandL)) throw new FormatException($"'{w[2]}' can't reach; valid: hand.R, hand.L");
        var target = new Vector3(Values.Number(w[3]), Values.Number(w[4]), Values.Number(w[5]));

        var pose = new Pose();
        for (var c = Channel.Hips; c <= Channel.FootL; c++)
            if (draft.Tracks[(int)c].Count > 0) new Track(draft.Tracks[(int)c], draft.Loops).Sample(time, pose.Of(c));
        var before = new Pose();
        before.CopyFrom(pose);
        body.Approach(pose, hand, target / 100);
        // What Approach changed in hips and trunk becomes a bend around this moment, so the body
        // leans in and returns gradually.
        foreach (var channel in (ReadOnlySpan<Channel>)[Channel.Hips, Channel.Spine])
        {
            var change = new float[Pose.Width];
            for (int n = 0; n < Pose.Width; n++) change[n] = pose.Of(channel)[n] - before.Of(channel)[n];
            Bend(draft, channel, time, change, reach);
        }

        // Measured after Approach, from the shoulder's new place. The solver works in metres, the
        // keys in centimetres.
        var way = Vector3.Normalize(target / 100 - body.ShoulderOf(pose, hand));
        var values = new float[Pose.Width];
        ReadOnlySpan<float> open = [target.X, target.Y, target.Z, hand == Channel.HandL ? -1 : 1, -0.5f, -0.4f, way.X * 0.1f, 0.1f, 1, way.X, way.Y, 0.15f];
        open.CopyTo(values);
        draft.Tracks[(int)hand].RemoveAll(k => k.Time == time);
        // Stays relative to the ground until SeeFromChest converts it, after all lines are
        // applied, so later changes to hips or trunk don't move the hand off its target.
        draft.Tracks[(int)hand].Add(new Key(time, values, Curve.Soft, true));
    }
}
