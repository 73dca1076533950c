/*
 * Runs a match on a headless host step by step and stores a PNG whenever one is due, by interval,
 * by a list of times or by game state. After each step the loop hands the running match to
 * BallSight, ViewerRules and PlayByPlay, which share film.log with the game's own log lines. The
 * match is only watched unless a hand or a tour gives the input. When the loop ends, the figures
 * of BallSight go to the console, and the exit code tells whether a tour failed.
 */
using System.Numerics;
using Ballclub.Desktop;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.Tours;
using Ballclub.Tools.Hand;

namespace Ballclub.Tools;

/// <summary>
/// Stores pictures of a watched match at regular intervals, many times faster than it would be played, and reports for every
/// camera shot whether the ball was visible. The log has states, plays, shots and comments with their times; "??" marks what a
/// viewer couldn't see.
/// </summary>
sealed class FilmCommand : ICommand
{
    /// <summary>
    /// Seconds after the beginning of a state at which its two pictures are taken: the first texts, and the screen at rest.
    /// </summary>
    const double EarlyLook = 0.4, LateLook = 1.6;

    public string Use => "film FOLDER [--seed 1] [--clubs AWAY HOME] [--park PARK] [--weather ROW] [--innings 3] [--every 2 | --at SECONDS,... | --states] [--hand HAND | --tour FILE] [--lang kor|int] [--triple] [--bare]";
    public string About => "stores pictures of a match, one every few seconds or one of each state. It also reports how much of each play shows the ball. The match is watched, or played by one of the hands of ./tool hand";

    public int Run(Arguments arguments)
    {
        int seed = arguments.Number("seed", 1), innings = arguments.Number("innings", 3), weather = arguments.Number("weather", 0);
        string? away = arguments.Option("clubs"), park = arguments.Option("park");
        double every = Seconds(arguments.Option("every") ?? "2");
        // Sorted, because the loop goes through the moments with a single index. An empty list
        // means that the interval of --every decides.
        double[] moments = [.. (arguments.Option("at") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Seconds).Order()];
        bool isBare = arguments.Flag("bare"), isTriple = arguments.Flag("triple"), ofStates = arguments.Flag("states");
        var hand = HandCommand.Skill(arguments.Option("hand"));
        string? language = arguments.Option("lang"), tour = arguments.Option("tour");
        string folder = arguments.Word() ?? throw new UseException("name a folder for the pictures");
        // The option holds only the away club, so the home club is the next free word once the
        // folder has been taken.
        string? home = away == null ? null : arguments.Word();
        arguments.End();

        Directory.CreateDirectory(folder);
        var host = new HeadlessHost();
        GameStart.Into(host, new StartOptions { Fresh = true, Seed = (ulong)seed, Language = language });
        GameSetting.isInGameSpeed3X = isTriple;
        using var window = new GameWindow(host, Screen.Reference);
        using var book = new StreamWriter(Path.Combine(folder, "film.log"));
        // Using variables are released in reverse order, so the listener goes before the writer it
        // writes to.
        using var log = Log.Listen((_, line) => book.WriteLine($"{Time.Now,8:f2} {line}{(line.StartsWith("[COMMENT]") ? Standing() : "")}"));
        new LocalMatch { away = away ?? "1", home = home ?? "2", park = park, weather = weather, isWatched = hand == null && tour == null }.Open();
        var walk = tour == null ? null : new Tour(host, File.ReadAllText(tour));
        if (hand is { } skill) host.Loop.ReadInput += new PlayingHand(host, skill, seed: (ulong)seed).Move;

        var painters = new GamePainters(host.World);
        window.IsComplete = () => painters.IsComplete;
        var sight = new BallSight();
        var pictures = new ViewerRules(fault => book.WriteLine($"{Time.Now,8:f2} ?? {fault}"));
        PlayByPlay? plays = null;
        int next = 0;
        var seen = new HashSet<string>();
        // The state of the last step and the time at which it began; both looks at a state are
        // measured from there.
        var (state, since) = (GameStateType.None, 0.0);
        // No match manager yet means waiting, not the end. With --states, GameExit is held until
        // its late picture can be taken. With --innings 3 the loop ends when inning 4 begins.
        while (walk is not { IsDone: true } && (TheMatch.gameMgr is not { } match || (match.GetGameState() != GameStateType.GameExit || ofStates && Time.Now < since + LateLook + 0.1)
            && match.gameInfo.inning <= innings))
        {
            host.Step();
            // The comparison relies on the order of GameStateType. PlayByPlay is made only after
            // this check, as it needs the running match.
            if (TheMatch.gameMgr is not { } running || running.GetGameState() <= GameStateType.StartWait) continue;
            sight.Look(running, book);
            pictures.Look(running);
            (plays ??= new PlayByPlay(running, book)).Look();
            if (running.GetGameState() != state) (state, since) = (running.GetGameState(), Time.Now);
            if (ofStates)
            {
                string side = running.attackTeam.isMyTeam ? "bat" : "field";
                foreach (double look in new[] { EarlyLook, LateLook })
                {
                    // Without a time in the name, each state is taken once for each side and look
                    // in the whole match. The leading number sorts the files by state.
                    string name = $"{(int)state:00}-{state}-{side}-{look:0.0}";
                    // A state that began at 12.0 is taken from 12.4 and from 13.6, within 0.1 s;
                    // one that ends sooner has no late picture. Add stands last so that a name is
                    // used up only when its picture is due.
                    if (Time.Now >= since + look && Time.Now < since + look + 0.1 && seen.Add(name)) Shoot(name);
                }
                continue;
            }
            bool isDue = moments.Length > 0 ? next < moments.Length && Time.Now >= moments[next] : Time.Now >= next * every;
            // All listed moments have their pictures, so the rest of the match isn't needed.
            if (moments.Length > 0 && next == moments.Length) break;
            // Between two scenes, the game keeps showing the previous picture, so none is taken.
            if (!isDue || running.isBetweenScenes) continue;
            // Missed intervals aren't made up: with 2 seconds and a picture delayed until 7.1,
            // next becomes 4 and the following picture is due at 8. Listed moments advance one by
            // one, so each still gets its picture.
            next = moments.Length > 0 ? next + 1 : (int)(Time.Now / every) + 1;
            Shoot($"{Time.Now:0000.00}-{running.GetGameState()}-{GameCamera.Inst.cameraType}");
        }
        foreach (var line in sight.Figures) Console.WriteLine(line);
        // Without a tour, Failure is null here too, and the code is 0.
        return walk?.Failure == null ? 0 : 1;

        // Refuses zero and negative numbers for --every and for each item of --at, so the interval
        // can't be zero where the time is divided by it.
        static double Seconds(string text) =>
            Values.Number(text) is > 0 and var seconds ? seconds : throw new UseException($"'{text}' isn't a number of seconds");

        // The situation of the match, to compare it with what the commentators say.
        static string Standing() => TheMatch.gameMgr is not { gameInfo: var info } ? "" :
            $"   {info.inningType} {info.inning}, {info.awayScore}:{info.homeScore}, {info.ballCount}-{info.strikeCount}, {info.outCount} out, {AIFunc.GetBaseRunnerState()}";

        // The painters are on the window only during this call, so steps between pictures run
        // without them. They must stay until Frame has run.
        void Shoot(string name)
        {
            window.Painters.AddRange(isBare ? painters.All.Take(1) : painters.All);
            window.Shoot(Path.Combine(folder, name + ".png"));
            host.Frame(0);
            window.Painters.Clear();
        }
    }

