/*
 * Derives a sealed state from PartsObjectState, with a constructor and no overrides.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class PartsObjectState_Fall : PartsObjectState
{
    public PartsObjectState_Fall(MovingPartsObject owner) : base(default!, default!) { }
}
