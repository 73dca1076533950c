using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Shows the frames per second in a corner of every screen.</summary>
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

/// <summary>Counts the frames of each second, and measures how much of their time parts of the program take.</summary>
public sealed partial class FPSDisplay
{
    const double Window = 1;

    static readonly Dictionary<string, float> updateTime = [];

    double timeA;
    float deltaTime;
    int fps;

    public Action<string>? onLog { get; set; }
    public int lastFPS { get; private set; }
    /// <summary>The average length of a frame in milliseconds.</summary>
    public float lastTime { get; private set; }
    /// <summary>Average milliseconds per frame of each part that reported its time to <see cref="AddTime"/>.</summary>
    public Dictionary<string, float> time { get; } = [];

    public void Init(double now) => timeA = now;

    /// <summary>Called once per frame. The frame in which a second ends still belongs to that second.</summary>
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
