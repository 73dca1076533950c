namespace Ballclub;

/// <summary>The points for a new pitcher, by reason. They are different for starters, relievers and closers.</summary>
public sealed class AiPitcherChangeTBL : ListTable<AiPitcherChangeTBL, AiPitcherChangeTBL.PointData>
{
    [Remarks, Rows((int)AIPitcherChangePointType.Max), LineNames(typeof(AIPitcherChangePointType))]
    public sealed class PointData : IRow
    {
        /// <summary>Weight for a starter, a reliever and a closer.</summary>
        public float[] fPoint = [];

        public void Read(ref Cells cells)
        {
            cells.Skip();
            fPoint = cells.Floats(3);
        }
    }

    AiPitcherChangeTBL() { }

    /// <summary>The weights only make sense together, so a file with too many or too few lines isn't loaded.</summary>
    public override bool Initialize()
    {
        if (base.Initialize() && lstData.Count == (int)AIPitcherChangePointType.Max) return true;
        Destroy();
        return false;
    }

    public static float GetData(AIPitcherChangePointType type, PlayerPosition position)
    {
        if ((int)type >= Inst.lstData.Count)
        {
            TableManager.NotFound(Inst, "rule", type);
            return 0;
        }
        return position is PlayerPosition.SP or PlayerPosition.RP or PlayerPosition.CP
            ? Inst.lstData[(int)type].fPoint[position - PlayerPosition.SP] : 0;
    }
}

/// <summary>The chance of a new pitcher, by the number of points.</summary>
public sealed class AiPitcherChangeDefineTBL : ListTable<AiPitcherChangeDefineTBL, AiPitcherChangeDefineTBL.PointData>
{
    public sealed class PointData : IRow
    {
        [Band(nameof(pointMax), -1000, 10000, Open = true)] public int pointMin;
        public int pointMax;
        /// <summary>Percent for a starter, a reliever and a closer.</summary>
        [Valid("0..100")] public int[] nPercent = [];

        public int getPoint(PlayerPosition position) =>
            position is PlayerPosition.SP or PlayerPosition.RP or PlayerPosition.CP ? nPercent[position - PlayerPosition.SP] : 0;

        public void Read(ref Cells cells)
        {
            pointMin = cells.Int();
            pointMax = cells.Int();
            nPercent = cells.Ints(3);
        }
    }

    AiPitcherChangeDefineTBL() { }

    public static int GetData(int points, PlayerPosition position)
    {
        foreach (var row in Inst.lstData)
            if (row.pointMin <= points && points < row.pointMax) return row.getPoint(position);
        return 0;
    }
}

/// <summary>Which reliever comes in, by inning. Inning 0 is for all cases that no other row fits.</summary>
public sealed class AiPitcherChangeConditionTBL : InningTable<AiPitcherChangeConditionTBL, AiPitcherChangeConditionTBL.Condition>
{
    public sealed class Condition : ScoreCondition
    {
        /// <summary>Indexes among the pitchers, from 0 to 11, in the order in which they are tried.</summary>
        [Valid("0..11")] public int[] pitcherIndex = [];

        protected override void ReadOwn(ref Cells cells) => pitcherIndex = cells.Ints(7);
    }

    AiPitcherChangeConditionTBL() { }
    protected override string FileName => "AIPitcherChangeCondition";
}
