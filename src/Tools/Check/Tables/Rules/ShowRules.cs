/*
 * Checks the tables that stage a match: directed scenes, cameras, their focus and the commentary.
 * Most of the work is looking up what a row names, in another table, in the animation resources or
 * in code. DirectionRule also follows scenes from one to the next to find loops. Where it has no
 * cameras or animations to compare with, it leaves out that check instead of reporting each row.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using static Ballclub.IngameDirectionType;

namespace Ballclub.Tools;

/// <summary>Staged scenes have existing camera shots, and a chain of scenes comes to an end.</summary>
sealed class DirectionRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        var rows = tables.Lines<IngameDirectionConditionData>().ToList();
        if (rows.Count == 0) yield break;
        // Scenes are looked up by type, and one type may have several rows. A type without rows
        // gives an empty sequence, so IsEndless can ask for it without a test.
        var scenes = rows.ToLookup(static l => l.Row.type);
        var shots = tables.Rows<CameraData>().Select(static shot => shot.type).ToHashSet();
        // Null if the animation isn't found. The comparison with false further down then fails,
        // and no motion is reported.
        var motions = ResourceCaching.FindDirectingAnimation()?.Clips.Select(static clip => clip.Name).ToHashSet();
        var groups = new HashSet<(IngameDirectionType, int)>();
        foreach (var (row, line) in rows)
        {
            // A camType of one character or none counts as naming no shot. Otherwise it must be a
            // name in the enumeration and also have a row in the camera table.
            if (row.camType.Length > 1 && shots.Count > 0 && !(Enum.TryParse<CameraType>(row.camType, out var shot) && shots.Contains(shot)))
                yield return line.Fault(3, $"there is no shot {row.camType}");
            if (row.motion.Length > 0 && motions?.Contains(row.motion) == false)
                yield return line.Fault(9, $"Animator_DIRECTING has no state with the motion {row.motion}; {Fault.Valid(row.motion, motions)}");
            if (row.nextDirection != None && !scenes.Contains(row.nextDirection)) yield return line.Fault(18, $"there is no scene {row.nextDirection}");
            // Add is true only for the first row of a type and link, so a probability of 0 is
            // accepted in later rows. It has to stay on the left: each row must enter its group,
            // whatever its probability.
            if (groups.Add((row.type, row.directionLink)) && row.probability == 0)
                yield return line.Fault(19, "the scene is never drawn: the first row of a group has its weight");
            if (IsEndless(row)) yield return line.Fault(18, $"{row.nextDirection} leads back to {row.type}");
        }

        // Searches all scenes that can follow, not just one path, since each row of a scene may
        // lead elsewhere. With A to B, B to C and C to A, the search from A meets A again and
        // returns true.
        bool IsEndless(IngameDirectionConditionData row)
        {
            var seen = new HashSet<IngameDirectionType>();
            var next = new Queue<IngameDirectionType>([row.nextDirection]);
            while (next.TryDequeue(out var type))
            {
                if (type == row.type) return true;
                // Skipping types already seen ends the search in a loop that doesn't contain the
                // start. If A leads to B and B to itself, only the row of B is reported.
                if (type == None || !seen.Add(type)) continue;
                foreach (var (following, _) in scenes[type]) next.Enqueue(following.nextDirection);
            }
            return false;
        }
    }
}

/// <summary>Cameras are above the grass, and the movements that they name exist.</summary>
sealed class CameraRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        // Home plate is the origin, so the length of the position is the distance to it, and 2 ·
        // distance · tan(fov / 2) is the height in view there. With a fov of 10 degrees, 10 m away
        // shows 1.75 m and is reported, while 11 m shows 1.92 m and passes.
        foreach (var (shot, line) in tables.Lines<CameraData>())
        {
            if (shot.position.Y <= 0) yield return line.Fault(6, "the camera is below the grass");
            // A camera from which the player bats or pitches has to show the whole batter.
            if (shot.type is >= CameraType.Batter_View_01 and <= CameraType.Pitcher_View_04
                && 2 * shot.position.Length() * MathF.Tan(shot.fov / 2 * MathF.PI / 180) is var height && height < 1.8f)
                yield return line.Fault(11, $"at home plate only {height:0.0} m are seen from here");
            if (shot.animationClip is { } name && CameraClip.Find(name) == null) yield return line.Fault(16, $"there is no clip {name} in {CameraClip.File}");
        }
    }
}

/// <summary>The settings for the focus belong to existing shots.</summary>
sealed class FocusRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        // Number and type are compared as a pair, so both must come from the same camera row.
        var shots = tables.Rows<CameraData>().Select(static shot => (shot.no, shot.type)).ToHashSet();
        foreach (var (focus, line) in tables.Lines<CameraData.DOF>())
            if (!shots.Contains((focus.no, focus.type))) yield return line.Fault(0, $"there is no shot {focus.no} of {focus.type}");
    }
}

/// <summary>The commentators have a line for every situation.</summary>
sealed class CommentaryRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        // Only the first row of a situation is kept. Without DistinctBy, a second row of the same
        // type would make ToDictionary throw.
        var situations = tables.Lines<CommentatorData>().DistinctBy(static l => l.Row.Type).ToDictionary(static l => l.Row.Type);
        foreach (var (row, line) in situations.Values)
            if (!row.CommentatorList.Any(static group => group > 0)) yield return line.Fault(3, $"nothing is said at {row.Type}");
        // The rule applies only if both situations have a row. Equal priorities are reported too.
        if (situations.TryGetValue(CommentarySituation.WildPitch, out var wild) && situations.TryGetValue(CommentarySituation.Ball, out var ball)
            && wild.Row.Priority <= ball.Row.Priority)
            yield return wild.Line.Fault(2, "a wild pitch is a ball too: it must cut in on the call of the ball");
    }
}

/// <summary>A line whose case nobody looks at would never be heard.</summary>
sealed class CommentaryCaseRule : RowRule<CommentatorListData>
{
    protected override void Check(CommentatorListData row) =>
        Holds(nameof(row.Func), CommentaryFunc.Conditions.ContainsKey(row.Func), $"CommentaryFunc doesn't say when {row.Func} applies");
}
