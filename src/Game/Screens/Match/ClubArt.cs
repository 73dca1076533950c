using Ballclub.Platform.Assets;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Pictures on the screens of a match that are different for each club.</summary>
static class ClubArt
{
    const string Letters = "QOSMT";
    /// <summary>The kinds that appear between plays, in the order of a match.</summary>
    static readonly string[] kinds = ["VERSUS_MARK", "ATT_LINEUP", "INTRO", "SCOREBOARD", "NEXT", "RESULT"];
    static readonly string[] strips = ["score_kites", "score_anvils", "score_lanterns", "score_moths", "score_herons"];

    /// <summary>Shows a club's picture. If the club has none, the image doesn't change.</summary>
    public static void Show(RawImage? image, string kind, int teamGroupTID)
    {
        if (Find(kind, teamGroupTID) is { } picture) UIUtil.SetRawImage(image, picture);
    }

    static Texture? Find(string kind, int teamGroupTID) =>
        teamGroupTID is > 0 and <= 5 ? AssetLoader.LoadAsset<Texture>("Texture/GameMatch", $"INGAME_{kind}_{Letters[teamGroupTID - 1]}") : null;

    /// <summary>Returns the pictures of a club that a match shows between plays, and its players' faces.</summary>
    public static IEnumerable<Texture?> AllOf(Match.TeamInfo team) =>
        [.. kinds.Select(kind => Find(kind, team.teamGroupTID)), .. team.GetLineupBatters().Append(team.startPitcher).OfType<PlayerBase>().Select(Card.Utility.GetPlayerPhoto)];

    /// <summary>Shows the strip behind a club's runs on the score board.</summary>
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

    /// <summary>Shows a player's card, with the rating that the team adds to it.</summary>
    public static PlayerCard? ShowCard(Platform.World.SceneObject? root, PlayerBase card)
    {
        var shown = Card.CardObjects.CreatePlayerCard(root, card);
        if (card.GetAddRating() is > 0 and var added) shown?.SetAddRating(true, added, TextId.RatingBonusPlusN);
        return shown;
    }
}
