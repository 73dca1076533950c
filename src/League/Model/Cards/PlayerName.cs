namespace Ballclub;

public enum StringPlayerType
{
    BaseName,
    /// <summary>The name on the back of his shirt.</summary>
    UniformName,
    Max,
}

/// <summary>Identifies a player's name by its number and its form.</summary>
public struct PlayerName(int stringID, int nameType)
{
    public int stringTID = stringID;
    public int nameType = nameType;

    public override readonly int GetHashCode() => HashCode.Combine(stringTID, nameType);
}
