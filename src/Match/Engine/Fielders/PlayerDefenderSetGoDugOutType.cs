/*
 * When its state starts, tells the fielder how and when to leave the field.
 */
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerDefenderSetGoDugOutType : PlayerStateMachineBase
{
    public DEFENSE_GO_DUGOUT_TYPE Type;
    public float Time;
}
