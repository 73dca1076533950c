namespace Ballclub;

/// <summary>Where a batter likes the ball. The computer's pitchers and batters decide by this.</summary>
public sealed class PlayerReportBatterData : IKeyedRow
{
    [Unique, RefersTo<PlayerData>, EachOf<PlayerData>] public int reportBatterTID;
    /// <summary>
    /// A factor for his chance to guess the pitch, by its place: 1 to 9 inside the strike zone, 10 to 13 outside its corners.
    /// </summary>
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
