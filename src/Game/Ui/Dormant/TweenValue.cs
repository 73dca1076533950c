using Ballclub.Platform.Base;

namespace Ballclub.Unit;

/// <summary>Changes a number gradually from one value to another, in real time whatever the speed of the game.</summary>
[Authored("a number on its way")]
public sealed class TweenValue : Component, IFrame
{
    /// <summary>Progress per second; 1 is the whole way.</summary>
    public float timeValue { get; set; }
    public float startValue { get; set; }
    public float endValue { get; set; }
    /// <summary>From 0 to 1.</summary>
    public float deltaValue { get; set; }
    public bool isPlaying { get; set; }
    public Action<float>? onPlaying { get; set; }
    public Action<float>? onFinish { get; set; }

    public void Play(float startValue, float endValue, float time)
    {
        (this.startValue, this.endValue, deltaValue) = (startValue, endValue, 0);
        timeValue = 1 / time;
        isPlaying = true;
    }

    public void Stop() => isPlaying = false;

    public void Reset()
    {
        Stop();
        (timeValue, startValue, endValue, deltaValue) = (0, 0, 0, 0);
        (onPlaying, onFinish) = (null, null);
    }

    void IFrame.Frame()
    {
        if (!isPlaying) return;
        deltaValue = Math.Min(deltaValue + Time.RealDelta * timeValue, 1);
        float value = Maths.Lerp(startValue, endValue, deltaValue);
        if (value != endValue)
        {
            onPlaying?.Invoke(value);
            return;
        }
        isPlaying = false;
        onFinish?.Invoke(value);
    }
}
