/*
 * Keeps separate books of what a test has played and been paid, and checks them against what the
 * servers stored. Open has to run before the first match, because it installs SQLite triggers that
 * copy rows into tables of their own at the moment the servers delete or change them. Check runs
 * after the play: it takes the numbers of the ended matches from the log, reads those matches back
 * from the copies, and recomputes statistics, tickets, gold and experience. Gold or experience
 * that the account gains or spends in any other way makes Check fail.
 */
using Ballclub.Match;
using Ballclub.Pvp;
using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Seasons;

namespace Ballclub.Tests;

/// <summary>Adds up the results of all matches of an account, independently of the servers, and compares the two.</summary>
static class MatchBooks
{
    /// <summary>
    /// Gold is the item number that a chapter's reward is compared with. StartGold is where the
    /// recount in Check begins, so it has to equal what the account owns when Open runs.
    /// </summary>
    const int Gold = 901, StartGold = 50000, Tickets = 1000;

    /// <summary>
    /// Begins to record matches, rounds and seasons, since the servers delete them later. The account also gets enough tickets
    /// and rubies for the whole test.
    /// </summary>
    public static void Open(Call call)
    {
        // The table ended gets the columns of running but no rows, since its condition is false.
        // In game_pays the sign follows the side of the team: with 3 runs away, 5 at home and the
        // team at home, (3 - 5) * -1 = 2 is above 0 and so a win, while a draw gives 0 and is
        // stored as not won. In round_pays the integer division puts two levels together: 3 and 4
        // both become 2.
        foreach (string sql in new[]
        {
            "CREATE TABLE ended AS SELECT * FROM running WHERE false",
            "CREATE TRIGGER ends BEFORE DELETE ON running BEGIN INSERT INTO ended SELECT * FROM running WHERE number = old.number; END",
            "CREATE TABLE purse (gold INTEGER)",
            "CREATE TRIGGER fills AFTER UPDATE OF gold ON account WHEN new.gold <> old.gold BEGIN INSERT INTO purse VALUES (new.gold - old.gold); END",
            "CREATE TABLE paid (what TEXT, level INTEGER, won INTEGER, players TEXT)",
            """
            CREATE TRIGGER game_pays AFTER UPDATE OF players ON season_game WHEN old.players IS NOT NULL AND new.players IS NULL BEGIN
                INSERT INTO paid SELECT 'game', difficulty, (new.away_score - new.home_score) * iif(new.away = team, 1, -1) > 0, old.players FROM season WHERE account = new.account; END
            """,
            "CREATE TRIGGER round_pays AFTER UPDATE OF rewarded ON ranked_round WHEN new.rewarded > old.rewarded BEGIN INSERT INTO paid VALUES ('round', (new.level + 1) / 2, new.outcome = 0, new.players); END",
            "CREATE TRIGGER stage_pays AFTER UPDATE OF clear_rewarded ON stage WHEN new.clear_rewarded > old.clear_rewarded BEGIN INSERT INTO paid VALUES ('stage', new.stage, 1, ''); END",
            "CREATE TRIGGER stage_gives AFTER UPDATE OF rewarded ON stage WHEN new.rewarded > old.rewarded BEGIN INSERT INTO paid VALUES ('extra', new.stage, 1, ''); END",
            "CREATE TRIGGER chapter_gives AFTER UPDATE OF rewarded ON chapter WHEN new.rewarded > old.rewarded BEGIN INSERT INTO paid VALUES ('chapter', new.chapter, 1, ''); END",
            """
            CREATE TRIGGER club_pays AFTER UPDATE OF owed ON ranked WHEN old.owed IS NOT NULL AND new.owed IS NULL BEGIN
                INSERT INTO paid SELECT 'club', place, 0, '' FROM ranked_club JOIN account USING (club) WHERE id = new.account; END
            """,
            // A new ranked season begins for everybody at the same time.
            "CREATE TABLE ranked_begin AS SELECT 0 AS round",
            "CREATE TRIGGER ranked_begins AFTER UPDATE OF win, lose, draw ON ranked WHEN new.win + new.lose + new.draw = 0 BEGIN UPDATE ranked_begin SET round = (SELECT coalesce(max(round), 0) FROM ranked_round WHERE account = new.account); END",
        }) call.Db.Run(sql);
        // Check expects exactly this number less one for each ranked match, so nothing else may
        // change the tickets during the test.
        call.Db.Run("UPDATE ranked SET tickets = ?2, tickets_due = 99999 WHERE account = ?1", call.Account, Tickets);
        call.Db.Run("UPDATE account SET cash = 100000 WHERE id = ?1", call.Account);
    }

