namespace Ballclub;

public sealed class DefaultCommonTBL : RuleTable<DefaultCommonTBL, DefaultCommonData>
{
    DefaultCommonTBL() { }
}

public sealed class DefaultBatterTBL : RuleTable<DefaultBatterTBL, DefaultBatterData>
{
    DefaultBatterTBL() { }
}

public sealed class AddBatterTBL : RuleTable<AddBatterTBL, AddBatterData>
{
    AddBatterTBL() { }
}

public sealed class DefaultPitcherTBL : RuleTable<DefaultPitcherTBL, DefaultPitcherData>
{
    DefaultPitcherTBL() { }
}

public sealed class AddPitcherTBL : RuleTable<AddPitcherTBL, AddPitcherData>
{
    AddPitcherTBL() { }
}

public sealed class OverStatValueTBL : RuleTable<OverStatValueTBL, OverStatValueData>
{
    OverStatValueTBL() { }
}

public sealed class ConditionBuffTBL : RuleTable<ConditionBuffTBL, ConditionBuffData>
{
    ConditionBuffTBL() { }
}

public sealed class CorrectionStatValueTBL : RuleTable<CorrectionStatValueTBL, CorrectionStatValueData>
{
    CorrectionStatValueTBL() { }
}

public sealed class CorrectionScoreConfirmTBL : RuleTable<CorrectionScoreConfirmTBL, CorrectionScoreConfirmData>
{
    CorrectionScoreConfirmTBL() { }
}

public sealed class IngameCommonTBL : RuleTable<IngameCommonTBL, IngameCommonData>
{
    IngameCommonTBL() { }
}

/// <summary>How fast time runs in the states of a match.</summary>
public sealed class GameSpeedTBL : ConstTable<GameSpeedTBL, GameSpeedType>
{
    GameSpeedTBL() { }
    protected override int? CellsBefore => null;
}

/// <summary>
/// By how many percent a chance changes if the pitcher is better than the batter. There is a line for each point of
/// difference between the limits in <see cref="CorrectionStatValueTBL"/>.
/// </summary>
public sealed class CorrectionStatVSTBL : ListTable<CorrectionStatVSTBL, CorrectionStatVSData>
{
    CorrectionStatVSTBL() { }
    protected override string FileName => "CorrectionStatVs";

    public static float GetData(int rule)
    {
        if ((uint)rule < (uint)Inst.lstData.Count) return Inst.lstData[rule].percent;
        TableManager.NotFound(Inst, "rule", rule);
        return 0;
    }
}
