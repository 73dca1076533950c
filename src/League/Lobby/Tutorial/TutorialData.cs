namespace Ballclub;

/// <summary>A lesson of the tutorial.</summary>
public sealed class TutorialData : IKeyedRow
{
    [CountsUp(1)] public int tutorialID;
    public int stepCount;
    [TextId] public int nameString;

    public int Key => tutorialID;

    public void Read(ref Cells cells)
    {
        tutorialID = cells.Int();
        stepCount = cells.Int();
        nameString = cells.Int();
    }
}

/// <summary>A step of the tutorial: what it says, where the finger points and what it gives.</summary>
public sealed class TutorialStepData : IKeyedRow
{
    /// <summary>The number among the steps of all lessons.</summary>
    [Rises, Valid("1..51", Each = true)] public int tutorialIdx;
    [RefersTo<TutorialData>] public int tutorialID;
    [Valid("1..")] public int tutorialStep;
    [TextId(Or = "..0")] public int descString;
    /// <summary>The part of the screen with the pointing finger; empty if the step points at nothing.</summary>
    [Asset("UI/TutorialUI", Optional = true)] public string fingerObject = "";
    /// <summary>0 nothing, 4 a card, 5 an item.</summary>
    [Valid("0 4 5")] public int addRewardType;
    public int rewardID;
    [Valid("0..20000")] public int rewardCount;
    public bool isSafeArea;

    public int Key => tutorialIdx;

    public void Read(ref Cells cells)
    {
        tutorialIdx = cells.Int();
        tutorialID = cells.Int();
        tutorialStep = cells.Int();
        descString = cells.Int();
        fingerObject = cells.Text();
        addRewardType = cells.Int();
        rewardID = cells.Int();
        rewardCount = cells.Int();
        isSafeArea = cells.Int() > 0;
    }

    public bool isFinger => fingerObject.Length > 0;
}
