namespace Ballclub.Baker;

/// <summary>The levels of an account, and the buff trees of the clubs.</summary>
sealed class TeamGrowthTables : TableRecipe
{
    const int Levels = 50;

    /// <summary>A group of buffs that come one after the other.</summary>
    /// <param name="Group">1 pitchers, 2 batters, 3 to 5 the years from the latest back.</param>
    /// <param name="Needs">For each step, how many cards in the lineup must meet its condition.</param>
    sealed record Chain(CardKindType Kind, int Group, params int[] Needs);

    /// <summary>There are fewer cards of the better kinds, so fewer of them are required.</summary>
    static readonly Chain[] chains =
    [
        new(CardKindType.Normal, 1, 3, 5, 7, 9), new(CardKindType.Normal, 2, 4, 6, 8, 10), new(CardKindType.Normal, 3, 6, 10, 14, 18),
        new(CardKindType.Normal, 4, 5, 9, 13), new(CardKindType.Normal, 5, 5, 9, 13),
        new(CardKindType.Star, 1, 1, 2, 2), new(CardKindType.Star, 2, 1, 2, 4), new(CardKindType.Star, 3, 2, 4),
        new(CardKindType.MVP, 1, 1, 1), new(CardKindType.MVP, 2, 1, 2),
    ];

    static readonly int[] seconds = [60, 1800, 7200, 21600, 43200, 64800, 86400];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) => new()
    {
        ["TeamLevel"] = WriteLevels,
        ["TeamBuff"] = static table =>
        {
            for (int club = 1; club <= Squad.Clubs; club++)
                foreach (var chain in chains)
                    for (int step = 1; step <= chain.Needs.Length; step++) WriteBuff(table, club, chain, step);
        },
    };

    static void WriteLevels(TableText table)
    {
        for (int level = 1; level <= Levels; level++)
        {
            // Every level gives gold and rubies, some give items for the squad, and round levels give a card pack.
            var rewards = new List<int> { 901, 1000 * (level + 1), 1001, level % 10 == 0 ? 100 : 20 };
            if (level % 10 == 0) rewards.AddRange([level < 30 ? 202 : 203, 1]);
            else if (level % 5 == 0) rewards.AddRange([201, 2]);
            else if (level % 3 == 0) rewards.AddRange([302, 2]);
            if (level == 1) rewards.Clear();
            while (rewards.Count < 10) rewards.Add(0);
            table.Row(level, level == Levels ? 0 : (60 + 25 * level + 5 * level * level) / 10 * 10, level * 40, rewards);
        }
    }

    static void WriteBuff(TableText table, int club, Chain chain, int step)
    {
        const int names = 3591000, descriptions = 3591010;
        int id = club * 10000 + (int)chain.Kind * 1000 + chain.Group * 10 + step;
        var group = chain.Group switch { 1 => TeamBuff.GroupType.Pitcher, 2 => TeamBuff.GroupType.Batter, _ => TeamBuff.GroupType.Year };
        // The sentence about the condition: for years, batters, pitchers.
        int sentence = group switch { TeamBuff.GroupType.Year => 1, TeamBuff.GroupType.Batter => 2, _ => 3 };
        var (first, second) = group switch
        {
            TeamBuff.GroupType.Pitcher => (PlayerDetailStat.P_Control, PlayerDetailStat.P_BallPower),
            TeamBuff.GroupType.Batter => (PlayerDetailStat.B_ContactHit, PlayerDetailStat.B_Impact),
            _ => (PlayerDetailStat.A_AllStat, PlayerDetailStat.D_Stability),
        };
        int strength = ((int)chain.Kind - 1) * 2 + step, grade = Math.Min(step - 1 + ((int)chain.Kind - 1) * 2, seconds.Length - 1);
        table.Row(id, names + chain.Group, descriptions + chain.Group, step > 1 ? id - 1 : 0, club, chain.Kind, group,
            group == TeamBuff.GroupType.Year ? Squad.ThisYear + 3 - chain.Group : 0, chain.Needs[step - 1], sentence,
            first, club, group, group == TeamBuff.GroupType.Year ? (strength + 1) / 2 : strength + 1, second, club, group, strength,
            MoneyType.Cash, Math.Max(5, seconds[grade] / 60), MoneyType.Gold, 2000 * (grade + 1) * (grade + 2) / 2, seconds[grade], 30 + strength * 15, 10 + strength * 5);
    }
}
