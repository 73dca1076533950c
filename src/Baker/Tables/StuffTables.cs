using static Ballclub.partsType;
using static Ballclub.PlayerDetailStat;

namespace Ballclub.Baker;

/// <summary>
/// Equipment: for each kind and grade a piece that belongs to the grade's set and one that doesn't, how to make them and what
/// it costs to take them apart.
/// </summary>
sealed class StuffTables : TableRecipe
{
    /// <summary>Texts: names of pieces, names of recipes, descriptions by kind.</summary>
    const int Names = 3410000, Recipes = 3412000, Descriptions = 3413000;

    /// <summary>Items: the first recipe, and the materials by what they are.</summary>
    const int RecipeItem = 701, Leather = 601, Thread = 602, Ash = 603, Alloy = 604, Rubber = 605, Lens = 606, Resin = 607, GoldLeaf = 608;

    /// <summary>
    /// For each kind: two materials, of which it needs more of the first, two stats, of which it raises the first more, and the
    /// parts that players wear or hold. These are the parts of the lowest grade; those of higher grades have the numbers after them.
    /// </summary>
    static readonly (string Icon, int First, int Second, PlayerDetailStat Raised, PlayerDetailStat AlsoRaised, int Left, int Right)[] kinds =
    [
        ("glove_p", Leather, Thread, P_Control, D_Stability, LooksTables.PartId(glove_pitcher_L, 1), LooksTables.PartId(glove_pitcher_R, 1)),
        ("necklace", Alloy, Thread, P_Mental, P_Stamina, LooksTables.PartId(necklace, 1), LooksTables.PartId(necklace, 1)),
        ("goggles_p", Lens, Rubber, P_Control, P_Movement, LooksTables.PartId(goggle, 1), LooksTables.PartId(goggle, 1)),
        ("rosin", Resin, Thread, P_Movement, P_BallPower, LooksTables.PartId(total, 1), LooksTables.PartId(total, 1)),
        ("spikes_p", Rubber, Leather, P_Stamina, P_BallPower, LooksTables.PartId(spike, 1), LooksTables.PartId(spike, 1)),
        ("bat", Ash, Resin, B_Impact, B_ContactHit, LooksTables.PartId(bat_L, 1), LooksTables.PartId(bat_R, 1)),
        ("glove_b", Leather, Rubber, B_BatControl, B_FollowSwing, LooksTables.PartId(glove_batter_R, 1), LooksTables.PartId(glove_batter_L, 1)),
        ("goggles_b", Lens, Alloy, B_BatControl, B_ContactHit, LooksTables.PartId(goggle, LooksTables.Grades + 1), LooksTables.PartId(goggle, LooksTables.Grades + 1)),
        ("guard", Rubber, Alloy, B_Impact, D_Stability, LooksTables.PartId(elbow_guard_R, 1), LooksTables.PartId(elbow_guard_L, 1)),
        ("spikes_b", Rubber, Leather, R_RunningSense, R_StealSense, LooksTables.PartId(spike, 1), LooksTables.PartId(spike, 1)),
    ];

    static readonly string[] grades = ["normal", "rare", "epic", "legend"];
    static readonly int[] materials = [4, 8, 14, 22], gold = [2000, 6000, 18000, 50000], bonuses = [2, 4, 7, 11];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) => new()
    {
        ["StuffList"] = Each(static (table, kind, grade) =>
        {
            bool batter = kind >= StuffKind.Bat;
            var (icon, _, _, _, _, left, right) = kinds[(int)kind - 1];
            for (int number = 1; number <= 2; number++)
            {
                int id = (int)kind * 100 + (int)grade * 10 + number;
                table.Row(id, kind, grade, batter ? StuffPosition.Batter : StuffPosition.Pitcher, ((int)kind - 1) % 5, Names + id,
                    $"{icon}_{number}", left + (int)grade - 1, right + (int)grade - 1, 0, 0, number == 1 ? (batter ? 20 : 10) + (int)grade : 0, $"item_bg_{grades[(int)grade - 1]}");
            }
        }),
        ["StuffMaking"] = Each(static (table, kind, grade) =>
        {
            var (icon, first, second, _, _, _, _) = kinds[(int)kind - 1];
            int id = (int)kind * 10 + (int)grade, count = materials[(int)grade - 1], leaf = grade switch { StuffGrade.Epic => 2, StuffGrade.Legend => 6, _ => 0 };
            table.Row(id, Recipes + id, Descriptions + (int)kind, grade, kind, $"{icon}_1", RecipeItem + (int)grade - 1, 1,
                first, count, second, count / 2, leaf > 0 ? GoldLeaf : 0, leaf, 0, 0, MoneyType.Gold, gold[(int)grade - 1]);
        }),
        // The equipment of the computer's players. It raises stats about as much as a player's own equipment.
        ["AiStuffSet"] = static table =>
        {
            foreach (var position in Enum.GetValues<StuffPosition>())
                foreach (var grade in Enum.GetValues<StuffGrade>()) WriteWorn(table, position, grade);
        },
        ["StuffRemove"] = Each(static (table, kind, grade) => table.Row(grade, kind, MoneyType.Gold, gold[(int)grade - 1] / 10)),
    };

    static void WriteWorn(TableText table, StuffPosition position, StuffGrade grade)
    {
        int first = (int)(position == StuffPosition.Pitcher ? StuffKind.PitcherGlove : StuffKind.Bat), bonus = bonuses[(int)grade - 1];
        table.Row((int)position * 10 + (int)grade, Enumerable.Range(first, 5).SelectMany(kind => new[]
            { kind * 100 + (int)grade * 10 + 1, (int)kinds[kind - 1].Raised, bonus, (int)kinds[kind - 1].AlsoRaised, bonus / 2 }));
    }

    static Action<TableText> Each(Action<TableText, StuffKind, StuffGrade> write) => table =>
    {
        foreach (var kind in Enum.GetValues<StuffKind>())
            foreach (var grade in Enum.GetValues<StuffGrade>()) write(table, kind, grade);
    };
}
