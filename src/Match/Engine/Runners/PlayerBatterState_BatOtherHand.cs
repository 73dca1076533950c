/*
 * Holds the two switches that decide which animator flag is raised on entry; bSafeMotion wins if
 * both are set.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerBatterState_BatOtherHand : PlayerStateMachineBase
{
    public bool bSafeMotion, bWaitMotion;
}
