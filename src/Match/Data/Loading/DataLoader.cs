using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>A match as its server describes it. Creates both teams from this description.</summary>
public sealed class DataLoader
{
    public GameMode gameMode;
    public int gameNo, seasonNo;
    public Campaign.BallCountRule gameRule;
    public GameLevel gameLevel = SetInfo.DefaultLevel;
    public PlayStyle playStyle;
    public int stadiumTID, weatherTID, timeTID;
    public float temperature;
    public bool isWithDH = true;
    public bool isAllStar, isCalledGame;
    public int startInning = 1;
    public int endInning = MatchLength.Innings;
    public int extendedInning = MatchLength.WithExtraInnings;
    public int maxInning, playSpeed, playTime, calledGameScoreGap, calledGameInning;
    public double startDate;
    public List<CastSkill> lstCastSkill = [];
    public xTeamLoadData awayTeamData = new();
    public xTeamLoadData homeTeamData = new();
    public List<xTeamRecentRecord> awayRecord = [];
    public List<xTeamRecentRecord> homeRecord = [];

    /// <summary>
    /// Creates a whole match between two of the computer's clubs, in which the computer plays both sides. Each club is given
    /// by its number in the table of the computer's teams. They play in the home club's ballpark, unless another one is
    /// given. Returns null if a club can't be created.
    /// </summary>
    public static DataManager? BetweenClubs(int awayTeamID, int homeTeamID, int stadiumTID = 0, int weatherTID = 1)
    {
        return xTeamLoadData.FromTables(awayTeamID, Starter()) is { } away && xTeamLoadData.FromTables(homeTeamID, Starter()) is { } home ? Between(away, home, stadiumTID, weatherTID) : null;

        static int Starter() => Chance.Match.Range(0, LineupRules.Rotation);
    }

    /// <summary>Creates such a match between two teams that exist already.</summary>
    public static DataManager? Between(xTeamLoadData away, xTeamLoadData home, int stadiumTID = 0, int weatherTID = 1)
    {
        // The match tells both sides apart by the numbers of their owners. These must differ even if a club plays against itself.
        if (home.userID == away.userID) home.userID = -home.userID;
        var loader = new DataLoader
        {
            gameMode = GameMode.Editor,
            stadiumTID = stadiumTID > 0 ? stadiumTID : Manage.Utility.GetStadiumTIDFromTeamTID(home.teamGroupTID),
            weatherTID = weatherTID,
            timeTID = 1,
            awayTeamData = away,
            homeTeamData = home,
        };
        var match = new DataManager();
        if (!loader.ApplyMatchData(match)) return null;
        match.ApplyGameLoader(new GameLoader { playInning = 1 });
        match.SetModule(PlayModuleType.SingleView);
        return match;
    }

    /// <summary>Sets up the match from this description. Returns false if a team can't be created: the match can't be played then.</summary>
    public bool ApplyMatchData(DataManager dataMgr)
    {
        dataMgr.Initialize();
        var set = dataMgr.setInfo;
        (set.gameNo, set.seasonNo) = (gameNo, seasonNo);
        (set.gameRule, set.gameLevel, set.playStyle) = (gameRule, gameLevel, playStyle);
        (set.stadiumTID, set.weatherTID, set.timeTID, set.temperature) = (stadiumTID, weatherTID, timeTID, temperature);
        (set.isWithDH, set.startInning, set.endInning, set.extendedInning) = (isWithDH, startInning, endInning, extendedInning);
        set.playTime = playTime;
        set.SetStart(startDate);
        ApplyRecord(dataMgr, awayRecord, isAway: true);
        ApplyRecord(dataMgr, homeRecord, isAway: false);
        dataMgr.SetCastSkill(lstCastSkill);

        bool isAway = ApplyTeamData(dataMgr, awayTeamData, FieldType.Away);
        if (!isAway) Log.Error($"[LOADER] Away team({awayTeamData.userID}) loading failed!");
        bool isHome = ApplyTeamData(dataMgr, homeTeamData, FieldType.Home);
        if (!isHome) Log.Error($"[LOADER] Home team({homeTeamData.userID}) loading failed!");
        if (!isAway || !isHome) return false;

        ApplyPlayersTendency(dataMgr);
        Log.Info($"[LOADER] Match({gameNo}) data loading success!");
        return true;
    }

