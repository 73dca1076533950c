namespace Ballclub;

/// <summary>A level, with the experience needed to complete it.</summary>
public interface ILevelStep
{
    long Need { get; }
}

/// <summary>Levels that depend on a total of experience that only grows: those of the account, of combining, and of VIPs.</summary>
public static class LevelSteps
{
    /// <summary>Returns the current level's row, and the experience since it began. After the last level, returns its row.</summary>
    public static (TStep? Row, long Left) At<TStep>(List<TStep> steps, long experience) where TStep : class, ILevelStep
    {
        foreach (var step in steps)
        {
            if (experience < step.Need) return (step, experience);
            experience -= step.Need;
        }
        return steps.Count > 0 ? (steps[^1], experience) : (null, 0);
    }
}
