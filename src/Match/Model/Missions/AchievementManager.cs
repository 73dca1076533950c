namespace Ballclub;

/// <summary>An achievement, at the step that the player is working on.</summary>
public sealed class AchievementBase
{
    public AchievementListData? achData { get; }
    public AchievementStepData? stepData { get; private set; }
    public int currCount { get; private set; }
    public int maxStep { get; private set; }
    /// <summary>True if the reward of the last step has been taken.</summary>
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
    /// <summary>True if a reward can be taken.</summary>
    public bool IsReady => IsClear && !IsRecv;

    public void SetMaxStep() => maxStep = AchievementStepTBL.GetDataList(groupID)?.Max(static row => row.step) ?? 0;

    public void SetData(AchievementStepData? row) => stepData = row ?? stepData;

    public void SetCount(int n)
    {
        if (n > 0) currCount = n;
    }

    public void SetRecv(bool isRecv) => IsRecv = isRecv;
}

/// <summary>All achievements with the player's progress.</summary>
public sealed class AchievementManager : Singleton<AchievementManager>
{
    AchievementManager() { }

    public List<AchievementBase> lstBase { get; } = [];

    /// <summary>Every achievement starts with its first step. The server sends the progress later.</summary>
    public void Initialize()
    {
        lstBase.Clear();
        foreach (var row in AchievementStepTBL.GetDefaultDataList()) lstBase.Add(new AchievementBase(row.groupID, row.step, 0));
    }

    public AchievementBase? GetAchievementBase(int groupID) => lstBase.FindLast(goal => goal.groupID == groupID);
    public List<AchievementBase> GetList(int category) => lstBase.FindAll(goal => goal.category == category);

    /// <param name="completeStep">The number of steps whose rewards have been taken</param>
    public AchievementBase? UpdateAchievementBase(int groupID, int completeStep, int count)
    {
        if (lstBase.Find(some => some.groupID == groupID) is not { } goal) return null;
        var next = AchievementStepTBL.GetData(groupID, completeStep + 1);
        goal.SetData(next ?? AchievementStepTBL.GetData(groupID, goal.maxStep));
        goal.SetCount(count);
        if (next == null) goal.SetRecv(true);
        return goal;
    }

    /// <summary>How many steps of a category are complete.</summary>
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

    /// <summary>The percentage is calculated in double precision and cut off, so 29 of 50 gives 57.</summary>
    public static int Percent(int done, int total) => done > 0 ? (int)((double)done / total * 100) : 0;

    /// <summary>The number of rewards that can be taken.</summary>
    public int GetRecvCount(int category) => lstBase.Count(goal => goal.category == category && goal.IsReady);
}
