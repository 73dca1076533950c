using System.Numerics;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.People;

/// <summary>Draws everybody who has <see cref="Looks"/>, with his shadow: one call a person, nearest first.</summary>
sealed class PeoplePart : ISpacePart
{
    /// <summary>Pixels a metre from which on a person deserves each level of detail.</summary>
    static readonly float[] detail = [230, 60, 0];
    /// <summary>Below this height in pixels a soft spot serves as shadow.</summary>
    const float ShadowFrom = 45;
    /// <summary>Textures are kept for so many looks; those of both teams and the officials.</summary>
    const int KeptPaint = 80;

    readonly Task<Wardrobe> wardrobe = Task.Run(Wardrobe.Load);
    readonly Dictionary<Looks, Person> people = [];
    readonly Dictionary<int, Outfit> outfits = [];
    readonly Dictionary<Look, Paintwork> paint = [];
    readonly List<string> shapes = [];
    Person[] seen = new Person[32];
    int count;
    GpuProgram? figure;
    Shadows? shadows;

    /// <summary>Waits until all shapes are cut and everybody is painted; pictures for people to look at need it.</summary>
    public void Settle()
    {
        wardrobe.Wait();
        foreach (var looks in Looks.All) PaintOf(looks.Look);
        while (paint.Values.Any(static p => !p.IsDry)) Thread.Sleep(1);
    }

    public void Prepare(in Frame frame)
    {
        count = 0;
        // The first start cuts the shapes for a few seconds; the game goes on meanwhile.
        if (!wardrobe.IsCompletedSuccessfully)
        {
            if (wardrobe.IsFaulted) throw wardrobe.Exception;
            return;
        }
        Gather(frame);
        int tile = 0;
        for (int sun = 0; sun < 2; sun++)
            foreach (var person in Seen)
            {
                bool large = frame.PixelsPerMetre(person.Middle) * 1.8f > ShadowFrom && sun < frame.Light.Suns;
                person.SetTile(sun, large && tile < Shadows.Tiles.Length ? Shadows.Tiles[tile++] : null);
            }
        if (count == 0) return;
        shadows ??= new Shadows(MotionLibrary.Main.Skeleton.Count);
        shadows.Draw(Seen, frame);
    }

    ReadOnlySpan<Person> Seen => seen.AsSpan(0, count);

    void Gather(in Frame frame)
    {
        var all = Looks.All;
        if (seen.Length < all.Count) seen = new Person[all.Count * 2];
        for (int i = 0; i < all.Count; i++)
        {
            var looks = all[i];
            if (looks.World != GameWorld.Current || !frame.Camera.Sees(looks.Object.Layer)) continue;
            if (!people.TryGetValue(looks, out var person)) people[looks] = person = new Person(looks, looks.Object.Get<Figure>());
            person.Locate(frame);
            if (!frame.View.Sees(person.Middle, 1.8f)) continue;
            if (person.Paint?.Look != looks.Look) person.Paint = PaintOf(looks.Look);
            if (!person.Paint!.IsDry || !Dress(person)) continue;
            float size = frame.PixelsPerMetre(person.Middle);
            person.Level = 0;
            while (size < detail[person.Level]) person.Level++;
            person.Sunlit = frame.Ground.Sunlit(person.Middle);
            person.Bend();
            Insert(person);
        }
        if (people.Count > all.Count * 2 + 8) Forget();
    }

    // Nearest first, so that hidden ones cost little. The list is short and nearly sorted already.
    void Insert(Person person)
    {
        int i = count++;
        for (; i > 0 && seen[i - 1].Distance > person.Distance; i--) seen[i] = seen[i - 1];
        seen[i] = person;
    }

    void Forget()
    {
        foreach (var looks in people.Keys.Where(static l => !l.IsAlive).ToArray()) people.Remove(looks);
    }

    Paintwork PaintOf(Look look)
    {
        if (paint.TryGetValue(look, out var done)) return done;
        if (paint.Count >= KeptPaint)
            foreach (var (old, work) in paint.Where(p => !Looks.All.Any(l => l.Look == p.Key)).ToArray())
            {
                work.Drop();
                paint.Remove(old);
            }
        return paint[look] = new Paintwork(look);
    }

    /// <summary>Finds the mesh for what he wears now; false when that is nothing.</summary>
    bool Dress(Person person)
    {
        var hash = new HashCode();
        var parts = person.Looks.Object.Children;
        for (int i = 0; i < parts.Count; i++)
            if (parts[i].Shown && parts[i].Get<Worn>() is { } worn) hash.Add(worn.shape);
        int key = hash.ToHashCode();
        if (person.Outfit != null && key == person.Worn) return true;
        if (!outfits.TryGetValue(key, out var outfit))
        {
            shapes.Clear();
            foreach (var part in parts)
                if (part.Shown && part.Get<Worn>() is { } worn) shapes.Add(worn.shape);
            if (shapes.Count == 0) return false;
            outfits[key] = outfit = new Outfit(wardrobe.Result, [.. shapes]);
        }
        (person.Outfit, person.Worn) = (outfit, key);
        return true;
    }

    public void Draw(in Frame frame)
    {
        if (count == 0) return;
        figure ??= new GpuProgram("figure", $"#define BONES {MotionLibrary.Main.Skeleton.Count}");
        frame.Use(figure);
        figure.Texture("shadows", 1, shadows!.Depth);
        foreach (var person in Seen)
        {
            figure.Set("bones", person.Rows);
            figure.Set("sunView", Shadows.From(person.Middle, frame.Light.Way()).Clip);
            figure.Set("tile", person.Tile(0) ?? default);
            figure.Set("sunlit", person.Sunlit);
            figure.Texture("paint", 0, person.Paint!.Texture);
            person.Draw();
        }
    }

    public void Glaze(in Frame frame)
    {
        if (count > 0) shadows!.Lay(Seen, frame);
    }
}
