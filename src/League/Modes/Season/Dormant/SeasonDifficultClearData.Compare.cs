namespace Ballclub;

public sealed partial class SeasonDifficultClearData
{
    /// <summary>Whoever has met the other goal has met this one, too.</summary>
    public bool IsClearSatisfy(SeasonDifficultClearData terms) => terms.type switch
    {
        ClearType.None => true,
        < ClearType.ERA_Pitcher => value1 <= terms.value1 && value2 <= terms.value2,
        // The lower, the better.
        ClearType.ERA_Pitcher => terms.value1 <= value1 && value2 <= terms.value2,
        _ => false,
    };
}
