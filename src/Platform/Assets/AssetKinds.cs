namespace Ballclub.Platform.Assets;

/// <summary>
/// The kinds of assets that can be loaded, and the file endings of each. Each part of the program registers its own kinds, so
/// that this folder depends on none of them.
/// </summary>
public static class AssetKinds
{
    internal sealed record Kind(Type Type, string[] Endings, Func<AssetFile, object?> Read, bool Shared);

    static readonly List<Kind> kinds = [];

    static AssetKinds()
    {
        Add(static file => new TextAsset(file), [".csv", ".txt", ".json", ".bytes"]);
        Add(Texture.Read, [".pixels"]);
        Add(SpriteAtlas.Read, [".atlas"]);
        Add(static file => Texture.Read(file) is { } texture ? Sprite.Whole(texture) : null, [".pixels"]);
    }

    /// <param name="read">Returns null for a file that turns out to be something else.</param>
    /// <param name="shared">While an asset is in use, every further request gets the same instance.</param>
    public static void Add<T>(Func<AssetFile, T?> read, string[] endings, bool shared = true) where T : class =>
        kinds.Add(new Kind(typeof(T), endings, read, shared));

    /// <summary>The kinds that can be loaded as <paramref name="type"/>; "object" allows all of them.</summary>
    internal static IEnumerable<Kind> For(Type type, string ending) =>
        kinds.Where(k => type.IsAssignableFrom(k.Type) && k.Endings.Contains(ending));
}

/// <summary>A text or raw bytes.</summary>
public sealed class TextAsset(AssetFile file)
{
    byte[]? bytes;
    string? text;

    public string Name { get; } = file.Name;
    public byte[] Bytes => bytes ??= file.Read();

    /// <summary>The file read as UTF-8.</summary>
    public string Text => text ??= file.ReadText();
}
