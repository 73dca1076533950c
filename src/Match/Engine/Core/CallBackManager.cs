using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class CallBackManager
{
    public void SetAction(Action? action) { }
    public void SetSoundPlayAction(SoundPlayAction? action) { }
    public void SetSender(Sender? sender) { }
    public partial class Action
    {
        public virtual void OnJudgeReport(AI_REPORT report, E_PLAYER_POSITION position, MBaseType targetBase) { }
        public virtual void OnSetCamTarget(SceneObject? target) { }
        public virtual void OnActiveCamera(MCameraType type) { }
        public virtual void SetupThrowToInfieldCam(float time) { }
        public virtual void Bat_To_OtherHand() { }
        public virtual void Bat_To_MainHand() { }
    }
    public partial class SoundPlayAction
    {
        public virtual void PlayCommentary(Mechanism_Commentary type) { }
        public virtual void PlayEffectSound(Mechanism_Effect_Sound type) { }
        public enum Mechanism_Commentary { None = 0, Error = 1, Hold = 2, Throw = 3, HitCatch = 4, NiceCatch = 5, Hit = 6 }
        public enum Mechanism_Effect_Sound { None = 0, DefenseCatch = 1, CatchMiss = 2, DefenseThrow = 3, RunnerSliding = 4, DefenderSliding = 5 }
    }
    public partial class Sender
    {
        public virtual void OnSend_N_MATCH_ATTACKER_CHANGE_TOBASE(OChangeToBaseInfo Info) { }
        public virtual void OnSend_N_MATCH_ATTACKER_SET_STATE(ORunnerStateInfo Info) { }
        public virtual void OnSend_N_MATCH_ATTACKER_MOVE(ORunnerMoveInfo Info) { }
        public virtual void OnSend_N_MATCH_ATTACKER_MOTION(ORunnerMotionInfo Info) { }
        public virtual void OnSend_N_MATCH_DEFENDER_RUN_TO_BASE(DRunToBaseInfo Info) { }
        public virtual void OnSend_N_MATCH_DEFENDER_THROW(DThrowInfo Info, DThrowCatchInfo catchInfo) { }
        public virtual void OnSend_N_MATCH_DEFENDER_THROW_ROUNDING(DThrowRoundingInfo Info) { }
        public virtual void OnSend_N_MATCH_TAG(DTagInfo Info, BASE_TAG_TYPE tagType) { }
        public virtual void OnSend_N_MATCH_FORMATION_BEHAV(DFieldFormationBehaviour behav) { }
    }
    public void OnJudgeReport(AI_REPORT report, E_PLAYER_POSITION position, MBaseType targetBase) { }
    public void OnSetCamTarget(SceneObject? target) { }
    public void OnActiveCamera(MCameraType type) { }
    public void SetupThrowToInfieldCam(float time) { }
    public void Bat_To_OtherHand() { }
    public void Bat_To_MainHand() { }
    public void PlayCommentary(SoundPlayAction.Mechanism_Commentary type) { }
    public void PlayEffectSound(SoundPlayAction.Mechanism_Effect_Sound type) { }
    public void OnSend_N_MATCH_ATTACKER_CHANGE_TOBASE(OChangeToBaseInfo Info) { }
    public void OnSend_N_MATCH_ATTACKER_SET_STATE(ORunnerStateInfo Info) { }
    public void OnSend_N_MATCH_ATTACKER_MOVE(ORunnerMoveInfo Info) { }
    public void OnSend_N_MATCH_ATTACKER_MOTION(ORunnerMotionInfo Info) { }
    public void OnSend_N_MATCH_DEFENDER_RUN_TO_BASE(DRunToBaseInfo Info) { }
    public void OnSend_N_MATCH_DEFENDER_THROW(DThrowInfo Info, DThrowCatchInfo catchInfo) { }
    public void OnSend_N_MATCH_DEFENDER_THROW_ROUNDING(DThrowRoundingInfo Info) { }
    public void OnSend_N_MATCH_TAG(DTagInfo Info, BASE_TAG_TYPE tagType) { }
    public void OnSend_N_MATCH_FORMATION_BEHAV(DFieldFormationBehaviour behav) { }
}
