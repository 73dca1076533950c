using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;

namespace Ballclub.Tests;

// Trouble on the player's own desk: with the machine, the window, and the keys and buttons that he holds.
sealed partial class Mishaps
{
    /// <summary>The average number of frames between two hitches.</summary>
    const int HitchPictures = 2000;
    const double Longest = 5;
    /// <summary>Servers accept so many seconds without a message.</summary>
    const int Bearable = 20;

    double busyUntil;
    int busy = 1;
    /// <summary>Happens as soon as he holds something.</summary>
    Action? waiting;
    /// <summary>Fingers that he still holds down, although the window doesn't know about them until he presses again.</summary>
    readonly HashSet<int> lost = [];

    /// <summary>The usual length of a frame in seconds.</summary>
    public double Picture { get; set; } = FindPicture(chance);

    public static double FindPicture(Chance chance) => 1.0 / RestlessHand.FindRate(chance);

    /// <summary>
    /// The length of the next frame in seconds. No two frames are equal, and sometimes the machine is busy with something else.
    /// </summary>
    public double Next()
    {
        if (waiting is { } come && (Keys.IsDown(Key.Space) && !Keys.Began(Key.Space) || Touches.All.Any(static touch => touch.Phase != TouchPhase.Began)))
        {
            waiting = null;
            come();
        }
        if (lost.Count > 0)
        {
            lost.RemoveWhere(static finger => Touches.All.Any(touch => touch.Finger == finger && touch.Phase == TouchPhase.Began));
            Touches.Set([.. Touches.All.Where(touch => !lost.Contains(touch.Finger))]);
        }
        if (chance.Range(0, HitchPictures) > 0) return Picture * chance.Range(0.9f, 1.1f) * (Time.RealNow < busyUntil ? busy : 1);
        // Most hitches are short.
        double hitch = 0.1 * Math.Pow(Longest / 0.1, chance.Value);
        league.GoOn(hitch);
        return hitch;
    }

    string ComeToDesk()
    {
        (string what, Action come) = chance.Range(0, 5) switch
        {
            0 => Busy(),
            1 => Halt(chance.Range(1, SparesLines ? Bearable : 90)),
            2 => Minimise(chance.Range(1, 120)),
            3 => Resize(),
            _ => ("another window comes to the front", LeaveWindow),
        };
        if (chance.Range(0, 2) == 0)
        {
            come();
            return what;
        }
        waiting = come;
        return $"{what}, as soon as he holds something";
    }

    (string, Action) Busy()
    {
        int times = chance.Range(2, 6), seconds = chance.Range(5, 60);
        return ($"pictures take {times} times as long for {seconds} seconds", () => (busy, busyUntil) = (times, Time.RealNow + seconds));
    }

    /// <summary>The whole game stands still, but its servers go on.</summary>
    (string, Action) Halt(int seconds) => ($"the game is halted for {seconds} seconds", () =>
    {
        league.GoOn(seconds);
        host.Frame(seconds);
    });

    (string, Action) Minimise(int seconds) => ($"the window is minimised for {seconds} seconds", () =>
    {
        const double picture = FrameLoop.MostCaughtUp;
        LetGo();
        for (double left = seconds; left > 0; left -= picture)
        {
            Time.Start = Time.Start.AddSeconds(picture);
            host.Frame(picture, isHalted: true);
        }
    });

    (string, Action) Resize()
    {
        int width = chance.Range(640, 3841), height = chance.Range(360, 2161);
        return ($"the window has {width} x {height} pixels", () =>
        {
            Screen.Size = new Vector2(Math.Min(width, height * 12 / 5), Math.Min(height, width * 10 / 16));
            host.Frame(Picture);
        });
    }

    void LeaveWindow()
    {
        LetGo();
        host.Frame(Picture);
    }

    /// <summary>When a window loses the focus, all keys and buttons count as released, even if he still holds them.</summary>
    void LetGo()
    {
        foreach (var touch in Touches.All) lost.Add(touch.Finger);
        Touches.Set([.. Touches.All.Select(static touch => touch with { Phase = TouchPhase.Ended })]);
        Keys.ReleaseAll();
    }
}
