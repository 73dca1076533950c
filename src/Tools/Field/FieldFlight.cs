using System.Numerics;
using Ballclub.Desktop;
using Ballclub.Desktop.People;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>Shows the flight of a hit in its ballpark, again and again, with a camera behind home plate that follows the ball.</summary>
sealed class FieldFlight : Component, ITick, IFrame, ILate
{
    /// <summary>Seconds before the bat meets the ball, and after it has come to rest.</summary>
    const float Before = 0.7f, After = 2.2f;
    static readonly Vector3 stand = new(0.5f, 3.4f, -10);

    readonly BallYard yard;
    readonly Vector3 hit;
    readonly Camera camera;
    readonly SceneObject? fireworks;
    readonly float last;
    float clock;
    Vector3 target = new(0, 1, 12);

    FieldFlight(BallYard yard, Vector3 hit)
    {
        (this.yard, this.hit) = (yard, hit);
        yard.Hit(hit.X, hit.Y, hit.Z);
        last = Before + MathF.Min(yard.Ball.LiveTime, 9) + After;
        yard.Manager.Reset();
        camera = new SceneObject("camera") { Position = stand }.Add<Camera>();
        fireworks = Library.Main.Build("Models/Model/FX_FireWorks");
        if (fireworks == null) return;
        fireworks.Active = false;
        fireworks.Wake(yard.Outline.Object);
    }

    /// <param name="hit">Metres a second, degrees up, degrees towards first base.</param>
    /// <param name="shot">File for a picture of the moment <paramref name="time"/>, after which the tool ends. Null shows the
    /// flight in a window.</param>
    public static void Show(string park, Vector3 hit, string hour, string? shot, float time)
    {
        var host = new GameHost(DateTime.Now);
        using var window = new GameWindow(host, new Vector2(1280, 720), $"{park}: {hit.X} m/s");
        var flight = new FieldFlight(new BallYard(park), hit);
        ParkHour.Set(hour);
        new SceneObject("flight").Add(flight);
        var actors = Nine.Enter();
        host.Frame(Time.Step);
        Nine.Ready(actors);
        var painter = new FieldPainter();
        if (shot != null)
        {
            painter.Settle();
            while (flight.clock < Before + time) host.Frame(Time.Step);
            window.Shoot(shot);
            host.Loop.Draw += host.End;
        }
        window.Painters.Add(painter);
        window.Run();
    }

    public void Tick()
    {
        float before = clock;
        clock += Time.Step;
        if (before < Before && clock >= Before) yard.Hit(hit.X, hit.Y, hit.Z);
        if (clock > Before) yard.Manager.FixedUpdate(Time.Step);
        if (fireworks != null) fireworks.Active = clock > Before && yard.Ball.IsOverFence(out _) && clock - Before > yard.Ball.GetOverFenceTime();
        if (clock < last) return;
        clock = 0;
        yard.Manager.Reset();
    }

    public void Frame() => yard.Manager.Update();

    public void Late()
    {
        bool flies = clock > Before;
        var ball = flies ? yard.Manager.GetBallPos() : new Vector3(0, 1, 12);
        float soon = 1 - MathF.Exp(-Time.Delta * (flies ? 7 : 2.5f));
        target = Vector3.Lerp(target, ball, soon);
        if (flies && yard.Ball.IsOverFence(out _) && clock - Before > yard.Ball.GetOverFenceTime() + 0.8f)
        {
            // A home run: the camera looks up to the fireworks.
            camera.Object.Rotation = Quaternion.Slerp(camera.Object.Rotation, Turn.Look(new Vector3(target.X * 0.35f, 27, 130)), soon * 0.35f);
            camera.fieldOfView = Maths.Lerp(camera.fieldOfView, 46, soon * 0.3f);
            return;
        }
        // The camera looks between the ball and the ground below it, so that the ballpark stays visible. The farther away the
        // ball is, the closer the camera zooms in.
        var middle = target with { Y = target.Y * 0.55f };
        float distance = Vector3.Distance(middle, stand);
        var eye = stand + new Vector3(target.X * 0.1f, Math.Clamp(distance * 0.13f, 0, 13), Math.Clamp(distance * 0.2f - 4, 0, 20));
        camera.Object.Position = Vector3.Lerp(camera.Object.Position, eye, soon * 0.6f);
        camera.Object.LookAt(middle);
        float wanted = Math.Clamp(2 * MathF.Atan((13 + target.Y * 0.6f) / distance) * 180 / MathF.PI, 15, 50);
        camera.fieldOfView = Maths.Lerp(camera.fieldOfView, wanted, soon * 0.5f);
    }
}
