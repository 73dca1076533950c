/*
 * Stores a speed and a direction, set by authoring, which Late leaves unchanged.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class UVanimator : Component, ILate
{
    [Authored] public float speed;
    [Authored] public UV_dir dir;
    public void Late() { }
}
