namespace Ballclub.Tools.Economy;

/// <summary>A step forward for a club. On a day without one, playing was of no use.</summary>
/// <param name="IsDone">Compares the end of one day with the end of the next.</param>
sealed record Step(string Name, Func<Day, Day, bool> IsDone)
{
    public static readonly Step[] All =
    [
        new("level", static (before, day) => day.Level > before.Level),
        new("upgrade", static (before, day) => day.Upgrades > before.Upgrades),
        new("buff", static (before, day) => day.Buffs > before.Buffs),
        new("stage", static (before, day) => day.Stages > before.Stages),
        new("season", static (before, day) => day.Season > before.Season),
        new("step of a card", static (before, day) => day.Enchants > before.Enchants),
        new("card above normal", static (before, day) => day.Cards[1..].Sum() > before.Cards[1..].Sum()),
        new("better rank", static (before, day) => day.Rank < before.Rank),
    ];

    public static readonly Step Any = new("any of them", static (before, day) => Array.Exists(All, step => step.IsDone(before, day)));
}
