/*
 * Stores tile numbers for two axes and a rate, which Frame leaves unchanged.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class TileUVAnimator : Component, IFrame
{
    [Authored] public int tile_x, tile_y;
    [Authored] public float fps;
    public void Frame() { }
}
