using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Motion;
using static Ballclub.partsType;

namespace Ballclub.Baker;

/// <summary>
/// The bodies, clothes and gear of people. Bodies and gear have the same shapes for everyone. Clothes come from the kits, of
/// which each uniform has one for home games and one for away games.
/// </summary>
sealed class LooksTables() : TableRecipe("players", "PitchFlights")
{
    const string Kits = "Models/Kits.tree", Uniforms = "Tables/UniformList.csv";
    const int Leather = 1, Wood = 2, Skin = 3, Plain = 4, Synthetic = 5, Names = 1;
    /// <summary>The setting for parts that are painted in the club's colours.</summary>
    const int Club = 0;
    /// <summary>The first of three materials for better gear.</summary>
    const int FineLeather = 1001, FineWood = 1004, FineSynthetic = 1007;
    /// <summary>The first beard with a shape of its own. The two before it, no beard and stubble, are only painted.</summary>
    const int FirstBeard = 2;

    /// <summary>Shapes that belong to no club: kind, name, setting of the material.</summary>
    static readonly (partsType Kind, string Shape, int Setting)[] common =
    [
        .. Enumerable.Range(1, 5).Select(static n => (face, $"head.{n}", Skin)), .. Enumerable.Range(1, 4).Select(static n => (hair, $"hair.{n}", Plain)),
        .. Enumerable.Range(FirstBeard, 4).Select(static n => (beard, $"beard.{n}", Plain)),
        (arm_L, "arms", Skin), (hand_L, "", Skin), (hand_R, "", Skin), .. Graded(spike, "shoes", Synthetic, FineSynthetic),
        .. Graded(bat_L, "bat", Wood, FineWood), .. Graded(bat_R, "bat", Wood, FineWood),
        .. Goggles("visor"), .. Goggles("goggles"), (goggle, "glasses", Plain),
        .. Graded(necklace, "necklace", Synthetic, FineSynthetic),
        .. Pair(elbow_guard_L, "guard.elbow", Club, FineSynthetic), (foot_guard_L, "guard.foot.L", Club), (foot_guard_R, "guard.foot.R", Club),
        .. Pair(glove_batter_L, "glove.batter", Club, FineSynthetic), (glove_runner_L, "glove.batter.L", Club), (glove_runner_R, "glove.batter.R", Club),
        .. Pair(glove_pitcher_L, "glove", Leather, FineLeather),
        .. new[] { glove_1stbase_L, glove_infield_L, glove_outfield_L }.SelectMany(static left => new[] { (left, "glove.L", Leather), (left + 1, "glove.R", Leather) }),
        (catcher_glove_L, "mitt.L", Leather), (catcher_glove_R, "mitt.R", Leather), (catcher_helmet, "shell mask", Plain), (catcher_chest_guard, "catcher", Plain),
        // Nobody wears a rosin bag: it is only seen in the store.
        .. Graded(total, "rosin.L", Synthetic, FineSynthetic),
    ];

    /// <summary>A part for each grade of the store's equipment; the first is what everybody has.</summary>
    static IEnumerable<(partsType, string, int)> Graded(partsType kind, string shape, int plain, int fine) =>
        [(kind, shape, plain), .. Enumerable.Range(fine, 3).Select(setting => (kind, shape, setting))];

    /// <summary>Only the highest grade has dark glasses, since they hide the face.</summary>
    static IEnumerable<(partsType, string, int)> Goggles(string shape) =>
        Graded(goggle, shape, Synthetic, FineSynthetic).Select((part, i) => i < Grades - 1 ? part : (goggle, $"{shape} {shape}.glass", part.Item3));

    static IEnumerable<(partsType, string, int)> Pair(partsType left, string shape, int plain, int fine) =>
        [.. Graded(left, $"{shape}.L", plain, fine), .. Graded(left + 1, $"{shape}.R", plain, fine)];

    /// <summary>Shapes that every kit has a part of.</summary>
    static readonly (partsType Kind, string Shape)[] clothes = [(jersey, "jersey"), (pants, "trousers"), (cap, "cap"), (helmet, "helmet")];

    static readonly (string Material, string Shader, Colour Colour)[] materials =
        [("leather", "Gear", Colour.Parse("#A5612E")), ("wood", "Gear", Colour.Parse("#CFA468")), ("skin", "Skin", Colour.White), ("plain", "Gear", Colour.Parse("#22262B")), ("synthetic", "Gear", Colour.Parse("#1E1F24"))];

    /// <summary>The grade of gear can be recognised from afar: rare, epic, and the highest one with gold leaf.</summary>
    static readonly (string Material, string Shader, Colour Colour)[] fineMaterials =
    [
        ("leather", "Gear", Colour.Parse("#6B351B")), ("leather", "Gear", Colour.Parse("#25272D")), ("leather", "Gear", Colour.Parse("#D9A441")),
        ("wood", "Gear", Colour.Parse("#7B4526")), ("wood", "Gear", Colour.Parse("#25211F")), ("wood", "Gear", Colour.Parse("#E3B34A")),
        ("synthetic", "Gear", Colour.Parse("#E6E6E0")), ("synthetic", "Gear", Colour.Parse("#B8282B")), ("synthetic", "Gear", Colour.Parse("#D9A441")),
    ];

