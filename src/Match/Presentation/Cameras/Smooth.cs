/*
 * Eases a camera's lens angle, near plane, position or look point from a start to a target. Set in
 * a subclass stores both ends and calls Begin, which restarts the clock. Each tick then turns the
 * time since the delay into a weight from 0 to 1 and hands it to Apply. A duration of 0 or less
 * means idle.
 */
using System.Numerics;

namespace Ballclub;

/// <summary>Moves one value of the camera to another in a given time, slowly at the start and at the end. It pauses with the match.</summary>
public abstract class Smooth : Component, ITick
{
    public float delay, duration, playbackTime;

    protected void Begin(float fDelay, float fDuration) => (delay, duration, playbackTime) = (fDelay, fDuration, 0);

    /// <summary>Ends the movement. The value stays as it is.</summary>
    public void Stop() => (delay, duration, playbackTime) = (0, 0, 0);

    protected abstract void Apply(float weight);

    void ITick.Tick()
    {
        if (duration <= 0 || TheMatch.gameInfo is { pause: true }) return;
        playbackTime += Time.Step;
        float time = playbackTime - delay;
        if (time < 0) return;
        // The arctangent is steepest halfway: a quarter of the time gives about 0.17, half gives
        // 0.5. At the ends it gives about -0.002 and 1.002, which the clamp turns into exactly 0
        // and 1.
        Apply(Math.Clamp(0.5f + 0.5f * MathF.Atan(MathF.PI * time / duration - MathF.PI / 2), 0, 1));
        // Comes after Apply, so that the last step still lands on the target.
        if (time >= duration) Stop();
    }
}

public sealed class SmoothFov : Smooth
{
    public float orig, target;

    /// <summary>A start below 0 means the current angle.</summary>
    public void Set(float fOrig, float fTarget, float fDelay, float fDuration)
    {
        // Without a camera nothing is begun, and a movement under way keeps its values.
        if (Object.Get<Camera>() is not { } camera) return;
        (orig, target) = (fOrig < 0 ? camera.fieldOfView : fOrig, fTarget);
        Begin(fDelay, fDuration);
    }

    protected override void Apply(float weight)
    {
        if (Object.Get<Camera>() is { } camera) camera.fieldOfView = float.Lerp(orig, target, weight);
    }
}

public sealed class SmoothNear : Smooth
{
    public float orig, target;

    public void Set(float fOrig, float fTarget, float fDelay, float fDuration)
    {
        (orig, target) = (fOrig, fTarget);
        Begin(fDelay, fDuration);
    }

    protected override void Apply(float weight)
    {
        if (Object.Get<Camera>() is { } camera) camera.near = float.Lerp(orig, target, weight);
    }
}

public sealed class SmoothMove : Smooth
{
    public Vector3 orig, target;

    /// <summary>
    /// The start is where the object is now, not where it is once the delay is over.
    /// </summary>
    public void Set(Vector3 vTarget, float fDelay, float fDuration)
    {
        (orig, target) = (Object.Position, vTarget);
        Begin(fDelay, fDuration);
    }

    protected override void Apply(float weight) => Object.Position = Vector3.Lerp(orig, target, weight);
}

/// <summary>The point that the camera looks at.</summary>
public sealed class SmoothPositionLook : Smooth
{
    public Vector3 orig, target;

    public void Set(Vector3 vOrig, Vector3 vTarget, float fDelay, float fDuration)
    {
        (orig, target) = (vOrig, vTarget);
        Begin(fDelay, fDuration);
    }

    protected override void Apply(float weight) => Object.LookAt(Vector3.Lerp(orig, target, weight));
}
