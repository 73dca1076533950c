/*
 * Checks the table of fielders' positions against the stadiums and their walls. It first looks for
 * pairs of formation group and stadium that have no row, then takes each row in turn: pitcher,
 * catcher, fielders too close together, and last the outfielders against the fence. Distances
 * count from home plate at the origin, with the pitcher at positive Z.
 */
using System.Numerics;
using Ballclub.Baker;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>Every stadium has every formation; pitcher and catcher are in their places, and nobody is behind the fence.</summary>
sealed class FormationRule : ITableRule
{
    const int FirstOutfielder = 6;

    /// <summary>The least distance between two fielders in metres.</summary>
    const float Apart = 1;

    public IEnumerable<Fault> Check(TableBook tables)
    {
        var formations = tables.Lines<FormationData>().ToList();
        var stadiums = tables.ByNumber<StadiumData>(static park => park.TID);
        // A missing row has no line of its own, so the last line carries its fault. Without rows
        // there are no groups, and formations[^1] isn't reached.
        foreach (var group in formations.Select(static l => l.Row.groupTID).Distinct())
            foreach (var park in stadiums.Values)
                if (!formations.Exists(l => l.Row.groupTID == group && l.Row.stadiumTID == park.TID))
                    yield return formations[^1].Line.Fault(2, $"formation {group} is missing in stadium {park.TID}");
        var walls = ParkWall.All(ContentFolder.Path);
        foreach (var (formation, line) in formations)
        {
            var pitcher = formation.position[0];
            if (pitcher.X != 0 || pitcher.Z is < 18.4f or > 18.8f) yield return line.Fault(5, "the pitcher doesn't stand on the mound");
            if (formation.position[1].Z >= 0) yield return line.Fault(8, "the catcher doesn't stand behind the plate");
            // The search meets fielder i himself at distance 0, so only a smaller index is a
            // clash. Each position takes two columns from 5 on: index 6 is reported in column 17.
            for (int i = 1; i < formation.position.Length; i++)
                if (Array.FindIndex(formation.position, other => Vector3.Distance(other, formation.position[i]) < Apart) is var other && other < i)
                    yield return line.Fault(5 + 2 * i, $"fielder {i + 1} stands where fielder {other + 1} does");
            if (!stadiums.TryGetValue(formation.stadiumTID, out var stadium) || !walls.TryGetValue(stadium.resource, out var wall)) continue;
            for (int i = FirstOutfielder; i < formation.position.Length; i++)
                if (formation.position[i].Length() > wall.Distance(new(formation.position[i].X, formation.position[i].Z)))
                    yield return line.Fault(5 + 2 * i, $"fielder {i + 1} stands beyond the fence");
        }
    }
}
