using System.Numerics;

namespace Ballclub.Vell.Mechanism;

using Event = JUDGEMENT_FORMATION_EVENT;

/// <summary>
/// The four umpires. They only show what the match has decided. Nothing waits for them, so a play goes on
/// just the same if one is missing.
/// </summary>
public sealed partial class JudgeManager
{
    const int Count = 4;

    readonly Judge?[] judges = new Judge?[Count];
    bool isHelmetKnown;
    /// <summary>The umpire who called the last fly. He also calls the next one if two umpires are equally close to it.</summary>
    E_PLAYER_POSITION flyCaller;
    /// <summary>A runner steals home, so the plate umpire only moves after the pitch has come in.</summary>
    bool isMoveDelayed;

    public JudgementFormationManager JUDGE_FORMATION_MANAGER { get; }
    /// <summary>The plate umpire holds his helmet in his hand.</summary>
    public bool IsAttachHelm;
    public bool IsRewind;
    /// <summary>A throw has begun. In the next tick, the umpires turn to its target.</summary>
    public bool need_Additional_Rotate_Behav;
    /// <summary>
    /// The direction in which the batted ball first comes down, in degrees from the middle. Positive values
    /// are on the side of first base.
    /// </summary>
    public float hitAngle { get; private set; }

    public JudgeManager() => JUDGE_FORMATION_MANAGER = new JudgementFormationManager(this);

    static InfoContainer Info => Engine.INFO_CONTAINER;
    static DefenseManager Defense => Engine.DEFENSE_MANAGER;
    static DHitCatchManager Plan => Defense.HIT_CATCH_MANAGER;

    // --- People

    public void Init_Judge(int slot, SceneObject obj)
    {
        if ((uint)slot < Count) (judges[slot] ??= new Judge()).Initialize(E_PLAYER_POSITION.ePP_JUDGE_H + slot, obj);
    }

    public Judge? GetJudge(E_PLAYER_POSITION role) =>
        role is >= E_PLAYER_POSITION.ePP_JUDGE_H and <= E_PLAYER_POSITION.ePP_JUDGE_3B ? judges[role - E_PLAYER_POSITION.ePP_JUDGE_H] : null;

    public Judge? GetJudge(MBaseType Base) => GetJudge(RoleOf(Base));

    static E_PLAYER_POSITION RoleOf(MBaseType Base) => Base switch
    {
        MBaseType.Base1 => E_PLAYER_POSITION.ePP_JUDGE_1B,
        MBaseType.Base2 => E_PLAYER_POSITION.ePP_JUDGE_2B,
        MBaseType.Base3 => E_PLAYER_POSITION.ePP_JUDGE_3B,
        MBaseType.BaseH => E_PLAYER_POSITION.ePP_JUDGE_H,
        _ => E_PLAYER_POSITION.ePP_NONE,
    };

    public void Initialize() => need_Additional_Rotate_Behav = IsAttachHelm = IsRewind = isMoveDelayed = false;

    public void Reset()
    {
        SetAllActive(true);
        foreach (var judge in judges) judge?.Reset();
        JUDGE_FORMATION_MANAGER.Reset();
        WearHelmet();
        need_Additional_Rotate_Behav = IsRewind = isMoveDelayed = false;
        hitAngle = 0;
    }

    public void SetupPosition()
    {
        foreach (var judge in judges) judge?.Reset();
        JUDGE_FORMATION_MANAGER.OnEvent(Event.Ready_Stand);
    }

    public void SetAllActive(bool flag)
    {
        foreach (var judge in judges) judge?.SetActive(flag);
    }

    public void Pause()
    {
        foreach (var judge in judges) judge?.Pause();
    }

    public void UnPause()
    {
        foreach (var judge in judges) judge?.UnPause();
    }

    public void SetHelmetObject(SceneObject hand, SceneObject oriHelmet, SceneObject newHelmet, MovingPartsObject component)
    {
        judges[0]?.SetStateMachineObject(hand, oriHelmet, newHelmet, component);
        judges[0]?.Update_StateMachineObject();
        isHelmetKnown = true;
    }

