/*
 * Sets from which part of a state the clip moves him.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class MoveByAnimation : PlayerStateMachineBase
{
    public float transPercent;
    public bool move = true, rotate = true;
}
