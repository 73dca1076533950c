using System.Numerics;

namespace Ballclub.Baker;

/// <summary>
/// The path of each kind of pitch, from how far it breaks. Every path leaves the hand at the origin and meets the plate
/// at the same point, so that a pitch arrives where it was aimed, whatever way it takes.
/// </summary>
sealed class PitchFlightRecipe() : TableRecipe("PitchFlights")
{
    const int Points = 9;
    const float Distance = 18.44f, PlateHeight = 0.8f;

    /// <summary>The path goes on to the catcher's glove.</summary>
    const float Beyond = 1.2f;

    /// <summary>What the air takes of the speed on the way.</summary>
    const float SpeedLoss = 0.08f;

    /// <summary>The computer's pitchers don't get quite as much out of the same pitch.</summary>
    const float ComputerShare = 0.92f;

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) => new()
    {
        ["BallData"] = table => Write(table, source, 1),
        ["BallData_zero"] = table => Write(table, source, ComputerShare),
    };

    static void Write(TableText table, SourceFolder source, float share)
    {
        var pitches = source.Read<Pitch>("PitchFlights");
        table.Row(1); // Version of the format.
        table.Row(pitches.Count);
        foreach (var pitch in pitches)
        {
            table.Row(pitch.TID);
            table.Row(pitch.Name);
            table.Row(Points);
            WritePath(table, pitch.Most * share, pitch.Wander * share);
            WritePath(table, pitch.Least * share, pitch.Wander * share * 0.5f);
            float plate = TimeAt(1);
            table.Row(plate);
            table.Row(plate + 0.001f);
            table.Row(100);
            table.Row(165);
            table.Row(1 / plate);
        }
    }

    static void WritePath(TableText table, Vector2 bend, float wander)
    {
        for (int i = 0; i < Points; i++)
        {
            float way = WayAt(i / (Points - 1f)), arc = way - way * way;
            float side = -bend.Y * arc + wander * MathF.Sin(way * MathF.PI * 3) * way;
            foreach (float value in (float[])[side, PlateHeight * way + bend.X * arc, Distance * way]) table.Row(value);
        }
    }

    /// <summary>How much of the way to the plate is done after a part of the flight.</summary>
    static float WayAt(float time) => (time * (1 + SpeedLoss / 2) - time * time * SpeedLoss / 2) * (1 + Beyond / Distance);

    static float TimeAt(float way)
    {
        float low = 0, high = 1;
        for (int i = 0; i < 30; i++)
        {
            float middle = (low + high) / 2;
            if (WayAt(middle) < way) low = middle;
            else high = middle;
        }
        return low;
    }

    sealed class Pitch : IRow
    {
        public int TID;
        public string Name = "";
        /// <summary>Metres down and aside, for the most and the least movement.</summary>
        public Vector2 Most, Least;
        public float Wander;

        public void Read(ref Cells cells)
        {
            TID = cells.Int();
            Name = cells.Text().Trim();
            Most = new Vector2(cells.Float(), cells.Float()) / 100;
            Least = new Vector2(cells.Float(), cells.Float()) / 100;
            Wander = cells.Float() / 100;
        }
    }
}
