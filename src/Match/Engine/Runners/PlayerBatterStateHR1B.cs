using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerBatterStateHR1B : PlayerStateMachineBase
{
}
