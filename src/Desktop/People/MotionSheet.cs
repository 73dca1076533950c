using System.Numerics;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Raylib_cs;

namespace Ballclub.Desktop.People;

/// <summary>A picture on a sheet: its caption, and a function that sets the person's pose before it is drawn.</summary>
/// <param name="Who">Another person than that of the sheet. All others are hidden in this picture.</param>
public readonly record struct Still(string Caption, Action Pose, Figure? Who = null);

/// <summary>
/// Shows a person on a lawn. With several pictures, they are side by side, for checking single moments. With only one, its pose
/// changes in each frame, so that a motion is played.
/// </summary>
public sealed class MotionSheet(Figure figure, IReadOnlyList<Still> stills, int columns) : IPainter
{
    /// <summary>Where the camera is, in degrees from his front; 90 is his right side.</summary>
    public float Side { get; init; } = 50;
    /// <summary>The height of a picture in metres.</summary>
    public float Room { get; init; } = 2.5f;
    /// <summary>The height at which the camera looks, in metres; null for the middle of the body.</summary>
    public float? Aim { get; init; }

    readonly SpacePainter space = new(static () => [new PeoplePart(), new LawnPart(), new SkyPart()]);
    readonly Camera camera = new SceneObject("camera").Add<Camera>();

    /// <summary>Waits until all clothes are complete.</summary>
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
