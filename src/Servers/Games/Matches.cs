using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>
/// Handles matches from beginning to end. A game mode begins a match, and gets it back when it is finished. An account
/// can have one match of each mode.
/// </summary>
static class Matches
{
    /// <summary>The most ordered matches that can end at once when somebody looks at them.</summary>
    const int MostAtOnce = 20;

    // --- For the modes

    /// <summary>
    /// Begins a match. Refuses a second one of the same mode. The client is told by <see cref="Announce"/>, or at once if it is
    /// still connected from its last match.
    /// </summary>
    public static RunningMatch Begin(Call call, MatchOrder order)
    {
        if (Find(call, order.Mode) != null) throw new RefusedException(ResultCode.InUse);
        var setup = order.Setup;
        // The teams are identified by their owners. So these must differ, even when a club plays against itself.
        if (setup.Away.Owner == setup.Home.Owner) setup.Home.Owner = -setup.Home.Owner;
        double start = order.Start ?? call.Now.Date.ToOADate();
        (setup.Mode, setup.StartDate, setup.Weather) = (order.Mode, start, DrawWeather(call));
        var match = new RunningMatch
        {
            Number = Wire.MessageServer.NewToken(), Mode = order.Mode, Place = order.Place, Setup = setup, Seed = call.Luck.Seed(),
            Since = start, Strikes = setup.Strikes, Balls = setup.Balls, Pace = order.Pace,
        };
        if (order.Seconds > 0) match.Pace = match.IsDayOff ? order.Seconds : order.Seconds / match.CountStepsLeft();
        var body = new BodyWriter(new WireBuffer());
        setup.Write(body);
        call.Db.Run("""
            INSERT INTO running (account, mode, number, place, setup, state, seed, pace, since, strikes, balls)
            VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9, ?10, ?11)
            """, call.Account, (int)match.Mode, match.Number, match.Place, body.Written.ToArray(),
            (int)match.State, match.Seed, match.Pace, match.Since, (int)match.Strikes, (int)match.Balls);
        // Only a match that runs by itself can follow on the same connection. For others, the client closes its
        // connection and opens a new one.
        if (call.Matches.Of(call.Account) is { } watcher && watcher.Mode == order.Mode && watcher.Number == 0 && call.Matches[order.Mode].WhenLeft == WhenLeft.GoesOn)
            (watcher.Number, watcher.IsSetUp, watcher.Told) = (match.Number, false, 0);
        return match;
    }

    /// <summary>
    /// Picks the weather by the chances in the table. It is stored with the match, so it doesn't change when a client connects again.
    /// </summary>
    static int DrawWeather(Call call)
    {
        int roll = call.Luck.Range(0, Tables.Weathers.All.Sum(static row => row.prob));
        return Tables.Weathers.All.First(row => (roll -= row.prob) < 0).TID;
    }

    /// <summary>Tells the client to which server to connect for the running match of a mode. Returns false if there is no match.</summary>
    public static bool Announce(Call call, GameMode mode)
    {
        if (Find(call, mode) is not { } match) return false;
        var to = call.Push(PROTOCOL_TYPE.E_MATCH_SERVER);
        to.Serialize((byte)ResultCode.Success);
        var (host, port) = call.AddressOf(SERVER_TYPE.ASERVER);
        new MatchAddress(match.Number, mode, host, port).Write(to);
        return true;
    }

    /// <summary>Returns the running match of a mode, or null. Call <see cref="Settle"/> first, as the match may already be over.</summary>
    public static RunningMatch? Find(Call call, GameMode mode) => Read(call, "SELECT * FROM running WHERE account = ?1 AND mode = ?2", call.Account, (int)mode);

    /// <summary>
    /// Ends matches whose time is over, and those that their player has left. Call this before using the results of a mode.
    /// </summary>
    public static void Settle(Call call, GameMode mode)
    {
        for (int i = 0; i < MostAtOnce && Find(call, mode) is { } match; i++)
        {
            // The player is watching this match, so the match server ends it.
            if (call.Matches.IsJoined(call.Account, match.Number)) return;
            if (match.State == MatchState.Played) Leave(call, match);
            else if (call.Matches[mode].WhenLeft == WhenLeft.Fails || !EndIfOver(call, match)) return;
        }
    }

    /// <summary>Deletes a running match without a result, for example when the player gives up the season.</summary>
    public static void Drop(Call call, GameMode mode) => call.Db.Run("DELETE FROM running WHERE account = ?1 AND mode = ?2", call.Account, (int)mode);

    // --- For the match server

    internal static RunningMatch? Find(Call call, int number) => Read(call, "SELECT * FROM running WHERE account = ?1 AND number = ?2", call.Account, number);

