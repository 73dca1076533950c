using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>Warns developers in the log when touches seem to come from a program instead of a finger.</summary>
[Authored("the developers' log")]
public sealed class DevLogManager : Component, IFrame
{
    const string Name = "[DevLogTool]";
    const int MacroCount = 30, Points = 50, WindowSeconds = 60;

    readonly MacroChecker checker = new(MacroCount, Points, WindowSeconds, limitCount: Points);

    /// <summary>Creates the only instance, unless it exists. It survives changes of the scene, as its parent does.</summary>
    public static void Active(SceneObject parent)
    {
        if (parent.Find(Name) == null) new SceneObject(Name, parent).Add<DevLogManager>();
    }

    void IFrame.Frame()
    {
        foreach (var touch in Touches.All)
            if (touch.Phase == TouchPhase.Began) checker.Check(new(new Vector3(touch.Position, 0)));
        if (!checker.IsMacro) return;
        Log.Warning($"[MACRO] one point was touched {checker.macroCount} times");
        checker.Restart();
    }
}
