using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>Writes for developers what they would otherwise miss: that touches come from a program and not from a hand.</summary>
[Authored("the developers' log")]
public sealed class DevLogManager : Component, IFrame
{
    const string Name = "[DevLogTool]";
    const int MacroCount = 30, Points = 50, WindowSeconds = 60;

    readonly MacroChecker checker = new(MacroCount, Points, WindowSeconds, limitCount: Points);

    /// <summary>There is one, and it outlives the scenes as its parent does.</summary>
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
