/*
 * Plays tweens and counting numbers on a root object and checks their values after a fixed number
 * of frames. A second takes about 60 steps of the host, so each step count is chosen to fall
 * clearly before or after a delay or an end. The first test runs one tween of each listed kind
 * forward and back; the second covers three number counters, the first of them with the game's
 * time scale at zero.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Unit;

namespace Ballclub.Tests;

public class TweenTests : GameTest
{
    readonly SceneObject root;

    // The object can only be created when there is a world.
    public TweenTests() => root = new SceneObject("root");

    [Theory]
    [InlineData(UnitTweener.TweenType.Scale)]
    [InlineData(UnitTweener.TweenType.Position)]
    [InlineData(UnitTweener.TweenType.Rotation)]
    [InlineData(UnitTweener.TweenType.Size)]
    [InlineData(UnitTweener.TweenType.Color)]
    [InlineData(UnitTweener.TweenType.Canvas_A)]
    public void Every_kind_of_tween_can_return_and_reports_its_end(UnitTweener.TweenType kind)
    {
        var target = new SceneObject("target", root);
        var picture = target.Add<Image>();
        var group = target.Add<CanvasGroup>();
        // The tweener's object stays inactive until its delay, list and listener are set, so it
        // can't start half prepared.
        var tweener = new SceneObject("tweener", root) { Active = false }.Add<UnitTweener>();
        tweener.delayTime = 0.5f;
        tweener.playOnStart = false;
        tweener.tweenList.Add(new UnitTweener.TweenData
        {
            target = target, tweenType = kind, vecFrom = new Vector3(10, 20, 0), vecTo = new Vector3(30, 50, 0), duration = 0.5f,
            fromColor = new() { color = Colour.White, alpha = 255 }, toColor = new() { color = Colour.Black, alpha = 51 },
        });
        var ends = new List<bool>();
        tweener.onTweenComplete += ends.Add;
        tweener.Object.Active = true;

        // Reads only the property that this kind changes. Angles are rounded, since they may come
        // back slightly inexact.
        string State() => kind switch
        {
            UnitTweener.TweenType.Scale => $"{target.LocalScale}",
            UnitTweener.TweenType.Position => $"{picture.Rect.Position}",
            UnitTweener.TweenType.Rotation => $"{MathF.Round(target.LocalEuler.X)} {MathF.Round(target.LocalEuler.Y)}",
            UnitTweener.TweenType.Size => $"{picture.Rect.SizeDelta}",
            UnitTweener.TweenType.Color => $"{picture.Colour}",
            _ => $"{group.Alpha}",
        };
        // Set jumps straight to the end for true and to the start for false, which gives the two
        // states to compare with later.
        tweener.Set(true);
        var there = State();
        tweener.Set(false);
        var here = State();
        Assert.NotEqual(there, here);

        tweener.PlayForward();
        // 25 steps are about 0.42 seconds, still within the delay of 0.5, so it is playing but has
        // not moved. After 70 steps the delay and the duration, 1 second together, are over.
        host.Step(25);
        Assert.Equal((true, here), (tweener.isPlaying, State()));
        host.Step(45);
        Assert.Equal((false, there), (tweener.isPlaying, State()));
        tweener.PlayReverse();
        host.Step(70);
        Assert.Equal(here, State());
        // The listener hears true for the way forward and false for the way back.
        Assert.Equal([true, false], ends);
    }

    [Fact]
    public void Numbers_count_up_in_the_given_time_even_if_the_game_is_halted()
    {
        var value = root.Add<TweenValue>();
        var heard = new List<float>();
        value.onFinish = heard.Add;
        // With equal ends there is nothing to count, and the finish is heard after a single step
        // instead of a second.
        value.Play(5, 5, 1);
        host.Step();
        Platform.Flow.Time.Scale = 0;
        value.Play(0, 10, 1);
        host.Step(62);
        Assert.Equal([5, 10], heard);
        // The time scale is shared, so it must be back at 1 for the counters below and for later
        // tests.
        Platform.Flow.Time.Scale = 1;

        var text = new SceneObject("text", root).Add<TweenNumberText>();
        text.Play(0, 1000, TweenNumberText.Format.N0);
        host.Step(30);
        // Halfway the number is below 1,000 and has no separator, so int.Parse can read it.
        Assert.InRange(int.Parse(text.Text.Text), 400, 600);
        host.Step(40);
        Assert.Equal("1,000", text.Text.Text);

        var money = new SceneObject("money", root).Add<IncreasingText>();
        money.SetImmediately(1000);
        host.Step();
        // Apply returns the difference and counts up from the old amount: after 2 of about 60
        // steps, 500 * 2 / 60 = 16.7 is shown as 16.
        Assert.Equal(500, money.Apply(1000, 1500));
        host.Step(2);
        Assert.Equal("1,016", money.Text);
        host.Step(70);
        Assert.Equal("1,500", money.Text);
        // A smaller amount is shown at once, without counting down.
        Assert.Equal(-300, money.Apply(1500, 1200));
        Assert.Equal("1,200", money.Text);
        // The largest int checks that the count ends exactly there and does not overflow.
        money.Apply(1200, int.MaxValue);
        host.Step(70);
        Assert.Equal("2,147,483,647", money.Text);
    }
}
