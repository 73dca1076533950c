/*
 * Shows two club introductions and the name of the game mode while the match is in TeamIntro. Init
 * does the filling, and entering a state only changes visibility, so the match must be loaded in
 * TheMatch before Init runs.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Introduces both clubs before the first pitch.</summary>
[Authored("club against club")]
public sealed class GameMatchTeamInfoUI : UIBase, IGameStateUI
{
    [Authored("behind the mode's name")] SceneObject? mode = null;
    [Authored] Label? label_Mode = null;
    [Authored("a season's match has two lines")] Label? label_SeasonMode = null, label_SeasonRound = null;
    [Authored] GameMatchTeamInfo? awayTeam = null, homeTeam = null;

    /// <summary>Fills the screen once, with the clubs' records from when the match was loaded.</summary>
    public override void Init()
    {
        if (TheMatch.gameMgr is not { } match) return;
        // Without a data manager the mode falls back to Editor, so neither club gets the name and
        // ranking that belong to Pvp.
        var gameMode = TheMatch.dataMgr?.gameMode ?? GameMode.Editor;
        SetMode();
        awayTeam?.Apply(match.awayTeam, gameMode, false);
        homeTeam?.Apply(match.homeTeam, gameMode, true);
    }

    public void SetMode() => ModeWords.Show(mode, label_Mode, label_SeasonMode, label_SeasonRound);

    public void OnEnter(GameStateType state) => SetActive(state);
    public void SetActive(GameStateType state) => SetActive(state == GameStateType.TeamIntro);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
