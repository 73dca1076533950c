using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public abstract partial class InfoBase
{
    public virtual RunnerInfoType InfoType { get; private set; }
}
