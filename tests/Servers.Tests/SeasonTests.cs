using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Season;
using static Ballclub.SeasonTrophyReward;

namespace Ballclub.Tests;

/// <summary>Seasons from the choice of a difficulty to the next one, by the clock and with a client of a few lines.</summary>
public class SeasonTests : PlayerTest
{
    /// <summary>What follows the result byte of an answer that went well.</summary>
    PacketRead Do(PROTOCOL_TYPE id, Action<BodyWriter>? write = null)
    {
        var answer = Ask(id, write);
        Assert.Equal(0, answer.ReadByte());
        return answer;
    }

    byte Refusal(PROTOCOL_TYPE id, Action<BodyWriter>? write = null) => Ask(id, write).ReadByte();

    SeasonState Load()
    {
        var state = SeasonState.Read(Do(PROTOCOL_TYPE.R_SEASON_LOAD));
        if (state.Remaining > 0) Assert.Equal(0, Receive(PROTOCOL_TYPE.E_MATCH_SERVER).ReadByte());
        return state;
    }

    void Start(byte difficulty)
    {
        Do(PROTOCOL_TYPE.R_SEASON_LEVELOPEN, w => w.SerializeList([difficulty], static (to, level) => to.Serialize(level)));
        Do(PROTOCOL_TYPE.R_SEASON_LEVELSELECT, w => w.Serialize(difficulty));
    }

    /// <summary>Orders games and lets the time for them go by.</summary>
    void Play(byte games)
    {
        Assert.Equal(0, Ask(PROTOCOL_TYPE.R_SEASON_MATCHSTART, w => w.Serialize(games)).ReadByte());
        Assert.Equal(0, Receive(PROTOCOL_TYPE.E_MATCH_SERVER).ReadByte());
        rig.Passed += TimeSpan.FromHours(1);
    }

    RoundResults Rounds(SeriesType series) => RoundResults.Read(Do(PROTOCOL_TYPE.R_SEASON_ROUND, w => w.Serialize((int)series)));

    static void Round(BodyWriter to, SeriesType series, int round)
    {
        to.Serialize((int)series);
        to.Serialize(round);
    }

