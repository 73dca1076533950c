/*
 * Factors for a clip's movement and turn; 1 keeps the clip's own amount.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class MotionDeltaMultiplier : StateHook
{
    public bool isMove = true, isRotate = true;
    public float moveMultiVal = 1, rotateMultiVal = 1;
}
