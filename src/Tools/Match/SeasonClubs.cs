namespace Ballclub.Tools;

/// <summary>The computer's five clubs of the seasons, which tools let play each other.</summary>
static class SeasonClubs
{
    public const int Count = 5, Levels = 5, Average = 3;

    /// <param name="club">from 0 on</param>
    /// <param name="difficulty">from 1 to 5</param>
    /// <returns>a row of the computer's teams</returns>
    public static int Team(int club, int difficulty = Average) => difficulty * 1000 + (club + 1) * 100 + 3;

    /// <summary>Who plays the game of this number: in twenty of them each has met each other at home and away.</summary>
    public static (int First, int Second) Pair(int number)
    {
        int first = number % Count;
        return (first, (first + 1 + number / Count % (Count - 1)) % Count);
    }
}
