/*
 * Holds the screen that compares the two teams before a match: labels for mode, season mode and
 * round, above one GameMatchTeamInfo panel for each side.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameMatchTeamInfoUI : UIBase, IGameStateUI
{
    [Authored] public Label? label_Mode, label_SeasonMode, label_SeasonRound;
    [Authored] public GameMatchTeamInfo? awayTeam, homeTeam;
    public void SetMode() { }
    public void SetActive(GameStateType state) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
