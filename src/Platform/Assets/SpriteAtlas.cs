using System.Globalization;
using System.Numerics;

namespace Ballclub.Platform.Assets;

/// <summary>A piece of a texture. <see cref="Size"/> is in units of the reference screen; the pixels are finer.</summary>
public sealed record Sprite(string Name, Texture Texture, int X, int Y, int Width, int Height, Vector2 Size, Margins Margins)
{
    /// <summary>Art is drawn for a screen of 1280x720 and baked at double size, so it stays sharp up to 2560x1440.</summary>
    public const int PixelsPerUnit = 2;

    /// <summary>True for a shape in one colour that is meant to be tinted.</summary>
    public bool IsIcon { get; } = Name.StartsWith("icon_", StringComparison.Ordinal);

    internal static Sprite Whole(Texture texture) =>
        new(texture.Name, texture, 0, 0, texture.Width, texture.Height, new Vector2(texture.Width, texture.Height) / PixelsPerUnit, default);
}

/// <summary>Sprites that share a few textures, so that a screen is drawn with few changes between them.</summary>
public sealed class SpriteAtlas
{
    readonly Dictionary<string, Sprite> sprites = new(StringComparer.OrdinalIgnoreCase);

    SpriteAtlas(string name) => Name = name;

    public string Name { get; }
    public IReadOnlyCollection<Sprite> Sprites => sprites.Values;

    /// <summary>Null where the atlas has no such sprite.</summary>
    public Sprite? this[string name] => sprites.GetValueOrDefault(name);

    /// <summary>
    /// Each line describes a sprite: name, file of its page, x, y, width and height in pixels, then the margins in units.
    /// </summary>
    internal static SpriteAtlas? Read(AssetFile file)
    {
        var atlas = new SpriteAtlas(file.Name);
        var pages = new Dictionary<string, Texture>();
        int number = 0;
        foreach (var line in file.ReadText().Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            number++;
            var words = line.Split(' ');
            var n = new float[8];
            bool good = words.Length == 10;
            for (int i = 0; good && i < 8; i++) good = float.TryParse(words[i + 2], NumberStyles.Float, null, out n[i]);
            Texture? page = null;
            if (good && !pages.TryGetValue(words[1], out page) && file.Beside(words[1]) is { } picture && (page = Texture.Read(picture)) != null)
            {
                // A sprite in use keeps its whole atlas in memory, so that the next request finds this atlas instead of
                // loading a second one.
                page.Atlas = atlas;
                pages.Add(words[1], page);
            }
            if (page == null)
            {
                Log.Error($"{file}({number},1): '{line}' should be a name, a page, four sizes and four margins: bake it again");
                return null;
            }
            atlas.sprites[words[0]] = new Sprite(words[0], page, (int)n[0], (int)n[1], (int)n[2], (int)n[3],
                new Vector2(n[2], n[3]) / Sprite.PixelsPerUnit, new Margins(n[4], n[5], n[6], n[7]));
        }
        return atlas;
    }

    public static string Line(string name, string page, int x, int y, int width, int height, Margins m) =>
        $"{name} {page} {x} {y} {width} {height} {m.Top} {m.Right} {m.Bottom} {m.Left}\n";
}
