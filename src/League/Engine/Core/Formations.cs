using System.Numerics;

namespace Ballclub;

/// <summary>A formation: where the nine fielders stand in a ballpark.</summary>
public sealed class FormationData : IRow
{
    [Unique] public int TID = -1;
    [RefersTo<StadiumData>] public int stadiumTID;
    [Unique(nameof(stadiumTID))] public int groupTID;
    public string mapIcon = "";
    [TextId] public int formNameTID;
    /// <summary>In the order of the positions, from the pitcher to the right fielder.</summary>
    public readonly Vector3[] position = new Vector3[9];
    public int orderNo;
    /// <summary>1: with a runner on first, the first baseman holds him from <see cref="positionFB"/>.</summary>
    public int runner1B;
    public Vector3 positionFB;
    /// <summary>1: with a runner on third, the third baseman holds him from <see cref="positionTB"/>.</summary>
    public int runner3B;
    public Vector3 positionTB;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        stadiumTID = cells.Int();
        groupTID = cells.Int();
        formNameTID = cells.Int();
        mapIcon = cells.Text();
        for (int i = 0; i < position.Length; i++) position[i] = Ground(ref cells);
        orderNo = cells.Int();
        runner1B = cells.Int();
        positionFB = Ground(ref cells);
        runner3B = cells.Int();
        positionTB = Ground(ref cells);
    }

    static Vector3 Ground(ref Cells cells) => new(cells.Float(), 0, cells.Float());
}

/// <summary>The conditions under which the fielders take a formation by themselves. All limits are inclusive.</summary>
public sealed class AutoFormationData : IRow
{
    [CountsUp(1)] public int TID = -1;
    [AtMost(nameof(scoreMax))] public int scoreMin;
    [AtMost(nameof(inningMax))] public int inningMin;
    [AtMost(nameof(outCountMax))] public int outCountMin;
    [AtMost(nameof(strikeCountMax))] public int strikeCountMin;
    [AtMost(nameof(ballCountMax))] public int ballCountMin;
    public int scoreMax, inningMax, outCountMax, strikeCountMax, ballCountMax;
    /// <summary>1 if the row is for runners on exactly these bases.</summary>
    public int runnerEmpty, runner1B, runner2B, runner3B, runner1B2B, runner1B3B, runner2B3B, runnerFull;
    [AtMost(nameof(runner1BSpeedMax))] public int runner1BSpeedMin;
    [AtMost(nameof(runner2BSpeedMax))] public int runner2BSpeedMin;
    [AtMost(nameof(runner3BSpeedMax))] public int runner3BSpeedMin;
    public int runner1BSpeedMax, runner2BSpeedMax, runner3BSpeedMax;
    /// <summary>0: any batter, 1: left-handed batters, 2: the others.</summary>
    [Valid("0..2")] public int HitType;
    [AtMost(nameof(hitterSpeedMax))] public int hitterSpeedMin;
    [AtMost(nameof(hitterPowerMax))] public int hitterPowerMin;
    public int hitterSpeedMax, hitterPowerMax;
    [RefersTo<FormationData>(nameof(FormationData.groupTID))] public int formationGroupTID;
    public bool isAutoIcon;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        formationGroupTID = cells.Int();
        (scoreMin, scoreMax) = (cells.Int(), cells.Int());
        (inningMin, inningMax) = (cells.Int(), cells.Int());
        (outCountMin, outCountMax) = (cells.Int(), cells.Int());
        (strikeCountMin, strikeCountMax) = (cells.Int(), cells.Int());
        (ballCountMin, ballCountMax) = (cells.Int(), cells.Int());
        runnerEmpty = cells.Int();
        runner1B = cells.Int();
        runner2B = cells.Int();
        runner3B = cells.Int();
        runner1B2B = cells.Int();
        runner1B3B = cells.Int();
        runner2B3B = cells.Int();
        runnerFull = cells.Int();
        (runner1BSpeedMin, runner1BSpeedMax) = (cells.Int(), cells.Int());
        (runner2BSpeedMin, runner2BSpeedMax) = (cells.Int(), cells.Int());
        (runner3BSpeedMin, runner3BSpeedMax) = (cells.Int(), cells.Int());
        HitType = cells.Int();
        (hitterSpeedMin, hitterSpeedMax) = (cells.Int(), cells.Int());
        (hitterPowerMin, hitterPowerMax) = (cells.Int(), cells.Int());
        isAutoIcon = cells.Int() != 0;
    }
}
