namespace Ballclub.Vell.Mechanism;

/// <summary>Runners who do what the other client has decided.</summary>
public partial class OffenseManager
{
    public bool IsReplayRecording() => Info.OffenseControlType == MControlType.Replay_Recording;
    public bool IsMyClientControl() => Info.OffenseControlType is MControlType.AI or MControlType.Player or MControlType.Replay_Recording;

    /// <summary>True if the other client controls this side. This never happens in the matches that game modes start.</summary>
    public bool IsRemote => !IsMyClientControl();

    public void SetRunnerState_Network(RunnerAI runner, RunnerStateEvent state, RunDirection runDirection)
    {
        // The number that is sent if a runner holds his base with too great a lead.
        const int overLeadHold = (int)RunnerState.Hold + 10;
        if (RunnerUtility.GetCurrentBaseByDirection(runDirection) is var current and not MBaseType.None) runner.currentBase = current;
        if (RunnerUtility.GetTargetBaseByDirection(runDirection) is var target and not MBaseType.None) runner.SetTargetBase(target, true);
        bool isOverLead = state.state == overLeadHold;
        if (isOverLead) Info.SetRunnerOverLead(runner.playerRole, true);
        runner.SetStateByNetwork(new RStateInfo().Setup(isOverLead ? RunnerState.Hold : (RunnerState)state.state, state.enterTime, state.exitTime));
    }

    public void SetRunnerMove_Network(RunnerAI runner, RunnerMoveEvent move)
    {
        var type = (RMoveType)move.moveType;
        var start = runner is { currState: RunnerState.Wait, actor.isBatter: false } ? Utility.GetLeadPathPos(runner.startBase, runner.leadEndPosition)
            : runner.move is { currentPath: RAccelMovePath } ? runner.GetEndPos() : runner.GetFootStepPos();
        runner.SetMoveByNetwork(new RMoveInfo().Setup(type, (MBaseType)move.targetBase, start, move.endPos, move.startTime, move.endTime - move.startTime, move.isLookAt));
    }

    public void SetRunnerMotion_Network(RunnerAI runner, RunnerMotionEvent motion)
    {
        if (motion.motionType == (int)RMotionType.BatterEvent && runner.actor is { isBatter: true }) runner.PlayBatterEventMotion(motion.param, motion.detail);
        else runner.SetMotionByNetwork(motion);
    }
}
