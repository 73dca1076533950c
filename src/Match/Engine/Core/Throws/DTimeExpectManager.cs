using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Estimates for the fielder with the ball how a play at each base would go, and chooses one. Runners also use these
/// estimates before they decide to run.
/// </summary>
public sealed partial class DTimeExpectManager
{
    readonly DefenseManager dManager;

    /// <summary>An estimate for each base. The last one is the throw to the relay man, and that of None is null.</summary>
    public DBaseDefenseTimeInfo?[] TimeExpectPerBase { get; } = new DBaseDefenseTimeInfo?[(int)MBaseType.Relay + 1];

    public MBaseType BestDefense;
    /// <summary>Whether a double play over second base, or over home, was possible when a play was last chosen.</summary>
    public bool b21Double, b41Double;
    /// <summary>Whether a double play has begun, and who makes its second throw, to first base.</summary>
    public bool SetupDouble;
    public DPlayer? SetupDoubleThrower;
    /// <summary>Seconds. A play that would be too late by less than this is tried all the same.</summary>
    public float tightTargetMargin;

    public DTimeExpectManager(DefenseManager cm)
    {
        dManager = cm;
        for (int i = 1; i < TimeExpectPerBase.Length; i++) TimeExpectPerBase[i] = new DBaseDefenseTimeInfo();
        Reset();
    }

    public void Reset()
    {
        for (int i = 1; i < TimeExpectPerBase.Length; i++) TimeExpectPerBase[i]!.Init();
        (BestDefense, SetupDouble, SetupDoubleThrower) = (MBaseType.None, false, null);
        tightTargetMargin = DDefine.Defense_Tight_Margin;
        Array.Clear(Races);
    }

    // --- Answers

    DBaseDefenseTimeInfo Expect(MBaseType baseType) => TimeExpectPerBase[(int)baseType]!;

    public DBaseDefenseTimeInfo? GetExpectDefense(MBaseType baseType) =>
        baseType is >= MBaseType.None and <= MBaseType.Relay ? TimeExpectPerBase[(int)baseType] : null;

    /// <summary>
    /// Seconds that the defense still needs for a play at a base. If a fly is still in the air, they count from its catch.
    /// </summary>
    public float GetExpectTimeFromNow(MBaseType Base, bool bRunnerForce)
    {
        if (Base is < MBaseType.None or > MBaseType.Relay) return float.MaxValue;
        if (TimeExpectPerBase[(int)Base] is not { } info) return -1;
        float now = dManager.CurTime;
        if (info.Type == DEFENSE_STATE_TYPE.ThrowToRelay) return info.GetRelayExpectTimeFromNow(now, bRunnerForce);
        return info.GetReachTimeFromNow(dManager.HIT_CATCH_MANAGER is { IsUnderWay: true, IsFly: true } fly ? fly.Time : now, bRunnerForce);
    }

    // --- The estimate

    /// <summary>Estimates all plays of a fielder with the ball, except at the base where he is already tagging somebody.</summary>
    public void ExpectTime_Simple(DPlayer? p, MBaseType tagBase)
    {
        if (p == null) return;
        DTimeExpectFunc.CalcPlayerDefenseStartTime(p, dManager.CurTime, false, out float start, out float startRemoveDelay);
        var startPos = DTimeExpectFunc.CalcPlayerDefenseStartPos(p);
        for (var b = MBaseType.Relay; b > MBaseType.None; b--)
        {
            // An outfielder hesitates before he throws to first base, behind the other runners.
            if (b == MBaseType.Base1 && !p.isInfielder && !dManager.LOSE_BALL_CATCH_MANAGER.SetupDone) start = startRemoveDelay = start + 0.25f;
            if (b == tagBase) Expect(b).Init();
            else ExpectTime_PerBase(Expect(b), p, b, start, startRemoveDelay, startPos, false);
        }
    }

