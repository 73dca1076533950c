using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>Shows a connected player the match that the clock plays: every step as it is due, and the end.</summary>
static class Watching
{
    /// <summary>Seconds in which a client that has its set-up begins to watch; then the match goes on without his word.</summary>
    const double Patience = 60;

    /// <summary>A player whose game stood still gets what he has missed in pieces.</summary>
    const int MostAtOnce = 20;

    /// <summary>Between a match and the next one on the same line, so that the result can be read.</summary>
    const double Interval = 5;

    /// <summary>A match that has waited longer than this has begun without its player.</summary>
    const double LateBy = 15;

    /// <summary>The player has come for his match: he gets all that describes it.</summary>
    public static void SetUp(Call call, MatchKeeper.Watcher watcher)
    {
        if (Matches.Find(call, watcher.Number) is not { } match) return;
        watcher.IsSetUp = true;
        Matches.SetRight(call, match);
        var mode = call.Matches[match.Mode];
        mode.Welcome(call, match);
        if (match.IsDayOff)
        {
            Matches.End(call, match, null, call.Now.Date.ToOADate());
            Follow(call, watcher);
            return;
        }

        bool isOwn = mode.WhenLeft == WhenLeft.Fails;
        // What was played when the line broke is watched from there on.
        if (isOwn) match.State = MatchState.Played;
        else if (match.State == MatchState.Played) Matches.GoOn(call, match);
        else if (match.State == MatchState.Waiting)
        {
            if ((call.Now.Date.ToOADate() - match.Since) * 86400 < LateBy) match.Since = call.Now.Date.ToOADate();
            else match.State = MatchState.Watched;
        }
        Matches.Save(call, match);
        watcher.Told = match.State == MatchState.Watched ? match.StepsBy(call.Now) : 0;
        if (watcher.Told > 0) (match.Strikes, match.Balls) = (0, 0);
        watcher.Due = match.State switch { MatchState.Waiting => call.Now.Seconds + Patience, MatchState.Watched => call.Now.Seconds, _ => double.MaxValue };
        // His clock goes on with the match, not with his coming, and counts what he has played himself: so do the records.
        match.Setup.PlayTime = match.State == MatchState.Watched ? (int)Math.Max(0, (call.Now.Date.ToOADate() - match.Setup.StartDate) * 86400) : 0;
        match.SetupAt(match.At(watcher.Told), match.State == MatchState.Watched ? MatchNetStatus.SingleSimul : MatchNetStatus.Wait).Write(call.Push(PROTOCOL_TYPE_AX.E_MATCH_DATA));
    }

    /// <summary>Something is due: steps, a start that nobody asked for, or the next match.</summary>
    public static void Step(Call call, MatchKeeper.Watcher watcher)
    {
        if (!watcher.IsSetUp)
        {
            SetUp(call, watcher);
            return;
        }
        if (Matches.Find(call, watcher.Number) is not { } match || match.State == MatchState.Played) return;
        if (match.State == MatchState.Waiting)
        {
            Begin(call, watcher, match);
            return;
        }
        Matches.SetRight(call, match, watcher.Told);
        CatchUp(call, watcher, match, match.At(watcher.Told), Math.Min(match.StepsBy(call.Now), watcher.Told + MostAtOnce));
    }

    /// <summary>The clock starts.</summary>
    public static void Begin(Call call, MatchKeeper.Watcher watcher, RunningMatch match)
    {
        Matches.GoOn(call, match);
        (watcher.Told, watcher.Due) = (0, call.Now.Seconds + match.Pace);
    }

    /// <summary>False when the match has ended on the way.</summary>
    static bool CatchUp(Call call, MatchKeeper.Watcher watcher, RunningMatch match, ReckonedMatch play, int upTo)
    {
        for (; watcher.Told < upTo; watcher.Told++)
        {
            if (Tell(call, play) != ReckonedStep.End) continue;
            Matches.End(call, match, play, call.Now.Date.ToOADate());
            Follow(call, watcher);
            return false;
        }
        double next = match.Since + (watcher.Told + 1) * match.Pace / 86400;
        watcher.Due = call.Now.Seconds + Math.Max(0, (next - call.Now.Date.ToOADate()) * 86400);
        return true;
    }

