namespace Ballclub.Registry;

/// <summary>The frame rate, and how many pixels a finger has to move before this counts as dragging.</summary>
public sealed class SystemUnit : Unit
{
    public const int UsualTouchSens = 30;

    public FrameRate framerate { get => (FrameRate)Number((int)FrameRate.High); set => Set((int)value); }
    public int touchSens { get => Number(UsualTouchSens); set => Set(value); }

    public void SetFramerate(FrameRate value) => framerate = value;
    public void SetTouchSens(int value) => touchSens = value;
}
