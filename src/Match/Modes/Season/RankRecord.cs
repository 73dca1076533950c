namespace Ballclub.Season;

/// <summary>The lines of all players of the season's clubs.</summary>
public sealed partial class RankRecord
{
    public List<TeamRecord> teamRankRecord { get; } = [];

    public void Initialize()
    {
        foreach (var row in SeasonTeamCreateTBL.GetList()) Add(row.teamID);
    }

    /// <summary>A club begins anew.</summary>
    public void Add(int _teamID)
    {
        teamRankRecord.RemoveAll(team => team.teamTID == _teamID);
        teamRankRecord.Add(new TeamRecord(_teamID, _teamID, isUser: false));
    }

    public void Clear() => teamRankRecord.Clear();

    public TeamRecord? FindByTeamID(int _teamID) => teamRankRecord.Find(team => team.teamTID == _teamID);
    public PitcherRecord? FindByPitcher(int _teamID, int _cardTID) => FindByTeamID(_teamID)?.FindPitcherRecord(0, _cardTID);
    public BatterRecord? FindByBatter(int _teamID, int _cardTID) => FindByTeamID(_teamID)?.FindBatterRecord(0, _cardTID);

    /// <param name="isRequireRec">Only who has played enough for a title.</param>
    public List<PitcherRecord> GetAllPitcherList(bool isRequireRec) => [.. teamRankRecord.SelectMany(team => isRequireRec ? team.getRequiredPitcherRecList : team.pitcherRecords)];
    public List<BatterRecord> GetAllBatterList(bool isRequireRec) => [.. teamRankRecord.SelectMany(team => isRequireRec ? team.getRequiredBatterRecList : team.batterRecords)];

    /// <summary>A whole line, in place of the one before it.</summary>
    public void RefreshRecord(IRecord record)
    {
        if (record is PitcherRecord pitcher) FindByTeamID(record.teamTID)?.InsertPitcherRecord(pitcher, overlapCheck: true);
        else if (record is BatterRecord batter) FindByTeamID(record.teamTID)?.InsertBatterRecord(batter, overlapCheck: true);
    }

    /// <summary>What a game has added to a line.</summary>
    public void RefreshRecord(int _teamID, int _cardTID, int index, int value, bool isPitcher)
    {
        if (FindByTeamID(_teamID) is not { } team) return;
        if (isPitcher) (team.FindPitcherRecord(0, _cardTID) ?? team.MakePitcherRecord(0, _cardTID, _teamID))[index] += value;
        else (team.FindBatterRecord(0, _cardTID) ?? team.MakeBatterRecord(0, _cardTID, _teamID))[index] += value;
    }

    /// <summary>Batters first.</summary>
    public List<IRecord> GetRecord(int _teamID) => FindByTeamID(_teamID) is { } team ? [.. team.batterRecords, .. team.pitcherRecords] : [];
}

/// <summary>The five best of a category, as the leader boards show them.</summary>
public static class Utility
{
    const int Places = 5;

    public static SeasonManager seasonMgr => SeasonManager.Inst;

    /// <summary>Always five; places that nobody takes have an empty line.</summary>
    public static List<PitcherRecord> GetPitcherSort(List<PitcherRecord> records, LeaderType category) => First(SeasonLeaders.Sort(records, category, seasonMgr.myTeamID));
    public static List<BatterRecord> GetBatterSort(List<BatterRecord> records, LeaderType category) => First(SeasonLeaders.Sort(records, category, seasonMgr.myTeamID));

    static List<PitcherRecord> First(List<PitcherRecord> sorted) => [.. sorted.Take(Places), .. Enumerable.Range(0, Math.Max(Places - sorted.Count, 0)).Select(static _ => new PitcherRecord())];
    static List<BatterRecord> First(List<BatterRecord> sorted) => [.. sorted.Take(Places), .. Enumerable.Range(0, Math.Max(Places - sorted.Count, 0)).Select(static _ => new BatterRecord())];
}
