using System.Globalization;
using System.Text;

namespace Ballclub.Platform.Canvas;

/// <summary>A letter of a text with its own looks; <see cref="X"/> is its place in its line.</summary>
struct Letter
{
    /// <summary>A blank that keeps what stands around it on one line.</summary>
    public const int Joint = 0xA0;

    public int Code;
    public Font Font;
    public int Glyph;
    /// <summary>Room to the next letter, as a part of the size.</summary>
    public float Advance;
    /// <summary>In units; 0 is the size of the text.</summary>
    public float Size;
    public Colour? Colour;
    public bool Slants;
    public float X;

    public readonly bool IsBreak => Code == '\n';
    public readonly bool IsSpace => Code == ' ';
    public readonly bool IsSeen => Code is > ' ' and not Joint;

    /// <summary>Chinese and Japanese may go on in the next line after any letter. Korean parts at its blanks, as it is read.</summary>
    public readonly bool PartsAnywhere => Code is >= 0x2E80 and < 0xA000 or >= 0xFF00 and < 0xFFA0;
}

/// <summary>
/// Marks in texts: &lt;color=#RRGGBB&gt;, &lt;size=22&gt;, &lt;i&gt;, [RRGGBB]..[-], and "\n" as a character or as two.
/// Closing marks without an opening one vanish, open ones last to the end, and what is no mark is shown as it stands.
/// </summary>
public static class RichText
{
    const char LiteralBegin = '\uE000', LiteralEnd = '\uE001';

    /// <summary>A text that people typed: its signs are shown, whatever they look like.</summary>
    public static string Literal(string text) =>
        LiteralBegin + text.Replace(LiteralBegin.ToString(), "").Replace(LiteralEnd.ToString(), "") + LiteralEnd;

    internal static void Read(ReadOnlySpan<char> text, Font font, bool marks, bool slants, List<Letter> letters)
    {
        letters.Clear();
        Span<Colour> colours = stackalloc Colour[16];
        Span<float> sizes = stackalloc float[16];
        int colourCount = 0, sizeCount = 0, slanting = slants ? 1 : 0;
        bool literal = !marks;
        for (int at = 0; at < text.Length;)
        {
            char c = text[at];
            if (c is LiteralBegin or LiteralEnd)
            {
                literal = c == LiteralBegin || !marks;
                at++;
                continue;
            }
            if (!literal && (c is '<' or '[') && Mark(text[at..], c == '<' ? '>' : ']') is { IsEmpty: false } mark)
            {
                bool known = true;
                if (c == '[') known = Bracket(mark, colours, ref colourCount);
                else if (mark is "i") slanting++;
                else if (mark is "/i") slanting = Math.Max(slanting - 1, 0);
                else if (mark is "/color") colourCount = Math.Max(colourCount - 1, 0);
                else if (mark is "/size") sizeCount = Math.Max(sizeCount - 1, 0);
                else if (mark.StartsWith("color=") && Colour.TryParse(mark[6..].Trim('"').ToString(), null, out var colour)) Push(colours, ref colourCount, colour);
                else if (mark.StartsWith("size=") && float.TryParse(mark[5..], NumberStyles.Float, CultureInfo.InvariantCulture, out float size) && size > 0) Push(sizes, ref sizeCount, size);
                else known = mark is "b" or "/b";
                if (known)
                {
                    at += mark.Length + 2;
                    continue;
                }
            }
            // Half a letter, as a cut name may end with, becomes the sign for it.
            Rune.DecodeFromUtf16(text[at..], out var rune, out int length);
            int code = rune.Value;
            if (!literal && c == '\\' && at + 1 < text.Length && text[at + 1] == 'n') (code, length) = ('\n', 2);
            at += length;
            if (code == '\r') continue;
            if (code == '\t') code = ' ';
            var letter = new Letter
            {
                Code = code,
                Size = sizeCount > 0 ? sizes[sizeCount - 1] : 0,
                Colour = colourCount > 0 ? colours[colourCount - 1] : null,
                Slants = slanting > 0,
                Font = font,
            };
            if (code != '\n') (letter.Font, letter.Glyph, letter.Advance) = font.Letter(code == Letter.Joint ? ' ' : code);
            letters.Add(letter);
        }
    }

    static ReadOnlySpan<char> Mark(ReadOnlySpan<char> from, char end)
    {
        int length = from[..Math.Min(from.Length, 24)].IndexOf(end);
        return length > 0 ? from[1..length] : default;
    }

    static bool Bracket(ReadOnlySpan<char> mark, Span<Colour> colours, ref int count)
    {
        if (mark is "-")
        {
            count = Math.Max(count - 1, 0);
            return true;
        }
        if (mark.Length != 6 || !uint.TryParse(mark, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint rgb)) return false;
        Push(colours, ref count, Colour.FromBytes((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb));
        return true;
    }

    // Deeper than any real text goes, the last place is used again.
    static void Push<T>(Span<T> stack, ref int count, T value) => stack[count < stack.Length ? count++ : count - 1] = value;
}
