namespace Ballclub;

/// <summary>A level whose row says what it takes to pass it.</summary>
public interface ILevelStep
{
    long Need { get; }
}

/// <summary>Levels climbed with one ever-growing number: account, combine track, VIP.</summary>
public static class LevelSteps
{
    /// <summary>The row reached, and what is left of the experience there. Beyond the last row it stays the last.</summary>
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
