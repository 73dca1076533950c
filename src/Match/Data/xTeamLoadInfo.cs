/*
 * Carries a team's state within a match: scores by inning, totals, whose turn it is to bat and
 * pitch, cards, records and changes of players. Only this class can set the total score.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class xTeamLoadInfo
{
    public int userID, teamTID;
    public List<xInningScore> inningScore = [];
    public int errorCount, hitCount, ballCount, runCount, batterIndex, pitcherIndex, pitchCount, holdCondition;
    public List<xPlayerData> players = [];
    public List<xPlayerRecord> batterRecords = [];
    public List<xPlayerRecord> pitcherRecords = [];
    /// <summary>
    /// Null until somebody sets it, as seasonRecords is, while the other lists start empty; check
    /// before use.
    /// </summary>
    public List<xStreakRecord>? streakRecords;
    public List<xChangeData> changeDatas = [];
    public List<IRecord>? seasonRecords;
    public int score { get; private set; }
    public void SetinningScore(int inning, int score) { }
    public void AddBatterRecord(int cardUID, int cardTID, int recordType, int value) { }
    public void AddPitcherRecord(int cardUID, int cardTID, int recordType, int value) { }
    public xPlayerRecord? FindBatterRecord(int cardTID, int recordType) => default!;
    public xPlayerRecord? FindPitcherRecord(int cardTID, int recordType) => default!;
    public BatterRecord GetTeamBatterRecord() => default!;
}
