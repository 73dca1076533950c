/*
 * Makes three tables from the source "skills": one row per skill and level, one per condition, and
 * one per level and effect. SkillLine.Read turns each source line into numbers and enumeration
 * members and throws a fault for a word that doesn't fit, so the writers in SkillTables do no
 * checks of their own. SkillList and SkillEffect are joined by the key skill.Id * 10 + level,
 * which both must compute alike.
 */
namespace Ballclub.Baker;

/// <summary>Five levels of every skill, its conditions and its effects.</summary>
sealed class SkillTables() : TableRecipe("skills")
{
    /// <summary>
    /// Must stay below 10: the level is the last digit of the key, so a tenth level of skill 12
    /// would get 130, the key space of skill 13.
    /// </summary>
    const int Levels = 5;

    /// <summary>Texts of a skill: its name, and what it does.</summary>
    const int Names = 3401000, Descriptions = 3402000;

    /// <summary>
    /// Indexed by level - 1, so it needs an entry for each of the Levels.
    /// </summary>
    static readonly int[] ratings = [12, 24, 38, 54, 72];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source)
    {
        // The tables share one reading of the source. It waits until a table is written, so a
        // mistake in the source is reported for that table, when the names of the tables are
        // already known.
        var skills = new Lazy<SourceRows<SkillLine>>(() => source.Read<SkillLine>("skills"));
        return new()
        {
            ["SkillList"] = table =>
            {
                foreach (var skill in skills.Value)
                    for (int level = 1; level <= Levels; level++)
                        table.Row(skill.Id, level, Names + skill.Id, Descriptions + skill.Id, skill.Id, skill.Id * 10 + level, skill.Unit, skill.Length,
                            $"skill_{skill.Icon}", skill.IsPitching ? "skill_pitcher" : "skill_batter", $"skill_edge_{level}", ratings[level - 1]);
            },
            ["SkillCondition"] = table =>
            {
                foreach (var skill in skills.Value)
                    foreach (var (situation, symbol, value) in skill.Conditions) table.Row(skill.Id, situation, value, symbol);
            },
            ["SkillEffect"] = table =>
            {
                // The amount grows evenly from level 1: with first 3 and more 2, level 5 gets 3 +
                // 4 * 2 = 11.
                foreach (var skill in skills.Value)
                    for (int level = 1; level <= Levels; level++)
                        foreach (var (target, stat, first, more) in skill.Effects)
                            table.Row(skill.Id * 10 + level, target, stat, Skill.OperatorType.Add, first + (level - 1) * more);
            },
        };
    }
}

/// <summary>A skill as the source has it.</summary>
sealed class SkillLine : IKeyedRow
{
    public int Id, Length;
    public string Icon = "";
    public string[] Suits = [];
    public Skill.ActionType Unit;
    public readonly List<(Skill.SituationType Situation, Skill.SituationSymbolType Symbol, int Value)> Conditions = [];
    public readonly List<(Skill.TargetType Target, Skill.EffectKindType Stat, int First, int More)> Effects = [];

    /// <summary>
    /// The number alone decides this: 199 is a batter's skill, 200 a pitcher's.
    /// </summary>
    public bool IsPitching => Id >= 200;

    /// <summary>
    /// SourceFolder.ReadFile rejects a second line with the same key.
    /// </summary>
    public int Key => Id;

    public void Read(ref Cells cells)
    {
        // Each call takes the next cell, so the order of these statements is the order of the
        // columns.
        Id = cells.Int();
        Icon = cells.Text().Trim();
        Suits = cells.Text().Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (Array.Find(Suits, static word => !CardSkills.IsKnown(word)) is { } unknown) throw cells.Fault($"'{unknown}' is neither a style of players nor a place");
        var lasts = Words(cells.Text(), 2, ref cells);
        (Unit, Length) = (Member<Skill.ActionType>(lasts[0], "", ref cells), Number(lasts[1], ref cells));
        // An empty cell still gives one empty part, which Words rejects, so a skill needs at least
        // one condition and no semicolon may trail.
        foreach (var condition in cells.Text().Split(';'))
        {
            var words = Words(condition, 3, ref cells);
            Conditions.Add((Member<Skill.SituationType>(words[0], "eSituation_", ref cells), Member<Skill.SituationSymbolType>(words[1], "", ref cells), Number(words[2], ref cells)));
        }
        foreach (var effect in cells.Text().Split(';'))
        {
            var words = Words(effect, 3, ref cells);
            // "3+2" means 3 at level 1 and 2 more per level; "3" alone stays the same at all
            // levels.
            var amount = words[2].Split('+');
            Effects.Add((Member<Skill.TargetType>(words[0], "", ref cells), Member<Skill.EffectKindType>(words[1], "", ref cells),
                Number(amount[0], ref cells), amount.Length > 1 ? Number(amount[1], ref cells) : 0));
        }
    }

    static string[] Words(string text, int count, ref Cells cells) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is { } words && words.Length == count ? words : throw cells.Fault($"'{text.Trim()}' has not the {count} words that belong here");

    /// <summary>
    /// The source leaves out the start that the members' names share, and the message lists the
    /// names without it too.
    /// </summary>
    static T Member<T>(string word, string start, ref Cells cells) where T : struct, Enum =>
        Enum.TryParse(start + word, out T value) ? value : throw cells.Fault($"'{word}' is none of {string.Join(", ", Enum.GetNames<T>().Select(name => name[start.Length..]))}");

    static int Number(string word, ref Cells cells) => int.TryParse(word, out int value) ? value : throw cells.Fault($"'{word}' should be a whole number");
}
