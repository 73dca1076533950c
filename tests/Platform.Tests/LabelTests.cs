/*
 * Checks what a Label draws and how it breaks its lines, by reading the vertices of its layer and
 * the label's own LineCount and ShownSize. The constructor builds a layer with one label below it,
 * and each test then sets the text and the size. A letter is four vertices in a row, so the number
 * of vertices divided by four is the number of visible letters.
 */
using System.Numerics;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class LabelTests
{
    readonly CanvasLayer layer;
    readonly Label label;

    public LabelTests()
    {
        // The host isn't kept, because no test here steps it, but it is made before the first
        // scene object.
        _ = new HeadlessHost();
        layer = new SceneObject("root").Add<CanvasLayer>();
        label = new SceneObject("text", layer.Object).Add<Label>();
    }

    /// <summary>The colours of the letters in order, one for each run.</summary>
    string[] Colours()
    {
        var pen = layer.Draw(out _);
        var found = new List<string>();
        // Looks at the first corner of each letter, which stands for the whole letter.
        for (int i = 0; i < pen.Vertices.Length; i += 4)
        {
            uint c = pen.Vertices[i].Colour;
            // Red is in the lowest byte, then green, then blue, so the bytes are written from the
            // lowest up to get the usual RRGGBB.
            var text = $"{c & 255:X2}{c >> 8 & 255:X2}{c >> 16 & 255:X2}";
            if (found.Count == 0 || found[^1] != text) found.Add(text);
        }
        return [.. found];
    }

    /// <summary>
    /// A closing mark returns to the colour around it, and one with nothing to close just vanishes.
    /// An unknown mark stays as text: "a&lt;colorid=#7&gt;b" is 14 letters. Spaces draw nothing, so
    /// "1 &lt; 2 [x]" counts 6 of its 9 characters.
    /// </summary>
    [Theory]
    [InlineData("a<color=#FF0000>b</color>c", "FFFFFF FF0000 FFFFFF", 3)]
    [InlineData("a[00FF00]b[-]c", "FFFFFF 00FF00 FFFFFF", 3)]
    [InlineData("a</color>b[-]", "FFFFFF", 2)]
    [InlineData("a<color=#FF0000>b<color=#0000FF>c</color>d", "FFFFFF FF0000 0000FF FF0000", 4)]
    [InlineData("a<colorid=#7>b</color>", "FFFFFF", 14)]
    [InlineData("1 < 2 [x]", "FFFFFF", 6)]
    public void Marks_colour_their_part_and_odd_ones_do_no_harm(string text, string colours, int letters)
    {
        label.Text = text;
        Assert.Equal(colours, string.Join(' ', Colours()));
        Assert.Equal(letters, layer.Draw(out _).Vertices.Length / 4);
    }

    [Fact]
    public void Names_are_shown_exactly_as_players_typed_them()
    {
        label.Text = $"<color=#FF0000>{RichText.Literal("[00FF00]<i>")}</color>";
        Assert.Equal(["FF0000"], Colours());
        // The name looks like marks, yet its 11 characters are drawn as they stand, in the red
        // from outside.
        Assert.Equal("[00FF00]<i>".Length, layer.Draw(out _).Vertices.Length / 4);
    }

    /// <summary>The game's own font has only the first of these letters, and an empty place for most of the others.</summary>
    [Fact]
    public void A_letter_of_any_script_can_be_seen()
    {
        label.Text = "가 뷁漢•é\u0E01";
        // Seven characters, of which the space draws nothing.
        Assert.Equal(6, layer.Draw(out _).Vertices.Length / 4);
    }

    [Fact]
    public void A_long_text_shrinks_to_fit_and_what_is_still_too_much_is_cut()
    {
        label.FontSize = 30;
        label.Rect.Size = new Vector2(200, 60);
        label.Text = "안녕하세요 반갑습니다 오늘의 경기";
        // Without Fit the size stays as set, however long the text is.
        Assert.Equal(30, label.ShownSize);
        label.Fit = true;
        Assert.InRange(label.ShownSize, 16, 24);
        Assert.Equal(2, label.LineCount);

        label.Text = string.Join(' ', Enumerable.Repeat("안녕하세요", 40));
        // Forty words don't fit at any allowed size, so shrinking stops at 16 and the lines run
        // over the height.
        Assert.Equal(16, label.ShownSize);
        Assert.True(label.LineCount > 2);
        label.Cut = true;
        // Cut drops the lines for which the height of 60 has no room.
        Assert.Equal(2, label.LineCount);
        var (low, high) = label.Rect.Pixels;
        // The two units on each side leave room for letters that reach slightly over their box.
        foreach (var v in layer.Draw(out _).Vertices)
            Assert.True(v.X > low.X - 2 && v.X < high.X + 2 && v.Y > low.Y - 2 && v.Y < high.Y + 2);
    }

    [Fact]
    public void Words_stay_whole_unless_one_is_longer_than_the_line()
    {
        label.FontSize = 20;
        label.Rect.Size = new Vector2(100, 200);
        label.Text = "한국어 낱말은 나누지 않는다";
        // Two words don't fit into 100 units together, so each of the four gets its own line.
        Assert.Equal(4, label.LineCount);
        // A no-break space keeps the two words in the middle together.
        label.Text = "가가 나나\u00a0다다 라라";
        Assert.Equal(3, label.LineCount);
        label.Text = "Donaudampfschifffahrtsgesellschaft";
        // A single word has no place to break, so it is split between letters.
        Assert.True(label.LineCount >= 3);
        label.Wrap = false;
        Assert.Equal(1, label.LineCount);
    }
}
