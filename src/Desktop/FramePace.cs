using Ballclub.Platform.World;

namespace Ballclub.Desktop;

/// <summary>
/// Checks whether the frames of a match are drawn in time. If they are late for a while, extra effects are left out until the
/// match ends, so that they don't come and go. Each match is checked again.
/// </summary>
public sealed class FramePace
{
    const int Patience = 90, LessPatience = 30;

    Scene? match;
    int lateFrames;
    bool isLate;

    /// <param name="length">The duration of the last frame, in frames at the wanted rate.</param>
    public bool IsLateAfter(Scene scene, double length)
    {
        // If the last match was slow, this one gets less time before effects are left out, as some machines are always too slow.
        if (match != scene) (match, lateFrames, isLate) = (scene, isLate ? Patience - LessPatience : 0, false);
        lateFrames = length > 1.1 ? lateFrames + 1 : Math.Max(lateFrames - 1, 0);
        return isLate |= lateFrames > Patience;
    }
}
