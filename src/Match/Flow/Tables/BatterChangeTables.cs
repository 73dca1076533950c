namespace Ballclub;

/// <summary>The points for a pinch hitter, by reason.</summary>
public sealed class AiBatterChangeTBL : ListTable<AiBatterChangeTBL, AiBatterChangeTBL.PointData>
{
    [Remarks, Rows((int)AIBatterChangePointType.Max), LineNames(typeof(AIBatterChangePointType))]
    public sealed class PointData : IRow
    {
        public float fPoint;

        public void Read(ref Cells cells)
        {
            cells.Skip();
            fPoint = cells.Float();
        }
    }

    AiBatterChangeTBL() { }

    /// <summary>The weights only make sense together, so a file with too many or too few lines isn't loaded.</summary>
    public override bool Initialize()
    {
        if (base.Initialize() && lstData.Count == (int)AIBatterChangePointType.Max) return true;
        Destroy();
        return false;
    }

    public static float GetData(AIBatterChangePointType type)
    {
        if ((int)type < Inst.lstData.Count) return Inst.lstData[(int)type].fPoint;
        TableManager.NotFound(Inst, "rule", type);
        return 0;
    }
}

/// <summary>The chance of a pinch hitter, by the number of points.</summary>
public sealed class AiBatterChangeDefineTBL : ListTable<AiBatterChangeDefineTBL, AiBatterChangeDefineTBL.PointData>
{
    public sealed class PointData : IRow
    {
        [Band(nameof(pointMax), -1000, 10000, Open = true)] public int pointMin;
        public int pointMax;
        [Valid("0..100")] public int nPercent;

        public void Read(ref Cells cells)
        {
            pointMin = cells.Int();
            pointMax = cells.Int();
            nPercent = cells.Int();
        }
    }

    AiBatterChangeDefineTBL() { }

    public static int GetData(int points)
    {
        foreach (var row in Inst.lstData)
            if (row.pointMin <= points && points < row.pointMax) return row.nPercent;
        return 0;
    }
}

/// <summary>Who may bat for whom, by inning.</summary>
public sealed class AIBatterChangeConditionTBL : InningTable<AIBatterChangeConditionTBL, AIBatterChangeConditionTBL.Condition>
{
    public sealed class Condition : ScoreCondition
    {
        /// <summary>0 top, 1 bottom.</summary>
        [Valid("0 1")] public int nInningType;
        /// <summary>If above 0, the new batter must know the position, or must bat from the better side against this pitcher.</summary>
        public int nSamePos, nDiffHand;
        /// <summary>If above 0, his contact and his power must be better by this much.</summary>
        public int[] nStatGap = [];

        public bool IsOk(int margin, int inningType) => nInningType == inningType && IsOk(margin);

        protected override void ReadOwn(ref Cells cells)
        {
            nInningType = cells.Int();
            nSamePos = cells.Int();
            nDiffHand = cells.Int();
            nStatGap = cells.Ints(2);
        }
    }

    AIBatterChangeConditionTBL() { }
}
