/*
 * Runs a window in which the current row of the BallDataManager is thrown and drawn as two paths,
 * red for least movement and yellow for most. Open builds host, window, caption and editor, then
 * hands control to the window's loop. Frame turns keys into changes of the row and passes it to
 * the thrown ball, whose paths Paint draws. Changes stay in memory until Enter saves them.
 */
using System.Numerics;
using Ballclub.Baker;
using Ballclub.Desktop;
using Ballclub.Desktop.People;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>Shows pitches as the catcher sees them. Keys select a pitch and change how it flies.</summary>
sealed class PitchEditor : Component, IFrame, IPainter
{
    /// <summary>Centimetres by which a key press changes a movement.</summary>
    const float Press = 2;

    readonly BallDataManager pitches;
    readonly BallDataED thrown;
    readonly Camera camera;
    readonly Caption caption;
    bool isSaved = true;

    PitchEditor(BallDataManager pitches, Caption caption)
    {
        (this.pitches, this.caption, thrown) = (pitches, caption, new SceneObject("pitch").Add<BallDataED>());
        // The camera stands at z = -5.7 with its near plane 3.7 ahead, so whatever lies nearer
        // than about z = -2 is cut away.
        camera = new SceneObject("camera") { Position = new Vector3(0, 1.7f, -5.7f) }.Add<Camera>();
        camera.Object.LookAt(new Vector3(0, 0.9f, 12));
        (camera.fieldOfView, camera.near) = (22, 3.7f);
        thrown.SetData(pitches.GetCurBallData());
    }

    /// <param name="shot">File for a picture, after which the editor ends. Null opens the window for editing.</param>
    public static void Open(BallDataManager pitches, string? shot)
    {
        var host = new GameHost(DateTime.Now);
        using var window = new GameWindow(host, new Vector2(1280, 720), "Pitches");
        var editor = new PitchEditor(pitches, new Caption(host, window, "Page up, page down: another pitch      Arrows: its most movement, with Shift its least      Q, W: wander      N: a new one      Delete      Enter: save"));
        ParkHour.Set("day");
        new SceneObject("editor").Add(editor);
        host.Frame(Time.Step);
        var painter = new FieldPainter();
        // The field must come first, then the paths over it. The caption's painter is already in
        // the list and so stays on top.
        window.Painters.InsertRange(0, [painter, editor]);
        if (shot != null)
        {
            painter.Settle();
            for (int i = 0; i < 20; i++) host.Frame(Time.Step);
            window.Shoot(shot);
            // The picture is taken by now, so the first draw ends the loop that Run starts.
            host.Loop.Draw += host.End;
        }
        window.Run();
    }

    public void Frame()
    {
        var row = pitches.GetCurBallData();
        // X is down and Y is to the side, as in the row: the down key gives (2, 0), the left key
        // (0, -2). Opposite keys cancel out.
        var change = new Vector2(Pressed(Key.Down) - Pressed(Key.Up), Pressed(Key.Right) - Pressed(Key.Left)) * Press;
        float wander = Pressed(Key.W) - Pressed(Key.Q);
        // One branch runs per frame, so turning to another pitch wins over a change made with the
        // arrows.
        if (Keys.Began(Key.PageDown)) thrown.SetData(pitches.GetNextBallData());
        else if (Keys.Began(Key.PageUp)) thrown.SetData(pitches.GetPrevBallData());
        else if (Keys.Began(Key.N)) Change(pitches.InsertData($"New pitch {pitches.GetID()}", row));
        else if (Keys.Began(Key.Delete) && pitches.ballList.Count > 1)
        {
            pitches.DeleteData(row);
            Change(pitches.GetCurBallData());
        }
        else if (change != default || wander != 0)
        {
            if (Keys.IsDown(Key.Shift)) row.Least += change;
            else row.Most += change;
            // Wander stops at 0: from 0.5, Q leads to 0, not to -0.5.
            row.Wander = MathF.Max(0, row.Wander + wander);
            Change(row);
        }
        if (Keys.Began(Key.Enter))
        {
            pitches.SaveData();
            isSaved = true;
        }
        // The current row may be another one by now, after paging, adding or deleting.
        row = pitches.GetCurBallData();
        caption.Text = $"{row.TID}  {row.Name}:  most {row.Most.X} down, {row.Most.Y} aside (yellow)   least {row.Least.X} down, {row.Least.Y} aside (red)   wander {row.Wander}{(isSaved ? "" : "   (not saved)")}";
    }

    static float Pressed(Key key) => Keys.Strikes(key) ? 1 : 0;

    void Change(PitchBreak row)
    {
        isSaved = false;
        thrown.SetData(row);
    }

    public void Paint(in Picture picture)
    {
        camera.DrawZone(picture);
        camera.DrawWay(picture, thrown.Slowest, Caption.Seam);
        camera.DrawWay(picture, thrown.Fastest, Caption.Lamp);
    }
}
