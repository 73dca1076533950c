/*
 * Spaces the dig-in trigger, which fires once per state entry, by default after 2.5 to 3.5
 * seconds.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerRunnerStateLeadWait : PlayerStateMachineBase
{
    public float digInterval = 3;
}
