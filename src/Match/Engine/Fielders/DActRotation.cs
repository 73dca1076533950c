using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DActRotation : DAct
{
    public override D_ACT_TYPE type => default!;
}
