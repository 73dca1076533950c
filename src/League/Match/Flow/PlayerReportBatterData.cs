namespace Ballclub;

/// <summary>Where a batter waits for the ball, as the computer's pitchers and batters see him.</summary>
public sealed class PlayerReportBatterData : IKeyedRow
{
    [Unique, RefersTo<PlayerData>, EachOf<PlayerData>] public int reportBatterTID;
    /// <summary>By course, 1 to 9 in the strike zone, 10 to 13 off its corners; multiplies his chance to guess right.</summary>
    [Valid("1..3")] public readonly int[] courseAVG = new int[14];
    [Valid("0..100")] public int[] hitWeight = [];

    public int Key => reportBatterTID;

    public void Read(ref Cells cells)
    {
        reportBatterTID = cells.Int();
        for (int course = 1; course < courseAVG.Length; course++) courseAVG[course] = cells.Int();
        hitWeight = cells.Ints(8);
    }
}
