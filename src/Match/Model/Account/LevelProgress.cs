namespace Ballclub.User;

/// <summary>The progress of an account in its current level.</summary>
public readonly struct LevelProgress
{
    readonly TeamLevelData? level;
    readonly long experience;

    public LevelProgress(long experience) => (this.experience, level) = (experience, TeamLevelTBL.GetDataByExp(experience));

    /// <summary>False if there is no table of levels.</summary>
    public bool IsKnown => level != null;

    /// <summary>The last level has no next one.</summary>
    bool IsLast => level is not { needExp: > 0 };

    long Begin => level == null ? 0 : level.totalExp - level.needExp;

    /// <summary>The experience gained in this level, and how much of it completes the level.</summary>
    public long Gained => experience - Begin;
    public long Needed => IsLast ? Gained : level!.needExp;

    /// <summary>
    /// Has one decimal and is cut off, because 99.96 % isn't the next level yet. It is calculated with whole numbers, as 1.1
    /// would otherwise become 1.
    /// </summary>
    public string Percent => level == null ? "0" : IsLast ? "100" : (Gained * 1000 / level.needExp / 10m).ToString("0.#");

    /// <summary>The start and the end of the level's bar. On the last level, the bar is full.</summary>
    public long From => IsLast ? 0 : Begin;
    public long To => IsLast ? Math.Max(experience, 1) : level!.totalExp;
}
