/*
 * Holds the settings for a cast pose; a castChangeTime of zero or less keeps nCastType set for the
 * whole state.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerRunnerCastSetup : PlayerStateMachineBase
{
    public RunCastType runCastType;
    public float castChangeTime = -1;
    public bool needMove;
}
