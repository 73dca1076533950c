/*
 * Shows a player's card only for the result it is set up for. SetActive and SetActiveRecord
 * compare the result they are given with enum_Result, so a caller can pass the same result to
 * several cards and only the matching ones react. ApplyCard and SetRecord fill in the content
 * without that comparison.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The card of the player who has achieved a certain result, with his record and streak.</summary>
[Authored("a card for one kind of result")]
public sealed class MatchHitResultItem : UIBase
{
    /// <summary>
    /// Max means no result: a card left at this default stays hidden whichever result SetActive
    /// gets.
    /// </summary>
    [Authored("the result that it is for")] TurnResult enum_Result = TurnResult.Max;
    [Authored] Label? text_Record = null, text_StreakRec = null;
    [Authored("where the card goes")] SceneObject? go_CardRoot = null;
    [Authored("around both texts")] SceneObject? go_Record = null;

    PlayerCard? uiCard;

    public void Set(Player? player, int teamID)
    {
        // Without a player, the card keeps what it showed before.
        if (player != null) ApplyCard(player.playerBase);
    }

    public void ApplyCard(PlayerBase card)
    {
        // Loaded on the first call and reused afterwards, so the kind of the first player's card
        // decides which object is loaded. If loading gives null, the next call tries again.
        uiCard ??= Card.CardObjects.LoadPlayerCard<PlayerCard>(go_CardRoot, card.cardKind);
        uiCard?.Apply(card);
    }

    public override void SetActive(bool value)
    {
        // Hiding the card first starts its time again.
        if (value) base.SetActive(false);
        base.SetActive(value);
    }

    /// <summary>
    /// A result that doesn't match hides the card. A matching one goes through the override above,
    /// so a card that is already visible starts again.
    /// </summary>
    public void SetActive(TurnResult result) => SetActive(result == enum_Result && result != TurnResult.Max);

    /// <summary>
    /// Unlike SetActive, a result that doesn't match changes nothing here, so the record keeps its
    /// state.
    /// </summary>
    public void SetActiveRecord(TurnResult result, bool active)
    {
        if (result == enum_Result) UIUtil.SetActive(go_Record, active);
    }

    public void SetRecord(string record, string streak)
    {
        UIUtil.SetText(text_Record, record);
        UIUtil.SetText(text_StreakRec, streak);
    }

    public void EndAnimation() => SetActive(false);
}
