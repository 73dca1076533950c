/*
 * Takes a club through seasons with the requests of the lobby and checks states, results, rewards
 * and notices on the way. Start opens and selects a difficulty, Play orders games and moves the
 * clock on, and Load fetches the state in which the games have been worked out. After the regular
 * season come the trophies, the post-season for the clubs that reach it, the reward for the goals
 * and the end of the season, each with its own request that is refused at the wrong time. Some
 * tests write to the database or the season directly to reach a state that would take long to play
 * for.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Seasons;
using static Ballclub.SeasonTrophyReward;

namespace Ballclub.Tests;

/// <summary>
/// Seasons from the choice of a difficulty to the next season. The games are played by the clock, and the client is very simple.
/// </summary>
public class SeasonTests : PlayerTest
{
    /// <summary>
    /// The item id under which a reward is booked as rubies and not as an item, which matters when
    /// changes of wealth are compared.
    /// </summary>
    const int Rubies = 1001;

    /// <summary>Checks that the request succeeded, and returns the rest of the answer.</summary>
    PacketRead Do(PROTOCOL_TYPE id, Action<BodyWriter>? write = null)
    {
        var answer = Ask(id, write);
        Assert.Equal(0, answer.ReadByte());
        return answer;
    }

    /// <summary>
    /// Gives the result byte unchecked, so it also serves where the answer may be 0, that is, a
    /// success.
    /// </summary>
    byte Refusal(PROTOCOL_TYPE id, Action<BodyWriter>? write = null) => Ask(id, write).ReadByte();

    /// <summary>
    /// While ordered games remain, the server also announces the match server. That message is
    /// taken here, so that it isn't left over for a later Receive.
    /// </summary>
    SeasonState Load()
    {
        var state = SeasonState.Read(Do(PROTOCOL_TYPE.R_SEASON_LOAD));
        if (state.Remaining > 0) Assert.Equal(0, Receive(PROTOCOL_TYPE.E_MATCH_SERVER).ReadByte());
        return state;
    }

    /// <summary>
    /// A difficulty has to be open before it can be selected. The first request takes a list of
    /// levels, the second one a single level.
    /// </summary>
    void Start(byte difficulty)
    {
        Do(PROTOCOL_TYPE.R_SEASON_LEVELOPEN, w => w.SerializeList([difficulty], static (to, level) => to.Serialize(level)));
        Do(PROTOCOL_TYPE.R_SEASON_LEVELSELECT, w => w.Serialize(difficulty));
    }

    /// <summary>Orders games, and lets enough time pass for them.</summary>
    void Play(byte games)
    {
        Assert.Equal(0, Ask(PROTOCOL_TYPE.R_SEASON_MATCHSTART, w => w.Serialize(games)).ReadByte());
        Assert.Equal(0, Receive(PROTOCOL_TYPE.E_MATCH_SERVER).ReadByte());
        // Only the clock moves here. The games are worked out when a later request looks at the
        // season.
        rig.Passed += TimeSpan.FromHours(1);
    }

    RoundResults Rounds(SeriesType series) => RoundResults.Read(Do(PROTOCOL_TYPE.R_SEASON_ROUND, w => w.Serialize((int)series)));

    /// <summary>
    /// The common start of the requests about one round: its sheets, its reward and the taking of
    /// that reward.
    /// </summary>
    static void Round(BodyWriter to, SeriesType series, int round)
    {
        to.Serialize((int)series);
        to.Serialize(round);
    }

    /// <summary>If these games were calculated again after each refusal, a player could repeat the request until he has won them.</summary>
    [Fact]
    public void Results_of_finished_games_don_t_change_after_a_refusal()
    {
        Start(1);
        Play(4);
        // This is the first request after the time of the games, so they are worked out in the
        // course of it, although it is refused itself. Notices and round have to be kept all the
        // same.
        Assert.Equal((byte)ResultCode.NotOpen, Refusal(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_END));
        Assert.NotEmpty(Marked(NType.nSEASON_PENNANTRACE));
        Assert.Equal(4, Load().Round);
        Assert.True(marks.ContainsKey(NType.nSEASON_PENNANTRACE));
    }

    /// <summary>
    /// Goes through a whole season at the lowest difficulty. The club's results are random, so
    /// where the path depends on them, the checks derive the expected outcome from the club's rank
    /// and from the bracket.
    /// </summary>
    [Fact]
    public void A_season_leads_from_the_choice_of_a_difficulty_to_the_next_season()
    {
        Start(1);
        var state = Load();
        Assert.Equal((SeriesType.PENNANT_RACE, 0, 5), (state.Series, state.Round, state.Standings.Count));
        Assert.Equal((byte)ResultCode.NotOpen, Refusal(PROTOCOL_TYPE.R_SEASON_END));
        while (state.Series == SeriesType.PENNANT_RACE)
        {
            // The season has 10 rounds, so orders of 4 lead to rounds 4, 8 and 10. The last order
            // is cut short, and nothing of it remains.
            int before = state.Round;
            Play(4);
            state = Load();
            Assert.Equal((Math.Min(before + 4, 10), 0), (state.Round, state.Remaining));
        }

        // The results of the regular season have to add up.
        Assert.Equal([1, 2, 3, 4, 5], state.Standings.Select(static team => team.Rank));
        Assert.Equal(state.Standings.Sum(static team => team.Win), state.Standings.Sum(static team => team.Lose));
        // With five clubs, one is idle in each round. In 10 rounds each club therefore plays 8
        // games, which makes 5 * 8 / 2 = 20 games in all.
        Assert.All(state.Standings, static team => Assert.Equal(8, team.Win + team.Lose + team.Draw));
        var games = Rounds(SeriesType.PENNANT_RACE).Games;
        Assert.Equal(20, games.Count);
        int own = games.Count(game => game.AwayTeam == state.Team || game.HomeTeam == state.Team);
        // The club's own eight games still wait for their rewards. The other twelve count as
        // rewarded from the start.
        Assert.Equal((8, 8), (own, games.Count(static game => !game.IsRewarded)));
        for (int round = 1; round <= 10; round++)
            foreach (var sheet in RoundSheets.Read(Do(PROTOCOL_TYPE.R_SEASON_ROUND_MATCHRESULT, w => Round(w, SeriesType.PENNANT_RACE, round))).Games)
            {
                // The same score is stored in several ways. The innings have to add up to the runs
                // on the sheet, and the sheet has to agree with the list of results.
                foreach (var (side, team) in new[] { (FieldType.Away, sheet.Away), (FieldType.Home, sheet.Home) })
                    Assert.Equal(team.Runs, sheet.Innings.Where(inning => inning.Side == side).Sum(static inning => inning.Runs));
                var result = games.Find(game => game.Match == sheet.Match);
                Assert.Equal((result.AwayTeam, result.AwayScore, result.HomeScore), (sheet.Away.Team, sheet.Away.Runs, sheet.Home.Runs));
            }
        // The same index means something else in the line of a pitcher than in that of a batter,
        // so the lines are separated before any value is read.
        var batting = state.Lines.FindAll(static line => !Servers.Clubs.Tables.Players[line.Line.Player].IsPitcher);
        Assert.Equal(games.Sum(static game => game.AwayScore + game.HomeScore), batting.Sum(static line => line.Line.Values[(int)BatterRecord.Type.Runs]));
        var pitching = state.Lines.Except(batting).ToList();
        // A game that isn't a draw gives a win to exactly one pitcher.
        Assert.Equal(games.Count(static game => game.AwayScore != game.HomeScore), pitching.Sum(static line => line.Line.Values[(int)PitcherRecord.Type.Win]));

        // Each round of the club gives one reward, and has a notice until it is taken. The ceremony that is due has a notice too.
        var paid = games.FindAll(static game => !game.IsRewarded);
        // The 0 stands for the ceremony, and the other numbers are the rounds with a reward to
        // take.
        Assert.Equal([0, .. paid.Select(static game => game.Round)], Marked(NType.nSEASON_PENNANTRACE));
        foreach (var game in paid)
        {
            var offer = RoundRewardOffer.Read(Do(PROTOCOL_TYPE.R_SEASON_ROUNDREWARD, w => Round(w, SeriesType.PENNANT_RACE, game.Round)));
            Assert.True(offer.Gold is 500 or 750 && offer.Reward.Cards.Count >= 10);
            // The client sends back the cards of the offer along with the round. The same body is
            // used twice, so the refusal below can only come from the repetition.
            void Take(BodyWriter to)
            {
                Round(to, SeriesType.PENNANT_RACE, game.Round);
                to.SerializeList(offer.Reward.Cards, static (to, card) => to.Serialize(card.Card));
            }
            var before = Wealth.Of(rig, 1);
            Assert.Equal(offer.Reward.Cards, RoundRewardTaken.Read(Do(PROTOCOL_TYPE.R_SEASON_ROUNDREWARDUPDATE, Take)).Reward.Cards);
            Assert.Contains(Wealth.Changes(before, Wealth.Of(rig, 1)), static change => change is { Thing: "experience of cards", By: > 0 });
            Assert.Equal((byte)ResultCode.AlreadyDone, Refusal(PROTOCOL_TYPE.R_SEASON_ROUNDREWARDUPDATE, Take));
        }
        Assert.All(Rounds(SeriesType.PENNANT_RACE).Games, static game => Assert.True(game.IsRewarded));
        // The notices of the rounds go away with their rewards, but the ceremony is still due.
        Assert.Equal([0], Marked(NType.nSEASON_PENNANTRACE));

        // Each of the ten trophies has one winner, and can be taken or passed over once.
        Do(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_END);
        Assert.Equal((byte)ResultCode.NotOpen, Refusal(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_END));
        var places = Do(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_TROPHY).ReadList(TrophyPlace.Read);
        // Comparing the whole sequence shows that each type from 1 to 10 has a winner, that none
        // has two, and that they come in order.
        Assert.Equal(Enumerable.Range(1, 10), places.Where(static place => place.Rank == 1).Select(static place => (int)place.Type));
        TrophyTaken taken = default;
        for (var type = TrophyType.ERA; type < TrophyType.Max; type++)
        {
            TrophyTaken Take() => TrophyTaken.Read(Do(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_TROPHY_REWARD, w => w.Serialize((byte)type)));
            taken = Take();
            // The request succeeds for all types, and IsGiven tells whether the club had won this
            // one.
            Assert.Equal(places.Exists(place => place.Type == type && place.Rank == 1 && place.Team == state.Team), taken.IsGiven);
            // The second try is left out after the last trophy. The season has then moved on to
            // another series, where the request may be refused and Do would fail.
            if (taken.Series == SeriesType.PENNANT_RACE_TROPHY) Assert.False(Take().IsGiven);
        }
        int rank = state.Standings.Find(team => team.Team == state.Team).Rank;
        // Four of the five clubs reach the post-season. The last one goes straight to the reward
        // for the goals.
        Assert.Equal(rank < 5 ? SeriesType.POSTSEASON_PLAYOFF : SeriesType.SEASON_CLEARREWARD, taken.Series);

        // The post-season is played to its end, even if the player's club isn't in it.
        for (state = Load(); state.Series is SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL; state = Load()) Play(3);
        var bracket = PostSeasonState.Read(Do(PROTOCOL_TYPE.R_POSTSEASON_LOAD));
        // Two pairings in the playoff and one in the final. The checks below rely on this order:
        // the first two pairings are the playoff, and the third is the final.
        Assert.Equal([(SeriesType.POSTSEASON_PLAYOFF, 2), (SeriesType.POSTSEASON_FINAL, 1)], bracket.Ended);
        Assert.All(bracket.Pairings, pairing => Assert.Equal(pairing.Wins, bracket.Places.Find(place => (place.Series, place.Seed, place.Team) == (pairing.Series, pairing.Seed, pairing.Winner)).Win));
        // The winners of the playoff have to be the two clubs of the final, in the same order.
        Assert.Equal(bracket.Pairings.Take(2).Select(static pairing => pairing.Winner), bracket.Places.Where(static place => place.Series == SeriesType.POSTSEASON_FINAL).Select(static place => place.Team));
        if (rank < 5)
        {
            var place = PostSeasonPlace.Read(Do(PROTOCOL_TYPE.R_POSTSEASON_END));
            // The winner of the final is first and the other finalist second. Both losers of the
            // playoff are third.
            Assert.Equal(bracket.Pairings[2].Winner == state.Team ? 1 : bracket.Places.Exists(other => other.Series == SeriesType.POSTSEASON_FINAL && other.Team == state.Team) ? 2 : 3, place.Place);
            // Only the first place comes with a prize.
            Assert.Equal(place.Place == 1, place.Count > 0);
            Assert.Equal((byte)ResultCode.NotOpen, Refusal(PROTOCOL_TYPE.R_POSTSEASON_END));
        }

        // The goals decide on the reward at the end. Then the next season can begin.
        var goals = Do(PROTOCOL_TYPE.R_SEASON_LOAD_CLEAR).ReadList(GoalResult.Read);
        // Also guards the check of IsCleared below, as TrueForAll is true for an empty list.
        Assert.NotEmpty(goals);
        var reward = ClearRewardTaken.Read(Do(PROTOCOL_TYPE.R_SEASON_REWARD_CLEAR));
        Assert.Equal((goals.TrueForAll(static goal => goal.IsMet), SeriesType.SEASON_END), (reward.IsCleared, reward.Series));
        Assert.Equal(reward.IsCleared, reward.Count > 0);
        Assert.Equal((byte)ResultCode.NotOpen, Refusal(PROTOCOL_TYPE.R_SEASON_REWARD_CLEAR));
        var level = Assert.Single(Do(PROTOCOL_TYPE.R_SEASON_LEVELLIST).ReadList(DifficultyProgress.Read));
        // The season counts as played whether or not it was cleared.
        Assert.Equal((1, reward.IsCleared ? 1 : 0), (level.Plays, level.Clears));
        Assert.Empty(Marked(NType.nSEASON_PENNANTRACE));
        Do(PROTOCOL_TYPE.R_SEASON_END);
        Assert.All([NType.nSEASON_PLAYOFF, NType.nSEASON_FINAL], kind => Assert.Empty(Marked(kind)));
        Do(PROTOCOL_TYPE.R_SEASON_LEVELSELECT, static w => w.Serialize((byte)1));
        state = Load();
        // Nothing of the old season may show in the new one: no lines, no results, and standings
        // at 0.
        Assert.Equal((SeriesType.PENNANT_RACE, 0, 0), (state.Series, state.Round, state.Lines.Count));
        Assert.All(state.Standings, static team => Assert.Equal(0, team.Win + team.Lose + team.Draw));
        Assert.Empty(Rounds(SeriesType.PENNANT_RACE).Games);
    }

    /// <summary>
    /// Each of these requests works out the five games that are due. The missions they advance have
    /// to come in one message.
    /// </summary>
    [Theory]
    [InlineData(PROTOCOL_TYPE.R_SEASON_LOAD)]
    [InlineData(PROTOCOL_TYPE.R_MISSION_LIST)]
    [InlineData(PROTOCOL_TYPE.R_ACHIEVEMENT_LIST)]
    public void A_mission_is_reported_once_for_all_games_that_were_played_in_the_meantime(PROTOCOL_TYPE asked)
    {
        Start(1);
        Play(5);
        // Of the three requests, only the one for the mission list has a body.
        Ask(asked, asked == PROTOCOL_TYPE.R_MISSION_LIST ? static w => w.Serialize((byte)1) : null);
        PacketRead message;
        do message = client.Receive()!;
        while (message.GetPacketType() != (ushort)PROTOCOL_TYPE.E_MISSION_REFRESH);
        var told = message.ReadList(static one => (Mission: one.ReadInt32(), Now: one.ReadInt32(), Before: one.ReadInt32()));
        Assert.NotEmpty(told);
        // One entry covers all five games. A mission that rises from 0 to 3 is listed once, with
        // Before 0 and Now 3, and one that hasn't moved isn't listed at all.
        Assert.Equal(told.Count, told.DistinctBy(static one => one.Mission).Count());
        Assert.All(told, static one => Assert.True(one.Now > one.Before));
    }

    /// <summary>
    /// Plays the longer seasons to their end to show that none gets stuck. The results themselves
    /// are of no interest here.
    /// </summary>
    [Theory, InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    public void Every_difficulty_ends(byte difficulty)
    {
        // A difficulty can be opened only after the one below it has been cleared.
        Arrange($"INSERT INTO difficulty (account, difficulty, clears) VALUES (1, {difficulty - 1}, 1)");
        Do(PROTOCOL_TYPE.R_SEASON_LEVELOPEN, w => w.SerializeList([difficulty], static (to, level) => to.Serialize(level)));
        // A new club isn't good enough for this difficulty yet.
        Assert.Equal((byte)ResultCode.NotOpen, Refusal(PROTOCOL_TYPE.R_SEASON_LEVELSELECT, w => w.Serialize(difficulty)));
        // Sets the difficulty past the refusal, as if the club had been good enough to select it.
        Arrange($"UPDATE season SET difficulty = {difficulty}, series = 1");
        var state = Load();
        for (; state.Series == SeriesType.PENNANT_RACE; state = Load()) Play(6);
        int rounds = difficulty < 4 ? 20 : 30;
        Assert.Equal((SeriesType.PENNANT_RACE_END, rounds), (state.Series, state.Round));
        // Each club is idle in one round of five, so it plays 16 games in 20 rounds and 24 in 30.
        Assert.All(state.Standings, team => Assert.Equal(rounds * 4 / 5, team.Win + team.Lose + team.Draw));
        Do(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_END);
        // A player who skips all pages except the last one loses nothing: his other trophies come by mail.
        Do(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_TROPHY_REWARD, static w => w.Serialize((byte)TrophyType.SLUGGER));
        for (state = Load(); state.Series is SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL; state = Load()) Play(6);
        // A club that missed the post-season is already at the reward, and this request would be
        // refused.
        if (state.Series == SeriesType.POSTSEASON_END) Do(PROTOCOL_TYPE.R_POSTSEASON_END);
        Do(PROTOCOL_TYPE.R_SEASON_REWARD_CLEAR);
        Do(PROTOCOL_TYPE.R_SEASON_END);
    }

    /// <summary>
    /// Clears difficulty 1 twice. The first time pays firstReward and opens difficulty 2, and the
    /// second time pays clearReward.
    /// </summary>
    [Fact]
    public void A_cleared_difficulty_opens_the_next_one_and_pays_more_the_first_time()
    {
        byte Open(byte difficulty) => Refusal(PROTOCOL_TYPE.R_SEASON_LEVELOPEN, w => w.SerializeList([difficulty], static (to, level) => to.Serialize(level)));

        var level = Servers.Clubs.Tables.Seasons[1];
        foreach (var (clears, expected) in new[] { (1, level.firstReward), (2, level.clearReward) })
        {
            Start(1);
            // Checked before the season of this pass is cleared, so it shows the effect of the
            // previous pass.
            Assert.Equal(clears == 1 ? (byte)ResultCode.NotOpen : 0, Open(2));
            // The club has won all its games, and one man has hit a hundred home runs.
            Assert.True(rig.Servers.Game.Speak(1, rig.Moment, static call =>
            {
                var season = ClubSeason.Of(call);
                int[] counters = new int[RecordCount.Max];
                // Someone who hits a home run also scores, so both counters rise. They are indexed
                // as those of a batter, which is why the card below mustn't belong to a pitcher.
                counters[(int)BatterRecord.Type.Homerun] = counters[(int)BatterRecord.Type.Runs] = 100;
                SeasonBook.AddLines(call, season.Team, [new(Goods.Cards(call).First(static card => !Servers.Clubs.Tables.Players[card].IsPitcher), counters)]);
                call.Db.Run("UPDATE standing SET win = 8 WHERE account = ?1 AND team = ?2", call.Account, season.Team);
                // Skips the race, the trophies and the post-season. The step is lost unless the
                // season is saved afterwards.
                season.GoOn(SeriesType.SEASON_CLEARREWARD);
                season.Save(call);
            }));
            var before = Wealth.Of(rig, 1);
            Assert.Equal(new ClearRewardTaken(true, true, SeriesType.SEASON_END, expected.itemID, expected.count), ClearRewardTaken.Read(Do(PROTOCOL_TYPE.R_SEASON_REWARD_CLEAR)));
            // Rubies are listed under a name of their own, and other things by their item id.
            Assert.Contains((expected.itemID == Rubies ? Wealth.Rubies : $"item {expected.itemID}", expected.count), Wealth.Changes(before, Wealth.Of(rig, 1)));
            Assert.Equal(clears, Do(PROTOCOL_TYPE.R_SEASON_LEVELLIST).ReadList(DifficultyProgress.Read)[0].Clears);
            // Without this, Start couldn't select a difficulty in the next pass.
            Do(PROTOCOL_TYPE.R_SEASON_END);
        }
    }

    [Fact]
    public void Ordered_games_go_on_after_a_restart_of_the_servers_and_can_be_cancelled()
    {
        Start(1);
        Do(PROTOCOL_TYPE.R_SEASON_MATCHSTART, static w => w.Serialize((byte)4));
        Receive(PROTOCOL_TYPE.E_MATCH_SERVER);
        // If the client asks again, as on a day without a game, this is no second order.
        Assert.Equal(4, Do(PROTOCOL_TYPE.R_SEASON_MATCHSTART, static w => w.Serialize((byte)2)).ReadByte());
        // The number is checked even while an order is running, and the order stays as it was.
        Assert.Equal((byte)ResultCode.NotValid, Refusal(PROTOCOL_TYPE.R_SEASON_MATCHSTART, static w => w.Serialize((byte)99)));
        rig.Restart();
        // Enough for one or two rounds but not for all four, so that there is something left to
        // cancel.
        rig.Passed += TimeSpan.FromSeconds(100);
        // The old connection ended with the servers that were restarted, so the rest of the test
        // goes through a new one.
        using var again = rig.Connect();
        Assert.Equal(0, again.Login(rig.SignIn()).Code);
        PacketRead Next(PROTOCOL_TYPE id)
        {
            PacketRead message;
            do message = again.Receive()!;
            while (message.GetPacketType() != (ushort)id);
            Assert.Equal(0, message.ReadByte());
            return message;
        }
        again.Send(PROTOCOL_TYPE.R_SEASON_LOAD);
        var state = SeasonState.Read(Next(PROTOCOL_TYPE.A_SEASON_LOAD));
        Assert.InRange(state.Round, 1, 2);
        // The restart has neither lost nor added a game: what isn't played yet still remains.
        Assert.Equal(4, state.Round + state.Remaining);
        again.Send(PROTOCOL_TYPE.R_SEASON_MATCHSTOP);
        Next(PROTOCOL_TYPE.A_SEASON_MATCHSTOP);
        rig.Passed += TimeSpan.FromHours(1);
        again.Send(PROTOCOL_TYPE.R_SEASON_LOAD);
        var stopped = SeasonState.Read(Next(PROTOCOL_TYPE.A_SEASON_LOAD));
        // The round that was under way when the order was stopped is still finished, and the rest
        // is dropped. If two of four rounds had been played, the season now stands at 3 with none
        // remaining, even after an hour.
        Assert.Equal((state.Round + 1, 0), (stopped.Round, stopped.Remaining));
        again.Send(PROTOCOL_TYPE.R_SEASON_CANCEL);
        Assert.Equal((int)SeriesType.LEVEL_SELECT, Next(PROTOCOL_TYPE.A_SEASON_CANCEL).ReadInt32());
    }

    /// <summary>
    /// Watches a round from the first message to its end, and compares the end messages with what
    /// the lobby reports afterwards. The connection has to stay of use for the next game.
    /// </summary>
    [Fact]
    public void A_watched_game_is_followed_by_the_next_one_on_the_same_connection()
    {
        Start(1);
        // The club may have no game in the first rounds.
        for (var state = Load(); !Servers.Clubs.Tables.Schedule(1).Exists(game => game.roundNo == state.Round + 1 && (game.awayTeamID == state.Team || game.homeTeamID == state.Team)); state = Load()) Play(1);
        // The loop above stops just before a round in which the club plays, so the game that is
        // watched belongs to round before + 1.
        int before = Load().Round;
        // Two rounds are ordered, so that one remains after the watched round and a next game
        // follows.
        Do(PROTOCOL_TYPE.R_SEASON_MATCHSTART, static w => w.Serialize((byte)2));
        var news = Receive(PROTOCOL_TYPE.E_MATCH_SERVER);
        Assert.Equal(0, news.ReadByte());
        var address = MatchAddress.Read(news);
        using var line = new WireClient(address.Port, rig.Step);
        Assert.True(line.Introduce());
        Assert.Equal(0, line.Login(rig.SignIn(), address.Number));
        line.Send((ushort)PROTOCOL_TYPE_AX.N_USER_STATUS, static w => w.Serialize((byte)MatchPlayerStatus.Init));
        var setup = MatchSetup.Read(line.Receive((ushort)PROTOCOL_TYPE_AX.E_MATCH_DATA));
        line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_SYNC);

        double heartBeat = 0;
        // Called while no message is there. It moves the clock on, and keeps both connections
        // alive with a heartbeat every 10.
        void Wait()
        {
            rig.Now += 0.05;
            if (rig.Now < heartBeat) return;
            heartBeat = rig.Now + 10;
            foreach (var peer in (ReadOnlySpan<WireClient>)[line, client]) peer.Send((ushort)PROTOCOL_SYSTEM.HEART_BEAT, static w => w.Serialize(0));
        }

        List<SeasonMatchEnd> ends = [];
        SeasonRoundEnd? round = null;
        while (round == null)
        {
            var message = line.Receive(Wait);
            // Turns and other steps are passed over here, as the test is only about the ends of
            // games and of the round.
            switch ((PROTOCOL_TYPE_AX)message.GetPacketType())
            {
                case PROTOCOL_TYPE_AX.E_SEASON_MATCH_END:
                    message.ReadByte();
                    ends.Add(SeasonMatchEnd.Read(message));
                    break;
                case PROTOCOL_TYPE_AX.E_SEASON_ROUND_END:
                    message.ReadByte();
                    round = SeasonRoundEnd.Read(message);
                    break;
            }
        }
        // Both games of the round have ended, and the player's was the last one. The client shows the results after it.
        Assert.Equal((2, before + 1, 1), (ends.Count, round.Round, (int)round.Remaining));
        client.Send(PROTOCOL_TYPE.R_SEASON_ROUND, static w => w.Serialize((int)SeriesType.PENNANT_RACE));
        PacketRead rounds;
        do rounds = client.Receive()!;
        while (rounds.GetPacketType() != (ushort)PROTOCOL_TYPE.A_SEASON_ROUND);
        rounds.ReadByte();
        // The club had no game in the rounds before, so this is the single one that isn't rewarded
        // yet.
        var own = RoundResults.Read(rounds).Games.Find(static game => !game.IsRewarded);
        Assert.Equal((own.Match, setup.Away.Team, setup.Home.Team), (ends[1].Match, own.AwayTeam, own.HomeTeam));
        Assert.Equal((own.AwayScore, own.HomeScore), (ends[1].AwayScore, ends[1].HomeScore));
        // Pitchers are left out, because the value at this index isn't the runs they have scored.
        Assert.Equal(own.AwayScore, ends[1].Away.Where(static entry => !Servers.Clubs.Tables.Players[entry.Player].IsPitcher).Sum(static entry => entry.Values[(int)BatterRecord.Type.Runs]));

        PacketRead next;
        do next = line.Receive(Wait);
        while (next.GetPacketType() != (ushort)PROTOCOL_TYPE_AX.E_MATCH_DATA);
        // The setup of the next game arrives without another login, and in its first inning.
        Assert.Equal(1, MatchSetup.Read(next).Inning);
    }
}
