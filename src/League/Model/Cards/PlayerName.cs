namespace Ballclub;

public enum StringPlayerType
{
    BaseName,
    /// <summary>What stands on the back of his shirt.</summary>
    UniformName,
    Max,
}

/// <summary>Names a player by the number of his name and the form wanted.</summary>
public struct PlayerName(int stringID, int nameType)
{
    public int stringTID = stringID;
    public int nameType = nameType;

    public override readonly int GetHashCode() => HashCode.Combine(stringTID, nameType);
}
