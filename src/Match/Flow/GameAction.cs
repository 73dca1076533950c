/*
 * Connects the match to the play engine by overriding the callbacks of CallBackManager.Action for
 * reports, cameras and the bat's hand, so the signatures must keep matching that base class.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameAction : Vell.Mechanism.CallBackManager.Action
{
    public GameAction(GameManager gameMgr) { }
    public override void OnJudgeReport(AI_REPORT report, E_PLAYER_POSITION position, MBaseType targetBase) { }
    public override void OnSetCamTarget(SceneObject? target) { }
    public override void OnActiveCamera(MCameraType type) { }
    public override void SetupThrowToInfieldCam(float time) { }
    public override void Bat_To_OtherHand() { }
    public override void Bat_To_MainHand() { }
}
