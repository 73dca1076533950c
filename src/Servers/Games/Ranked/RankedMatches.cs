using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Pvp;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>Ranked matches, and revenge matches after a loss. If the player leaves one, the rest is simulated.</summary>
sealed class RankedMatches : MatchMode
{
    /// <summary>The number of past rounds that a player can look at.</summary>
    const int Kept = 50;

    public override GameMode Mode => GameMode.Pvp;
    public override WhenLeft WhenLeft => WhenLeft.Finishes;
    public override PROTOCOL_TYPE_AX EndOf(RunningMatch match) => IsRevenge(match) ? PROTOCOL_TYPE_AX.E_PVP_REVENGE_END : PROTOCOL_TYPE_AX.E_PVP_MATCH_END;

    // The place of a normal match is the opponent's slot. That of a revenge match is the number of the lost round, as a negative number.
    static bool IsRevenge(RunningMatch match) => match.Place < 0;

    // --- The beginning

    /// <summary>Begins a match against an opponent, who is given by his slot.</summary>
    public static void Begin(Call call, int slot)
    {
        long foe = call.Db.Value<long>("SELECT user FROM opponent WHERE account = ?1 AND slot = ?2 AND state = ?3", call.Account, slot, (int)OpponentState.Play);
        if (foe == 0) throw new RefusedException(ResultCode.AlreadyDone);
        Begin(call, slot, foe);
    }

    /// <summary>Begins a revenge match against the winner of a lost round. This is possible only once.</summary>
    public static void BeginRevenge(Call call, int round)
    {
        long foe = call.Db.Value<long>("SELECT foe FROM ranked_round WHERE account = ?1 AND round = ?2 AND revenge = ?3", call.Account, round, (int)RevengeType.IsRevenge);
        if (foe == 0) throw new RefusedException(ResultCode.AlreadyDone);
        Begin(call, -round, foe);
    }

    static void Begin(Call call, int place, long foe)
    {
        var state = RankedPlayer.Of(call);
        int starter = state.Played % LineupRules.Rotation;
        var own = MatchTeams.OfAccount(call, state.Roster, starter);
        var other = TeamOf(call, foe, starter);
        bool isHome = state.Played % 2 == 0;
        var (home, away) = isHome ? (own, other) : (other, own);
        var setup = new MatchSetup { UserSide = isHome ? FieldType.Home : FieldType.Away, Home = home, Away = away, Stadium = Tables.Teams[home.Team].stadiumID };
        double turn = RankedLeague.Rule(PvpConfigType.PVP_AUTOPLAY_TURN_PLAYTIME) * (100 - Goods.Upgraded(call, TeamUpgradeType.PvpPlayTime)) / 100.0;
        Matches.Begin(call, new MatchOrder(GameMode.Pvp, place, setup, Pace: turn));
        Matches.Announce(call, GameMode.Pvp);
        Missions.Count(call, MissionType.MatchPlayStart);
    }

    static SetupTeam TeamOf(Call call, long user, int starter)
    {
        if (!Rivals.Has(user)) return MatchTeams.OfAccount(call, user, (int)call.Db.Value<long>("SELECT roster FROM ranked WHERE account = ?1", user), starter);
        if (call.Db.Rows("SELECT team, name, club, badge FROM rival WHERE id = ?1",
            static r => (Team: r.GetInt32(0), Name: r.GetString(1), Club: r.GetInt32(2), Badge: r.GetInt32(3)), user) is not [var rival])
            throw new RefusedException(ResultCode.NotValid);
        var made = MatchTeams.OfComputer(rival.Team, starter);
        // His cards may be from several clubs, as with all players. But he plays for his own club, in the
        // uniform that belongs to his emblem.
        int own = MatchTeams.TeamOf(rival.Club), uniform = Tables.Badges[rival.Badge].pairUniformID;
        (made.Owner, made.Name, made.Team, made.Badge) = ((int)user, rival.Name, own, rival.Badge);
        made.Uniform = uniform > 0 ? uniform : Tables.Teams[own].teamUniform;
        return made;
    }