    void WearHelmet()
    {
        if (isHelmetKnown) judges[0]?.WearHelmet();
        IsAttachHelm = false;
    }

    // --- The clock

    public void FixedUpdate()
    {
        if (need_Additional_Rotate_Behav)
        {
            need_Additional_Rotate_Behav = false;
            SetAdditional_Rotate_Behaviour(Defense.THROW_MANAGER.Info.TargetBase);
        }
        JUDGE_FORMATION_MANAGER.CurTime += Time.Delta;
        JUDGE_FORMATION_MANAGER.PlayAct_Judgement(JUDGE_FORMATION_MANAGER.CurTime);
        if (IsAttachHelm) judges[0]?.Update_StateMachineObject();
    }

    /// <summary>All umpires turn to the target of a throw. A pick-off is too short for that.</summary>
    void SetAdditional_Rotate_Behaviour(MBaseType target)
    {
        if (!Defense.THROW_MANAGER.Info.IsHold && target is >= MBaseType.Base1 and <= MBaseType.Relay)
            JUDGE_FORMATION_MANAGER.OnEvent(Event.Rotate_To_1Base + (target - MBaseType.Base1));
    }

    // --- Events

    public void OnTurnEnd() => JUDGE_FORMATION_MANAGER.OnEvent(Event.Turn_End);
    public void OnEnterThrowEnd() => JUDGE_FORMATION_MANAGER.OnEvent(Event.Ready);

    public void OnInningEnd()
    {
        WearHelmet();
        JUDGE_FORMATION_MANAGER.OnEvent(Event.InningEnd);
    }

    public void OnHold(MBaseType Base)
    {
        if (Base is >= MBaseType.Base1 and <= MBaseType.Base3) JUDGE_FORMATION_MANAGER.OnEvent(Event.Hold1B + (Base - MBaseType.Base1), RoleOf(Base));
    }

    /// <summary>A runner asks for time.</summary>
    public void OnTimeSign(MBaseType Base)
    {
        if (Base is MBaseType.Base2 or MBaseType.Base3) JUDGE_FORMATION_MANAGER.OnEvent(Event.Time_Sign, RoleOf(Base));
    }

    public void OnWildPitch()
    {
        var chase = Defense.LOSE_BALL_CATCH_MANAGER;
        if (chase.CatchPlayer != null && (chase.SetupDone || !chase.PlayDone) && Info.StealOrHoldOrWildPitch) JUDGE_FORMATION_MANAGER.OnEvent(Event.WildPitch);
    }

    public void OnHit_Rewind() => OnHit(true);

    public void OnHit(bool isRewind)
    {
        IsRewind = isRewind;
        if (!Info.isHit) return;
        if (Info.hitResult == HitResult.Homerun)
        {
            JUDGE_FORMATION_MANAGER.OnEvent(Event.Homerun);
            return;
        }
        if (Plan.CatchPlayer == null) return;
        if (Plan.IsFly)
        {
            bool isCatchers = Plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_C;
            JUDGE_FORMATION_MANAGER.OnEvent(isCatchers ? Event.Fly_Out_Catcher_Catch : Event.Fly_Ball, isFlyOut: true, isRewind);
            return;
        }
        hitAngle = Defense.Ball is { } ball ? CalculateUtility.GetHitBallAngle(ball.GetImpactPosition(0)) : 0;
        JUDGE_FORMATION_MANAGER.OnEvent(hitAngle switch
        {
            <= -JDefine.Judgement_Fair_Angle => Event.Fair_3B,
            >= JDefine.Judgement_Fair_Angle => Event.Fair_1B,
            _ => Event.Hit,
        }, isRewind: isRewind);
    }

    /// <summary>A runner starts again: from halfway, or after he has tagged up.</summary>
    public void OnTagup(RunnerState prevState, MBaseType targetBase)
    {
        if (prevState is not (RunnerState.Wait or RunnerState.Lead or RunnerState.OverLead) && (!Plan.IsFly || Info.outCount <= 2)) OnRunner_RunToBase(targetBase);
    }

