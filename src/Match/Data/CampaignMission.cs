/*
 * Tracks how far the player's team has come with the goals of a stage. Initialize copies goals and
 * time limit from the stage, OnStartTimer starts the clock, and Refresh then brings the values up
 * to date from the game info and the team records. IsSatisfy and IsEnd are separate questions: the
 * first looks only at the goals, the second only at the clock.
 */
using Ballclub.Campaign;
using Ballclub.UnitEnum;

namespace Ballclub.Match;

/// <summary>The goals and the time limit of a campaign stage. Other matches have an empty one.</summary>
public sealed class CampaignMission(GameManager gameMgr)
{
    public sealed class Mission(QuestData? data, int targetValue)
    {
        public QuestData? data { get; } = data;
        public int targetValue { get; } = targetValue;
        public int value { get; private set; }
        public QuestType type => data?.type ?? QuestType.None;
        public QuestOperationType operType => data?.operationType ?? QuestOperationType.None;

        public void SetValue(int value) => this.value = value;
        public void AddValue(int added) => value += added;

        /// <summary>
        /// A value starts at 0, so an OrUnder goal with target 3 holds from the start and is lost
        /// once the value reaches 4. Without quest data the operation is None, which is never
        /// satisfied.
        /// </summary>
        public bool IsSatisfy() => operType switch
        {
            QuestOperationType.OrAbove => value >= targetValue,
            QuestOperationType.OrUnder => value <= targetValue,
            _ => false,
        };
    }

    public ExpireTimer timer;
    public List<Mission> lstMission { get; } = [];
    public int timerSec { get; private set; }
    public bool isTimerMode => timerSec > 0;

    public void Initialize(CampaignInfo? info)
    {
        // Without stage or goal data, nothing changes here. Goals are appended to the list, so
        // call Reset before using the object for another stage.
        if (info?.stageData is not { } stage || info.defineData is not { } goals) return;
        // Targets go by position: the first goal gets val1, the second val2, and further ones 0.
        for (int i = 0; i < goals.lstQuests.Count; i++) Add(goals.lstQuests[i], i switch { 0 => stage.val1, 1 => stage.val2, _ => 0 });
        timerSec = info.expireSec;
    }

    public void Add(QuestData? quest, int target) => lstMission.Add(new Mission(quest, target));

    public void Reset()
    {
        // The timer itself isn't touched, but with timerSec at 0 it can no longer count as
        // expired.
        lstMission.Clear();
        timerSec = 0;
    }

    public Mission? Find(QuestType type) => lstMission.Find(mission => mission.type == type);

    public void OnStartTimer()
    {
        if (isTimerMode) timer.Active(timerSec);
    }

    /// <summary>
    /// Updates the values of all goals and hands them to the <see cref="GameKeeper"/>, which reports them to the server.
    /// Called after each turn.
    /// </summary>
    public void Refresh()
    {
        // Some goals count events of the latest turn, so a second call for the same turn would
        // count them twice.
        if (lstMission.Count == 0) return;
        // If the home team isn't the player's, the away team is taken as the player's.
        bool isHome = gameMgr.homeTeam.isMyTeam;
        var (batting, pitching) = (GetTeamBatterRecord(isHome), GetTeamPitcherRecord(isHome));
        foreach (var mission in lstMission)
        {
            Refresh(mission, isHome, batting, pitching);
            gameMgr.gameKeeper?.AddCampaignMission(mission.type, mission.value);
        }
    }

    void Refresh(Mission mission, bool isHome, BatterRecord batting, PitcherRecord pitching)
    {
        var info = gameMgr.gameInfo;
        var (mine, others) = isHome ? (info.homeScore, info.awayScore) : (info.awayScore, info.homeScore);
        bool isStrike = info.hitResult is HitResult.Strike or HitResult.StrikeOut;
        switch (mission.type)
        {
            case QuestType.Win:
                // A draw or a loss leaves the value at 0.
                if (info.IsGameEnd() && mine > others) mission.SetValue(1);
                break;
            case QuestType.GetScore: mission.SetValue(mine); break;
            case QuestType.SubScore: mission.SetValue(others); break;
            // Only the size of the gap matters: 2 to 5 gives 3, as does 5 to 2.
            case QuestType.DifferenceScore: mission.SetValue(Math.Abs(mine - others)); break;
            case QuestType.Batting: Count(gameMgr.attackTeam.isMyTeam && info.isHit); break;
            case QuestType.Hit: Take(PlayerRecord.B_HIT, batting); break;
            case QuestType.Hit_1Base: Take(PlayerRecord.B_Hit1, batting); break;
            case QuestType.Hit_2Base: Take(PlayerRecord.B_Hit2, batting); break;
            case QuestType.Hit_3Base: Take(PlayerRecord.B_Hit3, batting); break;
            case QuestType.Homerun: Take(PlayerRecord.B_Homerun, batting); break;
            case QuestType.Steal: Take(PlayerRecord.B_StealSuccess, batting); break;
            case QuestType.Bunt:
                // && binds tighter than ||, so only bunt_out needs a hit to count.
                Count(info.swingType is batter_swing.bunt_swing or batter_swing.bunt_foul || info.swingType == batter_swing.bunt_out && info.isHit);
                break;
            case QuestType.PerfectPitching: Count(info.pitchRelease == PitchRelease.Perfect); break;
            case QuestType.Strike: Count(isStrike); break;
            case QuestType.MissHit: Count(gameMgr.defenseTeam.isMyTeam && info.isSwing && isStrike); break;
            case QuestType.StrikeOut: Take(PlayerRecord.P_PStrikeOut, pitching); break;
        }

        void Count(bool happened) => mission.AddValue(happened ? 1 : 0);
        // Replaces the value with the team's total from the record, so repeating it does no harm,
        // unlike Count.
        void Take(PlayerRecord figure, IRecord record) => mission.SetValue((int)Manage.Record.Utility.GetRecordValue(figure, record));
    }

    TeamRecord Team(bool isHome) => (isHome ? gameMgr.gameRecorder.homeTeam : gameMgr.gameRecorder.awayTeam).GetTeamRecord();
    public BatterRecord GetTeamBatterRecord(bool isHome) => Team(isHome).GetTeamBatterRecord();
    public PitcherRecord GetTeamPitcherRecord(bool isHome) => Team(isHome).GetTeamPitcherRecord();

    /// <summary>
    /// Reaching the goals doesn't end the match here; without a time limit this stays false.
    /// </summary>
    public bool IsEnd() => IsTimerExpire();
    public bool IsTimerExpire() => isTimerMode && timer.isExpire;
    /// <summary>
    /// True for an empty list, so a match without goals counts as satisfied.
    /// </summary>
    public bool IsSatisfy() => lstMission.TrueForAll(static mission => mission.IsSatisfy());
}
