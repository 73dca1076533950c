/*
 * Gathers the settings a match is loaded with: mode, rules, ballpark, innings, recent records and
 * the data of both teams, to be handed to a DataManager. The lists and team data start as empty
 * objects, so they can be filled without creating them first.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class DataLoader
{
    public GameMode gameMode;
    public int gameNo, seasonNo;
    public Campaign.BallCountRule gameRule = default!;
    public GameLevel gameLevel = default!;
    public PlayStyle playStyle;
    public int stadiumTID, weatherTID, timeTID;
    public float temperature;
    public bool isWithDH = true;
    public bool isAllStar, isCalledGame;
    public int startInning = 1;
    public int endInning = 9;
    public int extendedInning = 12;
    public int maxInning, playSpeed, playTime, calledGameScoreGap, calledGameInning;
    public double startDate;
    public List<CastSkill> lstCastSkill = [];
    public xTeamLoadData awayTeamData = new();
    public xTeamLoadData homeTeamData = new();
    public List<xTeamRecentRecord> awayRecord = [];
    public List<xTeamRecentRecord> homeRecord = [];
    public bool ApplyMatchData(DataManager dataMgr) => default!;
}
