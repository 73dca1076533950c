using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DCatchIdleManager
{
    public DCatchIdleManager(DefenseManager owner) { }
    public bool SetupDone { get; set; }
    public DPlayer? Player { get; private set; }
    public float LastCheckTime { get; private set; }
    public void Reset() { }
    public void Setup(DPlayer? player, float checkDelay) { }
    public bool Check() => default!;
    public bool Update() => default!;
}
