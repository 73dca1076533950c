namespace Ballclub.Season;

/// <summary>The statistics of all players in the season's clubs.</summary>
public sealed partial class RankRecord
{
    public List<TeamRecord> teamRankRecord { get; } = [];

    public void Initialize()
    {
        foreach (var row in SeasonTeamCreateTBL.GetList()) Add(row.teamID);
    }

    /// <summary>Adds a club. If it is there already, its statistics are cleared.</summary>
    public void Add(int _teamID)
    {
        teamRankRecord.RemoveAll(team => team.teamTID == _teamID);
        teamRankRecord.Add(new TeamRecord(_teamID, _teamID, isUser: false));
    }

    public void Clear() => teamRankRecord.Clear();

    public TeamRecord? FindByTeamID(int _teamID) => teamRankRecord.Find(team => team.teamTID == _teamID);
    public PitcherRecord? FindByPitcher(int _teamID, int _cardTID) => FindByTeamID(_teamID)?.FindPitcherRecord(0, _cardTID);
    public BatterRecord? FindByBatter(int _teamID, int _cardTID) => FindByTeamID(_teamID)?.FindBatterRecord(0, _cardTID);

    /// <param name="isRequireRec">True for players with enough innings or plate appearances for a title only.</param>
    public List<PitcherRecord> GetAllPitcherList(bool isRequireRec) => [.. teamRankRecord.SelectMany(team => isRequireRec ? team.getRequiredPitcherRecList : team.pitcherRecords)];
    public List<BatterRecord> GetAllBatterList(bool isRequireRec) => [.. teamRankRecord.SelectMany(team => isRequireRec ? team.getRequiredBatterRecList : team.batterRecords)];

    /// <summary>Replaces all statistics of a player.</summary>
    public void RefreshRecord(IRecord record)
    {
        if (record is PitcherRecord pitcher) FindByTeamID(record.teamTID)?.InsertPitcherRecord(pitcher, overlapCheck: true);
        else if (record is BatterRecord batter) FindByTeamID(record.teamTID)?.InsertBatterRecord(batter, overlapCheck: true);
    }

    /// <summary>Adds what a game has changed in a player's statistics.</summary>
    public void RefreshRecord(int _teamID, int _cardTID, int index, int value, bool isPitcher)
    {
        if (FindByTeamID(_teamID) is not { } team) return;
        if (isPitcher) (team.FindPitcherRecord(0, _cardTID) ?? team.MakePitcherRecord(0, _cardTID, _teamID))[index] += value;
        else (team.FindBatterRecord(0, _cardTID) ?? team.MakeBatterRecord(0, _cardTID, _teamID))[index] += value;
    }

    /// <summary>Returns the batters first, then the pitchers.</summary>
    public List<IRecord> GetRecord(int _teamID) => FindByTeamID(_teamID) is { } team ? [.. team.batterRecords, .. team.pitcherRecords] : [];
}

/// <summary>The five best players of a category, for the leader boards.</summary>
public static class Utility
{
    const int Places = 5;

    public static SeasonManager seasonMgr => SeasonManager.Inst;

    /// <summary>Always returns five. If fewer players have anything in the category, the last ones are empty.</summary>
    public static List<PitcherRecord> GetPitcherSort(List<PitcherRecord> records, LeaderType category) =>
        First(SeasonLeaders.Sort(records.Where(line => SeasonLeaders.HasAny(category, line)), category, seasonMgr.myTeamID));

    public static List<BatterRecord> GetBatterSort(List<BatterRecord> records, LeaderType category) =>
        First(SeasonLeaders.Sort(records.Where(line => SeasonLeaders.HasAny(category, line)), category, seasonMgr.myTeamID));

    static List<PitcherRecord> First(List<PitcherRecord> sorted) => [.. sorted.Take(Places), .. Enumerable.Range(0, Math.Max(Places - sorted.Count, 0)).Select(static _ => new PitcherRecord())];
    static List<BatterRecord> First(List<BatterRecord> sorted) => [.. sorted.Take(Places), .. Enumerable.Range(0, Math.Max(Places - sorted.Count, 0)).Select(static _ => new BatterRecord())];
}
