using System.Numerics;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;

namespace Ballclub.Platform.Tours;

/// <summary>
/// Walks through the program as a player would, with real presses. Each line is a step. A step waits until it can be done
/// and fails after its deadline. The same tour runs with a window and without one, and says the same.
/// <code>
/// wait SCREEN[.FIELD]            until it can be seen
/// tap SCREEN.FIELD               presses it at its middle; FIELD[3] is the third of equal ones
/// tap SCREEN.OPERATION argument  presses what is bound to the operation
/// answer SCREEN.FIELD            presses it if it is there now, for questions that only some players are asked
/// try SCREEN                     presses everything on it once and comes back each time, with a picture of where it leads
/// hold SCREEN.FIELD N            keeps a finger on it for so many seconds
/// drag SCREEN.FIELD DX DY        in reference units
/// type TEXT · key NAME · see TEXT · scene NAME · shot NAME · seconds N
/// keep SCREEN.FIELD              remembers what can be read there, beside the data
/// same SCREEN.FIELD              waits until it reads as it was kept, also after the program was started again
/// within N                       seconds that the next step may take, 10 otherwise
/// pass 3 hours                   moves the servers' clock forward
/// </code>
/// </summary>
public sealed class Tour
{
    const double UsualDeadline = 10, PressTime = 0.05, DragTime = 0.25, SlideTime = 1;
    const int Finger = 0;

    /// <summary>
    /// Additional steps of a program, by their first word. Each function receives the rest of the line and returns a sequence
    /// like <see cref="Walk"/>.
    /// </summary>
    public static Dictionary<string, Func<GameHost, string, IEnumerable<string?>>> Words { get; } = [];

    readonly GameHost host;
    readonly IEnumerator<string?> walk;
    readonly Action<string>? shoot;
    string line = "";
    int number;
    double deadline = UsualDeadline, began;
    Vector2 lastPlace;
    double lastTime = double.MinValue;

    /// <summary>Receives a line for each completed step, and finally what went wrong.</summary>
    public Action<string> Say { get; init; } = Console.WriteLine;

    /// <summary>Returns the texts that the screens may show for an English text of the tour.</summary>
    public Func<string, IReadOnlyList<string>> Translate { get; init; } = static words => [words];

    public bool IsDone { get; private set; }

    /// <summary>The step that failed and why; null when all went well.</summary>
    public string? Failure { get; private set; }

    /// <param name="shoot">Saves a picture of the screen under a name. Null if there is no window.</param>
    public Tour(GameHost host, string text, Action<string>? shoot = null)
    {
        this.host = host;
        this.shoot = shoot;
        walk = Walk(text.Split('\n'));
        Touches.Pointer = new Vector2(-10000);
        host.Loop.ReadInput += Step;
    }

    /// <summary>Walks a whole tour at once. Returns what went wrong, or null.</summary>
    public static string? Play(HeadlessHost host, string text)
    {
        var tour = new Tour(host, text) { Say = static _ => { } };
        while (!tour.IsDone) host.Step();
        return tour.Failure;
    }

    void Step()
    {
        if (IsDone) return;
        // The real mouse is ignored during a tour.
        Touches.Set();
        Touches.Pointer = new Vector2(-10000);
        string? missing = null;
        try
        {
            if (!walk.MoveNext())
            {
                End();
                return;
            }
            missing = walk.Current;
        }
        catch (FormatException e) { Fail(e.Message); }
        if (missing != null && Time.RealNow - began > deadline) Fail($"{missing} after {deadline:0.#} s");
    }

    void Fail(string why)
    {
        Failure = $"line {number}, {line}: {why}";
        Say($"FAILED {Failure}");
        Say(Sight.Describe(host.World));
        // The failure is repeated at the end, since the description of the screens is long.
        Say($"FAILED {Failure}");
        shoot?.Invoke("failed");
        End();
    }

    void End()
    {
        IsDone = true;
        host.Loop.ReadInput -= Step;
    }

