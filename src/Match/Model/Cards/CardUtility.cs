/*
 * Turns the numbers on a card into texts, asset names and textures for display. Most methods look
 * up the row for a kind or an emblem and fall back to a fixed value if there is none, so callers
 * needn't check for a missing row. GetHandName works from the card's hand values instead.
 */
using Ballclub.Platform.Assets;

namespace Ballclub.Card;

/// <summary>The texts and pictures of a card.</summary>
public static partial class Utility
{
    /// <summary>The player's photo, or a silhouette if there is none.</summary>
    public static Texture? GetPlayerPhoto(PlayerBase card)
    {
        var photo = card.playerData?.playerPhoto;
        // The silhouette is used in two cases: the row names no photo, or the named photo doesn't
        // load.
        return (string.IsNullOrEmpty(photo) ? null : AssetLoader.LoadAsset<Texture>("PlayerPhoto", photo))
            ?? AssetLoader.LoadAsset<Texture>("PlayerPhoto/Common", card.isPitcher ? "P_PITCHER_SHADOW" : "P_BATTER_SHADOW_");
    }

    /// <summary>
    /// Differs from GetCardKindName only in what it shows for an unknown kind: a dash instead of
    /// nothing.
    /// </summary>
    public static string GetCardGradeName(int cardKind) => KindText(cardKind) ?? "-";
    public static string GetCardKindName(int cardKind) => KindText(cardKind) ?? "";
    static string? KindText(int cardKind) => PlayerDefineKindTBL.GetData(cardKind) is { } kind ? Manage.Utility.GetString(kind.kindString) : null;

    /// <summary>
    /// An unknown number doesn't fail in the cast. It reaches the last arm and gets the normal
    /// atlas.
    /// </summary>
    public static SpriteAtlasType GetCardKindAtlasType(int cardKind) => (CardKindType)cardKind switch
    {
        CardKindType.Star => SpriteAtlasType.PlayerCardStar,
        CardKindType.MVP => SpriteAtlasType.PlayerCardMVP,
        CardKindType.Legend => SpriteAtlasType.PlayerCardLegend,
        _ => SpriteAtlasType.PlayerCardNormal,
    };

    public static string GetCardBGName(int cardKind) => PlayerDefineKindTBL.GetData(cardKind)?.frontBG ?? "";
    public static string GetCardFrameName(int cardKind) => PlayerDefineKindTBL.GetData(cardKind)?.bottomBG ?? "";
    public static string GetCardEmblem(int emblemID) => PlayerDefineEmblemTBL.GetData(emblemID)?.cardFrontEmblem ?? "";

    /// <summary>For a pitcher, the hand with which he throws; for all others, the side from which they bat.</summary>
    public static string? GetHandName(PlayerBase card)
    {
        // The pitcher's ranges depend on the order of the enum's values. For the others, the
        // second half of the name counts: LTRH gives Right here, although IsLeftThrowHand(false)
        // is true for it.
        int text = card.isPitcher
            ? (PlayerPitcherHand)card.pitcherHand switch
            {
                >= PlayerPitcherHand.R_Over and <= PlayerPitcherHand.R_Under => TextId.Right,
                >= PlayerPitcherHand.L_Over and <= PlayerPitcherHand.L_Under => TextId.HandLeft,
                _ => 0,
            }
            : (PlayerHand)card.playerHand switch
            {
                PlayerHand.RTRH or PlayerHand.LTRH => TextId.Right,
                PlayerHand.RTLH or PlayerHand.LTLH => TextId.HandLeft,
                PlayerHand.RTBH or PlayerHand.LTBH => TextId.Switch,
                _ => 0,
            };
        // 0 means that no arm matched, so there is no text to look up.
        return text == 0 ? null : Manage.Utility.GetString(text);
    }
}
