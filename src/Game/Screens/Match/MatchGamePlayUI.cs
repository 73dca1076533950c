using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchGamePlayUI : UIManager, IGameStateUI
{
    public GameStadiumInfoUI? stadiumInfoUI { get; private set; }
    public void OnEnter(GameStateType state) => SetActive(false);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public enum MatchUI { MatchStart = 0, StadiumInfo = 1, RankerInfo = 2, PreviousInfo = 3, TeamDeckInfo = 4, GameResult = 5, Top = 6, Bottom = 7, Max = 8 }
}
