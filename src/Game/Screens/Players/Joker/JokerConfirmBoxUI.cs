/*
 * Shows the chosen player's card, front and back, with its club, year, position, hand and name,
 * and asks for a last decision. Open fills the window through Apply, which also remembers the
 * playerTID. OnClickOK sends that number to the server and hides the window without waiting for an
 * answer.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Shows both sides of the new card and asks the player to confirm, before the joker is used up.</summary>
[Authored("asks before a joker becomes a player")]
public sealed class JokerConfirmBoxUI : BoxUI
{
    [Authored] SceneObject cardRoot = null!;
    [Authored] SceneObject backCardRoot = null!;
    [Authored] Label? label_Team = null;
    [Authored] Label? label_Year = null;
    [Authored] Label? label_Position = null;
    [Authored] Label? label_LR = null;
    [Authored] Label? label_PlayerName = null;
    [Authored] Label? label_TeamValue = null;
    [Authored] Label? label_YearValue = null;
    [Authored] Label? label_PositionValue = null;
    [Authored] Label? label_LRValue = null;
    [Authored] Label? label_PlayerNameValue = null;
    [Authored] Label? label_Notice = null;
    [Authored] Label? label_CancelBtn = null;
    [Authored] Label? label_OKBtn = null;

    /// <summary>
    /// Kept from Apply so that OnNext can turn the pages of the back. It is null until a back card
    /// has been loaded.
    /// </summary>
    PlayerBackCard? backCardUI;
    int playerTID;

    public static JokerConfirmBoxUI? Open(PlayerBase card)
    {
        var box = MainUI.ActiveUI<JokerConfirmBoxUI>(eUIRootType.Overlay, UI.JokerConfirmBoxUI, new UIResc("ItemUI/Joker", "JokerConfirmBoxUI"), 950);
        box?.Apply(card);
        return box;
    }

    public override void Init()
    {
        // These are the fixed captions; the values beside them depend on the card and are set in
        // Apply.
        foreach (var (label, text) in ((Label?, int)[])
        [
            (label_Notice, TextId.TheJokerBecomesThePlayerYou), (label_CancelBtn, TextId.Cancel), (label_OKBtn, TextId.OK), (label_Team, TextId.Club),
            (label_Year, TextId.JokerYear), (label_Position, TextId.JokerPosition), (label_LR, TextId.Hand), (label_PlayerName, TextId.JokerName),
        ]) UIUtil.SetText(label, text);
    }

    public void Apply(PlayerBase card)
    {
        playerTID = card.playerTID;
        Card.CardObjects.LoadPlayerCard<PlayerCard>(cardRoot, card.cardKind)?.Apply(card);
        backCardUI = Card.CardObjects.LoadPlayerCard<PlayerBackCard>(backCardRoot, card.cardKind);
        backCardUI?.Apply(card);
        // Both pictures need only the card. The value labels need its table row and are left as
        // they are without one.
        if (card.playerData is not { } row) return;
        UIUtil.SetText(label_TeamValue, Manage.Utility.GetTeamNameFromTeamTID(row.teamTID, false));
        UIUtil.SetText(label_YearValue, $"{row.year}");
        UIUtil.SetText(label_PositionValue, Manage.Utility.GetPositionNameENG(card.mainPosition));
        UIUtil.SetText(label_LRValue, Card.Utility.GetHandName(card));
        UIUtil.SetText(label_PlayerNameValue, Manage.Utility.GetPlayerNameText(card.playerTID));
    }

    /// <summary>Shows the next page of abilities on the card's back.</summary>
    [Authored]
    public void OnNext()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        backCardUI?.OnNext();
    }

    [Authored]
    public void OnClickOK()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // A playerTID of 0 or less sends nothing, but the window is hidden all the same.
        if (playerTID > 0) GProtocol.OnSend_R_ITEM_USE_JOKER(playerTID);
        SetActive(false);
    }
}
