/*
 * Measures how hard the campaign stages are by playing each many times and comparing the share of
 * wins with limits. The same command has two roles. Without --tally it splits the games into jobs
 * that run this command again, adds up the results that they wrote, and prints and judges them.
 * With --tally it is such a job: it plays its share of the games for each chosen stage and writes
 * the results to that file as JSON, keyed by stage.
 */
using System.Text.Json;
using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tools.Hand;

/// <summary>
/// Plays the stages of the campaign again and again, and prints how often each is won against a team as good as the player's.
/// </summary>
sealed class CampaignCommand : ICommand
{
    /// <summary>
    /// The share of wins must lie between these when the computer plays for the player. With --idle
    /// the share must stay below the first.
    /// </summary>
    const double Least = 0.2, Most = 0.8;
    /// <summary>
    /// The most tries that a player should need for a stage on average. The first chapter is easier, as it is for beginners.
    /// </summary>
    const double FirstTries = 2, LaterTries = 3;
    /// <summary>
    /// Practice without a time limit ends after this many seconds if the player does nothing. Otherwise it would go on for ever.
    /// </summary>
    const int Patience = 600;

    static readonly PlayingHand.Skill beginner = new(PlayingHand.Kind.Steady, 0.08f), practised = new(PlayingHand.Kind.Steady, 0.03f), idle = new(PlayingHand.Kind.Idle);

    /// <summary>
    /// The results of a stage: tries, wins, ends by the time limit, how often each goal was met, and the seconds that it took.
    /// </summary>
    sealed class Result
    {
        /// <summary>
        /// Counts only matches that came to their end; one that failed adds nothing to any of these
        /// figures.
        /// </summary>
        public int Played { get; set; }
        public int Won { get; set; }
        public int Late { get; set; }
        /// <summary>
        /// Has room for two goals. Share uses a goal's position as the index, so a stage with a
        /// third would throw.
        /// </summary>
        public int[] Met { get; set; } = new int[2];
        public List<double> Seconds { get; set; } = [];

        public void Add(Result other)
        {
            Played += other.Played;
            Won += other.Won;
            Late += other.Late;
            for (int i = 0; i < Met.Length; i++) Met[i] += other.Met[i];
            Seconds.AddRange(other.Seconds);
        }
    }

    public string Use => "campaign [--games 16] [--chapter 1 | --stage 1001] [--hand | --idle] [--seed 1] [--jobs 8]";
    public string About => "plays each campaign stage many times and reports how often it is won. The computer plays for the player; with --hand a hand uses his controls, a beginner's in chapter 1 and a practised one after that; with --idle nobody plays for him";

