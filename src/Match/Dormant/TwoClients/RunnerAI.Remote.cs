/*
 * Links a runner with the other client in both directions. For a side controlled here,
 * AddPacketItem collects records in InfoPacketList, and SendWith sends the state and then lets
 * SendPacket empty the list through the callback manager. For a side controlled by the other
 * client, the network setters put received states, moves and motions into the runner's own lists
 * and decide whether each starts at once or waits. The direction helpers give the bases that
 * belong to a received state.
 */
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>What a runner reports to the other client, and what he does if that client controls him.</summary>
public partial class RunnerAI
{
    // --- To the other client: first the state, then the moves and motions that belong to it

    public List<InfoBase> InfoPacketList { get; } = new(8);

    public void AddPacketItem(InfoBase info, bool isFirst)
    {
        // SendPacket follows the list order, so isFirst lets a record overtake those already
        // waiting. Nothing is collected for a remote side.
        if (!Offense.IsRemote) InfoPacketList.Insert(isFirst ? 0 : InfoPacketList.Count, info);
    }

    void SendState(RStateInfo info) =>
        Engine.CALLBACK_MANAGER.OnSend_N_MATCH_ATTACKER_SET_STATE(new(playerRole, info.state, runState, info.enterTime, info.exitTime));

    /// <param name="isSent">False before a pitch: both clients know by themselves what the runner does then.</param>
    void SendWith(RStateInfo state, bool isSent)
    {
        // Even if nothing is sent the list is emptied, or its records would go out with a later
        // state.
        if (isSent)
        {
            SendState(state);
            SendPacket();
        }
        else InfoPacketList.Clear();
    }

    public void SendPacket()
    {
        if (Offense.IsRemote) return;
        // A callback must not change this list, because a List that changes during foreach makes
        // the loop throw.
        foreach (var item in InfoPacketList)
            switch (item)
            {
                case RStateInfo info: SendState(info); break;
                case RMoveInfo info:
                    Engine.CALLBACK_MANAGER.OnSend_N_MATCH_ATTACKER_MOVE(new(playerRole, info.moveType, info.targetBase, info.startTime, info.endTime, info.endPos, info.isLookAt));
                    break;
                case RMotionInfo info:
                    Engine.CALLBACK_MANAGER.OnSend_N_MATCH_ATTACKER_MOTION(new(playerRole, info.motionType, info.playTime, info.motionParam, info.detailParam));
                    break;
            }
        InfoPacketList.Clear();
    }

    // --- From the other client

    public void SetStateByNetwork(RStateInfo info)
    {
        RemoveReserveState();
        // The same state again only moves the exit time. The current record keeps its enter time,
        // and the state doesn't begin twice.
        if (curState is { } current && current.state == info.state)
        {
            current.exitTime = info.exitTime;
            return;
        }
        AddRunnerState(info);
        // The new state waits if the current one ends before it enters, as with an exit at 5 and
        // an entry at 6, or if it is Reach. With an entry at 4 it starts at once and cuts the
        // current state short.
        if (curState is { } now && now != info && (now.exitTime < info.enterTime || info.state == RunnerState.Reach)) return;
        stateList.currIdx = stateList.LastIdx;
        BeginState(false);
    }

    /// <summary>Sets a state that the server has ordered for all runners.</summary>
    public void SetStateForce_Recv(RunnerState state)
    {
        if (move == null || runnerMotion == null) return;
        RemoveReserveState();
        var info = states.Take().Setup(state, curTime);
        stateList.Add(info);
        stateList.currIdx = stateList.LastIdx;
        // This must run before the next step, because its result is passed to both the move and
        // the motion.
        int param = OnEnterState(true);
        // At time 10, a move that returns 1.5 and a motion that returns 0.5 give an exit at 12.
        // ReserveState comes after this, when the exit time is known.
        info.exitTime = curTime + move.SetMove(state, param, false) + runnerMotion.SetEventMotion(state, param, false);
        ReserveState(false);
    }

    public void SetMoveByNetwork(RMoveInfo info)
    {
        if (move == null) return;
        // RemoveMotionMove is not a move to run but an order to drop the last stop. If that
        // succeeds, the last Reach state in the list gets a new enter time, so that it fits the
        // changed path.
        if (info.moveType != RMoveType.RemoveMotionMove) move.SetMoveByNetwork(info);
        else if (move.RemoveLastStop(info.endTime) && stateList.FindLast(static state => state.state == RunnerState.Reach) is { } reach)
            reach.enterTime = info.endTime;
    }

