using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>The computer's teams, and simulated matches between any two of them.</summary>
sealed class ReckonedGames
{
    public const int Stats = (int)PlayerDetailStat.P_VelocityMin + 1;

    readonly ReliefRules relief = new(static table => TableReader.BuiltIn("TBL", table)!);
    readonly PinchRules pinch = new(static table => TableReader.BuiltIn("TBL", table)!);
    readonly ReckonedRates rates = new([.. Enumerable.Range(0, (int)AISimulationDataType.Max).Select(static i => AISimulationDataTBL.GetData((AISimulationDataType)i))]);
    readonly Dictionary<int, MatchCard[]> teams = [];

    public MatchCard[] TeamOf(int aiTeam) => teams.TryGetValue(aiTeam, out var cards) ? cards : teams[aiTeam] = CardsOf(TeamFactory.Make_AiRoster(aiTeam)!);

    /// <summary>The team with which a club, from 0, takes part in the seasons of a difficulty.</summary>
    public MatchCard[] SeasonTeamOf(int difficulty, int club) => TeamOf(1000 * difficulty + 100 * (club + 1) + 3);

    /// <summary>The cards of a roster, by place. If a place is empty, the player before it is used again.</summary>
    public static MatchCard[] CardsOf(Roster roster)
    {
        roster.ApplyTeamBuff();
        var cards = new MatchCard[MatchSide.Places];
        for (int place = 0; place < cards.Length; place++)
            cards[place] = roster.GetLineupPlayerByIndex(place) is { } card
                ? new MatchCard(card.playerTID, roster.lineupPlayers[place].position, ValuesOf(card), card.playerData!.IsLeftHand,
                    new CardPlaces(card.mainPosition, card.positionData?.position ?? [], GameCommonTBL.GetData(GameCommonType.PositionPenalty_Stat)))
                : cards[place - 1];
        return cards;

        static int[] ValuesOf(PlayerBase card) => [.. Enumerable.Range(0, Stats).Select(stat => card.GetStat((PlayerDetailStat)stat))];
    }

    public ReckonedMatch Play(MatchSide away, MatchSide home, Chance luck)
    {
        var match = new ReckonedMatch(away, home, rates, relief, pinch, luck);
        while (match.Step() != ReckonedStep.End) { }
        return match;
    }
}