    /// <summary>Sends both managers' results of the season so far.</summary>
    public override void Welcome(Call call, RunningMatch match) =>
        new RankedMatchData(SideOf(call, match.Setup.Away), SideOf(call, match.Setup.Home)).Write(call.Push(PROTOCOL_TYPE_AX.E_PVP_MATCH_DATA));

    static RankedSide SideOf(Call call, SetupTeam team)
    {
        var (win, lose, draw, kind) = call.Db.Rows("""
            SELECT m.win, m.lose, m.draw, coalesce(rival.team, 0) FROM manager m LEFT JOIN rival ON id = user WHERE user = ?1
            """, static r => (r.GetInt32(0), r.GetInt32(1), r.GetInt32(2), r.GetInt32(3)), team.Owner) is [var found] ? found : default;
        var now = RankedLeague.Find(call, team.Owner);
        return new RankedSide(now?.Rank ?? 0, now?.Score ?? 0, win, lose, draw,
            kind > 0 ? Rivals.Lines(team.Owner, kind, win + lose + draw) : Careers.Season(call, team.Owner, CareerMode.Ranked));
    }

    // --- The end

    public override void End(Call call, FinishedMatch match)
    {
        // The rank that the player knows. It may have changed since then, because others have played.
        int knownRank = RankedLeague.Find(call, call.Account)?.Rank ?? 0;
        RankedLeague.Advance(call);
        var (running, result) = (match.Match, match.Result!);
        var (ownTeam, foeTeam) = match.UserSide == FieldType.Home ? (running.Setup.Home, running.Setup.Away) : (running.Setup.Away, running.Setup.Home);
        var (own, foe) = match.UserSide == FieldType.Home ? (result.Home, result.Away) : (result.Away, result.Home);
        var outcome = match.Outcome;
        // With the first match of a season, the daily rewards and the statistics start again.
        if (RankedPlayer.Of(call).Played == 0)
        {
            call.Db.Run("UPDATE ranked SET paid = ?2 WHERE account = ?1", call.Account, RankedLeague.Day(call.Now));
            Careers.BeginSeason(call, CareerMode.Ranked);
        }
        call.Db.Run("UPDATE ranked SET rating = ?2 WHERE account = ?1", call.Account, ClubRating.Of(call));

        var before = RankedLeague.Find(call, call.Account)!.Value;
        var other = RankedLeague.Find(call, foeTeam.Owner) ?? default;
        var foeLines = SideOf(call, foeTeam).Lines;
        int gained = Math.Max(-before.Score, RankedRules.Points(before.Score, other.Score, outcome)), lost = 0;
        Count(call, "ranked", "account", call.Account, gained, outcome);
        // The score of another player doesn't change, as he didn't play himself. Only that of a computer's manager does.
        if (Rivals.Has(foeTeam.Owner))
        {
            lost = Math.Max(-other.Score, RankedRules.Points(other.Score, before.Score, RankedRules.Turned(outcome)));
            Count(call, "rival", "id", foeTeam.Owner, lost, RankedRules.Turned(outcome));
        }
        var now = RankedLeague.Find(call, call.Account)!.Value;

        var state = outcome switch { MatchOutcome.Win => OpponentState.Win, MatchOutcome.Loss => OpponentState.Lose, _ => OpponentState.Draw };
        if (IsRevenge(running))
            call.Db.Run("UPDATE ranked_round SET revenge = ?3 WHERE account = ?1 AND round = ?2",
                call.Account, -running.Place, (int)(outcome == MatchOutcome.Win ? RevengeType.Success : RevengeType.Fail));
        else call.Db.Run("UPDATE opponent SET state = ?4 WHERE account = ?1 AND slot = ?2 AND user = ?3", call.Account, running.Place, foeTeam.Owner, (int)state);

        foreach (var (card, counters) in match.Lines(match.UserSide)) Careers.Add(call, CareerMode.Ranked, card, counters);
        Keep(call, match, new RoundSide((int)call.Account, now.Rating, now.Name, now.Club, now.Badge, now.Score, gained, own.Runs),
            new RoundSide(foeTeam.Owner, other.Rating, other.Name ?? foeTeam.Name, other.Club, other.Badge, other.Score + lost, lost, foe.Runs), foeLines);
        Missions.Count(call, MissionType.MatchPlayComplete);
        Missions.Count(call, outcome switch { MatchOutcome.Win => MissionType.MatchPlayWin, MatchOutcome.Loss => MissionType.MatchPlayLose, _ => MissionType.MatchPlayDraw });
        Missions.Count(call, MissionType.VersusHit, own.Hits);
        Missions.Count(call, MissionType.VersusRun, own.Runs);
        Missions.Count(call, MissionType.VersusHomerun, own.Highlights.Count(static highlight => highlight.Type == HighlightType.HomeRun));

        var to = call.Push(EndOf(running));
        to.Serialize((byte)ResultCode.Success);
        new RankedMatchEnd(result.Away.Runs, result.Home.Runs, before.Rank > 0 ? knownRank : 0, now.Rank, now.Score, gained, outcome).Write(to);
    }

