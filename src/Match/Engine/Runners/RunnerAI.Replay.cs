/*
 * Restores a runner to his pose at the hit, and exchanges his states, moves and motions with
 * another client. RecordMotion has to run before RewindRunner, which relies on the stored pose.
 * For sending, AddPacketItem queues records until SendPacket turns them into messages; received
 * records go into the same stateList, move and runnerMotion that local play uses.
 */
using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>A play wound back to the hit, and what is told to another client.</summary>
public partial class RunnerAI
{
    (Vector3 Place, Quaternion Rotation) atHit;

    /// <summary>The ball has been hit.</summary>
    public void RecordMotion()
    {
        atHit = (GetPosition(), model?.gameObject?.Rotation ?? Quaternion.Identity);
        runnerMotion?.RecordMotion();
    }

    /// <summary>He stands where he stood then, and lives through the same records again.</summary>
    public void RewindRunner(float time)
    {
        if (move == null || runnerMotion == null) return;
        // Motions may have carried him without a way of his own.
        SetPosition(atHit.Place);
        // Read before SetRotation overwrites it, because ComeRound needs the rotation from which
        // he turns.
        var turned = model?.gameObject?.Rotation ?? atHit.Rotation;
        model?.SetRotation(atHit.Rotation);
        actor?.animator?.ComeRound(turned);
        var target = move.RewindMove(time);
        // The goal is set before the state is rewound, since entering a state such as Run reads
        // targetBase.
        HeadFor(target == MBaseType.None ? startBase : target);
        runnerMotion.RewindMotion(time);
        RewindRunnerState(time);
        Update(time);
    }

    void RewindRunnerState(float time)
    {
        currentBase = startBase;
        if (stateList.Count == 0) return;
        // Finds the first state that contains the time, start included and end excluded. With
        // spans 0-2, 2-5 and 5-9, time 2 gives index 1; a time that no span contains ends at the
        // last index.
        int then = 0;
        while (then < stateList.LastIdx && !(stateList[then].enterTime <= time && stateList[then].exitTime > time)) then++;
        if (then == stateList.currIdx) return;
        stateList.currIdx = then;
        // Only the entry steps run again. BeginState would also set a new move and motion and plan
        // a following state over the recorded ones.
        OnEnterState(true);
    }

    // --- Two clients

    public List<InfoBase> InfoPacketList { get; } = new(8);

    public void AddPacketItem(InfoBase info, bool isFirst)
    {
        // SendPacket goes from front to back, so isFirst decides what is sent before the records
        // already waiting.
        if (Offense.IsMyClientControl()) InfoPacketList.Insert(isFirst ? 0 : InfoPacketList.Count, info);
    }

    void SendState(RStateInfo info) =>
        Engine.CALLBACK_MANAGER.OnSend_N_MATCH_ATTACKER_SET_STATE(new(playerRole, info.state, runState, info.enterTime, info.exitTime));

    public void SendPacket()
    {
        if (!Offense.IsMyClientControl()) return;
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

    public void SetStateByNetwork(RStateInfo info)
    {
        RemoveReserveState();
        if (curState is { } current && current.state == info.state)
        {
            // The same state isn't begun again; only its end moves.
            current.exitTime = info.exitTime;
            return;
        }
        AddRunnerState(info);
        // A state that starts after a gap, or a Reach, stays planned until OnUpdateState gets to
        // it. At time 10, with a start at 12, a present state ending at 11 is left to finish, but
        // one ending at 15 is cut to 12 and the new state begins at once.
        if (curState is { } now && now != info && (now.exitTime < info.enterTime || info.state == RunnerState.Reach)) return;
        stateList.currIdx = stateList.LastIdx;
        BeginState(false);
    }

    /// <summary>A state that the other client has ordered for everybody.</summary>
    public void SetStateForce_Recv(RunnerState state)
    {
        if (move == null || runnerMotion == null) return;
        RemoveReserveState();
        var info = states.Take().Setup(state, curTime);
        stateList.Add(info);
        stateList.currIdx = stateList.LastIdx;
        int param = OnEnterState(true);
        info.exitTime = curTime + move.SetMove(state, param, false) + runnerMotion.SetEventMotion(state, param, false);
        // Comes last because the following state starts at the exitTime just calculated; false
        // keeps a planned Reach out of the send queue.
        ReserveState(false);
    }

    public void SetMoveByNetwork(RMoveInfo info)
    {
        if (move == null) return;
        // RemoveMotionMove takes away the last stop instead of adding a move. If that succeeds,
        // the last Reach gets the same time, so state and move agree.
        if (info.moveType != RMoveType.RemoveMotionMove) move.SetMoveByNetwork(info);
        else if (move.RemoveLastStop(info.endTime) && stateList.FindLast(static state => state.state == RunnerState.Reach) is { } reach)
            reach.enterTime = info.endTime;
    }

    public void SetMotionByNetwork(RunnerMotionEvent motion) => runnerMotion?.SetMotionByNetwork(motion);
}
