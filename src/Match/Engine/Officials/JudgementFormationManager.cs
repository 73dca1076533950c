/*
 * Turns match events into umpire behaviours and keeps the latest one for each umpire. OnEvent
 * picks a behaviour and its delay, AddFormationBehaviour asks MayFollow whether the present one
 * may be replaced, and the new one starts at CurTime plus the delay. PlayAct_Judgement then drives
 * what is stored. A behaviour that has ended stays in its slot until another replaces it, so the
 * rules for interruption also see finished ones. Nothing in here moves CurTime forward; it is just
 * set back to 0, and the caller has to advance it.
 */
namespace Ballclub.Vell.Mechanism;

using Event = JUDGEMENT_FORMATION_EVENT;
using Kind = JUDGEMENT_FORMATION_BEHAVIOUR_TYPE;

/// <summary>
/// Directs the four umpires: what each of them does at an event, and whether that may interrupt what he is doing. It also has the
/// clock by which they act, which starts when they take their places for a pitch.
/// </summary>
public sealed class JudgementFormationManager(JudgeManager judgeMgr)
{
    const E_PLAYER_POSITION First = E_PLAYER_POSITION.ePP_JUDGE_H, Last = E_PLAYER_POSITION.ePP_JUDGE_3B;

    /// <summary>
    /// Indexed by role - First, so the umpire roles must be consecutive numbers. An empty slot
    /// takes a new behaviour without asking MayFollow.
    /// </summary>
    readonly JudgementFormationBehaviour?[] running = new JudgementFormationBehaviour?[Last - First + 1];
    float fairActionTime;

    public float CurTime;

    public void OnEvent(Event eType, bool isFlyOut = false, bool isRewind = false)
    {
        for (var role = First; role <= Last; role++) OnEvent(eType, role, isFlyOut, isRewind);
    }

    public void OnEvent(Event eType, E_PLAYER_POSITION judgeRole, bool isFlyOut = false, bool isRewind = false)
    {
        switch (eType)
        {
            // The behaviours stay in their slots, so one that ends at 3.0 has 3.0 seconds left
            // again.
            case Event.None: CurTime = 0; break;
            case Event.Ready_Stand:
                // The clock goes to 0 before Add, because the start time is CurTime plus the delay
                // and would otherwise count from the last pitch.
                CurTime = fairActionTime = 0;
                Add(Kind.Ready_Stand, JDefine.Judgement_Action_Start_Time);
                break;
            case Event.Ready: Add(Kind.Ready); break;
            case Event.Turn_End: Add(Kind.Turn_End); break;
            // Events and kinds run in the same order from different numbers, so the distance from
            // the first event is added to the first kind: RunTo3B is event 6, 6 - 5 = 1, and 13 +
            // 1 = 14 is the kind RunTo3B. The other ranges below work in the same way.
            case >= Event.RunTo2B and <= Event.RunToHB: Add(Kind.RunTo2B + (eType - Event.RunTo2B), JDefine.Judgement_Action_Start_Time); break;
            case Event.WildPitch: Add(Kind.WildPitch, JDefine.Judgement_Action_Start_Time); break;
            case >= Event.Hold1B and <= Event.Hold3B: Add(Kind.Hold1B + (eType - Event.Hold1B), JDefine.Judgement_Action_Start_Time); break;
            case Event.Hit or Event.HitInfield or Event.HitOutField:
                AddFormationBehaviour(judgeRole, JudgementFormationFunction.GetBehaviourType_By_HitCatch(), 0, isFlyOut, isRewind);
                break;
            case Event.Fair_1B: OnFair(judgeRole, E_PLAYER_POSITION.ePP_JUDGE_1B, Kind.Fair_1B_Long, isRewind); break;
            case Event.Fair_3B: OnFair(judgeRole, E_PLAYER_POSITION.ePP_JUDGE_3B, Kind.Fair_3B_Long, isRewind); break;
            case Event.Homerun: Add(Kind.HomeRun); break;
            case >= Event.Inside_Foul_1B and <= Event.Outside_Foul_3B: Add(Kind.Inside_Foul_1B + (eType - Event.Inside_Foul_1B)); break;
            case Event.Fly_Ball: Add(Kind.Fly_Ball); break;
            case Event.Fly_Out_Catcher_Catch:
                Add(Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPlayerRole == E_PLAYER_POSITION.ePP_C ? Kind.Fly_Out_Catcher_Catch : Kind.Fly_Ball);
                break;
            case Event.Strike:
                // The third strike has a call of its own.
                if (Engine.INFO_CONTAINER.strikeCount <= 2) Add(Kind.Strike);
                break;
            case Event.Ball: Add(Kind.Ball); break;
            case Event.SO: Add(Kind.StrikeOut); break;
            case Event.BaseOnBall: Add(Kind.BaseOnBall); break;
            case Event.HitByPitch: Add(Kind.HitByPitch); break;
            case Event.IBB: Add(Kind.IBB); break;
            case Event.InningEnd: Add(Kind.InningEnd); break;
            case Event.Out: AddFormationBehaviour(judgeRole, Kind.Out, 0, isFlyOut, false); break;
            case Event.Safe: Add(Kind.Safe); break;
            case >= Event.Rotate_To_1Base and <= Event.Rotate_To_Relay: Add(Kind.Rotate_To_1Base + (eType - Event.Rotate_To_1Base)); break;
            case Event.Time_Sign: Add(Kind.Time_Sign); break;
        }

        void Add(Kind type, float delay = 0) => AddFormationBehaviour(judgeRole, type, delay, false, false);
    }

