/*
 * Keeps the pitcher's rows: pitch speed, control, stamina and mental rows are found by key, and
 * arrow counts form a plain list. The keyed classes add a KeyWord and take the rest from
 * KeyedTable.
 */
namespace Ballclub;

public sealed class PitcherPitchSpeedTBL : KeyedTable<PitcherPitchSpeedTBL, PitcherPitchSpeedData>
{
    PitcherPitchSpeedTBL() { }
    protected override string KeyWord => "PitcherPitchSpeedID ";
}

public sealed class PitcherDefineControlTBL : KeyedTable<PitcherDefineControlTBL, PitcherDefineControlData>
{
    PitcherDefineControlTBL() { }
    protected override string KeyWord => "controlStat";
}

/// <summary>A row for each percent of stamina that is left.</summary>
public sealed class PitcherDefineHPTBL : KeyedTable<PitcherDefineHPTBL, PitcherDefineHPData>
{
    PitcherDefineHPTBL() { }
    protected override string KeyWord => "hpPer";
    /// <summary>
    /// Differs from the class name in its first letter, which matters wherever names are compared
    /// by case.
    /// </summary>
    protected override string Name => "pitcherDefineHPTBL";
}

public sealed class PitcherDefineMentalTBL : KeyedTable<PitcherDefineMentalTBL, PitcherDefineMentalData>
{
    PitcherDefineMentalTBL() { }
    protected override string KeyWord => "mentalStat";
}

public sealed partial class PitcherDefineArrowCountTBL : ListTable<PitcherDefineArrowCountTBL, PitcherDefineArrowCountData>
{
    PitcherDefineArrowCountTBL() { }
}
