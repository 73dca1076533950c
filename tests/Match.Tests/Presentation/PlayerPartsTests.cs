/*
 * Checks what a player model wears and how its look is worked out from the data tables. One route
 * dresses a real body through PlayerParts, and the result is read back from its shown Worn shapes
 * and its Looks component. The other asks Clothes.LookOf for the look alone, without a body. Both
 * start from a PartsSource, which joins a player or card with a uniform. Some tests change rows of
 * the loaded tables for a moment and undo that in a finally block.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using static Ballclub.E_PLAYER_POSITION;

namespace Ballclub.Tests;

public sealed class PlayerPartsTests : MatchTest, IDisposable
{
    /// <summary>
    /// The gear tests need a man who owns batting gloves, an elbow guard and a foot guard, since an
    /// ID of 0 would leave those shapes out of the expected lists. The search runs again at each
    /// use and stops at the first match.
    /// </summary>
    static PlayerData batter => Find(static parts => parts is { batter: { batGloveL: > 0, elbowGuardL: > 0, footGuardL: > 0 }, type_arm: not armType.undershirt_long });

    static readonly Print plain = new() { NameFont = Lettering.Block, BackFont = Lettering.Block, FrontFont = Lettering.Block };

    readonly PlayerParts parts = new();
    readonly SceneObject body;

    public PlayerPartsTests()
    {
        // The tables come first, because the tests look up players, parts and uniforms in them.
        // The body is a copy, so dressing it leaves the default model alone.
        TestTables.Load();
        body = ResourceCaching.FindDefaultModel(res_model.player)!.Copy();
    }

    public void Dispose() => AssetLoader.Destroy();

    /// <summary>
    /// Pitchers are skipped before their parts are looked at. First throws if nobody fits, so a
    /// change in the tables shows up here and not as a puzzling outfit.
    /// </summary>
    static PlayerData Find(Func<PlayerPartsData, bool> isWanted) =>
        PlayerTBL.GetPlayerDataList().Values.First(card => !card.IsPitcher && isWanted(PlayerPartsTBL.GetData(card.playerTID)!));

    static int Uniform => TeamPartsTBL.GetDicData().Values.First(static row => row.name == "kites_home").TID;

    /// <summary>The visible shapes of a man, without his face, his hair and the clothes that everybody wears.</summary>
    string Worn()
    {
        // Only direct children that are shown count. The names are sorted, so expected strings
        // must be in that order ("cap glove.L", not "glove.L cap"), and a shape worn twice would
        // appear twice.
        string[] common = ["arms", "jersey", "trousers", "shoes"];
        return string.Join(' ', body.Children.Where(static o => o.Shown).SelectMany(static o => o.Components.OfType<Worn>()).Select(static w => w.shape)
            .Where(shape => !common.Contains(shape) && !shape.StartsWith("head") && !shape.StartsWith("hair") && !shape.StartsWith("beard") && shape != "glasses").Order());
    }

    [Fact]
    public void The_same_man_wears_the_gear_of_each_role_on_the_right_side()
    {
        parts.Initialize(new PlayerParts.PartsSource(batter.playerTID, Uniform), false, ePP_BATTER, body);
        // The body is initialized once and then only switched, so each row also proves that the
        // gear of the row before is gone: the catcher's mask and shell must vanish for the coach.
        // For a left-handed batter the guards move from L to R, while the batting gloves stay on
        // both hands.
        foreach (var (role, isLeft, worn) in ((E_PLAYER_POSITION, bool, string)[])
        [
            (ePP_BATTER, false, "bat glove.batter.L glove.batter.R guard.elbow.L guard.foot.L helmet"), (ePP_BATTER, true, "bat glove.batter.L glove.batter.R guard.elbow.R guard.foot.R helmet"),
            (ePP_RUNNER_2B, false, "glove.batter.L glove.batter.R helmet"), (ePP_SS, false, "cap glove.L"), (ePP_1B, true, "cap glove.R"), (ePP_P, true, "cap glove.R"),
            (ePP_C, false, "catcher mask mitt.L shell"), (ePP_COACH_1B, false, "glove.batter.L glove.batter.R helmet"), (ePP_JUDGE_1B, false, "cap"),
        ])
        {
            parts.SwitchPartsRole(role, isLeft);
            // The role is part of both tuples only so that a failure names it.
            Assert.Equal((role, worn), (role, Worn()));
            // Batting gloves stay on while he runs, and the skin below them gets their colour.
            Assert.Equal(role is ePP_BATTER or ePP_RUNNER_2B or ePP_COACH_1B, body.Get<Looks>()!.Look.BattingGloves);
        }
    }

    [Fact]
    public void A_man_without_his_cap_shows_his_hair_and_clearing_him_removes_all_shapes()
    {
        // The lowest hair number is taken over all rows, pitchers included, but Find skips
        // pitchers, so at least one other player must have that hair.
        var source = new PlayerParts.PartsSource(Find(static parts => parts.common.hair == PlayerPartsTBL.GetDicData().Values.Min(static p => p.common.hair)).playerTID, Uniform);
        parts.Initialize(source, false, ePP_LF, body);
        parts.ActiveParts(partsType.cap, false);
        // "crown.1" passes the filter in Worn because it does not start with "hair".
        Assert.Equal("crown.1 glove.L", Worn());
        parts.ActiveParts(partsType.cap, true);
        Assert.Equal("cap glove.L", Worn());
        parts.ExceptActiveParts_Camera(ePP_C, false, false);
        // Worn leaves out shoes as common clothing, so the shapes are listed here without its
        // filter.
        Assert.Equal("shoes", string.Join(' ', body.Children.Where(static o => o.Shown).SelectMany(static o => o.Components.OfType<Worn>()).Select(static w => w.shape)));
        parts.Clear();
        Assert.Empty(body.GetAllBelow<Worn>());
    }

    [Fact]
    public void A_piece_of_equipment_replaces_the_players_own()
    {
        var card = PlayerFactory.BuildNewCard(batter.playerTID)!;
        var guard = StuffListTBL.GetDicData().Values.First(static stuff => stuff.kind == (int)StuffKind.BatterGuard);
        // The equipped guard decides the elbow part, while the bat, for which nothing is equipped,
        // still comes from the uniform's row.
        card.equipment!.lstStuffSlots[0].OnEquip(new StuffUnit(1, guard.stuffID, []));
        var source = new PlayerParts.PartsSource(card, Uniform);
        // The model for the left side belongs on the left arm, which a right-handed batter turns to the pitcher.
        Assert.Equal("guard.elbow.L", PartsPrefabTBL.GetData(source.GetPartsID(partsType.elbow_guard_L))!.prefabName);
        Assert.Equal(TeamPartsTBL.GetData(Uniform)!.batter.batL, source.GetPartsID(partsType.bat_L));

        // Cards of the same club have the same clothes, but different faces, names and numbers.
        var looks = PlayerTBL.GetPlayerDataList().Values.Where(other => other.teamGroupTID == batter.teamGroupTID).Take(20)
            .Select(static other => Clothes.LookOf(new PlayerParts.PartsSource(other.playerTID, Uniform))).ToList();
        Assert.Single(looks.Select(static look => look.Kit).Distinct());
        // A few cards may share name, number and face, so more than 15 different combinations
        // among at most 20 cards are enough.
        Assert.True(looks.Select(static look => (look.Name, look.Number, look.Face)).Distinct().Count() > 15);
    }

    [Fact]
    public void A_pitcher_wears_all_his_equipment_in_the_colour_of_its_grade()
    {
        // A right-handed pitcher wears his glove on the left, which is why "glove.L" is expected
        // below.
        var man = PlayerTBL.GetPlayerDataList().Values.First(static row => row is { IsPitcher: true, IsLeftHand: false });
        var card = PlayerFactory.BuildNewCard(man.playerTID)!;
        foreach (var piece in StuffListTBL.GetDicData().Values.Where(static piece => piece is { grade: (int)StuffGrade.Legend, position: (int)StuffPosition.Pitcher })) card.OnEquipStuff(new StuffUnit(1, piece.stuffID, []));
        parts.Initialize(new PlayerParts.PartsSource(card, Uniform), false, ePP_P, body);
        Assert.Equal("cap glove.L necklace visor visor.glass", Worn());
        var look = body.Get<Looks>()!.Look;
        // Distinct reduces the four colours to one entry; a single piece in another colour would
        // leave two and fail.
        Assert.Equal([Colour.Parse("#D9A441")], new[] { look.Glove, look.Shoes, look.Goggles, look.Necklace }.Distinct());
    }

    [Fact]
    public void The_colour_of_the_skin_is_that_of_its_row()
    {
        var row = PartsSkinTextureTBL.GetData("skin", batter.skin)!;
        var own = row.textures;
        try
        {
            // The tone is the number in the texture name less one, so "skin_4" gives 3. A name
            // without a number gives 0.
            foreach (var (picture, tone) in ((string, int)[])[("skin_1", 0), ("skin_4", 3), ("none", 0)])
            {
                row.textures = picture;
                Assert.Equal(tone, Clothes.LookOf(new PlayerParts.PartsSource(batter.playerTID, Uniform)).Skin);
            }
        }
        finally { row.textures = own; }
    }

    [Fact]
    public void The_two_coaches_of_a_club_are_different_men()
    {
        parts.Initialize(ePP_COACH_1B, body, Uniform);
        var first = body.Get<Looks>()!.Look;
        // The same body is used for both coaches, so the first one's look is read before he is
        // cleared away.
        parts.Clear();
        parts.Initialize(ePP_COACH_3B, body, Uniform);
        var third = body.Get<Looks>()!.Look;
        Assert.Equal((2, 2), (first.Skin, third.Skin));
        Assert.NotEqual(first.Face, third.Face);
    }

    [Fact]
    public void Only_what_the_jersey_has_room_for_is_printed_on_it()
    {
        var room = ShaderPropertyTBL.GetData("Cloth")!.textures;
        try
        {
            // Without this texture slot the name gets a height of 0, and the rest of the print
            // stays as in plain.
            room[(int)shaderTexture._VarTex3] = false;
            var print = Clothes.LookOf(new PlayerParts.PartsSource(batter.playerTID, Uniform)).Print;
            Assert.Equal(plain with { NameHeight = 0 }, print);
        }
        finally { room[(int)shaderTexture._VarTex3] = true; }
    }

    [Fact]
    public void Name_and_numbers_are_written_as_the_uniform_says()
    {
        var row = TeamPartsTBL.GetDicData().Values.First(static row => row.name == "kites_2005_away");
        try
        {
            (row.backNumberFont, row.frontNumberFont) = (Lettering.Slanted, Lettering.Block);
            var print = Clothes.LookOf(new PlayerParts.PartsSource(batter.playerTID, row.TID)).Print;
            // The lettering of the name is still that of the kit.
            Assert.Equal((Lettering.Round, Lettering.Slanted, Lettering.Block), (print.NameFont, print.BackFont, print.FrontFont));
        }
        finally { row.backNumberFont = row.frontNumberFont = row.nameFont; }
    }

    [Fact]
    public void A_golden_bat_is_visible_and_clothes_have_the_colours_of_the_kit()
    {
        var card = PlayerFactory.BuildNewCard(batter.playerTID)!;
        var look = Clothes.LookOf(new PlayerParts.PartsSource(card, Uniform));
        // The kit is read straight from its text file, so the look is compared with the source and
        // not with another result of Clothes.
        Assert.Equal(Records.Read<Kit>("Kits.tree", File.ReadAllText(ContentFolder.File("Models", "Kits.tree")), [])["kites_home"], look.Kit);
        Assert.Equal(plain, look.Print);
        // With no bat equipped, the colour is the one that a new Look takes from the kit.
        Assert.Equal(new Look(look.Kit).Bat, look.Bat);

        var bat = StuffListTBL.GetDicData().Values.First(static stuff => stuff is { kind: (int)StuffKind.Bat, grade: (int)StuffGrade.Legend });
        card.equipment!.lstStuffSlots[0].OnEquip(new StuffUnit(1, bat.stuffID, []));
        Assert.Equal(Colour.Parse("#E3B34A"), Clothes.LookOf(new PlayerParts.PartsSource(card, Uniform)).Bat);
        // A bat that is shown without a player, for example after it was made in the workshop, has the same colour.
        Assert.Equal(Colour.Parse("#E3B34A"), Clothes.LookOf(Uniform, bat.partsItem_L).Bat);
    }
}
