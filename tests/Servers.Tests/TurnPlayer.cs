/*
 * Plays a match forward in its own ReckonedMatch and tells the server over the wire what came of
 * it. A call of Turn takes one step and sends the message that fits its kind. Inning changes and
 * substitutions wait for an answer and check it, while an ordinary turn is sent without waiting.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

/// <summary>Continues a match as a client would, with random numbers of its own, and reports every turn.</summary>
sealed class TurnPlayer(WireClient line, MatchSetup setup, ulong seed)
{
    public readonly ReckonedMatch Match = new RunningMatch { Setup = setup, Seed = (long)seed, Mode = setup.Mode }.At(0);

    /// <summary>False if the match is over.</summary>
    public bool Turn()
    {
        if (Match.IsEnd) return false;
        // Sides, batter and record lines are taken before Step, because Step changes the match and
        // the message must speak of the turn just played.
        var (attack, fielding) = (Match.Attack, Match.Defence);
        int batter = attack.Next;
        var (away, home) = (Lines(Match.Away), Lines(Match.Home));
        switch (Match.Step())
        {
            case ReckonedStep.Inning:
                line.Send((ushort)PROTOCOL_TYPE_AX.R_MATCH_INNING_CHANGE, new HalfInning(Match.Half, (byte)Match.Inning).Write);
                var answer = line.Receive((ushort)PROTOCOL_TYPE_AX.A_MATCH_INNING_CHANGE);
                Assert.Equal((0, new HalfInning(Match.Half, (byte)Match.Inning)), (answer.ReadByte(), HalfInning.Read(answer)));
                break;
            case ReckonedStep.Relief: Change(fielding); break;
            case ReckonedStep.Pinch: Change(attack); break;
            default:
                // The attack may have no entry for this inning yet: in inning 3 with two entries,
                // 0 runs are sent.
                int runs = Match.Inning <= attack.Innings.Count ? attack.Innings[Match.Inning - 1] : 0;
                line.Send((ushort)PROTOCOL_TYPE_AX.N_MATCH_TURN, new MatchTurn(new TurnState((byte)runs, (byte)batter, (byte)Match.Outs, 0, 0, fielding.PitchCount, 0, 0, 0),
                    Match.RunnerAt(0), Match.RunnerAt(1), Match.RunnerAt(2), Since(Match.Away, away), Since(Match.Home, home), []).Write);
                break;
        }
        return true;
    }

    void Change(MatchSide side)
    {
        // Step has just added this substitution, so it is the last in the list.
        var made = side.Changes[^1];
        line.Send((ushort)PROTOCOL_TYPE_AX.R_MATCH_PLAYER_CHANGE, new ChangeRequest(side == Match.Home ? FieldType.Home : FieldType.Away, [(made.Out, made.In)]).Write);
        var changed = line.Receive((ushort)PROTOCOL_TYPE_AX.A_MATCH_PLAYER_CHANGE);
        Assert.Equal(0, changed.ReadByte());
        Assert.Equal(made, Assert.Single(MatchChanges.Read(changed).Changes));
    }

    static int[][] Lines(MatchSide side) => [.. Enumerable.Range(0, MatchSide.Places).Select(place => side.Line(place).ToArray())];

    /// <summary>
    /// Sends growth, not totals: a record that went from 2 to 3 gives an entry of 1, and an
    /// unchanged one gives none.
    /// </summary>
    static List<RecordEntry> Since(MatchSide side, int[][] before) =>
        [.. from place in Enumerable.Range(0, MatchSide.Places) from type in Enumerable.Range(0, RecordCount.Max)
            let more = side.Line(place)[type] - before[place][type] where more > 0 select new RecordEntry(side.Cards[place].Id, (byte)type, (byte)more)];
}
