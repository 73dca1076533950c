using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class RunnerMove : Runner_Ref<RMoveInfo>
{
    public RunnerMove(RunnerAI runner) : base(default!) { }
    public RunnerAIRunPath runPath { get; private set; } = new();
    public RMovePath? currentPath { get; private set; }
    public bool OverRun;
    public override void Reset() { }
    public override float GetRemainTime(float time) => default!;
    public void Update(float time) { }
    public float SetMove(RunnerState state, int param, bool isForce) => default!;
    public void AddStopMove(MBaseType targetBase) { }
    public void RemoveLastMoveStop(float time) { }
    public void SetMoveByNetwork(RMoveInfo info) { }
    public MBaseType RewindMove(float time) => default!;
    public float GetEndTime() => default!;
    public bool MoveEnd { get; private set; }
    public Vector3 GetEndPos() => default!;
    public Vector3 CurrentEndPos { get; private set; }
    public RMoveType GetCurrentMoveType() => default!;
    public float PathTimeRange { get; private set; }
    public float GetRunnerSpeed() => default!;
    public void StopMove() { }
}
