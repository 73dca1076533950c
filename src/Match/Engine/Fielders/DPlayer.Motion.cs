using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>A fielder's animator, and the stance in which he waits for the ball.</summary>
public partial class DPlayer
{
    public void SetTrigger(string name) => AniParamFunc.SetTrigger(actor, name);
    public void ResetTrigger(string name) => AniParamFunc.ResetTrigger(actor, name);
    public void SetParameter(string name, int value) => AniParamFunc.SetInt(actor, name, value);
    public int GetParameter(string name) => AniParamFunc.GetInt(actor, name);
    public void SetParameterBool(string name, bool value) => AniParamFunc.SetBool(actor, name, value);
    public bool GetParameterBool(string name) => AniParamFunc.GetBool(actor, name);
    public void SetParameterFloat(string name, float value) => AniParamFunc.SetFloat(actor, name, value);

    public void CrossFadeInFixedTime(string state, float duration, int layer, float timeOffset) =>
        AniParamFunc.CrossFadeInFixedTime(actor, state, duration, layer, timeOffset);

    /// <summary>
    /// Plays a state at once. The time is a part of its length, and his body takes <paramref name="ease"/>
    /// seconds to get into the new pose.
    /// </summary>
    public void PlayAnimation(string state, int layer, float normalizedTime, float ease = Animator.PlayEase) =>
        animator?.Play(state, layer, Math.Clamp(normalizedTime, 0, 1), ease);

    // --- Brings his glove exactly to the ball or a runner, and his foot to the base, since a motion only gets them near.

    const float ReachOut = 0.3f, ReachBack = 0.25f;

    Figure? figure;
    RunnerAI? reachRunner;
    MBaseType stepBase;
    float stepTime = -1;
    /// <summary>Null until the place is known. For a ball, that is when it flies.</summary>
    Vector3? reachPoint;
    float reachTime = -1, reachHeld;
    bool reachRight;
    /// <summary>The way that he still has to go until the catch, or has gone since.</summary>
    Vector3 carried;

    /// <summary>Moves his glove, or his bare hand, to where the ball is at a time.</summary>
    public void ReachForBall(float time, bool bareHand)
    {
        StopReaching();
        figure = model?.gameObject?.Get<Figure>();
        (reachTime, reachHeld, reachRight, reachPoint, reachRunner) = (time, 0, isLeftHand != bareHand, null, null);
        carried = default;
    }

    /// <summary>Moves his mitt to where a pitch arrives, and keeps it there for the umpire to see.</summary>
    public void ReachForPitch(float time, Vector3 place)
    {
        const float shown = 0.3f;
        ReachForBall(time, bareHand: false);
        (reachPoint, reachHeld) = (place, shown);
    }

    /// <summary>Moves his glove down to a runner who slides in.</summary>
    public void ReachForRunner(float time, RunnerAI runner)
    {
        // The glove stays down for a moment, as the runner slides on into it.
        const float slides = 0.3f;
        ReachForBall(time, bareHand: false);
        (reachRunner, reachHeld) = (runner, slides);
    }

    /// <summary>Puts one of his feet on the base at a time.</summary>
    public void StepOn(MBaseType b, float time)
    {
        figure = model?.gameObject?.Get<Figure>();
        (stepBase, stepTime) = (b, time);
    }

    void Step(float time)
    {
        const float stepOut = 0.25f, stands = 0.15f, stepOff = 0.2f, height = 0.08f, edge = 0.1f;
        if (stepTime < 0 || figure == null || time < stepTime - stepOut) return;
        float share = Math.Clamp(time < stepTime ? 1 - (stepTime - time) / stepOut : 1 - (time - stepTime - stands) / stepOff, 0, 1);
        // He only touches the edge of the base, since the runner needs the rest.
        var bag = Utility.GetBasePos(stepBase);
        figure.StepOn(Maths.MoveTowards(bag, FootStepPos, edge) with { Y = stepBase == MBaseType.BaseH ? 0 : height }, share * share * (3 - 2 * share));
        if (time > stepTime && share <= 0) stepTime = -1;
    }

    bool IsAtBall => reachTime >= 0 && MathF.Abs(reachTime - Engine.DEFENSE_MANAGER.CurTime) < 2 * Time.Step;

    public void StopReaching()
    {
        if (reachTime >= 0) figure?.Reach(reachRight, default, 0);
        reachTime = -1;
    }

    void Reach(float time, BallPhysics? ball)
    {
        if (reachTime < 0 || figure == null || time < reachTime - ReachOut) return;
        if (time > reachTime + reachHeld + ReachBack)
        {
            StopReaching();
            return;
        }
        bool before = time < reachTime;
        if (reachRunner != null) reachPoint = AtArmsLength(reachRunner.NearestTo(FootStepPos));
        else if (before && ball is { LiveTime: > 0 }) reachPoint = BeforeHim(ball, reachTime - time);
        if (reachPoint is not { } point) return;
        if (reachRunner == null) point += Carried(time);
        // If he turns away after a tag, his glove moves with him.
        else if (!before && Vector3.Dot(point - FootStepPos, forwardVector()) < 0) reachHeld = MathF.Min(reachHeld, time - reachTime);
        float share = 1 - (before ? (reachTime - time) / ReachOut : MathF.Max(0, time - reachTime - reachHeld) / ReachBack);
        figure.Reach(reachRight, point, share * share * (3 - 2 * share));
    }

