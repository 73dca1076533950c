/*
 * Passes the progress of a download on to a top and a bottom bar, each of which can be shown,
 * filled and labelled on its own. The component stores no progress itself: its setters write
 * straight through to the bars, and reading a value gives what the slider holds at that moment.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.AB;

/// <summary>Shows the progress of a download: a text for the current step, and two bars with labels.</summary>
[Authored("two bars for a download")]
public sealed class PatchStateUI : Component
{
    [Authored] Label text_DownLoadPhase = null!;
    [Authored] PatchProgressUI progress_Top = null!, progress_Bottom = null!;

    public string downLoadPhase { set => UIUtil.SetText(text_DownLoadPhase, value); }

    public bool topActive { set => progress_Top.SetActive(value); }
    public float topValue { get => progress_Top.value; set => progress_Top.value = value; }
    public string topText { set => progress_Top.text = value; }

    public bool bottomActive { set => progress_Bottom.SetActive(value); }
    public float bottomValue { get => progress_Bottom.value; set => progress_Bottom.value = value; }
    public string bottomText { set => progress_Bottom.text = value; }
}

/// <summary>A bar with its text.</summary>
public sealed class PatchProgressUI
{
    [Authored("the bar with all that belongs to it")] SceneObject? root = null;
    [Authored] Slider? slider = null;
    [Authored] Label? text_State = null;

    /// <summary>
    /// Without a slider this reads as 0, the same as a bar that hasn't begun.
    /// </summary>
    public float value { get => slider?.Value ?? 0; set => UIUtil.SetSlider(slider, value); }
    public string text { set => UIUtil.SetText(text_State, value); }
    public void SetActive(bool value) => UIUtil.SetActive(root, value);
}
