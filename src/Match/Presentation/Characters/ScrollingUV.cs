/*
 * Stores a graphic, an offset and a rate for both axes, set by authoring, which ResetData and Late
 * leave unchanged.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class ScrollingUV : Component, ILate
{
    [Authored] public Graphic? graphic;
    [Authored] public Vector2 offset, uvAnimationRate;
    public void ResetData() { }
    public void Late() { }
}
