using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public abstract partial class Runner_Ref<T> where T : class
{
    public Runner_Ref(RunnerAI runner) { }
    public RunnerAI runner { get; private set; } = new();
    public RunnerList<T> runnerList { get; private set; } = default!;
    public int currIdx;
    public ActorObject? model { get; private set; }
    public Vector3 GetFootStepPos() => default!;
    public void SetPosition(Vector3 position) { }
    public virtual void Reset() { }
    public virtual float GetRemainTime(float time) => default!;
}
