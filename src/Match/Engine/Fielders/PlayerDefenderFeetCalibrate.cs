/*
 * Carries one state's tuning values; unless authored otherwise, DurationTime is 0.2 and
 * bounceBackOption is off.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerDefenderFeetCalibrate : PlayerStateMachineBase
{
    public bool newSetup = true, bounceBackOption;
    public float DurationTime = 0.2f, bounceBackStartTime, bounceBackTime;
}
