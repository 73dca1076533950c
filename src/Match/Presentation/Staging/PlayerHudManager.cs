namespace Ballclub.Match;

/// <summary>Decides whose name card is shown, and when a skill that has just begun is shown in its place.</summary>
public sealed partial class PlayerHudManager(GameManager gameMgr)
{
    readonly Player?[] runners = new Player?[3];
    Player? curBatter, catchDefender;

    public GameManager gameMgr { get; } = gameMgr;
    public bool isAttackTeamMine { get; private set; }
    public bool isInPlayState { get; private set; }

    void Look() => isAttackTeamMine = gameMgr.attackTeam.isMyTeam;

    /// <summary>Creates the cards of fielders who have just come in, so that this doesn't happen while the ball is in play.</summary>
    public void PrepareHuds()
    {
        foreach (var defender in gameMgr.defenseTeam.defender.Values) defender.playerObject?.nameMark.Prepare();
    }

    /// <summary>While the ball is in play, all runners and fielders have a name card. Otherwise only the pitcher may keep his.</summary>
    public void CheckHudByGameState(bool isInPlay)
    {
        Look();
        isInPlayState = isInPlay;
        for (int i = 0; i < runners.Length; i++)
        {
            runners[i] = gameMgr.playerMgr.GetPlayer(E_PLAYER_POSITION.ePP_RUNNER_1B + i);
            ActivePlayerInfoHud(runners[i], isAttackTeamMine, isInPlay);
        }
        foreach (var defender in gameMgr.defenseTeam.defender.Values)
        {
            if (defender.actor == null || !isInPlay && defender.isPitcher) continue;
            ActivePlayerInfoHud(defender, !isAttackTeamMine, isInPlay);
        }
    }

    public void ActivePlayerInfoHud(Player? player, bool isMyPlayer, bool isActive)
    {
        if (player?.playerObject is not { } body) return;
        body.ActivePlayerInfoHud(isActive);
        if (isActive) body.SetPlayerInfoHud(player, isMyPlayer, player.isPitcher);
    }

    public void InactivePlayerInfoHud(Player? player) => player?.playerObject?.ActivePlayerInfoHud(false);

    public void SetBatter(Player? player) => curBatter = player;

    public void ActivePlayerSkillHud(bool isPitcher)
    {
        Look();
        if ((isPitcher ? gameMgr.defenseTeam.pitcher : gameMgr.attackTeam.curBatter) is not { } player) return;
        InactivePlayerInfoHud(player);
        player.playerObject?.ActivePlayerSkillHud(player, true);
    }

    /// <summary>Called when all new skills of a player have been shown. He gets his name card back.</summary>
    public void OnEndSkillHudDirection(Player? player)
    {
        if (player == null) return;
        Look();
        if (!player.isPitcher) curBatter = player;
        ActivePlayerInfoHud(player, player.isPitcher != isAttackTeamMine, true);
    }

    public void ClearHud()
    {
        InactivePlayerInfoHud(curBatter);
        foreach (var runner in runners) InactivePlayerInfoHud(runner);
        foreach (var defender in gameMgr.defenseTeam.defender.Values)
            if (defender.actor != null) InactivePlayerInfoHud(defender);
    }
}
