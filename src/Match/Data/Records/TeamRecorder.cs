using Ballclub.Vell;

namespace Ballclub.Match;

/// <summary>Keeps one team's players' statistics and its hits, errors and walks on the scoreboard.</summary>
public sealed partial class TeamRecorder : IPitchingStaff
{
    const int LastOfBattingOrder = 8;

    public bool isUser { get; private set; }
    /// <summary>The team's owner. Reports to the server contain this number.</summary>
    public int userID { get; private set; }
    public int teamTID { get; private set; }
    /// <summary>The outs that the pitcher in line for a save must have to leave with a hold.</summary>
    public int holdCondition { get; private set; }
    int IPitchingStaff.HoldCondition { get => holdCondition; set => holdCondition = value; }
    /// <summary>The team's line on the scoreboard: the same object, not a copy.</summary>
    public BaseRecord? record { get; private set; }
    public int Runs => record?.runs ?? 0;
    public List<PlayerRecorder> playerRecorders { get; } = [];
    /// <summary>Indexes in <see cref="playerRecorders"/> of everybody who has pitched, the current pitcher last.</summary>
    public List<int> Staff { get; } = [];

    public bool Initialize(Team team, BaseRecord line)
    {
        (isUser, userID, teamTID) = (team.teamInfo.myTeam, team.teamInfo.userCode, team.teamInfo.teamTID);
        (record, holdCondition) = (line, 0);
        playerRecorders.Clear();
        Staff.Clear();
        // A card that both bats and pitches has one recorder.
        Add(team.batters);
        Add(team.pitchers);
        return true;

        void Add(Player?[] players)
        {
            foreach (var player in players)
                if (player is { recorder: null }) player.recorder = NewPlayerRecorder(player.playerBase, isUser);
        }
    }

    public PlayerRecorder? NewPlayerRecorder(PlayerBase card, bool isUser)
    {
        var recorder = new PlayerRecorder();
        if (!recorder.Initialize(this, card, isUser))
        {
            Log.Error(null, "[RECORD] PlayerRecorder initalize failed! > no.{0} name.{1}", card.uniqueID, card.name);
            return null;
        }
        playerRecorders.Add(recorder);
        return recorder;
    }

    public void GameStart(Team team)
    {
        foreach (var player in team.batters)
            if (player is { playerBase.batterIndex: <= LastOfBattingOrder and var slot })
                GameRecorder.OnStartPlayer(player, slot, order: 1, isBatter: true);
        GameRecorder.OnStartPlayer(team.GetDefender(PlayerPosition.P), lineup: 0, order: 1, isBatter: false);
    }

    public void GameEnd()
    {
        if (Staff.Count == 1) playerRecorders[Staff[0]].NoteNoHitter();
        foreach (var player in playerRecorders) player.OnGameEnd();
    }

    // --- Who played when

    /// <summary>1 is the starter.</summary>
    public PlayerRecorder? GetPitcherByOrder(int order) => order >= 1 && order <= Staff.Count ? playerRecorders[Staff[order - 1]] : null;

    public void OnPitcherIn(PlayerRecorder pitcher, int order)
    {
        if (order <= Staff.Count) Staff.RemoveRange(order - 1, Staff.Count - order + 1);
        Staff.Add(playerRecorders.IndexOf(pitcher));
    }

    /// <summary>Returns the index in <see cref="playerRecorders"/>, or -1 if the team doesn't have this card.</summary>
    public int PlaceOf(int cardTID) => cardTID > 0 ? playerRecorders.FindIndex(player => player.cardTID == cardTID) : -1;

    public int Of(int place, PitcherRecord.Type type) => playerRecorders[place].GetRecord(type);

    public void Count(int place, PitcherRecord.Type type, int by = 1)
    {
        var player = playerRecorders[place];
        if (by > 0) player.AddRecord(type, by);
        else player.SetRecord(type, player.GetRecord(type) + by, isSend: true);
    }

    public PlayerRecorder? GetBatterByOrder(int lineup, int order) =>
        playerRecorders.Find(player => player.batterRecord.isGamePlay && player.batterRecord.lineup == lineup && player.batterRecord.order == order);

    // --- The scoreboard's line

    public void AddHits(int value) => record?.AddHits(value);
    public void AddError(int value) => record?.AddErrors(value);
    public void AddBaseOnBalls(int value) => record?.AddBalls(value);
    public void SetHoldCondition(int value) => holdCondition = value;

    /// <summary>Calculates the team's hits, errors and walks from its players' statistics after these were restored.</summary>
    public void RefreshRecords()
    {
        if (record == null) return;
        record.Reset();
        foreach (var player in playerRecorders)
        {
            if (player.batterRecord is { isGamePlay: true } batter)
            {
                record.AddHits(batter.HIT);
                record.AddBalls(batter.BSD);
                record.AddErrors(batter.GetRecord(BatterRecord.Type.BError));
            }
            if (player.pitcherRecord is { isGamePlay: true } pitcher) record.AddErrors(pitcher.GetRecord(PitcherRecord.Type.PError));
        }
    }

    /// <summary>Returns copies of the statistics of everybody who played.</summary>
    public TeamRecord GetTeamRecord()
    {
        var team = new TeamRecord(userID, teamTID, isUser);
        foreach (var player in playerRecorders)
        {
            if (player.batterRecord.isGamePlay) team.InsertBatterRecord(player.batterRecord.Clone(), overlapCheck: false);
            if (player.pitcherRecord.isGamePlay) team.InsertPitcherRecord(player.pitcherRecord.Clone(), overlapCheck: false);
            if (player is { isGamePlay: true, streakRecord: { } streaks }) team.InsertStreakRecord(streaks.Clone(isLastValue: false), overlapCheck: false);
        }
        return team;
    }

    public void Reset()
    {
        record?.Reset();
        foreach (var player in playerRecorders) player.Reset();
    }

    public void Destroy()
    {
        (userID, teamTID, record) = (0, 0, null);
        foreach (var player in playerRecorders) player.Destroy();
        playerRecorders.Clear();
        Staff.Clear();
    }
}
