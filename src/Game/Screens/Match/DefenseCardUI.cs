/*
 * Groups what one defender's card consists of: his position, its label and scene object, and the
 * PlayerCard itself.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class DefenseCardUI : UIBase
{
    [Authored] public SceneObject? go_Card;
    [Authored] public Label? label_Position;
    public PlayerPosition position = default!;
    public PlayerCard? uiCard { get; set; }
    public void Apply(PlayerBase? card) { }
}