    void ExpectTime_PerBase(DBaseDefenseTimeInfo info, DPlayer p, MBaseType b, float start, float startRemoveDelay, Vector3 startPos, bool fromRelay)
    {
        info.Init();
        if (dManager.FIELD_FORMATION_MANAGER.GetBaseOwner(b, false) is not { } owner) return;
        var caught = dManager.HIT_CATCH_MANAGER;
        info.Player = p;
        info.Hold = p.State == DEFENSE_STATE_TYPE.PitcherHold;
        info.CatcherStealThrow = p.State == DEFENSE_STATE_TYPE.CatcherCatch;
        info.CatcherNotoutBlockThrow = p.State == DEFENSE_STATE_TYPE.NotOutBlock;
        (info.PlayerOnRunningCatch, info.RunCatchMoveVector) = (caught.IsOnRunningCatch(), caught.GetMoveVector());
        (info.PlayerOnDivingCatch, info.PlayerOnBareHandCatch, info.PlayerOnHitCatch) = (caught.IsOnDivingCatch(), caught.IsOnHandCatch(), caught.IsOnCatch());
        info.tagNeed = info.Hold || AIFunc.GetBaseAheadRunner(b, false) is { isForce: false, isOut: false, isScore: false, isBaseReach: false };
        if (p == owner && ExpectTime_BaseOwner(info, b, start)) return;

        var target = DTimeExpectFunc.GetDefenseTargetPos(owner, b);
        float distance = Vector3.Distance(startPos, target);
        if (b == MBaseType.Relay && !p.isInfielder && distance < DDefine.Toss_Distance)
        {
            // The relay man is too near to be useful, so this entry contains a play at second base instead.
            ExpectTime_PerBase(info, p, MBaseType.Base2, start, startRemoveDelay, startPos, true);
            return;
        }
        (info.Base, info.StartTime) = (b, start);
        float now = dManager.CurTime, selfRun = start + DFieldFormationFunction.Calc_SpeedBaseCover(startPos, target);
        float ownerReady = DTimeExpectFunc.GetBaseCoverTime(b, now, owner, target);
        if (p != owner && distance >= DDefine.Min_Throw_Dist && selfRun >= ownerReady)
        {
            info.Target = owner;
            if (distance < DDefine.Toss_Distance && !Engine.OPTION.GetFlag(Option.Flag.Disable_Toss))
            {
                Setup_ExpectTime_Toss(info, startPos, target, startRemoveDelay + DDefine.Default_Toss_Delay, distance, ownerReady);
                return;
            }
            float ownerWide = DTimeExpectFunc.GetBaseCoverTime(b, now, owner, Utility.GetBaseThrowWidePos(b));
            if (Setup_ExpectTime_Throw(info, startPos, target, start, startRemoveDelay, ownerReady, ownerWide)) return;
            if (!fromRelay && Setup_ExpectTime_Throw_ToRelay(info, target)) return;
        }
        info.Target = info.Player;
        (info.Type, info.ActionStartTime, info.ReachTime, info.RunForTag) = (DEFENSE_STATE_TYPE.RunToBase, info.StartTime, selfRun - info.StartTime, info.tagNeed);
    }

    /// <summary>For a fielder with the ball who covers the base himself. False if he still has to get there like anybody else.</summary>
    bool ExpectTime_BaseOwner(DBaseDefenseTimeInfo info, MBaseType b, float start)
    {
        var p = info.Player!;
        switch (p.State)
        {
            case DEFENSE_STATE_TYPE.CatcherCatch or DEFENSE_STATE_TYPE.HaveBall:
                info.Base = b;
                var basePos = Utility.GetBasePos(b);
                if (info.tagNeed && Vector3.Distance(p.FootStepPos, basePos) > DDefine.Default_Tag_Dist)
                {
                    (info.Target, info.StartTime, info.ActionStartTime) = (p, start, start);
                    (info.ReachTime, info.RunForTag, info.Type) = (DFieldFormationFunction.Calc_WalkBaseCover(p.FootStepPos, basePos), true, DEFENSE_STATE_TYPE.RunToBase);
                    return true;
                }
                break;
            case DEFENSE_STATE_TYPE.RunToBase:
                // He is already on his way to the base, so there is nothing to estimate.
                return true;
            case DEFENSE_STATE_TYPE.ThrowCatch:
                var receive = dManager.THROW_CATCH_MANAGER;
                if (!receive.Info.IsOnBaseCatch || receive.Base != b) return false;
                info.Base = b;
                info.HoldThrowCatch = receive.Info.IsHold;
                if (info.HoldThrowCatch) start -= DDefine.Throw_Catch_Delay;
                info.HomeTagBangBangPlay = receive.Info.BangBangPlayAtHomeType != HOME_BASE_TAG_TYPE.None;
                break;
            default:
                return false;
        }
        (info.StartTime, info.ActionStartTime, info.ReachTime, info.Type) = (start, start, DDefine.Default_Tag_Ready_Time, DEFENSE_STATE_TYPE.Tag);
        return true;
    }

