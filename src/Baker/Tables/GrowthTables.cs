namespace Ballclub.Baker;

/// <summary>How much experience cards need for each level, and what they are worth as material, by kind, enchant step and level.</summary>
sealed class GrowthTables : TableRecipe
{
    const string Steps = "Tables/PlayerEnchant.csv";

    /// <summary>Factors for each kind of card, from normal to legend.</summary>
    static readonly float[] effort = [1, 1.3f, 1.7f, 2.2f];
    static readonly int[] worth = [10, 40, 120, 300], worthOfLevel = [1, 2, 4, 8];

    protected override IEnumerable<string> Sources(string content) => File.Exists(Path.Combine(content, Steps)) ? [Steps] : [];

    /// <summary>The experience that a card needs from the level before to this one.</summary>
    public static int ExpOf(CardKindType kind, int level) => (int)((40 + 18 * level + 1.1f * level * level) * effort[(int)kind - 1] / 10) * 10;

    /// <summary>The points that all nodes of a tendency tree take together. More points would be useless.</summary>
    const int WholeTree = 51;

    /// <summary>A card gets a tendency point for each level and one more for every tenth level, until its tree is complete.</summary>
    public static int PointsOf(int level) => Math.Min(level - 1 + level / 10, WholeTree);

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) => !Sources(source.Content).Any() ? [] : new()
    {
        ["PlayerLevelupExp"] = table =>
        {
            int top = source.ReadFile<PlayerEnchantData>(Steps).Max(static step => step.maxLevel);
            for (int kind = 1; kind <= effort.Length; kind++)
                for (int level = 2; level <= top; level++)
                    table.Row(kind, level, ExpOf((CardKindType)kind, level), PointsOf(level));
        },
        ["CombineDefinePoint"] = table =>
        {
            foreach (var step in source.ReadFile<PlayerEnchantData>(Steps))
                for (int level = 1; level <= step.maxLevel; level++)
                    table.Row(step.cardKind, step.enchant, level, (int)(worth[step.cardKind - 1] * (1 + 0.35f * step.enchant)) + worthOfLevel[step.cardKind - 1] * level);
        },
    };
}