    /// <summary>The mode may have begun the next match in the meantime.</summary>
    public static void Follow(Call call, MatchKeeper.Watcher watcher) => watcher.Due = watcher.Number != 0 ? call.Now.Seconds + Interval : double.MaxValue;

    /// <summary>
    /// The player takes over: the match stops between two steps. He goes on from what he has been told, so nothing follows
    /// after this; and never with three out, which he would take for the half after.
    /// </summary>
    public static void Hold(Call call, MatchKeeper.Watcher watcher, RunningMatch match)
    {
        var play = match.At(watcher.Told);
        if (match.State == MatchState.Watched && !CatchUp(call, watcher, match, play, match.StepsBy(call.Now))) return;
        if (play.Outs == 3 || play.IsEnd)
        {
            if (!CatchUp(call, watcher, match, play, watcher.Told + 1)) return;
        }
        if (watcher.Told > 0) (match.Strikes, match.Balls) = (0, 0);
        (match.Progress, match.State, match.Since) = (play.Progress, MatchState.Played, call.Now.Date.ToOADate());
        Matches.Save(call, match);
        (watcher.Told, watcher.Due) = (0, double.MaxValue);
    }

    // --- One step

    static ReckonedStep Tell(Call call, ReckonedMatch match)
    {
        var (away, home) = (Lines(match.Away), Lines(match.Home));
        var fielding = match.Defence;
        var step = match.Step();
        switch (step)
        {
            // The end has its own message, with whole lines.
            case ReckonedStep.End: return step;
            case ReckonedStep.Inning:
                new HalfInning(match.Half, (byte)match.Inning).Write(call.Push(PROTOCOL_TYPE_AX.E_MATCH_INNING_CHANGE));
                break;
            case ReckonedStep.Relief or ReckonedStep.Pinch:
                var changed = step == ReckonedStep.Relief ? fielding : match.Attack;
                new MatchChanges(changed == match.Home ? FieldType.Home : FieldType.Away, [changed.Changes[^1]]).Write(call.Push(PROTOCOL_TYPE_AX.E_MATCH_PLAYER_CHANGE));
                break;
        }
        var attack = match.Attack;
        byte runs = (byte)(match.Inning <= attack.Innings.Count ? attack.Innings[match.Inning - 1] : 0);
        new WatchedTurn(new TurnState(runs, (byte)attack.Next, (byte)match.Outs, 0, 0, match.Defence.PitchCount, match.Winner, match.Loser, match.Saver),
            match.Away.HoldCondition, match.Home.HoldCondition, match.RunnerAt(0), match.RunnerAt(1), match.RunnerAt(2), Since(match.Away, away), Since(match.Home, home))
            .Write(call.Push(PROTOCOL_TYPE_AX.E_MATCH_TURN));
        return step;
    }

    /// <summary>By card: a substitute takes the place of another.</summary>
    static Dictionary<int, int[]> Lines(MatchSide side) =>
        Enumerable.Range(0, MatchSide.Places).Where(place => side.Cards[place].Id > 0).ToDictionary(place => side.Cards[place].Id, place => side.Line(place).ToArray());

    /// <summary>What has been added. A hold that is taken back can't be told here; the end sets it right.</summary>
    static List<RecordEntry> Since(MatchSide side, Dictionary<int, int[]> before)
    {
        var entries = new List<RecordEntry>();
        foreach (var (card, line) in Lines(side))
            for (byte type = 0; type < line.Length; type++)
                if (line[type] - before[card][type] is > 0 and var more) entries.Add(new RecordEntry(card, type, (byte)more));
        return entries;
    }
}
