namespace Ballclub.TeamBuff;

public sealed class TeamBuffProgressInfo(TeamBuffData data)
{
    public ExpireTimer timer { get; private set; }
    public int totalRemainSeconds { get; } = data.upgradeRemainTime;

    public void SetTimer(ExpireTimer timer) => this.timer = timer;
}

/// <summary>An entry of a club's buff tree.</summary>
public sealed partial class TeamBuffInfo(TeamBuffData buffData) : ITeamBuff
{
    public TeamBuffData buffData { get; } = buffData;
    public BuffState state { get; private set; } = BuffState.None;
    public TeamBuffProgressInfo progressInfo { get; } = new(buffData);

    public int buffTID => buffData.buffTID;
    public int teamID => buffData.teamGroupTID;
    public int cardKind => buffData.cardKind;
    public GroupType groupType => buffData.groupType;
    public int year => buffData.year;
    public int conditionValue => buffData.conditionValue;
    public int upgradeRemainTime => buffData.RemainTimeAfter(TeamBuffManager.Inst.timeReducePer);
    public int completeCostValue => buffData.CompleteCostAfter(TeamBuffManager.Inst.timeReducePer);
    public ExpireTimer progressTimer => progressInfo.timer;
    public bool isExpire => progressTimer.isExpire;

    public void SetState(BuffState state) => this.state = state;
    public void SetProgress(ExpireTimer timer) => progressInfo.SetTimer(timer);
}

/// <summary>
/// A club's buff tree as a screen shows it. It is created anew with every refresh: first from the club's rows, then with
/// <see cref="SetBase"/> for what the user owns, then with <see cref="SetState"/> for the panels that are open.
/// </summary>
public sealed class TeamBuffInfoList
{
    public int teamID { get; }
    public List<TeamBuffInfo> lstInfo { get; } = [];
    public List<int> lstOpenCardKind { get; private set; } = [];
    public List<TeamBuffSortData> lstSortData { get; }
    public int count => lstInfo.Count;

    public TeamBuffInfoList(TeamBuffListData data)
    {
        teamID = data.teamID;
        lstSortData = data.lstSortData;
        Init(data.lstData);
    }

    public void Init(List<TeamBuffData>? rows)
    {
        foreach (var row in rows ?? []) lstInfo.Add(new TeamBuffInfo(row));
    }

    public TeamBuffInfo? GetInfo(int buffTID) => lstInfo.Find(info => info.buffTID == buffTID);
    public List<TeamBuffInfo> GetSearchList(Terms terms) => lstInfo.FindAll(info => info.buffData.termsInfo.IsSatisfy(terms));

    public void SetBase(List<TeamBuffBase> owned)
    {
        foreach (var buff in owned)
        {
            if (GetInfo(buff.buffTID) is not { } info) continue;
            info.SetState(buff.state);
            if (buff.state == BuffState.Progress) info.SetProgress(buff.timer);
            SetPossible(info);
        }
    }

    /// <summary>When a buff is complete, the next one of its group becomes possible.</summary>
    public void SetPossible(TeamBuffInfo info)
    {
        if (info.state != BuffState.Complete) return;
        var group = GetSearchList(info.buffData.termsInfo);
        int at = group.FindIndex(other => other.buffTID == info.buffTID);
        if (at >= 0 && at + 1 < group.Count) MakePossible(group[at + 1]);
    }

    /// <summary>In an open panel, the first buff of each group is possible.</summary>
    public void SetState(List<int> openCardKinds)
    {
        lstOpenCardKind = openCardKinds;
        foreach (var panel in lstSortData)
        {
            if (!openCardKinds.Contains(panel.cardKind)) continue;
            foreach (int groupID in panel.lstGroupID)
                if (GetSearchList(new TermsInfo(teamID, panel.cardKind, Terms.GroupOf(groupID), groupID)) is [var first, ..]) MakePossible(first);
        }
    }

    static void MakePossible(TeamBuffInfo info)
    {
        if (info.state == BuffState.None) info.SetState(BuffState.Possible);
    }
}
