/*
 * Gives a player state its authored values; StartTime and MomentumY begin at zero, the others at
 * the defaults set here.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class AttachCapToHand : PlayerStateMachineBase
{
    [Authored] public int Type = 1;
    [Authored] public float DropTime = 0.4f;
    [Authored] public float MomentumZ = -0.5f;
    [Authored] public float StartTime, MomentumY;
}
