using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class RescCaching
{
    public void Initialize(DataManager? dataMgr) { }
    public void Destroy() { }
}
