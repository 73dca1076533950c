using System.Numerics;
using Ballclub.Platform.Content;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>A key frame: the value that a property has at one moment of a clip.</summary>
public sealed class ClipKey
{
    [Authored("name of the clip")] public string clip = "";
    [Authored("seconds after it began")] public float at = 0;
    [Authored("the object whose value changes")] public SceneObject? target = null;
    [Authored("Position, Scale, Size, Turn, Alpha, Colour, Fill, Active, or a marked number of a part: Slider.Value")] public string what = "";
    [Authored("a colour, or one to four numbers")] public string to = "";
    [Authored("the curve of the change")] public Ease ease = Ease.OutCubic;
}

/// <summary>A moment of a clip at which the other components of its object are notified.</summary>
public sealed class ClipMark
{
    [Authored("name of the clip")] public string clip = "";
    [Authored("seconds after it began")] public float at = 0;
    [Authored("tells the marks apart")] public int number = 0;
}

/// <summary>Is notified when a clip on its object reaches a mark.</summary>
public interface IClipListener { void OnEvent(int number); }

/// <summary>
/// Plays clips, which change values of objects on a screen over time. Keys without a clip's name belong to the only clip. Clips
/// in the queue play one after another.
/// </summary>
[Authored("plays clips of values over time")]
public sealed class ClipPlayer : Component, IFrame
{
    [Authored("the values over time, in their order")] List<ClipKey> keys = [];
    [Authored("moments at which the code is notified")] List<ClipMark> marks = [];
    [Authored("clips that begin again at their end")] List<string> loops = [];
    [Authored("plays its first clip whenever it is shown")] public bool PlayOnStart { get; set; } = true;

    readonly List<ScreenClip> clips = [];
    readonly Queue<ScreenClip> queue = [];
    ScreenClip? now;
    float time;

    public bool IsPlaying => now != null;

    protected override void OnCreated()
    {
        foreach (var group in keys.GroupBy(static k => k.clip)) clips.Add(new ScreenClip(group.Key, [.. group], loops.Contains(group.Key)));
        foreach (var mark in marks) Find(mark.clip)?.Marks.Add(mark);
    }

    protected override void OnEnabled()
    {
        if (PlayOnStart) Play();
    }

    protected override void OnDisabled() => Stop();

    /// <summary>The clip of that name, or the first one if no name is given.</summary>
    ScreenClip? Find(string? name) => name is { Length: > 0 } ? clips.Find(c => c.Name == name) : clips.Count > 0 ? clips[0] : null;

    public float Length(string? name = null) => Find(name)?.Length ?? 0;

    /// <summary>Plays a clip from its beginning and drops whatever plays or waits now.</summary>
    public void Play(string? name = null)
    {
        queue.Clear();
        Begin(Find(name));
    }

    /// <summary>Plays a clip after those that play or wait now.</summary>
    public void Enqueue(string? name = null)
    {
        if (Find(name) is not { } clip) return;
        if (now == null) Begin(clip);
        else queue.Enqueue(clip);
    }

    /// <summary>Stops playing. All values stay as they are.</summary>
    public void Stop()
    {
        queue.Clear();
        now = null;
    }

    /// <summary>Stops playing and shows the beginning of a clip.</summary>
    public void Rewind(string? name = null)
    {
        Stop();
        Find(name)?.Show(0);
    }

    /// <summary>Adds a mark to a clip, unless it already has one with this number.</summary>
    public void AddMark(float at, int number, string? name = null)
    {
        if (Find(name) is { } clip && !clip.Marks.Exists(m => m.number == number)) clip.Marks.Add(new ClipMark { at = at, number = number });
    }

    void Begin(ScreenClip? clip)
    {
        (now, time) = (clip, 0);
        if (clip == null) return;
        clip.Show(0);
        Tell(clip, -1, 0);
    }

    void IFrame.Frame()
    {
        if (now is not { } clip) return;
        float before = time;
        time += Time.Delta;
        clip.Show(time);
        Tell(clip, before, time);
        // A listener may have started another clip.
        if (now != clip || time < clip.Length) return;
        if (clip.Loops && clip.Length > 0 && queue.Count == 0)
        {
            time %= clip.Length;
            Tell(clip, -1, time);
        }
        else Begin(queue.TryDequeue(out var next) ? next : null);
    }

