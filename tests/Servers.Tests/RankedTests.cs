using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Pvp;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

/// <summary>Ranked matches as a player's client sees them: whom he meets, what a match changes, and what ranks pay when.</summary>
public sealed class RankedTests : PlayerTest
{

    RankedState Load()
    {
        var answer = Ask(PROTOCOL_TYPE.R_PVP_LOAD);
        Assert.Equal(0, answer.ReadByte());
        return RankedState.Read(answer);
    }

    List<T> List<T>(PROTOCOL_TYPE id, Func<PacketRead, T> read)
    {
        var answer = Ask(id);
        Assert.Equal(0, answer.ReadByte());
        return answer.ReadList(read);
    }

    List<RankedOpponent> Opponents() => List(PROTOCOL_TYPE.R_PVP_MATCH_TEAM_LIST, RankedOpponent.Read);
    List<RankedRound> Rounds() => List(PROTOCOL_TYPE.R_PVP_ROUND, RankedRound.Read);

    int Start(int slot, int item = 0, PROTOCOL_TYPE how = PROTOCOL_TYPE.R_PVP_MATCH_START) => Ask(how, new RankedStart(slot, item).Write).ReadByte();

    /// <summary>Plays it by leaving it: the server finishes it.</summary>
    RankedMatchEnd Play(int slot, int item = 0, PROTOCOL_TYPE how = PROTOCOL_TYPE.R_PVP_MATCH_START)
    {
        Assert.Equal(0, Start(slot, item, how));
        var news = Receive(PROTOCOL_TYPE.E_MATCH_SERVER);
        Assert.Equal(0, news.ReadByte());
        var address = MatchAddress.Read(news);
        RankedMatchEnd end = default;
        Assert.True(rig.Servers.Match.Speak(1, rig.Moment, call =>
        {
            Matches.Leave(call, Matches.Find(call, address.Number)!);
            var (_, id, body) = call.Messages.Single(static message => message.Id is (ushort)PROTOCOL_TYPE_AX.E_PVP_MATCH_END or (ushort)PROTOCOL_TYPE_AX.E_PVP_REVENGE_END);
            var reader = new PacketRead(SERVER_TYPE.ASERVER, id, body);
            Assert.Equal(0, reader.ReadByte());
            end = RankedMatchEnd.Read(reader);
        }), log.LastOrDefault());
        return end;
    }

    [Fact]
    public void A_match_moves_the_player_and_stands_in_his_history()
    {
        var state = Load();
        Assert.Equal((0, 1000, 5, 3, false), (state.Rank, state.Score, state.Stock.Tickets, state.Stock.Rerolls, state.IsPlaying));
        Assert.Equal(Enumerable.Range(1, 50), state.Ranking.Select(static ranker => ranker.Rank));
        Assert.True(state is { SeasonSeconds: > 0, Stock: { TicketSeconds: > 0, RerollSeconds: > 0 } });
        Assert.Equal([1, 2, 3, 4, 5], List(PROTOCOL_TYPE.R_PVP_TEAM_LIST, ClubStanding.Read).Select(static club => club.Rank));
        var opponents = Opponents();
        Assert.Equal([1, 2, 3, 4, 5], opponents.Select(static opponent => opponent.Slot));
        Assert.Equal(5, opponents.Select(static opponent => opponent.Ranker.User).Where(static user => user != 1).Distinct().Count());

        int score = state.Score;
        for (int slot = 1; slot <= 5; slot++)
        {
            var end = Play(slot);
            score += end.Gained;
            Assert.Equal((score, true), (end.Score, end.Rank > 0));
            Assert.Equal(end.Outcome, end.Gained > 0 ? MatchOutcome.Win : end.Gained < 0 ? MatchOutcome.Loss : MatchOutcome.Draw);
        }
        Assert.Equal((int)ResultCode.NotEnoughItems, Start(1));
        Assert.DoesNotContain(Opponents(), static opponent => opponent.State == OpponentState.Play);
        var rounds = Rounds();
        Assert.Equal([5, 4, 3, 2, 1], rounds.Select(static round => round.Number));
        foreach (var round in rounds)
        {
            var (own, other) = round.Home.User == 1 ? (round.Home, round.Away) : (round.Away, round.Home);
            Assert.Equal(own.Runs < other.Runs ? RevengeType.IsRevenge : RevengeType.NotRevenge, round.Revenge);
            int expected = own.Runs < other.Runs ? (int)ResultCode.NotOpen : 0;
            int Take() => Ask(PROTOCOL_TYPE.R_PVP_ROUND_REWARD_UPDATE, w =>
            {
                w.Serialize(round.Number);
                w.Serialize((byte)0);
            }).ReadByte();
            Assert.Equal(expected, Take());
            Assert.Equal(expected == 0 ? (int)ResultCode.AlreadyDone : expected, Take());
        }
        var after = Load();
        Assert.Equal((score, 5, 0), (after.Score, after.Win + after.Loss + after.Draw, after.Stock.Tickets));
    }
}
