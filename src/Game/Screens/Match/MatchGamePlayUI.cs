using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Vell.ZEV3.GamePlay;

namespace Ballclub;

/// <summary>The card of the park before a match, and the way of a home run.</summary>
[Authored("the card of the park")]
public sealed class MatchGamePlayUI : StateScreen
{
    public enum MatchUI { MatchStart, StadiumInfo, RankerInfo, PreviousInfo, TeamDeckInfo, GameResult, Top, Bottom, Max }

    public GameStadiumInfoUI? stadiumInfoUI { get; private set; }

    protected override int slotCount => (int)MatchUI.Max;

    protected override void Load()
    {
        stadiumInfoUI = TakeHidden<GameStadiumInfoUI>(MatchUI.StadiumInfo, "StadiumInfoUI");
        // It is no screen of a slot: it comes and goes with the staged trot around the bases.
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
