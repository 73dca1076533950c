/*
 * Turns the events of a match into orders for two base coaches. An event method finds the pair of
 * the side chosen by isAwayTurn, looks at the runners and the ball, and picks a behaviour for the
 * coaches concerned. Order gives a behaviour at once and returns a number of seconds; Later
 * reserves another one that many seconds ahead, so the two often work together. OnCreateCoach has
 * to fill the slots first, and Update passes the play's time on to both coaches.
 */
namespace Ballclub.Vell.Mechanism;

using Do = CoachBehaviour;

/// <summary>
/// The base coaches of both teams, and what the two coaches of the team at bat do at each event of a play. They never influence a
/// play, and without them the events have no effect.
/// </summary>
public sealed class CoachManager
{
    /// <summary>
    /// The code counts on these two values being neighbours, first base below third: role - First
    /// gives slot 0 or 1, and OnCreateCoach steps from one to the other with role++. A value
    /// between them would overrun the two slots.
    /// </summary>
    const E_PLAYER_POSITION First = E_PLAYER_POSITION.ePP_COACH_1B, Third = E_PLAYER_POSITION.ePP_COACH_3B;

    /// <summary>
    /// Slot 0 holds the coach at first base and slot 1 the one at third. OnCreateCoach fills them
    /// and nothing empties them, so a hidden coach keeps his slot.
    /// </summary>
    readonly OffenseCoach?[] away = new OffenseCoach?[2], home = new OffenseCoach?[2];

    /// <summary>
    /// Chooses the pair that gets the orders. It changes only in Initialize and OnCreateCoach, so
    /// the team passed to the latest OnCreateCoach call is treated as the one at bat.
    /// </summary>
    public bool isAwayTurn { get; private set; } = true;
    public float CurTime => Offense.curTime;

