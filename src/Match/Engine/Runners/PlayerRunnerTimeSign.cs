/*
 * Sets up the time request, raised once per state entry when normalized time exceeds timeSign.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerRunnerTimeSign : PlayerStateMachineBase
{
    public bool isMove = true, isRotate;
    public float timeSign = 1;
}
