using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A mission with the player's progress.</summary>
public sealed partial class MissionBase(int tid, int count, bool isRecv, int expireSec)
{
    public int UID { get; }
    /// <summary>Null if the table has no such mission. It is then in no tab.</summary>
    public MissionData? missionData { get; } = MissionTBL.GetData(tid);
    public int currCount { get; private set; } = count;
    public bool IsRecvReward { get; private set; } = isRecv;
    public int expireSec { get; } = expireSec;

    public int TID => missionData?.missionTID ?? 0;
    public int tab => missionData?.missionTab ?? -1;
    public int type => missionData?.type ?? -1;
    public int needCount => missionData?.needCount ?? 0;
    public bool IsClear => currCount >= needCount;

    string? title;

    /// <summary>The name and the progress. The text is created only once, because rows use it again when they are scrolled.</summary>
    public string titleString => title ??= $"{missionData?.nameString} {Manage.Utility.GetStringFormat(TextId.NOfNInBrackets, currCount, needCount)}";

    public void SetRecv()
    {
        if (IsClear) IsRecvReward = true;
        else Log.Error($"# Mission Is Not Clear !!!,  UID : {UID}  -  TID : {missionData?.missionTID ?? -1}");
    }

    public void SetCount(int n)
    {
        if (n < 0) return;
        currCount = n;
        title = null;
    }
}
