using System.Numerics;

namespace Ballclub.Baker;

/// <summary>The paths of all kinds of pitches, one value a line.</summary>
sealed class PitchFlightRecipe() : TableRecipe("PitchFlights")
{
    /// <summary>
    /// The fraction of the movement that the same pitch has if the computer throws it, since the player has only half a second to hit it.
    /// </summary>
    const float ComputerShare = 0.65f;

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) => new()
    {
        ["BallData"] = table => Write(table, source, 1),
        ["BallData_zero"] = table => Write(table, source, ComputerShare),
    };

    static void Write(TableText table, SourceFolder source, float share)
    {
        var pitches = source.Read<PitchBreak>("PitchFlights");
        table.Row(1); // Version of the format.
        table.Row(pitches.Count);
        foreach (var flight in pitches.Select(pitch => pitch.Flight(share)))
        {
            table.Row(flight.TID);
            table.Row(flight.dataName);
            table.Row(flight.count);
            foreach (var point in (Vector3[])[.. flight.SPMax, .. flight.SPMin])
                foreach (float value in (float[])[point.X, point.Y, point.Z]) table.Row(value);
            foreach (float value in (float[])[flight.inTime, flight.outTime, flight.minSpeed, flight.maxSpeed, flight.throwSpeedRatio]) table.Row(value);
        }
    }
}
