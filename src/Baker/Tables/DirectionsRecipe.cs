/*
 * Writes the staged scenes in two passes: first the parts as listed, then the left-handed versions
 * of those whose scene has a twin. Part.Read takes the fixed cells and hands the remaining ones to
 * Mark, which sets the optional fields. The ways must be numbered before either pass, because
 * Write reads them from the parts.
 */
namespace Ballclub.Baker;

/// <summary>The staged scenes of a match, from a list that reads like a shooting script.</summary>
sealed class DirectionsRecipe() : TableRecipe("Directions")
{
    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) => new()
    {
        ["IngameDirectionCondition"] = table =>
        {
            var parts = source.Read<Part>("Directions");
            // A scene's ways are numbered; players who join a way share its number.
            var ways = new Dictionary<IngameDirectionType, int>();
            // A part with a plus keeps the current number of its scene, another one moves it on:
            // chances of 50, + and 50 within one scene give the ways 1, 1 and 2.
            foreach (var part in parts) part.Way = ways[part.Scene] = ways.GetValueOrDefault(part.Scene) + (part.Joins ? 0 : 1);
            foreach (var part in parts) Write(table, part, right: true);
            foreach (var part in parts)
                if (Hand.Other(part.Scene) != null) Write(table, part, right: false);
        },
    };

    static void Write(TableText table, Part part, bool right)
    {
        // A name without a twin is kept, so a left-handed scene can still use a camera that has no
        // hand.
        T Handed<T>(T type) where T : struct, Enum => right ? type : Hand.Other(type) ?? type;
        table.Row(Handed(part.Scene).ToString(), part.Way, 0, part.Camera is { } camera ? Handed(camera).ToString() : "-", (int)part.LooksAt, part.Seconds,
            part.Clear, (int)part.Player, (part.Bare ? DirectionPlayerPartsType.GameEnd : DirectionPlayerPartsType.Default).ToString(), part.Motion, part.Place.ToString(),
            part.Situation, part.Far > 0 ? 1 : 0, part.Far, part.Near > 0 ? 2 : 0, part.Near, 0, 0,
            part.Next is { } next ? Handed(next).ToString() : "-", part.Chance);
    }

    /// <summary>Whom a scene shows, as the match numbers them.</summary>
    enum Who
    {
        nobody = 0, batter = 13, runner = 14, fielder = 15, ball = 99,
        /// <summary>
        /// Names without a number count on from the one before, so right is 109 and next8 is 210.
        /// Write puts these numbers into the table, so a name inserted in between would shift those
        /// after it.
        /// </summary>
        pitcher = 101, catcher, first, second, third, @short, left, centre, right,
        otherPitcher = 201, lastBatter, next1, next2, next3, next4, next5, next6, next7, next8,
    }

    sealed class Part : IRow
    {
        public IngameDirectionType Scene;
        public IngameDirectionType? Next;
        public CameraType? Camera;
        public Who LooksAt, Player;
        public string Motion = "";
        public DirectionSetPositionType Place;
        public int Way, Chance, Far, Near, Situation;
        public float Seconds;
        public bool Joins, Clear, Bare;

        public void Read(ref Cells cells)
        {
            Scene = cells.Enum<IngameDirectionType>();
            var chance = cells.Text().Trim();
            Joins = chance == "+";
            // A joining part has no chance of its own and leaves Chance at 0.
            if (!Joins && !int.TryParse(chance, out Chance)) throw cells.Fault($"'{chance}' stands where a chance or a plus belongs");
            Seconds = cells.Float();
            var camera = cells.Text().Trim();
            // An empty cell leaves Camera null, which Write shows as "-".
            if (camera.Length > 0) Camera = Enum.TryParse(camera, out CameraType type) ? type : throw cells.Fault($"no shot is called '{camera}'");
            LooksAt = cells.Enum<Who>();
            Player = cells.Enum<Who>();
            Motion = cells.Text().Trim();
            Place = cells.Enum<DirectionSetPositionType>();
            while (!cells.IsEmpty) Mark(ref cells);
        }

        void Mark(ref Cells cells)
        {
            var mark = cells.Text().Trim();
            var word = mark.Split(' ');
            // The patterns fix the number of words, so "far 20 m" is refused. A number that cannot
            // be parsed fails its guard and also ends in the fault.
            switch (word)
            {
                case ["clear"]: Clear = true; break;
                case ["bare"]: Bare = true; break;
                case ["then", var scene] when Enum.TryParse(scene, out IngameDirectionType next): Next = next; break;
                case ["far", var metres] when int.TryParse(metres, out Far): break;
                case ["near", var metres] when int.TryParse(metres, out Near): break;
                case ["situation", var id] when int.TryParse(id, out Situation): break;
                default: throw cells.Fault($"'{mark}' is none of clear, bare, then SCENE, far N, near N, situation N");
            }
        }
    }
}