    /// <summary>
    /// Counts for each shot in how many ticks a ball in play was visible. It also measures how tall the most important person
    /// was in the picture: the fielder to whom the ball goes, or a runner on his way home.
    /// </summary>
    sealed class BallSight
    {
        /// <summary>
        /// Men counts only the ticks in which Man found somebody, so that the mean height isn't
        /// lowered by the others.
        /// </summary>
        readonly SortedDictionary<string, (int Ticks, int Seen, int Men, double Heights)> shots = [];
        /// <summary>
        /// Zero means that the ball isn't lost at the moment.
        /// </summary>
        double lostAt;
        string lost = "";

        public void Look(GameManager match, TextWriter book)
        {
            // Ticks in other states, or without a shown ball, count neither as seen nor as unseen.
            if (match.GetGameState() is not (GameStateType.Throw or GameStateType.Hit or GameStateType.Control or GameStateType.Hold or GameStateType.NotOut)
                || BallBody.Shown is not { } ball) return;
            var place = ball.Object.Position;
            bool isSeen = GameCamera.Inst.IsInPicture(place);
            string shot = $"{match.GetGameState()} {GameCamera.Inst.cameraType} {match.ballMgr.ballType}";
            var (ticks, seen, men, heights) = shots.GetValueOrDefault(shot);
            if (Man(match) is { } man) (men, heights) = (men + 1, heights + ViewerRules.HeightOf(man));
            shots[shot] = (ticks + 1, seen + (isSeen ? 1 : 0), men, heights);
            // Only the first tick of a loss is kept; the line is written when the ball returns.
            // Early returns leave lostAt alone, so a loss can last across states.
            if (!isSeen && lostAt == 0) (lostAt, lost) = (Time.Now, $"{shot}, at {place:f1}");
            else if (isSeen && lostAt > 0)
            {
                book.WriteLine($"{Time.Now,8:f2} ball back in sight, lost since {lostAt:f2}, {lost}");
                lostAt = 0;
            }
        }

        /// <summary>
        /// For a hit ball this is the fielder of the catch plan, or null before the plan is set up.
        /// Otherwise it is the first runner, batter included, who is running home and isn't out.
        /// </summary>
        static Vector3? Man(GameManager match) => match.ballMgr.ballType == BallType.HitBall
            ? Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER is { SetupDone: true, CatchPlayer: { } fielder } ? fielder.FootStepPos : null
            : Enumerable.Range(0, 4).Select(Engine.OFFENSE_MANAGER.GetRunner).FirstOrDefault(static r => r is { isOut: false, runState: RunDirection.RunToH })?.GetFootStepPos();

        /// <summary>
        /// Sixty ticks make a second: 120 ticks with 90 seen give 2.0 s and 75.0 %. A listed shot
        /// has at least one tick; only the total needs a guard against zero.
        /// </summary>
        public IEnumerable<string> Figures => shots.Select(static s => $"{s.Key,-44} {s.Value.Ticks / 60.0,7:f1} s  ball seen {100.0 * s.Value.Seen / s.Value.Ticks,5:f1} %{(s.Value.Men == 0 ? "" : $", man {100 * s.Value.Heights / s.Value.Men,4:f1} % of the height")}")
            .Append($"{"all",-44} {shots.Values.Sum(static s => s.Ticks) / 60.0,7:f1} s  ball seen {100.0 * shots.Values.Sum(static s => s.Seen) / Math.Max(1, shots.Values.Sum(static s => s.Ticks)),5:f1} %");
    }
}
