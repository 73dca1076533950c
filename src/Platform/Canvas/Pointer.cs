using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

// A component hears of the fingers on its object, and on what lies below it when nothing there wants to hear.

/// <summary>A finger goes down on it.</summary>
public interface IPointerDown { void PointerDown(Pointer pointer); }

/// <summary>The finger that went down on it is lifted, wherever it is by now, or has begun to drag something else.</summary>
public interface IPointerUp { void PointerUp(Pointer pointer); }

/// <summary>A finger went down and up on it.</summary>
public interface IPointerClick { void PointerClick(Pointer pointer); }

public interface IPointerEnter { void PointerEnter(Pointer pointer); }
public interface IPointerExit { void PointerExit(Pointer pointer); }
public interface IBeginDrag { void BeginDrag(Pointer pointer); }
public interface IDrag { void Drag(Pointer pointer); }
public interface IEndDrag { void EndDrag(Pointer pointer); }

/// <summary>The wheel was turned above it; <see cref="Pointer.Wheel"/> says how far.</summary>
public interface IWheel { void Wheel(Pointer pointer); }

/// <summary>It is the one that is spoken to now: keys go there, and tooltips close when another one is.</summary>
public interface ISelect { void Selected(); }
public interface IDeselect { void Deselected(); }

/// <summary>One finger and what it is doing.</summary>
public sealed class Pointer(int finger)
{
    public int Finger { get; } = finger;

    /// <summary>Pixels. Somebody who drags may put it elsewhere before others see it.</summary>
    public Vector2 Position { get; set; }
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public Vector2 Wheel { get; internal set; }

    /// <summary>What lies below the finger now.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>What it went down on.</summary>
    public SceneObject? Pressed { get; internal set; }
    public SceneObject? Dragged { get; internal set; }
    public bool IsDown { get; internal set; }
    public bool IsDragging { get; internal set; }

    /// <summary>False: a drag begins with the first pixel. Set it when the finger goes down.</summary>
    public bool WaitsToDrag { get; set; }

    internal SceneObject? Clicked;
    /// <summary>When and on what it went down last.</summary>
    internal double PressTime = double.MinValue;
    internal Kept<SceneObject> LastPressed;
    internal readonly List<SceneObject> Entered = [];
}
