/*
 * Connects an actor's animator with the clips that a setter supplies, and returns its parameters
 * to their starting values for a new play. The constructor takes the animator from the actor's
 * model, so the model has to be set first. Setting then hands the actor to the setter and calls
 * Refresh, which builds the overrides and has the setter replace the clips. Reset chooses between
 * fielding and offense by role, and Remove lets go of everything.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>The animator of an actor, with his own clips, and the parameters with which it begins a new play.</summary>
public sealed partial class ActorAnimation
{
    /// <summary>Implemented by the character layer. It knows which controller an actor has and which clips are his own.</summary>
    public interface ISetter
    {
        /// <summary>The clips have to be replaced again even if the controller is the same.</summary>
        bool isRefresh { get; }
        /// <summary>
        /// Gets null when the animation is removed, so an implementation has to accept that.
        /// </summary>
        void SetActor(Actor? actor);
        bool FindSrcAnimator(out Controller? controller);
        bool ReplaceAnimation();
        bool ReplaceDefaultAnimation();
    }

    internal const string WaitOfCatcher = "DEFENDER.CATCHER.C_WAIT.HD_wait";

    /// <summary>
    /// Created on first use and then shared by all actors.
    /// </summary>
    static AnimatorEvent? animEvent;
    public static AnimatorEvent AnimEvent => animEvent ??= new AnimatorEvent();

    Actor? actor;
    SceneObject? actorObject;
    public ISetter? setter { get; private set; }
    public Animator? animator { get; private set; }
    public ClipOverrides? animOverrideCtrl { get; private set; }

    public ActorAnimation(Actor actor)
    {
        this.actor = actor;
        actorObject = actor.model?.gameObject;
        animator = actorObject?.Get<Animator>();
        // Without a scene object there is nothing to add an animator to, so it stays null and
        // methods such as SetSpeed do nothing.
        if (animator != null || actorObject == null) return;
        Log.Error($"[ACTOR] not exist Animator : {actorObject.Name}");
        animator = actorObject.Add<Animator>();
    }

    public void Setting(ISetter? setter)
    {
        this.setter = setter;
        if (setter == null) return;
        setter.SetActor(actor);
        Refresh(setter.isRefresh);
    }

    public bool Refresh(bool force)
    {
        Controller? source = null;
        if (setter?.FindSrcAnimator(out source) != true || source == null)
        {
            Log.Error($"[ACTOR] not exist source Animator : {actorObject?.Name}");
            return false;
        }
        // The same controller keeps the clips already replaced, unless the caller forces a new
        // set.
        if (!force && animOverrideCtrl?.Source == source) return true;
        animOverrideCtrl = new ClipOverrides(source);
        if (animator != null) animator.Overrides = animOverrideCtrl;
        if (!setter.ReplaceAnimation())
        {
            Log.Error($"[ACTOR] failed Replace Animation : {actorObject?.Name}");
            return false;
        }
        // A hidden actor is skipped here, because Actor.SetActive resets the state machine when it
        // shows him.
        if (actorObject is { Shown: true }) ResetStateMachine();
        return true;
    }

    /// <summary>Clears all triggers, and gives this actor to every hook.</summary>
    public void ResetStateMachine()
    {
        AniParamFunc.ClearTriggers(actor);
        if (animator == null || actor == null) return;
        foreach (var hook in animator.AllHooks()) (hook as PlayerStateMachineBase)?.Initialize(actor);
    }

    public void Reset()
    {
        // Roles 1 to 9 field and 10 to 13 bat or run; any other role keeps its parameters.
        if (actor is { isDefender: true }) ResetDefence();
        else if (actor is { playerRole: >= 10 and <= 13 }) ResetOffense();
    }

    void ResetDefence()
    {
        // Relies on the check in Reset that the actor isn't null.
        actor!.dPlayer?.Reset(true);
        if (actor.isPitcher || actor.isCatcher)
        {
            Ints(0, "SituationType", "SituationDetailType", "CatcherCatchType", "CatcherCatchDetailType", "nPitcherThrowType");
            Bools("bPitcherThrow", "bHit", "bCatcherCatch", "bCatcherCatchEnd");
            AniParamFunc.ResetTrigger(actor, "tSituationP");
            AniParamFunc.ResetTrigger(actor, "tSituationC");
        }
        // The catcher jumps straight to the start of his waiting state, while the others get there
        // through a trigger.
        if (actor.isCatcher) ForcePlayAnimation(WaitOfCatcher, 0, 0);
        else if (actor.isPitcher)
        {
            // Replaces the 0 set above: 2 when the runner count is below 1, otherwise 1.
            AniParamFunc.SetInt(actor, "nPitcherThrowType", AIFunc.GetRunnerCount(RunnerCountType.normal) < 1 ? 2 : 1);
            AniParamFunc.SetTrigger(actor, "PitcherWait");
        }
        else AniParamFunc.SetTrigger(actor, "Idle");
    }

    void ResetOffense()
    {
        AniParamFunc.ResetTrigger(actor, "tEvent");
        AniParamFunc.ResetTrigger(actor, "tCurrBatter");
        // Raised before the parameters are cleared, so the values below win over any that the
        // event sets for the same names.
        if (actor!.isBatter) Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.BatterWait);
        Bools("bOut", "bBunt", "bReady", "bHit", "NotOut");
        Ints(0, "nEventType", "nEventDetailType", "nHitStep");
        Ints(5, "nStrikeZone");
        Ints(0, "nSwing", "nBatterValue");
        AniParamFunc.SetFloat(actor, "fHitBlendX", 0);
        AniParamFunc.SetFloat(actor, "fHitBlendY", 0);
    }

    void Ints(int value, params ReadOnlySpan<string> names)
    {
        foreach (var name in names) AniParamFunc.SetInt(actor, name, value);
    }

    void Bools(params ReadOnlySpan<string> names)
    {
        foreach (var name in names) AniParamFunc.SetBool(actor, name, false);
    }

    public void ForcePlayAnimation(string stateName, int layer, float normalizedTime) => animator?.Play(stateName, layer, normalizedTime);

    public void Pause() => SetSpeed(0);
    /// <summary>
    /// Returns to speed 1 whatever the speed was before the pause.
    /// </summary>
    public void UnPause() => SetSpeed(1);

    void SetSpeed(float speed)
    {
        if (animator != null) animator.Speed = speed;
    }

    public void Remove()
    {
        // The setter has to hear of it before the next line drops the reference to it.
        setter?.SetActor(null);
        (animOverrideCtrl, actor, actorObject, setter, animator) = (null, null, null, null, null);
    }
}
