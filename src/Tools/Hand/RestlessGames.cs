using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tools.Hand;

/// <summary>Plays matches in which any control may be pressed at any moment. None of them may have a fault.</summary>
static class RestlessGames
{
    /// <summary>The people who are printed: all fielders, the batter and the runners.</summary>
    const int Fielders = 9, Men = 13;
    /// <summary>Practice without a time limit ends after this many seconds.</summary>
    const int Patience = 600;

    public static int Play(Arguments arguments)
    {
        int seed = arguments.Number("seed", 1), games = arguments.Number("games", 8), jobs = arguments.Number("jobs", Math.Max(1, Environment.ProcessorCount / 2));
        string? file = arguments.Option("tally");
        bool isLogged = arguments.Flag("log");
        int moment = arguments.Number("men", 0);
        arguments.End();
        int faults = 0;
        if (isLogged || file != null)
        {
            for (int i = 0; i < games; i++) faults += PlayOne(seed + i, isLogged, moment);
            if (file != null)
            {
                File.WriteAllText(file, $"{faults}");
                return 0;
            }
        }
        else
        {
            var (texts, isSound) = Jobs.Run(seed, games, jobs, static (first, share, to) => ["hand", "anything", "--seed", $"{first}", "--games", $"{share}", "--tally", to]);
            // A process that has crashed hasn't reported its faults, so this counts as one.
            faults = texts.Sum(static text => int.Parse(text)) + (isSound ? 0 : 1);
        }
        Console.WriteLine($"{faults} faults");
        return faults == 0 ? 0 : 1;
    }

    static int PlayOne(int seed, bool isLogged, int moment)
    {
        var told = new HashSet<string>();
        var plays = new PlayLog();
        RestlessHand? hand = null;
        using var log = Log.Listen((level, line) =>
        {
            if (isLogged) Console.WriteLine($"{Time.Now,8:f2} {line}");
            // The match's own watch (MatchWatch) repeats every error of the log, so that line is left out.
            if (level == LogLevel.Error && !line.StartsWith("[MATCH] an error in the log", StringComparison.Ordinal)) Say(line);
        });
        string? failure = PlayedMatch.Play((ulong)seed, () => Match(seed), Look, host => (hand = new RestlessHand(host, (ulong)seed)).Move, frame: () => hand!.Frame);
        if (failure != null) Say(failure);
        return told.Count;

        void Look(GameManager match)
        {
            if (!isLogged) return;
            plays.Look();
            if (moment > 0 && (int)Time.Now == moment) TellMen(match);
        }

        // A fault that occurs several times in a match counts once.
        void Say(string fault)
        {
            if (!told.Add(new string([.. fault.Split(": ")[0].Where(static letter => !char.IsDigit(letter))]))) return;
            string moment = TheMatch.gameMgr is { } match ? $"{match.gameInfo.inningType} {match.gameInfo.inning}, {Time.Now:f1} {match.GetGameState()}" : "no match";
            Console.WriteLine($"{Jobs.Again(seed)} # {moment}: {fault.ReplaceLineEndings(" | ")} [{hand?.Last}]");
        }
    }

    /// <summary>
    /// Prints everybody's position and rotation, of his hips and of his object, and his motion with its time. This helps to
    /// find out why somebody jumps in the picture.
    /// </summary>
    static void TellMen(GameManager match)
    {
        Console.WriteLine($"{Time.Now,8:f2} {match.GetGameState()} {GameCamera.Inst.cameraType}");
        for (int i = 0; i < Men; i++)
        {
            var actor = i < Fielders ? Engine.GetDPlayer(i)?.GetActor() : Engine.OFFENSE_MANAGER.GetRunner(i - Fielders)?.actor;
            if (actor?.model is { gameObject.Active: true } model)
                Console.WriteLine($"         {(E_PLAYER_POSITION)actor.playerRole} {model.GetFootStepPos():f2} {HeadingOf(model.footStep_byPelvis):f0}° {model.GetPosition():f2} {HeadingOf(model.gameObject):f0}° {actor.aiRunner?.currState} {MotionOf(actor.animator)}");
        }
    }

    static float HeadingOf(SceneObject? part) => part == null ? 0 : Turn.ToEuler(part.Rotation).Y;

    static string MotionOf(Animator? animator)
    {
        return animator == null ? "" : animator.NextState() is { } next ? $"{Name(animator.CurrentState())} -> {Name(next)}" : Name(animator.CurrentState());

        string Name(StateInfo state) => $"{animator.Controller?.StatePaths.FirstOrDefault(path => PathHash.Of(path) == state.FullHash)} {state.Time * state.Length:f2}";
    }

    /// <summary>A random match of any mode, with the player at home or away and with random options.</summary>
    static DataManager Match(int seed)
    {
        var chance = new Chance((ulong)seed);
        GameSetting.isPlayOptionAutoTracking = chance.Range(0, 2) == 0;
        GameSetting.isPlayOptionCatcherLead = chance.Range(0, 2) == 0;
        GameSetting.isPlayOptionAutoDefShift = chance.Range(0, 2) == 0;
        GameSetting.isPlayOptionAutoPredict = chance.Range(0, 2) == 0;
        GameSetting.isPlayOptionAutoDefense = chance.Range(0, 6) == 0;
        GameSetting.isPlayOptionAutoRunning = chance.Range(0, 6) == 0;
        if (seed % 4 > 0) return JoinedMatch.Make(seed % 4 == 1 ? GameMode.Pvp : GameMode.Season, chance);
        var stage = Tables.Stages.All[chance.Range(0, Tables.Stages.All.Count)];
        // Practice without a time limit would go on until the player leaves.
        if (stage.expireSec == 0 && Tables.StageSettings[stage.stageID].playRule != Campaign.PlayRule.Play) stage.expireSec = Patience;
        return StageMatch.Make(stage);
    }
}
