using Ballclub.PlayerDetail;

namespace Ballclub;

/// <summary>A page of the detail window. It is filled each time it opens, and again after each answer of the server.</summary>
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
