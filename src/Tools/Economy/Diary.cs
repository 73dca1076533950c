namespace Ballclub.Tools.Economy;

/// <summary>A day of a club.</summary>
/// <param name="Layers">What cards, trees, equipment and buffs add to the ability.</param>
/// <param name="Cards">How many of each kind.</param>
/// <param name="Enchants">Steps of all cards together.</param>
/// <param name="Stuck">Cards of the lineup at the top level of their step.</param>
sealed record Day(
    int Level, int Rating, double Ability, double[] Layers, long Gold, long Rubies, int[] Cards, int Upgrades, int Buffs, int Stages, int Season, int Rank, double CardLevel, int Enchants, int Stuck, string Waits);

/// <summary>All that a simulated player has come to: his days, where things came from and where they went, what he did how often.</summary>
sealed class Diary
{
    public readonly List<Day> Days = [];

    /// <summary>By item and reason, earned above 0 and spent below.</summary>
    public readonly Dictionary<(int Item, string Why), long> Flow = [];

    /// <summary>The day on which something happened for the first time.</summary>
    public readonly Dictionary<string, int> First = [];

    /// <summary>Of each mission, in how many of its periods it was done.</summary>
    public readonly Dictionary<int, int> MissionsDone = [];

    /// <summary>Steps of each achievement that were reached.</summary>
    public readonly Dictionary<int, int> Steps = [];

    /// <summary>What lies in the bag at the end.</summary>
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
