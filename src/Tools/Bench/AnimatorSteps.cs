/*
 * Times animation steps and counts the memory they allocate. Measure builds nineteen figures with
 * the same controller, and each call of Step advances only one of them, so the times are for one
 * person, not for all nineteen. The turn and the sum of heights run on from one measurement to the
 * next.
 */
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Tools.Bench;

/// <summary>
/// Measures the steps of nineteen people with the fielders' controller. After each step it reads the position of the hips, as
/// the match does for every person.
/// </summary>
sealed class AnimatorSteps : IMeasurement
{
    const int People = 19;

    public IEnumerable<Figure> Measure()
    {
        _ = new HeadlessHost();
        var animators = new Animator[People];
        var hips = new SceneObject[People];
        for (int i = 0; i < People; i++)
        {
            var figure = new SceneObject("player").Add<Platform.Motion.Figure>();
            hips[i] = figure.Bone("hips");
            animators[i] = figure.Object.Get<Animator>()!;
            animators[i].Controller = MotionLibrary.Main.Controller("Models/Animator/PlayerCommon/Defence/Animator_DEF");
        }
        int turn = 0;
        float height = 0;
        void Step()
        {
            // The first call takes person 1; after person 18 comes person 0.
            turn = (turn + 1) % People;
            animators[turn].Advance(Time.Step);
            height += hips[turn].Position.Y;
        }

        yield return new("animator-step", Clock.Microseconds(2_000_000, Step), "us", 0.2);
        // The total of 1,000 steps. It follows the timing, so allocations of the very first steps
        // are already over.
        yield return new("animator-garbage", Clock.Bytes(() => { for (int i = 0; i < 1000; i++) Step(); }), "bytes", 0);
        yield return new("animator-pose", Clock.Microseconds(100_000, () =>
        {
            Step();
            height += animators[turn].Object.Get<Platform.Motion.Figure>()!.Bone("hand.R").Position.Y;
        }), "us");
    }
}
