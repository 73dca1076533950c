/*
 * Plays a home run derby of eight hitters through three rounds. The tree of pairs is built first
 * and the hitters are seated in it; each RoundFinish then either reports a tie or moves the
 * winners on, so the rounds must be finished in order.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public class HRDerbyTests : MatchTest
{
    [Fact]
    public void Eight_hitters_end_with_one_winner()
    {
        using var listening = Log.Capture(out _);
        var derby = new HRDerby(3);
        // Pair i takes the places 2i and 2i + 1, and its winner gets place i of the next round.
        // Hitter 5 thus goes from pair 2 to the away side of pair 1.
        for (int round = 1, pairs = 4; round <= 3; round++, pairs /= 2)
            for (int i = 0; i < pairs; i++) derby.rounds.AddRound(round, i, i * 2, i * 2 + 1);
        for (int i = 0; i < 8; i++) Assert.True(derby.rounds.SetPlayer(derby.players.AddPlayer(new HRDerbyPlayer(new PlayerBase(0), i, 0, i == 5))));

        for (int round = 1; round <= 3; round++)
        {
            Assert.True(derby.GetPlayerRound(round)!.isValid);
            foreach (var pair in derby.rounds.GetRounds(round, false))
            {
                // Only the counts decide: 120 against 130 in distance is still a tie.
                pair.awayPlayer!.AddHomerun(5, 120, 10, 1);
                pair.homePlayer!.AddHomerun(5, 130, 10, 1);
            }
            // At first all pairs are level. In the extra turn, the hitters with odd numbers win, and later number 5 wins the last rounds.
            Assert.False(derby.rounds.RoundFinish(round));
            foreach (var pair in derby.rounds.GetRounds(round, false)) (pair.awayPlayer!.number == 5 ? pair.awayPlayer : pair.homePlayer!).AddHomerun(1, 125, 10, 1);
            if (round == 2) Assert.Equal(5, derby.rounds.GetRound(2, 1)!.awayPlayer!.number);
            Assert.True(derby.rounds.RoundFinish(round));
        }
        // The winner has 5 + 1 home runs in each of three rounds, which makes 18.
        var winner = derby.rounds.GetRoundWinner(3, 0)!;
        Assert.Equal((3, 18, 130f), (winner.result, winner.totalCount, winner.maxDistance));
        Assert.Single(derby.players.players, static hitter => hitter.result == 3);
    }
}
