using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>A season of five clubs, round by round. In five rounds, every club rests once and meets each of the others.</summary>
/// <param name="cardsOf">A club's cards for its next game; the clubs are numbered from 0.</param>
sealed class PennantRace(ReckonedGames games, Func<int, MatchCard[]> cardsOf, Chance luck)
{
    public const int Clubs = 5;
    const int Starters = 5;

    readonly int[] played = new int[Clubs];

    public LeagueTally Tally { get; } = new(Clubs);
    public int Rounds { get; private set; }

    public List<(int Away, int Home, ReckonedMatch Match)> PlayRound()
    {
        var matches = new List<(int, int, ReckonedMatch)>();
        int resting = Rounds * 2 % Clubs;
        for (int distance = 1; distance <= Clubs / 2; distance++)
        {
            int home = (resting + distance) % Clubs, away = (resting + Clubs - distance) % Clubs;
            // The next time they meet, the other club plays at home.
            if (Rounds / Clubs % 2 == 1) (away, home) = (home, away);
            var match = games.Play(SideOf(away), SideOf(home), luck);
            Tally.Add(match, away, home);
            matches.Add((away, home, match));
        }
        Rounds++;
        return matches;
    }

    MatchSide SideOf(int club) => new(club, cardsOf(club), played[club]++ % Starters);
}
