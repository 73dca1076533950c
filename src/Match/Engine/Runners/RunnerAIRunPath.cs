using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>A runner's own ways round the bases. They come from the table and are adapted to how wide and how fast he runs.</summary>
public sealed class RunnerAIRunPath
{
    /// <param name="row">The unchanged row of the table. Each start shortens the way from this row; otherwise it would get
    /// shorter from play to play.</param>
    sealed class Section(RunPathData row)
    {
        public readonly RunPathData row = row;
        public RunPathData path = row;
        public bool isBuilt;
    }

    readonly List<Section> sections = [];
    readonly Reused<RunPathData> ways = new(12);
    public float runSpeed { get; private set; }
    float curveBlend, linearBlend;

    /// <param name="curveBlend">How wide he runs the bend, from 0 to 1. <paramref name="linearBlend"/> is the same
    /// for the way to the bend.</param>
    public void Initialize(float curveBlend, float linearBlend, float runSpeed)
    {
        (this.curveBlend, this.linearBlend) = (curveBlend, linearBlend);
        ways.FreeAll();
        if (sections.Count == 0)
            foreach (var bases in RunPathTBL.GetHashData().Values)
                foreach (var rows in bases.Values)
                    foreach (var row in rows) sections.Add(new Section(row));
        foreach (var section in sections) section.path = section.row;
        SetRunSpeed(runSpeed);
    }

    public void SetRunSpeed(float speed)
    {
        runSpeed = speed;
        foreach (var section in sections) section.isBuilt = false;
    }

    Section? Find(runPathType type, MBaseType stdBase, MBaseType sectionStartBase)
    {
        foreach (var section in sections)
            if (section.row.type == type && section.row.stdBase == (int)stdBase && section.row.sectionStartBase == (int)sectionStartBase) return section;
        return null;
    }

    /// <summary>The way from a base to the next for someone who stood on <paramref name="stdBase"/> when the play began.</summary>
    public RunPathData? GetPath(runPathType type, MBaseType stdBase, MBaseType sectionStartBase)
    {
        if (Find(type, stdBase, sectionStartBase) is not { } section) return null;
        // PERF: most plays need no bend at all, so a section is calculated when it is first needed.
        if (!section.isBuilt) (section.path, section.isBuilt) = (Build_Path(section.path), true);
        return section.path;
    }

    /// <summary>Sets the start of a section for a runner with a lead.</summary>
    public void SetStartPos(Vector3 start, MBaseType stdBase, MBaseType sectionStartBase)
    {
        if (Find(runPathType.OutField, stdBase, sectionStartBase) is not { } section) return;
        section.path = ways.Take().CopyFrom(section.path);
        section.path.startPos = start;
        section.isBuilt = false;
    }

    /// <summary>
    /// Shortens a section after the runner's first steps have covered a part of it. It then starts with
    /// the bend, and the bend is closer.
    /// </summary>
    public void ApplyAccelDist(Vector3 start, float distance, MBaseType stdBase, MBaseType sectionStartBase)
    {
        if (Find(runPathType.OutField, stdBase, sectionStartBase) is not { } section) return;
        var path = ways.Take().CopyFrom(section.row);
        path.curveDistMin = Nearer(path.curveDistMin);
        path.curveDistMax = Nearer(path.curveDistMax);
        path.linearDistMin = path.linearDistMax = 0;
        path.startPos = start;
        (section.path, section.isBuilt) = (path, false);

        float Nearer(float value) => value > 0 ? MathF.Max(0, value - distance) : MathF.Min(0, value + distance);
    }

    RunPathData Build_Path(RunPathData row)
    {
        var path = ways.Take().CopyFrom(row);
        path.bezierCurvePos = Mark(row, row.curveAngleMin, row.curveAngleMax, row.curveDistMin, row.curveDistMax, curveBlend);
        path.startCurvePos = row.linearDistMin == 0 && row.linearDistMax == 0 ? row.startPos
            : Mark(row, row.linearAngleMin, row.linearAngleMax, row.linearDistMin, row.linearDistMax, linearBlend);
        path.totalDist = Vector3.Distance(path.startPos, path.startCurvePos);
        path.linearMoveTime = path.totalDist / runSpeed;

        int steps = (int)OffenseConstTBL.GetData(OffenseConst.DefaultBezierSectionCount);
        var from = path.startCurvePos;
        for (int i = 1; i <= steps; i++)
        {
            var to = path.PointAt((float)i / steps);
            path.curveSectionList.Add(Vector3.Distance(from, to));
            path.totalDist += path.curveSectionList[^1];
            from = to;
        }
        path.reachTime = path.totalDist / runSpeed;
        return path;
    }

    static Vector3 Mark(RunPathData row, float angleMin, float angleMax, float distMin, float distMax, float blend) =>
        CalculateUtility.CalcCurveMarkPoint(row.startPos, row.endPos, angleMin + (angleMax - angleMin) * blend, distMin + (distMax - distMin) * blend);
}
