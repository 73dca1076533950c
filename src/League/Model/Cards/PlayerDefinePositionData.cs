/*
 * Rows that link a roster place or a field position to the numbers of its texts; each row's key is
 * its enum value as an int.
 */
namespace Ballclub;

/// <summary>The names of a roster's places.</summary>
[Rows(26)]
public sealed class PlayerDefineLineupPositionData : IKeyedRow
{
    /// <summary>
    /// Starts at Max, which is 26 and outside the valid 0 to 25, so an unread row doesn't pass for
    /// the catcher's, whose number is 0.
    /// </summary>
    [Valid("0..25", Each = true)] public PlayerLineupIndexType position = PlayerLineupIndexType.Max;
    [TextId] public int shortStrTID;
    [TextId] public int fullStrTID;

    public int Key => (int)position;

    public void Read(ref Cells cells)
    {
        position = (PlayerLineupIndexType)cells.Int();
        shortStrTID = cells.Int();
        fullStrTID = cells.Int();
    }
}

/// <summary>The names of the positions.</summary>
public sealed class PlayerDefineMainPositionData : IKeyedRow
{
    [Unique, Valid("0..13", Each = true)] public PlayerPosition position;
    [TextId] public int stringID;
    /// <summary>The short code: SS, CF.</summary>
    [TextId] public int commonStrID;

    public int Key => (int)position;

    public void Read(ref Cells cells)
    {
        position = (PlayerPosition)cells.Int();
        stringID = cells.Int();
        commonStrID = cells.Int();
    }
}
