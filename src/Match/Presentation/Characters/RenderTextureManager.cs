/*
 * Stores nothing: AddRenderTexture ignores its arguments, and GetTexture returns null for every
 * text.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell;

public sealed partial class RenderTextureManager : RenderTextureBuilder
{
    public void AddRenderTexture(string text, string? font) { }
    public Texture? GetTexture(string text) => default!;
}
