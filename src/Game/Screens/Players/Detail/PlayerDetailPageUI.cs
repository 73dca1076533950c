using Ballclub.PlayerDetail;

namespace Ballclub;

/// <summary>A page of the card's window. It is filled each time it is entered, and again after an answer.</summary>
public abstract class PlayerDetailPageUI : UIBase, IState, IPlayerInfoRefresh
{
    public Action? onClickEnter { get; set; }

    public abstract void Refresh(PlayerInfo info);

    void IState.Enter()
    {
        SetActive(true);
        onClickEnter?.Invoke();
    }

    void IState.Execute() { }
    void IState.Exit() => SetActive(false);
}
