using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DErrorJudgeManager
{
    public DErrorJudgeManager(DefenseManager owner) { }
    public bool SetupDone { get; private set; }
    public DPlayer? targetPlayer { get; private set; }
    public MBaseType targetBase { get; private set; } = default!;
    public void Reset() { }
    public void RecordBeforeError(DPlayer? player) { }
    public void Judge(DPlayer? player) { }
    public void ThrowErrorJudge(DPlayer? player, MBaseType baseType) { }
}
