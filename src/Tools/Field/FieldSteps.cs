using System.Globalization;
using System.Numerics;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>Looks for people whose feet run while they stay where they are, and for those who go through one another.</summary>
sealed class FieldSteps : Component, ILate
{
    /// <summary>Ticks over which steps and way are compared.</summary>
    const int Window = 30;
    /// <summary>Metres in that time: each foot of a runner goes so far, and the hips of a man who stays so little.</summary>
    const float Steps = 0.9f, Stays = 0.2f;
    /// <summary>Metres of a foot in a tick; who goes further has been turned round, or taken to another place.</summary>
    const float Jump = 0.25f;
    /// <summary>Metres between two men who share one place, and of the hips of somebody on his feet.</summary>
    const float Inside = 0.45f, Upright = 0.7f;
    /// <summary>Seconds of all plays together that are worth a line.</summary>
    const float Least = 0.3f;

    sealed class Man
    {
        readonly Vector3[] hips = new Vector3[Window];
        readonly Vector2[] paces = new Vector2[Window];
        Vector3 right, left;
        int seen;

        /// <summary>Metres that the lazier foot has gone lately, while the man has not.</summary>
        public float RunsOnTheSpot(Vector3 at, Vector3 toRight, Vector3 toLeft)
        {
            int i = seen++ % Window;
            hips[i] = at;
            paces[i] = seen == 1 ? default : new Vector2(Pace(toRight, right), Pace(toLeft, left));
            (right, left) = (toRight, toLeft);
            if (seen < Window || Array.Exists(hips, place => Vector3.Distance(place, at) > Stays)) return 0;
            var way = Vector2.Zero;
            foreach (var pace in paces) way += pace;
            return MathF.Min(way.X, way.Y);
        }

        static float Pace(Vector3 now, Vector3 before) => Vector3.Distance(now, before) is var way and < Jump ? way : 0;
    }

    static readonly Dictionary<string, (int Ticks, string Where)> found = [];

    readonly Dictionary<Animator, Man> men = [];
    readonly List<(Vector3 Place, Animator Who)> upright = [];
    List<Animator> people = [];
    int ticks;

    /// <summary>What is played, to play it again.</summary>
    public Func<string> Play { get; set; } = static () => "";

    public void Late()
    {
        if (ticks++ % Window == 0) people = World.FindAll<Animator>();
        upright.Clear();
        foreach (var who in people)
        {
            if (!who.Object.Shown || who.Controller == null || who.Object.Get<Figure>() is not { } figure)
            {
                men.Remove(who);
                continue;
            }
            if (!men.TryGetValue(who, out var man)) men[who] = man = new Man();
            var hips = figure.Bone("hips").Position;
            var ground = hips with { Y = 0 };
            if (hips.Y - who.Object.Position.Y > Upright) upright.Add((ground, who));
            if (man.RunsOnTheSpot(ground, Below("toe.R"), Below("toe.L")) > Steps) Note($"on the spot: {FieldCatches.StateOf(who)}", who, ground);

            Vector3 Below(string toe) => (figure.Bone(toe).Position - hips) with { Y = 0 };
        }
        for (int i = 0; i < upright.Count; i++)
            for (int j = i + 1; j < upright.Count; j++)
                if (Vector3.Distance(upright[i].Place, upright[j].Place) < Inside)
                    Note($"in one place: {FieldCatches.StateOf(upright[i].Who)}, {FieldCatches.StateOf(upright[j].Who)}", upright[i].Who, upright[i].Place);
    }

    void Note(string what, Animator who, Vector3 at)
    {
        var (count, where) = found.GetValueOrDefault(what);
        found[what] = (count + 1, count == 0 ? string.Create(CultureInfo.InvariantCulture, $"{Play()}, {who.Object.Name} at {at:f1}, {Platform.Flow.Time.Now:f1} s") : where);
    }

    public static void Tell()
    {
        Console.WriteLine("people who run on the spot, and who go through one another: seconds, motion, first case");
        foreach (var (what, (count, where)) in found.OrderByDescending(static f => f.Value.Ticks))
            if (count * Platform.Flow.Time.Step is var seconds and > Least) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"  {seconds,5:f1}  {what}  ({where})"));
    }
}
