/*
 * Holds the parts of the screen that introduces a batter: the root for his card, the background,
 * his name, an opening animation and his statistics. It is an IGameStateUI, so it can be told
 * about the match's states along with the other screens.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Unit;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameBatterAdmissionUI : UIBase, IGameStateUI
{
    [Authored] public SceneObject? go_Card;
    [Authored] public RawImage? texture_BG;
    [Authored] public Label? label_Name;
    [Authored] public ClipPlayer? anim_OnOpen;
    [Authored] public UnitRecordUI? unitSRecord;
    public void Apply() { }
    public void SetActive(GameStateType state) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    /// <summary>
    /// Max is the number of statistics before it, 7, so it has to stay last and the others have to
    /// run from 0 without gaps.
    /// </summary>
    public enum RecordType { AVG = 0, AB = 1, HIT = 2, RBI = 3, OBP = 4, StealSuccess = 5, Homerun = 6, Max = 7 }
}
