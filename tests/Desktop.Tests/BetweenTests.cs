/*
 * Checks that interpolated drawing hides the mismatch between game ticks and pictures. The runner
 * advances by a fixed way in each tick, Between fills in the place to draw, and the Draw handler
 * records how far that place moved since the last picture.
 */
using System.Numerics;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class BetweenTests
{
    sealed class Runner : Component, ITick
    {
        public const float Way = 0.15f;
        void ITick.Tick() => Object.Position += new Vector3(Way, 0, 0);
    }

    /// <summary>During a pitch, people used to stand still in every fifth picture.</summary>
    [Theory(DisableParallelization = true)]
    [InlineData(60, 1)]
    [InlineData(60, 0.8f)]
    [InlineData(60, 1.1f)]
    [InlineData(144, 1)]
    [InlineData(75, 0.8f)]
    [InlineData(50, 1)]
    [InlineData(30, 1)]
    public void A_runner_moves_evenly_at_any_number_of_pictures_a_second(int pictures, float speed)
    {
        var host = new HeadlessHost { Pace = () => 1.0 / pictures };
        var runner = new SceneObject("runner").Add<Runner>();
        var (time, places, ways) = (new PictureTime(), new Between(1), new List<float>());
        float last = 0;
        host.Loop.Draw += () =>
        {
            places.Latest[0] = new Vector4(runner.Object.Position, 0);
            Span<Vector4> drawn = stackalloc Vector4[1];
            places.Fill(drawn, new Moment(time.Next(), 0));
            ways.Add(drawn[0].X - last);
            last = drawn[0].X;
        };
        Time.Scale = speed;
        for (int i = 0; i < pictures; i++) host.Step();
        // The expected way per picture assumes 60 ticks a second: 0.15 * 60 / 144 is 0.0625 at
        // normal speed.
        float even = Runner.Way * 60 * speed / pictures;
        // The first half is left out as a run-up. After it, each single step must be within 5% of
        // the even one.
        Assert.All(ways.Skip(pictures / 2), way => Assert.InRange(way, 0.95f * even, 1.05f * even));
    }
}
