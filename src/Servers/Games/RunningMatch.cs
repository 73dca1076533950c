using System.Text.Json;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Games;

/// <summary>Players' files contain these numbers, so they must not change.</summary>
public enum MatchState
{
    /// <summary>No client has connected yet, or the player is still looking at the teams.</summary>
    Waiting = 0,
    /// <summary>It continues by the clock.</summary>
    Watched = 1,
    /// <summary>A client plays it and reports every turn.</summary>
    Played = 2,
}

/// <summary>
/// A match that has begun and isn't over. It is only a row in the database, even if nobody is connected. A watched match can be
/// calculated from its seed and the time, so nothing has to run for it.
/// </summary>
public sealed class RunningMatch
{
    static readonly Lazy<ReckonedRates> rates = new(static () =>
    {
        TableReader.Of("AutoPlayManager", Tables.Bytes("AutoPlayManager")).ReadLine(out Cells cells);
        return new ReckonedRates(cells.Floats((int)AISimulationDataType.Max));
    });

    static readonly Lazy<ReliefRules> relief = new(static () => new ReliefRules(Tables.Bytes));
    static readonly Lazy<PinchRules> pinch = new(static () => new PinchRules(Tables.Bytes));

    /// <summary>A secret number. Only the servers and the client of this match know it.</summary>
    public int Number { get; init; }
    public GameMode Mode { get; init; }
    /// <summary>What the match belongs to: a round, an opponent's slot or a stage.</summary>
    public int Place { get; init; }
    public required MatchSetup Setup { get; init; }
    public MatchState State { get; internal set; }
    public long Seed { get; internal set; }
    /// <summary>The duration of a step in seconds, when the match is watched.</summary>
    public double Pace { get; internal set; }
    /// <summary>When the match was in the state of <see cref="Progress"/>.</summary>
    public double Since { get; internal set; }
    /// <summary>Null at the beginning.</summary>
    public MatchProgress? Progress { get; internal set; }
    /// <summary>
    /// The count at <see cref="Since"/>. It isn't used when the match continues by the clock, as its first
    /// step is a whole plate appearance.
    /// </summary>
    public byte Strikes { get; internal set; }
    public byte Balls { get; internal set; }
    /// <summary>The values that the client has reported for the goals of a stage.</summary>
    public List<(int Type, int Value)> Goals { get; internal set; } = [];
    /// <summary>The active skills of a played match.</summary>
    internal List<ActiveSkill> Skills { get; set; } = [];

    /// <summary>True for a round in which the player's club doesn't play.</summary>
    public bool IsDayOff => Setup.Home.Players.Count == 0;

    internal static string Store<T>(T value) => JsonSerializer.Serialize(value, stored);
    internal static T? Restore<T>(string? text) => text == null ? default : JsonSerializer.Deserialize<T>(text, stored);
    static readonly JsonSerializerOptions stored = new() { IncludeFields = true };

    /// <summary>Creates a match with the values from the tables.</summary>
    internal static ReckonedMatch Between(MatchSide away, MatchSide home, Chance luck) => new(away, home, rates.Value, relief.Value, pinch.Value, luck);

    MatchCard[]? away, home;

    /// <summary>Returns the match in the state at <see cref="Since"/>, continued by a number of steps.</summary>
    public ReckonedMatch At(int steps)
    {
        away ??= MatchTeams.Cards(Setup.Away, Mode, Setup.Home.Team);
        home ??= MatchTeams.Cards(Setup.Home, Mode, Setup.Away.Team);
        var progress = Progress ?? Beginning();
        var match = Between(new MatchSide(Setup.Away.Team, away, progress.Away), new MatchSide(Setup.Home.Team, home, progress.Home), new Chance((ulong)Seed));
        match.Restore(progress);
        for (; steps > 0 && match.Step() != ReckonedStep.End; steps--) { }
        return match;
    }

    /// <summary>Returns how many steps are left until the end. This simulates the rest of the match.</summary>
    public int CountStepsLeft()
    {
        var match = At(0);
        int steps = 1;
        while (match.Step() != ReckonedStep.End) steps++;
        return steps;
    }

    public int StepsBy(Moment now) => State == MatchState.Played || Pace <= 0 ? 0 : (int)Math.Clamp((now.Date.ToOADate() - Since) * 86400 / Pace + 1e-4, 0, int.MaxValue);

