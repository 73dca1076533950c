/*
 * Returns null from both Build overloads, whatever text, font or numbers are given, without
 * creating a texture.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Vell;

public partial class RenderTextureBuilder : Component
{
    public Texture? Build(string text, string? font) => default!;
    public Texture? Build(string text, float x, float y, float z, string? font) => default!;
}
