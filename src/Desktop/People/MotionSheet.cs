using System.Numerics;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Raylib_cs;

namespace Ballclub.Desktop.People;

/// <summary>Shows one motion of one person on a lawn: twelve moments side by side, to be judged one by one, or playing.</summary>
public sealed class MotionSheet(Figure figure, Clip clip) : IPainter
{
    public float Side { get; init; }
    public float From { get; init; }
    public float To { get; init; }
    public float Wide { get; init; }
    public bool Mirrored { get; init; }
    public bool Plays { get; set; }
    const int Columns = 6, Rows = 2, Moments = Columns * Rows;
    readonly SpacePainter space = new(static () => [new PeoplePart(), new LawnPart(), new SkyPart()]);
    readonly Camera camera = new SceneObject("camera").Add<Camera>();

    public void Settle() => ((PeoplePart)space.Parts[0]).Settle();

    public void Paint(in Picture picture)
    {
        if (Plays)
        {
            Show((float)(Time.RealNow % (To - From)) + From, picture);
            return;
        }
        int width = picture.Width / Columns, height = picture.Height / Rows;
        for (int i = 0; i < Moments; i++)
        {
            float time = TimeOf(i);
            Show(time, new Picture(picture.X + i % Columns * width, picture.Y + (Rows - 1 - i / Columns) * height, width - 1, height - 1));
        }
        picture.Begin();
        for (int i = 0; i < Moments; i++)
        {
            float time = TimeOf(i), half = (To - From) / (Moments * 2);
            var events = clip.Events.Where(e => MathF.Abs(e.Time - time) < half).Select(static e => e.Name);
            Raylib.DrawText($"{time:0.00} {string.Join(' ', events)}", i % Columns * width + 6, i / Columns * height + 4, 20, Color.White);
        }
    }

    float TimeOf(int moment) => From + (To - From) * moment / (clip.Loops ? Moments : Moments - 1);

    void Show(float time, in Picture picture)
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
        var target = new Vector3(hips.X, 0.93f, hips.Z);
        float angle = Side * MathF.PI / 180;
        var eye = target + new Vector3(MathF.Sin(angle) * 7, 0.7f, MathF.Cos(angle) * 7);
        camera.Object.Position = eye;
        camera.Object.LookAt(target);
        camera.fieldOfView = Wide * 7.6f;
        space.Paint(picture);
    }
}
