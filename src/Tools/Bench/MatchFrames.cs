using System.Diagnostics;
using Ballclub.Desktop;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Vell.Model;

namespace Ballclub.Tools.Bench;

/// <summary>
/// Measures whole frames of a watched match, with all people and screens, from the most common cameras and in each graphics
/// quality. It also measures the memory that a play allocates.
/// </summary>
sealed class MatchFrames : IMeasurement
{
    const int Frames = 5, Rounds = 10, Cores = 8, Plays = 4;
    /// <summary>A half inning that is played under the floodlights.</summary>
    const int Night = 16;
    /// <summary>The last one has effects that the game leaves out by itself if they take too long.</summary>
    static readonly string[] qualities = ["low", "middle", "high", "high-smooth"];

    public IEnumerable<Figure> Measure()
    {
        using var quiet = Log.Listen(static (_, _) => { });
        var host = new HeadlessHost();
        GameStart.Into(host, new StartOptions { Fresh = true });
        using var window = new GameWindow(host, Screen.Reference);
        new LocalMatch { isWatched = true, weather = 1 }.Open();
        RunTo(GameStateType.Ready2Hit);
        var painters = new GamePainters(host.World);
        window.Painters.AddRange(painters.All);
        foreach (var (shot, step, hour) in ((CameraType, int, string)[])
            [(CameraType.Batter_View_02, 0, ""), (CameraType.Pitcher_View_01, 0, ""), (CameraType.TraceCamera_02, 0, ""), (CameraType.Batter_come_R_05, 0, ""), (CameraType.TraceCamera_02, Night, "-night")])
        {
            GameCamera.Inst.ActiveCamera(shot);
            Graphics.Change(step, 0, true);
            Complete();
            var best = new (double Time, double Work)[qualities.Length];
            Array.Fill(best, (double.MaxValue, double.MaxValue));
            // The qualities take turns, so that other work of the machine slows all of them down equally.
            for (int round = 0; round < Rounds; round++)
                for (int quality = 0; quality < best.Length; quality++)
                {
                    Screen.Quality = Math.Min(quality, 2);
                    GameWindow.IsLate = quality < 3;
                    host.Frame(0);
                    long start = Stopwatch.GetTimestamp();
                    var before = Environment.CpuUsage.TotalTime;
                    for (int i = 0; i < Frames; i++) host.Frame(0);
                    double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames, work = (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Frames;
                    best[quality] = (Math.Min(best[quality].Time, time), Math.Min(best[quality].Work, work));
                }
            for (int quality = 0; quality < best.Length; quality++)
            {
                yield return new($"match-{shot}{hour}-{qualities[quality]}", best[quality].Time, "ms");
                yield return new($"match-{shot}{hour}-{qualities[quality]}-work", best[quality].Work, "ms of one core", Most: 16 * Cores);
            }
        }

        GameCamera.Inst.ActiveCamera(CameraType.Pitcher_View_01);
        List<long> drawn = [], played = [];
        // The first plays read and paint many things for the first time, so only the last one counts.
        for (int play = 0; play < Plays; play++)
        {
            drawn.Clear();
            played.Clear();
            window.Painters.Clear();
            RunTo(GameStateType.Control);
            window.Painters.AddRange(painters.All);
            Complete();
            while (TheMatch.gameMgr!.GetGameState() == GameStateType.Control)
            {
                // Only every other frame is drawn, to measure the match and the drawing separately.
                window.Painters.Clear();
                played.Add(Clock.Bytes(host.Step));
                window.Painters.AddRange(painters.All);
                drawn.Add(Clock.Bytes(host.Step));
            }
        }
        drawn.Sort();
        played.Sort();
        yield return new("match-play-garbage", played[played.Count / 2], "bytes a frame", 0);
        yield return new("match-drawn-play-garbage", drawn[drawn.Count / 2], "bytes a frame", 0);
        yield return new("match-drawn-play-most", Math.Max(drawn[^1], played[^1]), "bytes in the worst frame");

        void RunTo(GameStateType state)
        {
            while (TheMatch.gameMgr?.GetGameState() != state) host.Step();
        }

        void Complete()
        {
            do host.Frame(0);
            while (!painters.IsComplete);
        }
    }
}
