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

/// <summary>Plays the pictures on a sheet one after another, row by row from the top.</summary>
[Authored("plays the picture beside it as a sheet of smaller ones")]
public sealed class TileUVAnimator : TextureAnimator, IFrame
{
    [Authored("columns")] public int tile_x = 1;
    [Authored("rows")] public int tile_y = 1;
    [Authored("pictures a second")] public float fps;
    int currIndex = -1;

    public void Frame()
    {
        int index = (int)(Time.Now * fps % (tile_x * tile_y));
        if (index == currIndex) return;
        currIndex = index;
        var size = Vector2.One / new Vector2(tile_x, tile_y);
        Show(size, size * new Vector2(index % tile_x, index / tile_x));
    }
}

/// <summary>An electronic board that scrolls to its next page and then rests for a while.</summary>
[Authored("rolls through pages that lie below each other in the picture beside it")]
public sealed class ScrollUVAnimator : TextureAnimator, IFrame
{
    [Authored("pages")] public int verticalCount = 1;
    [Authored("seconds that a page rests")] public float waitTime;
    [Authored("seconds that it rolls")] public float scrollTime;
    float time;
    int currIndex;
    bool scrolls;

    protected override void OnStart() => ShowPage(1);

    public void Frame()
    {
        time += Time.Delta;
        if (time > (scrolls ? scrollTime : waitTime))
        {
            time = 0;
            if (scrolls) ShowPage(1);
            scrolls = !scrolls;
            if (scrolls) currIndex = (currIndex + 1) % verticalCount;
        }
        if (scrolls) ShowPage(scrollTime > 0 ? time / scrollTime : 1);
    }

    void ShowPage(float share) => Show(new Vector2(1, 1f / verticalCount), new Vector2(0, (currIndex - 1 + share) / verticalCount));
}

/// <summary>Moves the texture of a picture on a screen without end. When the picture has been hidden, it starts from the beginning.</summary>
[Authored("lets the texture of a picture run")]
public sealed class ScrollingUV : Component, ILate
{
    [Authored("the picture, if it isn't the one beside it")] public Graphic? graphic;
    [Authored("where it begins")] public Vector2 offset;
    [Authored("textures a second, to the right and down")] public Vector2 uvAnimationRate = Vector2.UnitX;
    Material? material;
    Vector2 now;

    protected override void OnCreated()
    {
        graphic ??= Object.Get<Graphic>();
        if (graphic == null) Log.Error("[ UI :: ScrollingUV ] Not setting MaskableGraphic Object");
        else if ((material = graphic.Material) == null) Log.Error("[ UI :: ScrollingUV ] Not found Material");
        ResetData();
    }

    protected override void OnDisabled() => ResetData();

    public void ResetData() => Write(offset);
    public void Late() => Write(now + uvAnimationRate * Time.Delta);

    void Write(Vector2 to)
    {
        now = to;
        TextureAnimator.Show(material, Vector4.One, now);
    }
}