    /// <summary>The umpire at the foul line waits with his sign until the ball has passed him.</summary>
    void OnFair(E_PLAYER_POSITION role, E_PLAYER_POSITION ofLine, Kind longSign, bool isRewind)
    {
        var type = longSign;
        if (role == ofLine)
        {
            Utility.GetFairHitInfo(out fairActionTime, out bool isInfield, true, role);
            // The short sign has the number right after the long one, 20 after 19 and 22 after 21.
            // Umpires away from this line keep the long kind, because the hit is looked up for the
            // line umpire alone.
            if (isInfield) type = longSign + 1;
        }
        AddFormationBehaviour(role, type, 0, false, isRewind);
        // In a rewind a second order goes to the same slot at once, so if MayFollow lets it
        // through, Fair_Action replaces the sign added just above. The delay is cut at 0: a time
        // of -0.3 starts it now and not in the past.
        if (isRewind && role == ofLine) AddFormationBehaviour(role, Kind.Fair_Action, Math.Max(fairActionTime, 0), true, false);
    }

    /// <summary>
    /// Orders for other roles or of kind NONE are dropped silently, and a refusal by MayFollow
    /// leaves the present behaviour as it is. MayFollow can also lengthen the delay, so it has to
    /// come before the start time is worked out. If the role has no judge, the slot ends up empty.
    /// </summary>
    public void AddFormationBehaviour(E_PLAYER_POSITION role, Kind type, float delay, bool isFlyOut, bool isRewind)
    {
        if (role is < First or > Last || type == Kind.NONE) return;
        if (running[role - First] is { } before && !MayFollow(type, before, role, ref delay)) return;
        running[role - First] = null;
        if (judgeMgr.GetJudge(role) is { } judge)
            running[role - First] = new JudgementFormationBehaviour(judge, role, type, judge.GetPos(), CurTime + delay, isFlyOut, isRewind);
    }

    /// <summary>Whether a new behaviour may replace the present one, and how long it has to wait.</summary>
    bool MayFollow(Kind type, JudgementFormationBehaviour before, E_PLAYER_POSITION role, ref float delay)
    {
        if (JudgementFormationFunction.Is_Additional_Rotate(type)) return Is_Additional_Rotate_Possible(before, role, ref delay);
        if (JudgementFormationFunction.Is_TurnEnd_Situation(type)) return Is_Possible_To_Add_TurnEnd_Behav(before, role);
        // Kinds outside these three groups replace the present behaviour without waiting for it,
        // even in the middle of a sign.
        return !JudgementFormationFunction.Is_Runner_RunToBase_Situation(type) || Is_Possible_To_Add_RunToBase_Behav(before, ref delay);
    }

