using System.Numerics;
using Ballclub.Platform.Content;

namespace Ballclub.Platform.Motion;

/// <summary>
/// Reads motions from text. Centimetres, degrees and seconds; +z is where the action goes, +x the person's right.
/// <code>
/// motion NAME [like OTHER] [loop] [travels]   travels: the root follows the hips over the ground, and a line "root" says how far they get ahead of it
///   like OTHER [FROM TO]         starts with the keys of another motion, or with a part of it
///   at TIME                      a moment; the lines below belong to it
///     CHANNEL x y z WORD n...    only what is named changes; channels and words stand in <see cref="Pose"/>
///     CHANNEL ... linear         straight to the next key instead of a soft curve; "hold" stays, then jumps
///     hand.L ground x y z ...    place and directions seen from between the feet, not from shoulder and chest
///     event NAME
///   bend EVENT CHANNEL n... [over SECONDS]   adds to what is there, most at the event, fading to both sides
///   reach EVENT hand.L x y z [over SECONDS]  puts a hand on a point seen from between the feet; hips and trunk help
///   step foot.L FROM TO x z      a step by so many centimetres; the foot stays there
///   take OTHER a,b,c [SECONDS]   from this moment on, these channels come from another motion; a loop is repeated
///   around DEGREES               turns the whole motion to the right, as for somebody who looks back while he runs
///   flip                         mirrors the motion, but each hand keeps its job
///   pace FACTOR                  changes the speed: 2 is twice as fast
///   when EVENT TIME              moves an event to that time: what comes before it is stretched, the rest is shifted
///   then OTHER [SECONDS]         continues with another motion, which begins where the hips are
/// </code>
/// </summary>
public sealed partial class MotionText
{
    sealed record Line(Spot Spot, string[] Words);
    sealed class Draft(Spot spot, string name)
    {
        public readonly Spot Spot = spot;
        public readonly string Name = name;
        public readonly List<Line> Lines = [];
        public readonly List<Key>[] Tracks = [.. Pose.Names.Select(static _ => new List<Key>())];
        public readonly List<ClipEvent> Events = [];
        public bool Loops, Travels, Building, Tried, Done;
        public float Length;
        /// <summary>
        /// Where the root is when the motion begins. The second part of a slide, for example, begins where the first part has ended.
        /// </summary>
        public Vector3 Begin;
    }

    /// <summary>A line can't be understood because of a mistake that was reported already.</summary>
    sealed class KnownMistake : Exception;

    readonly Dictionary<string, Draft> drafts = [];
    readonly BodySolver body;
    readonly List<Fault> faults;
    readonly HashSet<string> lost = [];

    MotionText(Skeleton skeleton, List<Fault> faults) => (body, this.faults) = (new BodySolver(skeleton), faults);

    /// <summary>
    /// All motions of a set of files. One may build on another in any file. A motion with a mistake is kept as far as it can be
    /// understood, so that whatever needs it isn't reported too.
    /// </summary>
    public static Dictionary<string, Clip> Read(IEnumerable<(string File, string Text)> files, Skeleton skeleton, List<Fault> faults)
    {
        var reader = new MotionText(skeleton, faults);
        foreach (var (file, text) in files) reader.Split(file, text);
        var clips = new Dictionary<string, Clip>();
        foreach (var draft in reader.drafts.Values) reader.Build(draft);
        foreach (var draft in reader.drafts.Values)
            if (reader.Finish(draft) is { } clip) clips.Add(clip.Name, clip);
        return clips;
    }

    void Tell(Spot spot, string text) => faults.Add(new Fault(spot.File, spot.Line, spot.Column, text));

