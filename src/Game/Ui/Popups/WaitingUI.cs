using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Lies over everything while a server is asked. It takes all taps at once, but shows itself only after a second, so that
/// quick answers leave no trace.
/// </summary>
[Authored("shown while a server is asked")]
public sealed class WaitingUI : UIBase, IFrame
{
    const float Patience = 1;

    static Kept<WaitingUI> instance;

    [Authored] Label? text_Waiting = null;
    [Authored("what is seen of it")] SceneObject? go_Waiting = null;

    float activeTimer, timer, journey;

    public static WaitingUI? main
    {
        get => instance.Value;
        set => instance = value;
    }

    /// <summary>Waits that have begun and not ended.</summary>
    public int activeCount { get; private set; }

    public static void Active(bool value, string? text = null)
    {
        main?.SetText(text ?? "");
        main?.SetActive(value, false);
    }

    /// <summary>
    /// For a way of several answers that leads to another scene: it stays until that scene is there or something breaks, at most
    /// so many seconds.
    /// </summary>
    public static void UntilScene(float atMost)
    {
        if (main is not { } ui) return;
        ui.journey = atMost;
        ui.SetActive(true);
    }

    /// <summary>
    /// A new line brings what the old one has lost. What he did last may be done, though his screen doesn't know it yet: he can't press it
    /// again before.
    /// </summary>
    public static void UntilTold() => main?.SetActive(true);

    /// <summary>Whatever else begins or ends.</summary>
    bool IsHeld => journey > 0 || NetworkManager.Inst.IsRepeating;

    public static void Break() => main?.SetActive(false, true);

    public override void Init()
    {
        activeCount = 0;
        activeTimer = timer = 0;
        UIUtil.SetActive(go_Waiting, false);
    }

    public override void Clear() => activeCount = 0;

    /// <summary>The back key is taken: what is asked for can't be taken back.</summary>
    public override bool Shuts() => true;

    // The end of one wait hides it though others go on. Counted strictly, one answer that never comes would lock the player out for good.
    public void SetActive(bool value, bool force)
    {
        if (force) (activeCount, journey) = (0, 0);
        else if (value) activeCount++;
        else if (activeCount > 0) activeCount--;
        activeTimer = 0;
        if (IsHeld) return;
        if (activeCount == 0) UIUtil.SetActive(go_Waiting, false);
        SetActive(value);
    }

    public void SetText(string text) => UIUtil.SetText(text_Waiting, text);

    void IFrame.Frame()
    {
        if (journey > 0) journey -= Time.RealDelta;
        if (activeCount == 0 && !IsHeld)
        {
            SetActive(false, false);
            return;
        }
        timer += Time.Delta;
        activeTimer += Time.Delta;
        if (timer > 3)
        {
            timer = 0;
            SetText("Waiting...");
        }
        else if (timer > 1) SetText(timer > 2 ? "Waiting.." : "Waiting.");
        if (activeTimer <= Patience) return;
        activeTimer = 0;
        UIUtil.SetActive(go_Waiting, true);
    }
}
