namespace Ballclub.Tools.Economy;

/// <summary>The state of a club at the end of a day.</summary>
/// <param name="Layers">What cards, trees, equipment and buffs add to the ability.</param>
/// <param name="Cards">The number of cards of each kind.</param>
/// <param name="Enchants">The enchant steps of all cards together.</param>
/// <param name="Stuck">The number of cards in the lineup that have reached the highest level of their enchant step.</param>
sealed record Day(
    int Level, int Rating, double Ability, double[] Layers, long Gold, long Rubies, int[] Cards, int Upgrades, int Buffs, int Stages, int Season, int Rank, double CardLevel, int Enchants, int Stuck, string Waits);

/// <summary>The results of a simulated player: his days, where his items came from and went, and how often he did what.</summary>
sealed class Diary
{
    public readonly List<Day> Days = [];

    /// <summary>How many of each item he earned (positive) or spent (negative), by reason.</summary>
    public readonly Dictionary<(int Item, string Why), long> Flow = [];

    /// <summary>The day on which something happened for the first time.</summary>
    public readonly Dictionary<string, int> First = [];

    /// <summary>For each mission, the number of days or weeks in which it was completed.</summary>
    public readonly Dictionary<int, int> MissionsDone = [];

    /// <summary>For each achievement, the number of steps that were reached.</summary>
    public readonly Dictionary<int, int> Steps = [];

    /// <summary>The items that are left at the end.</summary>
    public Dictionary<int, int> Left = [];

    /// <summary>How often something was tried, and how often it went well.</summary>
    public readonly Dictionary<string, (int Tried, int Good)> Results = [];

    public void Judge(string what, bool isGood)
    {
        var (tried, good) = Results.GetValueOrDefault(what);
        Results[what] = (tried + 1, good + (isGood ? 1 : 0));
    }

    public void Note(int item, string why, long count) => Flow[(item, why)] = Flow.GetValueOrDefault((item, why)) + count;
}