    void Split(string file, string text)
    {
        Draft? draft = null;
        bool isCopy = false;
        int number = 0;
        foreach (var raw in text.AsSpan().EnumerateLines())
        {
            number++;
            int remark = raw.IndexOf('#');
            var words = (remark < 0 ? raw : raw[..remark]).ToString().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            var spot = new Spot(file, number, raw.Length - raw.TrimStart().Length + 1);
            if (words[0] == "motion" && words.Length > 1)
            {
                draft = new Draft(spot, words[1]) { Loops = words.Contains("loop"), Travels = words.Contains("travels") };
                if (Array.IndexOf(words, "like") is var like and > 0) draft.Lines.Add(new Line(spot, words[like..]));
                // A copy of a whole file is reported only once.
                if (!drafts.TryAdd(draft.Name, draft) && drafts[draft.Name].Spot is var first && (first.File == file || !isCopy))
                {
                    Tell(spot, $"motion '{draft.Name}' is already in {first.File}({first.Line},1)");
                    isCopy |= first.File != file;
                }
            }
            else if (draft == null) Tell(spot, "a text of motions begins with 'motion NAME'");
            else draft.Lines.Add(new Line(spot, words));
        }
    }

    void Build(Draft draft)
    {
        if (draft.Tried) return;
        draft.Tried = draft.Building = true;
        float time = 0;
        int before = faults.Count;
        foreach (var line in draft.Lines)
            try { Apply(draft, line, ref time); }
            catch (KnownMistake) { }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException)
            {
                Tell(line.Spot, e is FormatException ? e.Message : $"'{string.Join(' ', line.Words)}' ends too early");
            }
        draft.Building = false;
        draft.Done = faults.Count == before;
    }

    void Apply(Draft draft, Line line, ref float time)
    {
        var w = line.Words;
        switch (w[0])
        {
            case "at":
                draft.Length = Math.Max(draft.Length, time = Values.Number(w[1]));
                break;
            case "event":
                draft.Events.Add(new ClipEvent(time, w[1]));
                break;
            case "like":
                var pattern = Other(line);
                bool whole = w.Length < 4 || !char.IsDigit(w[2][0]);
                draft.Travels |= pattern.Travels;
                if (draft.Length == 0) draft.Begin = pattern.Begin + (whole || !pattern.Travels ? default : HipsAt(pattern, Values.Number(w[2])) - HipsAt(pattern, 0));
                Copy(pattern, draft, whole ? 0 : Values.Number(w[2]), whole ? float.MaxValue : Values.Number(w[3]), 0, default);
                draft.Loops |= whole && pattern.Loops;
                break;
            case "then":
                Append(draft, Other(line), w.Length > 2 ? Values.Number(w[2]) : 0.15f);
                break;
            case "pace":
                Stretch(draft, 1 / Values.Number(w[1]));
                break;
            case "when":
                Retime(draft, MomentOf(draft, w[1]), Values.Number(w[2]));
                break;
            case "bend":
                Bend(draft, w);
                break;
            case "reach":
                ReachFor(draft, w);
                break;
            case "step":
                Step(draft, w);
                break;
            case "around":
                Around(draft, Values.Number(w[1]));
                break;
            case "flip":
                Flip(draft);
                break;
            case "take":
                Take(Other(line), draft, time, w);
                break;
            default:
                AddKey(draft, time, w);
                break;
        }
    }

    Draft Other(Line line)
    {
        if (!drafts.TryGetValue(line.Words[1], out var other)) throw new FormatException($"no motion '{line.Words[1]}'; {Fault.Valid(line.Words[1], drafts.Keys)}");
        if (other.Building) throw new FormatException($"'{other.Name}' builds on this motion already");
        Build(other);
        return other;
    }

    static void Copy(Draft from, Draft to, float begin, float end, float shiftTime, Vector3 shift)
    {
        end = Math.Min(end, from.Length);
        var root = RootOf(from, to);
        var before = RootAt(root, begin);
        for (int c = 0; c < from.Tracks.Length; c++)
        {
            var keys = from.Tracks[c];
            if (keys.Count == 0 || c == (int)Channel.Root && root != null) continue;
            var track = new Track(keys, from.Loops);
            var cut = keys.Where(k => k.Time >= begin && k.Time <= end).ToList();
            // A part of a motion gets keys at its beginning and its end, with the pose that the whole motion has there. This
            // isn't done for hands that are given relative to the ground.
            if (begin > 0 && !cut.Exists(k => IsSame(k.Time, begin)) && !keys.Exists(static k => k.FromGround)) cut.Add(KeyAt(track, begin) with { Curve = track.CurveAt(begin) });
            if (end < from.Length && !cut.Exists(k => IsSame(k.Time, end)) && !keys.Exists(static k => k.FromGround)) cut.Add(KeyAt(track, end));
            foreach (var key in cut)
            {
                var turned = Turned((Channel)c, key, TurnAt(root, key.Time));
                var moved = StandsOnGround((Channel)c, key) ? Moved(turned, shift + RootAt(root, key.Time) - before) : turned;
                if (end > begin && Swings((Channel)c, key) && (begin > 0 && IsSame(key.Time, begin) || end < from.Length && IsSame(key.Time, end)))
                    moved = moved with { Speed = track.SpeedAt(key.Time) };
                float at = key.Time - begin + shiftTime;
                to.Tracks[c].RemoveAll(k => IsSame(k.Time, at));
                to.Tracks[c].Add(moved with { Time = at });
            }
        }
        foreach (var e in from.Events)
            if (e.Time >= begin && e.Time <= end) to.Events.Add(e with { Time = e.Time - begin + shiftTime });
        to.Length = Math.Max(to.Length, end - begin + shiftTime);
    }

    /// <summary>In joined motions, the times of keys are sums, which can differ slightly from the number in the text.</summary>
    static bool IsSame(float time, float other) => MathF.Abs(time - other) < 0.001f;

    static bool StandsOnGround(Channel channel, Key key) => channel is Channel.Hips or Channel.FootR or Channel.FootL or Channel.Bat || key.FromGround;

    /// <summary>
    /// True if a channel keeps its speed where a part of a motion ends: trunk, arms and bat don't stop in the middle of a throw or a swing.
    /// </summary>
    static bool Swings(Channel channel, Key key) => channel is not (Channel.Root or Channel.Hips or Channel.FootR or Channel.FootL) && !key.FromGround;

    /// <summary>
    /// The movement of the root in a cycle such as running, if the cycle becomes part of a motion whose root follows the hips.
    /// There, the hips themselves have to travel that way.
    /// </summary>
    static Track? RootOf(Draft from, Draft to) =>
        to.Travels && !from.Travels && from.Tracks[(int)Channel.Root].Count > 0 ? new Track(from.Tracks[(int)Channel.Root], false) : null;

    /// <summary>By how many degrees the root has turned at that time.</summary>
    static float TurnAt(Track? root, float time) => root == null ? 0 : KeyAt(root, time).Values[3];

    static Vector3 RootAt(Track? root, float time) =>
        root != null && KeyAt(root, time).Values is [var x, _, var z, ..] ? new Vector3(x, 0, z) : default;

    static Key KeyAt(Track track, float time)
    {
        var values = new float[Pose.Width];
        track.Sample(time, values);
        return new Key(time, values, Curve.Soft, false);
    }

    static void Append(Draft draft, Draft next, float pause)
    {
        float begin = draft.Length + pause;
        var root = draft.Tracks[(int)Channel.Root];
        var gone = root.Count == 0 ? default : RootAt(new Track(root, false), draft.Length);
        Copy(next, draft, 0, float.MaxValue, begin, HipsAt(draft, draft.Length) - HipsAt(next, 0));
        // A second cycle begins where the first one has ended.
        for (int i = 0; i < root.Count; i++)
            if (root[i].Time >= begin) root[i] = Moved(root[i], gone);
    }

    static Vector3 HipsAt(Draft draft, float time)
    {
        var hips = KeyAt(new Track(draft.Tracks[(int)Channel.Hips], false), time).Values;
        return new Vector3(hips[0], 0, hips[2]);
    }

    static void Stretch(Draft draft, float factor) => ChangeTimes(draft, t => t * factor);

    static void Retime(Draft draft, float from, float to) => ChangeTimes(draft, t => t <= from ? t * to / from : t - from + to);

    static void ChangeTimes(Draft draft, Func<float, float> change)
    {
        const float moment = 0.01f;
        foreach (var track in draft.Tracks)
            for (int i = 0; i < track.Count; i++)
            {
                var (time, speed) = (track[i].Time, track[i].Speed);
                float longer = (change(time) - change(time - moment)) / moment;
                track[i] = track[i] with { Time = change(time), Speed = speed == null ? null : [.. speed.Select(value => value / longer)] };
            }
        for (int i = 0; i < draft.Events.Count; i++) draft.Events[i] = draft.Events[i] with { Time = change(draft.Events[i].Time) };
        draft.Length = change(draft.Length);
    }

    void AddKey(Draft draft, float time, string[] w)
    {
        var (channel, values, curve, ground) = ReadKey(w);
        // If a line for the bat doesn't mention a hand, both hands hold it.
        if ((Channel)channel == Channel.Bat && !w.Contains("right") && !w.Contains("left")) values[5] = values[6] = 1;
        draft.Tracks[channel].RemoveAll(k => IsSame(k.Time, time));
        draft.Tracks[channel].Add(new Key(time, values, curve, ground));
    }

    static (int Channel, float[] Values, Curve Curve, bool Ground) ReadKey(string[] w)
    {
        int channel = Array.IndexOf(Pose.Names, w[0]);
        if (channel < 0) throw new FormatException($"no channel '{w[0]}'; {Fault.Valid(w[0], Pose.Names.Concat(["at", "event", "like", "bend", "reach", "step", "around", "flip", "take", "pace", "when", "then"]))}");
        var values = new float[Pose.Width];
        var curve = Curve.Soft;
        bool ground = false;
        var word = "at";
        for (int i = 1; i < w.Length;)
        {
            if (w[i] is "linear" or "hold") curve = w[i++] == "linear" ? Curve.Linear : Curve.Hold;
            else if (w[i] == "ground" && (Channel)channel is Channel.HandR or Channel.HandL)
            {
                ground = true;
                i++;
            }
            else
            {
                if (char.IsLetter(w[i][0])) word = w[i++];
                if (!Pose.Words[channel].TryGetValue(word, out var place)) throw new FormatException($"{w[0]} has no '{word}'; {Fault.Valid(word, Pose.Words[channel].Keys)}");
                for (int n = 0; n < place.Count; n++) values[place.First + n] = Values.Number(w[i++]);
            }
        }
        return (channel, values, curve, ground);
    }

    Clip? Finish(Draft draft)
    {
        if (draft.Length <= 0)
        {
            if (draft.Done) Tell(draft.Spot, $"'{draft.Name}' takes no time; it needs a second moment, such as 'at 0.5'");
            return null;
        }
        SeeFromChest(draft);
        var tracks = draft.Tracks.Select(keys => new Track(keys, draft.Loops)).ToArray();
        return new Clip(draft.Name, draft.Length, draft.Loops, draft.Travels, draft.Begin / 100, tracks, [.. draft.Events.OrderBy(static e => e.Time)]);
    }

    /// <summary>
    /// Converts hands that are given relative to the ground to the usual coordinates, from shoulder and chest, so that they can
    /// be blended with all others.
    /// </summary>
    void SeeFromChest(Draft draft)
    {
        var pose = new Pose();
        foreach (var (channel, side) in (ReadOnlySpan<(Channel, string)>)[(Channel.HandR, ".R"), (Channel.HandL, ".L")])
        {
            var keys = draft.Tracks[(int)channel];
            for (int i = 0; i < keys.Count; i++)
            {
                if (!keys[i].FromGround) continue;
                pose.Rest();
                for (var c = Channel.Hips; c <= Channel.Head; c++) new Track(draft.Tracks[(int)c], draft.Loops).Sample(keys[i].Time, pose.Of(c));
                body.Solve(pose);
                keys[i] = keys[i] with { Values = body.FromChest(keys[i].Values, side), FromGround = false };
            }
        }
    }
}
