/*
 * Initialize ties the recorder to a team and a scoreboard line and gives the team's players their
 * own recorders; it must come before the other calls. GameStart then reports the starters to
 * GameRecorder, and during play the Add methods raise the scoreboard line directly. RefreshRecords
 * instead rebuilds that line from the players' lines. GameEnd closes the players' statistics, and
 * GetTeamRecord hands out copies of them.
 */
using Ballclub.Vell;

namespace Ballclub.Match;

/// <summary>Keeps one team's players' statistics and its hits, errors and walks on the scoreboard.</summary>
public sealed class TeamRecorder
{
    /// <summary>
    /// Batter indexes count from 0, so 0 to 8 are the nine places of the batting order.
    /// </summary>
    const int LastOfBattingOrder = 8;

    public bool isUser { get; private set; }
    /// <summary>The owner; reports of changes carry it.</summary>
    public int userID { get; private set; }
    public int teamTID { get; private set; }
    /// <summary>Outs that the pitcher in line for a save needs to leave with a hold.</summary>
    public int holdCondition { get; private set; }
    /// <summary>The scoreboard's own line.</summary>
    public BaseRecord? record { get; private set; }
    public List<PlayerRecorder> playerRecorders { get; } = [];

    public bool Initialize(Team team, BaseRecord line)
    {
        (isUser, userID, teamTID) = (team.teamInfo.myTeam, team.teamInfo.userCode, team.teamInfo.teamTID);
        (record, holdCondition) = (line, 0);
        playerRecorders.Clear();
        // A card that both bats and pitches has one recorder.
        Add(team.batters);
        Add(team.pitchers);
        return true;

        void Add(Player?[] players)
        {
            // Only players without a recorder get one. A player who already has one is skipped and
            // doesn't enter playerRecorders, so players must come here without recorders from an
            // earlier match.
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
        // Only a recorder that was initialized enters the list, so the loops over it need no
        // further check. After a failure the caller gets null.
        playerRecorders.Add(recorder);
        return recorder;
    }

    public void GameStart(Team team)
    {
        // Batters with an index above 8 are on the bench and aren't reported as starters.
        foreach (var player in team.batters)
            if (player is { playerBase.batterIndex: <= LastOfBattingOrder and var slot })
                GameRecorder.OnStartPlayer(player, slot, order: 1, isBatter: true);
        // The starter is whoever stands at position P. GameEnd looks for the starting pitcher
        // under the same order, 1.
        GameRecorder.OnStartPlayer(team.GetDefender(PlayerPosition.P), lineup: 0, order: 1, isBatter: false);
    }

    public void GameEnd()
    {
        // The starter's points come before OnGameEnd closes the players' records. If nobody
        // pitched with order 1, this step does nothing.
        GetPitcherByOrder(1)?.OnStarterPoint();
        foreach (var player in playerRecorders) player.OnGameEnd();
    }

    // --- Who played when

    public PlayerRecorder? GetPitcherByOrder(int order)
    {
        foreach (var player in playerRecorders)
            if (player.pitcherRecord.isGamePlay && player.pitcherOrder == order) return player;
        return null;
    }

    /// <summary>That of the pitcher on the mound; 0 before anybody pitched.</summary>
    public int MaxPitcherOrder
    {
        get
        {
            int highest = 0;
            foreach (var player in playerRecorders) highest = Math.Max(highest, player.pitcherOrder);
            return highest;
        }
    }

    /// <summary>
    /// Several players can hold one place in the batting order during a match; order tells them
    /// apart, and starters have 1.
    /// </summary>
    public PlayerRecorder? GetBatterByOrder(int lineup, int order) =>
        playerRecorders.Find(player => player.batterRecord.isGamePlay && player.batterRecord.lineup == lineup && player.batterRecord.order == order);

    /// <summary>
    /// Gives 0 if no player's record has a higher order in this place.
    /// </summary>
    public int MaxBatterOrder(int lineup)
    {
        int highest = 0;
        foreach (var player in playerRecorders)
            if (player.batterRecord.lineup == lineup) highest = Math.Max(highest, player.batterRecord.order);
        return highest;
    }

    /// <summary>
    /// Goes by the card's unique number, while TeamInfo.FindPlayer goes by playerTID.
    /// </summary>
    public PlayerRecorder? FindPlayerRecorder(int uniqueID) => playerRecorders.Find(player => player.cardUID == uniqueID);

    // --- The scoreboard's line

    public void AddHits(int value) => record?.AddHits(value);
    public void AddError(int value) => record?.AddErrors(value);
    public void AddBaseOnBalls(int value) => record?.AddBalls(value);
    public void SetHoldCondition(int value) => holdCondition = value;

    /// <summary>From the players' lines, once they were restored.</summary>
    public void RefreshRecords()
    {
        if (record == null) return;
        // The sums below start from an empty line; without this, a second call would count each
        // hit again.
        record.Reset();
        foreach (var player in playerRecorders)
        {
            if (player.batterRecord is { isGamePlay: true } batter)
            {
                record.AddHits(batter.HIT);
                record.AddBalls(batter.BSD);
                record.AddErrors(batter.GetRecord(BatterRecord.Type.BError));
            }
            // Errors are kept apart for batting and pitching lines, so both are added: a player
            // with one BError and one PError adds 2 to the team.
            if (player.pitcherRecord is { isGamePlay: true } pitcher) record.AddErrors(pitcher.GetRecord(PitcherRecord.Type.PError));
        }
    }

    /// <summary>Copies of the lines of all who took part.</summary>
    public TeamRecord GetTeamRecord()
    {
        var team = new TeamRecord(userID, teamTID, isUser);
        foreach (var player in playerRecorders)
        {
            // Somebody who both batted and pitched gives one line to each list. The copies keep
            // later changes in the recorders out of the result.
            if (player.batterRecord.isGamePlay) team.InsertBatterRecord(player.batterRecord.Clone(), overlapCheck: false);
            if (player.pitcherRecord.isGamePlay) team.InsertPitcherRecord(player.pitcherRecord.Clone(), overlapCheck: false);
            if (player is { isGamePlay: true, streakRecord: { } streaks }) team.InsertStreakRecord(streaks.Clone(isLastValue: false), overlapCheck: false);
        }
        return team;
    }

    /// <summary>
    /// Clears the numbers but keeps the players' recorders in the list, while Destroy lets go of
    /// them.
    /// </summary>
    public void Reset()
    {
        record?.Reset();
        foreach (var player in playerRecorders) player.Reset();
    }

    /// <summary>
    /// Once record is null, the Add methods and RefreshRecords do nothing.
    /// </summary>
    public void Destroy()
    {
        (userID, teamTID, record) = (0, 0, null);
        foreach (var player in playerRecorders) player.Destroy();
        playerRecorders.Clear();
    }
}
