using System.Numerics;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>Finds people who run on the spot, and people who pass through one another.</summary>
sealed class FieldSteps : Component, ILate
{
    /// <summary>The number of ticks over which the steps are compared with the distance.</summary>
    const int Window = 30;
    /// <summary>
    /// In metres, over that time: a person runs if each foot moves farther than the first value, and stays in place if his hips
    /// move less than the second.
    /// </summary>
    const float Steps = 0.9f, Stays = 0.2f;
    /// <summary>
    /// The most that a foot moves in a tick, in metres. If it moves farther, the person was turned round or put in another place.
    /// </summary>
    const float Jump = 0.25f;
    /// <summary>
    /// In metres: two people are in the same place if they are nearer than the first value, and somebody is on his feet if his
    /// hips are higher than the second.
    /// </summary>
    const float Inside = 0.45f, Upright = 0.7f;
    /// <summary>Cases with fewer seconds than this, in all plays together, aren't printed.</summary>
    const float Least = 0.3f;

    sealed class Man
    {
        readonly Vector3[] hips = new Vector3[Window];
        readonly Vector2[] paces = new Vector2[Window];
        Vector3 right, left;
        int seen;

        /// <summary>How far the foot that moved less has moved lately, in metres. 0 if the person himself has moved.</summary>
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

    /// <summary>Returns the options with which the present play can be repeated.</summary>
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
        found[what] = (count + 1, count == 0 ? $"{Play()}, {who.Object.Name} at {at:f1}, {Platform.Flow.Time.Now:f1} s" : where);
    }

    public static void Tell()
    {
        Console.WriteLine("people who run on the spot, and who go through one another: seconds, motion, first case");
        foreach (var (what, (count, where)) in found.OrderByDescending(static f => f.Value.Ticks))
            if (count * Platform.Flow.Time.Step is var seconds and > Least) Console.WriteLine($"  {seconds,5:f1}  {what}  ({where})");
    }
}
