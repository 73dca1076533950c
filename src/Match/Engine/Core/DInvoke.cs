using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DInvoke
{
    public string key { get; private set; } = "";
    public float targetTime { get; private set; }
    public bool end { get; private set; }
}
