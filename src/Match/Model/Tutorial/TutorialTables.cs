/*
 * Holds the tutorials and their steps in two keyed tables.
 */
namespace Ballclub;

public sealed class TutorialTBL : KeyedTable<TutorialTBL, TutorialData>
{
    TutorialTBL() { }

    /// <summary>
    /// A new list, so a caller can reorder it without changing the table.
    /// </summary>
    public static List<TutorialData> GetDataList() => [.. Inst.dicData.Values];
}

public sealed partial class TutorialStepTBL : KeyedTable<TutorialStepTBL, TutorialStepData>
{
    int maxStepIndex;

    TutorialStepTBL() { }

    protected override void Add(TutorialStepData row)
    {
        maxStepIndex = row.tutorialIdx;
        base.Add(row);
    }
}
