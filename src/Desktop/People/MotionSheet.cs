using System.Numerics;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Raylib_cs;

namespace Ballclub.Desktop.People;

/// <summary>A picture of a sheet: what stands on it, and who gives the person his pose just before it is drawn.</summary>
/// <param name="Who">Somebody else than the sheet's own person; the others are hidden meanwhile.</param>
public readonly record struct Still(string Caption, Action Pose, Figure? Who = null);

/// <summary>
/// Shows one person on a lawn: moments side by side, to be judged one by one, or with a single moment that changes his pose
/// each time, a motion that plays.
/// </summary>
public sealed class MotionSheet(Figure figure, IReadOnlyList<Still> stills, int columns) : IPainter
{
    /// <summary>Degrees from his front to where the camera stands; 90 is his right.</summary>
    public float Side { get; init; } = 50;
    /// <summary>Metres that a picture is high.</summary>
    public float Room { get; init; } = 2.5f;
    /// <summary>Metres above the ground that the camera looks at; nothing for the middle of a body.</summary>
    public float? Aim { get; init; }

    readonly SpacePainter space = new(static () => [new PeoplePart(), new LawnPart(), new SkyPart()]);
    readonly Camera camera = new SceneObject("camera").Add<Camera>();

    /// <summary>Waits until everybody is dressed.</summary>
    public void Settle() => ((PeoplePart)space.Parts[0]).Settle();

    public void Paint(in Picture picture)
    {
        if (stills.Count == 1)
        {
            Show(stills[0], picture);
            return;
        }
        int rows = (stills.Count + columns - 1) / columns, width = picture.Width / columns, height = picture.Height / rows;
        for (int i = 0; i < stills.Count; i++)
            Show(stills[i], new Picture(picture.X + i % columns * width, picture.Y + (rows - 1 - i / columns) * height, width - 1, height - 1));
        picture.Begin();
        for (int i = 0; i < stills.Count; i++)
            Raylib.DrawText(stills[i].Caption, i % columns * width + 4, i / columns * height + 3, columns > 6 ? 10 : 20, Color.White);
    }

    void Show(in Still still, in Picture picture)
    {
        still.Pose();
        var shown = still.Who ?? figure;
        if (still.Who != null)
            foreach (var other in stills) other.Who!.Object.Active = other.Who == shown;
        var hips = shown.Bone("hips").Position;
        var target = new Vector3(hips.X, Aim ?? Room * 0.37f, hips.Z);
        float angle = Side * MathF.PI / 180;
        camera.Object.Position = target + new Vector3(MathF.Sin(angle) * 7, Aim == null ? 0.7f : 0, MathF.Cos(angle) * 7);
        camera.Object.LookAt(target);
        camera.fieldOfView = Room * 7.6f;
        space.Paint(picture);
    }
}
