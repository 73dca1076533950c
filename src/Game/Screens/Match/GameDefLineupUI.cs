/*
 * Holds the screen of the defending team's lineup: one team panel and an array of player cards,
 * which is empty rather than null when nothing is assigned.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameDefLineupUI : UIBase, IGameStateUI
{
    [Authored] public GameMatchTeamInfo? defenseTeam;
    [Authored] public DefenseCardUI[] defPlayerCard = [];
    public void SetDefense(Match.Team team) { }
    public void SetActive(GameStateType state) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
