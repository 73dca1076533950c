namespace Ballclub;

/// <summary>Percent that a gap between pitcher and batter is worth; a line for each point of the gap.</summary>
public sealed class CorrectionStatVSData : IRow
{
    [Rises(OrStays = true)] public float percent;

    public void Read(ref Cells cells) => percent = cells.Float();
}
