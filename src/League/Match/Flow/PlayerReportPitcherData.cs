namespace Ballclub;

/// <summary>Where a pitcher likes to throw, and which pitches. The computer's pitchers decide by this.</summary>
public sealed class PlayerReportPitcherData : IKeyedRow
{
    [Unique, RefersTo<PlayerData>] public int reportPitcherTID;
    /// <summary>By place: 1 to 9 inside the strike zone, 10 to 13 outside its corners.</summary>
    [Valid("0..")] public readonly int[] courseWeight = new int[14];
    /// <summary>By place in his repertoire.</summary>
    [Valid("0..")] public int[] pitchWeight = [];

    public int Key => reportPitcherTID;

    public void Read(ref Cells cells)
    {
        reportPitcherTID = cells.Int();
        for (int course = 1; course < courseWeight.Length; course++) courseWeight[course] = cells.Int();
        pitchWeight = cells.Ints(8);
    }
}
