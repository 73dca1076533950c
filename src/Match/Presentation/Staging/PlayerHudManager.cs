using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class PlayerHudManager
{
    public PlayerHudManager(GameManager gameMgr) { }
    public GameManager gameMgr { get; private set; } = default!;
    public void CheckHudByGameState(bool isInPlay) { }
    public void ActivePlayerInfoHud(Player? player, bool isMyPlayer, bool isActive) { }
    public void InactivePlayerInfoHud(Player? player) { }
    public void SetBatter(Player? player) { }
    public void ActivePlayerSkillHud(bool isPitcher) { }
    public void OnEndSkillHudDirection(Player? player) { }
    public void ActiveCatchDefenderHud(E_PLAYER_POSITION position, bool isActive) { }
    public void ClearHud() { }
}
