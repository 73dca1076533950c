/*
 * Steps a list back and tells whether it is at its start.
 */
namespace Ballclub;

public sealed partial class LoopScrollRect
{
    public void ForceUpdatePrevItem() => Force(false);
    /// <summary>
    /// Needs exactly one scrolling axis, and allows 1 unit of deviation.
    /// </summary>
    public bool IsFirstItem() => isHorizontal != isVertical && Math.Abs(Measure().Start) <= 1;
}
