using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DActStandTurn : DAct
{
    public override D_ACT_TYPE type => default!;
}
