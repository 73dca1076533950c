namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Passes reports, camera requests and sounds of the play engine to the match, which overrides the methods of the two nested
/// classes. Without a match the engine works just the same.
/// </summary>
public sealed partial class CallBackManager
{
    /// <summary>Reports what has happened, and what the camera should show.</summary>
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

    Action? action;
    SoundPlayAction? soundPlayAction;

    public void SetAction(Action? action) => this.action = action;
    public void SetSoundPlayAction(SoundPlayAction? action) => soundPlayAction = action;

    public void OnJudgeReport(AI_REPORT report, E_PLAYER_POSITION position, MBaseType targetBase)
    {
        if (!Engine.INFO_CONTAINER.IsRecorded || report == AI_REPORT.eAR_FLY_CATCH) action?.OnJudgeReport(report, position, targetBase);
    }

    public void OnSetCamTarget(SceneObject? target) => action?.OnSetCamTarget(target);
    public void OnActiveCamera(MCameraType type) => action?.OnActiveCamera(type);
    public void SetupThrowToInfieldCam(float time) => action?.SetupThrowToInfieldCam(time);
    public void Bat_To_OtherHand() => action?.Bat_To_OtherHand();
    public void Bat_To_MainHand() => action?.Bat_To_MainHand();

    public void PlayCommentary(SoundPlayAction.Mechanism_Commentary type) => soundPlayAction?.PlayCommentary(type);
    public void PlayEffectSound(SoundPlayAction.Mechanism_Effect_Sound type) => soundPlayAction?.PlayEffectSound(type);
}
