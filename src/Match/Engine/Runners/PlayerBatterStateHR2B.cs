using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerBatterStateHR2B : PlayerStateMachineBase
{
}
