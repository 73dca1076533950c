using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tools.Bench;

/// <summary>Measures the cost of a frame itself, with 10,000 components that do next to nothing.</summary>
sealed class RunningComponents : IMeasurement
{
    sealed class Counter : Component, IFrame
    {
        int count;
        public void Frame() => count++;
    }

    public IEnumerable<Figure> Measure()
    {
        var host = new HeadlessHost();
        for (int i = 0; i < 10_000; i++) new SceneObject("o").Add<Counter>();
        host.Step(100);
        yield return new("components-frame", Clock.Microseconds(200, host.Step) / 1000, "ms", 0.1);
        yield return new("components-garbage", Clock.Bytes(() => host.Step(1000)), "bytes", 0);
    }
}