    static void Count(Call call, string table, string key, long id, int points, MatchOutcome outcome)
    {
        // Only these four names are put into the SQL text. Values are passed as parameters.
        string column = outcome switch { MatchOutcome.Win => "win", MatchOutcome.Loss => "lose", _ => "draw" };
        call.Db.Run($"UPDATE {table} SET score = score + ?2, {column} = {column} + 1 WHERE {key} = ?1", id, points);
    }

    /// <summary>Stores a past round with its result sheet.</summary>
    /// <param name="foeLines">The statistics of the opponent's players before this match.</param>
    static void Keep(Call call, FinishedMatch match, RoundSide own, RoundSide foe, List<PlayerLine> foeLines)
    {
        int round = (int)call.Db.Value<long>("SELECT coalesce(max(round), 0) + 1 FROM ranked_round WHERE account = ?1", call.Account);
        var (away, home) = match.UserSide == FieldType.Home ? (foe, own) : (own, foe);
        var (sides, sheet) = (new BodyWriter(new WireBuffer()), new BodyWriter(new WireBuffer()));
        away.Write(sides);
        home.Write(sides);
        var result = match.Result!;
        MatchSheet.Of(1, result, SheetOf(away.User, result.Away), SheetOf(home.User, result.Home)).Write(sheet, isRanked: true);
        int team = Rivals.Has(foe.User) ? (int)call.Db.Value<long>("SELECT team FROM rival WHERE id = ?1", foe.User) : 0;
        call.Db.Run("INSERT INTO ranked_round (account, round, foe, level, ended, seconds, outcome, revenge, players, sides, sheet) VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9, ?10, ?11)",
            call.Account, round, foe.User, team > 0 ? ComputerManagers.LevelOf(team) : Rivals.LevelBy(foe.Rating),
            match.Date, (int)Math.Max(0, (match.Date - match.Match.Setup.StartDate) * 86400),
            (int)match.Outcome, (int)(match.Outcome == MatchOutcome.Loss && !IsRevenge(match.Match) ? RevengeType.IsRevenge : RevengeType.NotRevenge),
            string.Join(',', match.Lines(match.UserSide).Select(static line => line.Player)), sides.Written.ToArray(), sheet.Written.ToArray());
        call.Mark(NType.nPVP, round, match.Outcome != MatchOutcome.Loss);
        call.Db.Run("DELETE FROM ranked_round WHERE account = ?1 AND round <= ?2", call.Account, round - Kept);
        call.Forget(NType.nPVP, round - Kept);

        SheetTeam SheetOf(int user, MatchSide side)
        {
            int pitcher = result.PitcherFor(side);
            bool isOwn = user == call.Account;
            var line = (isOwn ? Careers.Season(call, call.Account, CareerMode.Ranked) : foeLines).Find(line => line.Player == pitcher).Values;
            int wins = line?[(int)PitcherRecord.Type.Win] ?? 0, losses = line?[(int)PitcherRecord.Type.Lose] ?? 0;
            // The account's own statistics already include this match; the opponent's don't.
            if (!isOwn && own.Runs < foe.Runs) wins++;
            if (!isOwn && own.Runs > foe.Runs) losses++;
            return new SheetTeam(user, side.Team, side.Runs, pitcher, (byte)Math.Min(wins, byte.MaxValue), (byte)Math.Min(losses, byte.MaxValue),
                side.Hits, side.Errors, side.Walks);
        }
    }
}
