using Ballclub.Match;
using static Ballclub.PlayerBase;

namespace Ballclub.Tools.Economy;

/// <summary>
/// How good a team is: the mean of the stats that decide plate appearances, of the batters in the order and the starters in the rotation.
/// </summary>
static class Ability
{
    const int Starters = 5;

    public static double Of(MatchCard[] cards) =>
        (cards[..MatchSide.Order].Average(static card => (card[PlayerStat.B_Contact] + card[PlayerStat.B_Power]) / 2)
        + cards.Skip(MatchSide.FirstPitcher).Take(Starters).Average(static card =>
            (card[PlayerDetailStat.P_Control] + card[PlayerDetailStat.P_BallPower] + card[PlayerDetailStat.P_Movement]) / 3)) / 2;

    /// <summary>What cards, tendency trees, equipment and buffs each add to the ability.</summary>
    public static double[] Layers(Roster roster)
    {
        roster.ApplyTeamBuff();
        var cards = roster.GetLineupPlayers();
        var bats = cards.Where(static card => !card.isPitcher).Take(MatchSide.Order).ToList();
        var arms = cards.Where(static card => card.mainPosition == PlayerPosition.SP).Take(Starters).ToList();
        return [Mean(StatusCategory.Base), Mean(StatusCategory.Tendency), Mean(StatusCategory.Stuff, StatusCategory.StuffSet), Mean(StatusCategory.TeamBuff)];

        double Mean(params StatusCategory[] layers)
        {
            uint mask = layers.Aggregate(0u, static (sum, layer) => sum | 1u << (int)layer);
            return (Stats(bats, 0, 4) + Stats(arms, (int)PlayerDetailStat.P_Control, 3)) / 2;

            double Stats(List<PlayerBase> men, int first, int count) => men.Average(card => Enumerable.Range(first, count).Average(stat => card.GetStat((PlayerDetailStat)stat, mask)));
        }
    }
}
