using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>Shows a match that runs by the clock to a connected player: each step when it is due, and the end.</summary>
static class Watching
{
    /// <summary>After the set-up has been sent, the client has this many seconds to start watching. Then the match begins anyway.</summary>
    const double Patience = 60;

    /// <summary>The most steps that are sent at once, to a player whose game was suspended for a while.</summary>
    const int MostAtOnce = 20;

    /// <summary>Seconds between two matches on the same connection, so that the player can read the result.</summary>
    const double Interval = 5;

    /// <summary>If a match has waited longer than this, it has begun without the player.</summary>
    const double LateBy = 15;

    /// <summary>Sends the set-up of a match to a player who has connected.</summary>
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
        // If the player was playing when the connection broke, he now watches the match from there on.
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
        // The playing time counts from the start of the match, and includes what the player has played himself. Stored results do the same.
        match.Setup.PlayTime = match.State == MatchState.Watched ? (int)Math.Max(0, (call.Now.Date.ToOADate() - match.Setup.StartDate) * 86400) : 0;
        match.SetupAt(match.At(watcher.Told), match.State == MatchState.Watched ? MatchNetStatus.SingleSimul : MatchNetStatus.Wait).Write(call.Push(PROTOCOL_TYPE_AX.E_MATCH_DATA));
    }

    /// <summary>Called when something is due: the next steps, a start for which the client hasn't asked, or the next match.</summary>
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

    /// <summary>Starts the clock of a match.</summary>
    public static void Begin(Call call, MatchKeeper.Watcher watcher, RunningMatch match)
    {
        Matches.GoOn(call, match);
        (watcher.Told, watcher.Due) = (0, call.Now.Seconds + match.Pace);
    }

    /// <summary>Sends all steps up to a number. Returns false if the match has ended.</summary>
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

    /// <summary>Plans the next match, if the game mode has begun one.</summary>
    public static void Follow(Call call, MatchKeeper.Watcher watcher) => watcher.Due = watcher.Number != 0 ? call.Now.Seconds + Interval : double.MaxValue;

    /// <summary>
    /// The player takes control, so the match stops between two steps. All steps that are due are sent first, since he continues
    /// from what he has seen. It never stops with three outs, as the client would take that for the next half-inning.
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
            // The end has its own message, with complete statistics.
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

    /// <summary>Returns the statistics by card, since a substitute takes over the place of another player.</summary>
    static Dictionary<int, int[]> Lines(MatchSide side) =>
        Enumerable.Range(0, MatchSide.Places).Where(place => side.Cards[place].Id > 0).ToDictionary(place => side.Cards[place].Id, place => side.Line(place).ToArray());

    /// <summary>Returns what has been added. Messages can't take back a hold; the one at the end of the match corrects it.</summary>
    static List<RecordEntry> Since(MatchSide side, Dictionary<int, int[]> before)
    {
        var entries = new List<RecordEntry>();
        foreach (var (card, line) in Lines(side))
            for (byte type = 0; type < line.Length; type++)
                if (line[type] - before[card][type] is > 0 and var more) entries.Add(new RecordEntry(card, type, (byte)more));
        return entries;
    }
}
