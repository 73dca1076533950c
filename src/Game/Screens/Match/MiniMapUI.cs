/*
 * Holds the minimap's area, its markers and the speed labels, together with the sizes that relate
 * the stadium to the map.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class MiniMapUI : UIBase, IGameStateUI
{
    [Authored] public Rect? widget_Minimap;
    [Authored] public SceneObject[] item_MinimapItem = [];
    [Authored] public Label[] txt_speedStat = [];
    /// <summary>
    /// Starts at (0, 0), like the two vectors below, so it needs a value before anything divides by
    /// it.
    /// </summary>
    public Vector2 stadiumSize { get; set; }
    public Vector2 minimapSize { get; set; }
    public Vector2 minimapHB { get; set; }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
