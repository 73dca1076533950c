/*
 * Declares two data tables that inherit their lookups from generic base classes and supply a key
 * word of their own.
 */
namespace Ballclub;

/// <summary>Whole numbers about the condition of players, in one line.</summary>
public sealed class ConditionCommonDefineTBL : ConstTable<ConditionCommonDefineTBL, ConditionCommonDefineData>
{
    ConditionCommonDefineTBL() { }
    protected override int? CellsBefore => null;
    protected override string KeyWord => "rule";

    /// <summary>
    /// Hides the inherited lookup to return an int. The cast drops any fraction, so 2.9 would
    /// become 2.
    /// </summary>
    public static new int GetData(ConditionCommonDefineData rule) => (int)ConstTable<ConditionCommonDefineTBL, ConditionCommonDefineData>.GetData(rule);
}

public sealed class DefineBattingSpeedTBL : KeyedTable<DefineBattingSpeedTBL, DefineBattingSpeedData>
{
    DefineBattingSpeedTBL() { }
    /// <summary>
    /// The space at the end is part of the key word, so trimming it changes the string.
    /// </summary>
    protected override string KeyWord => "DefineBattingSpeedID ";
}
