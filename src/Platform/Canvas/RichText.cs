using System.Globalization;
using System.Text;

namespace Ballclub.Platform.Canvas;

/// <summary>A letter of a text with its own looks; <see cref="X"/> is its place in its line.</summary>
struct Letter
{
    /// <summary>The no-break space: the line isn't broken there.</summary>
    public const int Joint = 0xA0;

    public int Code;
    public Font Font;
    public int Glyph;
    /// <summary>Distance to the next letter, as a fraction of the font size.</summary>
    public float Advance;
    /// <summary>In units; 0 is the size of the text.</summary>
    public float Size;
    public Colour? Colour;
    public bool Slants;
    public float X;

    public readonly bool IsBreak => Code == '\n';
    public readonly bool IsSpace => Code == ' ';
    public readonly bool IsSeen => Code is > ' ' and not Joint;

    /// <summary>True for Chinese and Japanese, where a line may break after any character. Korean lines break at spaces.</summary>
    public readonly bool PartsAnywhere => Code is >= 0x2E80 and < 0xA000 or >= 0xFF00 and < 0xFFA0;
}

/// <summary>
/// Marks in texts: &lt;color=#RRGGBB&gt;, &lt;size=22&gt;, &lt;i&gt;, [RRGGBB]..[-], and "\n" as a character or as two. A
/// closing mark without an opening one isn't shown, an opening mark without a closing one lasts to the end, and anything that
/// isn't a mark is shown as it is.
/// </summary>
public static class RichText
{
    const char LiteralBegin = '\uE000', LiteralEnd = '\uE001';

    /// <summary>
    /// Makes a text that somebody has typed appear exactly as it is, even if it contains something that looks like a mark.
    /// </summary>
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
                else if (mark.StartsWith("size=") && float.TryParse(mark[5..], NumberStyles.Float, null, out float size) && size > 0) Push(sizes, ref sizeCount, size);
                else known = mark is "b" or "/b";
                if (known)
                {
                    at += mark.Length + 2;
                    continue;
                }
            }
            // Half of a surrogate pair, as at the end of a name that was cut off, becomes the replacement character.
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
        if (mark.Length != 6 || !uint.TryParse(mark, NumberStyles.HexNumber, null, out uint rgb)) return false;
        Push(colours, ref count, Colour.FromBytes((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb));
        return true;
    }

    // If marks are nested deeper than the stack, which no real text does, the last entry is overwritten.
    static void Push<T>(Span<T> stack, ref int count, T value) => stack[count < stack.Length ? count++ : count - 1] = value;
}
