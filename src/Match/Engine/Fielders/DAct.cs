using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public abstract partial class DAct
{
    public bool Start, End;
    public virtual D_ACT_TYPE type { get; private set; }
}