    internal static RunningMatch? Read(Call call, string sql, params ReadOnlySpan<object?> values) => call.Db.Row(sql, static r => new RunningMatch
    {
        Mode = (GameMode)r.GetInt32(1),
        Number = r.GetInt32(2),
        Place = r.GetInt32(3),
        Setup = MatchSetup.Read(new PacketRead(SERVER_TYPE.ASERVER, (ushort)PROTOCOL_TYPE_AX.E_MATCH_DATA, (byte[])r[4])),
        State = (MatchState)r.GetInt32(5),
        Seed = r.GetInt64(6),
        Pace = r.GetDouble(7),
        Since = r.GetDouble(8),
        Progress = r.IsDBNull(9) ? null : RunningMatch.Restore<MatchProgress>(r.GetString(9)),
        Strikes = r.GetByte(10),
        Balls = r.GetByte(11),
        Goals = RunningMatch.Restore<List<(int, int)>>(r.IsDBNull(12) ? null : r.GetString(12)) ?? [],
        Skills = RunningMatch.Restore<List<ActiveSkill>>(r.IsDBNull(13) ? null : r.GetString(13)) ?? [],
    }, values);

    internal static void Save(Call call, RunningMatch match) =>
        call.Db.Run("UPDATE running SET state = ?2, seed = ?3, since = ?4, progress = ?5, strikes = ?6, balls = ?7, goals = ?8, skills = ?9 WHERE number = ?1",
            match.Number, (int)match.State, match.Seed, match.Since, match.Progress == null ? null : RunningMatch.Store(match.Progress),
            (int)match.Strikes, (int)match.Balls, RunningMatch.Store(match.Goals), RunningMatch.Store(match.Skills));

    /// <summary>From now on, the match continues by the clock.</summary>
    internal static void GoOn(Call call, RunningMatch match)
    {
        // A match that has been played so far gets a new seed. One that hasn't begun keeps its own, so that it takes
        // as long as when it was ordered.
        if (match.Progress != null) match.Seed = call.Luck.Seed();
        (match.State, match.Since, match.Skills) = (MatchState.Watched, call.Now.Date.ToOADate(), []);
        Save(call, match);
    }

    /// <summary>
    /// Corrects the time of a match after the clock was ahead. Otherwise the match would stand still until that time has come. It
    /// continues from the current step.
    /// </summary>
    /// <param name="told">Steps that its player has seen.</param>
    internal static void SetRight(Call call, RunningMatch match, int told = 0)
    {
        const double moment = 1 / 86400.0;
        double since = call.Now.Date.ToOADate() - told * match.Pace / 86400;
        if (match.Since <= since + moment) return;
        match.Since = since;
        Save(call, match);
    }

    /// <summary>Called when a player has left his match or lost the connection.</summary>
    internal static void Leave(Call call, RunningMatch match)
    {
        switch (call.Matches[match.Mode].WhenLeft)
        {
            case WhenLeft.Fails:
                End(call, match, match.At(0), call.Now.Date.ToOADate(), isLeft: true);
                break;
            case WhenLeft.Finishes:
                End(call, match, match.At(int.MaxValue), call.Now.Date.ToOADate());
                break;
            case WhenLeft.GoesOn when match.State == MatchState.Played:
                GoOn(call, match);
                break;
        }
    }

    /// <summary>
    /// Called when a player signs in again while he still seems to be connected to a match. The results of that match are part of
    /// the data that he gets now. So they must not be sent separately before it.
    /// </summary>
    internal static void LeaveJoined(Call call)
    {
        if (call.Matches.Watchers.Remove(call.Account, out var watcher) && Find(call, watcher.Number) is { } match) call.Silently(() => Leave(call, match));
    }

    /// <summary>Ends a match whose time is over. Returns false if it isn't.</summary>
    static bool EndIfOver(Call call, RunningMatch match)
    {
        SetRight(call, match);
        int steps = match.IsDayOff ? 1 : match.CountStepsLeft();
        if (match.StepsBy(call.Now) < steps) return false;
        End(call, match, match.IsDayOff ? null : match.At(steps), match.Since + steps * match.Pace / 86400);
        return true;
    }

    /// <summary>Ends a match: deletes its row, and gives the result to its mode. All matches end here.</summary>
    internal static void End(Call call, RunningMatch match, ReckonedMatch? result, double date, bool isLeft = false)
    {
        if (call.Db.Run("DELETE FROM running WHERE number = ?1", match.Number) == 0) throw new RefusedException(ResultCode.AlreadyDone);
        if (call.Matches.IsJoined(call.Account, match.Number)) call.Matches.Of(call.Account)!.Number = 0;
        Log.Info($"[MATCH] {match.Number} of account {call.Account}, {match.Mode} {match.Place}: {match.Setup.Away.Team} {result?.Away.Runs} - {match.Setup.Home.Team} {result?.Home.Runs}, "
            + $"{(isLeft ? "left" : match.State == MatchState.Played ? "played" : "watched")}");
        void Tell() => call.Matches[match.Mode].End(call, new FinishedMatch(match, result, date, isLeft));
        // A client that is in a match of another mode doesn't understand these messages.
        if (call.Matches.Of(call.Account) is { } watcher && watcher.Mode != match.Mode) call.Silently(Tell);
        else Tell();
    }
}