    /// <summary>
    /// Where he catches a ball that he should have in some seconds. A hard ball may be past him by then, by a few hundredths of a
    /// second, and nobody can reach behind his feet. So his glove is where the ball comes closest to his arms.
    /// </summary>
    Vector3 BeforeHim(BallPhysics ball, float left)
    {
        const int ticks = 4;
        const float ahead = 0.5f, high = 1;
        float time = ball.ActionTime + left;
        var place = ball.GetPosition(time);
        if (model?.gameObject is not { } o) return place;
        // He is still running, so his arms will be somewhere else by then.
        var arms = FootStepPos + Pace * left + o.Ahead * ahead + Vector3.UnitY * high;
        for (int i = 1; i <= ticks; i++)
            if (ball.GetPosition(time - i * Time.Step) is var earlier && Vector3.Distance(earlier, arms) < Vector3.Distance(place, arms)) place = earlier;
        return place;
    }

    /// <summary>
    /// A running fielder holds his glove beside him as it will be when the ball arrives, and afterwards takes it along. Otherwise
    /// he would stretch towards a place that he hasn't reached yet, or bend back to one that he has passed.
    /// </summary>
    Vector3 Carried(float time) => carried = time < reachTime ? Pace * (time - reachTime) : carried + Pace * Time.Step;

    /// <summary>
    /// Limits a point to the length of his arm, and to heights at which he touches the legs of a sliding runner, or a
    /// hand on the ground from above.
    /// </summary>
    Vector3 AtArmsLength(Vector3 point)
    {
        const float reach = 0.9f, low = 0.45f, lowest = 0.14f;
        var off = (point - FootStepPos) with { Y = 0 };
        return FootStepPos + off * MathF.Min(1, reach / MathF.Max(off.Length(), reach)) + Vector3.UnitY * Math.Clamp(point.Y, lowest, low);
    }

    /// <summary>
    /// Takes the stance of his position. The angles are those of the ball: the catcher turns to a foul fly or a wild pitch. A
    /// <paramref name="forceID"/> above 0 chooses another stance. With <paramref name="bForce"/>, the stance begins at once,
    /// and his body is in it soon after.
    /// </summary>
    public void SetReady(float LRValue, float LHValue, int forceID, bool bForce)
    {
        const float getsDown = 0.45f;
        int type = forceID > 0 ? forceID : ReadyType(LRValue, LHValue);
        SetParameter("DefenseReadyType", type);
        SetParameterBool("LeftHand", isLeftHand);
        SetParameterBool("Infielder", isInfielder);
        if (!bForce) SetTrigger("DefenseReady");
        else if (ReadyState(type) is var (state, time) && state.Length > 0) PlayAnimation(state, 0, time, getsDown);
        DeactivateCheckOutSide();
    }

    int ReadyType(float lr, float lh)
    {
        if (!isInfielder) return ReadyMotion.Outfielder;
        if (DefenseRole == E_PLAYER_POSITION.ePP_3B) return ReadyMotion.ThirdBaseman;
        if (DefenseRole != E_PLAYER_POSITION.ePP_C) return ReadyMotion.Infielder;

        bool left = lr is > -70 and <= -30, right = lr is >= 30 and < 70;
        if (Engine.INFO_CONTAINER.hitBallCatchType == HITBALL_CATCH_TYPE.WildPitch)
            return left ? ReadyMotion.WildLeft : right ? ReadyMotion.WildRight : ReadyMotion.WildBack;
        if (!Engine.INFO_CONTAINER.isFoul || Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER is not { SetupDone: true } plan || plan.CatchPlayer != this) return ReadyMotion.Catcher;
        // A ball that goes up backwards comes down on the other side.
        if (lh > 90) (left, right) = (right, left);
        return left ? ReadyMotion.FoulLeft : right ? ReadyMotion.FoulRight : ReadyMotion.FoulBack;
    }

    (string State, float Time) ReadyState(int type) => type switch
    {
        ReadyMotion.Catcher => ("DEFENDER.CATCHER.C_DEFENSE.HD_defense_ready_1", 0),
        ReadyMotion.Infielder => ("DEFENDER.DEFENSE.READY.INFIELDER_READY1", 0),
        ReadyMotion.ThirdBaseman => ("DEFENDER.DEFENSE.READY.INFIELDER_READY2", 0),
        ReadyMotion.Outfielder => ("DEFENDER.DEFENSE.READY.OUTFIELDER_READY1", 0),
        ReadyMotion.HoldingRunner => (isLeftHand ? "DEFENDER.DEFENSE.READY.1B_BaseDefense_Left_Wait" : "DEFENDER.DEFENSE.READY.1B_BaseDefense_Wait", 0),
        ReadyMotion.LeavingRunner => (isLeftHand ? "DEFENDER.DEFENSE.READY.1B_BaseDefense_Left_Wait_Start" : "DEFENDER.DEFENSE.READY.1B_Move_Run_Defense_Wait_start", 0),
        ReadyMotion.FoulLeft => ("DEFENDER.CATCHER.C_DEFENSE.Catcher_FoulFly_Ready_Left", 0.03f),
        ReadyMotion.FoulRight => ("DEFENDER.CATCHER.C_DEFENSE.Catcher_FoulFly_Ready_Right_01", 0.03f),
        ReadyMotion.FoulBack => ("DEFENDER.CATCHER.C_DEFENSE.Catcher_FoulFly_Ready_Back_01", 0.05f),
        ReadyMotion.WildLeft => ("DEFENDER.CATCHER.C_DEFENSE.Catcher_WildPitch_Ready_Left", 0.1f),
        ReadyMotion.WildRight => ("DEFENDER.CATCHER.C_DEFENSE.Catcher_WildPitch_Ready_Right_01", 0.1f),
        ReadyMotion.WildBack => ("DEFENDER.CATCHER.C_DEFENSE.Catcher_WildPitch_Ready_Back", 0.1f),
        _ => ("", 0),
    };
}
