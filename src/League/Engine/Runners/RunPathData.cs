using System.Numerics;

namespace Ballclub;

/// <summary>Where a path lies. Runners look up <see cref="OutField"/> only.</summary>
public enum runPathType { Infield, Infield2OutField, OutField, total }

/// <summary>
/// How far a runner swings out between two bases. Angles are degrees to the left of the straight way, distances metres
/// from its start; each runner's path lies somewhere between Min and Max.
/// </summary>
public sealed class RunPathData : IRow
{
    [Valid("0..2")] public runPathType type;
    /// <summary>The base where the runner stood when the play began.</summary>
    public int stdBase;
    public int sectionStartBase;
    public Vector3 startPos, endPos;
    public float curveAngleMin, curveDistMin, linearDistMin, linearAngleMin;
    public float curveAngleMax, curveDistMax, linearDistMax, linearAngleMax;

    public void Read(ref Cells cells)
    {
        type = (runPathType)cells.Int();
        stdBase = cells.Int();
        sectionStartBase = cells.Int();
        startPos = new(cells.Float(), cells.Float(), cells.Float());
        endPos = new(cells.Float(), cells.Float(), cells.Float());
        curveAngleMin = cells.Float();
        curveDistMin = cells.Float();
        linearAngleMin = cells.Float();
        linearDistMin = cells.Float();
        curveAngleMax = cells.Float();
        curveDistMax = cells.Float();
        linearAngleMax = cells.Float();
        linearDistMax = cells.Float();
    }

    // --- The way itself, which the play works out

    /// <summary>The mark that the bend leans to, and where the bend begins.</summary>
    public Vector3 bezierCurvePos, startCurvePos;
    public float totalDist, linearMoveTime, reachTime;
    /// <summary>Lengths of the bend's equal steps.</summary>
    public List<float> curveSectionList { get; } = new(16);

    public Vector3 PointAt(float p) => (1 - p) * (1 - p) * startCurvePos + 2 * p * (1 - p) * bezierCurvePos + p * p * endPos;

    /// <summary>Becomes the same section, with its bend not worked out yet.</summary>
    public RunPathData CopyFrom(RunPathData row)
    {
        (type, stdBase, sectionStartBase, startPos, endPos) = (row.type, row.stdBase, row.sectionStartBase, row.startPos, row.endPos);
        (curveAngleMin, curveDistMin, linearAngleMin, linearDistMin) = (row.curveAngleMin, row.curveDistMin, row.linearAngleMin, row.linearDistMin);
        (curveAngleMax, curveDistMax, linearAngleMax, linearDistMax) = (row.curveAngleMax, row.curveDistMax, row.linearAngleMax, row.linearDistMax);
        (bezierCurvePos, startCurvePos, totalDist, linearMoveTime, reachTime) = (row.bezierCurvePos, row.startCurvePos, row.totalDist, row.linearMoveTime, row.reachTime);
        curveSectionList.Clear();
        return this;
    }
}
