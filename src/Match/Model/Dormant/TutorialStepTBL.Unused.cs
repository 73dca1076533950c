namespace Ballclub;

public sealed partial class TutorialStepTBL
{
    /// <summary>The index of the last row: beyond it the tutorial is over.</summary>
    public static int getMaxStep() => Inst.maxStepIndex;
}