    /// <summary>An umpire doesn't interrupt a call to look at the next throw, and he finishes the sign for a fair ball first.</summary>
    bool Is_Additional_Rotate_Possible(JudgementFormationBehaviour before, E_PLAYER_POSITION role, ref float delay)
    {
        bool isRunning = Left(before) > 0;
        if (isRunning && before.BehavType is Kind.Strike or Kind.Ball) return false;
        if (before.BehavType == Kind.WildPitch || IsFairSign(before))
        {
            // A wild pitch may be over by now, which makes Left negative, so it is cut at 0. With
            // 0.8 seconds left, an order without a delay of its own starts 0.8 seconds from now.
            delay += Math.Max(Left(before), 0);
            return true;
        }
        return !(isRunning && IsCall(before)) && !IsRunnerComing(role);
    }

    /// <summary>
    /// Out, Safe and Time_Sign block the end of the turn even when they are over. Apart from them a
    /// finished behaviour gives way, and a running one depends on the umpire: Strike to HitByPitch
    /// (7 to 12) holds the home umpire alone, while a foul sign (24 to 27) holds the others but not
    /// the one at second.
    /// </summary>
    bool Is_Possible_To_Add_TurnEnd_Behav(JudgementFormationBehaviour before, E_PLAYER_POSITION role) => !IsCall(before) && (Left(before) <= 0 || before.BehavType switch
    {
        >= Kind.Strike and <= Kind.HitByPitch => role != E_PLAYER_POSITION.ePP_JUDGE_H,
        >= Kind.Inside_Foul_1B and <= Kind.Outside_Foul_3B => role == E_PLAYER_POSITION.ePP_JUDGE_2B,
        _ => true,
    });

    bool Is_Possible_To_Add_RunToBase_Behav(JudgementFormationBehaviour before, ref float delay)
    {
        // IsFairSign is true just while time is left, so this can't shorten the delay. After a
        // wild pitch the order is refused even if that behaviour has ended.
        if (IsFairSign(before)) delay += Left(before);
        return before.BehavType != Kind.WildPitch;
    }

    /// <summary>Seconds until a behaviour ends; 0 or less when it is over.</summary>
    float Left(JudgementFormationBehaviour behaviour) => behaviour.Behav_EndTime - CurTime;

    static bool IsCall(JudgementFormationBehaviour behaviour) => behaviour.BehavType is Kind.Out or Kind.Safe or Kind.Time_Sign;

    /// <summary>He is still showing that a ball down his line is fair.</summary>
    bool IsFairSign(JudgementFormationBehaviour behaviour) => Left(behaviour) > 0 && behaviour is
    {
        // The kind isn't enough: his motion must be in the fair range too. Both ranges happen to
        // be 19 to 23, each in its own enum.
        BehavType: >= Kind.Fair_1B_Long and <= Kind.Fair_Action,
        MotionParameter: >= E_PARAMETER_JUDGE.tFair_1B_Long and <= E_PARAMETER_JUDGE.tFair_Action,
    };

    /// <summary>A runner is on the way to the umpire's base, so there may be a call.</summary>
    static bool IsRunnerComing(E_PLAYER_POSITION role)
    {
        var own = role switch
        {
            E_PLAYER_POSITION.ePP_JUDGE_1B => MBaseType.Base1,
            E_PLAYER_POSITION.ePP_JUDGE_2B => MBaseType.Base2,
            E_PLAYER_POSITION.ePP_JUDGE_3B => MBaseType.Base3,
            _ => MBaseType.BaseH,
        };
        // The pattern fails on null as well, so a base that no runner is heading for counts as
        // nobody coming.
        return Engine.GetRunner(Engine.OFFENSE_MANAGER.GetRunnerAheadToBase(own)) is { isBaseReach: false, isOut: false, isScore: false };
    }

    public void PlayAct_Judgement(float time)
    {
        foreach (var behaviour in running)
            behaviour?.Judgement.Update(time);
    }

    /// <summary>
    /// Unlike Event.None this also empties the slots, so the next orders are taken without a check.
    /// </summary>
    public void Reset()
    {
        Array.Clear(running);
        CurTime = fairActionTime = 0;
    }
}
