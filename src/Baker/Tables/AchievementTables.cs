/*
 * Writes one row per goal, and one row per goal and step, from the achievements source. Goal.Read
 * accepts only rows with exactly one count per entry in rewards, which is what lets the step table
 * index both arrays together.
 */
namespace Ballclub.Baker;

/// <summary>Long-term goals and their steps.</summary>
sealed class AchievementTables() : TableRecipe("achievements")
{
    const int Titles = 3561000, Descriptions = 3562000;

    /// <summary>Item and count for each step: gold, notebooks, rubies, a star, more rubies.</summary>
    static readonly (int Item, int Count)[] rewards = [(901, 5000), (301, 10), (1001, 50), (202, 1), (1001, 200)];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) => new()
    {
        ["AchievementList"] = table =>
        {
            // The integer division groups goals by hundreds: Id 203 goes into group 2, with its
            // texts at 3561203 and 3562203.
            foreach (var goal in source.Read<Goal>("achievements")) table.Row(goal.Id, (int)goal.Type, goal.Id / 100, Titles + goal.Id, Descriptions + goal.Id);
        },
        ["AchievementStep"] = table =>
        {
            foreach (var goal in source.Read<Goal>("achievements"))
                for (int i = 0; i < rewards.Length; i++) table.Row(goal.Id, i + 1, goal.Counts[i], rewards[i].Item, rewards[i].Count);
        },
    };

    sealed class Goal : IKeyedRow
    {
        public int Id;
        public MissionType Type;
        public int[] Counts = [];

        public int Key => Id;

        public void Read(ref Cells cells)
        {
            Id = cells.Int();
            Type = cells.Enum<MissionType>();
            var words = cells.Text().Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // A word that is no whole number becomes 0, which the next check refuses just like a
            // written 0.
            Counts = [.. words.Select(static word => int.TryParse(word, out int count) ? count : 0)];
            if (Counts.Length != rewards.Length || Counts.Contains(0)) throw cells.Fault($"{rewards.Length} counts belong here");
        }
    }
}
