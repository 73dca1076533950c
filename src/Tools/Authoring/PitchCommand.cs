/*
 * Reads the options, finds or adds one pitch, then either opens the editor window or changes the
 * row, saves, prints and optionally draws a chart. All lookups and changes go through one
 * BallDataManager, so the chart and the printed rows show the state after the change. Wrong input
 * ends in a UseException.
 */
using System.Numerics;
using Ballclub.Baker;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Tools;

/// <summary>Looks through the kinds of pitches and changes how they fly, by options or by keys in a window.</summary>
sealed class PitchCommand : ICommand
{
    public string Use => "pitch [PITCH] [--most DOWN,SIDE] [--least DOWN,SIDE] [--wander N] [--name NAME] [--shot FILE] | pitch --add NAME [--like PITCH] … | pitch PITCH --delete | pitch [PITCH] --window";
    public string About => "shows how pitches fly, and changes, adds or deletes them. Distances are centimetres down and to the side";

    public int Run(Arguments arguments)
    {
        var (most, least, wander, name) = (arguments.Option("most"), arguments.Option("least"), arguments.Option("wander"), arguments.Option("name"));
        var (add, like, shot) = (arguments.Option("add"), arguments.Option("like"), arguments.Option("shot"));
        bool deletes = arguments.Flag("delete"), window = arguments.Flag("window");
        string? word = arguments.Word();
        arguments.End();

        var pitches = new BallDataManager();
        // Without --add the name is null, which equals no pitch, so the check passes.
        if (pitches.ballList.Exists(pitch => pitch.Name.Equals(add, StringComparison.OrdinalIgnoreCase))) throw new UseException($"there is a pitch '{add}' already");
        // A new pitch starts as a version of the --like pitch, or of the first in the list. With
        // --add, a separate PITCH word isn't looked up.
        var row = add != null ? pitches.InsertData(Plain(add), like == null ? pitches.ballList[0] : Known(like)) : word == null ? null : Known(word);
        if (window)
        {
            if (row != null) pitches.Show(row);
            PitchEditor.Open(pitches, shot);
            return 0;
        }
        // After --add the row is set, so the other options can shape the new pitch in the same
        // command.
        if (row == null && (deletes || most != null || least != null || wander != null || name != null)) throw new UseException("name the pitch first");
        if (row != null)
        {
            if (most != null) row.Most = Break(most);
            if (least != null) row.Least = Break(least);
            if (wander != null) row.Wander = Values.Number(wander);
            if (name != null) row.Name = Plain(name);
            if (deletes) pitches.DeleteData(row);
            // Rows without a change aren't written.
            pitches.SaveData();
        }
        Console.WriteLine(pitches.Columns);
        foreach (var pitch in row == null || deletes ? pitches.ballList : [row]) Console.WriteLine(pitch.Write());
        if (shot == null) return 0;
        // A deleted row isn't highlighted: null makes the chart draw the remaining pitches alike.
        PitchChart.Save(pitches.ballList, deletes ? null : row, shot);
        Console.WriteLine($"drawn in {shot}");
        return 0;

        PitchBreak Known(string word) => pitches.Find(word) ?? throw new UseException($"there is no pitch '{word}'; {Fault.Valid(word, pitches.ballList.Select(static p => p.Name))}");
    }

    static string Plain(string name) => name.Contains(',') ? throw new UseException("a name can't contain a comma") : name;
    /// <summary>
    /// X is down and Y is to the side: "108,-42" becomes (108, -42). One or three parts are
    /// refused.
    /// </summary>
    static Vector2 Break(string text) => text.Split(',') is [var down, var side] ? new(Values.Number(down), Values.Number(side)) : throw new UseException($"'{text}' should be two numbers such as 108,-42");
}