    void OnRunner_RunToBase(MBaseType Base)
    {
        if (Base == MBaseType.BaseH && Info.hitResult == HitResult.None && !Defense.THROW_MANAGER.Info.IsHold) isMoveDelayed = true;
        else if (Base is >= MBaseType.Base2 and <= MBaseType.BaseH) JUDGE_FORMATION_MANAGER.OnEvent(Event.RunTo2B + (Base - MBaseType.Base2), RoleOf(Base));
    }

    // --- Calls

    /// <summary>Shows the call at a base, as the match has decided it. A caught fly is called by the nearest umpire.</summary>
    public void OnBaseJudgement(MBaseType Base, bool isOut)
    {
        if (isOut && Plan is { IsCatchInfoExist: true, PlayDone: false, IsFly: true })
        {
            flyCaller = Nearest(Plan.CatchPos) ?? flyCaller;
            JUDGE_FORMATION_MANAGER.OnEvent(Event.Out, flyCaller, isFlyOut: true);
        }
        else if (RoleOf(Base) is var role and not E_PLAYER_POSITION.ePP_NONE) JUDGE_FORMATION_MANAGER.OnEvent(isOut ? Event.Out : Event.Safe, role);
    }

    E_PLAYER_POSITION? Nearest(Vector3 point)
    {
        E_PLAYER_POSITION? nearest = null;
        float least = float.MaxValue;
        for (int i = 0; i < Count; i++)
        {
            if (judges[i] is not { } judge) continue;
            float distance = Vector3.Distance(judge.GetPos(), point);
            if (distance < least) (nearest, least) = (E_PLAYER_POSITION.ePP_JUDGE_H + i, distance);
            else if (distance == least) nearest = null;
        }
        return nearest;
    }

    public void OnTurnResult()
    {
        switch (Info.turnResult)
        {
            case TurnResult.Strike: CallPitch(Event.Strike); break;
            case TurnResult.StrikeOut: CallPitch(Event.SO); break;
            case TurnResult.Ball: CallPitch(Event.Ball); break;
            case TurnResult.BaseOnBalls: CallPitch(Event.BaseOnBall); break;
            case TurnResult.Out: JUDGE_FORMATION_MANAGER.OnEvent(Event.Out); break;
            case TurnResult.Safe: JUDGE_FORMATION_MANAGER.OnEvent(Event.Safe); break;
            case TurnResult.HitByPitch: JUDGE_FORMATION_MANAGER.OnEvent(Event.HitByPitch); break;
            case TurnResult.Foul: CallFoul(); break;
            case TurnResult.GroundRuleDouble or (>= TurnResult.SoloHomerun and <= TurnResult.Grandslam): JUDGE_FORMATION_MANAGER.OnEvent(Event.Homerun); break;
        }
    }

    /// <summary>If a runner steals home, the plate umpire watches him and doesn't call the pitch.</summary>
    void CallPitch(Event call)
    {
        if (isMoveDelayed) JUDGE_FORMATION_MANAGER.OnEvent(Event.RunToHB, E_PLAYER_POSITION.ePP_JUDGE_H);
        else JUDGE_FORMATION_MANAGER.OnEvent(call);
        isMoveDelayed = false;
    }

    void CallFoul()
    {
        if (Plan.IsFly)
        {
            if (Plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_C) JUDGE_FORMATION_MANAGER.OnEvent(Event.Fly_Out_Catcher_Catch, isFlyOut: true);
            return;
        }
        // Left and right are the other way round for a ball that went backwards.
        bool isBackwards = Info.LHValue > 90, isTo1B = Info.LRValue > 0 != isBackwards;
        bool isFar = !isBackwards && Info.impactDistance >= GameGlobal.Inst.inFieldDistance;
        JUDGE_FORMATION_MANAGER.OnEvent(isFar
            ? isTo1B ? Event.Outside_Foul_1B : Event.Outside_Foul_3B
            : isTo1B ? Event.Inside_Foul_1B : Event.Inside_Foul_3B);
    }
}
