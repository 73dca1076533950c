/*
 * Moves the catch defender's HUD to the fielder at a position; without one, the old HUD still goes
 * off.
 */
namespace Ballclub.Match;

public sealed partial class PlayerHudManager
{
    public void ActiveCatchDefenderHud(E_PLAYER_POSITION position, bool isActive)
    {
        Look();
        InactivePlayerInfoHud(catchDefender);
        if (gameMgr.playerMgr.GetPlayer(position) is not { } fielder) return;
        catchDefender = fielder;
        ActivePlayerInfoHud(fielder, !isAttackTeamMine, isActive);
    }
}
