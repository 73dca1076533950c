using Ballclub.Platform.Base;
using Ballclub.Season;
using static Ballclub.SeasonTrophyReward;

namespace Ballclub;

/// <summary>A player's place in a category of the season's awards.</summary>
public sealed class SeasonAward(int difficult, TrophyType category)
{
    public SeasonTrophyReward? trophyData { get; } = SeasonTrophyRewardTBL.GetData(difficult, category);
    /// <summary>1 is the winner of the trophy.</summary>
    public int rank { get; private set; }
    public int teamID { get; private set; }
    public bool isMyTeam { get; private set; }
    public PlayerData? pData { get; private set; }
    public float value { get; private set; }
    public bool isRecvReward { get; private set; }
    /// <summary>True if the award screen has finished this category.</summary>
    public bool isSendServer { get; private set; }

    public TrophyType type => trophyData?.type ?? TrophyType.None;

    public void SetRank(int rank) => this.rank = rank;
    public void SetTeamID(int teamID) => this.teamID = teamID;
    public void SetIsMyTeam(bool isMyTeam) => this.isMyTeam = isMyTeam;
    public void SetPlayer(PlayerData? pData) => this.pData = pData;
    public void SetValue(float value) => this.value = value;
    public void SetIsRecv(bool isRecv) => isRecvReward = isRecv;
    public void SetIsSend(bool isSend) => isSendServer = isSend;

    public string getRecord => type switch
    {
        TrophyType.ERA => value.ToString("0.00"),
        TrophyType.AVG => value.ToString("0.000"),
        TrophyType.SLUGGER => $"{(int)value}",
        _ => value.ToString(),
    };
}

/// <summary>The awards after the pennant race, and which page of them is open.</summary>
public sealed partial class SeasonAwardInfo
{
    public enum Tab { None, Pitcher, Batter }

    public Tab currTab { get; private set; }
    public TrophyType currSubTab { get; private set; } = TrophyType.ERA;
    public Dictionary<TrophyType, List<SeasonAward>> dicData { get; } = [];

    public SeasonManager seasonMgr => SeasonManager.Inst;
    public TeamRankList.Team? myTeam => seasonMgr.myTeam;

    /// <summary>True if the user's club has reached the post-season.</summary>
    public bool isPostSeason => myTeam is { } mine && seasonMgr.postSeason.FindSeedByRank(SeriesType.POSTSEASON_PLAYOFF, mine.rank) != null;

    public void Reset()
    {
        (currTab, currSubTab) = (Tab.None, TrophyType.ERA);
        dicData.Clear();
    }

    public void AddData(TrophyType type, SeasonAward award)
    {
        if (!dicData.TryGetValue(type, out var list)) dicData.Add(type, list = []);
        list.Add(award);
    }

    /// <summary>Called after the last trophy. Rewards that the user has skipped arrive by mail.</summary>
    public void Close()
    {
        foreach (var places in dicData.Values)
        {
            if (places.Find(static award => award.rank == 1) is not { } winner) continue;
            winner.SetIsRecv(true);
            winner.SetIsSend(true);
        }
    }

    public void SetCurrTab(Tab tab) => currTab = tab;
    public void SetSubTab(TrophyType type) => currSubTab = type;

    public List<SeasonAward> GetCurrTypeList()
    {
        if (dicData.TryGetValue(currSubTab, out var list)) return list;
        Log.Error($"[Data]: SeasonTrophyReward.TrophyType ({currSubTab}) is not exists!");
        return [];
    }

    public SeasonAward? Get1RankPlayer() => dicData.GetValueOrDefault(currSubTab)?.Find(static award => award.rank == 1);
    public SeasonAward? curr1RankAward => Get1RankPlayer();

    /// <summary>A player's result in a category. 0 if the category is for batters and he is a pitcher, or the other way round.</summary>
    public float ConvertByRecord(TrophyType type, int teamID, int cardTID, bool isPitcher)
    {
        if (type is TrophyType.None or >= TrophyType.Max) return 0;
        // The leader boards have the same categories, but begin with 0.
        var category = (LeaderType)(type - 1);
        return isPitcher ? seasonMgr.seasonRecord.FindByPitcher(teamID, cardTID) is { } pitcher ? SeasonLeaders.ValueOf(category, pitcher) : 0
            : seasonMgr.seasonRecord.FindByBatter(teamID, cardTID) is { } batter ? SeasonLeaders.ValueOf(category, batter) : 0;
    }
}

/// <summary>A place on a leader board.</summary>
public sealed class SeasonPlayerMVPData
{
    public PlayerData? pData { get; private set; }
    public int rank { get; private set; }
    public int teamID { get; private set; }
    public LeaderType recordType { get; private set; }
    public float record { get; private set; }
    public bool isMyTeam { get; private set; }

    public bool isValid => pData != null;

    public void Apply(int rank, int cardTID, int teamID, LeaderType category, PitcherRecord line, bool isMyTeam) =>
        Apply(rank, cardTID, teamID, category, SeasonLeaders.IsPitching(category) ? SeasonLeaders.ValueOf(category, line) : record, isMyTeam);

    public void Apply(int rank, int cardTID, int teamID, LeaderType category, BatterRecord line, bool isMyTeam) =>
        Apply(rank, cardTID, teamID, category, SeasonLeaders.IsPitching(category) ? record : SeasonLeaders.ValueOf(category, line), isMyTeam);

    void Apply(int rank, int cardTID, int teamID, LeaderType category, float record, bool isMyTeam)
    {
        (this.rank, this.teamID, recordType, this.record, this.isMyTeam) = (rank, teamID, category, record, isMyTeam);
        pData = cardTID == 0 ? null : PlayerTBL.GetData(cardTID);
    }
}
