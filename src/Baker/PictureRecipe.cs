using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>Makes a texture of each drawing outside the atlases. These are large or rarely shown.</summary>
sealed class PictureRecipe : IRecipe
{
    public IEnumerable<Piece> Pieces(string content)
    {
        foreach (var file in Art.Files(content))
            if (!file.StartsWith(Art.Atlases, StringComparison.Ordinal) && file != PortraitRecipe.Parts)
                yield return new Piece(Path.ChangeExtension(file["Art/".Length..], null), [.. Drawing.Sources(content, file)], faults =>
                    Drawing.Of(content, file, faults) is { } drawing
                        ? new() { [".pixels"] = stream => Texture.Write(stream, drawing.Width, drawing.Height, drawing.Pixels) }
                        : []);
    }
}

static class Art
{
    public const string Atlases = "Art/SpriteAtlas/";

    /// <summary>All drawings, relative to the content folder, in a fixed order.</summary>
    public static IEnumerable<string> Files(string content) => ContentFolder.Paths(content, "Art", "*.svg", SearchOption.AllDirectories);
}
