using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Shows the nine fielders at their positions.</summary>
[Authored("the fielding line-up")]
public sealed class GameDefLineupUI : UIBase, IGameStateUI
{
    [Authored] GameMatchTeamInfo? defenseTeam = null;
    [Authored("one for each position")] DefenseCardUI[] defPlayerCard = [];

    public override void Init()
    {
        if (TheMatch.gameMgr?.defenseTeam is not { } team) return;
        defenseTeam?.Apply(team, TheMatch.dataMgr?.gameMode ?? GameMode.Editor, team.fieldType == FieldType.Home);
        SetDefense(team);
    }

    public void SetDefense(Match.Team team)
    {
        foreach (var place in defPlayerCard)
        {
            var card = place.position == PlayerPosition.P ? team.teamInfo.startPitcher : team.teamInfo.GetLineupPosition(place.position);
            if (card == null) continue;
            place.Init();
            place.Apply(card);
        }
    }

    /// <summary>
    /// Fills the screen each time. If the player has joined a running match, the line-up may have changed since the
    /// screen was created.
    /// </summary>
    public void OnEnter(GameStateType state)
    {
        if (state == GameStateType.DefenseLineupInfo) Init();
        SetActive(state);
    }

    public void SetActive(GameStateType state) => SetActive(state == GameStateType.DefenseLineupInfo);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
