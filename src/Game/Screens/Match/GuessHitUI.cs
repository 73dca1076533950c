/*
 * Holds the box, outlines and speed images for the batter's prediction of a pitch. MatchBatterUI
 * exposes it as predictionUI.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using System.Numerics;

namespace Ballclub;

public sealed partial class GuessHitUI : UIBase, IGameStateUI
{
    [Authored] public Image? img_PredictionBox, img_PredictionOutline, img_PredictionHitSucessOutline, img_PredictionHitFailOutline;
    [Authored] public Image[] img_GuidSpeed = [];
    /// <summary>
    /// Takes a two-dimensional offset, whereas SetPos takes a three-dimensional point, so the two
    /// arguments aren't interchangeable.
    /// </summary>
    public void Refresh(Vector2 delta) { }
    public void ResetStrikeZone() { }
    public void SetPos(Vector3 point) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
