/*
 * Configures the lead step: isSecond starts it at leadEndPosition and adds motionDist to its end.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerRunnerStateLeadMove : PlayerStateMachineBase
{
    public bool isSecond;
    public float motionDist = 0.95f, moveTime = 1;
}
