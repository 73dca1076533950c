using System.Numerics;
using Ballclub.Platform.Motion;
using static Ballclub.Vell.Mechanism.Utility;

namespace Ballclub;

/// <summary>Answers about a runner for everybody else: where he is, where he goes, and whether he is forced.</summary>
public partial class RunnerAI
{
    /// <summary>Seconds after his arrival during which he counts as having just arrived.</summary>
    const float JustArrived = 1;

    // --- Who and where

    public E_PLAYER_POSITION playerRole
    {
        get => (E_PLAYER_POSITION)(actor?.playerRole ?? 0);
        set => actor?.SetPlayerPosition((int)value);
    }

    /// <summary>The base where he stood when the play began; None for the batter.</summary>
    public MBaseType startBase => (MBaseType)(playerRole - E_PLAYER_POSITION.ePP_BATTER);
    public ActorObject? model => actor?.model;
    public bool isLeftHand => actor is { isLeftHand: true };

    public Vector3 GetPosition() => model?.GetPosition() ?? GetBasePos(currentBase);
    public Vector3 GetFootStepPos() => model?.GetPlayerPos_YZero() ?? GetBasePos(currentBase);
    public float GetAttrib(ActorAttributeType type) => actor?.actorAttrib.GetAttrib(type) ?? 0;
    public void SetActive(bool flag) => actor?.SetActive(flag);
    public void SetPosition(Vector3 position) => move?.SetPosition(position);

    static readonly string[] limbs = ["foot.R", "foot.L", "shin.R", "shin.L", "hips", "hand.R", "hand.L"];

    /// <summary>The point of his body that is closest to somebody at <paramref name="place"/>.</summary>
    public Vector3 NearestTo(Vector3 place)
    {
        var nearest = GetFootStepPos();
        if (model?.gameObject?.Get<Figure>() is not { } figure) return nearest;
        foreach (string limb in limbs)
            if (figure.Bone(limb).Position is var at && Vector3.Distance(at, place) < Vector3.Distance(nearest, place)) nearest = at;
        return nearest;
    }

    // --- State and time

    public RStateInfo? curState => stateList.CurrentItem;
    public RunnerState currState => curState?.state ?? RunnerState.Wait;
    public RunnerState prevState => stateList.PrevItem?.state ?? RunnerState.none;
    public float curTime => Offense.curTime;
    public float stateExitTime => curState?.exitTime ?? curTime;
    /// <summary>Seconds until his state is over; for a run, until he has arrived. Negative afterwards.</summary>
    public float TimeLeft => stateExitTime - curTime;
    public float MoveEndTime => move?.GetEndTime() ?? curTime;
    public float moveRemainTime => move?.GetRemainTime(curTime) ?? -1;
    public float motionRemainTime => runnerMotion?.GetRemainTime(curTime) ?? -1;

    /// <summary>Metres a second along his path; -1 while he has none.</summary>
    public float GetRunSpeed() => move?.GetRunnerSpeed() ?? -1;
    public RMoveType GetCurrentMoveType() => move?.GetCurrentMoveType() ?? RMoveType.None;
    public bool curvedMove => GetCurrentMoveType() == RMoveType.Curve;
    public Vector3 GetEndPos() => move?.GetEndPos() ?? Vector3.Zero;
    /// <summary>He plays the motion that ends his run.</summary>
    public bool OnReachmotion => runnerMotion is { OnReachMotion: true };

    /// <summary>How far he swings out between the last base that he has touched and the next.</summary>
    public RunPathData? GetCurvePathData() => move?.runPath.GetPath(runPathType.OutField, startBase, currentBase);

    // --- Situation

    public bool isAdvance => currentBase < targetBase;

    /// <summary>He stands on a base, or counts as if he did, so he can't be tagged out.</summary>
    public bool isBaseReach => currState switch
    {
        RunnerState.Wait or RunnerState.Lead or RunnerState.OverLead or RunnerState.Returnbase or RunnerState.OverLeadReturn or
            RunnerState.Reach or RunnerState.MoveStop or RunnerState.TagUp or RunnerState.MoveDugOut => true,
        RunnerState.Hold => !Info.GetIsOverLead(playerRole),
        _ => false,
    };

    public RunDirection runState
    {
        get
        {
            if (currentBase > MBaseType.Base3) return RunDirection.OnBaseH;
            if (isBaseReach) return RunDirection.OnBatterBox + (int)currentBase;
            if (currentBase != targetBase) return (RunDirection)targetBase;
            return currentBase switch
            {
                MBaseType.Base1 => RunDirection.Return1B,
                MBaseType.Base2 => RunDirection.Return2B,
                _ => RunDirection.Return3B,
            };
        }
    }

    /// <summary>
    /// He is forced to advance, since all bases behind him are taken and the batter runs. Then a ball at his next base is enough
    /// to put him out. Once he is out, this is the value that it had at that moment.
    /// </summary>
    public bool isForce
    {
        get
        {
            if (isOut) return wasForced;
            if (!Info.NotOutSituation && (Info.StealOrHoldOrWildPitch || Info.hitBallCatchType == HITBALL_CATCH_TYPE.WildPitch)) return false;
            if (actor == null) return true;
            if (actor.isBatter) return targetBase == MBaseType.Base1 && currentBase < targetBase || runState == RunDirection.OnBatterBox;
            if (!actor.isRunner) return true;
            // When he has reached his next base, he is no longer forced.
            if (currentBase != startBase || !isBaseReach && targetBase != startBase + 1) return false;
            for (var behind = playerRole - 1; behind >= E_PLAYER_POSITION.ePP_BATTER; behind--)
                if (Offense.GetRunner(behind) is not { isOut: false }) return false;
            return true;
        }
    }

    public bool isBaseCatchOutState => isForce || isMustReturn;
    public bool ForceSafeSign => curState is { state: RunnerState.Reach } reach && prevState != RunnerState.Hold && curTime - reach.enterTime < JustArrived;
    public bool isSteal => !(Info.isHit && !Info.isFoul) && isAdvance && targetBase == startBase + 1 && Info.OnReserveSteal(playerRole);
    /// <summary>He has no reason to run in a curve.</summary>
    public bool LinearMoveCheck => startBase == MBaseType.Base3 || isSteal || !isAdvance;

    RReachMotionCondition GetMotionCondition(int forceMotion)
    {
        var condition = new RReachMotionCondition
        {
            role = playerRole, currentBase = currentBase, targetBase = targetBase, state = currState,
            runnerSpeed = GetRunSpeed(), steal = isSteal, advance = isAdvance, curve = curvedMove, leftHand = isLeftHand,
            LRValue = Info.LRValue, forceMotion = (RReachMotion)forceMotion,
        };
        // Only a run needs these times, and they are expensive to calculate.
        if (currState != RunnerState.Run) return condition;
        condition.defTime = GetDefenseExpectTimeFromNow(targetBase, false);
        condition.runTime = AIFunc.CalcExpectedRunTime(this, GetPosition(), GetBasePos(targetBase));
        return condition;
    }

    // --- The batter's part

    public void PlayBatterEventMotion(int eventType, int detail) => batterMotion?.PlayBatterEventMotion(eventType, detail);
}
