/*
 * Runs a window in which one shot at a time is viewed and changed. Open prepares the host, the
 * ballpark and the editor; from then on, Frame advances the staged scene, poses the people and
 * reads the keys, and Paint draws the marked curves. Changes by keys go straight into the rows of
 * the CameraShots that the caller passed in, and only Enter saves them.
 */
using System.Numerics;
using Ballclub.Desktop;
using Ballclub.Desktop.People;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Content;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>
/// Shows camera shots in the ballpark, with the people in them. Keys move the camera, or mark places for a curve along which
/// the shot then travels.
/// </summary>
sealed class CameraEditor : Component, IFrame, IPainter
{
    const string Park = "Saltmarch";
    const float Metres = 2, Degrees = 30, Hurry = 6;

    readonly CameraShots shots;
    readonly SceneCast cast = new(Park);
    readonly CameraSetting setting;
    readonly BSpline way, gaze;
    readonly BSplineMover mover;
    readonly Caption caption;
    ShotRow row = null!;
    IngameDirectionType scene;
    /// <summary>
    /// Null if no staged scene uses the shot; the value of scene means nothing then.
    /// </summary>
    IngameDirectionConditionTBL.Group? played;
    float clock;
    /// <summary>
    /// Covers all shots, not only the one on screen, so it stays false while paging until Enter is
    /// pressed.
    /// </summary>
    bool isSaved = true;

    CameraEditor(CameraShots shots, ShotRow first, Caption caption)
    {
        (this.shots, this.caption) = (shots, caption);
        setting = new SceneObject("camera").Add<CameraSetting>();
        var curves = new SceneObject("curves");
        (way, gaze, mover) = (curves.Add<BSpline>(), curves.Add<BSpline>(), curves.Add<BSplineMover>());
        (mover.m_MoveSpline, mover.camTarget, mover.m_RenderCamera) = (way, gaze, setting.Object);
        Show(first);
    }

    /// <param name="picture">File for a picture, after which the editor ends. Null opens the window for editing.</param>
    public static void Open(CameraShots shots, ShotRow first, string? picture)
    {
        var host = new GameHost(DateTime.Now);
        using var window = new GameWindow(host, new Vector2(1280, 720), "Shots");
        // The editor's constructor already searches this table for a scene, so it is filled first.
        IngameDirectionConditionTBL.Inst.Initialize();
        Library.Main.Build($"Stadiums/{Park}")?.Wake();
        ParkHour.Set("dusk");
        var editor = new CameraEditor(shots, first, new Caption(host, window,
            "Page up, page down: another shot      W A S D, Q, E: move      Arrows: turn      Z, X: angle      Shift: faster      N: another way to show the same      Delete      Enter: save",
            "P: a way leads through here      T: it looks there then      F: fly along it      K: keep it for this shot      R: the shot from its begin"));
        new SceneObject("editor").Add(editor);
        host.Frame(Time.Step);
        var painter = new FieldPainter();
        window.Painters.InsertRange(0, [painter, editor]);
        if (picture != null)
        {
            // In the middle of the scene everybody is there.
            editor.clock = editor.Length / 2;
            painter.Settle();
            host.Frame(Time.Step);
            window.Shoot(picture);
            host.Loop.Draw += host.End;
        }
        window.Run();
    }

    /// <summary>Seconds of the scene.</summary>
    float Length => played?.rows[0].directionTime ?? 0;

    void Show(ShotRow shown)
    {
        row = shown;
        setting.Import(shots.DataOf(row));
        // The people are those of the first staged scene that uses this shot.
        (scene, played) = (from type in Enum.GetValues<IngameDirectionType>()
                           from one in IngameDirectionConditionTBL.GetData(type) ?? []
                           where one.rows[0].camType == $"{row.Type}"
                           select (type, one)).FirstOrDefault();
        clock = 0;
        // Marks belong to the shot they were placed for, so another shot begins without any.
        way.Clean();
        gaze.Clean();
    }

    public void Frame()
    {
        // The scene starts again when it is over. Without a scene, Length is 0, which holds the
        // clock at 0.
        clock += Time.Delta;
        if (clock > Length) clock = 0;
        cast.Stand(played == null ? $"{row.Type}" : $"{scene}", setting.Export().activeCatcherArm);
        foreach (var part in played?.rows ?? []) cast.Play(part, clock);
        // Move stores the camera's place in the row, so it must not run while the mover carries
        // the camera along the curve.
        if (!mover.bActive)
        {
            Move();
            Edit();
        }
        caption.Text = $"{row.Type}:  eye {Short(row.Eye)}   aim {Short(row.Aim)}   angle {ShotRow.Short(row.Angle)}   {row.Marks}{(isSaved ? "" : "   (not saved)")}";
    }

