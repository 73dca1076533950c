namespace Ballclub.Vell.Mechanism;

public partial struct JudgementFormationBehaviour
{
    /// <summary>The umpire forgets it and goes back to his place.</summary>
    public readonly void Reset() => Judgement.Reset();
}