    bool Setup_ExpectTime_Throw(DBaseDefenseTimeInfo info, Vector3 startPos, Vector3 target, float usualStart, float startRemoveDelay, float ownerReady, float ownerWide)
    {
        var p = info.Player!;
        bool toBase = info.Base is >= MBaseType.Base1 and <= MBaseType.BaseH;
        float distance = Vector3.Distance(startPos, target);
        info.throwLRAngle = DThrowFunc.Calc_ThrowAngle(p, info.RunCatchMoveVector, target);
        if (!p.isInfielder && toBase && distance > DDefine.Throw_Tough_Max_Dist) return false;
        if (!DThrowFunc.CalcThrowTime(p, startPos, target, info.Base, out float flight, false)) return false;
        if (!Engine.OPTION.GetFlag(Option.Flag.Disable_SpecialThrow)) info.CancelDelay = CanThrowAtOnce(info, p, startPos, target);
        if (!Engine.OPTION.GetFlag(Option.Flag.Disable_ThrowError)) RollErrors(info, p, toBase, distance, ownerWide, ref ownerReady);

        float start = info.CancelDelay ? MathF.Min(usualStart, startRemoveDelay + DDefine.Minimum_Catch_Delay) : usualStart;
        float motion = p.isInfielder ? DDefine.General_Throw_Time_Infield : DDefine.General_Throw_Time;
        float arrival = start + motion + flight;
        if (info.Base == MBaseType.Base1) CheckEasyThrow(info, p, startPos, target, start, ref motion, ref arrival);

        if (ownerReady > arrival)
        {
            // The receiver is late. If he is very late, he catches the ball on the run. Otherwise it is tossed over a short
            // distance, or the thrower waits for him.
            float caught = ownerReady + DDefine.Throw_Catch_Motion_Time, late = ownerReady - start - motion;
            if (late <= 1 && distance < DDefine.Toss_Distance_Max_BasePlayerLate)
            {
                Setup_ExpectTime_Toss(info, startPos, target, usualStart, distance, ownerReady);
                return true;
            }
            info.CancelDelay = false;
            info.ThrowTargetRunCatch = late > 1;
            if (late > 2) start = ownerReady - (motion + 2);
            else if (late <= 1) start = caught - (motion + flight);
            arrival = late > 1 ? ownerReady : caught;

            if (Engine.OPTION.GetFlag(Option.Flag.Disable_RunCatch))
                (info.ThrowTargetRunCatch, start, arrival) = (false, caught - (motion + flight), caught);
            else if (info.Hold) (info.ThrowTargetRunCatch, start, arrival) = (true, ownerReady - (motion + flight), caught);
            else (info.ThrowError, info.ThrowBound) = (false, false);
            info.FrontDelay = MathF.Max(0, start - usualStart);
        }
        (info.StartTime, info.ActionStartTime, info.ReachTime, info.Type) = (start, start + motion, arrival - start, DEFENSE_STATE_TYPE.Throw);
        if (Utility.IsJuggleSituation(info) && DPlayerFunc.IsJuggle(p)) info.Base = MBaseType.Juggle;
        return true;
    }

    static bool CanThrowAtOnce(DBaseDefenseTimeInfo info, DPlayer p, Vector3 startPos, Vector3 target)
    {
        var (run, angle) = (info.RunCatchMoveVector, info.throwLRAngle);
        return info.PlayerOnRunningCatch && (DThrowFunc.RunningThrowPossible(p, run, startPos, target, angle) || DThrowFunc.OF_DelayCancelThrowPossible(p, run, startPos, target, angle)) ||
            info.PlayerOnDivingCatch && DThrowFunc.DivingThrowPossible(p, run, startPos, target, angle) ||
            info.PlayerOnBareHandCatch && DThrowFunc.BareHandThrowPossible(p, run, startPos, target, angle);
    }

    /// <summary>
    /// Decides by chance whether a throw goes wide or bounces before its target. An infielder who has learned to throw on the run
    /// is sure to throw well then. If an outfielder throws wide, the receiver has to go after the ball.
    /// </summary>
    static void RollErrors(DBaseDefenseTimeInfo info, DPlayer p, bool toBase, float distance, float ownerWide, ref float ownerReady)
    {
        if (p.isInfielder)
        {
            bool isSure = info.PlayerOnRunningCatch && p.HasLearned(ActorSpecialAttributeType.D_RunningThrow);
            info.ThrowError = !isSure && DPlayerFunc.IsThrowError(p);
            if (info.ThrowError) info.CancelDelay = false;
            else if (!info.Hold) info.ThrowBound = Bounces();
        }
        else if (toBase && distance > DDefine.Outfielder_Throw_NotPerfect_Dist)
        {
            info.ThrowError = DPlayerFunc.IsOutfielderThrow_OffTarget(p);
            if (info.ThrowError) ownerReady = ownerWide;
            else info.ThrowBound = Bounces();
        }

        static bool Bounces() => DDefine.OneBound_Probability > Chance.Match.Range(0, 100);
    }