    static OffenseManager Offense => Engine.OFFENSE_MANAGER;
    static InfoContainer Info => Engine.INFO_CONTAINER;
    static RunnerAI? OnFirst => Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_1B);
    static RunnerAI? OnSecond => Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_2B);
    static RunnerAI? OnThird => Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_3B);

    // --- People

    OffenseCoach?[] Side(bool isAway) => isAway ? away : home;

    /// <param name="isForce">use the team given by isAway, not the one at bat</param>
    public OffenseCoach? GetCoach(E_PLAYER_POSITION role, bool isForce = false, bool isAway = false) =>
        role is First or Third ? Side(isForce ? isAway : isAwayTurn)[role - First] : null;

    public OffenseCoach? GetCoach(MBaseType Base) => GetCoach(CoachFunc.GetTargetCoach((int)Base));

    /// <summary>
    /// On false, one or both out values are null in spite of their types, so callers must leave
    /// before they use them. One missing coach is enough to stop the orders for both.
    /// </summary>
    bool Both(out OffenseCoach first, out OffenseCoach third)
    {
        (first, third) = (GetCoach(First)!, GetCoach(Third)!);
        return first != null && third != null;
    }

    public void Initialize()
    {
        // Must come before Reset, which finds its coaches through this flag.
        isAwayTurn = true;
        Reset();
    }

    /// <summary>Coaches are created once for each team, and then only shown and hidden.</summary>
    public void OnCreateCoach(bool isAway, int uniformTID)
    {
        // The turn changes even if no body can be made below. That side then has an empty slot,
        // and the methods that start with Both do nothing until a later call fills it.
        isAwayTurn = isAway;
        for (var role = First; role <= Third; role++)
        {
            ref var coach = ref Side(isAway)[role - First];
            if (coach == null)
            {
                if (CoachFunc.CreateCoachObject(role) is not { } body) return;
                coach = new OffenseCoach(body, role, uniformTID);
                coach.SetActive(true);
                coach.Initialize();
            }
            // A coach from an earlier call is only shown again; uniformTID is not passed on to
            // him.
            coach.SetActive(true);
        }
    }

    public void OnClearCoach()
    {
        foreach (var coach in away) coach?.SetActive(false);
        foreach (var coach in home) coach?.SetActive(false);
    }

    public void SetActiveCoach(bool flag)
    {
        foreach (var coach in Side(isAwayTurn)) coach?.SetActive(flag);
    }

    public void Pause()
    {
        foreach (var coach in Side(isAwayTurn)) coach?.Pause();
    }

    public void UnPause()
    {
        foreach (var coach in Side(isAwayTurn)) coach?.UnPause();
    }

    public void Reset()
    {
        if (!Both(out var first, out var third)) return;
        first.Reset(OnFirst != null);
        third.Reset(OnThird != null);
    }

    public void Update()
    {
        if (!Both(out var first, out var third)) return;
        first.Update(CurTime);
        third.Update(CurTime);
    }

    public void OnRecord()
    {
        if (!Both(out var first, out var third)) return;
        first.RewindRecord();
        third.RewindRecord();
    }

    public void OnRewind()
    {
        if (!Both(out var first, out var third)) return;
        first.OnRewind(Offense.hitTime);
        third.OnRewind(Offense.hitTime);
    }

    // --- Orders

    static float Order(OffenseCoach? coach, Do behaviour, int param = 0) => coach?.SetCoachBehaviour(new CoachBehaviourInfo(behaviour, param)) ?? 0;
    static float Order(OffenseCoach? coach, Do behaviour, CoachPosType where) => Order(coach, behaviour, (int)where);
    /// <summary>
    /// An Order written as the argument runs first, and its result delays the second behaviour. If
    /// CurTime is 10 and a turn takes 1.5 seconds, the next behaviour is due at 11.5. Without a
    /// coach Order gives 0 and this does nothing.
    /// </summary>
    void Later(OffenseCoach? coach, Do behaviour, float seconds) => coach?.ReserveBehaviour(new CoachBehaviourInfo(behaviour, actTime: CurTime + seconds));

    void SetRelease()
    {
        if (!Both(out var first, out var third)) return;
        Order(first, Do.Release);
        Order(third, Do.Release);
    }

    // --- The pitch

    public void OnRunnerLead()
    {
        if (!Both(out var first, out var third)) return;
        Approach(first, OnFirst);
        Approach(third, OnThird);

        void Approach(OffenseCoach coach, RunnerAI? runner)
        {
            if (runner == null) coach.SetWaitPosition();
            else Later(coach, Do.Release, Order(coach, Do.MovePos));
        }
    }

    public void OnBatterReady()
    {
        if (!Both(out var first, out var third)) return;
        first.SetWaitPosition();
        third.SetWaitPosition();
        Order(first, Do.Setup);
        if (Info.GetIsSteal(StealType.Base2ToBase3)) Order(third, Do.Ready, 1);
        else Order(third, Do.Setup);
    }

    public void OnPitchEnd()
    {
        if (!Both(out var first, out var third)) return;
        // A coach whose base is the target of a steal keeps his present behaviour, so that a
        // release doesn't cut it off.
        if (!Info.GetIsStealTarget(MBaseType.Base1)) Order(first, Do.Release);
        if (!Info.GetIsStealTarget(MBaseType.Base3)) Order(third, Do.Release);
    }

    public void OnHold(MBaseType Base)
    {
        if (!Both(out var first, out var third)) return;
        Order(first, Base == MBaseType.Base1 ? Do.Hold : Do.Release);
        Order(third, Base == MBaseType.Base3 ? Do.Hold : Do.Release);
    }

    public void OnNotOut()
    {
        if (!Both(out var first, out var third)) return;
        Later(first, Do.Ready, Order(first, Do.RotateMove, CoachPosType.DeadHit));
        Order(third, Do.Rotate);
    }

    // --- The batted ball

    public void OnBatterHit()
    {
        // The order of the tests matters: a foul wins over everything, and a final
        // HardInfieldGround wins over the first decision. A ball first taken for OutfieldHit_Short
        // but ending as HardInfieldGround thus goes to OnInfieldHit. A first decision that no case
        // names gives no orders.
        if (Info.isFoul) OnFoulBall();
        else if (Info.hitResult == HitResult.Homerun) SetRelease();
        else if (Info.hitBallCatchType == HITBALL_CATCH_TYPE.HardInfieldGround) OnInfieldHit();
        else
            switch (Info.hitBallCatchType_FirstDecision)
            {
                case HITBALL_CATCH_TYPE.EasyInfieldFly or HITBALL_CATCH_TYPE.HardInfieldFly or HITBALL_CATCH_TYPE.InfieldLineDrive
                    or HITBALL_CATCH_TYPE.EasyInfieldGround or HITBALL_CATCH_TYPE.HardInfieldGround:
                    OnInfieldHit();
                    break;
                case HITBALL_CATCH_TYPE.EasyOutfieldFly_Short or HITBALL_CATCH_TYPE.EasyOutfieldFly_Long or HITBALL_CATCH_TYPE.HardOutfieldFly: OnOutFieldFly(); break;
                case HITBALL_CATCH_TYPE.InfieldGroundHit or HITBALL_CATCH_TYPE.OutfieldHit_Short or HITBALL_CATCH_TYPE.OutfieldHit_Long:
                    // The sign of LRValue is only the side, so its size is compared. With the
                    // limit at 43, -44 counts as a ball down the line and 20 as a plain hit.
                    if (Math.Abs(Info.LRValue) >= JDefine.Judgement_Fair_Angle) OnFairHit();
                    else OnHit();
                    break;
                case HITBALL_CATCH_TYPE.HomeRun: SetRelease(); break;
                case HITBALL_CATCH_TYPE.WildPitch: OnLooseBall(MBaseType.BaseH); break;
            }
    }

    void OnFoulBall()
    {
        if (!Both(out var first, out var third)) return;
        // Above 0 is the side of first base; exactly 0 falls to third. Only the coach on that side
        // can react, and the other is released.
        bool isTo1B = Info.LRValue > 0, isCaught = Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.SetupDone;
        // A caught foul is shown at any angle. Otherwise only a ball within FoulReactionAngle of
        // the middle gets a sign; one farther off just releases the coach.
        var reaction = isCaught ? Do.FoulFly : Math.Abs(Info.LRValue) < CoachDefine.FoulReactionAngle ? Do.Foul : Do.Release;
        Order(first, isTo1B ? reaction : Do.Release);
        Order(third, isTo1B ? Do.Release : reaction);
    }

    void OnInfieldHit()
    {
        // Both isn't used here, so one coach still gets his orders when the other is missing.
        var (first, third) = (GetCoach(First), GetCoach(Third));
        Later(first, Do.Ready, Order(first, Do.RotateMove, CoachPosType.DeadHit));
        if (Info.outCount <= 2) Later(third, Do.Ready, Order(third, Do.Rotate));
        else if (OnThird is { } scoring) Order(third, Do.JudgeAdvanceRun, CoachFunc.EnableRunJudge(scoring, MBaseType.BaseH, true, false));
        else if (OnSecond is not { } runner) Order(third, Do.Release);
        else if (Info.GetIsSteal(StealType.Base2ToBase3)) Order(third, Do.kneelWait);
        else if (runner.isForce) Order(third, Do.JudgeAdvanceRun, CoachFunc.EnableRunJudge(runner, MBaseType.Base3, true, true));
        else Order(third, Do.RunnerStopSign);
    }

    void OnOutFieldFly()
    {
        var first = GetCoach(First);
        float turn = Order(first, Do.Rotate, CoachPosType.FlyHit);
        if (OnFirst != null && Info.outCount <= 1) Later(first, Do.OutFieldFly, turn);
        Order(GetCoach(Third), Do.Rotate);
    }

    /// <summary>A ball down one of the lines. The coach on that side shows when it is fair.</summary>
    void OnFairHit()
    {
        if (!Both(out var first, out var third)) return;
        var (near, far) = Info.LRValue > 0 ? (first, third) : (third, first);
        Utility.GetFairHitInfo(out float fairTime, out bool isInfield, false, E_PLAYER_POSITION.ePP_NONE);
        if (isInfield)
        {
            // The sign waits for the fair call and for the end of the turn: with fairTime 0.4 and
            // a turn of 0.6 seconds it comes after 0.6.
            Later(near, Do.RunnerRun, Math.Max(fairTime, Order(near, Do.Rotate)));
            Order(far, Do.Rotate);
        }
        else
        {
            Order(near, Do.FastMoveRotate, CoachPosType.BatterHit);
            // Here the sign comes at fairTime, even if the fast move takes longer.
            Later(near, Do.RunnerRun, fairTime);
            Order(far, Do.RotateMove);
        }
    }

    void OnHit()
    {
        if (!Both(out var first, out var third)) return;
        Later(first, Do.BatterHit, Order(first, Do.FastMoveRotate, CoachPosType.BatterHit) + CoachDefine.HitTimeActionDelay);
        // With second and third empty this coach moves but has no sign to give. A runner on third
        // puts him at the BatterHit place, one on second alone at the DeadHit place.
        if (OnThird == null && OnSecond == null) Order(third, Do.RotateMove, CoachPosType.DeadHit);
        else
            Later(third, Do.BatterHit,
                Order(third, Do.FastMoveRotate, OnThird != null ? CoachPosType.BatterHit : CoachPosType.DeadHit) + CoachDefine.HitTimeActionDelay);
    }

    public void OnLooseBall(MBaseType Base)
    {
        if (!Both(out var first, out var third)) return;
        Order(first, CoachFunc.CalcLooseBallReaction(true, Base, out var sign), (int)sign);
        // sign is used again: arguments are evaluated from left to right, so the call overwrites
        // the first coach's value before the cast reads it.
        Order(third, CoachFunc.CalcLooseBallReaction(false, Base, out sign), (int)sign);
    }

    public void OnFlyBallCatch(bool isSuccess)
    {
        if (Info.outCount >= 3)
        {
            SetRelease();
            return;
        }
        if (Info.hitBallCatchType is not (HITBALL_CATCH_TYPE.EasyOutfieldFly_Short or HITBALL_CATCH_TYPE.EasyOutfieldFly_Long or HITBALL_CATCH_TYPE.HardOutfieldFly)) return;
        if (!Both(out var first, out var third)) return;

        if (OnThird != null) Order(third, Do.RunnerRun);
        else if (OnSecond is { } runner) Order(third, Do.JudgeAdvanceRun, CoachFunc.EnableRunJudge(runner, MBaseType.Base3, false, false));
        else Order(third, Do.Release);

        if (OnFirst is not { } own) return;
        if (!isSuccess) Order(first, Do.RunnerRun);
        else if (own.isBaseReach) Order(first, Do.JudgeAdvanceRun, CoachFunc.EnableRunJudge(own, MBaseType.Base3, true, false));
        else Order(first, Do.RunnerReturnSign);
    }

    // --- Plays at a base

    static float TimeToPlay(MBaseType Base) => Utility.GetDefenseExpectTimeFromNow(Base, false);

    public void OnStartDefense(MBaseType Base)
    {
        if (Offense.GetRunnerByCurrentTargetBase(Base, false) is { isBaseReach: false }) Order(GetCoach(Base), Do.Defense);
    }

    public void OnRunnerSafe(MBaseType Base)
    {
        if (GetCoach(Base) is not { } coach || coach.curbehaviour == Do.LooseBall) return;
        var judge = CoachJudge.Safe;
        if (!Info.StealOrHoldOrWildPitch)
        {
            float time = TimeToPlay(Base);
            // From this limit on the play wasn't close, and no safe sign is given. OnSafeReach
            // tests for the opposite, so for one base at one moment only one of the two can act.
            // Steals, holds and wild pitches skip the limit and show Safe.
            if (time >= CoachDefine.SafeSignMaxTime) return;
            if (Base == MBaseType.Base3 && Engine.DEFENSE_MANAGER.TIME_EXPECT_MANAGER.SetupDouble) judge = CoachJudge.Look;
            else if (time < CoachDefine.RunnerDeadHeatTime) judge = CoachJudge.DeadHeatSafe;
        }
        Order(coach, Do.RunnerJudge, (int)judge);
    }

    /// <summary>A runner has reached his base with time to spare. His coach decides whether he may go on.</summary>
    public void OnSafeReach(MBaseType Base)
    {
        if (GetCoach(Base) is not { curbehaviour: not (Do.LooseBall or Do.Foul or Do.FoulFly) } coach || Info.StealOrHoldOrWildPitch) return;
        if (TimeToPlay(Base) >= CoachDefine.SafeSignMaxTime) Order(coach, Do.JudgeAdvanceRun, CoachFunc.EnableRunJudge(Base, false));
    }

    public void OnRunnerOut(BaseReachParam reach)
    {
        var target = BaseReach.BaseOf((int)reach);
        if (GetCoach(target) is not { } coach || Offense.GetRunnerByCurrentTargetBase(target, false) is not { } runner) return;
        if (reach == BaseReachParam.BatterOut)
        {
            Order(coach, Do.BatterOut);
            return;
        }
        var judge = CoachJudge.Out;
        // A runner going back is ReturnOut however close the play was. For one advancing, the time
        // he would still need from his present place decides: below RunnerDeadHeatTime the play
        // was close. A batter out on a fly stays a plain Out, however near the base he is.
        if (!runner.isAdvance) judge = CoachJudge.ReturnOut;
        else if (!(runner.playerRole == E_PLAYER_POSITION.ePP_BATTER && Info.hitResult == HitResult.FlyOut)
            && AIFunc.CalcExpectedRunTime(runner, runner.GetFootStepPos(), Utility.GetBasePos(target)) < CoachDefine.RunnerDeadHeatTime)
            judge = CoachJudge.DeadHeatOut;
        Order(coach, Do.RunnerJudge, (int)judge);
    }

    public void OnRunnerReturn(RunDirection runState) => Order(GetCoach(runState switch
    {
        RunDirection.RunTo2B => MBaseType.Base1,
        RunDirection.RunToH or RunDirection.Return2B => MBaseType.Base3,
        _ => MBaseType.None,
    }), Do.Release);

    // --- The end

    public void OnTurnEnd()
    {
        if (Info.hitResult == HitResult.Homerun || !Both(out var first, out var third)) return;
        // A repeated call must not start the closing act again; one coach already in TurnEnd is
        // enough to stop both orders.
        if (first.curbehaviour == Do.TurnEnd || third.curbehaviour == Do.TurnEnd) return;
        var (firstEnd, thirdEnd) = (CoachTurnEndType.Common, CoachTurnEndType.Common);
        if (AIFunc.HasScored)
        {
            // The coach goes to the batter only if the batter holds first and is no farther from
            // the base than the coach. With the coach 5 m away, a batter at 3 m is met and one at
            // 6 m is not.
            bool isBatterNear = Offense.GetOnBaseRunner(MBaseType.Base1, true) == E_PLAYER_POSITION.ePP_BATTER
                && Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER) is { } batter && FromFirst(batter.GetFootStepPos()) <= FromFirst(first.GetFootPos());
            firstEnd = isBatterNear ? CoachTurnEndType.MoveToRunner : CoachTurnEndType.Stand;
            thirdEnd = Offense.GetOnBaseRunner(MBaseType.Base3, true) != E_PLAYER_POSITION.ePP_NONE ? CoachTurnEndType.MoveToRunner : CoachTurnEndType.Stand;
        }
        Order(first, Do.TurnEnd, (int)firstEnd);
        Order(third, Do.TurnEnd, (int)thirdEnd);

        static float FromFirst(System.Numerics.Vector3 point) => System.Numerics.Vector3.Distance(point, Utility.GetBasePos(MBaseType.Base1));
    }

    public void OnInningEnd()
    {
        if (!Both(out var first, out var third)) return;
        Order(first, Do.InningEnd);
        Order(third, Do.InningEnd);
    }
}
