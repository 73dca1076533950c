namespace Ballclub;

/// <summary>Points for a value from a lower limit up to, but not including, an upper one.</summary>
public sealed record FloatRecordPoint(float minValue, float maxValue, int point)
{
    public bool IsRange(float value) => minValue <= value && value < maxValue;
}

/// <summary>Points for a value between two limits, both included.</summary>
public sealed record Int32RecordPoint(int minValue, int maxValue, int point)
{
    public bool IsRange(int value) => minValue <= value && value <= maxValue;
}

public sealed class FloatRecordPointList
{
    readonly List<FloatRecordPoint> lstPoint = [];
    public int Count => lstPoint.Count;
    public void Add(FloatRecordPoint point) => lstPoint.Add(point);
    public void Clear() => lstPoint.Clear();
    public int GetPoint(float value) => lstPoint.Find(p => p.IsRange(value))?.point ?? 0;
}

public sealed class Int32RecordPointList
{
    readonly List<Int32RecordPoint> lstPoint = [];
    public int Count => lstPoint.Count;
    public void Add(Int32RecordPoint point) => lstPoint.Add(point);
    public void Clear() => lstPoint.Clear();
    public int GetPoint(int value) => lstPoint.Find(p => p.IsRange(value))?.point ?? 0;
}
