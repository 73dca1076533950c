/*
 * Holds one state's settings; unless authored otherwise, TargetRate is 1 and PosChange is off.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerDefenderSetIdle : PlayerStateMachineBase
{
    public bool PosChange;
    public float TargetRate = 1;
}
