namespace Ballclub;

public sealed class TutorialTBL : KeyedTable<TutorialTBL, TutorialData>
{
    TutorialTBL() { }

    public static List<TutorialData> GetDataList() => [.. Inst.dicData.Values];
}

public sealed class TutorialStepTBL : KeyedTable<TutorialStepTBL, TutorialStepData>
{
    int maxStepIndex;

    TutorialStepTBL() { }

    protected override void Add(TutorialStepData row)
    {
        maxStepIndex = row.tutorialIdx;
        base.Add(row);
    }

    /// <summary>The index of the last row: beyond it the tutorial is over.</summary>
    public static int getMaxStep() => Inst.maxStepIndex;
}
