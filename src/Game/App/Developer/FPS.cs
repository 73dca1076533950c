using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Frames a second, in a corner of every screen.</summary>
[Authored("shows frames a second")]
public sealed class FPS : UIBase, IFrame
{
    [Authored] Label? label_Log = null;

    readonly FPSDisplay fps = new();

    public static void Active() => MainUI.ActiveUI<FPS>(eUIRootType.Overlay, UI.FPS, new UIResc("Common", "FPSUI"), 1000, true, true);

    protected override void OnCreated()
    {
        fps.onLog = text => UIUtil.SetText(label_Log, text);
        fps.Init(Time.RealNow);
    }

    void IFrame.Frame() => fps.OnUpdate(Time.RealNow, Time.RealDelta);
}

/// <summary>Counts the frames of each second, and what parts of the program took of them.</summary>
public sealed partial class FPSDisplay
{
    const double Window = 1;

    static readonly Dictionary<string, float> updateTime = [];

    double timeA;
    float deltaTime;
    int fps;

    public Action<string>? onLog { get; set; }
    public int lastFPS { get; private set; }
    /// <summary>Milliseconds of a frame, on the average.</summary>
    public float lastTime { get; private set; }
    /// <summary>The same of what <see cref="AddTime"/> was told.</summary>
    public Dictionary<string, float> time { get; } = [];

    public void Init(double now) => timeA = now;

    /// <summary>The frame that ends a second counts in it.</summary>
    public void OnUpdate(double now, float delta)
    {
        deltaTime += delta;
        fps++;
        if (now - timeA <= Window) return;
        lastFPS = fps;
        lastTime = deltaTime / fps * 1000;
        foreach (var (key, sum) in updateTime) time[key] = sum / fps * 1000;
        updateTime.Clear();
        (timeA, fps, deltaTime) = (now, 0, 0);
        onLog?.Invoke($"{lastFPS} fps");
    }
}
