using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// A fielder's timeline. Acts play in the order in which they were added. If two moves or turns overlap, the later one wins; if
/// several motions are due, only one begins in each tick.
/// </summary>
public partial class DPlayer
{
    public List<DAct> ActList { get; } = new(MostActs);

    /// <summary>Acts of earlier plans. They are used again, since a play needs hundreds.</summary>
    readonly List<DAct> spareActs = new(2 * MostActs);

    /// <summary>The most acts that a fielder has at the same time in nearly every play.</summary>
    const int MostActs = 32;

    /// <summary>Creates as many acts as nearly every play needs, before the first one.</summary>
    void MakeActs()
    {
        for (int i = 0; i < 16; i++)
        {
            spareActs.Add(new DActAnimation(this));
            spareActs.Add(new DActRotation(this));
        }
        for (int i = 0; i < 8; i++)
        {
            spareActs.Add(new DActMove(this));
            spareActs.Add(new DActParameter(this));
        }
        spareActs.Add(new DActHeadLook(this));
        spareActs.Add(new DActStandTurn(this));
    }

    T? Spare<T>() where T : DAct
    {
        int i = spareActs.FindLastIndex(static act => act is T);
        if (i < 0) return null;
        var act = (T)spareActs[i];
        spareActs.RemoveAt(i);
        return act;
    }

    void ClearActs()
    {
        spareActs.AddRange(ActList);
        ActList.Clear();
    }

    // --- New acts

    public void AddActAnimation(float StartTime, string Trigger, string param1 = "", int value1 = -1, string param2 = "", int value2 = -1) =>
        ActList.Add((Spare<DActAnimation>() ?? new(this)).Setup(StartTime, Trigger, (param1, value1), (param2, value2)));

    /// <param name="bAtStartTimePos">He starts from wherever he is at that time.</param>
    public void AddActMove(float StartTime, float EndTime, Vector3 startPos, Vector3 endPos, bool bAtStartTimePos = false) =>
        ActList.Add((Spare<DActMove>() ?? new(this)).Setup(StartTime, EndTime, startPos, endPos, bAtStartTimePos, speedsUp: false));

    public void AddActMoveAccel(float StartTime, float EndTime, Vector3 startPos, Vector3 endPos, bool bAtStartTimePos = false) =>
        ActList.Add((Spare<DActMove>() ?? new(this)).Setup(StartTime, EndTime, startPos, endPos, bAtStartTimePos, speedsUp: true));

    /// <param name="bThrow">For a throw: if the target is behind him, he turns towards the side of his glove.</param>
    /// <param name="bForceOrigPos">He takes the direction from <paramref name="origPos"/>, not from where he is by then.</param>
    /// <param name="bReverseThrow">He turns for a throw as if his glove were on the other hand.</param>
    public void AddActRotation(float StartTime, float Duration, Vector3 origPos, Vector3 targetPos, bool bThrow = false, bool bForceOrigPos = false, bool bReverseThrow = false) =>
        ActList.Add((Spare<DActRotation>() ?? new(this)).Setup(StartTime, Duration, origPos, targetPos, bThrow, bForceOrigPos, bReverseThrow));

    public void AddActParameter(float StartTime, string ParameterName, float ParameterValue, bool Lerp) =>
        ActList.Add((Spare<DActParameter>() ?? new(this)).Setup(StartTime, ParameterName, ParameterValue, Lerp));

    /// <summary>Lets him look at the ball. He has only one head, so this replaces an earlier look.</summary>
    public void AddHeadLook(float StartTime, float EndTime, float weight)
    {
        if (model?.NewHeadLookComponent == null) return;
        if (Find<DActHeadLook>() is not { } act) ActList.Add(act = Spare<DActHeadLook>() ?? new(this));
        act.Setup(StartTime, EndTime, weight);
    }

    /// <summary>From this time on, he stays turned to the ball while he stands; false ends that.</summary>
    public void AddActStandAndTurn(bool bActive, float StartTime)
    {
        var act = Find<DActStandTurn>();
        if (!bActive)
        {
            if (act is { Start: true }) act.End = true;
            return;
        }
        if (act == null) ActList.Add(act = Spare<DActStandTurn>() ?? new(this));
        act.Setup(StartTime);
    }

    T? Find<T>() where T : DAct
    {
        foreach (var act in ActList)
            if (act is T found) return found;
        return null;
    }

    // --- Acts that are dropped

    public void StopHeadLookAt()
    {
        if (Find<DActHeadLook>() is { } act) act.End = true;
        if (model?.NewHeadLookComponent is { } look) look.Enabled = false;
    }

    public void RemoveStandAndTurn()
    {
        if (Find<DActStandTurn>() is { } act) act.End = true;
    }

    /// <summary>
    /// Cancels acts of a kind that haven't begun and are planned for a time or later. None means every kind, and -1
    /// any time. Moves aren't cancelled.
    /// </summary>
    public void ClearNotStartAct(D_ACT_TYPE type, float fTime)
    {
        foreach (var act in ActList)
            if ((type == D_ACT_TYPE.None || act.type == type) && act.IsDueFrom(fTime)) act.End = true;
    }

