/*
 * Plays ranked matches as account 1 and checks the answers, the messages and the stored rows
 * against each other. A match takes several steps: Load opens the league, Opponents fetches the
 * slots, Start pays and begins, and Play takes the address from the message that follows and
 * leaves the match, so that the server finishes it. States that would take long to reach by
 * playing, such as a high score or an empty stock of tickets, are written into the database with
 * Arrange. The tests move the clock with rig.Now and rig.Passed to let days, weeks and seasons
 * end.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Pvp;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

/// <summary>Ranked matches as the client of a player sees them: the opponents, the effects of a match, and the rewards for ranks.</summary>
public sealed class RankedTests : PlayerTest
{
    /// <summary>
    /// The first byte of the answer is the result code, and the state is read only after a 0. Tests
    /// also call this just for its effect: rewards that have become due arrive with this request,
    /// which Look depends on.
    /// </summary>
    RankedState Load()
    {
        var answer = Ask(PROTOCOL_TYPE.R_PVP_LOAD);
        Assert.Equal(0, answer.ReadByte());
        return RankedState.Read(answer);
    }

    /// <summary>
    /// Reads the answers that consist of a result code and a list. The code has to be taken off
    /// first, or the list would be read from the wrong byte.
    /// </summary>
    List<T> List<T>(PROTOCOL_TYPE id, Func<PacketRead, T> read)
    {
        var answer = Ask(id);
        Assert.Equal(0, answer.ReadByte());
        return answer.ReadList(read);
    }

    List<RankedOpponent> Opponents() => List(PROTOCOL_TYPE.R_PVP_MATCH_TEAM_LIST, RankedOpponent.Read);
    List<RankedRound> Rounds() => List(PROTOCOL_TYPE.R_PVP_ROUND, RankedRound.Read);

    /// <summary>
    /// Returns only the result code, so that tests can also expect a refusal. The address of the
    /// match comes separately, as E_MATCH_SERVER. With item 0 the match is paid from the stock of
    /// tickets, otherwise with one of that item.
    /// </summary>
    int Start(int slot, int item = 0, PROTOCOL_TYPE how = PROTOCOL_TYPE.R_PVP_MATCH_START) => Ask(how, new RankedStart(slot, item).Write).ReadByte();

    /// <summary>Starts a match and leaves it after so many seconds. The server then plays it to its end.</summary>
    RankedMatchEnd Play(int slot, int item = 0, PROTOCOL_TYPE how = PROTOCOL_TYPE.R_PVP_MATCH_START, double seconds = 0)
    {
        // Without a successful start there would be no address to wait for.
        Assert.Equal(0, Start(slot, item, how));
        var news = Receive(PROTOCOL_TYPE.E_MATCH_SERVER);
        Assert.Equal(0, news.ReadByte());
        var address = MatchAddress.Read(news);
        // The clock moves between the start and the leaving, so the match has lasted this long
        // when the server finishes it.
        rig.Now += seconds;
        RankedMatchEnd end = default;
        // Runs inside the match server as account 1. If the call fails, the last line of the log
        // becomes the message of the assertion.
        Assert.True(rig.Servers.Match.Speak(1, rig.Moment, call =>
        {
            Matches.Leave(call, Matches.Find(call, address.Number)!);
            // No client is connected to this match, so its result is taken from the messages of
            // the call. A normal match and a repeated one end with different messages; Single
            // makes sure that exactly one of them was sent.
            var (_, id, body) = call.Messages.Single(static message => message.Id is (ushort)PROTOCOL_TYPE_AX.E_PVP_MATCH_END or (ushort)PROTOCOL_TYPE_AX.E_PVP_REVENGE_END);
            var reader = new PacketRead(SERVER_TYPE.ASERVER, id, body);
            Assert.Equal(0, reader.ReadByte());
            end = RankedMatchEnd.Read(reader);
        }), log.LastOrDefault());
        return end;
    }

    /// <summary>
    /// Plays all five opponents, which uses up the five tickets of a new player, and then compares
    /// the sum of the results with the history, the rewards and the statistics.
    /// </summary>
    [Fact]
    public void A_match_changes_the_players_rank_and_is_in_his_history()
    {
        var state = Load();
        // A new player has rank 0, which means none, and starts with 1000 points, 5 tickets and 3
        // searches.
        Assert.Equal((0, 1000, 5, 3, false), (state.Rank, state.Score, state.Stock.Tickets, state.Stock.Rerolls, state.IsPlaying));
        Assert.Equal(Enumerable.Range(1, 50), state.Ranking.Select(static ranker => ranker.Rank));
        Assert.True(state is { SeasonSeconds: > 0, Stock: { TicketSeconds: > 0, RerollSeconds: > 0 } });
        Assert.Equal([1, 2, 3, 4, 5], List(PROTOCOL_TYPE.R_PVP_TEAM_LIST, ClubStanding.Read).Select(static club => club.Rank));
        var opponents = Opponents();
        Assert.Equal([1, 2, 3, 4, 5], opponents.Select(static opponent => opponent.Slot));
        // Five different users remain after account 1 is taken out, so nobody is offered twice and
        // the player never meets himself.
        Assert.Equal(5, opponents.Select(static opponent => opponent.Ranker.User).Where(static user => user != 1).Distinct().Count());

        int score = state.Score;
        for (int slot = 1; slot <= 5; slot++)
        {
            var end = Play(slot);
            // The score is added up here independently of the server, so a result that is counted
            // twice or left out shows at once.
            score += end.Gained;
            Assert.Equal((score, true), (end.Score, end.Rank > 0));
            // The sign of the gained points has to fit the outcome: above 0 is a win, below 0 a
            // loss, and exactly 0 a draw.
            Assert.Equal(end.Outcome, end.Gained > 0 ? MatchOutcome.Win : end.Gained < 0 ? MatchOutcome.Loss : MatchOutcome.Draw);
        }
        // Five matches have used five tickets, so a sixth is refused. The next check shows that no
        // opponent is left in a running match.
        Assert.Equal((int)ResultCode.NotEnoughItems, Start(1));
        Assert.DoesNotContain(Opponents(), static opponent => opponent.State == OpponentState.Play);
        var rounds = Rounds();
        // The newest round comes first. Other tests rely on this order when they pick a round by
        // its index.
        Assert.Equal([5, 4, 3, 2, 1], rounds.Select(static round => round.Number));
        foreach (var round in rounds)
        {
            // The player can be at home or away, so his side is found by his user number.
            var (own, other) = round.Home.User == 1 ? (round.Home, round.Away) : (round.Away, round.Home);
            Assert.Equal(own.Runs < other.Runs ? RevengeType.IsRevenge : RevengeType.NotRevenge, round.Revenge);
            // A lost round can be repeated, and its reward isn't open. A won or drawn round gives
            // its reward at once, but can't be repeated.
            int expected = own.Runs < other.Runs ? (int)ResultCode.NotOpen : 0;
            int Take() => Ask(PROTOCOL_TYPE.R_PVP_ROUND_REWARD_UPDATE, w =>
            {
                w.Serialize(round.Number);
                w.Serialize((byte)0);
            }).ReadByte();
            Assert.Equal(expected, Take());
            // The second try shows that a reward is paid once: the codes are 0 and then
            // AlreadyDone. After a loss, both tries give NotOpen.
            Assert.Equal(expected == 0 ? (int)ResultCode.AlreadyDone : expected, Take());
            // The match is in the statistics of the winning and the losing pitcher, whichever club they play for.
            var answer = Ask(PROTOCOL_TYPE.R_PVP_ROUND_MATCHRESULT, w => w.Serialize(round.Number));
            Assert.Equal((0, round.Number, 1), (answer.ReadByte(), answer.ReadInt32(), answer.ReadByte()));
            var sheet = MatchSheet.Read(answer, isRanked: true);
            var (winner, loser) = sheet.Away.Runs > sheet.Home.Runs ? (sheet.Away, sheet.Home) : (sheet.Home, sheet.Away);
            // A draw has neither a winning nor a losing pitcher, so it is left out.
            if (winner.Runs > loser.Runs) Assert.True(winner.PitcherWins > 0 && loser.PitcherLosses > 0);
        }
        var after = Load();
        Assert.Equal((score, 5, 0), (after.Score, after.Win + after.Loss + after.Draw, after.Stock.Tickets));
    }

    /// <summary>This happens on another device, or after a connection has failed without notice.</summary>
    [Fact]
    public void A_match_is_over_when_its_player_signs_in_again()
    {
        // The match can only start after the league and the opponents have been loaded.
        Load();
        Opponents();
        Assert.Equal(0, Start(1));
        var news = Receive(PROTOCOL_TYPE.E_MATCH_SERVER);
        Assert.Equal(0, news.ReadByte());
        // This time the player really connects to the match server, and reports Init and then
        // Play, so that the match is running when he signs in elsewhere.
        using var line = new WireClient(rig.Servers.Match.Address.Port, rig.Step);
        line.Introduce();
        Assert.Equal(0, line.Login(rig.SignIn(), MatchAddress.Read(news).Number));
        foreach (var status in (MatchPlayerStatus[])[MatchPlayerStatus.Init, MatchPlayerStatus.Play]) line.Send((ushort)PROTOCOL_TYPE_AX.N_USER_STATUS, w => w.Serialize((byte)status));
        rig.Step();

        // The same device secret leads to the same member, so this second connection takes over
        // account 1.
        using var other = rig.Connect();
        Assert.Equal(0, other.Login(rig.SignIn()).Code);
        Assert.Equal("E_LOAD_GAMEDATA", $"{(PROTOCOL_TYPE)other.Receive()!.GetPacketType()}");
        rig.Step();
        Assert.DoesNotContain(log, static said => said.Contains("can't be done"));
        // No match is running any more, but one round is stored: the match was ended with a result
        // and not just thrown away.
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, static call => Assert.Equal((0L, 1L), (call.Db.Value<long>("SELECT count(*) FROM running"), call.Db.Value<long>("SELECT count(*) FROM ranked_round")))), log.LastOrDefault());
    }

    /// <summary>
    /// The player gets the address but never connects. His next press, even on another opponent,
    /// has to lead to the same match.
    /// </summary>
    [Fact]
    public void A_player_who_never_reached_his_match_gets_there_with_the_next_press_and_pays_once()
    {
        int tickets = Load().Stock.Tickets;
        Opponents();
        int Begun(int slot)
        {
            Assert.Equal(0, Start(slot));
            var news = Receive(PROTOCOL_TYPE.E_MATCH_SERVER);
            Assert.Equal(0, news.ReadByte());
            return MatchAddress.Read(news).Number;
        }
        // Both presses give the same match number although the slots differ. Of the 5 tickets, 4
        // are left afterwards, not 3.
        Assert.Equal(Begun(1), Begun(2));
        Assert.Equal(tickets - 1, Load().Stock.Tickets);
    }

    /// <summary>Other players go on playing in the meantime, and change the ranks.</summary>
    [Fact]
    public void A_new_rank_is_reported_with_the_last_one_that_the_player_has_seen()
    {
        Load();
        Opponents();
        // This is the rank that the player saw at the end of his first match. The second one lasts
        // a whole day, and its RankBefore must still be this rank.
        int known = Play(1).Rank;
        Assert.Equal(known, Play(2, seconds: 86400).RankBefore);
    }

    [Fact]
    public void The_lobby_shows_a_rank_only_until_its_season_ends()
    {
        LobbyRank InLobby()
        {
            var answer = Ask(PROTOCOL_TYPE.R_LOBBY_ENTER);
            Assert.Equal(0, answer.ReadByte());
            return LobbyProgress.Read(answer).Rank;
        }

        Load();
        Opponents();
        Assert.Equal(Play(1).Rank, InLobby().Place);
        // A jump by the full length of a season passes its end from any day in it. The league
        // isn't loaded afterwards, so the lobby has to notice the new season by itself.
        rig.Passed += TimeSpan.FromDays(RankedRules.SeasonDays);
        Assert.Equal(new LobbyRank(), InLobby());
    }

    /// <summary>
    /// At the end of a season, scores show how good a club is. At the beginning they don't, and the score of a new club never does.
    /// </summary>
    [Fact]
    public void A_new_club_plays_against_similar_ones_and_a_leader_against_the_best()
    {
        // The ratings of all opponents in some searches, the lowest first.
        List<int> Found()
        {
            // Ten searches are stocked for the ten rounds of the loop, so none of them has to be
            // paid with money.
            Arrange("UPDATE ranked SET rerolls = 10 WHERE account = ?1");
            var ratings = new List<int>();
            for (int i = 0; i < 10; i++)
            {
                Assert.Equal(0, Ask(PROTOCOL_TYPE.R_PVP_MATCH_TEAM_REROLL).ReadByte());
                ratings.AddRange(Opponents().Select(static opponent => opponent.Ranker.Rating));
            }
            // Because of the order, the first and the last element are the limits of everything
            // that was found.
            return [.. ratings.Order()];
        }

        // The days add up: the first round tests the beginning of the season, the second one its
        // twelfth day or later.
        foreach (int days in new[] { 0, 12 })
        {
            rig.Passed += TimeSpan.FromDays(days);
            Load();
            // The packs of the first day lead to about this rating.
            foreach (int own in new[] { 37000, 46000, 60000 })
            {
                Arrange($"UPDATE ranked SET rating = {own} WHERE account = ?1");
                var found = Found();
                // For an own rating of 37000, the weakest opponent has to be between 29600 and
                // 37000, and the strongest one between 37000 and 46250. So there are always some
                // on both sides.
                Assert.InRange(found[0], own * 0.8, own);
                Assert.InRange(found[^1], own, own * 1.25);
            }
        }
        // The rating is still 60000 from the last round of the loop. Only the score and the wins
        // say that this club leads, and they have to outweigh the rating.
        Arrange("UPDATE ranked SET score = 9000, win = 60 WHERE account = ?1");
        Assert.InRange(Found()[0], 200000, 400000);
    }

    /// <summary>
    /// In a large league, the servers don't go through all players for each place and each search. The results have to be the same.
    /// </summary>
    [Fact]
    public void A_large_league_has_correct_ranks_and_similar_opponents()
    {
        Load();
        // Adds the accounts 2 to 6000. The remainders spread their values without chance: account
        // 2 gets 900 + 15838 % 400 = 1138 points and a rating of 49458. Scores go from 900 to
        // 1299, with about 15 players on each.
        Arrange("""
            INSERT INTO account (id, member, created, club, name) WITH n (i) AS (SELECT 2 UNION ALL SELECT i + 1 FROM n WHERE i < 6000) SELECT i, i, 0, i % 5 + 1, 'Club ' || i FROM n;
            INSERT INTO ranked (account, score, rating, win, lose) SELECT id, 900 + id * 7919 % 400, 40000 + id * 104729 % 200000, 40 + id % 7, id % 3 FROM account WHERE id > 1
            """);
        // One score near the top of the range and one near its bottom, each with enough players
        // within 5 points.
        foreach (int score in (int[])[1290, 910])
        {
            Arrange($"UPDATE ranked SET score = {score}, win = 60, rerolls = 10 WHERE account = ?1");
            Assert.Equal(0, Ask(PROTOCOL_TYPE.R_PVP_MATCH_TEAM_REROLL).ReadByte());
            // Managers of the computer are among them too, according to their strength.
            var players = Opponents().FindAll(static opponent => !Rivals.Has(opponent.Ranker.User));
            Assert.NotEmpty(players);
            Assert.All(players, opponent => Assert.InRange(opponent.Ranker.Score, score - 5, score + 5));
        }
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, static call =>
        {
            // The complete table is the reference for the faster ways of finding a page or a
            // place.
            var places = call.Db.Rows("SELECT user, place FROM ranking ORDER BY place", static r => (User: r.GetInt32(0), Place: r.GetInt32(1)));
            // Tests the first pages, one in the middle, the end of the table and a page far behind
            // it, which has to be empty. The product is calculated as long, since it would
            // overflow an int for the last page number.
            foreach (int page in (int[])[1, 2, 90, places.Count / RankedLeague.Page + 1, int.MaxValue])
                Assert.Equal(places.Skip((int)Math.Min(int.MaxValue, (page - 1L) * RankedLeague.Page)).Take(RankedLeague.Page), RankedLeague.Ranking(call, page).Select(static ranker => (ranker.User, ranker.Rank)));
            // A sample of every 97th place is enough here, together with the player himself.
            foreach (var (user, place) in places.Where(static one => one.Place % 97 == 0 || one.User == 1)) Assert.Equal(place, RankedLeague.RankOf(call, user));
        }), log.LastOrDefault());
    }

    /// <summary>
    /// After account 999998, the numbers go on with 999999 and then jump to 2000000, so nobody gets
    /// a number in between. Each device has its own secret and therefore becomes a new account.
    /// </summary>
    [Fact]
    public void The_account_of_the_millionth_player_belongs_to_nobody_else()
    {
        Arrange("INSERT INTO account (id, member, created) VALUES (999998, 'somebody', 0)");
        Assert.Equal([999999, 2000000, 2000001], Enumerable.Range(0, 3).Select(i =>
        {
            using var line = rig.Connect();
            return line.Login(rig.SignIn($"device {i} with its secret")).Ticket!.Account;
        }));
    }

    // --- Rewards for ranks

    /// <summary>The account's money and items.</summary>
    Dictionary<int, long> Goods()
    {
        // Filled inside the call to the game server, since the call itself only reports whether it
        // succeeded.
        Dictionary<int, long> goods = [];
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call =>
        {
            // Gold and cash are columns of the account. They are entered under the item numbers
            // that rewards use for them, so that money and items can be compared in the same way.
            goods = call.Db.Rows("SELECT item, count FROM item WHERE account = 1", static r => (r.GetInt32(0), r.GetInt64(1))).ToDictionary();
            (goods[Gold], goods[Rubies]) = (call.Db.Value<long>("SELECT gold FROM account WHERE id = 1"), call.Db.Value<long>("SELECT cash FROM account WHERE id = 1"));
        }));
        return goods;
    }

    const int Gold = 901, Rubies = 1001;

    /// <summary>
    /// Opens the ranked league after some days. The rewards in the message have to be those of the table, and
    /// the account must have received them.
    /// </summary>
    T Look<T>(int days, PROTOCOL_TYPE id, Func<PacketRead, T> read, Func<T, IEnumerable<ItemUnit>> items)
    {
        // The goods have to be counted before Load, because that request already pays the reward.
        var before = Goods();
        rig.Passed += TimeSpan.FromDays(days);
        Load();
        var paid = read(Receive(id));
        // The same item can occur several times in a reward, or be new to the account, so the
        // counts are added to what is there or to 0.
        foreach (var item in items(paid)) before[item.itemTID] = before.GetValueOrDefault(item.itemTID) + item.itemCount;
        // A dictionary promises no order, so both sides are sorted. Equality also shows that
        // nothing else was given or taken.
        Assert.Equal(before.OrderBy(static one => one.Key), Goods().OrderBy(static one => one.Key));
        return paid;
    }

    /// <summary>
    /// Gives rewards as text, such as "100 x 901", so that a failed comparison is readable. Entries
    /// with a count of 0 are left out.
    /// </summary>
    static string Text(IEnumerable<ItemUnit>? items) => string.Join(' ', items!.Where(static item => item.itemCount > 0).Select(static item => $"{item.itemCount} x {item.itemTID}"));
    /// <summary>
    /// Both limits of a row belong to it. A rank without a row for this type ends the test with an
    /// exception.
    /// </summary>
    static string Row(int rank, RewardType type) => Text(Servers.Clubs.Tables.RankRewards.All.Find(row => row.rewardType == type && row.rankMin <= rank && rank <= row.rankMax)!.lstItemUnit);

    [Fact]
    public void Ranks_are_rewarded_by_the_day_the_week_and_the_season()
    {
        // A player who hasn't played has no rank and gets nothing. The test goes on with the second Saturday of a season.
        Load();
        // The clock starts on a Saturday in Seoul, so it is Saturday again after 14 days. The
        // steps of 1, 1, 3 and 5 days below lead to Sunday, Monday, Thursday and Tuesday.
        rig.Passed += TimeSpan.FromDays(14);
        Load();
        Opponents();
        for (int slot = 1; slot <= 3; slot++) Play(slot);
        Load();
        // Before the last check, the player was away over a Monday. He gets the reward of the week first, and
        // that of the last day the next time.
        foreach (var (days, day, type) in new[] { (1, WeekDay.Sunday, RewardType.Day), (1, WeekDay.Monday, RewardType.Week), (3, WeekDay.Thursday, RewardType.Day), (5, WeekDay.Monday, RewardType.Week), (0, WeekDay.TuesDay, RewardType.Day) })
        {
            var paid = Look(days, PROTOCOL_TYPE.E_PVP_DAY_REWARD, RankReward.Read, static paid => paid.Items);
            Assert.Equal((day, Row(paid.Rank, type)), (paid.Day, Text(paid.Items)));
        }
        // Each reward comes once: another message would arrive before the next answer.
        Load();

        long starter = 0;
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call => starter = call.Db.Value<long>("SELECT card FROM lineup WHERE account = 1 AND roster = 0 AND slot = 1")));

        int Games(int line) => Ask(PROTOCOL_TYPE.R_PLAYER_RECORD, w => w.Serialize((int)starter)) is var answer && answer.ReadByte() == 0 ? CardCareer.Read(answer, static _ => true).Lines[line][0] : -1;
        Assert.Equal((3, 3), (Games(2), Games(3)));
        // The division rounds down, so one more day is needed to pass the end: 200000 seconds give
        // 2 + 1 days, or 259200 seconds. The account gets the items for its own rank and those for
        // its club.
        var end = Look(Load().SeasonSeconds / 86400 + 1, PROTOCOL_TYPE.E_PVP_SEASON_REWARD, RankedSeasonEnd.Read, static paid => paid.Items.Concat(paid.ClubItems));
        // The player's own part is that of the table for a week; the other part depends on the
        // rank of his club.
        Assert.Equal((Row(end.Rank, RewardType.Week), Text(Servers.Clubs.Tables.ClubRankRewards.Find(end.ClubRank)!.lstItemUnit)), (Text(end.Items), Text(end.ClubItems)));
        Assert.Equal(end.ClubRank, end.Clubs.Find(static club => club.Club == 1).Rank);
        // Everybody starts again at the beginning, but the careers of the cards continue.
        var state = Load();
        Assert.Equal((0, 1000, 0), (state.Rank, state.Score, state.Win + state.Loss + state.Draw));
        Assert.Equal((0, 3), (Games(2), Games(3)));
        rig.Passed += TimeSpan.FromDays(1);
        Load();
        Opponents();
        Play(1);
        // One match in the new season: its own line begins at 1, and the career goes from 3 to 4.
        Assert.Equal((1, 4), (Games(2), Games(3)));
    }

    [Fact]
    public void Tickets_and_searches_have_their_price_and_a_lost_match_can_be_repeated_once()
    {
        // The item that pays for a match when the stock of tickets is empty.
        const int ticket = 1301;
        Load();
        Opponents();
        Arrange("UPDATE ranked SET tickets = 0 WHERE account = ?1");
        Assert.Equal((int)ResultCode.NotEnoughItems, Start(1, ticket));
        Arrange($"INSERT INTO item VALUES (?1, {ticket}, 2)");
        // The player has gold, but only a ticket is accepted as payment. The refusal costs
        // nothing, as the count after the next match shows.
        Assert.Equal((int)ResultCode.NotValid, Start(1, Gold));
        Play(1, ticket);
        // One of the two items is gone, and the stock is still at 0.
        Assert.Equal((1, 0), (Goods()[ticket], Load().Stock.Tickets));

        Arrange("UPDATE account SET cash = 30 WHERE id = ?1");
        var asked = new List<(int Code, int Left, int Cash)>();
        for (int i = 0; i < 5; i++)
        {
            var before = Opponents().Select(static opponent => opponent.Ranker.User).ToList();
            var answer = Ask(PROTOCOL_TYPE.R_PVP_MATCH_TEAM_REROLL);
            int code = answer.ReadByte();
            // The pattern "is var _" always matches. It only reads over the second of the three
            // numbers, so that the first and the third are kept. A refused search has no numbers
            // to read.
            asked.Add(code == 0 ? (0, answer.ReadInt32(), answer.ReadInt32() is var _ ? answer.ReadInt32() : 0) : (code, 0, 0));
            // A successful search brings none of the former opponents again, and a refused one
            // leaves them all in place.
            Assert.Equal(code == 0 ? 0 : before.Count, before.Intersect(Opponents().Select(static opponent => opponent.Ranker.User)).Count());
        }
        // The three free searches leave the cash at 30. The fourth costs 20, and the remaining 10
        // aren't enough for a fifth.
        Assert.Equal([(0, 2, 30), (0, 1, 30), (0, 0, 30), (0, 0, 10), ((int)ResultCode.NotEnoughMoney, 0, 0)], asked);

        // Makes a loss that can still be repeated out of the only round so far, however it ended.
        Arrange("UPDATE ranked_round SET outcome = 1, revenge = 0 WHERE account = ?1");
        // For a repeated match, the first number is that of the round and not the slot of an
        // opponent. The last ticket item pays for it.
        var end = Play(1, ticket, PROTOCOL_TYPE.R_PVP_REVENGE_START);
        var rounds = Rounds();
        Assert.Equal((2, end.Outcome == MatchOutcome.Win ? RevengeType.Success : RevengeType.Fail), (rounds.Count, rounds[1].Revenge));
        // A lost match can be repeated only once.
        Assert.Equal(RevengeType.NotRevenge, rounds[0].Revenge);
        // With a ticket at hand, the refusals can't come from a missing payment. Round 1 has been
        // repeated, and round 2 is the repetition itself. The ticket must still be there
        // afterwards.
        Arrange($"INSERT INTO item VALUES (?1, {ticket}, 1)");
        Assert.Equal([(int)ResultCode.AlreadyDone, (int)ResultCode.AlreadyDone], [Start(1, ticket, PROTOCOL_TYPE.R_PVP_REVENGE_START), Start(2, ticket, PROTOCOL_TYPE.R_PVP_REVENGE_START)]);
        Assert.Equal(1, Goods()[ticket]);
    }
}
