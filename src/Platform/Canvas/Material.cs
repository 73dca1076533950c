using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Content;

namespace Ballclub.Platform.Canvas;

/// <summary>
/// Another way to draw a picture: a shader with values that may change in each frame, without the layer being drawn again.
/// Without a window, the values are kept but have no effect.
/// </summary>
public sealed class Material : IParsable<Material>
{
    /// <summary>Name that code asks for, and its file among the window's shaders: "screen_FILE.glsl".</summary>
    static readonly Dictionary<string, string> shaders = new()
    {
        ["Vell Shader/UIFX/Blend_Comp"] = "blend", ["Vell Shader/UIFX/Tail_Comp"] = "tail", ["Vell Shader/UIFX/Flow_Comp"] = "flow", ["Vell Shader/UIFX/Scroll_Comp"] = "scroll",
    };

    Material(string file) => File = file;

    /// <summary>Null where there is no such shader.</summary>
    public static Material? Of(string shader) => shaders.TryGetValue(shader, out var file) ? new Material(file) : null;

    /// <summary>A copy with the same values, which can be changed without affecting this one.</summary>
    public Material Copy()
    {
        var copy = new Material(File);
        foreach (var (name, value) in Values) copy.Values[name] = value;
        foreach (var (name, texture) in Textures) copy.Textures[name] = texture;
        return copy;
    }

    public static Material Parse(string text, IFormatProvider? provider = null) =>
        Of(text) ?? throw new UnknownNameException($"no shader '{text}'; {Fault.Valid(text, shaders.Keys)}");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out Material material) =>
        (material = text == null ? null : Of(text)) != null;

    public string File { get; }
    public Dictionary<string, Vector4> Values { get; } = [];
    public Dictionary<string, Texture> Textures { get; } = [];

    /// <summary>Increases whenever a value changes.</summary>
    public int Changes { get; private set; }

    public float this[string name]
    {
        get => Values.GetValueOrDefault(name).X;
        set => Set(name, new Vector4(value));
    }

    public void Set(string name, Vector4 value)
    {
        if (Values.TryGetValue(name, out var old) && old == value) return;
        Values[name] = value;
        Changes++;
    }

    public void Set(string name, Colour value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));
    public void Set(string name, Texture texture) => SetPart(name, texture, new Vector4(0, 0, 1, 1));

    /// <summary>Sets the sprite's texture, and as "NAMEPart" the part of the texture that the sprite covers.</summary>
    public void Set(string name, Sprite sprite)
    {
        var page = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        var (low, high) = (new Vector2(sprite.X, sprite.Y) / page, new Vector2(sprite.X + sprite.Width, sprite.Y + sprite.Height) / page);
        SetPart(name, sprite.Texture, new Vector4(low, high.X, high.Y));
    }

    void SetPart(string name, Texture texture, Vector4 part)
    {
        Textures[name] = texture;
        Changes++;
        Set(name + "Part", part);
    }
}