    public void SetMotionByNetwork(RunnerMotionEvent motion) => runnerMotion?.SetMotionByNetwork(motion);

    /// <summary>The runner has reached his base. The other client decides whether he runs on.</summary>
    void ArriveRemote()
    {
        Arrive();
        // A reserved base beyond the target becomes the new target, for example third base after
        // reaching second. An equal or lower one changes nothing.
        if (reserveBase > targetBase) SetTargetBase(reserveBase, false);
    }
}

public partial class RunnerMove
{
    public void SetMoveByNetwork(RMoveInfo info)
    {
        // An item that starts at 8 gives way to a new move at 6, and so does one with the same
        // start. One that starts at 5 stays, and the new move is added behind it.
        if (runnerList.CurrentItem is { } next && next.startTime >= info.startTime) runnerList.RemoveReserveItem(currIdx);
        runnerList.Add(info);
        // The new move is created at once only if there is no path or its time has run out.
        // Otherwise it waits in the list.
        if (currentPath == null || currentPath.GetRemainTime(Offense.curTime) < 0) CreateMove();
    }
}

public partial class RunnerMotion
{
    public void SetMotionByNetwork(RunnerMotionEvent motion)
    {
        if (motion.playerRole != (int)runner.playerRole) return;
        var info = motions.Take().Setup((RMotionType)motion.motionType, motion.playTime, motion.param, motion.detail);
        switch (info.motionType)
        {
            case RMotionType.Remove:
                // Only motions later than the given time are dropped: with motions at 3, 5 and 7,
                // a removal at 5 finds the one at 7. The removal itself is never added to the
                // list.
                int later = runnerList.FindIndex(planned => planned.playTime > info.playTime);
                if (later >= 0) runnerList.RemoveReserveItem(later);
                currIdx = runnerList.LastIdx;
                break;
            case RMotionType.EventMotion:
                // An event motion clears the reserve first and plays immediately, while the
                // default case only adds its motion to the list.
                runnerList.RemoveReserveItem(-1);
                runnerList.Add(info);
                PlayNow(info);
                break;
            default:
                runnerList.Add(info);
                break;
        }
    }
}

public static partial class RunnerUtility
{
    // None means that the runner keeps his base.

    public static MBaseType GetCurrentBaseByDirection(RunDirection direction) => direction switch
    {
        RunDirection.RunTo2B or RunDirection.Return1B or RunDirection.OnBase1B => MBaseType.Base1,
        RunDirection.RunTo3B or RunDirection.Return2B or RunDirection.OnBase2B => MBaseType.Base2,
        RunDirection.RunToH or RunDirection.Return3B or RunDirection.OnBase3B => MBaseType.Base3,
        _ => MBaseType.None,
    };

    /// <summary>
    /// Running adds one base, so RunTo2B gives Base1 and then Base1 + 1. This needs the bases to be
    /// numbered in running order. Returning or standing gives the same base as the current one, and
    /// other directions give None, on which SetRunnerState_Network changes no base.
    /// </summary>
    public static MBaseType GetTargetBaseByDirection(RunDirection direction) => direction switch
    {
        RunDirection.RunTo2B or RunDirection.RunTo3B or RunDirection.RunToH => GetCurrentBaseByDirection(direction) + 1,
        _ => GetCurrentBaseByDirection(direction),
    };
}

/// <summary>The kind of a record.</summary>
public enum RunnerInfoType { None = 0, State = 1, Move = 50, Motion = 75 }

public partial class InfoBase
{
    /// <summary>
    /// Move and Motion have the same numbers as the kind byte in PacketHandler. SendPacket doesn't
    /// use this property but chooses by class.
    /// </summary>
    public abstract RunnerInfoType InfoType { get; }
}

public partial class RStateInfo
{
    public override RunnerInfoType InfoType => RunnerInfoType.State;
}

public partial class RMoveInfo
{
    public override RunnerInfoType InfoType => RunnerInfoType.Move;
}

public partial class RMotionInfo
{
    public override RunnerInfoType InfoType => RunnerInfoType.Motion;
}
