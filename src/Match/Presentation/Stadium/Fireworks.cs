using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A ball of sparks, with its place, the seconds since it burst, and its colour.</summary>
public readonly record struct Burst(Vector3 Place, float Age, Colour Colour, int Number);

/// <summary>
/// Rockets over the outfield for as long as the object is shown. Everything is calculated from the time since then, so there
/// is nothing to store or to clean up.
/// </summary>
[Authored("rockets that burst over the outfield while it is shown")]
public sealed class Fireworks : Component
{
    /// <summary>How many seconds the sparks glow.</summary>
    public const float Life = 2.4f;
    /// <summary>How many balls of sparks can glow at the same time.</summary>
    public const int Most = 12;

    [Authored("seconds between two rockets")] public float every = 0.38f;
    [Authored("width, height and depth of the room they burst in, around the object's place")] public Vector3 room = new(130, 26, 24);

    static readonly Colour[] colours = [Colour.Parse("#FFC94D"), Colour.Parse("#FF6A55"), Colour.Parse("#7DB6FF"), Colour.Parse("#A6EBCB"), Colour.Parse("#FFF6E3"), Colour.Parse("#B79CFF")];

    public static Fireworks? Shown { get; private set; }
    double begun;

    protected override void OnEnabled() => (Shown, begun) = (this, Time.Now);

    protected override void OnDisabled()
    {
        if (Shown == this) Shown = null;
    }

    /// <summary>Writes those that glow now into the span, and returns their number.</summary>
    public int Bursts(Span<Burst> into)
    {
        float now = (float)(Time.Now - begun);
        int count = 0;
        for (int i = (int)(now / every); i >= 0 && now - i * every < Life && count < into.Length; i--)
        {
            var part = new Vector3(Mixed(i, 0.618f), Mixed(i, 0.414f), Mixed(i, 0.732f)) - new Vector3(0.5f);
            into[count++] = new Burst(Object.Position + part * room, now - i * every, colours[i * 5 % colours.Length], i);
        }
        return count;
    }

    /// <summary>Numbers that are spread evenly, so that two rockets in a row never burst in the same place.</summary>
    static float Mixed(int i, float step) => (i + 1) * step % 1;
}
