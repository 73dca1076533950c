using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A fielder's card with his position.</summary>
[Authored("a place of the fielding line-up")]
public sealed class DefenseCardUI : UIBase
{
    [Authored] SceneObject? go_Card = null;
    [Authored] Label? label_Position = null;
    [Authored("whose place it is")] public PlayerPosition position = PlayerPosition.None;

    public PlayerCard? uiCard { get; set; }

    public void Apply(PlayerBase? card)
    {
        if (card == null) return;
        uiCard = Card.CardObjects.CreatePlayerCard(go_Card, card);
        uiCard?.SetRaycast(false);
        UIUtil.SetText(label_Position, Manage.Utility.GetPositionName(card.lineupPosition));
    }
}
