using Ballclub.Vell.UI;

namespace Ballclub;

public sealed partial class PlayerCard
{
    /// <summary>Screens tell a card that it was chosen with <see cref="SetSelected"/>; this one changes nothing.</summary>
    public void SetSelectedBase(bool isActive, Card.SelectType type) { }
    public void SetState(State state) => Object.Get<IStateHandler>()?.UpdateState(state, applyChild: true);
}

public abstract partial class PlayerCardUI
{
    public virtual bool Adjust(int playerTID) => Adjust(GetPlayerBase(playerTID));

    /// <summary>Only where a card is shown already.</summary>
    public virtual bool Adjust(PlayerBase? pBase)
    {
        if (playerBase == null) return false;
        playerBase = pBase;
        return true;
    }
}
