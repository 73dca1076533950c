using System.Numerics;

namespace Ballclub;

/// <summary>Base class for what controls a runner, his way or his motions, with a list of records.</summary>
public abstract partial class Runner_Ref<T>(RunnerAI runner) where T : class
{
    public RunnerAI runner { get; } = runner;
    public RunnerList<T> runnerList { get; } = [];

    public int currIdx
    {
        get => runnerList.currIdx;
        set => runnerList.currIdx = Math.Max(0, value);
    }

    public ActorObject? model => runner.model;
    public Vector3 GetFootStepPos() => runner.GetFootStepPos();
    public void SetPosition(Vector3 position) => model?.SetPosition(position);

    public virtual void Reset() => runnerList.Reset();
}
