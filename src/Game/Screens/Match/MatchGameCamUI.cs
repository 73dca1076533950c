/*
 * Loads six screens into slots and tells them when a state begins. OnEnter activates the group
 * first and then passes the state on through stateUIs, so that each screen can decide whether to
 * appear.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Screens that fill the whole picture between plays: teams, line-ups, line score, runs and the end of the match.</summary>
[Authored("what fills the picture between plays")]
public sealed class MatchGameCamUI : StateScreen
{
    /// <summary>
    /// The values serve as slot numbers, and Max, here 6, is the slot count. A new screen has to go
    /// before Max.
    /// </summary>
    public enum MatchUI { MatchTeamInfo, DefenceLineup, OffenceLineup, GameScore, GameInningChange, MatchEnd, Max }

    public GameMatchTeamInfoUI? matchTeamInfoUI { get; private set; }
    public GameDefLineupUI? defenseLineupUI { get; private set; }
    public GameOffLineupUI? offenseLineupUI { get; private set; }
    public GameGetScoreUI? gameScoreUI { get; private set; }
    public GameInningChangeUI? gameInningChangeUI { get; private set; }
    public MatchEndUI? matchEndUI { get; private set; }

    protected override int slotCount => (int)MatchUI.Max;

    protected override void Load()
    {
        // Each property may be null after loading, so its users have to check it.
        matchTeamInfoUI = TakeHidden<GameMatchTeamInfoUI>(MatchUI.MatchTeamInfo, "MatchTeamInfoUI", make: true);
        defenseLineupUI = TakeHidden<GameDefLineupUI>(MatchUI.DefenceLineup, "DefenseLineupUI", make: true);
        offenseLineupUI = TakeHidden<GameOffLineupUI>(MatchUI.OffenceLineup, "OffenseLineupUI", make: true);
        gameScoreUI = TakeHidden<GameGetScoreUI>(MatchUI.GameScore, "GameScoreUI", make: true);
        gameInningChangeUI = TakeHidden<GameInningChangeUI>(MatchUI.GameInningChange, "GameInningChangeUI", make: true);
        matchEndUI = TakeHidden<MatchEndUI>(MatchUI.MatchEnd, "Common/MatchEndUI", make: true);
    }

    /// <summary>
    /// Ignores the state and keeps the group active, unlike MatchActionPlayUI, which hides itself
    /// in some matches.
    /// </summary>
    public void SetActive(GameStateType state) => SetActive(true);

    public override void OnEnter(GameStateType state)
    {
        SetActive(state);
        stateUIs?.OnEnter(state);
    }

    // The parts of this group only need to know when a state begins.
    public override void OnUpdate(GameStateType state) { }
    /// <summary>
    /// The empty override also keeps the base method from running. A part that comes to need the
    /// end of a state won't hear of it unless this passes it on.
    /// </summary>
    public override void OnExit(GameStateType state) { }
}
