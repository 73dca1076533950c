/*
 * Creates a card for a player under cardRoot, or under its own object, and passes clicks on the
 * card to onClickCard.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Unit;

/// <summary>A place for one card. It keeps the first card that it is given.</summary>
[Authored("a place for a card")]
public sealed class UnitCardUI : UIBase
{
    [Authored("where the card goes, unless it is this object")] SceneObject? cardRoot = null;
    [Authored("no card is no mistake")] bool nullIsEmpty = true;

    public PlayerCard? uiCard { get; private set; }
    public Action<PlayerBase?>? onClickCard { get; set; }

    public void Apply(PlayerBase? playerBase)
    {
        if (playerBase == null)
        {
            // A card that is already there stays.
            if (!nullIsEmpty) Log.Error("[Unit :: UnitCardUI] PlayerBase is NULL !!");
            return;
        }
        // If creation gave null, a later Apply tries again.
        if (uiCard != null) return;
        uiCard = Card.CardObjects.CreatePlayerCard(cardRoot ?? Object, playerBase);
        if (uiCard != null) uiCard.onClickCard = OnClickCard;
    }

    /// <summary>
    /// Reads onClickCard at each click, so it may be set after Apply.
    /// </summary>
    public void OnClickCard(PlayerBase? playerBase) => onClickCard?.Invoke(playerBase);
}
