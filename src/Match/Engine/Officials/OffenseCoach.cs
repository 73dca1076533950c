/*
 * Carries out a base coach's orders as turns, walks and signs, timed on the offense's clock.
 * SetCoachBehaviour stops what he is doing, lets Act plan the order and stores it as current;
 * Update starts a reserved order when its time comes and drives animation, move and rotate. The
 * helpers under Act give start times to these three and return seconds, so the parts of an order
 * are chained by adding durations and not by waiting. While Act runs, current is still the
 * previous order, and several orders depend on that. RewindRecord and OnRewind bring him back to
 * the moment of the hit.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

using Do = CoachBehaviour;

/// <summary>
/// A base coach of the team at bat. He carries out one order at a time and may keep another one for later. His signs only show
/// what the runners decide by their own rules: no runner follows them.
/// </summary>
public sealed class OffenseCoach
{
    /// <summary>
    /// Goes to CalcCoachLookDirection in place of a CoachPosType.
    /// </summary>
    const int Any = -1;

    readonly record struct Moment(CoachBehaviourInfo? Current, CoachBehaviourInfo? Reserved, Vector3 Position, Quaternion Rotation);

    readonly SceneObject go;
    readonly CoachObject body;
    readonly CoachAnimation animation;
    readonly CoachMove move;
    readonly CoachRotate rotate;
    CoachBehaviourInfo? current, reserved;
    /// <summary>
    /// Null until RewindRecord. OnRewind doesn't clear it, so the same moment can be restored again
    /// until Reset or a new record.
    /// </summary>
    Moment? atHit;

    public E_PLAYER_POSITION coachPosition { get; }
    public MBaseType manageMBase => is1B ? MBaseType.Base1 : MBaseType.Base3;
    public CoachBehaviour curbehaviour => current?.behaviour ?? Do.None;

    public OffenseCoach(SceneObject go, E_PLAYER_POSITION role, int uniformTID)
    {
        (this.go, coachPosition) = (go, role);
        var actorObject = new ActorObject();
        actorObject.Setting(go, isLeftHand: false);
        // The order of these lines matters: move and rotate take methods of body and animation,
        // and taking a method from an object that is still null would throw.
        body = new CoachObject(actorObject);
        body.Initialize(uniformTID, role);
        animation = new CoachAnimation(role, go);
        move = new CoachMove(role, GetFootPos, body.SetPosition, animation.SetFloat);
        rotate = new CoachRotate(role, animation.SetFloat, animation.SetTrigger);
    }

    /// <summary>
    /// Every role but this one is treated as the coach at third.
    /// </summary>
    bool is1B => coachPosition == E_PLAYER_POSITION.ePP_COACH_1B;
    static OffenseManager Offense => Engine.OFFENSE_MANAGER;
    static InfoContainer Info => Engine.INFO_CONTAINER;
    static float Now => Offense.curTime;
    Vector3 OwnBase => Utility.GetBasePos(manageMBase);
    /// <summary>
    /// His pose isn't kept in this class but read from the animation, whose integers must match
    /// CoachReadyType.
    /// </summary>
    CoachReadyType Pose => (CoachReadyType)animation.GetInteger("ReadyType");

    public void Initialize() => Reset(false);

    public void Reset(bool onRunner)
    {
        body.SetPosition(CoachFunc.GetCoachMovePos(onRunner ? CoachPosType.Operate : CoachPosType.Common, is1B));
        body.Reset();
        animation.Reset(onRunner);
        move.Reset();
        rotate.Reset();
        (atHit, current, reserved) = (null, null, null);
    }

    public void Update(float t)
    {
        // Without a current order a reserved one isn't looked at either, so the first order after
        // Reset has to come through SetCoachBehaviour.
        if (current == null) return;
        // SetCoachBehaviour clears reserved, so the order starts once. It comes before the updates
        // below, which then work on the new order in the same tick.
        if (reserved is { } next && next.actTime < t) SetCoachBehaviour(next);
        animation.Update(t);
        move.Update(t);
        rotate.Update(t);
    }

    /// <summary>Keeps one order until its time comes. It replaces an earlier one.</summary>
    public void ReserveBehaviour(CoachBehaviourInfo info) => reserved = info;

    public void SetWaitPosition() => body.SetPosition(CoachFunc.GetCoachMovePos(CoachPosType.Common, is1B));
    public Vector3 GetPosition() => body.GetPosition();
    public void SetPosition(Vector3 point) => body.SetPosition(point);
    public Vector3 GetFootPos() => body.GetFootStepPos();
    public void SetActive(bool flag) => go.Active = flag;
    public void Pause() => animation.Pause();
    public void UnPause() => animation.UnPause();

    public void RewindRecord()
    {
        body.RecordObjectTransform(out var position, out var rotation);
        atHit = new Moment(current, reserved, position, rotation);
        animation.HitTimeRecord();
        move.HitTimeRecord();
    }

    public void OnRewind(float hitTime)
    {
        if (atHit is { } moment)
        {
            (current, reserved) = (moment.Current, moment.Reserved);
            body.SetRecordedTransform(moment.Position, moment.Rotation);
        }
        // These run even if no moment was recorded. RewindRecord makes no record for rotate, which
        // gets the hit time alone.
        animation.OnRewind(hitTime);
        move.OnRewind(hitTime);
        rotate.OnRewind(hitTime);
    }

    // --- Orders

    /// <summary>Carries out an order. Returns the seconds that his walk and his turn take, so that another order can follow.</summary>
    public float SetCoachBehaviour(CoachBehaviourInfo info)
    {
        // If he gets the same order again, he isn't stopped on his way to the dugout or to a runner.
        if (!(info.behaviour is Do.TurnEnd or Do.InningEnd && info.behaviour == curbehaviour))
        {
            move.SetMoveStop();
            rotate.SetStopRotate();
        }
        reserved = null;
        // A late order starts now: an actTime of 3.0 at 3.4 gives a start of 3.4. Act has to run
        // before current is set, because TurnEnd, InningEnd, Defense and LooseBall look at
        // curbehaviour to see what he did before.
        float seconds = Act(info.behaviour, info.param, Math.Max(info.actTime, Now));
        current = info;
        return seconds;
    }

    /// <summary>
    /// The meaning of param depends on the order: a CoachPosType for the walks, a CoachJudge for
    /// RunnerJudge, a CoachTurnEndType for TurnEnd. Cases that return report their seconds, while
    /// those that break give 0 even if a turn goes before the sign. An order without a case, such
    /// as Encourage, does nothing here but still becomes current.
    /// </summary>
    float Act(Do behaviour, int param, float start)
    {
        switch (behaviour)
        {
            case Do.kneelWait:
                if (Pose == CoachReadyType.Kneel) return 0;
                return Then(TurnTo(OwnBase, start), CoachEvent.Ready, (int)CoachReadyType.Kneel, start);
            case Do.RotateMove or Do.RotateFastMove: return TurnAndWalk(param, start, behaviour == Do.RotateFastMove);
            case Do.MoveRotate or Do.FastMoveRotate: return WalkAndTurn(param, start, behaviour == Do.FastMoveRotate);
            // TurnTo wants a point and not a direction, so the look is added to his feet.
            case Do.Rotate: return TurnTo(GetFootPos() + LookFrom(param, GetFootPos()), start);
            case Do.MovePos:
            {
                var target = CoachFunc.GetCoachMovePos((CoachPosType)param, is1B);
                Sign(CoachEvent.Move, 0, start);
                // The facing -target points from the target back to the origin of the field.
                float walk = Walk(target, start, -target);
                After(CoachEvent.Ready, 0, start + walk);
                return walk;
            }
            case Do.BatterHit:
                Sign(CoachEvent.RunnerRun, param, start);
                // The sign comes first here and the turn follows, while RunnerRun turns him before
                // the sign.
                TurnTo(OwnBase, start + CoachDefine.RunSignDelay);
                break;
            case Do.RunnerRun: Then(TurnTo(OwnBase, start), CoachEvent.RunnerRun, param, start); break;
            case Do.BatterOut:
                // RunnerReach is the sign for safe as well as for out, and this flag tells them
                // apart.
                animation.SetBool("RunnerOut", true);
                Sign(CoachEvent.RunnerReach, 0, start, isMirror: true);
                break;
            case Do.RunnerJudge: ShowJudgement((CoachJudge)param, start); break;
            case Do.JudgeAdvanceRun: Then(TurnTo(Utility.GetBasePos(MBaseType.Base2), start), CoachEvent.JudgeRun, param, start); break;
            case Do.RunnerStopSign: Then(TurnTo(Utility.GetBasePos(MBaseType.Base2), start), CoachEvent.RunnerStop, param, start); break;
            case Do.RunnerReturnSign: Then(TurnTo(OwnBase, start), CoachEvent.RunnerReturn, (int)CoachReturnType.Normal, start); break;
            case Do.Foul: ReactToFoul(start); break;
            case Do.FoulFly: MakeWay(start); break;
            case Do.InfieldFairHit: Sign(CoachEvent.Fair, 0, start, isMirror: !is1B); break;
            case Do.OutFieldFly:
                if (param == 0) Sign(CoachEvent.PushRunner, 0, start);
                else if (param == 1) Sign(CoachEvent.RunnerReturn, (int)CoachReturnType.TagUp, start);
                break;
            case Do.LooseBall: PointToBall(param, start); break;
            case Do.Setup: Sign(CoachEvent.Ready, (int)CoachReadyType.Bend, start); break;
            case Do.Ready:
            {
                float turn = TurnTo(OwnBase, start, isFast: param != 0);
                // If he bends or kneels already and the turn is no longer than RotateMinTime, he
                // keeps his pose.
                if (Pose == CoachReadyType.Stand || turn > CoachDefine.RotateMinTime) Sign(CoachEvent.Ready, (int)CoachReadyType.Bend, start + turn);
                return turn;
            }
            // The 0 that goes with a Ready sign is CoachReadyType.Stand, here and in the other
            // orders.
            case Do.Release: Sign(CoachEvent.Ready, 0, start); break;
            case Do.Defense: return WatchThrow();
            case Do.Hold:
                // He is put in his place at once, without a walk or a turn.
                SetWaitPosition();
                body.SetLookAt(OwnBase);
                Sign(CoachEvent.Ready, 0, start);
                break;
            case Do.TurnEnd: EndTurn((CoachTurnEndType)param, start); break;
            // SetCoachBehaviour doesn't stop him when this order is repeated, and the guard keeps
            // the walk from being planned a second time. The repeat returns 0.
            case Do.InningEnd when curbehaviour != Do.InningEnd:
            {
                var dugout = Utility.GetDugOutPos(!Engine.COACH_MANAGER.isAwayTurn);
                float turn = TurnTo(dugout, start, isFast: false, isForced: true);
                Sign(CoachEvent.Move, 0, start + turn);
                return turn + Walk(dugout, start + turn, dugout - GetFootPos());
            }
        }
        return 0;
    }

    // --- Parts of orders

    float TurnTo(Vector3 target, float start, bool isFast = true, bool isForced = false) =>
        rotate.SetRotate(isFast, isForced, GetFootPos(), body.GetForward(), target, start);

    float Walk(Vector3 target, float start, Vector3 facing, bool isFast = false) => move.SetMove(isFast, GetFootPos(), target, start, facing);
    Vector3 LookFrom(int posType, Vector3 point) => CoachFunc.CalcCoachLookDirection(manageMBase, posType, point);

    void Sign(CoachEvent sign, int value, float time, bool isMirror = false) => animation.SetCoachMotionInfo(new CoachMotionInfo(sign, time, value, isMirror));
    void After(CoachEvent sign, int value, float time) => animation.SetReserveMotion(new CoachMotionInfo(sign, time, value));

    /// <summary>Gives a sign after he has turned.</summary>
    float Then(float turn, CoachEvent sign, int value, float start)
    {
        Sign(sign, value, start + turn);
        return turn;
    }

    /// <summary>
    /// With a start of 10, a turn of 0.3 and a walk of 1.2 he moves off at 10.3, stands at 11.5,
    /// and 1.5 is returned. He turns first to the look that he needs at the target and keeps it on
    /// the way.
    /// </summary>
    float TurnAndWalk(int posType, float start, bool isFast)
    {
        var target = CoachFunc.GetCoachMovePos((CoachPosType)posType, is1B);
        var look = LookFrom(posType, target);
        float turn = TurnTo(GetFootPos() + look, start);
        Sign(CoachEvent.Move, 0, start + turn);
        float walk = Walk(target, start + turn, look, isFast);
        After(CoachEvent.Ready, 0, start + turn + walk);
        return turn + walk;
    }

    float WalkAndTurn(int posType, float start, bool isFast)
    {
        var target = CoachFunc.GetCoachMovePos((CoachPosType)posType, is1B);
        float walk = Walk(target, start, body.GetForward(), isFast);
        Sign(CoachEvent.Move, 0, start);
        // His feet are still where he stands now, not at the target. That does no harm to the
        // angle, because the look is added to the same point that TurnTo starts from.
        float turn = TurnTo(GetFootPos() + LookFrom(posType, target), start + walk);
        After(CoachEvent.Ready, 0, start + walk + turn);
        return walk + turn;
    }

    void ShowJudgement(CoachJudge judge, float start)
    {
        // A kneeling coach isn't turned, and each sign he gives below is a plain RunnerReach with
        // 0.
        bool isKneeling = Pose == CoachReadyType.Kneel;
        float time = start + (isKneeling ? 0 : TurnTo(OwnBase, start));
        // This relies on the order of CoachJudge: Out (2), DeadHeatOut (3) and ReturnOut (4) set
        // the flag, Safe (0) and DeadHeatSafe (1) clear it.
        animation.SetBool("RunnerOut", judge > CoachJudge.DeadHeatSafe);
        switch (judge)
        {
            case CoachJudge.Safe or CoachJudge.Out: Sign(CoachEvent.RunnerReach, 0, time); break;
            case CoachJudge.DeadHeatSafe or CoachJudge.DeadHeatOut: Sign(isKneeling ? CoachEvent.RunnerReach : CoachEvent.DeadHeat, 0, time); break;
            case CoachJudge.ReturnOut: Sign(CoachEvent.RunnerReach, isKneeling ? 0 : (int)CoachJudge.ReturnOut, time); break;
        }
    }

    void ReactToFoul(float start)
    {
        var reaction = CoachFunc.CalcFoulReaction(GetFootPos(), out float time, out bool left);
        if (reaction == FoulReaction.Release)
        {
            Sign(CoachEvent.Ready, 0, start);
            return;
        }
        // If a runner is on his way, or if the coach kneels, he neither goes for the ball nor dodges it, but only steps forward.
        bool isBusy = !is1B && reaction is FoulReaction.CatchTry or FoulReaction.Dodge && Info.OnReserveSteal(StealType.Base2ToBase3);
        // The change needs left as well; without it even a kneeling coach keeps the reaction that
        // was calculated.
        if (left && (isBusy || Pose == CoachReadyType.Kneel)) reaction = FoulReaction.WalkForward;
        // The reaction time counts from the hit and not from the order, so start plays no part:
        // 0.9 after a hit at 12.0 gives 12.9.
        Sign(CoachEvent.FoulBall, (int)reaction, time + Offense.hitTime, left);
    }

    /// <summary>He makes way for a fielder who runs for a foul fly.</summary>
    void MakeWay(float start)
    {
        var plan = Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER;
        // Without a fielder in the plan he stays as he is. If the catcher goes for the ball, he
        // just stands up.
        if (plan.CatchPlayer is not { } fielder) return;
        if (plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_C)
        {
            Sign(CoachEvent.Ready, 0, start);
            return;
        }
        var foot = GetFootPos();
        var cross = Utility.GetLineCrossPoint(foot, fielder.FootStepPos, plan.CatchPos) with { Y = 0 };
        if (Vector3.Distance(foot, cross) >= CoachDefine.DefenseAwayDistance)
        {
            After(CoachEvent.Ready, 0, start + TurnTo(plan.CatchPos, start, isFast: false));
            return;
        }
        // He backs off from cross in the direction in which he already stands. If he were 1 m from
        // it and DefenseAwayDistance were 3, he would walk 2 m further.
        var away = cross + (foot - cross).Unit() * CoachDefine.DefenseAwayDistance;
        float walk = Walk(away, start, body.GetForward());
        Sign(CoachEvent.Move, 0, start);
        // The catch is a fixed point, unlike the look in WalkAndTurn, so the turn has to be
        // reckoned from away, where he will stand by then, and not from his present feet.
        float turn = rotate.SetRotate(true, false, away, body.GetForward(), plan.CatchPos, start + walk);
        After(CoachEvent.Ready, 0, start + walk + turn);
    }

    void PointToBall(int runSign, float start)
    {
        var receive = Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER;
        // This also covers null. Until the throw has been set up and played he doesn't point, but
        // stands up.
        if (receive is not { SetupDone: true, PlayDone: true })
        {
            Sign(CoachEvent.Ready, 0, start);
            return;
        }
        bool isMirror = CalculateUtility.GetAngleXZ(OwnBase - GetFootPos(), receive.BallDir) < 0;
        // Hold has already set him facing his base, so no turn is needed. curbehaviour is the
        // order before this one.
        float turn = curbehaviour == Do.Hold ? 0 : TurnTo(OwnBase, Now);
        Sign(CoachEvent.LooseBall, runSign, start + turn, isMirror);
    }

    /// <summary>A throw goes to his base while a runner is on the way there.</summary>
    float WatchThrow()
    {
        // A second Defense order in a row changes nothing, so the pose and the sign under way
        // aren't started again.
        if (curbehaviour == Do.Defense) return 0;
        var pose = Pose;
        // The defense is holding the runner at his own base, so he bends at most and gives no sign
        // for a throw.
        if (Info.HoldBase == manageMBase)
        {
            if (pose == CoachReadyType.Stand) Sign(CoachEvent.Ready, (int)CoachReadyType.Bend, Now);
            return 0;
        }
        float turn = pose == CoachReadyType.Kneel ? 0 : TurnTo(OwnBase, Now, isFast: false), time = Now + turn;
        if (Offense.GetRunnerByCurrentTargetBase(manageMBase, false) is not { } runner) return turn;
        // The coach at third kneels for a runner who advances without a force. He has to be down
        // before he signs, hence the extra ChangeIdlePoseDelay; if he kneels already, he signs
        // without it. For other runners he bends.
        if (!is1B && runner is { isAdvance: true, isForce: false })
        {
            if (pose == CoachReadyType.Kneel) Sign(CoachEvent.DefenderThrow, 0, time);
            else
            {
                Sign(CoachEvent.Ready, (int)CoachReadyType.Kneel, time);
                After(CoachEvent.DefenderThrow, 0, time + CoachDefine.ChangeIdlePoseDelay);
            }
        }
        else if (pose != CoachReadyType.Bend) Sign(CoachEvent.Ready, (int)CoachReadyType.Bend, time + CoachDefine.ReactionStartDelay_Slow);
        return turn;
    }

    void EndTurn(CoachTurnEndType type, float start)
    {
        // Nothing is shown after the third out, on a foul or when TurnEnd is repeated, but
        // SetCoachBehaviour still makes the order current.
        if (curbehaviour == Do.TurnEnd || Info.outCount > 2 || Info.isFoul) return;
        switch (type)
        {
            case CoachTurnEndType.Common: Sign(CoachEvent.Ready, 0, start + CoachDefine.TurnEndReleaseDelay); break;
            case CoachTurnEndType.MoveToRunner:
            {
                var way = OwnBase - GetFootPos();
                float turn = TurnTo(OwnBase, Now, isFast: false, isForced: true);
                // He stops CheerActDist short of the base. If that were 2 m, he would walk 3 m
                // from 5 m away, and step back 1 m from 1 m away.
                float walk = Walk(OwnBase - way.Unit() * CoachDefine.CheerActDist, start + turn, LookFrom(Any, GetFootPos()));
                Sign(CoachEvent.Move, 0, start + turn);
                After(CoachEvent.TurnEnd, (int)CoachTurnEndType.MoveToRunner, start + turn + walk);
                break;
            }
            case CoachTurnEndType.Stand: Then(TurnTo(Utility.MoundPos, start), CoachEvent.TurnEnd, (int)CoachTurnEndType.Stand, start); break;
        }
    }
}
