/*
 * Entry points for defense, coach and umpire events, control setup and ball attachment, with empty
 * bodies. Each call returns at once, stores none of its arguments and reaches no manager.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public partial class EventManager
{
    public void OnEvent_Defense(DEFENSE_EVENT_TYPE eventType, int param) { }
    public void OnEvent_Coach(COACH_EVENT_TYPE eventType, int param) { }
    public void OnEvent_Judgement(JUDGE_EVENT_TYPE eventType, MBaseType param, bool isOut) { }
    public void OnEvent_Judgement(JUDGE_EVENT_TYPE eventType, E_PLAYER_POSITION runnerPos, bool isOut) { }
    public void SetEventParamterVector(float x, float y, float z) { }
    public void OnSetup_ControlType(bool dControl, bool dAi, bool dAuto, bool oControl, bool oAi, bool oAuto) { }
    public void OnAttachBall2Hand() { }
    public void OnAttachBall2Glove() { }
}
