using System.Numerics;

namespace Ballclub;

/// <summary>Where a path runs. Runners only use the rows of <see cref="OutField"/>.</summary>
public enum runPathType { Infield, Infield2OutField, OutField, total }

/// <summary>
/// How far a runner's path curves out between two bases. Angles are in degrees to the left of the straight line, distances in
/// metres from its start. Each runner gets a path between Min and Max.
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

    // --- The path itself, which is calculated during the play

    /// <summary>The control point of the curve (a quadratic Bézier curve), and its start.</summary>
    public Vector3 bezierCurvePos, startCurvePos;
    public float totalDist, linearMoveTime, reachTime;
    /// <summary>The lengths of the curve's sections, which are equal steps of its parameter.</summary>
    public List<float> curveSectionList { get; } = new(16);

    public Vector3 PointAt(float p) => (1 - p) * (1 - p) * startCurvePos + 2 * p * (1 - p) * bezierCurvePos + p * p * endPos;

    /// <summary>Copies a row. The sections of the curve have to be calculated again.</summary>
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
