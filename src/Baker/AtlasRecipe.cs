using System.Text;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>Every folder below Art/SpriteAtlas becomes an atlas: its drawings share a few pages.</summary>
sealed class AtlasRecipe : IRecipe
{
    const int PageSize = 2048;
    /// <summary>
    /// From this many pixels on, a drawing has a page to itself. A page is read as a whole when one of its sprites is first
    /// shown, but a screen may need only one of several large pictures, such as the door of one club.
    /// </summary>
    const int Alone = 512 * 512;
    /// <summary>
    /// Pixels between neighbours; each sprite's own border is repeated into them, otherwise smoothing would mix in the next sprite.
    /// </summary>
    const int Gap = 2;

    public IEnumerable<Piece> Pieces(string content)
    {
        foreach (var atlas in Art.Files(content).Where(static f => f.StartsWith(Art.Atlases, StringComparison.Ordinal)).GroupBy(static f => f[..f.LastIndexOf('/')]))
        {
            string[] drawings = [.. atlas];
            var slices = $"{atlas.Key}/{Slices.FileName}";
            string[] sources = [.. drawings.SelectMany(file => Drawing.Sources(content, file)).Distinct(), .. File.Exists(Path.Combine(content, slices)) ? (string[])[slices] : []];
            yield return new Piece(atlas.Key["Art/".Length..], sources, faults => Bake(content, atlas.Key, drawings, faults));
        }
    }

    static Dictionary<string, Action<Stream>> Bake(string content, string folder, string[] files, List<Fault> faults)
    {
        var margins = Slices.Read(content, folder, faults);
        var drawings = new Drawing?[files.Length];
        Parallel.For(0, files.Length, i => drawings[i] = Drawing.Of(content, files[i], faults));

        var pages = new List<Page>();
        var lines = new StringBuilder();
        var name = folder[(folder.LastIndexOf('/') + 1)..];
        foreach (var drawing in drawings.OfType<Drawing>().OrderByDescending(static d => d.Height).ThenByDescending(static d => d.Width))
        {
            int index = 0;
            (int X, int Y) place = default;
            while (index < pages.Count && !pages[index].TryPlace(drawing, out place)) index++;
            if (index == pages.Count)
            {
                pages.Add(new Page(Math.Max(PageSize, drawing.Width + 2 * Gap)));
                pages[index].TryPlace(drawing, out place);
            }
            lines.Append(SpriteAtlas.Line(drawing.Name, $"{name}.{index}.pixels", place.X, place.Y, drawing.Width, drawing.Height, margins.GetValueOrDefault(drawing.Name)));
        }

        var output = new Dictionary<string, Action<Stream>> { [".atlas"] = stream => stream.Write(Encoding.UTF8.GetBytes(lines.ToString())) };
        for (int i = 0; i < pages.Count; i++) output[$".{i}.pixels"] = pages[i].Write;
        return output;
    }

    /// <summary>Places each sprite where the page is filled least. The highest sprites are placed first.</summary>
    sealed class Page(int width)
    {
        readonly List<(Drawing Drawing, int X, int Y)> placed = [];
        /// <summary>How far each column is filled.</summary>
        readonly int[] filled = new int[width];

        public bool TryPlace(Drawing d, out (int X, int Y) place)
        {
            place = default;
            if (placed.Count > 0 && (IsLarge(d) || IsLarge(placed[0].Drawing))) return false;
            int wide = d.Width + 2 * Gap, high = d.Height + 2 * Gap, left = 0, top = int.MaxValue;
            for (int x = 0; x + wide <= width; x++)
                if (Highest(x, wide) is var y && y < top) (left, top) = (x, y);
            if (top == int.MaxValue || placed.Count > 0 && top + high > PageSize) return false;
            filled.AsSpan(left, wide).Fill(top + high);
            place = (left + Gap, top + Gap);
            placed.Add((d, place.X, place.Y));
            return true;
        }

        int Highest(int from, int count)
        {
            int highest = 0;
            foreach (int y in filled.AsSpan(from, count)) highest = Math.Max(highest, y);
            return highest;
        }

        /// <summary>True for large drawings, and for strips that are wider than a page, since their page has to be as wide.</summary>
        static bool IsLarge(Drawing d) => d.Width * d.Height >= Alone || d.Width + 2 * Gap > PageSize;

        public void Write(Stream stream)
        {
            int wide = placed.Max(static p => p.X + p.Drawing.Width) + Gap, bottom = filled.Max();
            var pixels = new byte[wide * bottom * 4];
            foreach (var (drawing, left, up) in placed)
                for (int y = -Gap; y < drawing.Height + Gap; y++)
                {
                    var from = drawing.Pixels.AsSpan(Math.Clamp(y, 0, drawing.Height - 1) * drawing.Width * 4, drawing.Width * 4);
                    var to = pixels.AsSpan(((up + y) * wide + left - Gap) * 4, (drawing.Width + 2 * Gap) * 4);
                    for (int g = 0; g < Gap; g++)
                    {
                        from[..4].CopyTo(to[(g * 4)..]);
                        from[^4..].CopyTo(to[^((g + 1) * 4)..]);
                    }
                    from.CopyTo(to[(Gap * 4)..]);
                }
            Texture.Write(stream, wide, bottom, pixels);
        }
    }
}
