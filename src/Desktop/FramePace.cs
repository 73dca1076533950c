using Ballclub.Platform.World;

namespace Ballclub.Desktop;

/// <summary>
/// Judges whether pictures of the park come in time. When they have been late for a while, what only makes them finer is left
/// out until the match ends, so that nothing comes and goes in it. The next match is judged anew.
/// </summary>
public sealed class FramePace
{
    const int Patience = 90, LessPatience = 30;

    Scene? match;
    int lateFrames;
    bool isLate;

    /// <param name="length">How long the last picture took, in frames of the wanted rate.</param>
    public bool IsLateAfter(Scene scene, double length)
    {
        // Where the last match was slow there is less patience: on some machines each one is.
        if (match != scene) (match, lateFrames, isLate) = (scene, isLate ? Patience - LessPatience : 0, false);
        lateFrames = length > 1.1 ? lateFrames + 1 : Math.Max(lateFrames - 1, 0);
        return isLate |= lateFrames > Patience;
    }
}