    public void ClearNotStartAnimation(string name, float fTime)
    {
        foreach (var act in ActList)
            if (act is DActAnimation animation && animation.Trigger == name && animation.IsDueFrom(fTime)) act.End = true;
    }

    public void RemoveActAnimation(string Trigger) => ClearNotStartAnimation(Trigger, float.MinValue);

    public void ClearRotation(bool bStarted)
    {
        foreach (var act in ActList)
            if (act is DActRotation && (act.Start || !bStarted)) act.End = true;
    }

    /// <summary>An act moves him over the ground, so his clip mustn't move him as well.</summary>
    public bool IsCarried
    {
        get
        {
            foreach (var act in ActList)
                if (act is DActMove { IsUnderWay: true }) return true;
            return false;
        }
    }

    /// <summary>He stops where he is.</summary>
    public void ClearMovement()
    {
        foreach (var act in ActList)
            if (act is DActMove) act.End = true;
    }

    /// <summary>The clock is set back to 0. His acts go on, but he stops reaching for the pitch, which is over.</summary>
    public void ReCalcCurTime(float CurTime)
    {
        StopReaching();
        foreach (var act in ActList)
            if (!act.End) act.ReCalcCurTime(CurTime);
    }

    public void ReCalculateRotate()
    {
        foreach (var act in ActList)
            if (act is DActRotation { End: false } rotation) rotation.Restart();
    }

    // --- Playing

    void PlayActs(float time, BallPhysics? ball)
    {
        bool fired = false;
        // Acts that are added meanwhile are played in the same tick.
        for (int i = 0; i < ActList.Count; i++)
        {
            var act = ActList[i];
            if (act.End) continue;
            switch (act)
            {
                case DActAnimation animation:
                    if (fired || !animation.Play(time)) break;
                    fired = true;
                    AddActStandAndTurn(false, 0);
                    Follow(animation.Trigger);
                    break;
                case DActMove move:
                    if (!move.Play(time)) break;
                    // An earlier move would pull him back to its own way when this one is over.
                    for (int before = 0; before < i; before++)
                        if (ActList[before] is DActMove { IsUnderWay: true } other) other.End = true;
                    RemoveStandAndTurn();
                    break;
                case DActRotation rotation:
                    if (!rotation.Play(time)) break;
                    // An earlier turn that lasts longer continues from this direction, not from where it would be by itself.
                    for (int before = 0; before < i; before++)
                        if (ActList[before] is DActRotation { End: false } other) other.Restart();
                    break;
                case DActStandTurn turn:
                    if (ballOrCatcherPos != null && IsAlive && turn.Play(time, ballOrCatcherPos))
                        AddActRotation(time + DDefine.Stand_Turn_Rotate_StartTime, DDefine.Stand_Turn_Rotate_Duration, FootStepPos, ballOrCatcherPos());
                    break;
                case DActHeadLook look:
                    if (ball != null) look.Play(time, ball.GetPosition());
                    break;
                case DActParameter parameter:
                    parameter.Play(time);
                    break;
                case DActRotationToBall turn:
                    if (ball != null) turn.Play(time, ball.GetPosition());
                    break;
                case DActWalkAround walk:
                    if (walk.Play(time)) AddActRotation(time, 0.1f, FootStepPos, walk.RotateTargetPos);
                    break;
            }
        }
    }

    /// <summary>Adapts the rest of his plans to a motion that has begun.</summary>
    void Follow(string trigger)
    {
        switch (trigger)
        {
            case "ThrowCatch" or "Throw" or "Juggle":
                ClearNotStartAct(D_ACT_TYPE.Animation, -1);
                break;
            case "BaseStep":
                SetParameterBool("ShouldRotate_OnExit", true);
                break;
            case "HitCatch":
                ActiveCheckOutSide(isInfielder ? DDefine.Default_HitCatch_Check_OutSide_Time : DDefine.Outfielder_HitCatch_Check_OutSide_Time);
                ResetTrigger("Run");
                ResetTrigger("RunStop");
                SetParameterBool("ShouldRotate_OnExit", true);
                if (GetParameter("HitCatchType") is SlideMotion.Forehand or SlideMotion.Backhand)
                    Engine.CALLBACK_MANAGER.PlayEffectSound(CallBackManager.SoundPlayAction.Mechanism_Effect_Sound.DefenderSliding);
                break;
            case "Idle" or "CatchWait":
                ResetTrigger("Run");
                break;
            case "Run":
                RemoveActAnimation("CatchEnd");
                break;
            case "RunStop":
                ActiveCheckOutSide(DDefine.Default_HitCatch_Check_OutSide_Time);
                ResetTrigger("Run");
                // The motions with a few steps under a fly need no turn at their end.
                if (GetParameter("RunStopType") is <= StopMotion.StepUnderFly or > StopMotion.StepUnderFly + StopMotion.Sides)
                    SetParameterBool("ShouldRotate_OnExit", true);
                break;
            case "GoDugOut":
                DeactivateCheckOutSide();
                ClearMovement();
                break;
            case "RoundingReady":
                ClearMovement();
                ClearNotStartAct(D_ACT_TYPE.None, -1);
                break;
        }
    }
}
