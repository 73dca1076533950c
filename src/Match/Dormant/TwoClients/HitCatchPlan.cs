/*
 * Carries a prepared catch from one client to the other. GetPlan flattens the current catch of
 * DHitCatchManager into the struct, Write and Read move it through a message in one fixed order,
 * and Setup_By_Network builds the catch again from it. Fumbles, failed fence catches, failed dives
 * and line drives aren't sent as flags: the receiver derives them from the catch type and the
 * motion.
 */
using System.Numerics;
using Ballclub.Platform.Casts;

namespace Ballclub.Vell.Mechanism;

/// <summary>Who fields a batted ball and how, as one client sends it to the other.</summary>
public struct HitCatchPlan
{
    /// <summary>
    /// These hold enum values cast to a byte, so an enum member above 255 wouldn't survive the
    /// trip.
    /// </summary>
    public byte ballCatchType, fielder, catchType, speedType, direction, moveType;
    public bool isFly, isFencePlay;
    public float x, z, height, time, catchAngle, ballSpeed, averageSpeed, remainTime;
    public int motion;

    /// <summary>
    /// The initializers run in the order they are written, so that order is the message layout: six
    /// bytes, two booleans, eight floats and one integer. Any change here needs the same change in
    /// Write.
    /// </summary>
    public static HitCatchPlan Read(PacketRead body) => new()
    {
        ballCatchType = body.ReadByte(), fielder = body.ReadByte(), catchType = body.ReadByte(), speedType = body.ReadByte(), direction = body.ReadByte(), moveType = body.ReadByte(),
        isFly = body.ReadBoolean(), isFencePlay = body.ReadBoolean(),
        x = body.ReadFloat(), z = body.ReadFloat(), height = body.ReadFloat(), time = body.ReadFloat(),
        catchAngle = body.ReadFloat(), ballSpeed = body.ReadFloat(), averageSpeed = body.ReadFloat(), remainTime = body.ReadFloat(), motion = body.ReadInt32(),
    };

    /// <summary>If there is no plan, all values are 0 but still written.</summary>
    public readonly void Write(BodyWriter to)
    {
        foreach (byte value in (ReadOnlySpan<byte>)[ballCatchType, fielder, catchType, speedType, direction, moveType]) to.Serialize(value);
        to.Serialize(isFly);
        to.Serialize(isFencePlay);
        foreach (float value in (ReadOnlySpan<float>)[x, z, height, time, catchAngle, ballSpeed, averageSpeed, remainTime]) to.Serialize(value);
        to.Serialize(motion);
    }
}

public sealed partial class DHitCatchManager
{
    /// <summary>
    /// Until a setup is done and has a fielder, the plan is the default one. A catch without motion
    /// data sends motion 0.
    /// </summary>
    public HitCatchPlan GetPlan() => !SetupDone || Info is not { Player: { } fielder } plan ? default : new HitCatchPlan
    {
        ballCatchType = (byte)Engine.INFO_CONTAINER.hitBallCatchType, fielder = (byte)fielder.DefenseRole, catchType = (byte)plan.Type,
        speedType = (byte)plan.CatchSpeedType, direction = (byte)plan.Dir, moveType = (byte)plan.MoveType, isFly = plan.IsFly, isFencePlay = plan.IsFencePlay,
        x = plan.Position.X, z = plan.Position.Z, height = plan.Height, time = plan.Time, catchAngle = plan.CatchAngle,
        ballSpeed = plan.BallSpeed, averageSpeed = plan.AverageSpeedOfPlayer, remainTime = plan.RemainTimeWithBestSpeed, motion = plan.MotionInfo?.ParameterValue ?? 0,
    };

