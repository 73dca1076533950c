namespace Ballclub;

public sealed partial class EventBase
{
    public string descString => eventData is { } row ? Manage.Utility.GetString(row.descStringID) : "";
    public void SetEventType(int type) => eventType = type;
}

public sealed partial class TeamUpgradeRuneBase
{
    public int GetUpgradeRemainTime() => upgradeRemainTime;
    public int GetCompleteCostValue() => completeCostValue;
}

public sealed partial class TutorialStepTBL
{
    /// <summary>The index of the last row. After it, the tutorial is over.</summary>
    public static int getMaxStep() => Inst.maxStepIndex;
}
