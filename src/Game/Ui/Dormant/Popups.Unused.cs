/*
 * Shows message boxes and refills tooltips. Adjust stores the alignment and the text before it
 * calls Place.
 */
using Ballclub.Platform.Canvas;

namespace Ballclub;

public sealed partial class MessageBoxUI
{
    public void DelayShow() => SetActive(true);
}

public sealed partial class ToolTipUI
{
    public void Adjust(string text, AlignType align)
    {
        this.align = align;
        SetText(text);
        Place();
    }

    public void SetAlignLabelType(Align align) => UIUtil.SetTextAlign(label_Desc, align);
    public void Destroy() => Object.Destroy();
}
