namespace Ballclub;

/// <summary>A long-term goal, at the step that the player works on.</summary>
public sealed class AchievementBase
{
    public AchievementListData? achData { get; }
    public AchievementStepData? stepData { get; private set; }
    public int currCount { get; private set; }
    public int maxStep { get; private set; }
    /// <summary>The last step has given its reward.</summary>
    public bool IsRecv { get; private set; }

    public AchievementBase(int groupID, int step, int count)
    {
        achData = AchievementListTBL.GetData(groupID);
        stepData = AchievementStepTBL.GetData(groupID, step);
        currCount = count;
        SetMaxStep();
    }

    public int groupID => stepData?.groupID ?? 0;
    public int currStep => stepData?.step ?? 0;
    public int needCount => stepData?.needCount ?? 0;
    public int rewardItemID => stepData?.rewardItemID ?? 0;
    public int rewardItemCount => stepData?.rewardItemCount ?? 0;
    public int type => achData?.type ?? -1;
    public int category => achData?.category ?? -1;
    public int titleStringID => achData?.titleStringID ?? 0;
    public int descStringID => achData?.descStringID ?? 0;

    public bool IsClear => needCount > 0 && currCount >= needCount;
    public bool IsComplete => currStep == maxStep && IsRecv;
    /// <summary>Its reward waits.</summary>
    public bool IsReady => IsClear && !IsRecv;

    public void SetMaxStep() => maxStep = AchievementStepTBL.GetDataList(groupID)?.Max(static row => row.step) ?? 0;

    public void SetData(AchievementStepData? row) => stepData = row ?? stepData;

    public void SetCount(int n)
    {
        if (n > 0) currCount = n;
    }

    public void SetRecv(bool isRecv) => IsRecv = isRecv;
}

/// <summary>All long-term goals with the player's progress.</summary>
public sealed class AchievementManager : Singleton<AchievementManager>
{
    AchievementManager() { }

    public List<AchievementBase> lstBase { get; } = [];

    /// <summary>Every goal begins at its first step, until the server says more.</summary>
    public void Initialize()
    {
        lstBase.Clear();
        foreach (var row in AchievementStepTBL.GetDefaultDataList()) lstBase.Add(new AchievementBase(row.groupID, row.step, 0));
    }

    public AchievementBase? GetAchievementBase(int groupID) => lstBase.FindLast(goal => goal.groupID == groupID);
    public List<AchievementBase> GetList(int category) => lstBase.FindAll(goal => goal.category == category);

    /// <param name="completeStep">So many steps have given their reward.</param>
    public AchievementBase? UpdateAchievementBase(int groupID, int completeStep, int count)
    {
        if (lstBase.Find(some => some.groupID == groupID) is not { } goal) return null;
        var next = AchievementStepTBL.GetData(groupID, completeStep + 1);
        goal.SetData(next ?? AchievementStepTBL.GetData(groupID, goal.maxStep));
        goal.SetCount(count);
        if (next == null) goal.SetRecv(true);
        return goal;
    }

    /// <summary>The steps of a category that are done, of how many.</summary>
    public (int Percent, int Done, int Total) GetCompletePercent(int category)
    {
        int done = 0, total = 0;
        foreach (var goal in lstBase)
        {
            if (goal.category != category) continue;
            done += goal.currStep - 1 + (goal.IsComplete ? 1 : 0);
            total += goal.maxStep;
        }
        return (Percent(done, total), done, total);
    }

    /// <summary>Cut in double precision: 29 of 50 are 57.</summary>
    public static int Percent(int done, int total) => done > 0 ? (int)((double)done / total * 100) : 0;

    /// <summary>Goals whose reward waits.</summary>
    public int GetRecvCount(int category) => lstBase.Count(goal => goal.category == category && goal.IsReady);
}
