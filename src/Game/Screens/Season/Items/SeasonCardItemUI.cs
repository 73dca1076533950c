/*
 * Puts a card object under goCardRoot and relays its taps to onClickCard. If the card is null or
 * no object is created, no handler is attached and nothing else changes.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A place for a card that can be tapped.</summary>
[Authored("a card that can be tapped")]
public sealed class SeasonCardItemUI : UIBase
{
    [Authored] SceneObject? goCardRoot = null;

    public Action<PlayerBase>? onClickCard { get; set; }

    public void Apply(PlayerBase? card)
    {
        if (card == null || Card.CardObjects.CreatePlayerCard(goCardRoot, card) is not { } shown) return;
        shown.onClickCard = OnClickCard;
    }

    public void OnClickCard(PlayerBase? card)
    {
        if (card != null) onClickCard?.Invoke(card);
    }
}
