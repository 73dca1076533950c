/*
 * Opens a window on the people of a match, seen from a named camera. Run sets up the host, window,
 * camera, park and hour, lets the actors enter, and then moves them on with each draw. With --shot
 * it first runs frames for the wanted time and stores a picture. Look places the camera and can be
 * used by other tools as well.
 */
using System.Numerics;
using Ballclub.Desktop;
using Ballclub.Desktop.People;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>
/// Shows the people of a match on a lawn or in a ballpark: "preview field --park Moonwick --view batter --hour dusk --time
/// 1.5 --shot FILE".
/// </summary>
sealed class FieldPreview : IPreview
{
    /// <summary>
    /// For each view the position of the camera, the point at which it looks, and degrees from the lower to the upper edge.
    /// </summary>
    static readonly Dictionary<string, (Vector3 Eye, Vector3 At, float Angle)> views = new()
    {
        ["batter"] = (new(0.35f, 2.15f, -5.7f), new(-0.05f, 0.95f, 6), 35),
        ["pitcher"] = (new(2.4f, 4.6f, 47), new(-0.15f, 0.75f, 2), 11),
        ["high"] = (new(2, 17, -26), new(0, 2, 33), 40),
        ["close"] = (new(-3.4f, 1.6f, 1.6f), new(-0.9f, 1.1f, -0.2f), 38),
        ["catcher"] = (new(1.5f, 1.3f, 1.4f), new(-0.1f, 0.9f, -1.9f), 36),
        ["hands"] = (new(-0.05f, 1.5f, 0.75f), new(-0.75f, 1.32f, -0.15f), 26),
        ["back"] = (new(-2.2f, 1.8f, -1.1f), new(-0.97f, 1.6f, -0.1f), 26),
        ["face"] = (new(0.7f, 1.75f, 17.1f), new(0, 1.66f, 18.4f), 24),
        ["home"] = (new(0, 6.5f, -15.5f), new(0, 3.2f, 40), 52),
        ["dugout"] = (new(8, 2.2f, 13), new(27, 1.1f, 4), 40),
        ["outfield"] = (new(18, 13, 112), new(-3, 3, 0), 46),
        ["above"] = (new(0, 108, -62), new(0, 0, 52), 52),
        ["stand"] = (new(51.5f, 7.2f, 21.5f), new(-22, 4, 68), 52),
        ["mound"] = (new(2.2f, 1.7f, 15.2f), new(0, 1.2f, 18.4f), 36),
    };

    public IEnumerable<string> Names => ["field"];
    public (string, string) Example => ("field", "the people of a match, on a lawn or in a park");
    public string Options => "--park PARK --view VIEW --hour dusk --weather drizzle --quality low --time SECONDS --shot FILE";

    public int Run(string name, string[] options)
    {
        var host = new GameHost(DateTime.Now);
        using var window = new GameWindow(host, new Vector2(1280, 720), name);
        Look(Option("view") ?? "batter");
        // Without --park nothing is built, and the people stand on the lawn. A park that can't be
        // built stops the command.
        if (Option("park") is { } park) (Library.Main.Build($"Stadiums/{FieldCommand.Known(park)}") ?? throw new FormatException($"the park {park} has mistakes")).Wake();
        ParkHour.Set(Option("hour") ?? "day", Option("weather"), Option("quality"));
        var actors = Nine.Enter();
        host.Frame(1 / 60.0);
        Nine.Ready(actors);
        double last = Time.RealNow;
        host.Loop.Draw += () =>
        {
            const double pitch = 7;
            double now = Time.RealNow;
            // Plays the stretch since the last draw, within a cycle of seven seconds. The end may
            // pass 7, so that nothing is lost at the turn: from 13.9 to 14.1 seconds it plays 6.9
            // to 7.1, and the next stretch begins at 0.1.
            Nine.Play(actors, (float)(last % pitch), (float)(last % pitch + now - last));
            last = now;
        };
        var painter = new FieldPainter();
        if (Option("shot") is { } file)
        {
            painter.Settle();
            // Steps of a fixed length make the number of frames depend on --time and not on the
            // computer's speed: the default of 1 second takes about 60. Zero or less runs none.
            for (float time = Values.Number(Option("time") ?? "1"); time > 0; time -= 1 / 60f) host.Frame(1 / 60.0);
            window.Shoot(file);
            // With the picture stored, the next draw ends the host, so the window doesn't wait for
            // someone to close it.
            host.Loop.Draw += host.End;
        }
        window.Painters.Add(painter);
        window.Run();
        return 0;

        // Null if the key isn't given; the callers then use their defaults or leave the step out.
        string? Option(string key) => new Arguments(options).Option(key);
    }

    /// <summary>
    /// Adds a new camera to the scene at each call. The name is looked up first, so an unknown view
    /// throws before any camera exists.
    /// </summary>
    internal static void Look(string view)
    {
        if (!views.TryGetValue(view, out var seen)) throw new UseException($"there is no view '{view}'; {Fault.Valid(view, views.Keys)}");
        var (eye, at, angle) = seen;
        var camera = new SceneObject("camera") { Position = eye };
        camera.LookAt(at);
        camera.Add<Camera>().fieldOfView = angle;
    }
}
