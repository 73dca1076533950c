/*
 * Holds the parts of the screen that introduces a pitcher: the root for his card, the background,
 * his name and position, and his statistics. Unlike the batter's screen, it has a position label
 * and no opening animation.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Unit;
using System.Numerics;

namespace Ballclub;

public sealed partial class GamePitcherAdmissionUI : UIBase, IGameStateUI
{
    [Authored] public SceneObject? go_Card;
    [Authored] public RawImage? texture_BG;
    [Authored] public Label? label_Name, label_Pos;
    [Authored] public UnitRecordUI? unitSRecord;
    public void Apply() { }
    public void SetActive(GameStateType state) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
