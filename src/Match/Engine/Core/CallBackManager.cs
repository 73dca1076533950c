namespace Ballclub.Vell.Mechanism;

/// <summary>
/// The way back from the play engine to the match: reports of the play, sounds, and in a match of two clients the
/// decisions of this one. The match derives from the three parts; without it nobody listens and the engine plays all
/// the same.
/// </summary>
public sealed partial class CallBackManager
{
    /// <summary>What happened, and what the camera is to show.</summary>
    public class Action
    {
        public virtual void OnJudgeReport(AI_REPORT report, E_PLAYER_POSITION position, MBaseType targetBase) { }
        public virtual void OnSetCamTarget(SceneObject? target) { }
        public virtual void OnActiveCamera(MCameraType type) { }
        public virtual void SetupThrowToInfieldCam(float time) { }
        public virtual void Bat_To_OtherHand() { }
        public virtual void Bat_To_MainHand() { }
    }

    public class SoundPlayAction
    {
        public enum Mechanism_Commentary { None, Error, Hold, Throw, HitCatch, NiceCatch, Hit }
        public enum Mechanism_Effect_Sound { None, DefenseCatch, CatchMiss, DefenseThrow, RunnerSliding, DefenderSliding }

        public virtual void PlayCommentary(Mechanism_Commentary type) { }
        public virtual void PlayEffectSound(Mechanism_Effect_Sound type) { }
    }

    /// <summary>Every decision of the side that this client drives.</summary>
    public partial class Sender
    {
        public virtual void OnSend_N_MATCH_ATTACKER_SET_STATE(ORunnerStateInfo Info) { }
        public virtual void OnSend_N_MATCH_ATTACKER_MOVE(ORunnerMoveInfo Info) { }
        public virtual void OnSend_N_MATCH_ATTACKER_MOTION(ORunnerMotionInfo Info) { }
        public virtual void OnSend_N_MATCH_DEFENDER_RUN_TO_BASE(DRunToBaseInfo Info) { }
        public virtual void OnSend_N_MATCH_DEFENDER_THROW(DThrowInfo Info, DThrowCatchInfo catchInfo) { }
        public virtual void OnSend_N_MATCH_DEFENDER_THROW_ROUNDING(DThrowRoundingInfo Info) { }
        public virtual void OnSend_N_MATCH_TAG(DTagInfo Info, BASE_TAG_TYPE tagType) { }
        public virtual void OnSend_N_MATCH_FORMATION_BEHAV(DFieldFormationBehaviour behav) { }
    }

    Action? action;
    SoundPlayAction? soundPlayAction;
    Sender? sender;

    public void SetAction(Action? action) => this.action = action;
    public void SetSoundPlayAction(SoundPlayAction? action) => soundPlayAction = action;
    public void SetSender(Sender? sender) => this.sender = sender;

    /// <summary>While a recorded play runs on both sides only a caught fly counts; the record brings the rest.</summary>
    public void OnJudgeReport(AI_REPORT report, E_PLAYER_POSITION position, MBaseType targetBase)
    {
        if (report != AI_REPORT.eAR_FLY_CATCH &&
            Engine.INFO_CONTAINER is { DefenseControlType: MControlType.Replay_Playing, OffenseControlType: MControlType.Replay_Playing }) return;
        action?.OnJudgeReport(report, position, targetBase);
    }

    public void OnSetCamTarget(SceneObject? target) => action?.OnSetCamTarget(target);
    public void OnActiveCamera(MCameraType type) => action?.OnActiveCamera(type);
    public void SetupThrowToInfieldCam(float time) => action?.SetupThrowToInfieldCam(time);
    public void Bat_To_OtherHand() => action?.Bat_To_OtherHand();
    public void Bat_To_MainHand() => action?.Bat_To_MainHand();

    public void PlayCommentary(SoundPlayAction.Mechanism_Commentary type) => soundPlayAction?.PlayCommentary(type);
    public void PlayEffectSound(SoundPlayAction.Mechanism_Effect_Sound type) => soundPlayAction?.PlayEffectSound(type);

    public void OnSend_N_MATCH_ATTACKER_SET_STATE(ORunnerStateInfo Info) => sender?.OnSend_N_MATCH_ATTACKER_SET_STATE(Info);
    public void OnSend_N_MATCH_ATTACKER_MOVE(ORunnerMoveInfo Info) => sender?.OnSend_N_MATCH_ATTACKER_MOVE(Info);
    public void OnSend_N_MATCH_ATTACKER_MOTION(ORunnerMotionInfo Info) => sender?.OnSend_N_MATCH_ATTACKER_MOTION(Info);
    public void OnSend_N_MATCH_DEFENDER_RUN_TO_BASE(DRunToBaseInfo Info) => sender?.OnSend_N_MATCH_DEFENDER_RUN_TO_BASE(Info);
    public void OnSend_N_MATCH_DEFENDER_THROW(DThrowInfo Info, DThrowCatchInfo catchInfo) => sender?.OnSend_N_MATCH_DEFENDER_THROW(Info, catchInfo);
    public void OnSend_N_MATCH_DEFENDER_THROW_ROUNDING(DThrowRoundingInfo Info) => sender?.OnSend_N_MATCH_DEFENDER_THROW_ROUNDING(Info);
    public void OnSend_N_MATCH_TAG(DTagInfo Info, BASE_TAG_TYPE tagType) => sender?.OnSend_N_MATCH_TAG(Info, tagType);
    public void OnSend_N_MATCH_FORMATION_BEHAV(DFieldFormationBehaviour behav) => sender?.OnSend_N_MATCH_FORMATION_BEHAV(behav);
}