    static string Short(Vector3 place) => $"{ShotRow.Short(place.X)}, {ShotRow.Short(place.Y)}, {ShotRow.Short(place.Z)}";

    /// <summary>
    /// Gives 1, -1 or 0; both keys together cancel out.
    /// </summary>
    static float Axis(Key more, Key less) => (Keys.IsDown(more) ? 1 : 0) - (Keys.IsDown(less) ? 1 : 0);

    void Move()
    {
        var step = new Vector3(Axis(Key.D, Key.A), Axis(Key.E, Key.Q), Axis(Key.W, Key.S));
        var turn = new Vector3(Axis(Key.Down, Key.Up), Axis(Key.Right, Key.Left), 0);
        float zoom = Axis(Key.X, Key.Z);
        // Without this return, each frame would rewrite the row and mark it as unsaved.
        if (step == default && turn == default && zoom == 0) return;
        var lens = setting.Object.Get<Camera>()!;
        // A long lens magnifies every movement, so the camera turns more slowly with it.
        float time = Time.Delta * (Keys.IsDown(Key.Shift) ? Hurry : 1), near = lens.fieldOfView / 40;
        // The step is turned by the camera's rotation, so the keys move it along its own axes, not
        // those of the park.
        setting.Object.Position += Vector3.Transform(step, setting.Object.Rotation) * Metres * time;
        // At an angle of 40, near is 1 and the camera turns 30 degrees a second. At 10, near is
        // 0.25, which gives 7.5, or 45 with Shift.
        setting.Object.Euler += turn * Degrees * near * time;
        // The lower limit also keeps near above 0; at an angle of 0, neither turning nor zooming
        // would work any more.
        lens.fieldOfView = Math.Clamp(lens.fieldOfView + zoom * Degrees * near * time, 1, 120);
        row.Take(setting.Export());
        isSaved = false;
    }

    void Edit()
    {
        // Both are read before a key changes the list. Adding count - 1 steps back without a
        // negative index: with 5 shots, 0 leads to 4 % 5 = 4.
        int at = shots.Rows.IndexOf(row), count = shots.Rows.Count;
        if (Keys.Began(Key.PageDown)) Show(shots.Rows[(at + 1) % count]);
        else if (Keys.Began(Key.PageUp)) Show(shots.Rows[(at + count - 1) % count]);
        else if (Keys.Began(Key.R))
        {
            // The clock restarts with the camera, so that people and camera run in step.
            clock = 0;
            setting.Replay(true);
        }
        else if (Keys.Began(Key.P)) way.Add(setting.Object.Position);
        else if (Keys.Began(Key.T)) gaze.Add(row.Aim);
        else if (Keys.Began(Key.F) && way.IsCurve)
        {
            // The mover looks here only if the places marked with T are too few for a curve.
            mover.m_CameraTarget = row.Aim;
            mover.SetActive();
        }
        else if (Keys.Began(Key.K) && way.IsCurve)
        {
            CameraWay.Keep(row, way, gaze, mover.fMoveTime);
            // Replay works from the data that was imported last, so the changed row is imported
            // again before R can show it.
            setting.Import(shots.DataOf(row));
            isSaved = false;
        }
        else if (Keys.Began(Key.N))
        {
            Show(shots.Copy(row));
            isSaved = false;
        }
        else if (Keys.Began(Key.Delete) && count > 1)
        {
            shots.Delete(row);
            // The following shot has moved up to this index. After the last of 5 is deleted, 4 % 4
            // = 0 shows the first. The check of count above keeps the divisor from being 0.
            Show(shots.Rows[at % (count - 1)]);
            isSaved = false;
        }
        else if (Keys.Began(Key.Enter))
        {
            shots.Save();
            isSaved = true;
        }
    }

    public void Paint(in Picture picture)
    {
        var lens = setting.Object.Get<Camera>()!;
        // As long as there are too few points for a curve, Line returns the marked points
        // themselves.
        lens.DrawWay(picture, way.Line, Caption.Lamp);
        lens.DrawWay(picture, gaze.Line, Caption.Seam);
    }
}
