using Ballclub.Platform.Canvas;

namespace Ballclub;

public sealed partial class PitcherGaugeUI
{
    /// <summary>The part of the picture that a full gauge fills.</summary>
    public float gaugeRate { get; set; } = 1;

    public void SetGaugeSprite(Image? image, float value)
    {
        if (image != null) image.Fill = gaugeRate * value;
    }
}
