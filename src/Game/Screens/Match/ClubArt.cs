using Ballclub.Platform.Assets;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Pictures of the match's screens that each club has one of.</summary>
static class ClubArt
{
    const string Letters = "QOSMT";
    static readonly string[] strips = ["score_kites", "score_anvils", "score_lanterns", "score_moths", "score_herons"];

    /// <summary>A club without pictures leaves what is there.</summary>
    public static void Show(RawImage? image, string kind, int teamGroupTID)
    {
        if (teamGroupTID is > 0 and <= 5) UIUtil.SetRawImage(image, AssetLoader.LoadAsset<Texture>("Texture/GameMatch", $"INGAME_{kind}_{Letters[teamGroupTID - 1]}"));
    }

    /// <summary>Behind a club's runs on the score board.</summary>
    public static void ShowStrip(UISpriteAtlas? image, int teamGroupTID)
    {
        if (teamGroupTID is > 0 and <= 5) UIUtil.SetSpritePatchImage(image, SpriteAtlasType.InGame_New, strips[teamGroupTID - 1]);
    }

    public static void ShowMark(UISpriteAtlas? image, int teamTID)
    {
        if (TeamListTBL.GetData(teamTID) is { } team) UIUtil.SetSpritePatchImage(image, SpriteAtlasType.TeamEmblem, team.teamInGameScore);
    }

    public static void ShowEmblem(Emblem3DUnit? unit, int teamTID, bool isHome, EmblemState state = EmblemState.Idle)
    {
        if (unit == null) return;
        unit.Init();
        unit.ApplyByTeamID(teamTID, isHome);
        unit.SetEmblemState(state);
    }

    /// <summary>His card, with what the team adds to it.</summary>
    public static PlayerCard? ShowCard(Platform.World.SceneObject? root, PlayerBase card)
    {
        var shown = Card.CardObjects.CreatePlayerCard(root, card);
        if (card.GetAddRating() is > 0 and var added) shown?.SetAddRating(true, added, TextId.RatingBonusPlusN);
        return shown;
    }
}
