using System.Numerics;

namespace Ballclub.Baker;

/// <summary>
/// The fielders' places in every ballpark. A formation is defined once, for a fence at 100 metres down the lines and 122 in
/// centre field. In larger ballparks, the outfielders stand deeper.
/// </summary>
sealed class FormationsRecipe() : TableRecipe("Formations")
{
    const string Parks = "Tables/Stadium.csv";
    const float Line = 100, Centre = 122;

    /// <summary>
    /// The outfielders only follow a deeper fence by this share of the distance, since most flies still drop in front of them.
    /// </summary>
    const float Share = 0.6f;

    protected override IEnumerable<string> Sources(string content) => [.. base.Sources(content), Parks, .. ParkWall.Sources(content)];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) => new()
    {
        ["DefenseFormation"] = table =>
        {
            var formations = source.Read<Formation>("Formations");
            var walls = ParkWall.All(source.Content);
            foreach (var park in source.ReadFile<StadiumData>(Parks))
                foreach (var formation in formations) Write(table, formation, park, walls[park.resource]);
        },
    };

    static void Write(TableText table, Formation formation, StadiumData park, ParkWall wall)
    {
        float[] depth = [wall.Distance(new(-1, 1)) / Line, wall.Distance(Vector2.UnitY) / Centre, wall.Distance(Vector2.One) / Line];
        var places = formation.Places.Select((place, i) => i < 6 ? place : place * (1 + (depth[i - 6] - 1) * Share));
        table.Row(park.TID % 1000 * 100 + formation.Group, park.TID, formation.Group, formation.Name, formation.Icon,
            places.SelectMany(Cells), formation.Group, formation.HoldsFirst, Cells(Formation.AtFirst), Formation.HoldsThird, Cells(Formation.AtThird));
    }

    static float[] Cells(Vector2 place) => [place.X, place.Y];

    sealed class Formation : IKeyedRow
    {
        /// <summary>
        /// Beside the base, where a corner infielder waits for a pick-off: on its inner side, out of the runner's way back.
        /// </summary>
        public static readonly Vector2 AtFirst = new(18.35f, 18.95f), AtThird = new(-18, 19.9f);

        /// <summary>In no formation does the third baseman stay at the bag with a runner there.</summary>
        public const bool HoldsThird = false;

        public int Group, Name;
        public string Icon = "";
        public bool HoldsFirst;
        /// <summary>From the pitcher to the right fielder, metres towards first base and towards second.</summary>
        public readonly Vector2[] Places = new Vector2[9];

        public int Key => Group;

        public void Read(ref Cells cells)
        {
            Group = cells.Int();
            Name = cells.Int();
            Icon = cells.Text().Trim();
            HoldsFirst = cells.Flag();
            for (int i = 0; i < Places.Length; i++) Places[i] = new(cells.Float(), cells.Float());
        }
    }
}
