using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

// For a tool that shows a runner's way.
public abstract partial class RMovePath
{
    public float endTime => startTime + reachTime;

    /// <summary>Makes him start earlier.</summary>
    public void SetTimeToPosition(float time) => startTime -= time;
}

public sealed partial class RLinearMovePath
{
    public override string ToString() => $"Linear Path Start Time : {startTime}, End Time {endTime}, Start Position : {startPos}, End Position : {endPos}";
}

public sealed partial class RCurveMovePath
{
    const int DrawnSteps = 16;
    /// <summary>Colours for the bases where runners started.</summary>
    static readonly Colour[] inks = [Colour.Black, new(0, 0, 1), new(1, 0, 0), new(0, 1, 1)];

    IReadOnlyList<RunPathData> forecastPath = [];

    /// <summary>All sections of his way round the bases.</summary>
    public void SetForecastPath(IReadOnlyList<RunPathData> sections) => forecastPath = sections;

    /// <summary>Puts him on this section from a time on.</summary>
    public void SetPath(RunPathData path, bool forcePlay, float startTime) =>
        Setup(new RMoveInfo().Setup(RMoveType.Curve, MBaseType.Base1 + path.sectionStartBase, path.startPos, path.endPos, startTime, path.reachTime, true), path);

    public void ResetAll() => (moveEnd, section, forecastPath) = (false, new(), []);

    /// <summary>
    /// Puts him where he is <paramref name="time"/> seconds after the start of the first section. Beyond the
    /// last one, he stays on his section.
    /// </summary>
    public void SetTimeToPosition2AllSection(float time)
    {
        if (time < 0) return;
        foreach (var one in forecastPath)
        {
            if (time < one.reachTime)
            {
                SetPath(one, false, 0);
                GetPathPos(time);
                return;
            }
            time -= one.reachTime;
        }
    }

    /// <summary>Lines for a debug view: all sections of his way, and on top of them the one on which he is.</summary>
    public IEnumerable<(Vector3[] Way, Colour Ink)> OnGizmos()
    {
        foreach (var one in forecastPath.Append(section))
        {
            bool isHis = one == section;
            var ink = inks[Math.Clamp(section.stdBase, 0, inks.Length - 1)];
            if (one.startPos != one.startCurvePos) yield return ([one.startPos, one.startCurvePos], isHis ? Colour.White : ink);
            yield return ([.. Enumerable.Range(0, DrawnSteps + 1).Select(i => one.PointAt((float)i / DrawnSteps))], isHis ? new Colour(1, 1, 0) : ink);
        }
    }

    /// <summary>Lines of text to show beside them.</summary>
    public string[] OnGUI() =>
    [
        $"totalDist\t\t: {section.totalDist}", $"direction\t\t: {section.sectionStartBase} - {section.sectionStartBase + 1}",
        $"reachTime\t\t: {section.reachTime}", $"linear_moveTime\t: {section.linearMoveTime}",
    ];

    public override string ToString() => $"Curve Path Start Time : {startTime}, End Time : {endTime}, Start Pos : {startPos}, End Position : {endPos}";
}
