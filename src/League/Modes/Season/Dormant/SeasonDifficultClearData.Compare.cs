namespace Ballclub;

public sealed partial class SeasonDifficultClearData
{
    /// <summary>Returns true if reaching the other goal means that this one is reached as well.</summary>
    public bool IsClearSatisfy(SeasonDifficultClearData terms) => terms.type switch
    {
        ClearType.None => true,
        < ClearType.ERA_Pitcher => value1 <= terms.value1 && value2 <= terms.value2,
        // A lower ERA is better.
        ClearType.ERA_Pitcher => terms.value1 <= value1 && value2 <= terms.value2,
        _ => false,
    };
}
