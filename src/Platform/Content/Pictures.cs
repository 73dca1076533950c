using Ballclub.Platform.Assets;

namespace Ballclub.Platform.Content;

/// <summary>Sprites and textures by the names that templates give them.</summary>
static class Pictures
{
    const string Atlases = "SpriteAtlas/", Common = "Common_New";

    /// <summary>"panel" of the common atlas, or "TeamEmblem/emblem_moths".</summary>
    public static Sprite Sprite(string name)
    {
        int slash = name.LastIndexOf('/');
        var (from, own) = slash < 0 ? (Common, name) : (name[..slash], name[(slash + 1)..]);
        var atlas = Load<SpriteAtlas>(Atlases + from) ??
            throw new UnknownNameException($"no atlas '{from}'; {Fault.Valid(from, BuiltIn.Main.LoadAll<SpriteAtlas>(Atlases.TrimEnd('/')).Select(static a => a.Name))}");
        return atlas[own] ?? throw new UnknownNameException($"no sprite '{own}' in {from}; {Fault.Valid(own, atlas.Sprites.Select(static s => s.Name))}");
    }

    /// <summary>A texture by its path below the art, such as "Texture/Back/bg_turf".</summary>
    public static Texture Texture(string path) =>
        Load<Texture>(path) ?? throw new UnknownNameException($"no texture '{path}'");

    static T? Load<T>(string path) where T : class =>
        Library.Main.Downloaded?.Invoke(path)?.Load<T>(Path.GetFileName(path)) ?? BuiltIn.Main.Load<T>(path);
}
