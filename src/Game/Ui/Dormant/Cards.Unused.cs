using Ballclub.Vell.UI;

namespace Ballclub;

public sealed partial class PlayerCard
{
    /// <summary>Does nothing. Screens use <see cref="SetSelected"/> to mark a card as chosen.</summary>
    public void SetSelectedBase(bool isActive, Card.SelectType type) { }
    public void SetState(State state) => Object.Get<IStateHandler>()?.UpdateState(state, applyChild: true);
}

public abstract partial class PlayerCardUI
{
    public virtual bool Adjust(int playerTID) => Adjust(GetPlayerBase(playerTID));

    /// <summary>Replaces the card only if one is shown already.</summary>
    public virtual bool Adjust(PlayerBase? pBase)
    {
        if (playerBase == null) return false;
        playerBase = pBase;
        return true;
    }
}
