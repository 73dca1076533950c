namespace Ballclub.Season;

/// <summary>What a season pays and how long its games take, where no table says it.</summary>
public static class SeasonAmounts
{
    const int GameGold = 500, GameExperience = 10, CardExperience = 20;

    /// <summary>For a game of the player's club: gold and experience of the club, experience of each card that played. A win pays half as much again.</summary>
    public static (int Gold, int Experience, int CardExperience) Game(int difficulty, bool isWon)
    {
        int gold = GameGold * difficulty, experience = GameExperience * difficulty;
        return (isWon ? gold * 3 / 2 : gold, isWon ? experience * 3 / 2 : experience, CardExperience * difficulty);
    }

    /// <summary>Seconds that a watched game takes. Client and server cut off the same fraction.</summary>
    /// <param name="upgrade">Percent that team upgrades take off.</param>
    /// <param name="time">The common time of a game.</param>
    /// <param name="turn">The difficulty's share of it, per mille.</param>
    public static int GameSeconds(int upgrade, int time, int turn) => (int)((100 - upgrade) * 0.01f * time * turn / 1000);
}
