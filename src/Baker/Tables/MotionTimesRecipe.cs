using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub.Baker;

/// <summary>
/// Tables from which the match knows when a motion catches, throws or touches a base, and where the glove is then. The values
/// come from the motions themselves, so a changed motion is still in time for its ball.
/// </summary>
sealed class MotionTimesRecipe() : TableRecipe("DHitCatchMotionInfo", "DThrowMotionInfo", "DThrowCatchMotionInfo", "DTagCastMotionInfo", "RReachMotionData", "REventMotionData")
{
    MotionLibrary library = null!;

    protected override IEnumerable<string> Sources(string content) =>
        [.. base.Sources(content), "Models/Person.tree", .. ContentFolder.Paths(content, "Motions", "*.motion")];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source)
    {
        library = new MotionLibrary(source.Content);
        return new()
        {
            ["DHitCatchMotionInfo"] = table =>
            {
                foreach (var row in source.Read<Line>("DHitCatchMotionInfo"))
                {
                    var (clip, caught, free) = Times(row, "Catch_", "catch");
                    var glove = PlaceOf(clip, caught, row.Rest[^2] == "1" ? "throw.R" : "catch.L");
                    var stand = Beside(row, glove);
                    // If the motion itself moves the fielder before the catch, he has to begin it that much farther away.
                    // Running motions have a start distance in the table instead.
                    clip.Way(0, caught / clip.Length, out var way, out _);
                    if (row.Rest[2] == "1") way = default;
                    table.Row(row.Key, row.Name, caught, free - caught, clip.Length - caught, row.Rest[..5], way.X, way.Z, stand.X, stand.Y, row.Rest[5..]);
                }
            },
            ["DThrowMotionInfo"] = table =>
            {
                foreach (var row in source.Read<Line>("DThrowMotionInfo"))
                {
                    var (_, released, free) = Times(row, "Throw_", "release");
                    table.Row(row.Key, row.Name, released, free - released, row.Rest);
                }
            },
            ["DThrowCatchMotionInfo"] = table =>
            {
                foreach (var row in source.Read<Line>("DThrowCatchMotionInfo"))
                {
                    var (clip, caught, free) = Times(row, "Receive_", "catch");
                    table.Row(row.Key, row.Name, caught, free - caught, clip.Length - caught, row.Rest);
                }
            },
            ["DTagCastMotionInfo"] = table =>
            {
                foreach (var row in source.Read<Line>("DTagCastMotionInfo"))
                {
                    var (clip, tagged, free) = Times(row, "Tag_", "tag");
                    bool isJudgedAtOnce = row.Rest[0] == "1";
                    table.Row(row.Key, row.Name, tagged, isJudgedAtOnce ? 0 : free - tagged, clip.Length, row.Rest[1..]);
                }
            },
            ["RReachMotionData"] = table =>
            {
                foreach (var row in source.Read<Arrival>("RReachMotionData"))
                {
                    if (row.Clip.Length > 0) (row.Value, row.Motion) = Touch(row);
                    table.Row(row.Name, row.Index, row.Param1, row.Param2, row.Check, row.Value, row.Motion);
                }
            },
            ["REventMotionData"] = table =>
            {
                foreach (var row in source.Read<Line>("REventMotionData"))
                    table.Row(row.Key, row.Name, row.Rest[..^1], float.TryParse(row.Rest[^1], out float time) ? time : Find(row.Rest[^1], row).Length);
            },
        };
    }

    (Clip Clip, float At, float Free) Times(Line row, string family, string moment)
    {
        var clip = Find(family + row.Name, row);
        float at = clip.TimeOf(moment) ?? throw row.Fault($"{clip.Name} has no event '{moment}'");
        return (clip, at, clip.TimeOf("free") ?? clip.Length);
    }

    Clip Find(string name, Line row)
    {
        var clip = library.Clips.GetValueOrDefault(name);
        // A mistake in the motions has to be mended there, not in the table that names them.
        if (library.Faults is [var fault, ..]) throw new TableFault(fault.File, fault.Line, fault.Column, fault.Text);
        return clip ?? throw row.Fault($"no motion '{name}'");
    }

    /// <summary>
    /// A slide starts at the distance that it covers. As the runner arrives at full speed, he touches the base before the slide is over.
    /// </summary>
    (float Metres, float Seconds) Touch(Arrival row)
    {
        var clip = Find(row.Clip, row);
        float at = clip.TimeOf("base") ?? throw row.Fault($"{clip.Name} has no event 'base'");
        clip.Way(0, at / clip.Length, out var gone, out _);
        var ahead = gone.Unit();
        return (gone.Length() + new[] { "hand.R", "hand.L", "foot.R", "foot.L" }.Max(bone => Vector3.Dot(PlaceOf(clip, at, bone), ahead)), clip.TimeOf("touch") ?? at);
    }

    /// <summary>
    /// Where the fielder ends up, relative to the ball: first to the right, as seen from home plate, then along his way. If he
    /// comes to the ball in one go and has turned towards home by then, he must also be that far behind the ball. Without a
    /// turn he still looks ahead. In all other motions he comes to the ball at an angle.
    /// </summary>
    static Vector2 Beside(Line row, Vector3 glove)
    {
        int side = row.Name.EndsWith("Forehand", StringComparison.Ordinal) ? -1 : row.Name.EndsWith("Backhand", StringComparison.Ordinal) ? 1 : 0;
        bool isInOneGo = row.Rest[1] == "1", turns = row.Rest[3] != "0";
        if (!isInOneGo || !turns && side == 0) return new(glove.X - side * glove.Z / 2, -glove.Z);
        return turns ? new(glove.X + side * glove.Z, MathF.Abs(side) * glove.Z) : new(side * glove.Z, 0);
    }

    /// <summary>The position of a bone relative to the root, in metres.</summary>
    Vector3 PlaceOf(Clip clip, float time, string bone)
    {
        var pose = new Pose();
        clip.Sample(time / clip.Length, pose);
        var solver = new BodySolver(library.Skeleton);
        solver.Solve(pose);
        return solver.At[library.Skeleton[bone]];
    }

    /// <summary>Key and name of a motion, then the columns that don't follow from the motion itself.</summary>
    class Line : IRow
    {
        string file = "";
        int line;
        public int Key;
        public string Name = "";
        public string[] Rest = [];

        public virtual void Read(ref Cells cells)
        {
            (file, line) = (cells.File, cells.Line);
            Key = cells.Int();
            Name = cells.Text();
            var rest = new List<string>();
            while (!cells.IsEmpty) rest.Add(cells.Text());
            Rest = [.. rest];
        }

        protected void Stand(in Cells cells) => (file, line) = (cells.File, cells.Line);
        public TableFault Fault(string text) => new(file, line, 2, text);
    }

    sealed class Arrival : Line
    {
        public int Index, Param1, Param2;
        public string Check = "", Clip = "";
        public float Value, Motion;

        public override void Read(ref Cells cells)
        {
            Stand(cells);
            Name = cells.Text();
            Index = cells.Int();
            Param1 = cells.Int();
            Param2 = cells.Int();
            Check = cells.Text();
            if (cells.Text() is var clip && !float.TryParse(clip, out Value)) Clip = clip;
            else Motion = cells.Float();
        }
    }
}