    [Fact]
    public void A_season_goes_from_its_choice_to_the_next_one()
    {
        Start(1);
        var state = Load();
        Assert.Equal((SeriesType.PANNENT_RACE, 0, 5), (state.Series, state.Round, state.Standings.Count));
        while (state.Series == SeriesType.PANNENT_RACE)
        {
            int before = state.Round;
            Play(4);
            state = Load();
            Assert.Equal((Math.Min(before + 4, 10), 0), (state.Round, state.Remaining));
        }

        // The regular season adds up.
        Assert.Equal([1, 2, 3, 4, 5], state.Standings.Select(static team => team.Rank));
        Assert.Equal(state.Standings.Sum(static team => team.Win), state.Standings.Sum(static team => team.Lose));
        Assert.All(state.Standings, static team => Assert.Equal(8, team.Win + team.Lose + team.Draw));
        var games = Rounds(SeriesType.PANNENT_RACE).Games;
        Assert.Equal(20, games.Count);
        int own = games.Count(game => game.AwayTeam == state.Team || game.HomeTeam == state.Team);
        Assert.Equal((8, 8), (own, games.Count(static game => !game.IsRewarded)));
        for (int round = 1; round <= 10; round++)
            foreach (var sheet in RoundSheets.Read(Do(PROTOCOL_TYPE.R_SEASON_ROUND_MATCHRESULT, w => Round(w, SeriesType.PANNENT_RACE, round))).Games)
            {
                foreach (var (side, team) in new[] { (FieldType.Away, sheet.Away), (FieldType.Home, sheet.Home) })
                    Assert.Equal(team.Runs, sheet.Innings.Where(inning => inning.Side == side).Sum(static inning => inning.Runs));
                var result = games.Find(game => game.Match == sheet.Match);
                Assert.Equal((result.AwayTeam, result.AwayScore, result.HomeScore), (sheet.Away.Team, sheet.Away.Runs, sheet.Home.Runs));
            }
        var batting = state.Lines.FindAll(static line => !Servers.Clubs.Tables.Players[line.Line.Player].IsPitcher);
        Assert.Equal(games.Sum(static game => game.AwayScore + game.HomeScore), batting.Sum(static line => line.Line.Values[(int)BatterRecord.Type.Runs]));
        var pitching = state.Lines.Except(batting).ToList();
        Assert.Equal(games.Count(static game => game.AwayScore != game.HomeScore), pitching.Sum(static line => line.Line.Values[(int)PitcherRecord.Type.Win]));

        // Each round of the club pays once.
        var paid = games.FindAll(static game => !game.IsRewarded);
        foreach (var game in paid)
        {
            var offer = RoundRewardOffer.Read(Do(PROTOCOL_TYPE.R_SEASON_ROUNDREWARD, w => Round(w, SeriesType.PANNENT_RACE, game.Round)));
            Assert.True(offer.Gold is 500 or 750 && offer.Reward.Cards.Count >= 10);
            void Take(BodyWriter to)
            {
                Round(to, SeriesType.PANNENT_RACE, game.Round);
                to.SerializeList(offer.Reward.Cards, static (to, card) => to.Serialize(card.Card));
            }
            Assert.Equal(offer.Reward.Cards, RoundRewardTaken.Read(Do(PROTOCOL_TYPE.R_SEASON_ROUNDREWARDUPDATE, Take)).Reward.Cards);
            Assert.Equal((byte)ResultCode.AlreadyDone, Refusal(PROTOCOL_TYPE.R_SEASON_ROUNDREWARDUPDATE, Take));
        }
        Assert.All(Rounds(SeriesType.PANNENT_RACE).Games, static game => Assert.True(game.IsRewarded));

        // Ten trophies, each with one winner, and each dealt with once.
        Do(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_END);
        Assert.Equal((byte)ResultCode.NotOpen, Refusal(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_END));
        var places = Do(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_TROPHY).ReadList(TrophyPlace.Read);
        Assert.Equal(Enumerable.Range(1, 10), places.Where(static place => place.Rank == 1).Select(static place => (int)place.Type));
        TrophyTaken taken = default;
        for (var type = TrophyType.ERA; type < TrophyType.Max; type++)
        {
            taken = TrophyTaken.Read(Do(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_TROPHY_REWARD, w => w.Serialize((byte)type)));
            Assert.Equal(places.Exists(place => place.Type == type && place.Rank == 1 && place.Team == state.Team), taken.IsGiven);
        }
        int rank = state.Standings.Find(team => team.Team == state.Team).Rank;
        Assert.Equal(rank < 5 ? SeriesType.POSTSEASON_PLAYOFF : SeriesType.SEASON_CLEARREWARD, taken.Series);

        // The post-season ends for everybody, whoever takes part.
        for (state = Load(); state.Series is SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL; state = Load()) Play(3);
        var bracket = PostSeasonState.Read(Do(PROTOCOL_TYPE.R_POSTSEASON_LOAD));
        Assert.Equal([(SeriesType.POSTSEASON_PLAYOFF, 2), (SeriesType.POSTSEASON_FINAL, 1)], bracket.Ended);
        Assert.All(bracket.Pairings, pairing => Assert.Equal(pairing.Wins, bracket.Places.Find(place => (place.Series, place.Seed, place.Team) == (pairing.Series, pairing.Seed, pairing.Winner)).Win));
        Assert.Equal(bracket.Pairings.Take(2).Select(static pairing => pairing.Winner), bracket.Places.Where(static place => place.Series == SeriesType.POSTSEASON_FINAL).Select(static place => place.Team));
        if (rank < 5)
        {
            var place = PostSeasonPlace.Read(Do(PROTOCOL_TYPE.R_POSTSEASON_END));
            Assert.Equal(place.Place == 1, bracket.Pairings[2].Winner == state.Team);
            Assert.Equal(place.Place == 1, place.Count > 0);
            Assert.Equal((byte)ResultCode.NotOpen, Refusal(PROTOCOL_TYPE.R_POSTSEASON_END));
        }

        // The goals decide what the end pays, and the next season can begin.
        var goals = Do(PROTOCOL_TYPE.R_SEASON_LOAD_CLEAR).ReadList(GoalResult.Read);
        Assert.NotEmpty(goals);
        var reward = ClearRewardTaken.Read(Do(PROTOCOL_TYPE.R_SEASON_REWARD_CLEAR));
        Assert.Equal((goals.TrueForAll(static goal => goal.IsMet), SeriesType.SEASON_END), (reward.IsCleared, reward.Series));
        Assert.Equal(reward.IsCleared, reward.Count > 0);
        Assert.Equal((byte)ResultCode.NotOpen, Refusal(PROTOCOL_TYPE.R_SEASON_REWARD_CLEAR));
        var level = Assert.Single(Do(PROTOCOL_TYPE.R_SEASON_LEVELLIST).ReadList(DifficultyProgress.Read));
        Assert.Equal((1, reward.IsCleared ? 1 : 0), (level.Plays, level.Clears));
        Do(PROTOCOL_TYPE.R_SEASON_END);
        Do(PROTOCOL_TYPE.R_SEASON_LEVELSELECT, static w => w.Serialize((byte)1));
        state = Load();
        Assert.Equal((SeriesType.PANNENT_RACE, 0, 0), (state.Series, state.Round, state.Lines.Count));
        Assert.All(state.Standings, static team => Assert.Equal(0, team.Win + team.Lose + team.Draw));
        Assert.Empty(Rounds(SeriesType.PANNENT_RACE).Games);
    }
}