    /// <summary>
    /// A thrower who has enough time throws easily, as in practice. After a catch on the run or with the bare
    /// hand, only the pitcher does so.
    /// </summary>
    void CheckEasyThrow(DBaseDefenseTimeInfo info, DPlayer p, Vector3 startPos, Vector3 target, float start, ref float motion, ref float arrival)
    {
        float easyMotion = 0, total = 0;
        if (p.DefenseRole == E_PLAYER_POSITION.ePP_P) info.easyTo1B_P = Check(DDefine.Easy_To_1B_P_MotionTime);
        if (!info.PlayerOnRunningCatch && !info.PlayerOnBareHandCatch)
        {
            if (p.DefenseRole is E_PLAYER_POSITION.ePP_3B or E_PLAYER_POSITION.ePP_SS) info.easyTo1B_SS_3B = Check(DDefine.Easy_To_1B_3B_SS_MotionTime);
            if (!info.easyTo1B_P && !info.easyTo1B_SS_3B) info.easyTo1B_Common = Check(DDefine.Easy_To_1B_Common_MotionTime);
        }
        if (info.easyTo1B_P || info.easyTo1B_SS_3B || info.easyTo1B_Common) (motion, arrival) = (easyMotion, dManager.CurTime + total);

        bool Check(float time)
        {
            easyMotion = time;
            return DTimeExpectFunc.EasyThrowCheck(p, info.Base, out _, out total, dManager.CurTime, start, time, startPos, target);
        }
    }

    static void Setup_ExpectTime_Toss(DBaseDefenseTimeInfo info, Vector3 startPos, Vector3 target, float start, float distance, float ownerReady)
    {
        var p = info.Player!;
        float flight = Maths.Lerp(DDefine.Toss_ThrowTime_Min, DDefine.Toss_ThrowTime_Max, (distance - DDefine.Min_Throw_Dist) / (DDefine.Toss_Distance - DDefine.Min_Throw_Dist));
        info.throwLRAngle = DThrowFunc.Calc_ThrowAngle(p, info.RunCatchMoveVector, target);
        (info.StartTime, info.ActionStartTime, info.Type) = (start, start + DDefine.Toss_Motion_Time, DEFENSE_STATE_TYPE.Throw);
        info.ReachTime = DDefine.Toss_Motion_Time + flight;
        if (start + info.ReachTime <= ownerReady + DDefine.Throw_Catch_Motion_Time) (info.ReachTime, info.ThrowTargetRunCatch) = (ownerReady - start, true);
        info.Toss = true;
        info.CancelDelay = !info.PlayerOnDivingCatch || DThrowFunc.DivingTossPossible(p, info.RunCatchMoveVector, startPos, target, info.throwLRAngle);
    }

    /// <summary>For a throw that is too far for an outfielder: it goes over the relay man, whose play has been estimated first.</summary>
    bool Setup_ExpectTime_Throw_ToRelay(DBaseDefenseTimeInfo info, Vector3 target)
    {
        var relay = Expect(MBaseType.Relay);
        if (info.Player!.isInfielder || relay.Target is not { } man || info.Type == DEFENSE_STATE_TYPE.ThrowToRelay || info == relay) return false;
        var targetBase = info.Base;
        (info.Base, info.Type, info.Target) = (MBaseType.Relay, DEFENSE_STATE_TYPE.ThrowToRelay, man);
        (info.StartTime, info.ActionStartTime, info.FrontDelay, info.ReachTime) = (relay.StartTime, relay.ActionStartTime, relay.FrontDelay, relay.ReachTime);
        info.RelayExpectTime = DThrowFunc.CalcThrowTime(man, man.FootStepPos, target, targetBase, out float flight, false)
            ? DDefine.General_Throw_Time_Infield + info.StartTime + info.ReachTime + flight + DDefine.Minimum_Catch_Delay
            : float.MaxValue;
        return true;
    }
}
