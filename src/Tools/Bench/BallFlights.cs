using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub.Tools.Bench;

/// <summary>
/// Measures launches of all kinds in a ballpark (grounders, flies, balls off the wall), and reading the position of a ball.
/// </summary>
sealed class BallFlights : IMeasurement
{
    public IEnumerable<Figure> Measure()
    {
        _ = new HeadlessHost();
        var yard = new BallYard("Saltmarch");
        var chance = new Chance(5);
        yield return new("ball-launch", Clock.Microseconds(300, () => yard.Hit(chance.Range(15f, 50f), chance.Range(-20f, 60f), chance.Range(-50f, 50f))), "us", 500);

        yard.Hit(42, 30, 5);
        float time = 0;
        void Ask() => yard.Ball.GetPosition(time = (time + 0.01f) % 8);
        yield return new("ball-position", Clock.Microseconds(100_000, Ask), "us");
        yield return new("ball-position-garbage", Clock.Bytes(() => { for (int i = 0; i < 1000; i++) Ask(); }), "bytes", 0);
    }
}
