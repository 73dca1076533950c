/*
 * Carries a finished fielding plan between the two clients. GetPlan flattens the chosen plan into
 * plain numbers, Write and Read move these through a message body, and Setup_By_Network rebuilds
 * the plan from them without running the choice or its dice rolls again. Enums travel as bytes,
 * and the motion as a key that is looked up again on arrival.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Who fields a batted ball, and how, as one client of a match for two tells the other.</summary>
public struct HitCatchPlan
{
    public byte ballCatchType, fielder, catchType, speedType, direction, moveType;
    public bool isFly, isFencePlay;
    /// <summary>
    /// Only x and z of the catch position are sent, since SetupDetail has set its Y to 0; height is
    /// separate, in centimetres.
    /// </summary>
    public float x, z, height, time, catchAngle, ballSpeed, averageSpeed, remainTime;
    public int motion;

    /// <summary>
    /// The initializers run in the order written, which must match Write: six bytes, two booleans,
    /// eight floats, one int. A swap within a group would still read, but into the wrong fields.
    /// </summary>
    public static HitCatchPlan Read(PacketRead body) => new()
    {
        ballCatchType = body.ReadByte(), fielder = body.ReadByte(), catchType = body.ReadByte(), speedType = body.ReadByte(), direction = body.ReadByte(), moveType = body.ReadByte(),
        isFly = body.ReadBoolean(), isFencePlay = body.ReadBoolean(),
        x = body.ReadFloat(), z = body.ReadFloat(), height = body.ReadFloat(), time = body.ReadFloat(),
        catchAngle = body.ReadFloat(), ballSpeed = body.ReadFloat(), averageSpeed = body.ReadFloat(), remainTime = body.ReadFloat(), motion = body.ReadInt32(),
    };

    /// <summary>Without a plan as many zeros.</summary>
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
    /// Until SetupDone is set the result is all zeros, even though Reset has already put an empty
    /// plan into Info.
    /// </summary>
    public HitCatchPlan GetPlan() => !SetupDone || Info is not { Player: { } fielder } plan ? default : new HitCatchPlan
    {
        ballCatchType = (byte)Instance.INFO_CONTAINER.hitBallCatchType, fielder = (byte)fielder.DefenseRole, catchType = (byte)plan.Type,
        speedType = (byte)plan.CatchSpeedType, direction = (byte)plan.Dir, moveType = (byte)plan.MoveType, isFly = plan.IsFly, isFencePlay = plan.IsFencePlay,
        x = plan.Position.X, z = plan.Position.Z, height = plan.Height, time = plan.Time, catchAngle = plan.CatchAngle,
        ballSpeed = plan.BallSpeed, averageSpeed = plan.AverageSpeedOfPlayer, remainTime = plan.RemainTimeWithBestSpeed, motion = plan.MotionInfo?.ParameterValue ?? 0,
    };

    /// <summary>The other client has decided who fields the ball.</summary>
    public void Setup_By_Network(HitCatchPlan plan)
    {
        // Besides clearing the last play, this puts a fresh plan into Info, which is filled below.
        Reset();
        // With no such fielder, SetupDone stays false and the shared catch type is untouched.
        if (dManager.GetDPlayer((E_PLAYER_POSITION)plan.fielder) is not { } fielder) return;
        Instance.INFO_CONTAINER.hitBallCatchType = (HITBALL_CATCH_TYPE)plan.ballCatchType;
        var made = Info!;
        (made.Player, made.Type, made.CatchSpeedType) = (fielder, (DEFENSE_HIT_CATCH_TYPE)plan.catchType, (HIT_CATCH_SPEED_TYPE)plan.speedType);
        (made.Dir, made.MoveType, made.IsFly, made.IsFencePlay) = ((DEFENSE_DIRECTION)plan.direction, (HIT_CATCH_MOVE_TYPE)plan.moveType, plan.isFly, plan.isFencePlay);
        (made.StartPos, made.Position) = (fielder.FootStepPos, new Vector3(plan.x, 0, plan.z));
        (made.Height, made.Time, made.CatchAngle, made.BallSpeed) = (plan.height, plan.time, plan.catchAngle, plan.ballSpeed);
        (made.AverageSpeedOfPlayer, made.RemainTimeWithBestSpeed, made.MotionInfo) = (plan.averageSpeed, plan.remainTime, DHitCatchMotionInfoTBL.GetData(plan.motion));
        // Set last, because queries such as IsCatchFail and IsOnCatch answer false until then.
        SetupDone = true;
    }
}
