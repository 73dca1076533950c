namespace Ballclub;

/// <summary>
/// The advantage in percent that results from a difference between pitcher and batter. There is one row for each point of the difference.
/// </summary>
public sealed class CorrectionStatVSData : IRow
{
    [Rises(OrStays = true)] public float percent;

    public void Read(ref Cells cells) => percent = cells.Float();
}