    static void ApplyRecord(DataManager dataMgr, List<xTeamRecentRecord> records, bool isAway)
    {
        records.Sort(xTeamRecentRecord.CompareByDate);
        foreach (var game in records)
            dataMgr.SetRecentRecords(isAway, new DataManager.RecentRecordData
            {
                awayTeamTID = game.awayTeamTID, homeTeamTID = game.homeTeamTID,
                awayScore = game.awayScore, homeScore = game.homeScore, state = game.state,
            });
    }

    static bool ApplyTeamData(DataManager dataMgr, xTeamLoadData data, FieldType side)
    {
        if (Manage.Utility.GetTeamListData(data.teamGroupTID) is not { } team || TeamGroupTBL.GetData(team.teamGroupTID) is not { } group)
        {
            Log.Error($"[LOADER] team({data.teamGroupTID}) table find failed!");
            return false;
        }
        int uniformTID = data.teamUniformTID != 0 ? data.teamUniformTID : team.teamUniform;
        var uniform = UniformListTBL.GetData(uniformTID) ?? UniformListTBL.GetData(team.teamUniform);
        var info = new TeamInfo
        {
            myTeam = data.isUserTeam,
            userCode = data.userID,
            teamName = data.teamName.Length > 0 ? data.teamName : Manage.Utility.GetString(group.teamNameFullNo),
            fieldType = side,
            teamTID = data.teamGroupTID,
            teamGroupTID = group.teamGroupNo,
            players = [.. data.players.Select(static player => player.BuildPlayer())],
            starter = data.pitcherIndex,
            teamUniformTID = uniformTID,
            awayUniformTID = data.awayUniformTID > 0 ? data.awayUniformTID : uniform?.awayTID ?? 0,
            homeUniformTID = data.homeUniformTID > 0 ? data.homeUniformTID : uniform?.homeTID ?? 0,
            badgeTID = data.badgeTID,
            countryCode = data.countryCode,
            profileID = data.profileID,
            lstTeamBuff = BuildTeamBuff(data.lstBuffTID),
            rosterNo = data.rosterNo,
        };
        info.ApplyStat();
        if (info.startPitcher == null)
        {
            Log.Error($"[LOADER] {side} team({data.teamGroupTID}) starter({info.starter}) isn't exists!");
            return false;
        }
        dataMgr.teamMgr.AddTeam(info);
        Log.Info($"[LOADER] Team build success! : {dataMgr.gameMode}, {side}, {info.teamTID}, {info.userCode}");
        return true;
    }

    /// <summary>A number below 0 means that the slot is closed.</summary>
    static List<Roster.TeamBuffSlotInfo> BuildTeamBuff(List<int> buffTIDs)
    {
        var slots = new List<Roster.TeamBuffSlotInfo>(buffTIDs.Count);
        foreach (int buffTID in buffTIDs)
        {
            var slot = new Roster.TeamBuffSlotInfo(slots.Count);
            slot.SetTeamBuff(buffTID);
            slot.SetTeamBuffOpen(buffTID >= 0);
            slots.Add(slot);
        }
        return slots;
    }

    /// <summary>Applies the tendency trees. Some of their nodes only work against a certain club, so both teams must exist.</summary>
    void ApplyPlayersTendency(DataManager dataMgr)
    {
        TeamInfo away = dataMgr.teamMgr.awayTeam!, home = dataMgr.teamMgr.homeTeam!;
        Apply(awayTeamData, away, home.teamGroupTID);
        Apply(homeTeamData, home, away.teamGroupTID);

        void Apply(xTeamLoadData data, TeamInfo team, int opponent)
        {
            foreach (var player in data.players)
            {
                if (team.FindPlayer(player.cardTID) is not { } card) continue;
                foreach (var node in player.lstTendency) card.SetTendencyNodeBase(node.nodeNo, node.nodeLevel, gameMode, opponent);
            }
        }
    }
}
