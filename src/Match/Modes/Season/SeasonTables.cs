/*
 * Serves the tables of the season mode: difficulties, clubs, goals, the teams of each difficulty,
 * trophy rewards and game schedules. Most lookups search rows already in memory, either one flat
 * list or the group that KeyOf assigned to a difficulty, and give null when nothing matches. The
 * schedule works differently: it is read on demand, and one difficulty is held at a time.
 * GetSchedule calls LoadSchedule, which takes the file name from the difficulty's row, so the
 * difficulty table has to be filled first.
 */
namespace Ballclub;

public sealed class SeasonDefineDifficultTBL : ListTable<SeasonDefineDifficultTBL, SeasonDefineDifficultData>
{
    /// <summary>
    /// Files lists SeasonSchedule_1 to SeasonSchedule_5 from this. LoadSchedule opens the name in a
    /// row's scheduleTBL instead, so a further schedule needs both a row and a higher number here.
    /// </summary>
    const int Schedules = 5;

    SeasonDefineDifficultTBL() { }

    /// <summary>Includes the files of the schedules. The game reads only the one that a season needs.</summary>
    public override IEnumerable<(string File, Type Row)> Files =>
        [.. base.Files, .. Enumerable.Range(1, Schedules).Select(static number => ($"SeasonSchedule_{number}", typeof(SeasonScheduleData)))];

    public override void Destroy()
    {
        base.Destroy();
        // The schedule was found through these rows, so it goes with them. Otherwise LoadSchedule
        // would still see its difficulty as current and return the old games.
        SeasonScheduleTBL.Inst.Destroy();
    }

    public static List<SeasonDefineDifficultData> GetList() => Inst.lstData;
    public static SeasonDefineDifficultData? GetData(int _difficult) => Inst.lstData.Find(row => row.difficult == _difficult);
}

/// <summary>The schedule of the difficulty that was requested last.</summary>
public sealed class SeasonScheduleTBL : Singleton<SeasonScheduleTBL>
{
    public sealed class Schedule
    {
        /// <summary>0 if no schedule has been read.</summary>
        public int currDiff;
        /// <summary>
        /// GetSchedule hands out this very list, and the next load refills it. A caller who keeps
        /// it sees its games change with the difficulty.
        /// </summary>
        public readonly List<SeasonScheduleData> lstData = [];
    }

    public readonly Schedule schedule = new();

    SeasonScheduleTBL() { }

    public void Destroy()
    {
        schedule.lstData.Clear();
        schedule.currDiff = 0;
    }

    public static bool LoadSchedule(int _difficult)
    {
        var schedule = Inst.schedule;
        if (_difficult == schedule.currDiff) return true;
        // Looked up before anything is cleared: an unknown difficulty leaves the held schedule
        // intact.
        if (SeasonDefineDifficultTBL.GetData(_difficult) is not { } difficulty) return false;
        // From here until the last row is read currDiff is 0, so after a failed opening the next
        // request for a difficulty tries again.
        Inst.Destroy();
        var reader = new TableReader();
        if (!reader.Open("TBL", difficulty.scheduleTBL)) return false;
        while (reader.ReadLine(out Cells cells))
        {
            var game = new SeasonScheduleData();
            game.Read(ref cells);
            schedule.lstData.Add(game);
        }
        reader.Close();
        schedule.currDiff = difficulty.difficult;
        return true;
    }

    public static List<SeasonScheduleData>? GetSchedule(int _difficult)
    {
        if (LoadSchedule(_difficult)) return Inst.schedule.lstData;
        Platform.Base.Log.Error($"[TBL] {Inst} : season({_difficult}) schedule load filed!");
        return null;
    }

    /// <summary>Returns a team's game in a round. If the team has no game then, returns its next one.</summary>
    public static SeasonScheduleData? GetScheduleByTeamID(int _difficult, int _teamID, int _roundNo)
    {
        SeasonScheduleData? next = null;
        foreach (var game in GetSchedule(_difficult) ?? [])
        {
            if (game.awayTeamID != _teamID && game.homeTeamID != _teamID) continue;
            if (game.roundNo == _roundNo) return game;
            // Keeps the first later game in file order, so the rows must be sorted by round. For a
            // team with games in rounds 3 and 5, round 4 gives the game of round 5, and round 6
            // gives null.
            if (game.roundNo > _roundNo) next ??= game;
        }
        return next;
    }

    /// <summary>
    /// Loads nothing itself: it counts in whichever schedule is held, and DefaultIfEmpty makes the
    /// result 0 rather than an exception when there is none.
    /// </summary>
    public static int GetMaxRound() => Inst.schedule.lstData.Select(static game => game.roundNo).DefaultIfEmpty().Max();

    public override string ToString() => $"SeasonScheduleTBL({schedule.currDiff}, {schedule.lstData.Count})";
}

public sealed class SeasonTeamCreateTBL : ListTable<SeasonTeamCreateTBL, SeasonTeamCreateData>
{
    SeasonTeamCreateTBL() { }

    public static List<SeasonTeamCreateData> GetList() => Inst.lstData;
    public static SeasonTeamCreateData? GetData(int _teamID) => Inst.lstData.Find(row => row.teamID == _teamID);
}

/// <summary>A table with several rows for each difficulty, in the order of the file.</summary>
public abstract class DifficultyTable<TTable, TRow> : GroupedTable<TTable, TRow>
    where TTable : DifficultyTable<TTable, TRow> where TRow : IRow, new()
{
    protected override string KeyWord => "RoundDifficultNo ";
}

public sealed class SeasonDifficultClearTBL : DifficultyTable<SeasonDifficultClearTBL, SeasonDifficultClearData>
{
    SeasonDifficultClearTBL() { }
    protected override int KeyOf(SeasonDifficultClearData row) => row.difficult;

    public static List<SeasonDifficultClearData>? GetListData(int _difficult) => Find(_difficult);
    public static SeasonDifficultClearData? GetData(int _difficult, int _step) => Find(_difficult)?.Find(row => row.step == _step);
}

public sealed class SeasonDifficultTeamTBL : DifficultyTable<SeasonDifficultTeamTBL, SeasonDifficultTeamData>
{
    SeasonDifficultTeamTBL() { }
    protected override int KeyOf(SeasonDifficultTeamData row) => row.difficult;

    public static SeasonDifficultTeamData? GetData(int _difficult, int _teamID) => GetData(Find(_difficult), _teamID);
    /// <summary>
    /// Takes a group that the caller already has, which may be null, and compares teamListID.
    /// </summary>
    public static SeasonDifficultTeamData? GetData(List<SeasonDifficultTeamData>? lstData, int _teamID) => lstData?.Find(row => row.teamListID == _teamID);

    public override string ToString() => nameof(SeasonDifficultTeamTBL);
}

public sealed partial class SeasonTrophyRewardTBL : DifficultyTable<SeasonTrophyRewardTBL, SeasonTrophyReward>
{
    SeasonTrophyRewardTBL() { }
    protected override string KeyWord => "SeasonTrophyRewardTBL ";
    protected override int KeyOf(SeasonTrophyReward row) => row.difficult;

    public static SeasonTrophyReward? GetData(int difficult, SeasonTrophyReward.TrophyType type) => Find(difficult)?.Find(row => row.type == type);
}
