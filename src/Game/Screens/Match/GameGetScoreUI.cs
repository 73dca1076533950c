/*
 * Holds the scoreboard that belongs to a score: the inning, and for both the home and the away
 * team a name, a score, a background, an emblem and an object that marks the player's own team.
 * The two sides have separate fields, so a change to one has to be repeated for the other.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameGetScoreUI : UIBase, IGameStateUI
{
    [Authored] public Label? label_Inning, label_HomeTeamName, label_HomeScore, label_AwayTeamName, label_AwayScore;
    [Authored] public RawImage? texture_HomeBg, texture_AwayBg;
    [Authored] public SceneObject? go_HomeTeamIsMine, go_AwayTeamIsMine;
    [Authored] public Emblem3DUnit? unit_HomeEmblem, unit_AwayEmblem;
    public void Apply() { }
    public void SetActive(GameStateType state) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
