namespace Ballclub;

public sealed class AIBatterChangeConstTBL : ListTable<AIBatterChangeConstTBL, AIBatterChangeData>
{
    AIBatterChangeConstTBL() { }
}

public sealed class AIDefenseChangeConstTBL : ListTable<AIDefenseChangeConstTBL, AIDefenseChangeData>
{
    AIDefenseChangeConstTBL() { }
}

public sealed class AIRunnerChangeConstTBL : ListTable<AIRunnerChangeConstTBL, AIRunnerChangeData>
{
    AIRunnerChangeConstTBL() { }
}

public sealed class AIPlayerChangeConstTBL : ListTable<AIPlayerChangeConstTBL, AIPlayerChangeData>
{
    AIPlayerChangeConstTBL() { }
}

/// <summary>A faulty line ends this table without a word; the rows above it stay.</summary>
public sealed class AIPlayerChangeInduceTBL : ListTable<AIPlayerChangeInduceTBL, AIPlayerChangeInduceData>
{
    AIPlayerChangeInduceTBL() { }

    public override bool Initialize()
    {
        try { return base.Initialize(); }
        catch (TableFault) { return true; }
    }

    /// <summary>Whether the bench has something to say about the pitcher, and what.</summary>
    public static bool Check_Condition(Match.Player? pitcher, int inning, int situation, out int stringNo)
    {
        stringNo = 0;
        if (pitcher?.pitcherRec is not { } record) return false;
        foreach (var row in Inst.lstData)
        {
            if (row.position != (int)pitcher.position || row.inning >= 0 && row.inning != inning || row.lostPoint >= 0 && record.GetRecord(PitcherRecord.Type.ER) < row.lostPoint) continue;
            if (row.situation != -1 && row.situation != situation || row.minStamina >= 0 && row.minStamina < pitcher.remainStaminaRate) continue;
            stringNo = row.stringNo;
            return true;
        }
        return false;
    }
}
