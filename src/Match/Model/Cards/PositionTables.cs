/*
 * Looks up rows that describe lineup places, positions and grades. The first two tables use the
 * number of an enum value as the key and report a missing row to TableManager before they return
 * null. The two grade tables search for the row whose range contains a value, and return null
 * without a report.
 */
namespace Ballclub;

/// <summary>The names of the places in a roster.</summary>
public sealed class PlayerDefineLineupPositionTBL : KeyedTable<PlayerDefineLineupPositionTBL, PlayerDefineLineupPositionData>
{
    PlayerDefineLineupPositionTBL() { }

    public static PlayerDefineLineupPositionData? GetData(PlayerLineupIndexType pos)
    {
        if (Inst.dicData.TryGetValue((int)pos, out var data)) return data;
        TableManager.Missing(Inst, "pos", pos);
        return null;
    }

    /// <summary>The name of a pitcher's or a substitute's place depends on the place, that of a fielder on his position.</summary>
    public static PlayerDefineLineupPositionData? GetData(PlayerPosition position, int slotIndex) => GetData(slotIndex switch
    {
        >= (int)PlayerLineupIndexType.SP1 and <= (int)PlayerLineupIndexType.CP => (PlayerLineupIndexType)slotIndex,
        _ when position == PlayerPosition.DH => PlayerLineupIndexType.DH,
        _ when position is >= PlayerPosition.C and <= PlayerPosition.RF => (PlayerLineupIndexType)(position - PlayerPosition.C),
        >= (int)PlayerLineupIndexType.SUB1 and <= (int)PlayerLineupIndexType.SUB5 => (PlayerLineupIndexType)slotIndex,
        _ => PlayerLineupIndexType.Max,
    });

    /// <summary>
    /// Reads the type from the row that GetData picks, or gives Max if there is no row. The order
    /// of the cases in GetData matters: a slot from SP1 to CP decides first, then the position, and
    /// a substitute's slot only after that. A catcher in slot SUB1 therefore gets C - C = 0, the
    /// catcher's place, and not SUB1.
    /// </summary>
    public static PlayerLineupIndexType GetLineupType(PlayerPosition position, int slotIndex) =>
        GetData(position, slotIndex)?.position ?? PlayerLineupIndexType.Max;
}

/// <summary>The names of the positions, and which of them are for pitchers.</summary>
public sealed partial class PlayerDefineMainPositionTBL : KeyedTable<PlayerDefineMainPositionTBL, PlayerDefineMainPositionData>
{
    PlayerDefineMainPositionTBL() { }

    protected override string Name => "PlayerDefineMainPosition";

    public static PlayerDefineMainPositionData? GetData(PlayerPosition pos)
    {
        if (Inst.dicData.TryGetValue((int)pos, out var data)) return data;
        TableManager.Missing(Inst, "pos", pos);
        return null;
    }

    public static bool IsPitcher(PlayerPosition position) => LineupRules.IsPitcher(position);

    /// <summary>
    /// This is the plain opposite of IsPitcher, so a value that isn't a fielding position also
    /// counts as a batter's unless LineupRules calls it a pitcher's.
    /// </summary>
    public static bool IsBatter(PlayerPosition position) => !IsPitcher(position);
}

public sealed class PlayerDefinePitchGradeTBL : KeyedTable<PlayerDefinePitchGradeTBL, PlayerDefinePitchGradeData>
{
    PlayerDefinePitchGradeTBL() { }

    protected override string KeyWord => "id";

    /// <summary>
    /// The key is not the value, so the rows are scanned. Both ends of a range belong to it, and a
    /// value in a gap gives null.
    /// </summary>
    public static PlayerDefinePitchGradeData? GetDataByValue(int value)
    {
        foreach (var row in Inst.dicData.Values)
            if (row.statMin <= value && value <= row.statMax) return row;
        return null;
    }
}

public sealed partial class PlayerDefinePositionGradeTBL : ListTable<PlayerDefinePositionGradeTBL, PlayerDefinePositionGradeData>
{
    PlayerDefinePositionGradeTBL() { }

    /// <summary>
    /// If ranges overlap, the earliest row in the list wins.
    /// </summary>
    public static PlayerDefinePositionGradeData? GetData(int value) =>
        Inst.lstData.Find(row => row.minValue <= value && value <= row.maxValue);
}
