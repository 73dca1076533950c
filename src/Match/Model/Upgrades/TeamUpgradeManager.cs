using Ballclub.Platform.Base;
using Ballclub.TeamUpgrade;

namespace Ballclub;

/// <summary>A node of the upgrade tree with its state.</summary>
public sealed partial class TeamUpgradeRuneBase(int tID, TeamUpgradeData data) : IRating
{
    public int tID { get; } = tID;
    public State state { get; private set; } = State.NoneDevelop;
    /// <summary>The end of its development.</summary>
    public ExpireTimer time;
    public TeamUpgradeData data { get; } = data;

    public bool isComplete => state == State.Complete;
    public int upgradeRemainTime => data.RemainTimeAfter(TeamUpgradeManager.Inst.timeReducePer);
    public int completeCostValue => data.CompleteCostAfter(TeamUpgradeManager.Inst.timeReducePer);

    /// <summary>The server reports complete nodes as 1, and nodes in development as 0 with the seconds that are left.</summary>
    public void SetState(int serverState, int seconds)
    {
        time.Active(seconds);
        state = serverState >= 1 ? State.Complete : time.isExpire ? State.DevelopComplete : State.Developing;
    }

    public int GetRating() => isComplete ? data.GetRating() : 0;
}

/// <summary>The tree of team upgrades, and the sums of its complete nodes.</summary>
public sealed class TeamUpgradeManager : Singleton<TeamUpgradeManager>, IRating
{
    readonly int[] totalTeamUpgrade = new int[(int)TeamUpgradeType.Max];

    TeamUpgradeManager() { }

    /// <summary>The nodes in the order of the table.</summary>
    readonly OrderedDictionary<int, TeamUpgradeRuneBase> dicData = [];
    /// <summary>By how many percent upgrades reduce the time and the price of other upgrades.</summary>
    public float timeReducePer { get; set; }

    public void Initialize()
    {
        foreach (var (tID, row) in TeamUpgradeTBL.GetDicData()) dicData.TryAdd(tID, new TeamUpgradeRuneBase(tID, row));
    }

    public void Destroy()
    {
        dicData.Clear();
        Array.Clear(totalTeamUpgrade);
        // The next sign-in applies every upgrade again, so this would grow each time.
        timeReducePer = 0;
    }

    public void AddTimeReducePer(float percent) => timeReducePer += percent;

    public TeamUpgradeRuneBase? GetRuneBase(int tID)
    {
        var node = FindData(tID);
        if (node == null) Log.Error($"[Data] {nameof(TeamUpgradeManager)}({dicData.Count}) : TeamUpgradeRuneBase ID ({tID}) is not exists!");
        return node;
    }

    public TeamUpgradeRuneBase? FindData(int uID) => dicData.GetValueOrDefault(uID);

    /// <summary>Takes over a node from the server. If a node is complete or in development, all nodes before it are complete.</summary>
    public void SetNodeData(int tID, int state, int time)
    {
        if (FindData(tID) is not { } node) return;
        Report(node, state, time);
        PrevNode(node.data.prevUID);
    }

    /// <summary>A node's value is added when it becomes complete. So it counts only once, in whatever order the nodes are reported.</summary>
    void Report(TeamUpgradeRuneBase node, int state, int time)
    {
        bool before = node.isComplete;
        node.SetState(state, time);
        if (node.isComplete != before) totalTeamUpgrade[node.data.type] += before ? -node.data.value : node.data.value;
    }

    public int PrevNode(int prevID)
    {
        // Each node is visited only once. Otherwise a circle in the table would cause an endless loop.
        HashSet<int> passed = [];
        for (var node = FindData(prevID); node != null && passed.Add(node.tID); node = FindData(node.data.prevUID))
            if (!node.isComplete) Report(node, 1, 0);
        return 0;
    }

    public TeamUpgradeRuneBase? GetOperatorTypeToRuneBase(TeamUpgradeType type) => dicData.Values.FirstOrDefault(node => node.data.type == (int)type);
    public List<TeamUpgradeRuneBase> GetList(TeamUpgradeType type) => [.. dicData.Values.Where(node => node.isComplete && node.data.type == (int)type)];
    public IReadOnlyDictionary<int, TeamUpgradeRuneBase> GetDicData() => dicData;
    public int GetTypeTotalValue(TeamUpgradeType type) => totalTeamUpgrade[(int)type];
    public int[] GetTotalUpgrade() => totalTeamUpgrade;

    /// <summary>Only one node can be developed at a time. A node whose time is over no longer counts.</summary>
    public bool IsPossibleDevelop() => dicData.Values.All(static node => node.state != State.Developing);

    public int GetRating() => Manage.Rating.Utility.GetRating(dicData.Values);

    /// <summary>The text for the value of a node.</summary>
    public static string ConvertOperatorString(int operatorType, int value) => (OperatorType)operatorType switch
    {
        OperatorType.Add => Manage.Utility.GetStringFormat(TextId.StatPlusN, value),
        OperatorType.Increase or OperatorType.Deduction => Manage.Utility.GetStringFormat(TextId.UpgradeNPercent, value),
        _ => "",
    };
}
