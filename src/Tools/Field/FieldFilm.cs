/*
 * Films a play by running it with a camera that moves along. Run opens the match, sets up window,
 * camera and painter, and then hits the ball; Late does the rest while the play goes on. It waits
 * for a catch to be planned, dresses the people once, places the camera and stores a picture
 * whenever the next moment has come.
 */
using System.Numerics;
using Ballclub.Desktop;
using Ballclub.Desktop.People;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tools;

/// <summary>
/// Stores pictures of a catch from close by: shortly before, at the catch and after it. Or it stores pictures of the whole
/// play, which follow whoever has the ball or waits for it.
/// </summary>
sealed class FieldFilm : Component, ILate
{
    /// <summary>
    /// Seconds from the planned catch, in rising order, because Late goes through them one by one.
    /// For a catch at 3.2 s the first picture is due at 2.75 s.
    /// </summary>
    static readonly float[] moments = [-0.45f, -0.25f, -0.1f, 0, 0.12f, 0.35f];

    GameWindow window = null!;
    Camera camera = null!;
    string folder = "";
    /// <summary>
    /// Counts the pictures stored: it picks the next moment and also names the file.
    /// </summary>
    int next;
    /// <summary>Seconds between the pictures of a whole play; 0 for the catch alone.</summary>
    float every;

    public static int Run(string park, Vector3 hit, string runners, int outs, int seed, string folder, float every)
    {
        using var log = FieldPlay.Errors();
        var match = FieldPlay.Open(park, seed);
        using var window = new GameWindow(GameHost.Current, new Vector2(960, 540), "catch");
        var film = new SceneObject("film").Add<FieldFilm>();
        (film.window, film.folder, film.every) = (window, folder, every);
        film.camera = film.Object.Add<Camera>();
        (film.camera.fieldOfView, film.camera.depth) = (32, 1000);
        var painter = new FieldPainter();
        film.painter = painter;
        // Comes last, since the pictures have to be taken during this call: the window is disposed
        // as soon as Run returns.
        new BattedPlay(match).Hit(hit.X, hit.Y, hit.Z, runners, outs);
        return 0;
    }

    FieldPainter painter = null!;

    /// <summary>People without clothes are invisible.</summary>
    static void Dress(DefenseManager field)
    {
        var kits = Records.Read<Kit>("Kits.tree", File.ReadAllText(ContentFolder.File("Models", "Kits.tree")), []);
        for (int role = 1; role <= 9; role++)
            if (field.GetDPlayer((E_PLAYER_POSITION)role) is { model.gameObject: { } o } player && o.GetBelow<Looks>() == null)
                Nine.Dress(o.Add<Looks>(), role <= 2 ? role : player.isLeftHand ? 3 : 4, kits["kites_home"], role);
        for (var role = E_PLAYER_POSITION.ePP_BATTER; role <= E_PLAYER_POSITION.ePP_RUNNER_3B; role++)
            if (Engine.GetActor(role) is { model.gameObject: { } o } && o.GetBelow<Looks>() == null) Nine.Dress(o.Add<Looks>(), 11, kits["anvils_dusk_away"], (int)role);
    }

    public void Late()
    {
        var field = Engine.DEFENSE_MANAGER;
        if (TheMatch.gameMgr!.GetGameState() != GameStateType.Control || field.HIT_CATCH_MANAGER is not { SetupDone: true, CatchPlayer: { } player } plan) return;
        if (every == 0 && next >= moments.Length) return;
        float wanted = every > 0 ? next * every : plan.Time + moments[next];
        // True only once, as the painter is added here. Until shortly before the first picture
        // nothing is painted.
        if (window.Painters.Count == 0 && field.CurTime > wanted - 0.1f)
        {
            Dress(field);
            window.Painters.Add(painter);
            painter.Settle();
        }
        // A whole play follows the holder of the ball, else the receiver of a planned throw, else
        // the planned catcher.
        if (every > 0) player = field.Holder ?? (field.THROW_CATCH_MANAGER is { SetupDone: true, Player: { } receiver } ? receiver : player);
        var middle = player.FootStepPos + new Vector3(0, 1, 0);
        // A level direction towards a point 6 m behind home plate. The camera goes 5.5 m that way
        // and 3 m aside, 1.9 m above the feet.
        var home = (new Vector3(0, 0, -6) - middle with { Y = 0 }).Unit();
        Object.Position = middle + home * 5.5f + home.ToRight() * 3 + new Vector3(0, 0.9f, 0);
        Object.LookAt(middle);
        if (field.CurTime < wanted) return;
        window.Shoot(Path.Combine(folder, $"{next:00}.png"));
        next++;
    }
}
