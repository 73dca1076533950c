using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

// With these interfaces, a component is notified of fingers on its object, and on objects below it that don't have the same
// interface. The mouse counts as a finger too.

/// <summary>A finger goes down on it.</summary>
public interface IPointerDown { void PointerDown(Pointer pointer); }

/// <summary>The finger that went down on it is lifted, wherever it is by then, or has begun to drag something else.</summary>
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

/// <summary>The object is selected: an input field then receives the keys, and a tooltip closes when another object is selected.</summary>
public interface ISelect { void Selected(); }
public interface IDeselect { void Deselected(); }

/// <summary>One finger and what it is doing.</summary>
public sealed class Pointer(int finger)
{
    public int Finger { get; } = finger;

    /// <summary>In pixels. A component may change it, such as to the middle between two fingers, before it passes a drag on.</summary>
    public Vector2 Position { get; set; }
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    public Vector2 Wheel { get; internal set; }

    /// <summary>The object under the finger.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>The object on which the finger went down.</summary>
    public SceneObject? Pressed { get; internal set; }
    public SceneObject? Dragged { get; internal set; }
    public bool IsDown { get; internal set; }
    public bool IsDragging { get; internal set; }

    /// <summary>If false, a drag begins with the first pixel of movement. Components set it when the finger goes down.</summary>
    public bool WaitsToDrag { get; set; }

    internal SceneObject? Clicked;
    /// <summary>When the finger last went down, and on what.</summary>
    internal double PressTime = double.MinValue;
    internal Kept<SceneObject> LastPressed;
    internal readonly List<SceneObject> Entered = [];
}
