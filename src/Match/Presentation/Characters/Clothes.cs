using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Model;

namespace Ballclub;

/// <summary>What is painted on people: their club's colours, name and number, skin and face.</summary>
public static class Clothes
{
    const string File = "Kits.tree", Officials = "officials";

    static readonly partsType[] gear =
    [
        partsType.bat_L, partsType.glove_pitcher_L, partsType.glove_batter_L, partsType.elbow_guard_L, partsType.spike, partsType.goggle, partsType.necklace,
    ];

    static readonly Lazy<Dictionary<string, Kit>> kits = new(static () => Records.Read<Kit>(File, System.IO.File.ReadAllText(ContentFolder.File("Models", File)), []));

    /// <summary>The clothes of a uniform have the same name as the uniform.</summary>
    static Kit KitOf(string name)
    {
        if (kits.Value.TryGetValue(name, out var kit)) return kit;
        Log.Error($"there are no clothes '{name}'; {Fault.Valid(name, kits.Value.Keys)}");
        return new Kit();
    }

    /// <summary>The look in a team's colours but without a person, for a part that is shown by itself.</summary>
    public static Look LookOf(int teamPartsTID, int partsID) => WithGear(new Look(KitOf(TeamPartsTBL.GetData(teamPartsTID)?.name ?? Officials)), partsID);

    public static Look LookOf(in PlayerParts.PartsSource src)
    {
        var traits = src.playerData is { } man ? PlayerTBL.faces.Of(man.playerNO, man.skin) : FaceTraits.Of((src.team?.TID ?? 0) + (src.player?.TID ?? 0), src.skin);
        // Beards exist to match the photo on the card, and coaches have no card.
        if (src.playerData == null) traits = traits with { Beard = 0 };
        var look = new Look(KitOf(src.team?.name ?? Officials))
        {
            Name = src.playerName, Number = src.playerNo,
            Skin = SkinOf(src.skin), Hair = traits.HairColour, Face = traits.Number, LongSleeves = src.player?.type_arm == armType.undershirt_long,
        };
        if (ResourceBuilder.BuildMaterial(src.GetPartsID(partsType.jersey), src) is { } jersey)
            look = look with { Kit = Coloured(look.Kit, jersey, ResourceBuilder.BuildMaterial(src.GetPantsID(0)) ?? jersey), Print = PrintOf(jersey, src.team!) };
        foreach (var type in gear) look = WithGear(look, src.GetPartsID(type));
        return look;
    }

    /// <summary>Gear has the colour of its material. Without a material it is painted in the club's colours.</summary>
    static Look WithGear(Look look, int partsID)
    {
        if (ResourceBuilder.BuildMaterial(partsID) is not { } material) return look;
        var colour = material[shaderColor._MainCol];
        return PartsPrefabTBL.GetData(partsID)!.type switch
        {
            partsType.bat_L or partsType.bat_R => look with { Bat = colour },
            >= partsType.glove_pitcher_L and <= partsType.glove_outfield_R or partsType.catcher_glove_L or partsType.catcher_glove_R => look with { Glove = colour },
            partsType.glove_batter_L or partsType.glove_batter_R => look with { BatterGlove = colour },
            partsType.elbow_guard_L or partsType.elbow_guard_R => look with { Guard = colour },
            partsType.spike => look with { Shoes = colour },
            partsType.goggle => look with { Goggles = colour },
            partsType.necklace => look with { Necklace = colour },
            partsType.total => look with { Rosin = colour },
            _ => look,
        };
    }

    /// <summary>The kit has the cut and the emblems, while the colours come from the materials of the parts.</summary>
    static Kit Coloured(Kit kit, Graphics.ShaderMaterial jersey, Graphics.ShaderMaterial trousers) => kit with
    {
        jersey = jersey[shaderColor._MainCol], trousers = trousers[shaderColor._MainCol], letters = jersey[shaderColor._SubCol1], rim = jersey[shaderColor._SubCol2],
        cap = jersey[shaderColor._VarCol1], brim = jersey[shaderColor._VarCol2], sleeve = jersey[shaderColor._VarCol3], sock = jersey[shaderColor._VarCol4],
    };

    /// <summary>A height of 0 means that there is no text, or no place for it in the jersey's shader.</summary>
    static Print PrintOf(Graphics.ShaderMaterial jersey, TeamPartsData team) => new()
    {
        Name = new(jersey[shaderValue._SubCont7], jersey[shaderValue._SubCont8]), NameWidth = jersey[shaderValue._SubCont5], NameHeight = jersey[shaderTexture._VarTex3] == null ? 0 : jersey[shaderValue._SubCont6],
        Bend = jersey[shaderValue._SubCont2], Back = new(jersey[shaderValue._VarCont7], jersey[shaderValue._VarCont8]), BackHeight = jersey[shaderTexture._VarTex2] == null ? 0 : jersey[shaderValue._VarCont5],
        Front = new(jersey[shaderValue._VarCont3], jersey[shaderValue._VarCont4]), FrontHeight = jersey[shaderTexture._VarTex1] == null ? 0 : jersey[shaderValue._VarCont1],
        NameFont = team.nameFont, BackFont = team.backNumberFont, FrontFont = team.frontNumberFont,
    };

    /// <summary>
    /// Finds the skin tone in the name of the skin's picture, where skin_1 is the lightest. Somebody without a known skin
    /// gets that one.
    /// </summary>
    static int SkinOf(int skin) =>
        PartsSkinTextureTBL.GetData("skin", skin) is { textures: var name } && int.TryParse(name.AsSpan(name.LastIndexOf('_') + 1), out int tone) && tone > 0 ? tone - 1 : 0;

    /// <summary>All umpires wear the same. The one behind the plate also has a mask, and balls at his belt.</summary>
    public static void DressUmpire(SceneObject body, int slot)
    {
        if (body.Get<Looks>() != null) return;
        int skin = FaceTraits.Fairest + slot * 3 % FaceTraits.Skins;
        var traits = FaceTraits.Of(slot + 1, skin);
        var looks = body.Add<Looks>();
        looks.Look = new Look(KitOf(Officials)) { Skin = SkinOf(skin), Hair = traits.HairColour, Face = traits.Number };
        foreach (var shape in (string[])[.. traits.Shapes, "arms", "jersey", "trousers", "shoes", "cap"]) looks.Wear(shape);
        if (slot != 0) return;
        looks.Wear("mask");
        looks.Wear("pouch");
    }
}
