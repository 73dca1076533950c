using Ballclub.Platform.Canvas;

namespace Ballclub;

public sealed partial class PitcherGaugeUI
{
    /// <summary>How much of a picture a full gauge fills.</summary>
    public float gaugeRate { get; set; } = 1;

    public void SetGaugeSprite(Image? image, float value)
    {
        if (image != null) image.Fill = gaugeRate * value;
    }
}
