using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.Tours;

namespace Ballclub.Tests;

/// <summary>
/// The fingers of a player without a plan. They find everything that can be pressed, and remember what they have already pressed.
/// </summary>
sealed class Hands(HeadlessHost host, Chance chance)
{
    /// <summary>A control that can be pressed, and where.</summary>
    public readonly record struct Place(Control Control, Vector2 At);

    /// <summary>How he chooses for a while: what he knows least, anything except the ways out, or anything at all.</summary>
    enum Mood { Curious, Busy, Idle, Max }

    static readonly string[] words = ["Kites 7", "Kites", "Owls99", "", "x", "77", "감독님"];

    readonly Dictionary<string, int> known = [];
    Mood mood;
    int moodLeft;

    /// <summary>Everything that a finger could press, and where.</summary>
    public List<Place> Places() => [.. Sight.Controls(host.World).Where(static one => !Ends(one.Control)).Select(static one => new Place(one.Control, one.Place))];

    /// <summary>Whether this control quits the game, which would end the test.</summary>
    static bool Ends(Control control) =>
        control.Object.Name == "btnOK" && control.Object.GetAbove<MessageBoxUI>() != null && Sight.Reads(control.World, Manage.Utility.GetString(TextId.QuitTheGame), out _);

    /// <summary>Does something, and returns what it was.</summary>
    public string Act(List<Place> all)
    {
        if (--moodLeft < 0) (mood, moodLeft) = ((Mood)chance.Range(0, (int)Mood.Max), chance.Range(5, 40));
        int what = chance.Range(0, mood == Mood.Busy ? 60 : 20);
        if (what == 0)
        {
            Keys.Press(Key.Escape);
            host.Step();
            Keys.Release(Key.Escape);
            return "back";
        }
        return what == 5 ? PressBoth(Choose(all), Choose(all)) : Press(Choose(all), what);
    }

    /// <summary>Presses with two fingers, or with both buttons of the mouse.</summary>
    string PressBoth(Place one, Place other)
    {
        Touches.Set(new Touch(0, TouchPhase.Began, one.At), new Touch(1, TouchPhase.Began, other.At));
        host.Step(chance.Range(1, 4));
        Touches.Set(new Touch(0, TouchPhase.Ended, one.At), new Touch(1, TouchPhase.Ended, other.At));
        host.Step();
        Touches.Set();
        return $"{NameOf(one.Control)} and {NameOf(other.Control)}";
    }

    string Press(Place at, int what = -1)
    {
        var (control, place) = at;
        string name = NameOf(control);
        if (what == 3)
        {
            Turn(place);
            return $"{name} under the wheel";
        }
        known[name] = known.GetValueOrDefault(name) + 1;
        Touches.Set(new Touch(0, TouchPhase.Began, place));
        // Some things only appear if a finger stays down.
        host.Step(what == 2 ? chance.Range(30, 90) : chance.Range(1, 4));
        // A long drag shows the rest of a list.
        var pull = what == 4 ? Anywhere() : default;
        for (int i = 0; i < 5 && what is 1 or 4; i++)
        {
            place += what == 4 ? pull : Anywhere();
            Touches.Set(new Touch(0, TouchPhase.Moved, place));
            host.Step();
        }
        Touches.Set(new Touch(0, TouchPhase.Ended, place));
        if (control is InputField) Keys.Typed = words[chance.Range(0, words.Length)];
        // Something else may have covered the control while he was holding it.
        string before = LeadsOut(name) && what is not (1 or 4) && Places().Exists(one => one.Control == control) ? Sights : "";
        host.Step();
        Touches.Set();
        // The second press of a double click may have no effect.
        bool IsElsewhere() => before == "" || host.StepUntil(() => Sights != before, Answer);
        if (!IsElsewhere() && Tap(name, place) != "" && !IsElsewhere()) Vain = name;
        return what switch { 1 => $"{name} dragged", 2 => $"{name} held", 4 => $"{name} pulled", _ => name };
    }

    /// <summary>Seconds within which a way out has to change the screen.</summary>
    const float Answer = 3;

    string Sights => string.Join(' ', Places().Select(static one => NameOf(one.Control)));

    /// <summary>A way out that had no effect.</summary>
    public string? Vain { get; set; }

    /// <summary>Presses a control that he knows by its name.</summary>
    public string Tap(string name, Vector2 place)
    {
        Touches.Set(new Touch(0, TouchPhase.Began, place));
        host.Step(chance.Range(1, 4));
        Touches.Set(new Touch(0, TouchPhase.Ended, place));
        host.Step();
        Touches.Set();
        return name;
    }

    Vector2 Anywhere() => new(chance.Range(-60f, 60f), chance.Range(-60f, 60f));

    void Turn(Vector2 place)
    {
        Touches.Pointer = place;
        host.Step();
        Touches.Wheel = new Vector2(0, chance.Range(-5, 6));
        host.Step(chance.Range(1, 20));
        Touches.Pointer = new Vector2(-10000);
    }

    Place Choose(List<Place> all)
    {
        // All rows of a list count as the same control.
        var kinds = all.GroupBy(static one => NameOf(one.Control)).ToList();
        if (mood == Mood.Busy && kinds.FindAll(static kind => !LeadsOut(kind.Key)) is { Count: > 0 } rest) kinds = rest;
        if (mood == Mood.Curious) kinds = kinds.FindAll(kind => known.GetValueOrDefault(kind.Key) == kinds.Min(kind => known.GetValueOrDefault(kind.Key)));
        return OfKind(kinds);
    }

    /// <summary>Picks two kinds of controls at random, and then the one that he has pressed less often.</summary>
    Place OfKind(List<IGrouping<string, Place>> kinds)
    {
        var (chosen, other) = (kinds[chance.Range(0, kinds.Count)], kinds[chance.Range(0, kinds.Count)]);
        if (known.GetValueOrDefault(other.Key) < known.GetValueOrDefault(chosen.Key)) chosen = other;
        return chosen.ElementAt(chance.Range(0, chosen.Count()));
    }

    /// <summary>Presses a way out, if there is one.</summary>
    public string Leave(List<Place> all)
    {
        // If the game asks whether he really wants to leave, he agrees.
        var outs = all.FindAll(static one => LeadsOut(NameOf(one.Control)) == (one.Control.Object.GetAbove<MessageBoxUI>() == null));
        return Press(OfKind((outs.Count > 0 ? outs : all).GroupBy(static one => NameOf(one.Control)).ToList()));
    }

    /// <summary>Whether a box covers the scene.</summary>
    public bool IsInBox => Places().Exists(static one => NameOf(one.Control).StartsWith("Depth", StringComparison.Ordinal));

    static bool LeadsOut(string name) => name[(name.LastIndexOf('/') + 1)..] is "btnBack" or "go_CloseButton" or "back" or "btnCancel" or "btnHome" or "btnLobby";

    /// <summary>The path of the control, without the names of copies and layers.</summary>
    static string NameOf(Control control) => $"{control.Object}".Replace("(Clone)", "").Replace("MainUI/Root_Overlay/", "").Replace("MainUI/Root_Camera/", "");
}
