/*
 * Derives a sealed state from PartsObjectState, declaring a constructor and no overrides.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class PartsObjectState_Ground : PartsObjectState
{
    public PartsObjectState_Ground(MovingPartsObject owner) : base(default!, default!) { }
}
