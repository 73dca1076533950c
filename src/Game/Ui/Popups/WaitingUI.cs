using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Covers the whole screen during requests to the server. It blocks all taps at once, but becomes visible only after a
/// second, so that nothing flickers when the answer comes quickly.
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

    /// <summary>Number of waits that have begun and not ended.</summary>
    public int activeCount { get; private set; }

    public static void Active(bool value, string? text = null)
    {
        main?.SetText(text ?? "");
        main?.SetActive(value, false);
    }

    /// <summary>
    /// For several requests in a row that lead to another scene: the cover stays until that scene is open or something
    /// fails, but no longer than this many seconds.
    /// </summary>
    public static void UntilScene(float atMost)
    {
        if (main is not { } ui) return;
        ui.journey = atMost;
        ui.SetActive(true);
    }

    /// <summary>
    /// For a new connection, on which the server first repeats the answers that the old one lost. The player's last
    /// action may have been carried out although his screen doesn't show it yet, so he must not be able to repeat it
    /// before then.
    /// </summary>
    public static void UntilTold() => main?.SetActive(true);

    /// <summary>True while the cover must stay, whichever waits begin or end.</summary>
    bool IsHeld => journey > 0 || NetworkManager.Inst.IsRepeating;

    public static void Break() => main?.SetActive(false, true);

    public override void Init()
    {
        activeCount = 0;
        activeTimer = timer = 0;
        UIUtil.SetActive(go_Waiting, false);
    }

    public override void Clear() => activeCount = 0;

    /// <summary>Takes the back key without closing, because a request can't be taken back.</summary>
    public override bool Shuts() => true;

    // The end of one wait hides the cover even if others are still going on. Otherwise a single lost answer would lock
    // the player out for good.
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
