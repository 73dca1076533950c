using Ballclub.Desktop.Space;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.People;

/// <summary>
/// Draws everybody who has <see cref="Looks"/>, with his shadow. This takes one draw call for each person, the nearest first.
/// </summary>
sealed class PeoplePart : ISpacePart
{
    /// <summary>The levels of detail, as the smallest number of pixels per metre for each.</summary>
    static readonly float[] detail = [480, 230, 60, 0];
    /// <summary>People who are smaller than this, in pixels, only get a soft spot as their shadow.</summary>
    const float ShadowFrom = 45;
    const int Richest = 3;

    readonly Task<Wardrobe> wardrobe;
    readonly Dictionary<Looks, Person> people = [];
    readonly Dictionary<int, Outfit> outfits = [];
    readonly PaintStore paint = new();
    readonly List<string> shapes = [];
    Person[] seen = new Person[32];
    int count, met;
    Paintwork? ahead;
    GpuProgram? figure, near;
    Shadows? shadows;

    public PeoplePart() : this(Wardrobe.LoadLater()) { }

    public PeoplePart(Task<Wardrobe> wardrobe)
    {
        this.wardrobe = wardrobe;
        GameWorld.Current.IsSeen = true;
    }

    /// <summary>True if everybody in the last picture wore the right clothes.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Waits until all meshes and textures are complete. This is needed for pictures that are saved.</summary>
    public void Settle()
    {
        wardrobe.Wait();
        foreach (var looks in Looks.All)
            foreach (bool isNear in (ReadOnlySpan<bool>)[false, true]) paint.Of(looks.Look, isNear);
        while (!paint.IsDry) Thread.Sleep(1);
    }

    /// <summary>Paints the textures of people who will be needed soon, one after another.</summary>
    public void PaintAhead()
    {
        if (ahead is not { IsDry: false } && Looks.Ahead.TryDequeue(out var next)) ahead = paint.Of(next, isNear: false);
    }

    public void Prepare(in Frame frame)
    {
        count = 0;
        IsComplete = false;
        // At the first start, creating the meshes takes some seconds. The game continues meanwhile.
        if (!wardrobe.IsCompletedSuccessfully)
        {
            if (wardrobe.IsFaulted) throw wardrobe.Exception;
            return;
        }
        PaintAhead();
        Gather(frame);
        int tile = 0;
        for (int sun = 0; sun < 2; sun++)
            foreach (var person in Seen)
            {
                // At the lowest quality, everybody only has a soft spot as his shadow.
                bool large = frame.PixelsPerMetre(person.Middle) * 1.8f > ShadowFrom && person.Distance < Screen.ShadowDistance && sun < frame.Light.Suns && Screen.Quality > 0;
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
        IsComplete = true;
        if (seen.Length < all.Count) seen = new Person[all.Count * 2];
        for (int i = 0; i < all.Count; i++)
        {
            var looks = all[i];
            if (looks.World != GameWorld.Current || !frame.Camera.Sees(looks.Object.Layer)) continue;
            if (!people.TryGetValue(looks, out var person)) people[looks] = person = new Person(looks, looks.Object.Get<Figure>(), met++);
            person.Locate(frame);
            if (!frame.View.Sees(person.Middle, 1.8f)) continue;
            float size = frame.PixelsPerMetre(person.Middle);
            person.Level = 0;
            while (size < detail[person.Level]) person.Level++;
            // The lowest quality already has fewer pixels. With an even simpler mesh, hair and the bars of masks would be lost.
            if (Screen.Quality == 0) person.Level = Math.Max(person.Level, 1);
            if (person.Paint is { IsGone: true }) person.Paint = null;
            // Somebody who changes his clothes keeps the old ones until the new texture is finished.
            if (person.Paint?.Look != looks.Look && paint.Of(looks.Look, isNear: false) is var next && (next.IsDry || person.Paint == null)) person.Paint = next;
            IsComplete &= person.Paint?.Look == looks.Look && person.Paint.IsDry;
            person.Paint!.Worn = Time.Frames;
            if (!person.Paint.IsDry || !Dress(person)) continue;
            person.NearPaint = null;
            if (person.Level == 0)
            {
                // The finer texture may not be finished yet.
                var fine = paint.Of(looks.Look, isNear: true);
                if (fine.IsDry) person.NearPaint = fine;
                else IsComplete = false;
            }
            person.Sunlit = frame.Ground.Sunlit(person.Middle);
            person.Bend(frame.Moment);
            Insert(person);
        }
        if (people.Count > all.Count * 2 + 8) Forget();
        paint.TidyNear();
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
        var gone = people.Keys.Where(static l => !l.IsAlive).ToArray();
        if (gone.Length == 0) return;
        foreach (var looks in gone) people.Remove(looks);
        // Other people seldom wear exactly the same, so each match would leave all its meshes behind.
        var worn = people.Values.Select(static p => p.Outfit).ToHashSet();
        foreach (var (key, outfit) in outfits.Where(o => !worn.Contains(o.Value)).ToArray())
        {
            outfit.Drop();
            outfits.Remove(key);
        }
    }

    /// <summary>Finds the mesh for his current clothes. Returns false if there are none.</summary>
    bool Dress(Person person)
    {
        var hash = new HashCode();
        var parts = person.Looks.Object.Children;
        for (int i = 0; i < parts.Count; i++)
        {
            if (!parts[i].Shown) continue;
            var worn = parts[i].Components;
            for (int j = 0; j < worn.Count; j++)
                if (worn[j] is Worn { shape: var shape }) hash.Add(shape);
        }
        int key = hash.ToHashCode();
        if (person.Outfit != null && key == person.Worn) return true;
        if (!outfits.TryGetValue(key, out var outfit))
        {
            shapes.Clear();
            foreach (var part in parts)
                if (part.Shown) shapes.AddRange(part.Components.OfType<Worn>().Select(static w => w.shape));
            if (shapes.Count == 0) return false;
            outfits[key] = outfit = new Outfit(wardrobe.Result, [.. shapes]);
        }
        (person.Outfit, person.Worn) = (outfit, key);
        return true;
    }

    public void Draw(in Frame frame)
    {
        if (count == 0) return;
        figure ??= Program("");
        // At medium quality, shadows only fall on the ground.
        bool onClothes = Screen.Shadows == ShadowKind.All || Screen.Quality == Richest;
        GpuProgram? used = null;
        foreach (var person in Seen)
        {
            // People near the camera have folds, a moving face and light on their outline. For all others, this would take too long.
            var program = person.Level > 0 ? figure : near ??= Program("\n#define NEAR");
            if (program != used)
            {
                frame.Use(used = program);
                program.Texture("shadows", 1, shadows!.Depth);
                program.Set("mirror", frame.Light.mirror);
            }
            if (program == near)
            {
                near.Set("face", person.Face);
                near.Set("rimWay", frame.Light.RimWay);
                near.Set("rimLight", frame.Light.RimLight);
            }
            program.Set("bones", person.Rows);
            program.Set("sunView", Shadows.From(person.Middle, frame.Light.Way()).Clip);
            program.Set("tile", onClothes ? person.Tile(0) ?? default : default);
            program.Set("sunlit", person.Sunlit);
            program.Texture("paint", 0, (person.NearPaint ?? person.Paint!).Texture);
            person.Draw();
        }
    }

    static GpuProgram Program(string more) => new("figure", $"#define BONES {MotionLibrary.Main.Skeleton.Count}{more}");

    public void DrawTransparent(in Frame frame)
    {
        if (count > 0) shadows!.Lay(Seen, frame);
    }
}