    /// <summary>
    /// Checks that each match has ended exactly once, and that its results and rewards have counted exactly once wherever they should.
    /// </summary>
    public static void Check(Call call, List<string> log, IEnumerable<int> begun)
    {
        // The condition is appended, so callers pass the rest of the query: "tickets FROM ranked"
        // becomes SELECT tickets FROM ranked WHERE account = 1. Unlike Open, which uses the
        // account of the call, this works for account 1 only.
        long Count(string sql) => call.Db.Value<long>($"SELECT {sql} WHERE account = 1");
        // A campaign match may still be open when the test stops. It is left here, so that any row
        // that remains in running afterwards is an error.
        if (Matches.Find(call, GameMode.Campaign) is { } left) Matches.Leave(call, left);
        var still = call.Db.Rows("SELECT mode, state, since, pace FROM running", r => $"{(GameMode)r.GetInt32(0)}, {(MatchState)r.GetInt32(1)}, since {DateTime.FromOADate(r.GetDouble(2)):T} at {r.GetDouble(3):0.0} s a step");
        if (still.Count > 0) Assert.Fail($"at {call.Now.Date:T} there is still {string.Join(" and ", still)}");

        // Each match ends once.
        var ended = log.FindAll(static line => line.StartsWith("[MATCH]") && line.Contains(" of account ")).ConvertAll(static line => int.Parse(line.Split(' ')[1]));
        // A number that occurs twice in the log means that a match was ended twice. The next check
        // goes one way only: each match in begun must have ended, but the log may hold others too.
        Assert.Equal(ended.Count, ended.Distinct().Count());
        Assert.Empty(begun.Except(ended));

        // The season: all games of a round have been played.
        foreach (var series in (ReadOnlySpan<SeriesType>)[SeriesType.PENNANT_RACE, SeriesType.POSTSEASON_PLAYOFF, SeriesType.POSTSEASON_FINAL])
        {
            var games = SeasonBook.Games(call, series);
            // Distinct keeps the order of first appearance, so this finds gaps as well as games in
            // the wrong order: rounds 1, 1, 2, 2 pass as 1, 2, but 1, 3 fails against 1, 2, 3. A
            // series without games passes with two empty lists.
            Assert.Equal(Enumerable.Range(1, games.Count == 0 ? 0 : games.Max(static game => game.Round)), games.Select(static game => game.Round).Distinct());
            if (series == SeriesType.PENNANT_RACE) Assert.All(games.GroupBy(static game => game.Round), static round => Assert.Equal(2, round.Count()));
        }

        // The sum of all matches has to match the stored statistics. If a request was refused, matches that
        // began or ended in it were taken back.
        var done = ended.ConvertAll(number => Matches.Read(call, "SELECT * FROM ended WHERE number = ?1", number)).OfType<RunningMatch>();
        // Sum also compares the career of each card that played, so these two calls are checks in
        // themselves.
        var (season, bats) = Sum(GameMode.Season, CareerMode.Season);
        var (ranked, against) = Sum(GameMode.Pvp, CareerMode.Ranked);
        Assert.Equal(season, Count("coalesce(sum(win + lose + draw), 0) FROM difficulty"));
        // The mission type is part of both compared values, so that a failure names the mission.
        foreach (var (what, times) in new[]
        {
            (MissionType.SeasonPlayComplete, season), (MissionType.SeasonHit, bats.HIT), (MissionType.SeasonHomerun, bats.GetRecord(BatterRecord.Type.Homerun)), (MissionType.SeasonRBI, bats.GetRecord(BatterRecord.Type.RBI)),
            (MissionType.MatchPlayComplete, ranked), (MissionType.VersusHit, against.HIT), (MissionType.VersusHomerun, against.GetRecord(BatterRecord.Type.Homerun)),
        })
            Assert.Equal((what, times), (what, Achievements.Done(call, what)));

        (int Matches, BatterRecord Bats) Sum(GameMode mode, CareerMode career)
        {
            int count = 0;
            var all = new BatterRecord();
            var sums = new SortedDictionary<int, int[]>();
            // Days off are matches in the table too, but they count neither as played nor in the
            // statistics.
            foreach (var match in done.Where(match => match.Mode == mode && !match.IsDayOff))
            {
                count++;
                foreach (var (card, values) in new FinishedMatch(match, match.At(int.MaxValue), 0).Lines(match.Setup.UserSide))
                {
                    if (!sums.TryGetValue(card, out int[]? sum)) sums.Add(card, sum = new int[RecordCount.Max]);
                    for (int i = 0; i < sum.Length; i++) sum[i] += values[i];
                    // The condition on the card is part of the loop, so a pitcher's line is
                    // skipped as a whole. Its values would otherwise be added to the batting
                    // totals at the same positions.
                    for (int i = 0; i < sum.Length && !Servers.Clubs.Tables.Players[card].IsPitcher; i++) all[i] += values[i];
                }
            }
            foreach (var (card, sum) in sums) Assert.Equal($"{mode} {card}: {string.Join(' ', sum)}", $"{mode} {card}: {string.Join(' ', Careers.Of(call, card).Lines[(int)career * 2 + 1])}");
            return (count, all);
        }

        // Ranked matches: each one takes a ticket and adds a line to the history, and the points are the sum of all.
        Assert.Equal(Tickets - ranked, Count("tickets FROM ranked"));
        // Rounds are numbered on through all ranked seasons, so the highest number is the count of
        // all ranked matches.
        Assert.Equal(ranked, Count("coalesce(max(round), 0) FROM ranked_round"));
        long begin = call.Db.Value<long>("SELECT round FROM ranked_begin");
        // Wins, losses and draws start again with a ranked season. After 7 matches, with the
        // season begun after the fourth, they must add up to 7 - 4 = 3.
        Assert.Equal(ranked - begin, Count("win + lose + draw FROM ranked"));
        // Without a match in the present ranked season, the latest round belongs to the one
        // before, and its score can't be compared with the present one.
        if (ranked > begin)
        {
            // The newest round comes first, and its two sides lie one after the other in the same
            // bytes. The two calls of Read below therefore advance one reader, and the side of
            // user 1 must show the stored score.
            var sides = new PacketRead(SERVER_TYPE.GSERVER, 0, call.Db.Value<byte[]>("SELECT sides FROM ranked_round WHERE account = 1 ORDER BY round DESC")!);
            Assert.Contains((int)Count("score FROM ranked"), new[] { RoundSide.Read(sides), RoundSide.Read(sides) }.Where(static side => side.User == 1).Select(static side => side.Score));
        }

        // The campaign: a stage opens the next one when its reward has been taken, and not before.
        Assert.Equal(Count("coalesce(sum(clear_rewarded), 0) FROM stage"), Count("coalesce(sum(cleared), 0) FROM chapter"));

        // Everything that was given to the club, and to the cards that have played.
        int gold = StartGold, experience = 0;
        // Both sides of the later comparison are sorted by card number.
        var cards = new SortedDictionary<int, int>();
        foreach (var (what, level, isWon, players) in call.Db.Rows("SELECT what, level, won, players FROM paid", static r => (r.GetString(0), r.GetInt32(1), r.GetBoolean(2), r.GetString(3))))
        {
            // Only games and rounds have amounts that depend on level and result. The triggers
            // store the other payments with an empty list of players, so those give no card
            // experience.
            var game = what is "game" or "round" ? SeasonAmounts.Game(level, isWon) : default;
            experience += what switch
            {
                "stage" => Servers.Clubs.Tables.StageRewards[level].teamExp,
                "extra" => SumOf(ItemEffectType.AccountExp, [Servers.Clubs.Tables.StageRewards[level].addRewardItem]),
                _ => game.Experience,
            };
            // The limit applies after each payment: a card with 90 of at most 100 that earns 20
            // stays at 100.
            foreach (int card in players.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse))
                cards[card] = Math.Min(cards.GetValueOrDefault(card) + game.CardExperience, GrownCard.Of(call, card).TopExperience);
            // The meaning of level depends on the kind of payment: a stage, a chapter, the place
            // of a club or a difficulty. Stage and chapter rewards add nothing here if they
            // consist of something other than gold.
            gold += what switch
            {
                "stage" => Servers.Clubs.Tables.StageRewards[level] is { costType: MoneyType.Gold } reward ? reward.costValue : 0,
                "extra" => SumOf(ItemEffectType.Gold, [Servers.Clubs.Tables.StageRewards[level].addRewardItem]),
                "chapter" => Servers.Clubs.Tables.Chapters[level] is { rewardItemID: Gold } chapter ? chapter.rewardItemCount : 0,
                "club" => SumOf(ItemEffectType.Gold, Servers.Clubs.Tables.ClubRankRewards[level].lstItemUnit),
                _ => game.Gold,
            };
        }
        // Rewards for account levels aren't in paid, so they come from the level reached. With a
        // rewarded level of 3, the first three rows are taken and the first is skipped, which
        // leaves the rewards of levels 2 and 3.
        gold += Servers.Clubs.Tables.Levels.All.Take((int)call.Db.Value<long>("SELECT rewarded_level FROM account WHERE id = 1")).Skip(1).Sum(static level => SumOf(ItemEffectType.Gold, level.lstRewards));
        var has = call.Db.Rows("SELECT gold, experience FROM account WHERE id = 1", static r => (r.GetInt32(0), r.GetInt32(1)))[0];
        // The message lists each change of gold next to each payment, so that the one that is
        // missing or doubled can be found.
        if (has != (gold, experience))
            Assert.Fail($"{has} gold and experience instead of {(gold, experience)}: {string.Join(' ', call.Db.Rows("SELECT gold FROM purse", static r => r.GetInt32(0)))} for {string.Join(", ", call.Db.Rows("SELECT what || ' ' || level FROM paid", static r => r.GetString(0)))}");
        Assert.Equal(cards, new SortedDictionary<int, int>(call.Db.Rows("SELECT card, experience FROM card WHERE account = 1 AND experience > 0", static r => (r.GetInt32(0), r.GetInt32(1))).ToDictionary(static card => card.Item1, static card => card.Item2)));

        // Items that the table doesn't know are passed over, and only those with the wanted effect
        // are added up.
        static int SumOf(ItemEffectType what, List<ItemUnit> items) =>
            items.Where(item => Servers.Clubs.Tables.Items.Find(item.itemTID) is { } kind && (ItemEffectType)kind.itemEffectType == what).Sum(static item => item.itemCount);
    }
}
