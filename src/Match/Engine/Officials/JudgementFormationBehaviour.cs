/*
 * Turns one formation event into a queue of acts for one umpire. All the work happens in the
 * constructor, where later steps read what earlier ones left in the fields or on the judge.
 * Building a value therefore has side effects: it writes flags, the sign and rewind data to the
 * judge and fills his list of acts. A flag that a kind of behaviour doesn't set carries over from
 * the behaviour before. In a rewind, the start place comes from what an earlier behaviour saved on
 * the judge.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

using Act = JUDGEMENT_ACTION_TYPE;
using Kind = JUDGEMENT_FORMATION_BEHAVIOUR_TYPE;
using Sign = E_PARAMETER_JUDGE;

/// <summary>
/// What one umpire does at an event, for two seconds: whether he stands inside the diamond, where he looks and walks, and which
/// sign he gives. The constructor decides all of this. Afterwards his acts are played by the clock of
/// <see cref="JudgementFormationManager"/>.
/// </summary>
public partial struct JudgementFormationBehaviour
{
    /// <summary>
    /// Stays in random for all kinds but InningEnd, which draws a value from Range(0, 5) instead.
    /// </summary>
    const int NoRandom = 1000;

    readonly E_PLAYER_POSITION judgeRole;
    /// <summary>
    /// These may be null. The tests below then simply answer false.
    /// </summary>
    readonly RunnerAI? batter, runner1B, runner2B, runner3B;
    readonly bool isFlyOut, isRewind;
    bool isBallLeft;
    Vector3 walkStart, walkEnd, lookTarget;
    /// <summary>
    /// A delay moves walkStartTime but not walkEndTime, so it shortens the walk. With a start at 10
    /// s, a motion of 2 s and a delay of 0.5 s, he walks from 10.5 s to 12 s.
    /// </summary>
    float walkStartTime, walkEndTime, turnAngle;
    int random = NoRandom;

    public JUDGEMENT_FORMATION_BEHAVIOUR_TYPE BehavType { get; }
    public Judge Judgement { get; }
    public float Behav_StartTime { get; private set; }
    public float Behav_EndTime { get; }
    public E_PARAMETER_JUDGE MotionParameter { get; private set; }

    public JudgementFormationBehaviour(Judge judge, E_PLAYER_POSITION judgeRole, Kind type, Vector3 startPos, float startTime, bool isFlyOut, bool isRewind)
    {
        (Judgement, this.judgeRole, BehavType, this.isFlyOut, this.isRewind) = (judge, judgeRole, type, isFlyOut, isRewind);
        (walkStart, walkEnd, Behav_StartTime, walkStartTime) = (startPos, startPos, startTime, startTime);
        Behav_EndTime = startTime + JDefine.Judgement_Standard_Behav_EndTime;
        batter = Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER);
        runner1B = Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_1B);
        runner2B = Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_2B);
        runner3B = Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_3B);
        // Stops a gradual turn left over from the previous behaviour. A gradual rotate act
        // switches it on again when its time comes.
        judge.needLerpRotate = false;

        // The order matters. The end place needs the inside flag, the look target and the start
        // place; the sign needs needMove, which the end place decides; the walking time needs the
        // sign. AddActs comes last because it hands the finished values to the acts.
        Set_IsInsidePos();
        Set_R_LookAtTarget();
        Set_M_StartPos();
        Set_M_EndPos();
        Set_MotionParameter();
        Set_Move_EndTime();
        AddActs();
    }

    bool IsPlate => judgeRole == E_PLAYER_POSITION.ePP_JUDGE_H;
    bool IsFirst => judgeRole == E_PLAYER_POSITION.ePP_JUDGE_1B;
    bool IsSecond => judgeRole == E_PLAYER_POSITION.ePP_JUDGE_2B;
    bool IsThird => judgeRole == E_PLAYER_POSITION.ePP_JUDGE_3B;
    bool IsInside => Judgement.isInside;
    bool IsReady => BehavType is Kind.Ready_Stand or Kind.Ready;
    /// <summary>
    /// Relies on the order of the enum: GetBehaviourType_By_HitCatch adds the fielder's offset to
    /// Infield_Hit_P, so these kinds must stay together and in the order of the positions.
    /// </summary>
    bool IsFielding => BehavType is >= Kind.Infield_Hit_P and <= Kind.Outfield_Hit_RF;
    bool IsBatterLeft => batter?.actor is { isLeftHand: true };
    bool IsStealingHome => runner3B is { currState: RunnerState.Run };
    /// <summary>
    /// Checks only the target, so a runner who isn't in the Run state counts too. IsRunningHome
    /// asks for both.
    /// </summary>
    static bool IsGoing(RunnerAI? runner, MBaseType target) => runner?.targetBase == target;
    static bool IsRunningHome(RunnerAI? runner) => runner is { targetBase: MBaseType.BaseH, currState: RunnerState.Run };
    static Vector3 Base(MBaseType which) => Utility.GetBasePos(which);
    static DHitCatchManager Plan => Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER;

    // --- Where he stands

    /// <summary>The umpire at second base stands inside the diamond if a runner may steal the base.</summary>
    void Set_IsInsidePos()
    {
        // These kinds keep the flag as the play before them left it, so a call doesn't change
        // which side of the base he is on.
        if (BehavType is Kind.Turn_End or Kind.InningEnd or >= Kind.Out) return;
        // The umpire at third is inside for every kind that gets here. The one at first is inside
        // only for a ball played by the pitcher, the catcher or the left side of the infield. The
        // plate umpire gets false.
        Judgement.isInside = IsThird || IsSecond && (runner1B != null || runner2B != null)
            || IsFirst && BehavType is (Kind.Infield_Hit_P or Kind.Infield_Hit_C or Kind.Infield_Hit_3B or Kind.Infield_Hit_SS);
    }

    void Set_M_StartPos()
    {
        // A rewind comes first, even for the ready kinds. In other cases walkStart keeps the place
        // given to the constructor.
        if (isRewind) walkStart = walkEnd = Judgement.Rewind_StartPos;
        else if (IsReady) walkStart = walkEnd = StandingPlace();
    }

    Vector3 StandingPlace() => IsSecond && IsInside ? new(2.5f, 0, 35) : Judge.HomeOf(judgeRole);

    // --- Where he looks

    void Set_R_LookAtTarget() => lookTarget = BehavType switch
    {
        Kind.Ready_Stand or Kind.Ready => IsSecond && IsInside ? Base(MBaseType.Base3) : Vector3.Zero,
        Kind.Hold1B or Kind.Rotate_To_1Base => Towards(MBaseType.Base1),
        Kind.Hold2B or Kind.RunTo2B or Kind.Rotate_To_2Base => Towards(MBaseType.Base2),
        Kind.Hold3B or Kind.RunTo3B or Kind.Rotate_To_3Base => Towards(MBaseType.Base3),
        Kind.RunToHB or Kind.Rotate_To_HBase => Towards(MBaseType.BaseH),
        Kind.Rotate_To_Relay => Towards(MBaseType.Relay),
        Kind.WildPitch => IsStealingHome ? Vector3.Zero : Engine.DEFENSE_MANAGER.LOSE_BALL_CATCH_MANAGER.CatchPos,
        Kind.Fair_1B_Long or Kind.Fair_1B_Short => IsFirst ? JudgementFormationFunction.SetFairJudgePosition(Judgement) : OwnBase,
        Kind.Fair_3B_Long or Kind.Fair_3B_Short => IsThird ? JudgementFormationFunction.SetFairJudgePosition(Judgement) : OwnBase,
        >= Kind.Infield_Hit_P and <= Kind.Safe => OwnBase,
        Kind.Fly_Ball or Kind.Fly_Out_Catcher_Catch => Plan.CatchPos,
        _ => Vector3.Zero,
    };

    Vector3 OwnBase => judgeRole switch
    {
        E_PLAYER_POSITION.ePP_JUDGE_1B => Base(MBaseType.Base1),
        E_PLAYER_POSITION.ePP_JUDGE_2B => Base(MBaseType.Base2),
        E_PLAYER_POSITION.ePP_JUDGE_3B => Base(MBaseType.Base3),
        _ => Vector3.Zero,
    };

    /// <summary>Where he looks. While a runner is on the way to the umpire's own base, he looks there instead.</summary>
    Vector3 Towards(MBaseType target)
    {
        // The last case serves third base. For example, if a throw goes to second while the
        // batter's target is first, the umpire at first keeps looking at first and the others
        // judge by their own bases.
        bool isOwnInPlay = judgeRole switch
        {
            E_PLAYER_POSITION.ePP_JUDGE_H => IsRunningHome(runner3B),
            E_PLAYER_POSITION.ePP_JUDGE_1B => IsGoing(batter, MBaseType.Base1),
            E_PLAYER_POSITION.ePP_JUDGE_2B => IsGoing(runner1B, MBaseType.Base2) || IsGoing(batter, MBaseType.Base2),
            _ => IsGoing(runner2B, MBaseType.Base3) || IsGoing(runner1B, MBaseType.Base3) || IsGoing(batter, MBaseType.Base3),
        };
        if (isOwnInPlay) return OwnBase;
        if (target != MBaseType.Relay) return Base(target);
        // The receiver's height is dropped so that the target lies on the ground. If there is no
        // player, actor or model, he looks at the zero point.
        return Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER.Player?.GetActor()?.model is { } receiver ? receiver.GetPosition() with { Y = 0 } : Vector3.Zero;
    }

    // --- Where he walks

    void Set_M_EndPos()
    {
        switch (BehavType)
        {
            case >= Kind.Hold1B and <= Kind.Hold3B or Kind.RunTo2B or Kind.RunTo3B:
                // Only the umpire at second changes his place for these kinds. The others turn
                // where they stand.
                if (IsSecond) Walk(BasePlace());
                else Stay();
                break;
            case Kind.RunToHB:
                if (IsPlate) Walk(HomePlace());
                break;
            case Kind.WildPitch when IsPlate && !IsStealingHome:
                // He steps to the side away from the ball. If it lies at X = 3, he goes to X = -2
                // and later gets the sign for a ball on the left. This needs the look target,
                // which is already the catch position here.
                isBallLeft = lookTarget.X > 0;
                Walk(new Vector3(isBallLeft ? -2 : 2, 0, -1));
                break;
            // The case above has taken the plate umpire unless the runner from third is running,
            // so here he clears the plate for that play.
            case Kind.WildPitch: Walk(IsPlate ? BesidePlate : BasePlace()); break;
            case Kind.Fly_Out_Catcher_Catch: Walk(IsPlate ? JudgementFormationFunction.Check_FoulFlyOut_NeedToMove(Judgement) : BasePlace()); break;
            case >= Kind.Strike and <= Kind.HitByPitch or >= Kind.Fair_1B_Long and <= Kind.Outfield_Hit_RF: Walk(IsPlate ? HomePlace() : BasePlace()); break;
            // walkEnd still equals walkStart, so outside a rewind this only sets needMove by how
            // far he is from that place.
            case Kind.Rotate_To_HBase when IsPlate: Walk(walkEnd); break;
            default: Stay(); break;
        }
    }

    void Stay()
    {
        walkEnd = walkStart;
        Judgement.needMove = false;
    }

    /// <summary>He doesn't walk for a distance of a step or less. If a play is rewound, he walks again as he did before.</summary>
    void Walk(Vector3 target)
    {
        walkEnd = target;
        // A distance equal to the limit already counts as a walk. In a rewind the flag keeps its
        // value from the live play, because his present position says nothing about the decision
        // made then.
        if (!isRewind) Judgement.needMove = Vector3.Distance(Judgement.GetPos(), target) >= JDefine.Judgement_NeedToMove_Standard_Dist;
    }

    /// <summary>Beside the plate, away from the batter's box.</summary>
    Vector3 BesidePlate => new(IsBatterLeft ? -2.1f : 2.1f, 0, -2.9f);

    /// <summary>For a play at the plate, he goes to a place from which he can see it.</summary>
    Vector3 HomePlace() =>
        batter != null && (IsRunningHome(runner3B) || IsRunningHome(runner2B) || IsRunningHome(runner1B) || IsRunningHome(batter)) ? BesidePlate : walkStart;

    /// <summary>
    /// The last case is third base only, because the callers send the plate umpire elsewhere.
    /// </summary>
    Vector3 BasePlace() => judgeRole switch
    {
        E_PLAYER_POSITION.ePP_JUDGE_1B => BehavType is Kind.Fair_1B_Long or Kind.Fair_1B_Short or Kind.Fair_Action ? new(24, 0, 21)
            : IsInside ? new(20, 0, 26) : new(24, 0, 17),
        E_PLAYER_POSITION.ePP_JUDGE_2B => IsInside ? new(0.9f, 0, 34) : Judge.HomeOf(judgeRole),
        _ => BehavType is Kind.Fair_3B_Long or Kind.Fair_3B_Short or Kind.Fair_Action ? new(-24, 0, 21)
            : IsInside ? new(-24, 0, 17) : Judge.HomeOf(judgeRole),
    };

    // --- What he shows

    void Set_MotionParameter()
    {
        MotionParameter = ChooseSign();
        // This act is queued before AddActs delays Behav_StartTime, so the ready sign comes at the
        // event and the fielding sign after it. AddAct overwrites aniParamType, which is why the
        // next line must set the real sign afterwards.
        if (isRewind && IsFielding) AddAct(Act.Animation, Sign.tRewind_Ready);
        Judgement.aniParamType = MotionParameter;
    }

    Sign ChooseSign()
    {
        // Reads the decision of Walk or Stay, so the end place must be settled before a sign is
        // chosen.
        bool isWalking = Judgement.needMove;
        // For an umpire who watches the play from his place, or on the way to a better one.
        var watching = IsPlate ? isWalking ? Sign.tHB_Turn : Sign.tHit
            : IsSecond ? IsInside ? Sign.t2B_Turn_Move : Sign.tHit
            : IsInside ? Sign.tLeft_Turn_1B3B : Sign.tRight_Turn_1B3B;
        switch (BehavType)
        {
            case Kind.Ready_Stand: return IsSecond && IsInside ? Sign.t2B_Turn_Stand : Sign.none;
            case Kind.Ready: return IsSecond && IsInside ? Sign.tThrow_2B_Inside : Sign.tThrow;
            case Kind.Turn_End: return Sign.tReady_Stand;
            case Kind.Hold1B: return IsFirst ? Sign.tThrow : Sign.none;
            case Kind.Hold2B: return IsSecond ? Sign.t2B_Turn_Move : Sign.none;
            case Kind.Hold3B or Kind.RunTo3B: return IsThird ? Sign.tThrow : Sign.none;
            case Kind.RunTo2B: return !IsSecond ? Sign.none : isWalking ? Sign.t2B_Turn_Move : Sign.tReady;
            case Kind.RunToHB: return !IsPlate ? Sign.none : isWalking ? Sign.tHB_Turn : Sign.tThrow;
            case Kind.Strike: return IsPlate ? Sign.tStrike : Sign.none;
            case Kind.Ball or Kind.BaseOnBall or Kind.IBB or Kind.HitByPitch: return IsPlate ? Sign.tBall : Sign.none;
            case Kind.StrikeOut: return IsPlate ? Sign.tSO : Sign.tHit;
            case Kind.WildPitch: return !IsPlate ? Sign.tBall : IsStealingHome ? Sign.tHB_Turn : isBallLeft ? Sign.tHB_WildPitch_Left : Sign.tHB_WildPitch_Right;
            case Kind.InningEnd:
                // Drawn here because AddActs passes random on together with the sign. Calling
                // ChooseSign twice would draw again.
                random = Chance.Show.Range(0, 5);
                return Sign.tInningEnd;
            case Kind.HomeRun: return Sign.tHit;
            case Kind.Fair_1B_Long or Kind.Fair_1B_Short:
                // The umpire on the line gives the fair sign, long or short. The one on the
                // opposite side only turns, and the other two watch.
                return IsFirst ? BehavType == Kind.Fair_1B_Long ? Sign.tFair_1B_Long : Sign.tFair_1B_Short : IsThird ? Sign.tLeft_Turn_1B3B : watching;
            case Kind.Fair_3B_Long or Kind.Fair_3B_Short:
                return IsThird ? BehavType == Kind.Fair_3B_Long ? Sign.tFair_3B_Long : Sign.tFair_3B_Short : IsFirst ? Sign.tRight_Turn_1B3B : watching;
            case Kind.Fair_Action: return IsFirst || IsThird ? Sign.tFair_Action : Sign.none;
            case Kind.Inside_Foul_1B: return IsPlate ? Sign.tFoul : IsFirst ? Sign.tFoul_Common : Sign.tHit;
            case Kind.Inside_Foul_3B: return IsPlate ? Sign.tFoul : IsThird ? Sign.tFoul_Common : Sign.tHit;
            case Kind.Outside_Foul_1B: return IsPlate ? Sign.tFoul : IsFirst ? Sign.tFoul_1B : Sign.tHit;
            case Kind.Outside_Foul_3B: return IsPlate ? Sign.tFoul : IsThird ? Sign.tFoul_3B : Sign.tHit;
            case Kind.Out: return isFlyOut ? Sign.tFly_Out : Sign.tOut_Normal;
            case Kind.Safe: return Sign.tSafe_Normal;
            case Kind.Fly_Out_Catcher_Catch: return IsPlate ? Sign.tFly_Out_Catcher_Catch : Sign.tHit;
            case Kind.Time_Sign: return Sign.tTime_Sign;
            // Fly_Ball and the Rotate_To kinds end here. Their sign goes with turnAngle, which
            // AddActs works out later.
            default: return IsFielding ? watching : Sign.fTurn_Angle;
        }
    }

    /// <summary>
    /// No delay has been added to walkStartTime yet, so the motion is counted from the start of the
    /// behaviour.
    /// </summary>
    void Set_Move_EndTime() => walkEndTime = WalkSeconds() is { } seconds ? walkStartTime + seconds : Behav_EndTime;

    /// <summary>Seconds during which the motion of the sign moves him; null until its end.</summary>
    float? WalkSeconds() => MotionParameter switch
    {
        Sign.tFly_Out => JDefine.Judgement_FlyOut_MotionTime,
        Sign.tLeft_Turn_1B3B => JDefine.Judgement_1B3B_Left_Move_MotionTime,
        Sign.tRight_Turn_1B3B => JDefine.Judgement_1B3B_Right_Move_MotionTime,
        Sign.tHB_Turn => IsBatterLeft ? JDefine.Judgement_HB_Take_Helmet_Off_Tag_Left_MotionTime : JDefine.Judgement_HB_Take_Helmet_Off_Tag_Right_MotionTime,
        Sign.tHB_WildPitch_Left or Sign.tHB_WildPitch_Right => JDefine.Judgement_HB_Take_Helmet_Off_WildPitch_MotionTime,
        Sign.tFair_1B_Long => JDefine.Judgement_1B_Outfield_Fair_Move_MotionTime,
        Sign.tFair_1B_Short => JDefine.Judgement_1B_Infield_Fair_Move_MotionTime,
        Sign.tFair_3B_Long => JDefine.Judgement_3B_Outfield_Fair_Move_MotionTime,
        Sign.tFair_3B_Short => JDefine.Judgement_3B_Infield_Fair_Move_MotionTime,
        Sign.t2B_Turn_Move => JDefine.Judgement_2B_Move_Turn_MotionTime,
        _ => null,
    };

    // --- His acts

    void AddActs()
    {
        switch (BehavType)
        {
            // Puts him in place and turns him at once, then saves both the place and the look
            // target, from which a rewind of the coming play starts.
            case Kind.Ready_Stand or Kind.Ready:
                AddAct(Act.SetPos);
                AddAct(Act.Rotate, isLerp: false);
                (Judgement.Rewind_StartPos, Judgement.Rewind_RotatePos) = (walkStart, lookTarget);
                break;
            case >= Kind.Hold1B and <= Kind.Hold3B or >= Kind.RunTo2B and <= Kind.RunToHB: WalkAndTurn(AfterMask()); break;
            case Kind.WildPitch:
                // The other umpires only get their sign. The plate umpire waits before walking,
                // but needs no delay if he stays where he is.
                if (IsPlate) WalkAndTurn(IsStealingHome ? AfterMask() : Judgement.needMove ? JDefine.Judgement_HB_Take_Helmet_Off_WildPitch_Delay_Time : 0);
                break;
            case >= Kind.Fair_1B_Long and <= Kind.Fair_3B_Short:
                RestartReplay();
                // Only the umpire on the line where the ball went needs an angle for his sign. For
                // Fair_3B_Short that is the one at third; the others keep 0.
                if (BehavType <= Kind.Fair_1B_Short ? IsFirst : IsThird) turnAngle = Judgement.Calc_Angle(lookTarget);
                TurnAndWalk(0);
                break;
            case >= Kind.Infield_Hit_P and <= Kind.Outfield_Hit_RF:
                // The delay leaves time for the ready sign. walkStartTime is a copy, so it has to
                // follow, while both end times stay as they are.
                if (isRewind)
                {
                    Judgement.SetOriginalPosition();
                    Behav_StartTime += JDefine.Judgement_Temp_Rewind_Delay_Time;
                    walkStartTime = Behav_StartTime;
                }
                // Saves the start of a live play for its rewind. In a rewind this writes back the
                // same value.
                Judgement.Rewind_StartPos = walkStart;
                // The umpire at second neither turns nor walks when he stands outside. He only
                // gives his sign.
                if (!IsSecond || IsInside) TurnAndWalk(AfterMask());
                break;
            case Kind.Out or Kind.Safe:
                if (!isFlyOut) AddAct(Act.Rotate);
                break;
            case Kind.Fly_Ball or Kind.Fly_Out_Catcher_Catch:
                // Leaves the switch but not the method, so the other umpires still get their sign
                // below.
                if (BehavType == Kind.Fly_Out_Catcher_Catch && !IsPlate) break;
                turnAngle = Judgement.Calc_Turn_To_Ball_Angle();
                RestartReplay();
                if (BehavType == Kind.Fly_Ball) AddAct(Act.Rotate);
                else TurnAndWalk(JDefine.Judgement_HB_Take_Helmet_Off_FlyOut_Delay_Time);
                break;
            case >= Kind.Rotate_To_1Base and <= Kind.Rotate_To_Relay:
                // Must come before AddAct, which passes the angle on at once.
                turnAngle = Judgement.Calc_Angle(lookTarget);
                AddAct(Act.Rotate);
                if (BehavType == Kind.Rotate_To_HBase) AddWalk(0);
                break;
        }
        // Every kind ends with its sign. It comes last because the angle and a delayed start time
        // are only final now.
        AddAct(Act.Animation);
    }

    float AfterMask() => MotionParameter != Sign.tHB_Turn ? 0
        : IsBatterLeft ? JDefine.Judgement_HB_Take_Helmet_Off_TagSituation_Left_Delay_Time : JDefine.Judgement_HB_Take_Helmet_Off_TagSituation_Right_Delay_Time;

    /// <summary>
    /// The delay holds back only the walk, since the turn uses Behav_StartTime. The same is true of
    /// TurnAndWalk.
    /// </summary>
    void WalkAndTurn(float delay)
    {
        AddWalk(delay);
        AddAct(Act.Rotate);
    }

    void TurnAndWalk(float delay)
    {
        AddAct(Act.Rotate);
        AddWalk(delay);
    }

    void AddWalk(float delay)
    {
        walkStartTime += delay;
        // In a rewind the walk is queued even if needMove is false.
        if (Judgement.needMove || isRewind) AddAct(Act.Move);
    }

    /// <summary>If a play is rewound, he begins again where he stood at the pitch.</summary>
    void RestartReplay()
    {
        if (!isRewind) return;
        // Drops acts that are still waiting, so they can't pull him away from the replay. It must
        // run before new acts are added.
        Judgement.ActList.Clear();
        AddAct(Act.SetPos);
        // Bypasses AddAct, which would turn him to lookTarget. Here he must first face, at once,
        // where he looked at the pitch.
        Judgement.SetActList(Act.Rotate, false, random, Behav_StartTime, Behav_EndTime, walkStart, Judgement.Rewind_RotatePos, turnAngle);
    }

    void AddAct(Act act, Sign sign)
    {
        // The sign isn't an argument of SetActList; it is handed over on the judge, so it must be
        // set first.
        Judgement.aniParamType = sign;
        AddAct(act);
    }

    void AddAct(Act act, bool isLerp = true)
    {
        // Only a walk uses its own times, so a walking delay never holds back a turn or a sign.
        var (start, end) = act == Act.Move ? (walkStartTime, walkEndTime) : (Behav_StartTime, Behav_EndTime);
        Judgement.SetActList(act, isLerp, random, start, end, walkStart, act switch { Act.SetPos => walkStart, Act.Rotate => lookTarget, _ => walkEnd }, turnAngle);
    }
}
