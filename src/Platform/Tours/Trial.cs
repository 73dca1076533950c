using System.Numerics;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Tours;

/// <summary>
/// Presses every control on a screen once, as somebody would who has never seen it, and returns to the screen after each press.
/// A picture shows where each press leads. Controls that change nothing are reported.
/// </summary>
/// <param name="press">Puts a finger on a place and lifts it.</param>
sealed class Trial(GameHost host, Func<Vector2, IEnumerable<bool>> press, Action<string>? shoot, Action<string> say)
{
    /// <summary>Seconds until the animations after a press are over.</summary>
    const double Look = 0.8;
    /// <summary>Seconds after which short notices have gone.</summary>
    const double Notice = 3;
    /// <summary>A frame that takes this many seconds feels like a halt.</summary>
    const double Halt = 0.3;

    readonly HashSet<SceneObject> tried = [];

    public IEnumerable<string?> Walk(string screen)
    {
        SceneObject? place;
        while ((place = Sight.Find(host.World, screen, out var missing)) == null) yield return missing;
        while (!Controls(place).Any()) yield return $"nothing on {screen} can be pressed";
        // A press may bring new controls to the same screen, such as the page of another tab.
        while (Next(place) is { } control)
        {
            tried.Add(control);
            var name = $"{screen.Replace('.', '-')}-{tried.Count:00}";
            var words = control.GetAllBelow<Label>(shownOnly: true).FirstOrDefault()?.PlainText.Replace('\n', ' ');
            var before = Sight.Describe(host.World);
            foreach (var _ in press(Middle(control))) yield return null;
            bool isAnswered = false;
            double longest = 0, frame = Time.Elapsed;
            for (double end = Time.RealNow + Look; Time.RealNow < end;)
            {
                isAnswered = isAnswered || Sight.Describe(host.World) != before;
                yield return null;
                longest = Math.Max(longest, Time.Elapsed - frame);
                frame = Time.Elapsed;
            }
            say($"{name} {control.Name} '{words}'{(isAnswered ? "" : ": nothing changes")}{(longest > Halt ? $": halts {longest:0.00} s" : "")}");
            shoot?.Invoke(name);
            yield return null;

            // Escape leads back to the screen. If the tour tries a single page of it, Escape also leads back from its other pages.
            while (place.IsAlive && (place.Shown ? !Controls(place).Any() : screen.Contains('.') && place.Parent is { Shown: true }))
            {
                var trap = $"no way leads back from {control}";
                Keys.Press(Key.Escape);
                yield return trap;
                Keys.Release(Key.Escape);
                for (double end = Time.RealNow + Look; Time.RealNow < end;) yield return trap;
            }
            if (place is not { IsAlive: true, Shown: true }) yield break;
            // Waits until a short notice has gone. Otherwise, a control that shows the same notice would seem to change nothing.
            for (double end = Time.RealNow + Notice; Time.RealNow < end && Sight.Describe(host.World) != before;) yield return null;
        }
    }

    SceneObject? Next(SceneObject place) => Controls(place).FirstOrDefault(control => !tried.Contains(control));

    /// <summary>All controls that can be pressed now, except those that lead out of the screen.</summary>
    IEnumerable<SceneObject> Controls(SceneObject place) => place.GetAllBelow<PressControl>(shownOnly: true)
        .Where(static control => control.IsInteractable
            && !(control is Button button && button.Click.Authored.Exists(static bound => bound.Operation.Name.EndsWith("Close") || bound.Operation.Name.EndsWith("Back"))))
        .Select(static control => control.Object)
        .Where(control => Pointers.Listener(Canvases.Of(host.World).Hit(Middle(control))) == control);

    static Vector2 Middle(SceneObject control) => (control.Rect!.Pixels.Low + control.Rect.Pixels.High) / 2;
}
