/*
 * Draws the caret and the selection over the first line of the Label on the same object. Set
 * stores their state and Blink switches the caret on and off; both ask for a redraw only when
 * something changed, and Shape draws from that state. At and IndexAt translate between letters and
 * positions.
 */
using System.Numerics;
using Ballclub.Platform.Flow;

namespace Ballclub.Platform.Canvas;

/// <summary>The caret of an input field, and the selection.</summary>
public sealed class TextCursor : Graphic
{
    const double Period = 1.06;
    bool seen, lit = true;
    int caret, anchor;
    double since;

    Label Label => Object.Get<Label>()!;

    /// <summary>The position of a caret before a letter, at half the height of the line.</summary>
    internal Vector2 At(int index)
    {
        var layout = Label.Laid;
        ref readonly var line = ref layout.Lines[0];
        return new Vector2(Label.LeftOf(line) + layout.XIn(line, Math.Min(index, layout.Letters.Length)), Label.TopOfLines - line.Size * Label.LineHeight / 2);
    }

    /// <summary>The letter before which a finger puts the caret.</summary>
    internal int IndexAt(Vector2 point)
    {
        int index = 0;
        // Passes a letter while the point is right of its middle. With carets at 0, 10 and 30, a
        // point at 12 gives 1.
        for (int letters = Label.Laid.Letters.Length; index < letters && At(index).X + At(index + 1).X < 2 * point.X;) index++;
        return index;
    }

    internal void Set(bool seen, int caret, int anchor)
    {
        // Unchanged values return early, so that repeated calls don't restart the blinking.
        if ((this.seen, this.caret, this.anchor) == (seen, caret, anchor)) return;
        (this.seen, this.caret, this.anchor) = (seen, caret, anchor);
        (lit, since) = (true, Time.RealNow);
        Redraw();
    }

    internal void Blink()
    {
        // Lit for the first 0.53 of every 1.06 seconds, counted from the last change.
        bool now = (Time.RealNow - since) % Period < Period / 2;
        if (lit == now) return;
        lit = now;
        Redraw();
    }

    protected override void Shape(Pen pen)
    {
        if (!seen) return;
        var (at, from) = (At(caret), At(anchor));
        var half = new Vector2(0, Label.ShownSize * 0.6f);
        if (anchor != caret)
        {
            pen.Use(new Colour(1, 0.79f, 0.3f, 0.35f), 0);
            // The anchor may lie on either side of the caret, so the corners are sorted.
            pen.Quad(null, Vector2.Min(at, from) - half, Vector2.Max(at, from) + half, 0, 0, 1, 1);
        }
        // The selection is already drawn, so it stays visible while the caret is dark.
        if (!lit) return;
        pen.Use(Label.Colour, 0);
        pen.Quad(null, at - half - Vector2.UnitX, at + half + Vector2.UnitX, 0, 0, 1, 1);
    }
}
