using System.Globalization;

namespace Ballclub.User;

/// <summary>How far an account has come in its level.</summary>
public readonly struct LevelProgress
{
    readonly TeamLevelData? level;
    readonly long experience;

    public LevelProgress(long experience) => (this.experience, level) = (experience, TeamLevelTBL.GetDataByExp(experience));

    /// <summary>False without a table of levels.</summary>
    public bool IsKnown => level != null;

    /// <summary>Nothing comes after the last level.</summary>
    bool IsLast => level is not { needExp: > 0 };

    long Begin => level == null ? 0 : level.totalExp - level.needExp;

    /// <summary>Won since the level began, and what completes it.</summary>
    public long Gained => experience - Begin;
    public long Needed => IsLast ? Gained : level!.needExp;

    /// <summary>With one place behind the point, cut off: 99.96 % isn't the next level yet. Whole numbers, or 1.1 would become 1.</summary>
    public string Percent => level == null ? "0" : IsLast ? "100" : (Gained * 1000 / level.needExp / 10m).ToString("0.#", CultureInfo.CurrentCulture);

    /// <summary>The ends of its bar, which is full on the last level.</summary>
    public long From => IsLast ? 0 : Begin;
    public long To => IsLast ? Math.Max(experience, 1) : level!.totalExp;
}
