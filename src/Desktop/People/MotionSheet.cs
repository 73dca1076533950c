using System.Numerics;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Raylib_cs;

namespace Ballclub.Desktop.People;

/// <summary>A moment of a motion, with its caption.</summary>
public readonly record struct Moment(Clip Clip, float Time, string Caption);

/// <summary>
/// Shows one person on a lawn: many moments side by side, to be judged one by one, or one motion playing round and round.
/// </summary>
public sealed class MotionSheet(Figure figure, IReadOnlyList<Moment> moments, int columns) : IPainter
{
    /// <summary>Degrees from his front to where the camera stands; 90 is his right.</summary>
    public float Side { get; init; } = 50;
    /// <summary>Metres that a picture is high.</summary>
    public float Room { get; init; } = 2.5f;
    public bool Mirrored { get; init; }
    public bool Plays { get; init; }

    readonly SpacePainter space = new(static () => [new PeoplePart(), new LawnPart(), new SkyPart()]);
    readonly Camera camera = new SceneObject("camera").Add<Camera>();

    /// <summary>Waits until everybody is dressed.</summary>
    public void Settle() => ((PeoplePart)space.Parts[0]).Settle();

    public void Paint(in Picture picture)
    {
        if (Plays)
        {
            var clip = moments[0].Clip;
            Show(clip, (float)(Time.RealNow % clip.Length), picture);
            return;
        }
        int rows = (moments.Count + columns - 1) / columns, width = picture.Width / columns, height = picture.Height / rows;
        for (int i = 0; i < moments.Count; i++)
            Show(moments[i].Clip, moments[i].Time, new Picture(picture.X + i % columns * width, picture.Y + (rows - 1 - i / columns) * height, width - 1, height - 1));
        picture.Begin();
        for (int i = 0; i < moments.Count; i++)
            Raylib.DrawText(moments[i].Caption, i % columns * width + 4, i / columns * height + 3, columns > 6 ? 10 : 20, Color.White);
    }

    void Show(Clip clip, float time, in Picture picture)
    {
        clip.Sample(time / clip.Length, figure.Pose);
        clip.Way(0, time / clip.Length, out var move, out float turn);
        if (Mirrored)
        {
            figure.Pose.Mirror();
            (move.X, turn) = (-move.X, -turn);
        }
        (figure.Object.Position, figure.Object.Euler) = (move, new Vector3(0, turn, 0));
        figure.Changed();
        var hips = figure.Bone("hips").Position;
        var target = new Vector3(hips.X, Room * 0.37f, hips.Z);
        float angle = Side * MathF.PI / 180;
        camera.Object.Position = target + new Vector3(MathF.Sin(angle) * 7, 0.7f, MathF.Cos(angle) * 7);
        camera.Object.LookAt(target);
        camera.fieldOfView = Room * 7.6f;
        space.Paint(picture);
    }
}
