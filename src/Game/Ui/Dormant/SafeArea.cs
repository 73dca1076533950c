using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>Keeps an area clear of a device's notches and rounded corners, or lets it extend beyond the safe part.</summary>
[Authored("fits into the safe part of the screen")]
public sealed class SafeArea : Component
{
    public readonly record struct SafeAreaAnchor(Vector2 anchorMin, Vector2 anchorMax);

    [Authored("false reaches beyond it")] public bool isSafeArea = true;

    protected override void OnStart() => Apply();

    public void Apply()
    {
        var rect = Object.MakeRect();
        var anchor = GetAnchor(isSafeArea, Screen.SafeLow, Screen.SafeHigh, Screen.Size);
        (rect.AnchorLow, rect.AnchorHigh) = (anchor.anchorMin, anchor.anchorMax);
    }

    /// <summary>Returns the anchors for a screen whose safe part has these corners, all in pixels.</summary>
    public static SafeAreaAnchor GetAnchor(bool isSafeArea, Vector2 low, Vector2 high, Vector2 screen) =>
        isSafeArea ? new(low / screen, high / screen) : new(-low / screen, screen / high);
}
