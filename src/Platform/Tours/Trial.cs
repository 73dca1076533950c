using System.Numerics;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Tours;

/// <summary>
/// Presses everything on a screen once, as somebody would who has never seen it, and comes back after each press. A picture
/// shows where each one leads; those that change nothing are told.
/// </summary>
/// <param name="press">A finger at a place, and up again.</param>
sealed class Trial(GameHost host, Func<Vector2, IEnumerable<bool>> press, Action<string>? shoot, Action<string> say)
{
    /// <summary>Seconds until what a press has opened stands still.</summary>
    const double Look = 0.8;
    /// <summary>Seconds after which short notices have gone.</summary>
    const double Notice = 3;
    /// <summary>Seconds of a frame that a player feels as a halt.</summary>
    const double Halt = 0.3;

    readonly HashSet<SceneObject> tried = [];

    public IEnumerable<string?> Walk(string screen)
    {
        SceneObject? place;
        while ((place = Sight.Find(host.World, screen, out var missing)) == null) yield return missing;
        while (!Controls(place).Any()) yield return $"nothing on {screen} can be pressed";
        // A press may bring new things to the same screen, such as the page of another tab.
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

            // Another page of the same screen leads back too.
            while (place.IsAlive && (place.Shown ? !Controls(place).Any() : screen.Contains('.') && place.Parent is { Shown: true }))
            {
                var trap = $"no way leads back from {control}";
                Keys.Press(Key.Escape);
                yield return trap;
                Keys.Release(Key.Escape);
                for (double end = Time.RealNow + Look; Time.RealNow < end;) yield return trap;
            }
            if (place is not { IsAlive: true, Shown: true }) yield break;
            // The same short notice would otherwise still stand there when the next one calls for it.
            for (double end = Time.RealNow + Notice; Time.RealNow < end && Sight.Describe(host.World) != before;) yield return null;
        }
    }

    SceneObject? Next(SceneObject place) => Controls(place).FirstOrDefault(control => !tried.Contains(control));

    /// <summary>What a finger reaches now, without the ways out.</summary>
    IEnumerable<SceneObject> Controls(SceneObject place) => place.GetAllBelow<PressControl>(shownOnly: true)
        .Where(static control => control.IsInteractable
            && !(control is Button button && button.Click.Authored.Exists(static bound => bound.Operation.Name.EndsWith("Close") || bound.Operation.Name.EndsWith("Back"))))
        .Select(static control => control.Object)
        .Where(control => Pointers.Listener(Canvases.Of(host.World).Hit(Middle(control))) == control);

    static Vector2 Middle(SceneObject control) => (control.Rect!.Pixels.Low + control.Rect.Pixels.High) / 2;
}
