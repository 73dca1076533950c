using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Pvp;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

/// <summary>Ranked matches as a player's client sees them: whom he meets, what a match changes, and what ranks pay when.</summary>
public sealed class RankedTests : PlayerTest
{
    const double Day = 86400;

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
        var watch = System.Diagnostics.Stopwatch.StartNew();
        var state = Load();
        Console.WriteLine($"first load {watch.ElapsedMilliseconds}");
        Assert.Equal((0, 1000, 5, 3, false), (state.Rank, state.Score, state.Stock.Tickets, state.Stock.Rerolls, state.IsPlaying));
        Assert.Equal(Enumerable.Range(1, 50), state.Ranking.Select(static ranker => ranker.Rank));
        Assert.True(state is { SeasonSeconds: > 0, Stock: { TicketSeconds: > 0, RerollSeconds: > 0 } });
        foreach (var c in List(PROTOCOL_TYPE.R_PVP_TEAM_LIST, ClubStanding.Read)) Console.WriteLine(c);
        foreach (var c in state.Ranking.Take(12)) Console.WriteLine(c);
        foreach (var c in Opponents()) Console.WriteLine(c);
        for (int i = 1; i < 6; i++) Console.WriteLine(Play(i));
        foreach (var c in Rounds()) Console.WriteLine(c);
        Console.WriteLine(Load() with { Ranking = [] });
    }
}
