using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>
/// A photo of every player, put together from the parts in one drawing: his face in his own colours, his club's shirt and cap.
/// </summary>
/// <remarks>
/// The game could do it itself when a photo is asked for. But all of them are drawn here in a second or two, and the game then
/// has nothing to do but to read one.
/// </remarks>
sealed partial class PortraitRecipe : IRecipe
{
    /// <summary>The drawing with all parts. It isn't a picture by itself.</summary>
    public const string Parts = "Art/PlayerPhoto/faces.svg";

    public IEnumerable<Piece> Pieces(string content)
    {
        if (!File.Exists(Path.Combine(content, SourceFolder.PathOf("players")))) yield break;
        var source = new SourceFolder(content);
        SourceRows<PlayerLine> players;
        SourceRows<ClubLine> clubs;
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
        var faces = PlayerLine.FacesOf(players);
        foreach (var player in players)
        {
            // If his number names no club, the tables made from the same source report it.
            if (clubs.FirstOrDefault(club => club.No == player.Club) is not { } club) continue;
            var portrait = new Portrait(player, faces.Of(player.No, player.Skin), club);
            yield return new Piece($"PlayerPhoto/{player.No}", [Parts], faults =>
                Drawing.Of(content, Parts, faults, text => portrait.Draw(text, faults)) is { } drawing
                    ? new() { [".pixels"] = stream => Texture.Write(stream, drawing.Width, drawing.Height, drawing.Pixels) }
                    : [])
            {
                Also = portrait.ToString(),
            };
        }
    }

    /// <summary>One player's choice of parts and colours.</summary>
    sealed partial class Portrait
    {
        /// <summary>Colours in light, half shade and shade, from the lightest skin to the darkest.</summary>
        static readonly string[][] skins =
        [
            ["#F7D3B4", "#E2AE88", "#C18660"], ["#F2C29B", "#D99A70", "#B87650"], ["#DFA377", "#BF7F54", "#96592F"],
            ["#B97A4E", "#95592F", "#6D3E1E"], ["#8A5433", "#6A3C22", "#4A2815"],
        ];
        static readonly string[] hairs = ["#1F1814", "#3D2718", "#6B4626", "#96713F", "#7A7672"], irises = ["#4A2D1A", "#2B1A10", "#42647E", "#4F5A34"];

        /// <summary>The colours in which the parts are drawn. They are replaced by the player's own.</summary>
        static readonly string[] drawnSkin = skins[1], drawnClub = ["#FFF6E8", "#E3CDB3", "#C4261D", "#E84532", "#9C1C14", "#B5261C"];
        const string DrawnHair = "#2A1B14", DrawnIris = "#2B1A10";

        /// <summary>How wide and how long a face is, together with everything in it.</summary>
        static readonly (float Wide, float Long)[] builds = [(1, 1), (1.05f, 1), (0.93f, 1.02f), (1.03f, 0.96f), (0.97f, 1.04f)];

        readonly Dictionary<string, string> colours = [];
        readonly string[] body, face, cap;
        readonly float wide, tall, shoulders, tilt;

        public Portrait(PlayerLine player, FaceTraits traits, ClubLine club)
        {
            var luck = new Chance((ulong)player.No * 31 + 5);
            int Of(int count) => luck.Range(1, count + 1);
            bool Once(int among) => luck.Range(0, among) == 0;

            string[] beard = traits.Beard switch { 0 => [], 4 => ["beard-4-1"], 5 => ["beard-4-2"], _ => [$"beard-{traits.Beard}-{Of(2)}"] };
            string[] marks = traits.Mark > 0 ? [$"mark-{traits.Mark}"] : [];
            body = [$"shirt-{club.Name}"];
            face =
            [
                $"head-{traits.Head}", $"hair-{traits.Hair}", .. marks, $"mouth-{traits.Mouth + 1}", .. beard, $"nose-{Of(4)}", "brim",
                $"brow-{traits.Brow + 1}", $"eyes-{Of(4)}", .. traits.HasGlasses ? ["glasses"] : Array.Empty<string>(),
            ];
            cap = ["cap", $"badge-{club.Name}", "peak", "rim-cap"];
            if (traits.Hair is 2 or 3) behind = $"back-{traits.Hair}";
            neck = Once(5) ? "neck-2" : "neck-1";

            (wide, tall) = builds[traits.Head - 1];
            wide *= luck.Range(0.97f, 1.03f);
            shoulders = player.Build switch { "slim" or "short" => 0.94f, "strong" or "stocky" => 1.06f, "heavy" => 1.1f, _ => 1 };
            tilt = luck.Range(-2.5f, 2.5f);

            for (int i = 0; i < drawnSkin.Length; i++) colours[drawnSkin[i]] = skins[player.Tone - 1][i];
            for (int i = 0; i < drawnClub.Length; i++) colours[drawnClub[i]] = club.Colours[i];
            colours[DrawnHair] = hairs[traits.HairColour];
            colours[DrawnIris] = irises[traits.Iris];
        }

        readonly string neck;
        readonly string? behind;

        /// <summary>Everything that affects the portrait, so that the photo is made again when any of it changes.</summary>
        public override string ToString() => $"{behind} {string.Join(' ', body)} {neck} {string.Join(' ', face)} {string.Join(' ', cap)} {wide} {tall} {shoulders} {tilt} {string.Join(' ', colours.Values)}";

        /// <summary>Turns the drawing with all parts into one with only the parts of this player.</summary>
        public string Draw(string text, List<Fault> faults)
        {
            var drawing = XElement.Parse(text);
            var parts = drawing.Elements().Where(static e => e.Attribute("id") != null).ToDictionary(static e => e.Attribute("id")!.Value);
            var made = new StringBuilder($"<svg xmlns=\"{drawing.Name.NamespaceName}\" width=\"{drawing.Attribute("width")?.Value}\" height=\"{drawing.Attribute("height")?.Value}\" viewBox=\"{drawing.Attribute("viewBox")?.Value}\">");
            void Add(string change, params ReadOnlySpan<string> names)
            {
                made.Append($"<g transform=\"{change}\">");
                foreach (var name in names)
                    if (parts.TryGetValue(name, out var part)) made.Append(part);
                    else
                        lock (faults) faults.Add(new Fault(Parts, 1, 1, $"no part '{name}'; {Fault.Valid(name, parts.Keys)}"));
                made.Append("</g>");
            }

            // The face is scaled downwards from the brim of the cap, the shoulders sideways from their middle.
            var own = $"translate(120 92) scale({wide} {tall}) translate(-120 -92)";
            if (behind != null) Add(own, behind);
            Add($"translate(120 240) scale({shoulders} 1) translate(-120 -240)", [neck, .. body, "rim-shirt"]);
            Add(own, face);
            Add($"rotate({tilt} 120 90) translate(120 90) scale({wide} 1) translate(-120 -90)", cap);
            return Colour().Replace(made.Append("</svg>").ToString(), match => colours.GetValueOrDefault(match.Value, match.Value));
        }

        [GeneratedRegex("#[0-9A-Fa-f]{6}")]
        private static partial Regex Colour();
    }
}
