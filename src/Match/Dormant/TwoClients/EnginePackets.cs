/*
 * Defines the structs that carry decisions between the clients and, for those with Read and Write,
 * their form as bytes. The bytes contain no field names, so both methods must treat the fields in
 * the same order, and a change to one needs the same change in the other. On the receiving client,
 * throws and runs to a base can wait in DefenseManager until their fielder has the ball, and
 * formation behaviours wait in DFieldFormationManager until their start time.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

// Decisions about runners and fielders, sent from one client of a match to the other, which repeats them. Each type can read
// what it has written. Times are seconds on the sender's clock for the defence. No game mode offers such a match yet.

/// <summary>States, moves and motions of runners are all sent as a change to a base.</summary>
public enum MECHANISM_PACKET_TYPE
{
    /// <summary>
    /// The numbers follow from the order, from None = 0 to DEFENDER_FORMATION_BEHAV = 9. A new name
    /// in the middle would shift those after it, so two clients with different lists would misread
    /// each other.
    /// </summary>
    None, RUNNER_BASE_REACH, RUNNER_CHANGE_TO_BASE, RUNNER_SET_STATE, RUNNER_MOVE, RUNNER_MOTION,
    DEFENDER_RUN_TO_BASE, DEFENDER_THROW, DEFENDER_TAG, DEFENDER_FORMATION_BEHAV,
}

public struct EventRunnerBaseReach
{
    /// <summary>The role as it is sent: 0 for the batter, 1 to 3 for the runners.</summary>
    public int attackerRole;
    /// <summary>
    /// Only reachBase is sent. Read works out position from the role and leaves runState at 0.
    /// </summary>
    public int position, runState, reachBase;

    public static EventRunnerBaseReach Read(PacketRead body)
    {
        int role = body.ReadByte();
        // Counts on the runners' positions directly following the batter's in the enum: role 2
        // becomes ePP_BATTER + 2.
        return new EventRunnerBaseReach { attackerRole = role, position = role + (int)E_PLAYER_POSITION.ePP_BATTER, reachBase = body.ReadByte() };
    }

    /// <summary>The base is sent twice.</summary>
    public readonly void Write(BodyWriter to)
    {
        to.Serialize((byte)attackerRole);
        to.Serialize((byte)reachBase);
        // Read takes only the first copy, so nothing else can follow this event in the same body.
        to.Serialize((byte)reachBase);
    }
}

/// <summary>
/// Only holds values in memory and has no byte form, like the move and motion events below.
/// </summary>
public struct RunnerStateEvent
{
    public byte attackerRole;
    public int playerRole, state;
    public float enterTime, exitTime;
}

public struct RunnerMoveEvent
{
    public byte attackerRole;
    public int playerRole, moveType, targetBase;
    public float startTime, endTime;
    public Vector3 endPos;
    public bool isLookAt;
}

public struct RunnerMotionEvent
{
    public byte attackerRole;
    public int playerRole, motionType;
    public float playTime;
    public int param, detail;
}

/// <summary>
/// If it comes too early, DPlayReserveInfo keeps it as type 2 until the fielder named by playerRole
/// has the ball.
/// </summary>
public struct EventDefenderRunToBase
{
    public int playerRole, TargetBase;
    public float fStartTime, fEndTime, fStartPosX, fStartPosZ, fEndPosX, fEndPosZ;
    public int MoveType;

    /// <summary>
    /// An object initializer runs in the order in which it is written, so the order of these
    /// assignments is the order of the bytes. Sorting them differently would change the format.
    /// </summary>
    public static EventDefenderRunToBase Read(PacketRead body) => new()
    {
        playerRole = body.ReadByte(), TargetBase = body.ReadByte(), fStartTime = body.ReadFloat(), fEndTime = body.ReadFloat(),
        fStartPosX = body.ReadFloat(), fStartPosZ = body.ReadFloat(), fEndPosX = body.ReadFloat(), fEndPosZ = body.ReadFloat(), MoveType = body.ReadInt32(),
    };

    public readonly void Write(BodyWriter to)
    {
        // A byte holds only 0 to 255, so the role and the base must lie in that range to arrive
        // unchanged. MoveType goes out as a whole int.
        to.Serialize((byte)playerRole);
        to.Serialize((byte)TargetBase);
        foreach (float value in (ReadOnlySpan<float>)[fStartTime, fEndTime, fStartPosX, fStartPosZ, fEndPosX, fEndPosZ]) to.Serialize(value);
        to.Serialize(MoveType);
    }
}

public struct EventDefenderThrow
{
    public int throwPlayerRole, throwTargetRole, targetBase;
    /// <summary>
    /// Sent with its height, while a run to a base or a formation behaviour has only X and Z.
    /// </summary>
    public Vector3 targetPosition;
    public float fThrowStartTime, fBallStartTime, fBallReachTime, WaitTime, fThrowAngle, fThrowSpeed;
    public bool bThrowWide, bThrowBound, bOnBaseCatch, bTargetRunCatch;
    /// <summary>The second number contains the flags of the throw and its catch.</summary>
    public int motionParameter, catchMotionParameter;
    public bool isRounding;

    /// <summary>
    /// The three reads inside the Vector3 run from left to right, so they match X, Y and Z in
    /// Write.
    /// </summary>
    public static EventDefenderThrow Read(PacketRead body) => new()
    {
        throwPlayerRole = body.ReadByte(), throwTargetRole = body.ReadByte(), targetBase = body.ReadByte(),
        targetPosition = new Vector3(body.ReadFloat(), body.ReadFloat(), body.ReadFloat()),
        fThrowStartTime = body.ReadFloat(), fBallStartTime = body.ReadFloat(), fBallReachTime = body.ReadFloat(),
        WaitTime = body.ReadFloat(), fThrowAngle = body.ReadFloat(), fThrowSpeed = body.ReadFloat(),
        bThrowWide = body.ReadBoolean(), bThrowBound = body.ReadBoolean(), bOnBaseCatch = body.ReadBoolean(), bTargetRunCatch = body.ReadBoolean(),
        motionParameter = body.ReadInt32(), catchMotionParameter = body.ReadInt32(), isRounding = body.ReadBoolean(),
    };

    public readonly void Write(BodyWriter to)
    {
        to.Serialize((byte)throwPlayerRole);
        to.Serialize((byte)throwTargetRole);
        to.Serialize((byte)targetBase);
        // Values of one type are written in one loop, which works only because they are neighbours
        // in Read, too. A new float belongs at the same place in both.
        foreach (float value in (ReadOnlySpan<float>)[targetPosition.X, targetPosition.Y, targetPosition.Z, fThrowStartTime, fBallStartTime, fBallReachTime, WaitTime, fThrowAngle, fThrowSpeed])
            to.Serialize(value);
        foreach (bool value in (ReadOnlySpan<bool>)[bThrowWide, bThrowBound, bOnBaseCatch, bTargetRunCatch]) to.Serialize(value);
        to.Serialize(motionParameter);
        to.Serialize(catchMotionParameter);
        // Comes last, apart from the other four flags, because Read expects the two motion numbers
        // between them.
        to.Serialize(isRounding);
    }
}

public struct EventDefenderTag
{
    /// <summary>For the target, 0 means nobody in particular.</summary>
    public int tagPlayer, tagBase, tagType, tagTargetPlayer;
    public float startTime, endTime;
    public int motionParameter;

    /// <summary>Reads only the lower 16 bits of the motion, because no motion has a greater number.</summary>
    public static EventDefenderTag Read(PacketRead body) => new()
    {
        tagPlayer = body.ReadByte(), tagBase = body.ReadByte(), tagType = body.ReadByte(), tagTargetPlayer = body.ReadByte(),
        startTime = body.ReadFloat(), endTime = body.ReadFloat(), motionParameter = body.ReadInt16(),
    };

    public readonly void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[tagPlayer, tagBase, tagType, tagTargetPlayer]) to.Serialize((byte)value);
        to.Serialize(startTime);
        to.Serialize(endTime);
        // Written as a whole int, of which Read takes 16 bits. The rest stays unread, so the
        // motion must remain the last value of the body.
        to.Serialize(motionParameter);
    }
}

public struct EventFormationBehav
{
    /// <summary>
    /// The receiver marks fielders who already acted in a step with 1 &lt;&lt; defenseRole. An int
    /// has 32 bits, so roles must stay below 32: 33 would count as 1.
    /// </summary>
    public byte defenseRole, actionType;
    /// <summary>
    /// The receiver waits until its own time reaches startTime, except for Hustle_To_Ball, which it
    /// carries out early. It takes the height of the target as 0.
    /// </summary>
    public float startTime, endTime, posX, posZ;

    public static EventFormationBehav Read(PacketRead body) => new()
    {
        defenseRole = body.ReadByte(), actionType = body.ReadByte(), startTime = body.ReadFloat(), endTime = body.ReadFloat(), posX = body.ReadFloat(), posZ = body.ReadFloat(),
    };

    public readonly void Write(BodyWriter to)
    {
        to.Serialize(defenseRole);
        to.Serialize(actionType);
        // The same order as in Read; exchanging posX and posZ on one side only would send the
        // fielder to a mirrored place.
        foreach (float value in (ReadOnlySpan<float>)[startTime, endTime, posX, posZ]) to.Serialize(value);
    }
}
