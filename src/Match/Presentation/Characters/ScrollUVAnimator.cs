/*
 * Stores a vertical count and two times, set by authoring, beside an empty Frame method.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class ScrollUVAnimator : Component, IFrame
{
    [Authored] public int verticalCount;
    [Authored] public float waitTime, scrollTime;
    public void Frame() { }
}
