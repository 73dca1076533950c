/*
 * Checks two files of pitch flights in two passes. The first looks only at the form of the lines
 * and ends the check if one is wrong, because the second reads value after value and would take
 * each later one for something else. The second pass reads the flights, tests each and strikes its
 * pitch off the list of known ones.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>The flights of pitches have one value in each line, so a single line too many would shift all that follow.</summary>
sealed class PitchFlights : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables) => [.. Check("BallData", tables), .. Check("BallData_zero", tables)];

    static List<Fault> Check(string file, TableBook tables)
    {
        var faults = new List<Fault>();
        if (TableReader.PathOf("TBL", file) is not { } path) return faults;
        var place = TableSheet.Place(path);
        var lines = File.ReadAllLines(path);
        for (int i = 0; i < lines.Length; i++)
            if (lines[i].Contains(',') || lines[i].Length == 0) faults.Add(new Fault(place, i + 1, 1, "one value belongs in each line"));
        if (faults.Count > 0) return faults;

        var pitches = tables.Rows<PlayerDefinePitch>().Select(static pitch => pitch.tID).ToHashSet();
        // Noted before the loop, since the set shrinks with each flight and may be empty at the
        // end though the table had rows.
        bool isThere = pitches.Count > 0;
        var reader = TableReader.Of(file, File.ReadAllBytes(path));
        try
        {
            reader.NextInt();
            for (int rows = reader.NextInt(); rows > 0; rows--)
            {
                // Taken before the flight is read, so that its faults point to its first line and
                // not its last.
                int line = reader.Line + 1;
                var flight = new BallData();
                flight.Read(reader);
                void Holds(bool right, string otherwise)
                {
                    if (!right) faults.Add(new Fault(place, line, 1, $"pitch {flight.TID}: {otherwise}"));
                }
                // Remove fails for an unknown pitch and for one already struck off. What remains
                // in the set afterwards has no flight.
                Holds(!isThere || pitches.Remove(flight.TID), "there is no such pitch in PlayerDefinePitch.csv, or it is here twice");
                Holds(flight.count >= 3, "a path has three points at least");
                Holds(flight.SPMax[0] == Vector3.Zero && flight.SPMin[0] == Vector3.Zero, "a path begins at the release, 0 0 0");
                Holds(flight.inTime > 0 && flight.inTime < 1.5f && flight.outTime > 0, "the ball never crosses the plate");
                Holds(flight.minSpeed <= flight.maxSpeed && flight.throwSpeedRatio > 0, "the speeds don't fit together");
            }
            if (reader.Line < lines.Length) faults.Add(new Fault(place, reader.Line + 1, 1, "more lines follow than the paths need"));
        }
        catch (TableFault fault)
        {
            // Flights after this point weren't read, so reporting their pitches as missing would
            // mislead.
            faults.Add(new Fault(place, fault.Line, 1, fault.Text));
            return faults;
        }
        if (pitches.Count > 0) faults.Add(new Fault(place, lines.Length, 1, $"pitches without a flight: {string.Join(", ", pitches.Order())}"));
        return faults;
    }
}
