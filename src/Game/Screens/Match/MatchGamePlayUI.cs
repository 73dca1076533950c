using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Vell.ZEV3.GamePlay;

namespace Ballclub;

/// <summary>Information about the ballpark before the match, and the display during a home run.</summary>
[Authored("the card of the park")]
public sealed class MatchGamePlayUI : StateScreen
{
    public enum MatchUI { MatchStart, StadiumInfo, RankerInfo, PreviousInfo, TeamDeckInfo, GameResult, Top, Bottom, Max }

    public GameStadiumInfoUI? stadiumInfoUI { get; private set; }

    protected override int slotCount => (int)MatchUI.Max;

    protected override void Load()
    {
        stadiumInfoUI = TakeHidden<GameStadiumInfoUI>(MatchUI.StadiumInfo, "StadiumInfoUI");
        // This part isn't in a slot. It appears and disappears with the staged scene of the home run.
        if (Object.Find("HomerunUI")?.GetOrAdd<HomerunUI>() is { } homerun)
        {
            homerun.Init();
            homerun.SetActive(false);
            stateUIs?.Add(homerun);
        }
    }

    public override void OnEnter(GameStateType state)
    {
        SetActive(true);
        stateUIs?.OnEnter(state);
    }
}
