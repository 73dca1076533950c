/*
 * Fills one row of the batting order from a player's card. The caller passes the cards in their
 * order, and the row decides from the card itself whether it is a numbered batter or the starting
 * pitcher.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A row of the batting order. Every second row has a background, and so does the starting pitcher, who has no number.</summary>
[Authored("a row of the batting order")]
public sealed class OffenseItemUI : UIBase
{
    const int Level = TextId.LevelN;
    const string Back = "INGAME_ATT_LINEUP_INFO_BACK_SELL";

    [Authored] Label? label_Index = null, label_Pos = null, label_Rating = null, label_Level = null, label_Name = null;
    [Authored("the kind of his card")] UISpriteAtlas? img_Kind = null;
    [Authored] UISpriteAtlas? img_BG = null;
    [Authored] RawImage? face = null;

    public void Apply(PlayerBase? card)
    {
        // Without a card the row keeps its former content, so hiding an unused row is up to the
        // caller.
        if (card == null) return;
        bool isStarter = card.lineupPosition == PlayerPosition.SP;
        UIUtil.SetActive(label_Index, !isStarter);
        // The index counts from 0, so the leadoff batter with index 0 reads 1.
        UIUtil.SetText(label_Index, $"{card.batterIndex + 1}");
        UIUtil.SetText(label_Pos, Manage.Utility.GetPositionName(card.lineupPosition));
        UIUtil.SetText(label_Rating, NumberTexts.Of(card.GetAllRating()));
        UIUtil.SetText(label_Level, Level, card.playerLevel);
        UIUtil.SetText(label_Name, card.name);
        UIUtil.SetSpritePatchImage(img_Kind, Card.Utility.GetCardKindAtlasType(card.cardKind), Card.Utility.GetCardEmblem(card.cardEmblemID));
        // The odd indexes 1, 3, 5 and 7 are the rows numbered 2, 4, 6 and 8, and these get the
        // background. The starter gets it whatever his index is.
        UIUtil.SetSpritePatchImage(img_BG, SpriteAtlasType.GameMatch_New, isStarter || card.batterIndex % 2 == 1 ? Back : "");
        UIUtil.SetRawImage(face, Card.Utility.GetPlayerPhoto(card));
    }
}
