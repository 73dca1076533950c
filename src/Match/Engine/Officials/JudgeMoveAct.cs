/*
 * Reports the zero value of the action enum as its type.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class JudgeMoveAct : JudgeAct
{
    public override JUDGEMENT_ACTION_TYPE type => default!;
}
