using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub;

public sealed partial class RunnerMotion : Runner_Ref<RMotionInfo>
{
    public RunnerMotion(RunnerAI runner) : base(default!) { }
    public override void Reset() { }
    public override float GetRemainTime(float time) => default!;
    public void Update(float time) { }
    public void ClearReserveMotion(bool noPacket) { }
    public float SetEventMotion(RunnerState state, int param, bool noPacket) => default!;
    public float SetReachMotion(RReachMotionCondition condition, float reachTime, out float endTime, bool isForce) { endTime = default!; return default!; }
    public float ChangeReachMotion(RReachMotion motion, float reachTime) => default!;
    public float SetMotionAtThrow() => default!;
    public void CheckPlayedReachMotion() { }
    public bool ReachMotionCheckAtReach() => default!;
    public void PlayForceReachMotion(MBaseType Base) { }
    public bool RunnerSlidingReach() => default!;
    public void SetBatterRunnerOut() { }
    public void RecordMotion() { }
    public void RewindMotion(float time) { }
    public void SetMotionByNetwork(RunnerMotionEvent motion) { }
    public bool OnReachMotion { get; private set; }
}
