using System.Text.RegularExpressions;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>
/// A photo of every player: a face of Art/PlayerPhoto in his own skin and his club's colours. The faces are drawn in the
/// colours of several clubs, so any known colour is exchanged for the one with the same task.
/// </summary>
sealed partial class PortraitRecipe : IRecipe
{
    /// <summary>Light, half shade and shade, from the lightest skin to the darkest.</summary>
    static readonly string[][] skins =
    [
        ["#F7D3B4", "#E2AE88", "#C18660"], ["#F2C29B", "#D99A70", "#B87650"], ["#DFA377", "#BF7F54", "#96592F"],
        ["#B97A4E", "#95592F", "#6D3E1E"], ["#8A5433", "#6A3C22", "#4A2815"],
    ];

    /// <summary>Fair hair doesn't go with every skin.</summary>
    const int FairestDarkSkin = 3;
    const string DarkHair = "#1a120e";

    public IEnumerable<Piece> Pieces(string content)
    {
        if (!File.Exists(Path.Combine(content, SourceFolder.PathOf("players")))) yield break;
        var source = new SourceFolder(content);
        List<PlayerLine> players;
        List<ClubLine> clubs;
        try
        {
            players = source.Read<PlayerLine>("players");
            clubs = source.Read<ClubLine>("clubs");
        }
        catch (TableFault)
        {
            // The tables made from the same source report it.
            yield break;
        }
        foreach (var player in players)
        {
            var club = clubs.First(club => club.No == player.Club);
            var face = $"Art/PlayerPhoto/portrait_{player.Face}.svg";
            yield return new Piece($"PlayerPhoto/{player.No}", [face], faults =>
                Drawing.Of(content, face, faults, text => Dress(text, clubs, club, player.Tone)) is { } drawing
                    ? new() { [".pixels"] = stream => Texture.Write(stream, drawing.Width, drawing.Height, drawing.Pixels) }
                    : [])
            {
                Also = $"{player.Tone} {string.Join(' ', club.Colours)}",
            };
        }
    }

    static string Dress(string text, List<ClubLine> clubs, ClubLine club, int tone)
    {
        var colours = new Dictionary<string, string>();
        foreach (var skin in skins)
            for (int i = 0; i < skin.Length; i++) colours[skin[i]] = skins[tone - 1][i];
        foreach (var other in clubs)
            for (int i = 0; i < other.Colours.Length; i++) colours[other.Colours[i]] = club.Colours[i];
        return Colour().Replace(text, match =>
            colours.TryGetValue(match.Value, out var own) ? own
            : tone >= FairestDarkSkin && IsHair(match.Value) ? DarkHair
            : match.Value);
    }

    /// <summary>The drawings write hair in small letters.</summary>
    static bool IsHair(string colour) => colour.AsSpan().ContainsAnyInRange('a', 'f');

    [GeneratedRegex("#[0-9A-Fa-f]{6}")]
    private static partial Regex Colour();
}
