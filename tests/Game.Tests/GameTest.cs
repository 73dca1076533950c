using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.Settings;
using Ballclub.Platform.Tours;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

/// <summary>The game in a host without a window, with settings of its own. Tests never use the developer's data.</summary>
public abstract class GameTest
{
    protected readonly HeadlessHost host = new();
    Vector2 lastPlace;
    double lastTime = double.MinValue;

    protected GameTest()
    {
        SettingsFile.Main = new SettingsFile(DataFolder.File($"{Guid.NewGuid():N}.txt"));
        GameStart.Into(host, new StartOptions());
        GameSetting.language = Registry.LanguageType.CHI;
    }

    /// <summary>Sets a field of a screen, as its template would.</summary>
    protected static void Set(object part, string field, object value) => Kinds.MembersOf(part.GetType())[field].Set(part, value);

    // --- What a player does on the screens

    /// <summary>Plays the steps of a tour.</summary>
    protected void Walk(string steps)
    {
        if (Tour.Play(host, steps) is { } failure) Assert.Fail($"{failure}\n{LastWords}\n{Sight.Describe(host.World)}");
    }

    /// <summary>What the program has logged before a tour failed. Empty if the test doesn't record the log.</summary>
    protected virtual string LastWords => "";

    /// <summary>Presses the control that calls an operation of a screen or of one of its rows, as soon as it can be pressed.</summary>
    protected void Press(UIBase? part, string operation, string? argument = null)
    {
        Assert.NotNull(part);
        string? missing = null;
        Vector2 place = default;
        Assert.True(host.StepUntil(() => (missing = Sight.Touch(part.Object, operation, argument, out place)) == null), missing);
        Press(place);
    }

    /// <summary>Whether the control is visible, but can't be pressed.</summary>
    protected static bool IsDisabled(UIBase part, string operation) => Sight.Touch(part.Object, operation, null, out _) is { } why && why.EndsWith("can't be used", StringComparison.Ordinal);

    /// <summary>Presses the control until the box has closed. The box may have to finish its animations first.</summary>
    protected void Leave(UIBase box, string operation)
    {
        for (int i = 0; i < 200 && box.isActive; i++) Press(box, operation);
        Assert.False(box.isActive);
    }

    /// <summary>Holds a finger on the middle of an object.</summary>
    protected void Press(SceneObject what, float seconds = 0)
    {
        host.Step();
        var (low, high) = what.Rect!.Pixels;
        Press((low + high) / 2, seconds);
    }

    void Press(Vector2 place, float seconds = 0)
    {
        // A second press of the same place must not count as a double click.
        while (Time.RealNow <= lastTime + Pointers.DoubleClick && Vector2.Distance(place, lastPlace) < Pointers.Of(host.World).DragThreshold) host.Step();
        (lastPlace, lastTime) = (place, Time.RealNow);
        Touches.Set(new Touch(0, TouchPhase.Began, place));
        host.Step(Math.Max(1, (int)(seconds * 60)));
        Touches.Set(new Touch(0, TouchPhase.Ended, place));
        host.Step();
        Touches.Set();
    }
}
