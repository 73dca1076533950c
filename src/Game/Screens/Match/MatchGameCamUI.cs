using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchGameCamUI : UIManager, IGameStateUI
{
    public GameMatchTeamInfoUI? matchTeamInfoUI { get; private set; }
    public GameDefLineupUI? defenseLineupUI { get; private set; }
    public GameOffLineupUI? offenseLineupUI { get; private set; }
    public GameGetScoreUI? gameScoreUI { get; private set; }
    public GameInningChangeUI? gameInningChangeUI { get; private set; }
    public MatchEndUI? matchEndUI { get; private set; }
    public void SetActive(GameStateType state) { }
    public void OnEnter(GameStateType state) => SetActive(false);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public enum MatchUI { MatchTeamInfo = 0, DefenceLineup = 1, OffenceLineup = 2, GameScore = 3, GameInningChange = 4, MatchEnd = 5, Max = 6 }
}