    void Tell(ScreenClip clip, float after, float until)
    {
        for (int i = 0; i < clip.Marks.Count; i++)
        {
            if (clip.Marks[i].at <= after || clip.Marks[i].at > until) continue;
            for (int c = 0; c < Object.Components.Count; c++)
                if (Object.Components[c] is IClipListener listener) listener.OnEvent(clip.Marks[i].number);
        }
    }
}

/// <summary>The keys of a clip, sorted into a track for each value.</summary>
sealed class ScreenClip
{
    readonly record struct Moment(float At, Vector4 Value, Ease Ease);

    readonly List<(Action<Vector4> Set, Moment[] Moments)> tracks = [];

    public string Name { get; }
    public bool Loops { get; }
    public float Length { get; }
    public List<ClipMark> Marks { get; } = [];

    public ScreenClip(string name, ClipKey[] keys, bool loops)
    {
        (Name, Loops) = (name, loops);
        foreach (var track in keys.GroupBy(static k => (k.target, k.what)))
            tracks.Add((Setter(track.Key.target ?? throw new InvalidOperationException($"a key of {track.Key.what} has no target"), track.Key.what),
                [.. track.OrderBy(static k => k.at).Select(static k => new Moment(k.at, Read(k.to), k.ease))]));
        Length = keys.Max(static k => k.at);
    }

    public void Show(float time)
    {
        foreach (var (set, moments) in tracks)
        {
            int next = 0;
            while (next < moments.Length && moments[next].At <= time) next++;
            if (next == 0) set(moments[0].Value);
            else if (next == moments.Length) set(moments[^1].Value);
            else
            {
                ref readonly var from = ref moments[next - 1];
                ref readonly var to = ref moments[next];
                set(Vector4.Lerp(from.Value, to.Value, to.Ease.At((time - from.At) / (to.At - from.At))));
            }
        }
    }

    static Vector4 Read(string text)
    {
        if (text.StartsWith('#'))
        {
            var colour = Colour.Parse(text);
            return new Vector4(colour.R, colour.G, colour.B, colour.A);
        }
        var parts = text.Split(',');
        if (parts.Length == 1) return new Vector4(Values.Number(text));
        Vector4 value = default;
        for (int i = 0; i < parts.Length; i++) value[i] = Values.Number(parts[i]);
        return value;
    }

    static Action<Vector4> Setter(SceneObject o, string what)
    {
        var rect = o.MakeRect();
        switch (what)
        {
            case "Position": return v => rect.Position = new(v.X, v.Y);
            case "Scale": return v => o.LocalScale = new(v.X, v.Y, 1);
            case "Size": return v => rect.Size = new(v.X, v.Y);
            case "Turn": return v => o.LocalEuler = new(0, 0, v.X);
            case "Active": return v => o.Active = v.X >= 0.5f;
            case "Alpha" when o.Get<CanvasGroup>() is { } group: return v => group.Alpha = v.X;
            case "Alpha" when o.Get<Graphic>() is { } graphic: return v => graphic.Colour = graphic.Colour.WithAlpha(v.X);
            case "Colour" when o.Get<Graphic>() is { } graphic: return v => graphic.Colour = new(v.X, v.Y, v.Z, v.W);
            case "Fill" when o.Get<Image>() is { } image: return v => image.Fill = v.X;
        }
        var names = what.Split('.');
        // PERF: reflection would box each value in each frame; the setter itself is called instead.
        if (names.Length == 2 && Kinds.Parts.TryGetValue(names[0], out var part) && o.Get(part) is { } component
            && Kinds.MembersOf(part).TryGetValue(names[1], out var member) && component.GetType().GetProperty(member.Name)?.SetMethod is { } set)
        {
            if (member.Type == typeof(Vector4)) return set.CreateDelegate<Action<Vector4>>(component);
            if (member.Type == typeof(float))
            {
                var number = set.CreateDelegate<Action<float>>(component);
                return v => number(v.X);
            }
            if (member.Type == typeof(Colour))
            {
                var colour = set.CreateDelegate<Action<Colour>>(component);
                return v => colour(new(v.X, v.Y, v.Z, v.W));
            }
        }
        throw new InvalidOperationException($"'{o.Name}' has no '{what}' that a clip can change");
    }
}
