/*
 * Holds where a cap lands, its flight ahead and the delay.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class DropDefenderCap : PlayerStateMachineBase
{
    public Vector3 DropPos;
    public float MomentumZ, Delay;
}