    public int Run(Arguments arguments)
    {
        int games = arguments.Number("games", 16), seed = arguments.Number("seed", 1), jobs = arguments.Number("jobs", Math.Max(1, Environment.ProcessorCount / 2));
        // The tally option is passed by the parent run to its jobs and decides which role this run
        // has.
        var (chapter, stage, file) = (arguments.Option("chapter"), arguments.Option("stage"), arguments.Option("tally"));
        bool isHand = arguments.Flag("hand"), isIdle = arguments.Flag("idle");
        arguments.End();
        // Both options are compared as text and must both hold, so a stage outside the given
        // chapter leaves the list empty.
        var stages = Tables.Stages.All.FindAll(row => (chapter == null || $"{row.chapterID}" == chapter) && (stage == null || $"{row.stageID}" == stage));
        if (stages.Count == 0) throw new UseException("there is no such stage");
        if (file != null) return Share(file, stages, isHand, isIdle, seed, games);

        // The jobs choose their stages anew from these options, so whatever narrows the list here
        // must be passed on.
        string[] options = [.. chapter == null ? [] : new[] { "--chapter", chapter }, .. stage == null ? [] : new[] { "--stage", stage }, .. isHand ? ["--hand"] : isIdle ? (string[])["--idle"] : []];
        var all = new SortedDictionary<int, Result>();
        // Only the games are split, not the stages: each job plays all chosen stages, with seeds
        // counting up from its own first one.
        var (texts, isSound) = Jobs.Run(seed, games, jobs, (first, share, to) => ["campaign", "--seed", $"{first}", "--games", $"{share}", "--tally", to, .. options]);
        foreach (var text in texts)
            foreach (var (id, result) in JsonSerializer.Deserialize<Dictionary<int, Result>>(text)!)
            {
                if (!all.TryGetValue(id, out var sum)) all[id] = sum = new Result();
                sum.Add(result);
            }
        int outside = 0;
        Console.WriteLine("stage  won    late   goals met  seconds: 30 %  half  70 %");
        foreach (var (id, result) in all)
        {
            // Without a finished match there is no share to work out, and the divisions below
            // would be by zero. Such a stage counts as out of range.
            if (result.Played == 0)
            {
                outside++;
                Console.WriteLine($"{id}  no match came to its end");
                continue;
            }
            double share = (double)result.Won / result.Played;
            // The first chapter should be easy to win, but no stage may be won by doing nothing.
            bool isFirst = id / 1000 == 1;
            // A share of 1 / tries means that many tries on average, so a hand must win 50 % in
            // chapter 1 and 33 % later, with no upper limit. For the computer it is 20 to 80 %,
            // without the upper limit in chapter 1. A later stage won 30 % of the time is thus
            // fair for the computer but not for a hand.
            bool isFair = isIdle ? share < Least : share >= (isHand ? 1 / (isFirst ? FirstTries : LaterTries) : Least) && (isFirst || isHand || share <= Most);
            if (!isFair) outside++;
            // The jobs' lists were only joined, so they must be sorted before At picks by
            // position. Of 16 matches it takes those at 4, 7 and 10.
            result.Seconds.Sort();
            double At(double part) => result.Seconds[(int)(part * (result.Seconds.Count - 1))];
            Console.WriteLine($"{id}  {share,5:p0}  {(double)result.Late / result.Played,5:p0}  {string.Join(" ", result.Met.Select(met => $"{met * 100 / result.Played,3}"))}  {At(0.3),14:f0} {At(0.5),5:f0} {At(0.7),5:f0}  {(isFair ? "ok" : "out")}");
        }
        foreach (var part in all.GroupBy(static entry => entry.Key / 1000))
            Console.WriteLine($"chapter {part.Key}: {part.Sum(static entry => entry.Value.Won) / (double)part.Sum(static entry => entry.Value.Played):p0} won");
        Console.WriteLine($"{all.Count - outside} of {all.Count} in range");
        return isSound && outside == 0 ? 0 : 1;
    }

    static int Share(string file, List<CampaignStageData> stages, bool isHand, bool isIdle, int seed, int games)
    {
        using var log = Log.Listen(static (_, _) => { });
        GameContent.Into(new HeadlessHost());
        AppTables.Initialize();
        var results = new Dictionary<int, Result>();
        int faults = 0;
        foreach (var stage in stages)
        {
            // Changes the table row itself, so both the match made from it and the check for late
            // ends below use the new limit.
            if (isIdle && stage.expireSec == 0 && Tables.StageSettings[stage.stageID].playRule != PlayRule.Play) stage.expireSec = Patience;
            var result = results[stage.stageID] = new Result();
            for (int i = 0; i < games; i++)
            {
                bool isWon = false;
                double begun = 0, ended = 0;
                List<bool> goals = [];
                string? failure = PlayedMatch.Play((ulong)(seed + i), () => StageMatch.Make(stage), match =>
                {
                    // Set at the first step of the match, so that loading isn't part of its
                    // seconds. Goals and time are read only once the end is reached.
                    if (begun == 0) begun = Platform.Flow.Time.RealNow;
                    if (match.GetGameState() != GameStateType.GameEnd) return;
                    (isWon, ended) = (match.campaignMission.IsSatisfy(), Platform.Flow.Time.RealNow);
                    goals = match.campaignMission.lstMission.ConvertAll(static mission => mission.IsSatisfy());
                }, isIdle ? idle : stage.stageID / 1000 == 1 ? beginner : practised, isComputer: !isHand && !isIdle);
                if (failure != null)
                {
                    faults++;
                    // The stage is added only if several are played, as the seed alone wouldn't
                    // tell which match failed.
                    Console.WriteLine($"{Jobs.Again(seed + i)}{(stages.Count > 1 ? $" --stage {stage.stageID}" : "")} # {failure}");
                    continue;
                }
                result.Played++;
                if (isWon) result.Won++;
                else if (stage.expireSec > 0 && ended - begun >= stage.expireSec) result.Late++;
                for (int j = 0; j < goals.Count; j++) result.Met[j] += goals[j] ? 1 : 0;
                result.Seconds.Add(ended - begun);
            }
        }
        // Written even after faults, so the matches that did finish still count; the return value
        // reports the faults.
        File.WriteAllText(file, JsonSerializer.Serialize(results));
        return faults == 0 ? 0 : 1;
    }
}
