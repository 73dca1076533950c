/*
 * Adds read-only queries to three managers; with no expected defender the reach time is
 * float.MaxValue, later than any real time.
 */
namespace Ballclub.Vell.Mechanism;

public sealed partial class DTimeExpectManager
{
    public float GetExpectTime(MBaseType Base) => GetExpectDefense(Base)?.GetReachTime(dManager.CurTime) ?? float.MaxValue;
}

public sealed partial class DThrowManager
{
    public bool IsThrowWide => Info.IsThrowWide;
}

public sealed partial class DTagManager
{
    public RunnerAI? TargetRunner => Info.TargetRunner;
}
