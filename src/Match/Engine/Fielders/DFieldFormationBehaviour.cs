/*
 * Turns an action given to a fielder into a destination and an end time, and for some actions also
 * a motion number and the time at which it begins. Setup resets the fields and then branches:
 * plain runs share React, Until and Run, while actions that watch or reach for the ball have
 * planners of their own. These read the ball, the hit and the catch plan through the engine's
 * managers, so what is known there at the time of the call decides the result. React has to come
 * before anything that is calculated from startTime.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;
using static Ballclub.Vell.Mechanism.PitcherMotion;

namespace Ballclub.Vell.Mechanism;

/// <summary>What a fielder without the ball does, where to, from when until when. Times are seconds on the defense clock.</summary>
public sealed class DFieldFormationBehaviour
{
    public FIELD_FORMATION_BEHAVIOUR actionType { get; private set; }
    public DPlayer? Player { get; private set; }
    public float startTime, endTime;
    /// <summary>A reserved behaviour that hasn't begun by this time is dropped.</summary>
    public float NeverPlayAfter;
    /// <summary>When the actual motion begins, for behaviours in which he first watches the ball come.</summary>
    public float motionActivateTime;
    public Vector3 endPos;
    public bool needPlayAction;
    /// <summary>Number of the motion, -1 for none. It is chosen with the match's random numbers, since a motion can move a man.</summary>
    public int parameter;

    static InfoContainer Info => Engine.INFO_CONTAINER;
    static DHitCatchManager Plan => Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER;
    static BallPhysics? Ball => Engine.DEFENSE_MANAGER.Ball;

    /// <summary>The first flight of the ball; null if there is none.</summary>
    static BallBounceItem? Flight => Ball?.GetBallBounceItem(0) is { IsUse: true } flight ? flight : null;

    /// <summary>
    /// Sets the whole state anew, so an object can be used again. Actions that give no end time
    /// keep 0, and Look_Hit_Ball also leaves endPos at the origin, since he doesn't go anywhere.
    /// </summary>
    public void Setup(DPlayer p, FIELD_FORMATION_BEHAVIOUR action, Vector3 targetPos, float StartTime, int param)
    {
        (Player, actionType, startTime, parameter) = (p, action, StartTime, param);
        (NeverPlayAfter, needPlayAction, endTime, motionActivateTime, endPos) = (float.MaxValue, true, 0, 0, default);
        Vector3 from = p.FootStepPos, target = targetPos with { Y = 0 };
        switch (action)
        {
            case Look_Hit_Ball:
                React();
                break;
            case Dash_To_Ball or Cover_Near_Base or Base_BackUp_1B or Base_BackUp_HB:
                React();
                Run(p, from, target);
                break;
            case Backup_OutField_Catch_Fail_Ball:
                Run(p, from, target);
                break;
            case Stop_Dash_To_Ball or Go_Dugout or Hit_Catch_End_Act or Throw_Catch_End_Act or Tag_End_Act
                or LooseBall_Catch_End_Act or LooseBall_CatchAct:
                endPos = target;
                break;
            case Cover_To_Base:
                React();
                // Within 1 metre of the base he stays where he is, and the behaviour ends as it
                // starts. From farther away he stops 1 metre short: a base 20 metres away means a
                // run of 19.
                if (Vector3.Distance(from, target) <= 1) (endPos, endTime) = (from, startTime);
                else Run(p, from, Utility.ExtendVector(from, targetPos, -1));
                break;
            case Cover_To_Base_Full_Speed:
                Until(target, DFieldFormationFunction.Calc_SpeedBaseCover(from, target));
                break;
            case Approaching_Base:
                Until(target, DDefine.Approaching_Base_Time);
                break;
            case Jog_Near_Base or Move_To_Defense_Position:
                Until(target, DFieldFormationFunction.Calc_WalkBaseCover(from, target));
                break;
            case Walk_Near_Base:
                Until(target, DFieldFormationFunction.Calc_Walk(from, target));
                break;
            case Base_Hold_Ready:
                Until(target, 0);
                break;
            case Avoid_Throw_Ball_Ready or Avoid_Throw_Ball:
                Until(target, DDefine.Avoid_Throw_Ball_Time);
                break;
            case Pitcher_1B_Cover_Try:
                React();
                // He runs towards the target for a fixed 2 seconds, so the distance is his speed
                // over that time multiplied by 2.
                Until(Utility.GetAwayPosition(from, target, p.Safe_Speed_By_Time(2) * 2), 2);
                break;
            case Move_To_Relay:
                React();
                var loose = Engine.DEFENSE_MANAGER.LOSE_BALL_CATCH_MANAGER;
                // A planned pickup of a loose ball takes precedence over the catch of the hit,
                // because the relay has to stand in line with the place from which the ball will
                // really be thrown. Without either plan he goes to the given target.
                endPos = loose.SetupDone ? DFieldFormationFunction.CalcRelayPos(p, startTime, loose.Time, loose.CatchPos)
                    : Plan.SetupDone ? DFieldFormationFunction.CalcRelayPos(p, startTime, Plan.Time, Plan.CatchPos) : target;
                endTime = startTime + Vector3.Distance(from, endPos) / DDefine.Base_Cover_Speed_Slow;
                break;
            case Look_Hit_Ball_Pitcher:
                LookAtHit(p, from, target);
                break;
            case Hustle_To_Ball:
                MeetBall(p, from, target);
                break;
            case Hustle_To_Ball_Action:
                ReachForBall(p, from, target);
                break;
            case Hustle_LineDrive_Pitcher:
                DuckLineDrive(p, from, target);
                break;
            case Hustle_To_Texas_Fly_Ball:
                ChaseShortFly(p, from, target);
                break;
            case Hustle_LineDrive_Infielder:
                DiveForLineDrive(p, from, target);
                break;
        }
    }

    /// <summary>Nobody reacts at the very moment of the hit, so he starts a little later.</summary>
    void React()
    {
        // A start time above 0 counts as already chosen and is kept.
        if (startTime <= 0) startTime = DDefine.Default_Base_Cover_Delay;
    }

    void Until(Vector3 to, float duration) => (endPos, endTime) = (to, startTime + duration);
    void Run(DPlayer p, Vector3 from, Vector3 to) => Until(to, DFieldFormationFunction.Calc_SafeZoneSpeed(from, to, p));

    // --- The pitcher's look after the ball

    enum Look { Ground, Fly, FoulFly, FoulBunt, NotOut }

    void LookAtHit(DPlayer p, Vector3 from, Vector3 target)
    {
        (endPos, motionActivateTime) = (target, startTime);
        if (Ball is { } ball)
        {
            float passes = ball.Calc_Distance_Time(18);
            // A high ball may take long to cover the distance, so he looks up at its peak or after
            // 0.8 seconds at the latest. With passes 1.1, a peak at 2 and a start at 0.2, the
            // motion begins at 0.7.
            if (Info.LHValue > 45 && Flight is { } high) passes = MathF.Min(MathF.Min(passes, high.Max_Height_Time), 0.8f);
            motionActivateTime = MathF.Max(startTime, passes - 0.1f);
        }
        // LookMotion may replace motionActivateTime, for a foul bunt or when nobody is out. So it
        // has to run after the time above is set and before endTime is derived from it.
        if (parameter == 0) parameter = LookMotion(p, from, target);

        if (parameter == LookHome)
        {
            motionActivateTime = MathF.Max(startTime, Ball == null ? 0.9f : Ball.Calc_Distance_Time(8) - 0.1f);
            endTime = motionActivateTime + 2.5f;
        }
        else endTime = motionActivateTime + (parameter is FlyBackhand or FlyForehand ? 4 : 5);
    }

    static Look KindOfLook()
    {
        // The order decides: this case wins over a foul, and a foul that is neither a fly nor a
        // bunt goes on to the general test for a fly at the end.
        if (Info.NotOutSituation) return Look.NotOut;
        if (Info.isFoul)
        {
            if (Info.isFoulUp || Info.hitBallCatchType is >= HITBALL_CATCH_TYPE.EasyInfieldFly and <= HITBALL_CATCH_TYPE.HardOutfieldFly)
                return Look.FoulFly;
            if (Info.isBuntReady) return Look.FoulBunt;
        }
        return Plan.SetupDone && Flight is { } flight && flight.GetMaxY() > DDefine.Pitcher_Fly_Look_Reaction_Min_Height &&
            flight.ImpactPos.Length() is > DDefine.Pitcher_Fly_Look_Reaction_Min_Dist and < DDefine.Pitcher_Fly_Look_Reaction_Max_Dist ? Look.Fly : Look.Ground;
    }

    int LookMotion(DPlayer p, Vector3 from, Vector3 target)
    {
        // For a right-hander the glove side is X above 0, for a left-hander X of 0 or below.
        bool toGloveSide = target.X > 0 != p.isLeftHand;
        if (Info.hitResult == HitResult.Homerun) return HomeRun + Chance.Match.Range(0, HomeRuns);
        switch (KindOfLook())
        {
            case Look.Fly:
                return toGloveSide ? FlyForehand : FlyBackhand;
            case Look.FoulFly:
                return DPlayerFunc.CalcDirection(p.forwardVector(), p.isLeftHand, endPos - from, out _) switch
                {
                    DEFENSE_DIRECTION.ForeHand => FoulForehand,
                    DEFENSE_DIRECTION.BackHand => FoulBackhand,
                    _ => Foul,
                };
            case Look.FoulBunt:
                motionActivateTime = 0;
                bool left = Info.LRValue is > -145 and <= -30, right = Info.LRValue is >= 30 and < 145;
                // Read it as (left == (LHValue > 90)) != isLeftHand. For a right-hander, a ball on
                // the left with LHValue 60 gives backhand, and with 120 forehand; a left-hander
                // gets the opposite.
                return !left && !right ? FoulBunt : left == Info.LHValue > 90 != p.isLeftHand ? FoulBuntForehand : FoulBuntBackhand;
            case Look.NotOut:
                motionActivateTime = startTime;
                return PitcherMotion.NotOut;
            default:
                if (target.Z < DDefine.Mound_Dist) return LookHome;
                // A ball that goes more sideways than forward has one fixed motion for each side
                // and draws no random number.
                if (MathF.Abs(target.X) > target.Z) return toGloveSide ? TurnForehandToo : TurnBackhand;
                return (toGloveSide ? TurnForehand : TurnBackhand) + Chance.Match.Range(0, 2);
        }
    }

    // --- Fielders who run for a ball that somebody else fields

    /// <summary>Whether the ball passes too far away, or somebody else is about to catch it.</summary>
    static bool GivesUp(Vector3 ball, Vector3 reached, Vector3 near, float motionStart) =>
        Vector3.Distance(reached, ball with { Y = 0 }) > DDefine.Hustle_Ball_Distance_Giveup || ball.Y > DDefine.Hustle_Ball_Height_Max ||
        Vector3.Distance(near, Plan.CatchPos) < DDefine.Hustle_Catcher_Dist ||
        Plan.SetupDone && Plan.Time - (Plan.MotionData?.MotionTime ?? 0) < motionStart + 1;

    void TryToCatch(DPlayer p, Vector3 from, Vector3 target, Vector3 ball, Vector3 reached)
    {
        // The side is judged as if he faced the origin, whichever way he is turned at the moment.
        var dir = DPlayerFunc.CalcDirection_WideSide((-from).Unit(), p.isLeftHand, target - from, out _);
        parameter = DActFunc.GetHustleCatchParameter(ball.Y * 100, Vector3.Distance(ball with { Y = 0 }, reached), dir);
        p.SetParameter("HitCatchType", parameter);
    }

    void MeetBall(DPlayer p, Vector3 from, Vector3 target)
    {
        (endPos, endTime) = (target, startTime);
        // Here startTime is the moment of arrival: he is at the target when the ball is looked up,
        // and the motion has to begin Hustle_Motion_Time earlier.
        var ball = Ball?.GetPosition(startTime) ?? Vector3.Zero;
        if (GivesUp(ball, target, target, startTime - DDefine.Hustle_Motion_Time)) parameter = -1;
        else TryToCatch(p, from, target, ball, target);
    }

    void ReachForBall(DPlayer p, Vector3 from, Vector3 target)
    {
        endPos = target;
        // Here the motion begins at startTime, so the ball is looked up where it will be when the
        // motion reaches it. He reaches from where he stands, not from the target.
        var ball = Ball?.GetPosition(startTime + DDefine.Hustle_Motion_Time) ?? Vector3.Zero;
        if (GivesUp(ball, target, from, startTime)) (parameter, endTime) = (-1, startTime + 2);
        else
        {
            TryToCatch(p, from, target, ball, from);
            endTime = startTime + 3;
        }
    }

    /// <summary>He starts at once, and runs as far as he can before the ball comes down.</summary>
    void ChaseShortFly(DPlayer p, Vector3 from, Vector3 target)
    {
        (endTime, startTime) = (MathF.Max(startTime, 0), 0);
        // The start time passed in has become his deadline. It is cut to 0.4 seconds before the
        // planned catch, so that he stops before the catcher has the ball.
        if (Plan.SetupDone) endTime = MathF.Min(endTime, Plan.Time - 0.4f);
        if (Flight is { } flight) endTime = MathF.Min(endTime, flight.ImpactTime);
        float way = p.Tough_Speed_By_Time(endTime) * endTime;
        endPos = Utility.GetAwayPosition(from, target, MathF.Min(way, DDefine.Infielder_Texas_Hustle_Max_Dist));
        // If the limit has shortened his way, the end time is calculated again; otherwise he would
        // run the shorter way too slowly.
        if (way > DDefine.Infielder_Texas_Hustle_Max_Dist) endTime = p.Catch_Reach_Time(endPos, HIT_CATCH_SPEED_TYPE.ToughSpeed);
        // He only reaches for the ball if it comes down near him.
        if (Flight is { } drop && Vector3.Distance(endPos, drop.ImpactPos with { Y = 0 }) < 5) parameter = 1;
    }

    void DuckLineDrive(DPlayer p, Vector3 from, Vector3 target)
    {
        (endPos, motionActivateTime) = (target, startTime);
        float height = 0;
        if (Ball is { } ball)
        {
            float passes = ball.Calc_Distance_Time(16);
            motionActivateTime = MathF.Max(startTime, passes);
            height = ball.GetPosition(passes).Y * 100;
        }
        endTime = motionActivateTime + 3;
        // Unlike in LookAtHit, 0 is a valid choice here, and only a negative number asks for one.
        if (parameter >= 0) return;
        height -= p.FootStepPosY.Y * 100;
        float side = p.isLeftHand ? from.X - target.X : target.X - from.X;
        // The middle zone differs by height: at the waist it is a side above 0 and up to 0.5, low
        // down it is -0.5 to 0.5. So a side of -0.2 gives LinerWaistBackhand at the waist, but
        // LinerLow below.
        parameter = height > DDefine.Waist_High_Catch_Height ? LinerHigh + Chance.Match.Range(0, LinersHigh)
            : height > DDefine.Low_Catch_Height ? side > 0.5f ? LinerWaistForehand : side > 0 ? LinerWaist : LinerWaistBackhand
            : side > 0.5f ? LinerLowForehand : side < -0.5f ? LinerLowBackhand : LinerLow;
    }

    void DiveForLineDrive(DPlayer p, Vector3 from, Vector3 target)
    {
        endPos = target;
        var (passes, at) = (0f, Vector3.Zero);
        if (Ball is { } ball)
        {
            // The ball is looked up when it has come as far from the origin as his end point.
            passes = ball.Calc_Distance_Time(endPos.Length());
            at = ball.GetPosition(passes);
        }
        if (parameter <= 0)
        {
            float height = at.Y * 100;
            parameter = height > DDefine.Diving_Mid_Catch_Height ? LinerDive.HighBackhand
                : height > DDefine.Diving_Low_Catch_Height ? LinerDive.WaistBackhand : LinerDive.LowBackhand;
            // The backhand numbers are the base, and a ball more than 0.5 metres to his glove side
            // shifts them to the forehand.
            if ((p.isLeftHand ? from.X - at.X : at.X - from.X) > 0.5f) parameter += LinerDive.ToForehand;
        }
        // The dive begins early enough to be stretched out as the ball passes, but not before time
        // 0.
        motionActivateTime = MathF.Max(passes - DDefine.LineDriveDivingFail_ActionTime, 0);
        endTime = motionActivateTime + DDefine.LineDriveDivingFail_DelayTime;
    }
}
