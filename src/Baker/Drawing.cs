using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using SkiaSharp;
using Svg.Skia;

namespace Ballclub.Baker;

/// <summary>
/// A picture of an SVG file: four bytes a pixel, colours not multiplied by the opacity. A drawing may show another one by
/// its relative path, as in <c>&lt;image href="../TeamEmblem/emblem_kites.svg" width="256" height="256"/&gt;</c>, so that
/// what several pictures share is drawn once.
/// </summary>
public sealed partial record Drawing(string Name, int Width, int Height, byte[] Pixels)
{
    /// <summary>Draws a file at the size that the game wants; null and a fault when it can't be drawn.</summary>
    /// <param name="change">Another version of the file's text, such as one in other colours.</param>
    public static Drawing? Of(string content, string file, List<Fault> faults, Func<string, string>? change = null)
    {
        string text;
        void Fault(int line, int column, string message)
        {
            lock (faults) faults.Add(new Fault(file, line, column, message));
        }

        void FaultAt(int place, string message) => Fault(text.AsSpan(0, place).Count('\n') + 1, place - text.LastIndexOf('\n', place), message);

        try { text = WithShown(content, file, []); }
        catch (FormatException e)
        {
            Fault(1, 1, e.Message);
            return null;
        }
        if (change != null) text = change(text);
        try
        {
            // The drawing library ignores broken files without any message.
            var root = System.Xml.Linq.XDocument.Parse(text, System.Xml.Linq.LoadOptions.SetLineInfo).Root!;
            if (root.Name.LocalName != "svg") Fault(1, 1, $"'{root.Name.LocalName}' should be svg");
            else if (root.Attribute("width") == null || root.Attribute("height") == null) Fault(1, 1, "width and height of the drawing are missing");
        }
        catch (XmlException e)
        {
            Fault(e.LineNumber, e.LinePosition, e.Message.Split(" Line ")[0]);
            return null;
        }

        // WithShown has replaced the paths of all drawings that exist. The library leaves out any other file without a message.
        if (Linked().Match(text) is { Success: true } lost)
        {
            var path = lost.Groups[1].Value;
            FaultAt(lost.Index, path.EndsWith(".svg", StringComparison.Ordinal) ? $"there is no drawing {Beside(file, path)}" : $"{path} is only linked; a picture must be embedded");
            return null;
        }

        // Whatever has such a colour would be invisible.
        if (NoColour().Match(text) is { Success: true } colour)
        {
            FaultAt(colour.Groups[1].Index, $"'{colour.Groups[1]}' isn't a colour such as #FFC94D");
            return null;
        }

        using var svg = new SKSvg();
        var picture = svg.FromSvg(text);
        var size = picture == null ? default : new Vector2(picture.CullRect.Width, picture.CullRect.Height) * Sprite.PixelsPerUnit;
        int width = (int)MathF.Ceiling(size.X - 0.01f), height = (int)MathF.Ceiling(size.Y - 0.01f);
        if (width < 1 || height < 1 || width > 4096 || height > 4096)
        {
            Fault(1, 1, $"a size of {width}x{height} pixels; valid: 1 to 4096, from width and height of the svg element");
            return null;
        }

        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(Sprite.PixelsPerUnit);
        surface.Canvas.Translate(-picture!.CullRect.Left, -picture.CullRect.Top);
        surface.Canvas.DrawPicture(picture);
        var pixels = new byte[width * height * 4];
        unsafe
        {
            fixed (byte* to = pixels)
                surface.ReadPixels(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul), (nint)to, width * 4, 0, 0);
        }
        var drawing = new Drawing(Path.GetFileNameWithoutExtension(file), width, height, pixels);
        drawing.SpreadColours();
        return drawing;
    }

    /// <summary>The file and all drawings that it shows.</summary>
    public static IEnumerable<string> Sources(string content, string file)
    {
        var all = new List<string> { file };
        for (int i = 0; i < all.Count; i++)
            foreach (string other in Shown().Matches(File.ReadAllText(Path.Combine(content, all[i]))).Select(match => Beside(all[i], match.Groups[1].Value)))
                if (!all.Contains(other) && File.Exists(Path.Combine(content, other))) all.Add(other);
        return all;
    }

    // Each drawing is embedded as a picture. If its elements were inserted directly, its gradients could have the same names as others.
    static string WithShown(string content, string file, ReadOnlySpan<string> around)
    {
        if (around.Contains(file)) throw new FormatException($"the drawing shows itself: {string.Join(" > ", [.. around, file])}");
        string[] path = [.. around, file];
        return Shown().Replace(File.ReadAllText(Path.Combine(content, file)), match =>
            Beside(file, match.Groups[1].Value) is var other && File.Exists(Path.Combine(content, other))
                ? $"href=\"data:image/svg+xml;base64,{Convert.ToBase64String(Encoding.UTF8.GetBytes(WithShown(content, other, path)))}\""
                : match.Value);
    }

    static string Beside(string file, string path) => Path.GetRelativePath("/", Path.Combine("/", Path.GetDirectoryName(file)!, path)).Replace('\\', '/');

    [GeneratedRegex(@"\bhref=""([^"":#]+\.svg)""")]
    private static partial Regex Shown();

    [GeneratedRegex(@"(?<=<image\b[^>]*)\bhref=""(?!data:|#)([^""]*)""")]
    private static partial Regex Linked();

    [GeneratedRegex(@"\b(?:fill|stroke|color)(?:=""|:\s*)(#(?!(?:[\dA-Fa-f]{3,4}|[\dA-Fa-f]{6}|[\dA-Fa-f]{8})\b)\w*)")]
    private static partial Regex NoColour();

    /// <summary>
    /// Gives transparent pixels next to an edge the colour of that edge. They would be black otherwise, and smoothing mixes
    /// neighbouring pixels.
    /// </summary>
    void SpreadColours()
    {
        var all = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(Pixels.AsSpan());
        for (int pass = 0; pass < 2; pass++)
        {
            var from = all.ToArray();
            for (int y = 0; y < Height; y++)
                for (int x = 0; x < Width; x++)
                {
                    int at = y * Width + x;
                    if (from[at] != 0) continue;
                    uint r = 0, g = 0, b = 0, n = 0;
                    for (int v = Math.Max(0, y - 1); v <= Math.Min(Height - 1, y + 1); v++)
                        for (int u = Math.Max(0, x - 1); u <= Math.Min(Width - 1, x + 1); u++)
                            if (from[v * Width + u] is var p && p != 0) (r, g, b, n) = (r + (p & 255), g + (p >> 8 & 255), b + (p >> 16 & 255), n + 1);
                    if (n > 0) all[at] = r / n | g / n << 8 | b / n << 16;
                    else x += Empty(from, x + 2, y);
                }
        }

        // Counts how many pixels can be skipped: most transparent ones are surrounded by others.
        int Empty(ReadOnlySpan<uint> from, int x, int y)
        {
            int count = Width - x;
            for (int v = Math.Max(0, y - 1); count > 0 && v <= Math.Min(Height - 1, y + 1); v++)
                if (from.Slice(v * Width + x, count).IndexOfAnyExcept(0u) is var filled && filled >= 0) count = filled;
            return Math.Max(count, 0);
        }
    }
}
