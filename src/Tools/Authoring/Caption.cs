/*
 * Builds a canvas layer at the top of a tool's window: a dark strip holding one changeable line
 * and, below it, the fixed lines about keys. The constructor makes all the objects and adds a
 * painter for them to the window. Painters run in list order, so a tool that draws a scene must
 * insert its own painters before this one.
 */
using System.Numerics;
using Ballclub.Desktop;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>Lines over the picture of a tool: what is shown, and which keys do what.</summary>
sealed class Caption
{
    const float Line = 24, Letters = 16;

    public static readonly Colour Lamp = Colour.Parse("#FFC94D"), Seam = Colour.Parse("#DF4532");

    readonly Label label;

    /// <param name="keys">Lines that never change. The line above them belongs to the tool.</param>
    public Caption(GameHost host, GameWindow window, params ReadOnlySpan<string> keys)
    {
        var layer = new SceneObject("caption");
        layer.Add<CanvasLayer>();
        var back = new SceneObject("back", layer).Add<Image>();
        back.Colour = Colour.Parse("#071814C0");
        back.Rect.Anchor(new Vector2(0.5f, 1));
        // One line for the tool plus the fixed ones, with 6 units spare above and below: a single
        // fixed line gives 2 * 24 + 12 = 60.
        back.Rect.Size = new Vector2(1280, (keys.Length + 1) * Line + 12);
        label = Add("", 0, Lamp);
        for (int i = 0; i < keys.Length; i++) Add(keys[i], i + 1, Colour.White);
        window.Painters.Add(new CanvasPainter(host.World));

        Label Add(string text, int line, Colour colour)
        {
            var made = new SceneObject("line", back.Object).Add<Label>();
            made.Rect.Anchor(new Vector2(0.5f, 1));
            (made.Rect.Size, made.Rect.Position) = (new Vector2(1250, Line), new Vector2(0, -6 - line * Line));
            (made.Text, made.Align, made.FontSize, made.Wrap, made.Colour) = (text, Align.Left, Letters, false, colour);
            return made;
        }
    }

    public string Text { set => label.Text = value; }
}
