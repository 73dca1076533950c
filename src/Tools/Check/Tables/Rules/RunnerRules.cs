using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>
/// For each base at which a runner may have started, there is a path from each base to the next. Paths begin and end on the bases.
/// </summary>
sealed class RunPathRule : ITableRule
{
    static readonly Vector3[] bases = [default, new(19.1f, 0, 19.4f), new(0, 0, 38.5f), new(-19.1f, 0, 19.4f)];

    public IEnumerable<Fault> Check(TableBook tables)
    {
        var paths = tables.Lines<RunPathData>().Where(static l => l.Row.type == runPathType.OutField).ToList();
        if (paths.Count == 0) yield break;
        for (int from = 0; from < bases.Length; from++)
            for (int start = from; start < bases.Length; start++)
                if (paths.Count(l => l.Row.stdBase == from && l.Row.sectionStartBase == start) != 1)
                    yield return paths[^1].Line.Fault(1, $"a runner from base {from} needs exactly one path from base {start} on");
        foreach (var (path, line) in paths)
        {
            if (Away(path.startPos, path.sectionStartBase)) yield return line.Fault(3, $"the path doesn't start on base {path.sectionStartBase}");
            if (Away(path.endPos, path.sectionStartBase + 1)) yield return line.Fault(6, $"the path doesn't end on base {(path.sectionStartBase + 1) % bases.Length}");
        }

        static bool Away(Vector3 place, int number) => Vector3.Distance(place, bases[number % bases.Length]) > 0.5f;
    }
}

/// <summary>Each motion for reaching a base has the right number. Motions of runners who walk begin at a distance from the base.</summary>
sealed class RunnerMotionRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        foreach (var (motion, line) in tables.Lines<RReachMotionData>())
        {
            if (motion.param2 != (int)motion.motionName) yield return line.Fault(3, $"{motion.motionName} has the number {(int)motion.motionName}");
            if (motion is { motionName: RReachMotion.Base2CeremonyStand or RReachMotion.HomeBasePointing, actCheckType: not REACH_ACT_CHECK_TYPE.DISTANCE })
                yield return line.Fault(4, "this runner walks: his motion starts at a distance");
        }
    }
}