    /// <summary>Returns the state at the start. Stages of the campaign begin in the middle of a match.</summary>
    MatchProgress Beginning()
    {
        var (attack, defence) = Setup.Half == InningType.Top ? (away!, home!) : (home!, away!);
        var runners = Array.ConvertAll(Setup.Runners, runner =>
            Array.FindIndex(attack, card => card.Id == runner.Card) is var place && runner.Card > 0 && place >= 0
                ? Array.FindIndex(defence, card => card.Id == runner.Pitcher) is var pitcher && runner.Pitcher > 0 && pitcher >= 0 ? new MatchRunner(place, pitcher, true) : new MatchRunner(place, -1, false)
                : MatchRunner.None);
        return new MatchProgress(Setup.Inning, Setup.Half, Setup.Outs, runners, PlaceOf(Setup.Winner), PlaceOf(Setup.Loser), PlaceOf(Setup.Saver), false, Side(Setup.Away, away!), Side(Setup.Home, home!));

        int PlaceOf(int card) => card == 0 ? -1 : Math.Max(Array.FindIndex(away!, one => one.Id == card), Array.FindIndex(home!, one => one.Id == card));

        static SideProgress Side(SetupTeam team, MatchCard[] cards)
        {
            var side = new MatchSide(team.Team, cards, team.Starter);
            foreach (var (_, inning, half, outCard, inCard) in team.Changes) side.Change(inning, half, outCard, inCard);
            var innings = new int[team.Innings.Count == 0 ? 0 : team.Innings.Max(static inning => inning.Inning)];
            foreach (var (inning, runs) in team.Innings) innings[inning - 1] = runs;
            var lines = team.Players.SelectMany(player => player.Records.SelectMany(record => new int[] { side.PlaceOf(player.Card), record.Type, record.Value })).ToArray();
            var begun = side.Progress;
            return begun with { Next = team.Batter, Innings = innings, PitchCount = team.PitchCount, HoldCondition = team.HoldCondition, Lines = lines.Length > 0 ? lines : begun.Lines };
        }
    }

    /// <summary>Returns the set-up for a client that connects now.</summary>
    internal MatchSetup SetupAt(ReckonedMatch match, MatchNetStatus status)
    {
        Setup.Status = status;
        (Setup.Inning, Setup.Half, Setup.Outs, Setup.Strikes, Setup.Balls) = ((byte)match.Inning, match.Half, (byte)match.Outs, Strikes, Balls);
        Setup.Skills = Skills.ConvertAll(static skill => skill.Cast);
        (Setup.Winner, Setup.Loser, Setup.Saver) = (match.Winner, match.Loser, match.Saver);
        for (int i = 0; i < Setup.Runners.Length; i++) Setup.Runners[i] = match.RunnerAt(i);
        Fill(Setup.Away, match.Away);
        Fill(Setup.Home, match.Home);
        return Setup;

        static void Fill(SetupTeam team, MatchSide side)
        {
            (team.Batter, team.PitchCount, team.HoldCondition) = ((byte)side.Next, (short)side.PitchCount, side.HoldCondition);
            team.Innings = [.. side.Innings.Select(static (runs, i) => new InningRuns((byte)(i + 1), (byte)runs))];
            team.Changes = [.. side.Changes];
            foreach (var player in team.Players)
            {
                player.Records.Clear();
                var line = side.Line(side.PlaceOf(player.Card));
                for (byte type = 0; type < line.Length; type++)
                    if (line[type] > 0) player.Records.Add((type, (byte)line[type]));
            }
        }
    }
}

/// <summary>Describes a match that a game mode wants to begin.</summary>
/// <param name="Place">
/// What the match belongs to: a round, an opponent's slot or a stage. The mode gets it back with the finished match.
/// </param>
/// <param name="Setup">
/// Both teams, see <see cref="MatchTeams"/>. Without players, it is a round in which the player's club doesn't play.
/// </param>
/// <param name="Seconds">The duration of the whole match in seconds, when it is watched.</param>
/// <param name="Pace">The duration of a single step instead.</param>
/// <param name="Start">When the match begins; null for now. For example, it can follow the match before it.</param>
sealed record MatchOrder(GameMode Mode, int Place, MatchSetup Setup, double Seconds = 0, double? Start = null, double Pace = 0);

/// <summary>A finished match, for its game mode.</summary>
/// <param name="Result">
/// The score, statistics and substitutions of both teams. Result sheets are made from it. Null for a round in which the club didn't play.
/// </param>
/// <param name="Date">When the match ended.</param>
/// <param name="IsLeft">True if the player left a match that can't be continued without him.</param>
sealed record FinishedMatch(RunningMatch Match, ReckonedMatch? Result, double Date, bool IsLeft = false)
{
    public FieldType UserSide => Match.Setup.UserSide;

    /// <summary>The result for the player.</summary>
    public MatchOutcome Outcome => Result == null || Result.Away.Runs == Result.Home.Runs ? MatchOutcome.Draw
        : Result.Home.Runs > Result.Away.Runs == (UserSide == FieldType.Home) ? MatchOutcome.Win : MatchOutcome.Loss;

    /// <summary>Returns the complete statistics of everybody who played.</summary>
    public List<PlayerLine> Lines(FieldType field)
    {
        var lines = new List<PlayerLine>();
        if (Result == null) return lines;
        var side = field == FieldType.Home ? Result.Home : Result.Away;
        for (int place = 0; place < MatchSide.Places; place++)
            if (side.Line(place)[0] > 0) lines.Add(new PlayerLine(side.Cards[place].Id, [.. side.Line(place)]));
        return lines;
    }
}
