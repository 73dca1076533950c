using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Unit;

/// <summary>Shows sprites one after another.</summary>
[Authored("shows sprites one after another")]
public sealed class SpriteAnimation : Component, IFrame
{
    /// <summary>Tolerance in seconds. The clock is a sum of frame times, and its rounding must not delay a sprite by a frame.</summary>
    const double Hair = 1e-4;

    [Authored("the one on its object unless it is named")] Image? target = null;
    [Authored("in their order")] public List<Sprite> frames { get; set; } = [];
    [Authored("sprites a second; below 1 they go backwards, at 0 one comes each frame")] public int framerate { get; set; } = 20;
    [Authored("place of the first one")] public int startFrame { get; set; }
    [Authored("begins by itself")] public bool isPlayOnAwake { get; set; } = true;
    [Authored("goes on while the game stands still")] public bool isIgnoreTimeScale { get; set; } = true;
    [Authored("begins again behind the last one")] public bool isLoop { get; set; } = true;

    double mUpdate;

    public bool isPlaying { get; private set; }
    public int frameIndex { get; private set; }

    protected override void OnEnabled()
    {
        target ??= Object.Get<Image>();
        Reset();
        if (isPlayOnAwake) Play();
    }

    protected override void OnDisabled() => Reset();

    public void Play() => isPlaying = target != null;
    public void Stop() => isPlaying = false;
    public void Reset() => (isPlaying, frameIndex, mUpdate) = (false, startFrame, 0);

    public static int RepeatIndex(int val, int max) => max < 1 ? 0 : (val % max + max) % max;

    void IFrame.Frame()
    {
        double now = isIgnoreTimeScale ? Time.RealNow : Time.Now;
        if (!isPlaying || frames.Count == 0 || now + Hair <= mUpdate) return;
        int next = frameIndex + (framerate < 1 ? -1 : 1);
        if (!isLoop && (uint)next >= (uint)frames.Count)
        {
            Stop();
            return;
        }
        frameIndex = RepeatIndex(next, frames.Count);
        // Counted from the time when the sprite was due, or the animation would lose the rest of a frame with each
        // sprite. A long pause isn't made up for.
        double step = framerate == 0 ? 0 : Math.Abs(1.0 / framerate);
        mUpdate = (now - mUpdate > step ? now : mUpdate) + step;
        UpdateSprite();
    }

    public void UpdateSprite() => UIUtil.SetImage(target, frames[frameIndex]);
}
