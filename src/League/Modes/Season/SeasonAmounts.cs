namespace Ballclub.Season;

/// <summary>The rewards and the durations of season games that aren't in a table.</summary>
public static class SeasonAmounts
{
    const int GameGold = 500, GameExperience = 10, CardExperience = 20;

    /// <summary>
    /// The rewards for a game of the player's club: gold and experience for the club, experience for each card that played. Gold
    /// and the club's experience are half as much again after a win.
    /// </summary>
    public static (int Gold, int Experience, int CardExperience) Game(int difficulty, bool isWon)
    {
        int gold = GameGold * difficulty, experience = GameExperience * difficulty;
        return (isWon ? gold * 3 / 2 : gold, isWon ? experience * 3 / 2 : experience, CardExperience * difficulty);
    }

    /// <summary>Returns how long a watched game takes, in seconds. Client and server must round down in the same way.</summary>
    /// <param name="upgrade">The reduction by team upgrades, in percent.</param>
    /// <param name="time">The usual duration of a game.</param>
    /// <param name="turn">The factor for the difficulty, in thousandths.</param>
    public static int GameSeconds(int upgrade, int time, int turn) => (int)((100 - upgrade) * 0.01f * time * turn / 1000);
}
