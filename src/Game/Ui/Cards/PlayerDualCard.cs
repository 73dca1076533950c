using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// A card with both sides, of which one is visible. A tap shows the next page of the back, unless the screen has set
/// something else with <see cref="PlayerCardUI.onClickCard"/>.
/// </summary>
[Authored("a card that can be turned")]
public sealed class PlayerDualCard : PlayerCardUI
{
    PlayerCard? frontCard;
    PlayerBackCard? backCard;
    PlayerBase? pBase;

    public bool isFront => frontCard?.isActive == true;

    public override void Apply(PlayerBase? pBase)
    {
        if (pBase == null) return;
        this.pBase = pBase;
        base.Apply(pBase);
        Show(frontCard = Card.CardObjects.LoadPlayerCard<PlayerCard>(Object, pBase.cardKind), true);
        Show(backCard = Card.CardObjects.LoadPlayerCard<PlayerBackCard>(Object, pBase.cardKind), false);
    }

    void Show(PlayerCardUI? side, bool isUp)
    {
        side?.Apply(pBase);
        side?.SetActiveCard(isUp);
        // Touches go to the card as a whole, not to one side.
        side?.SetRaycast(false);
    }

    public override void SetAddRating(bool bActive, int rating, int stringID) => frontCard?.SetAddRating(bActive, rating, stringID);

    [Authored]
    public void OnClickCard()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (onClickCard != null) onClickCard(pBase);
        else OnNextCard();
    }

    [Authored]
    public void OnNextCard() => backCard?.OnNext();

    /// <summary>Turns the card over. The back always opens on its first page.</summary>
    [Authored]
    public void OnSwitchCard()
    {
        frontCard?.SetActiveCard(!frontCard.isActive);
        if (backCard == null) return;
        backCard.SetActiveCard(!backCard.isActive);
        if (backCard.isActive) backCard.Apply(pBase);
    }
}
