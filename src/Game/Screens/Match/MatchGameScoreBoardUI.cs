/*
 * Holds the score board shown during play: team logos and scores, inning, counts, outs, runners
 * and remaining time. MatchActionPlayUI loads it hidden into its ScoreBoard slot and passes on a
 * new state only while its own group is active.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchGameScoreBoardUI : UIBase, IGameStateUI
{
    [Authored] public UISpriteAtlas? atlas_AwayTeamBG, atlas_AwayTeamLogo, atlas_AwayIsPlayer, atlas_HomeTeamBG, atlas_HomeTeamLogo, atlas_HomeIsPlayer;
    [Authored] public Label? label_AwayScore, label_HomeScore, label_PitchCount, label_Inning, label_BallCount, label_RemainTime;
    [Authored] public SceneObject? inning_Arrow, go_Time;
    /// <summary>
    /// Both start empty and not null, so a loop over them is harmless before they are filled.
    /// </summary>
    [Authored] public SceneObject[] array_Out = [], array_BaseRunner = [];
    public void Apply() { }
    public void SetActive(GameStateType state) { }
    public void RefreshRunnerInfo() { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
