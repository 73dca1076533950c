using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public abstract partial class JudgeAct
{
    public bool Start, End;
    public virtual JUDGEMENT_ACTION_TYPE type { get; private set; }
}
