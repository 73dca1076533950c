/*
 * Checks the line-ups of the computer's teams. For each team it sorts the places by index,
 * compares the first nine with the required positions, and then follows each place to its player
 * and card to find double men and wrong positions. Both dictionaries need unique numbers, since a
 * double key throws.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>A computer's team can take the field: every position is taken, nobody plays twice, and pitchers pitch.</summary>
sealed class ComputerTeamRule : ITableRule
{
    /// <summary>
    /// Must stand in ascending enum order, because the sorted positions of a team are compared with
    /// it one by one.
    /// </summary>
    static readonly PlayerPosition[] field =
    [
        PlayerPosition.DH, PlayerPosition.C, PlayerPosition.FB, PlayerPosition.SB, PlayerPosition.TB, PlayerPosition.SS,
        PlayerPosition.LF, PlayerPosition.CF, PlayerPosition.RF
    ];

    public IEnumerable<Fault> Check(TableBook tables)
    {
        var players = tables.Rows<AiPlayerData>().ToDictionary(static player => player.aiID);
        var cards = tables.Rows<PlayerData>().ToDictionary(static card => card.playerTID);
        foreach (var (team, line) in tables.Lines<AiTeamData>())
        {
            var lineup = team.dicAiLineupData.Values.OrderBy(static place => place.index_).ToList();
            if (!lineup.Take(field.Length).Select(static place => place.posType).Order().SequenceEqual(field)) yield return line.Fault(3, "the first nine don't fill the positions from catcher to right field and the designated hitter");
            var men = new HashSet<int>();
            foreach (var place in lineup)
            {
                if (!players.TryGetValue(place.aiPlayerID, out var player) || !cards.TryGetValue(player.playerID, out var card)) continue;
                // The first nine places take two columns each, the later ones a single column:
                // index 0 is at 2, index 8 at 18, index 9 at 20 and index 10 at 21.
                int column = place.index_ < field.Length ? 2 + 2 * place.index_ : 11 + place.index_;
                // Compares the man and not the card, so two different cards of one player are a
                // fault too.
                if (!men.Add(card.playerNO)) yield return line.Fault(column, $"player {card.playerNO} is in the team twice");
                if (card.IsPitcher != place.posType is PlayerPosition.SP or PlayerPosition.RP or PlayerPosition.CP) yield return line.Fault(column, $"card {card.playerTID} can't play {place.posType}");
            }
        }
    }
}
