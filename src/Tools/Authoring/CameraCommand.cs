/*
 * Picks shots by name and version, applies the changes given as options, and then either opens the
 * editor or prints the rows. Changes are saved before anything is shown, so the window and the
 * listing both start from the stored result. A name or version number that fits nothing ends in a
 * UseException.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Tools;

/// <summary>Looks through the shots of a match and moves their cameras, by options or by keys in a window.</summary>
sealed class CameraCommand : ICommand
{
    public string Use => "camera [SHOT [NUMBER]] [--eye X,Y,Z] [--aim X,Y,Z] [--angle N] [--marks \"blur 4, names\"] [--add | --delete] [--window | --shot FILE]";
    public string About => "shows the camera shots of a match, and changes, adds or deletes them. NUMBER picks one of several versions of a shot";

    public int Run(Arguments arguments)
    {
        var (eye, aim, angle, marks, picture) = (arguments.Option("eye"), arguments.Option("aim"), arguments.Option("angle"), arguments.Option("marks"), arguments.Option("shot"));
        bool adds = arguments.Flag("add"), deletes = arguments.Flag("delete"), window = arguments.Flag("window");
        string? name = arguments.Word(), number = arguments.Word();
        arguments.End();

        var shots = new CameraShots();
        var meant = name == null ? shots.Rows : shots.Like(name);
        if (meant.Count == 0) throw new UseException($"there is no shot '{name}'; {Fault.Valid(name!, shots.Rows.Select(static row => $"{row.Type}"))}");
        // Versions count from 1: with three matches, 3 picks meant[2], while 0 and 4 are refused.
        if (number != null) meant = int.TryParse(number, out int n) && n > 0 && n <= meant.Count ? [meant[n - 1]] : throw new UseException($"{name} has no version {number}, only 1 to {meant.Count}");
        var shown = meant[0];
        if (eye != null || aim != null || angle != null || marks != null || adds || deletes)
        {
            // A change needs exactly one row. Adding also accepts several versions of one type,
            // because it copies the last of them, but not matches of different types, where it
            // would be unclear which to copy.
            if (meant.Count > 1 && (!adds || meant.Exists(row => row.Type != shown.Type))) throw new UseException($"{meant.Count} shots fit: write the whole name, and a number if the shot has several versions");
            var row = shown = adds ? shots.Copy(meant[^1]) : shown;
            if (eye != null) row.Eye = Place(eye);
            if (aim != null) row.Aim = Place(aim);
            if (angle != null) row.Angle = Values.Number(angle);
            if (marks != null) row.Marks = marks;
            if (deletes) shots.Delete(row);
            shots.Save();
            meant = shots.Of(row.Type);
            // The deleted row can't be shown, so another version takes its place, or the first
            // shot if none is left.
            if (deletes) shown = meant.FirstOrDefault() ?? shots.Rows[0];
        }
        if (window || picture != null)
        {
            CameraEditor.Open(shots, shown, picture);
            return 0;
        }
        Console.WriteLine(shots.Columns);
        foreach (var row in meant) Console.WriteLine(row.Write());
        return 0;
    }

    static Vector3 Place(string text) => text.Split(',') is [var x, var y, var z] ? new(Values.Number(x), Values.Number(y), Values.Number(z)) : throw new UseException($"'{text}' should be three numbers such as 0,1.5,-5.7");
}
