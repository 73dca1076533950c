/*
 * Turns packets from the other client into calls on MPlaySetter, and packs runner records into the
 * same byte layout. OnReceive picks a reader by packet type; runner changes go to
 * OnRunnerChangeToBase, which reads one layout for states, moves and motions. In the other
 * direction, a Pack overload turns a record into OChangeToBaseInfo, and Write puts out its fields
 * in the order in which OnRunnerChangeToBase reads them, so the two must change together.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Reads what the other client's engine has decided. Messages that end too early are ignored.</summary>
public static class PacketHandler
{
    const byte FirstRole = (byte)E_PLAYER_POSITION.ePP_BATTER;
    /// <summary>Values of the second byte in a change to a base. They mean a move or a motion; all smaller values mean a state.</summary>
    const byte Move = 50, Motion = 75;
    /// <summary>
    /// A move is sent as one number: its base, plus 10 for each move type, plus 100 if the runner doesn't look where he runs.
    /// </summary>
    const int NoLook = 100, MoveTypes = 10;

    public static void OnReceive(MECHANISM_PACKET_TYPE type, PacketRead? reader)
    {
        if (reader == null) return;
        try
        {
            // A type without a case is ignored, and its bytes stay unread.
            switch (type)
            {
                case MECHANISM_PACKET_TYPE.RUNNER_BASE_REACH: MPlaySetter.OnRunnerBaseReach(EventRunnerBaseReach.Read(reader)); break;
                case MECHANISM_PACKET_TYPE.RUNNER_CHANGE_TO_BASE: OnRunnerChangeToBase(reader); break;
                case MECHANISM_PACKET_TYPE.DEFENDER_RUN_TO_BASE: MPlaySetter.OnDefenderRunToBase(EventDefenderRunToBase.Read(reader)); break;
                case MECHANISM_PACKET_TYPE.DEFENDER_THROW: MPlaySetter.OnDefenderThrow(EventDefenderThrow.Read(reader)); break;
                case MECHANISM_PACKET_TYPE.DEFENDER_TAG: MPlaySetter.OnDefenderTag(EventDefenderTag.Read(reader)); break;
                case MECHANISM_PACKET_TYPE.DEFENDER_FORMATION_BEHAV: MPlaySetter.OnDefenderFormationBehaviour(EventFormationBehav.Read(reader)); break;
            }
        }
        catch (EndOfStreamException) { }
    }

    static void OnRunnerChangeToBase(PacketRead reader)
    {
        // These two reads stand outside the try below, so OnReceive silently drops a message that
        // ends here. One that ends later is logged with its kind.
        int role = reader.ReadByte() + FirstRole;
        byte kind = reader.ReadByte();
        string name = kind switch { Move => "RunnerMove", Motion => "RunnerMotion", _ => "RunnerState" };
        if (kind is not (Move or Motion or < Move)) return;
        try
        {
            var at = new Vector3(reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat());
            byte code = reader.ReadByte();
            float begin = reader.ReadFloat(), end = reader.ReadFloat();
            if (kind == Move)
                MPlaySetter.OnRunnerMoveEvent(new RunnerMoveEvent
                {
                    playerRole = role, moveType = code % NoLook / MoveTypes, targetBase = code % MoveTypes, startTime = begin, endTime = end, endPos = at, isLookAt = code < NoLook,
                });
            else if (kind == Motion)
                MPlaySetter.OnRunnerMotionEvent(new RunnerMotionEvent { playerRole = role, motionType = code, playTime = at.X, param = (int)at.Y, detail = (int)at.Z });
            else MPlaySetter.OnRunnerChangeState(new RunnerStateEvent { playerRole = role, state = code, enterTime = begin, exitTime = end }, kind);
        }
        catch (EndOfStreamException e) { Platform.Base.Log.Error($"{name} Packet Exception : {e.Message}"); }
    }

    // --- Writing the same messages

    public static OChangeToBaseInfo Pack(ORunnerStateInfo info)
    {
        const byte overLead = 8;
        byte state = (byte)info.runnerState;
        // State 8 goes out as 18 if the runner leads too far. SetRunnerState_Network recognises
        // Hold + 10 and turns it back, so both sides must use the same offset.
        if (state == overLead && Engine.INFO_CONTAINER.GetIsOverLead(info.runnerRole)) state += 10;
        // The direction takes the byte that otherwise marks a move or a motion, so its values must
        // stay below 50.
        return new OChangeToBaseInfo(info.runnerRole, Vector3.Zero, (byte)info.runDirection, state, 0, info.enterTime, info.exitTime);
    }

    /// <summary>
    /// Base 2 with move type 3 and no look gives 2 + 30 + 100 = 132. The reader gets 132 % 10 = 2
    /// and 132 % 100 / 10 = 3 back, so base and move type must each stay below 10. The message
    /// carries the moment of the end, and SetRunnerMove_Network subtracts the start again.
    /// </summary>
    public static OChangeToBaseInfo Pack(ORunnerMoveInfo info) => new(info.runnerRole, info.endPos, Move,
        (byte)((int)info.targetBase + MoveTypes * (int)info.moveType + (info.isLookAt ? 0 : NoLook)), 0, info.startTime, info.startTime + info.endTime);

    /// <summary>
    /// The position carries the play time and both parameters. The reader casts the parameters back
    /// to int, which is exact only up to 16,777,216 in a float.
    /// </summary>
    public static OChangeToBaseInfo Pack(ORunnerMotionInfo info) => new(info.runnerRole, new Vector3(info.playTime, info.param1, info.param2), Motion, (byte)info.motionType, 0, 0, 0);

    public static void Write(BodyWriter to, OChangeToBaseInfo info)
    {
        // The role is sent as its distance from the batter, who is 0, and the reader adds
        // FirstRole again.
        to.Serialize((byte)(info.runnerRole - FirstRole));
        to.Serialize(info.runState);
        foreach (float value in (ReadOnlySpan<float>)[info.runnerPos.X, info.runnerPos.Y, info.runnerPos.Z]) to.Serialize(value);
        to.Serialize(info.targetBase);
        to.Serialize(info.eventTime);
        to.Serialize(info.endTime);
    }
}
