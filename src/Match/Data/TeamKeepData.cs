/*
 * Gathers what is kept of one user's team: records of batters and pitchers, streaks, pitcher
 * stamina and campaign missions. The lists start empty. Other classes can read them and change
 * their contents, but only this class can put another list in their place. The AddRecord overloads
 * are told apart by the type of record.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class TeamKeepData
{
    public TeamKeepData(int userID) { }
    public int userID { get; private set; }
    public List<xPlayerRecord> batterRecords { get; private set; } = [];
    public List<xPlayerRecord> pitcherRecords { get; private set; } = [];
    public List<xStreakRecord> streakRecords { get; private set; } = [];
    public List<xPlayerValue> pitcherStamina { get; private set; } = [];
    public List<xCampaignMission> campaignMissions { get; private set; } = [];
    public void Reset() { }
    public void AddRecord(int cardUID, int cardTID, BatterRecord.Type type, int value) { }
    public void AddRecord(int cardUID, int cardTID, PitcherRecord.Type type, int value) { }
    public void AddRecord(int cardTID, StreakRecord.Type type, StreakRecord.Value value) { }
    public void AddPitcherStamina(int cardTID, int value) { }
    public void AddCampaignMission(Campaign.QuestType type, int value) { }
}
