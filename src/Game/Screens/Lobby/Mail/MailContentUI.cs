using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>An item or card in a mail, or one that the player received elsewhere, with its count.</summary>
[Authored("an item or card that is received")]
public sealed class MailContentUI : UIBase
{
    [Authored] SceneObject? cardGroup = null;
    [Authored] SceneObject? itemGroup = null;
    [Authored("where the card goes")] SceneObject? cardRoot = null;
    [Authored("over a card that was received")] Graphic? cardDim = null;
    [Authored] Label? label_CardCount = null;
    [Authored("over an item that was received")] Graphic? spriteAtlas_Dim = null;
    [Authored("it was received")] Graphic? spriteAtlas_Check = null;
    [Authored] ItemIconUI? itemUI = null;

    /// <summary>
    /// Sets the size of the list's cells. All cells have the same size: a small one for items, a large one if there is a
    /// card.
    /// </summary>
    public static void SetCells(SceneObject? list, List<PackageContentInfo> contents)
    {
        if (list?.Get<Grid>() is { } grid) grid.Cell = grid.Cell with { Y = contents.Exists(static content => content.isCard) ? 172 : 108 };
    }

    public void Apply(PackageContentInfo? content, bool isReceived)
    {
        UIUtil.SetActive(cardGroup, content is { isCard: true });
        UIUtil.SetActive(itemGroup, content is { isCard: false });
        UIUtil.SetActive(spriteAtlas_Check, isReceived);
        UIUtil.SetActive(spriteAtlas_Dim, isReceived && content is { isCard: false });
        if (content == null) return;
        if (content.isCard) ApplyCard(content, isReceived);
        else
        {
            itemUI?.Apply(new ItemBase(new ItemUnit(content.contentID, content.contentCount)), ItemIconUI.Type.Mail, isDisplayCount: true);
            itemUI?.SetItalic(true);
        }
    }

    void ApplyCard(PackageContentInfo content, bool isReceived)
    {
        UIUtil.SetText(label_CardCount, NumberTexts.Of(TextId.XN, content.contentCount));
        if (PlayerFactory.BuildNewCard(content.contentID) is not { } card) return;
        card.playerSkill?.AddSkill(0, 1);
        var cardUI = Card.CardObjects.LoadPlayerCard<PlayerCard>(cardRoot, card.cardKind);
        cardUI?.Apply(card);
        cardUI?.SetActiveLock(false);
        cardUI?.SetRaycast(false);
        UIUtil.SetActive(cardDim, isReceived);
    }
}
