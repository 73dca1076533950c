using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Moves the texture of a picture, on a screen or on a board in the park. It only changes the material, so the layer isn't
/// drawn again. Each picture has a material of its own. On an object with <see cref="ParkLooks"/>, it moves the ribbon of
/// light.
/// </summary>
public abstract class TextureAnimator : Component
{
    const string Shader = "Vell Shader/UIFX/Scroll_Comp";

    protected Material? material { get; private set; }
    ParkLooks? park;

    protected override void OnCreated()
    {
        park = Object.Get<ParkLooks>();
        if (Object.Get<RawImage>() is not { } picture) return;
        material = picture.Material = picture.Material?.Copy() ?? Material.Of(Shader);
        Show(Vector2.One, Vector2.Zero);
    }

    /// <summary>Sets the visible part of the texture: its size, and its offset to the right and down.</summary>
    protected void Show(Vector2 size, Vector2 offset)
    {
        if (park != null) park.run = offset.X;
        Show(material, new Vector4(size, 1, 1), offset);
    }

    internal static void Show(Material? material, Vector4 tiling, Vector2 offset)
    {
        if (material == null) return;
        (material["_TexScrollX"], material["_TexScrollY"]) = (offset.X, offset.Y);
        material.Set("_Tiling", tiling);
    }
}

/// <summary>For flags, water and moving advertisements.</summary>
[Authored("lets the picture beside it run to one side")]
public sealed class UVanimator : TextureAnimator, ILate
{
    [Authored("textures in a second of real time")] public float speed;
    [Authored] public UV_dir dir;
    float offset;

    public void Late()
    {
        if (Time.Scale <= 0) return;
        // Only the fraction is kept, so the number stays exact however long this runs.
        offset += Time.RealDelta * speed;
        offset -= MathF.Floor(offset);
        Show(Vector2.One, dir == UV_dir.Horizontal ? new Vector2(offset, 0) : new Vector2(0, offset));
    }
}