    /// <summary>Yields the reason while a step has to wait, and null while it is being done.</summary>
    IEnumerator<string?> Walk(string[] lines)
    {
        foreach (var (index, text) in lines.Index())
        {
            var step = text.Trim();
            if (step.Length == 0 || step[0] == '#') continue;
            (number, line) = (index + 1, step);
            began = Time.RealNow;
            int blank = step.IndexOf(' ');
            var (word, rest) = blank < 0 ? (step, "") : (step[..blank], step[(blank + 1)..].Trim());
            if (word == "within")
            {
                deadline = Values.Number(rest);
                continue;
            }
            switch (word)
            {
                case "wait":
                    while (Sight.Find(host.World, rest, out var missing) == null) yield return missing;
                    break;
                case "see":
                    var texts = Translate(rest);
                    string unread = "";
                    while (!texts.Any(words => Sight.Reads(host.World, words, out unread))) yield return texts[0] == rest ? unread : $"'{texts[0]}': {unread}";
                    break;
                case "scene":
                    while (host.World.ActiveScene.Name != rest || host.World.IsLeaving) yield return $"the scene is {host.World.ActiveScene.Name}";
                    break;
                case "tap":
                    Vector2 place;
                    // An element that is still sliding in would no longer be under the finger, so this waits until it stands still.
                    for (Vector2? before = null; ; before = place)
                    {
                        if (Sight.Touch(host.World, rest, out place) is { } why) yield return why;
                        else if (place == before || Time.RealNow - began > SlideTime) break;
                        else yield return null;
                    }
                    foreach (var _ in Move(place, place, PressTime)) yield return null;
                    break;
                // For questions that only some players are asked: presses the control if it is there.
                case "answer":
                    if (Sight.Touch(host.World, rest, out place) == null)
                        foreach (var _ in Move(place, place, PressTime)) yield return null;
                    break;
                case "try":
                    foreach (var why in new Trial(host, at => Move(at, at, PressTime), shoot, Say).Walk(rest))
                    {
                        // This step consists of several presses, and each may take as long as a whole step.
                        if (why == null) began = Time.RealNow;
                        yield return why;
                    }
                    break;
                case "hold":
                    int last = rest.LastIndexOf(' ');
                    if (last < 0) throw new FormatException("hold SCREEN.FIELD SECONDS");
                    while (Sight.Touch(host.World, rest[..last], out place) is { } why) yield return why;
                    foreach (var _ in Move(place, place, Values.Number(rest[(last + 1)..]))) yield return null;
                    break;
                case "drag":
                    var words = rest.Split(' ');
                    if (words.Length != 3) throw new FormatException("drag SCREEN.FIELD DX DY");
                    while (Sight.Touch(host.World, words[0], out place) is { } why) yield return why;
                    foreach (var _ in Move(place, place + new Vector2(Values.Number(words[1]), Values.Number(words[2])) * Screen.Zoom, DragTime)) yield return null;
                    break;
                case "keep":
                    string? kept;
                    while ((kept = Sight.Text(host.World, rest, out var missing)) == null) yield return missing;
                    File.WriteAllText(KeptFile(rest), kept);
                    break;
                case "same":
                    kept = File.ReadAllText(KeptFile(rest));
                    while (Sight.Text(host.World, rest, out var missing) is var now && now != kept)
                        yield return now == null ? missing : $"it reads otherwise: {Difference(kept, now)}";
                    break;
                case "type":
                    Keys.Typed = rest;
                    yield return null;
                    break;
                case "key":
                    var key = rest.Length == 1 ? (Key)char.ToUpperInvariant(rest[0]) : Enum.TryParse(rest, true, out Key named)
                        ? named : throw new FormatException($"no key '{rest}'; {Fault.Valid(rest, Enum.GetNames<Key>())}");
                    Keys.Press(key);
                    yield return null;
                    Keys.Release(key);
                    yield return null;
                    break;
                case "shot":
                    shoot?.Invoke(rest);
                    yield return null;
                    break;
                case "seconds":
                    for (double end = Time.RealNow + Values.Number(rest); Time.RealNow < end - 1e-6;) yield return null;
                    break;
                default:
                    if (!Words.TryGetValue(word, out var steps))
                        throw new FormatException($"no step '{word}'; {Fault.Valid(word, ["wait", "tap", "answer", "try", "hold", "drag", "keep", "same", "type", "key", "see", "scene", "shot", "seconds", "within", .. Words.Keys])}");
                    foreach (var why in steps(host, rest)) yield return why;
                    break;
            }
            deadline = UsualDeadline;
            Say(step);
        }
    }

    static string KeptFile(string name) => DataFolder.File($"tour-{name}.txt");

    /// <summary>The first line that differs.</summary>
    static string Difference(string kept, string now)
    {
        foreach (var (before, after) in kept.Split('\n').Zip(now.Split('\n')))
            if (before != after) return $"'{after}' instead of '{before}'";
        return "there is more or less of it";
    }

    /// <summary>
    /// Puts a finger down at one place, moves it to another and lifts it. Before it presses the same place again, it waits long
    /// enough that this doesn't count as a double click.
    /// </summary>
    IEnumerable<bool> Move(Vector2 from, Vector2 to, double seconds)
    {
        while (Time.RealNow <= lastTime + Pointers.DoubleClick && Vector2.Distance(from, lastPlace) < Pointers.Of(host.World).DragThreshold) yield return true;
        (lastPlace, lastTime) = (from, Time.RealNow);
        Touches.Set(new Touch(Finger, TouchPhase.Began, from));
        yield return true;
        for (double start = Time.RealNow, part = 0; part < 1;)
        {
            part = Math.Min((Time.RealNow - start) / seconds, 1);
            Touches.Set(new Touch(Finger, from == to ? TouchPhase.Stationary : TouchPhase.Moved, Vector2.Lerp(from, to, (float)part)));
            yield return true;
        }
        Touches.Set(new Touch(Finger, TouchPhase.Ended, to));
        yield return true;
    }
}
