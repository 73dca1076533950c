namespace Ballclub.Vell.Mechanism;

public partial struct JudgementFormationBehaviour
{
    /// <summary>The umpire drops this behaviour and goes back to his place.</summary>
    public readonly void Reset() => Judgement.Reset();
}
