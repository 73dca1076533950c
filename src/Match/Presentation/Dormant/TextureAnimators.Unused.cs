/*
 * Animates pictures by changing which part of a texture is shown. The two sheet animators work out
 * a size and an offset in Frame and hand them to the inherited Show, while ScrollingUV calls the
 * static Show with a material that it looks up once when created.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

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
        // On 4 columns and 2 rows, 6.5 pictures after the start give index 6: column 2, row 1,
        // offset (0.5, 0.5).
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
            // The last frame rarely ends exactly on the page, so the roll is finished here before
            // the rest begins.
            if (scrolls) ShowPage(1);
            scrolls = !scrolls;
            // The index moves on when a roll starts, so while rolling it already names the page
            // that is coming.
            if (scrolls) currIndex = (currIndex + 1) % verticalCount;
        }
        if (scrolls) ShowPage(scrollTime > 0 ? time / scrollTime : 1);
    }

    /// <summary>
    /// A share of 0 shows the page before currIndex and 1 shows currIndex itself. Rolling from the
    /// last of 4 pages to page 0 starts at -0.25, which is the last page only if the texture
    /// repeats.
    /// </summary>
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

    /// <summary>
    /// Resetting on hiding rather than on showing means that no old offset is seen when the picture
    /// returns.
    /// </summary>
    protected override void OnDisabled() => ResetData();

    public void ResetData() => Write(offset);
    public void Late() => Write(now + uvAnimationRate * Time.Delta);

    void Write(Vector2 to)
    {
        now = to;
        TextureAnimator.Show(material, Vector4.One, now);
    }
}
