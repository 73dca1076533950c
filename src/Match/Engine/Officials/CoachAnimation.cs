/*
 * Gives a coach's signs by the clock and can return him to the moment of a hit. Callers fill two
 * slots, the next sign and a reserved one; Update plays each when its time comes, and the reserved
 * one then takes over the first slot. HitTimeRecord stores both slots and the animator's state.
 * OnRewind restores from that record, and does nothing if none was made since the last Reset.
 */
using Ballclub.Platform.Motion;

namespace Ballclub.Vell.Mechanism;

/// <summary>A coach's animator, with the next sign that he will give and the one after it.</summary>
public sealed class CoachAnimation : CoachAct
{
    readonly record struct Moment(int State, float Time, CoachMotionInfo? Pending, CoachMotionInfo? Reserved);

    readonly Animator? animator;
    CoachMotionInfo? pending, reserved;
    Moment? atHit;

    public CoachAnimation(E_PLAYER_POSITION role, SceneObject? go) : base(role)
    {
        if (go == null)
        {
            Log.Error(null, "Coach Game Object is Null");
            return;
        }
        animator = go.GetOrAdd<Animator>();
        if (ResourceCaching.FindDefaultAnimation((int)role) is { } controller) animator.Controller ??= controller;
        else Log.Warning(null, "Can't Find Animator Resource! Role : {0}", role);
        animator.AllHooks();
    }

    /// <summary>
    /// Null while the animator isn't running, so what the setters below are given then is dropped,
    /// not kept for later.
    /// </summary>
    Animator? Running => animator is { IsRunning: true } ? animator : null;

    public void Reset(bool onRunner)
    {
        (pending, reserved, atHit) = (null, null, null);
        Running?.ResetTrigger("tEvent");
        Running?.ResetTrigger("Walk");
        SetBool("Is3B", role == E_PLAYER_POSITION.ePP_COACH_3B);
        SetBool("RunnerOut", false);
        SetBool("IsMirror", false);
        SetFloat("RotateSpeed", 1);
        SetFloat("MoveSpeed", 1);
        SetInteger("IdleType", onRunner ? CoachDefine.OperateAnimValue : 0);
        SetTrigger("Idle");
    }

    public void SetBool(string name, bool value) => Running?.SetBool(name, value);
    public void SetFloat(string name, float value) => Running?.SetFloat(name, value);
    public void SetInteger(string name, int value) => Running?.SetInt(name, value);
    public void SetTrigger(string name) => Running?.SetTrigger(name);
    public int GetInteger(string name) => animator?.GetInt(name) ?? -1;

    /// <summary>Sets the next sign. It replaces all signs that were planned.</summary>
    public void SetCoachMotionInfo(CoachMotionInfo info) => (pending, reserved) = (info, null);
    public void SetReserveMotion(CoachMotionInfo info) => reserved = info;

    public override void Update(float t)
    {
        // The played mark keeps a sign that stays in this slot from starting again at every
        // update.
        if (pending is { isPlay: false } next && next.playTime <= t) Play(next);
        // If both signs are due in the same update, this one wins, since Play clears the trigger
        // just set.
        if (reserved is not { } after || after.playTime > t) return;
        reserved = null;
        Play(after);
    }

    void Play(CoachMotionInfo info)
    {
        pending = info with { isPlay = true };
        // Old triggers are cleared first, and tEvent is set last, when the parameters that go with
        // it are in place.
        Running?.ClearTriggers();
        SetInteger("EventParam", (int)info.eventType + info.paramValue);
        SetBool("IsMirror", info.isMirror);
        SetTrigger("tEvent");
    }

    public void Pause() => SetSpeed(0);
    public void UnPause() => SetSpeed(1);

    void SetSpeed(float speed)
    {
        if (animator != null) animator.Speed = speed;
    }

    /// <summary>
    /// A sign that was already given when the hit was recorded must be able to play again after a
    /// rewind.
    /// </summary>
    static CoachMotionInfo? NotYetGiven(CoachMotionInfo? info) => info is { } sign ? sign with { isPlay = false } : null;

    public override void HitTimeRecord()
    {
        var state = animator?.CurrentState() ?? default;
        atHit = new Moment(state.FullHash, state.Time, NotYetGiven(pending), reserved);
    }

    public override void OnRewind(float hitTime)
    {
        if (atHit is not { } moment) return;
        // With a hit at 5, a sign for 5.5 waits for its time again; one for 4 is past, so the
        // recorded state resumes where it was.
        if (moment.Pending is { } before && before.playTime >= hitTime) pending = before;
        else Running?.Play(moment.State, time: moment.Time);
        reserved = moment.Reserved;
        Update(hitTime);
    }
}