    protected override IEnumerable<string> Sources(string content) => base.Sources(content).Append(Kits).Append(Uniforms);

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source)
    {
        var worn = new Lazy<List<Worn>>(() => Read(source));
        return new()
        {
            ["PartsColor"] = table =>
            {
                for (int i = 0; i < materials.Length; i++) WriteColour(table, i + 1, materials[i].Colour);
                for (int i = 0; i < fineMaterials.Length; i++) WriteColour(table, FineLeather + i, fineMaterials[i].Colour);
                foreach (var kit in worn.Value)
                    for (int i = 0; i < kit.Colours.Length; i++) WriteColour(table, kit.Number * 10 + i, kit.Colours[i]);
            },
            ["PartsSetting"] = table =>
            {
                for (int i = 0; i < materials.Length; i++) WriteSetting(table, i + 1, materials[i].Material, materials[i].Shader, i + 1, [0, 0, 0, 0, 0, 0], 0);
                for (int i = 0; i < fineMaterials.Length; i++) WriteSetting(table, FineLeather + i, fineMaterials[i].Material, fineMaterials[i].Shader, FineLeather + i, [0, 0, 0, 0, 0, 0], 0);
                foreach (var kit in worn.Value)
                {
                    int first = kit.Number * 10;
                    WriteSetting(table, first + 1, kit.Name, "Cloth", first, [first + 2, first + 3, first + 4, first + 5, first + 6, first + 7], Names);
                    WriteSetting(table, first + 2, kit.Name, "Cloth", first + 1, [first + 2, first + 3, first + 4, first + 5, first + 6, first + 7], 0);
                }
            },
            ["PartsPrefab"] = table => EachPart(worn.Value, (id, kind, name, shape, setting) => table.Row(id, name, kind, shape.Length > 0 ? $"Player/{shape}" : $"Painted/{name}", setting, 0)),
            ["PartsItem"] = table => EachPart(worn.Value, (id, kind, name, shape, _) => table.Row(id, name, kind, 0, shape)),
            ["TeamParts"] = table =>
            {
                foreach (var kit in worn.Value) WriteTeam(table, kit);
            },
            ["PlayerParts"] = table =>
            {
                var squad = new Squad(source);
                var faces = PlayerLine.FacesOf(squad.Players);
                foreach (var card in squad.Cards) WritePlayer(table, card, faces.Of(card.Player.No, card.Player.Skin));
            },
        };
    }

    /// <summary>The kits in the order of the uniforms; a uniform's picture has the name of its kits.</summary>
    static List<Worn> Read(SourceFolder source)
    {
        var faults = new List<Fault>();
        var kits = Records.Read<Kit>(Kits, File.ReadAllText(Path.Combine(source.Content, Kits)), faults);
        var worn = new List<Worn>();
        foreach (var uniform in source.ReadFile<UniformListData>(Uniforms))
            foreach (var (id, place) in new[] { (uniform.homeTID, "home"), (uniform.awayTID, "away") })
            {
                var name = $"{uniform.icon.Replace("uniform_", "")}_{place}";
                if (!kits.TryGetValue(name, out var kit)) throw new TableFault(Kits, 1, 1, $"there is no kit {name} for uniform {uniform.tID}");
                worn.Add(new Worn(worn.Count + 1, id, name, kit));
            }
        return worn;
    }

    /// <summary>What is worn in one uniform.</summary>
    sealed record Worn(int Number, int Id, string Name, Kit Kit)
    {
        public Colour[] Colours { get; } = [Kit.jersey, Kit.trousers, Kit.letters, Kit.rim, Kit.cap, Kit.brim, Kit.sleeve, Kit.sock];
        public int Part(partsType kind) => PartId(kind, Number);
    }

    /// <summary>The number of grades. Equipment has a part for each of them.</summary>
    public const int Grades = 4;

    /// <summary>The part for normal glasses. It is numbered after the goggles of pitchers and those of batters.</summary>
    static int Glasses => PartId(goggle, 2 * Grades + 1);

    /// <summary>
    /// Parts of a kind are numbered from 1, in the order above. Parts for the right hand are a kind of their own, the one after
    /// that for the left hand.
    /// </summary>
    public static int PartId(partsType kind, int number) => ((int)kind + 1) * 100 + number;

    static void EachPart(List<Worn> kits, Action<int, partsType, string, string, int> write)
    {
        foreach (var kind in common.GroupBy(static part => part.Kind))
        {
            int number = 0;
            foreach (var (_, shape, setting) in kind) write(PartId(kind.Key, ++number), kind.Key, shape.Length > 0 ? shape : kind.Key.ToString(), shape, setting);
        }
        foreach (var (kind, shape) in clothes)
            foreach (var kit in kits) write(kit.Part(kind), kind, $"{kit.Name} {shape}", shape, kit.Number * 10 + (kind == jersey ? 1 : 2));
    }

    static void WriteColour(TableText table, int id, Colour colour)
    {
        uint bytes = colour.Bytes;
        table.Row(id, bytes & 255, bytes >> 8 & 255, bytes >> 16 & 255, bytes >> 24);
    }

    /// <param name="parts">Letters, their rim, cap, brim, sleeves and socks.</param>
    static void WriteSetting(TableText table, int id, string material, string shader, int main, int[] parts, int names) =>
        table.Row(id, material, shader, "", parts[2..6], "", "", main, "", parts[1], parts[0], "", "", "", 0, "", "", "", "", "", "", "", names);

    static void WriteTeam(TableText table, Worn kit)
    {
        int head = kit.Part(helmet), hat = kit.Part(cap);
        int club = kit.Id / 1000;
        int trousers = kit.Part(pants), arms = PartId(arm_L, 1);
        int[] uniform = [kit.Part(jersey), trousers, trousers, 0, 0], sleeves = [arms, 0, arms, 0];
        int[] gloves = [.. new[] { glove_pitcher_L, glove_1stbase_L, glove_infield_L, glove_outfield_L }.SelectMany(static left => new[] { PartId(left, 1), PartId(left + 1, 1) })];
        // All arms have the same shape, and the sleeves are painted on them. The catcher's vest and guards are also a single shape.
        table.Row(kit.Id, kit.Name, kit.Name.Contains("2005") ? Squad.LegendYear : Squad.ThisYear, club, $"dugout_{kit.Name.Split('_')[0]}", sleeves, sleeves, sleeves, PartId(spike, 1),
            head, head, head, head, head, head, PartId(bat_L, 1), PartId(bat_R, 1), hat, hat, gloves,
            PartId(catcher_helmet, 1), PartId(catcher_chest_guard, 1), 0, PartId(catcher_glove_L, 1), PartId(catcher_glove_R, 1), uniform, uniform, uniform,
            kit.Kit.lettering, kit.Kit.lettering, kit.Kit.lettering, true, true);
    }

    /// <param name="traits">The traits of the player's face, the same as on his photo.</param>
    static void WritePlayer(TableText table, Card card, FaceTraits traits)
    {
        var player = card.Player;
        int build = player.Build switch { "short" => 3, "slim" => 2, "tall" => card.IsPitcher ? 8 : 2, "strong" => 6, "stocky" => 7, "heavy" => 5, _ => 1 };
        var luck = new Chance((ulong)player.No);
        var sleeves = new[] { armType.undershirt_short, armType.undershirt_short, armType.undershirt_long, armType.none, armType.undershirt_long_L, armType.undershirt_long_R }[luck.Range(0, 6)];
        var motion = Motion(card);
        table.Row(card.Id, build, motion.Length > 0 ? "PlayerSpecial/Common" : "", motion, sleeves, luck.Range(0, 3) == 0 ? pantsType.over_socks : pantsType.normal, helmetType.normal, capType.normal,
            PartId(face, traits.Head), 0, traits.HasGlasses ? Glasses : 0, PartId(hand_L, 1), PartId(hand_R, 1),
            PartId(arm_L, 1), new int[5], traits.Beard < FirstBeard ? 0 : PartId(beard, traits.Beard - FirstBeard + 1), PartId(hair, traits.Hair), 0, 0, Batting(card, luck), new int[13]);
    }

    /// <summary>Guards and gloves of a batter, the gloves also while he runs.</summary>
    static int[] Batting(Card card, Chance luck)
    {
        if (card.IsPitcher) return new int[12];
        int elbow = luck.Range(0, 3) > 0 ? 1 : 0, foot = luck.Range(0, 3) == 0 ? 1 : 0, gloves = luck.Range(0, 5) > 0 ? 1 : 0;
        return [0, 0, 0, 0, .. Pair(elbow_guard_L, elbow), .. Pair(foot_guard_L, foot), .. Pair(glove_batter_L, gloves), .. Pair(glove_runner_L, gloves)];

        static int[] Pair(partsType left, int worn) => [worn * PartId(left, 1), worn * PartId(left + 1, 1)];
    }

    /// <summary>The best players have a delivery or a batting stance of their own.</summary>
    static string Motion(Card card)
    {
        var player = card.Player;
        if (player.Peak < 64) return "";
        if (card.IsPitcher) return player.Delivery != PlayerPitcherHand.R_Over ? "" : player.Is("power") ? "P11000006" : player.Is("movement") ? "P11000007" : "";
        return player.Is("power") ? "B00000001" : player.Is("contact") ? "B00000002" : "";
    }
}
