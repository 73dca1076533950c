/*
 * Holds the image of the strike zone and answers questions about its scale and a pitch point,
 * while following the match's states.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using System.Numerics;

namespace Ballclub;

public sealed partial class StrikeZoneUI : UIBase, IGameStateUI
{
    [Authored] public Image? img_StrikeZone;
    public void Refresh() { }
    public Vector3 GetStrikeZoneScale() => default!;
    /// <summary>
    /// Gives two results: the point as the return value and its size through the out parameter.
    /// </summary>
    public Vector3 GetStrike2PitchPoint(out Vector3 size) { size = default!; return default!; }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
