/*
 * Moves the alpha of the graphic on its own object back and forth between 0.3 and 1, a step per
 * frame.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Makes its picture or text fade out and in again, endlessly.</summary>
[Authored("fades and comes back")]
public sealed class TweenAlpha : UIBase, IFrame
{
    const float Least = 0.3f, Speed = 0.5f;

    float alpha = Least, tweenMulti = Speed;

    void IFrame.Frame()
    {
        if (Object.Get<Graphic>() is not { } element) return;
        // At 0.5 per second, the 0.7 between the limits takes 1.4 seconds each way.
        alpha += tweenMulti * Time.Delta;
        if (alpha > 1) (alpha, tweenMulti) = (1, -Speed);
        else if (alpha < Least) (alpha, tweenMulti) = (Least, Speed);
        element.Colour = element.Colour.WithAlpha(alpha);
    }
}