    /// <summary>Prepares the catch that the other client has decided.</summary>
    public void Setup_By_Network(HitCatchPlan plan)
    {
        const float deepField = 90, fenceReach = 3;
        // The reset comes before the lookup, so if the fielder isn't found, the method ends
        // without setting up a new catch over the old one.
        Reset();
        if (dManager.GetDPlayer((E_PLAYER_POSITION)plan.fielder) is not { } fielder) return;
        Engine.INFO_CONTAINER.SetHitBallCatchType((HITBALL_CATCH_TYPE)plan.ballCatchType, HITBALL_CATCH_TYPE.None);
        var made = Info!;
        // The spot is sent without its Y, which is 0 here; the height of the catch is passed
        // separately.
        made.Setup(fielder, plan.isFly, new Vector3(plan.x, 0, plan.z), plan.time, plan.height, (HIT_CATCH_SPEED_TYPE)plan.speedType);
        (made.Type, made.Dir, made.IsFencePlay) = ((DEFENSE_HIT_CATCH_TYPE)plan.catchType, (DEFENSE_DIRECTION)plan.direction, plan.isFencePlay);
        (made.CatchAngle, made.BallSpeed, made.AverageSpeedOfPlayer, made.RemainTimeWithBestSpeed) = (plan.catchAngle, plan.ballSpeed, plan.averageSpeed, plan.remainTime);
        // This relies on the order of the enum: Catch_Fumble and whatever has a higher value count
        // as fumbles.
        made.IsFumble = made.Type >= DEFENSE_HIT_CATCH_TYPE.Catch_Fumble;
        made.IsFenceHitCatchFail = plan.motion is 30011 or 30012;
        made.IsFoulFenceHitCatchFail = plan.motion is 30205 or 30206;
        made.IsOutFielderDivingFail = plan.motion is >= 90011 and <= 90013;
        made.MotionInfo = DHitCatchMotionInfoTBL.GetData(plan.motion);
        // An unknown motion also makes the sent move type void. This must be decided before the
        // next line puts motion 1 in place of the missing one, or the gap could no longer be seen.
        made.MoveType = made.MotionInfo == null ? HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME : (HIT_CATCH_MOVE_TYPE)plan.moveType;
        made.MotionInfo ??= DHitCatchMotionInfoTBL.GetData(1);

        fielder.State = DEFENSE_STATE_TYPE.HitCatch;
        if (made.MotionInfo is { } motion)
        {
            // Motion times count from the moment of the catch: with a plan time of 2.5 and a delay
            // of 0.4, the delay ends at 2.9.
            fielder.CatchDelayEndTime = plan.time + motion.DelayTime;
            fielder.EndMotionTime = plan.time + motion.CommonEndMotionTime;
            made.IsLinedrive = (HIT_CATCH_MOVE_TYPE)motion.MoveType is HIT_CATCH_MOVE_TYPE.LINEDRIVE_MOVE or HIT_CATCH_MOVE_TYPE.LINEDRIVE_NO_MOVE or HIT_CATCH_MOVE_TYPE.LINEDRIVE_DIVING_MOVE;
        }
        // The fence test is limited to catches more than 90 from the origin that move at ball
        // reach time and aren't already fence plays.
        if (made.MoveType is HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME or HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME_2STEP && !plan.isFencePlay && made.Position.Length() > deepField)
        {
            // Start and catch spot are both put at height 0.2, and the distance is extended by
            // fenceReach, so a run of 20 is tested with 23. This finds a fence just behind the
            // catch.
            var (from, to) = (made.StartPos with { Y = 0.2f }, made.Position with { Y = 0.2f });
            made.IsPlayerFenceHit = Surfaces.Current.Ray(from, Utility.GetAwayPosition(from, to, Vector3.Distance(from, to) + fenceReach), CalculateUtility.MakeLayer(GameObjectLayer.VisCollision), out _);
        }
        MoveEndTime = plan.time;
        // True for a fly ball with no runner on base or with two outs already.
        made.IsToEndMotion = plan.isFly && (AIFunc.GetRunnerCount(RunnerCountType.normal) < 1 || Engine.INFO_CONTAINER.outCount >= 2);
        // Set last, because GetPlan takes this flag as the sign that the catch can be read.
        SetupDone = true;
    }
}
