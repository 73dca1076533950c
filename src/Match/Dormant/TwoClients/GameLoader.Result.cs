/*
 * Fills the data manager's game result from a loaded match state. ApplyMatchResult clears the
 * result, makes a scoreboard and one team record per side, and then lets SetLine copy team totals
 * from those records to the scoreboard, so the records have to exist first. BuildTeamRecord has
 * SetPlayerOrder turn the substitutions into order numbers on the players, makes player records in
 * that order, and then writes the loaded values into them.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Match;

// Takes over the result of a match that this client hasn't played.
public sealed partial class GameLoader
{
    /// <summary>
    /// Both bounds are inclusive: batting places run from 0 to 8 and starting pitchers from 0 to 4.
    /// </summary>
    const int LastInOrder = 8, LastStarter = 4;

    public bool ApplyMatchResult(DataManager dataMgr)
    {
        var result = dataMgr.gameResult;
        result.Clear();
        (result.finishInning, result.finishInningType) = (playInning, playInningType);

        var score = result.gameScore = new GameScoreboard();
        score.Reset(1, dataMgr.setInfo.endInning, dataMgr.setInfo.extendedInning);
        ApplyScore(score);
        result.awayTeamRecord = BuildTeamRecord(awayTeamInfo);
        result.homeTeamRecord = BuildTeamRecord(homeTeamInfo);
        SetLine(score.awayRecord, result.awayTeamRecord);
        SetLine(score.homeRecord, result.homeTeamRecord);

        (result.mvpPlayerTID, result.winPitcherTID, result.losePitcherTID, result.savePitcherTID) = (mvpPlayerID, winPitcherID, losePitcherID, savePitcherID);
        // If no situation was loaded, the result keeps what it had after Clear.
        if (gameSituation != null) result.gameSituation = gameSituation;
        return true;
    }

    /// <summary>
    /// Errors are kept apart for batters and pitchers, so a side with 1 batter error and 1 pitcher
    /// error shows 2.
    /// </summary>
    static void SetLine(BaseRecord line, TeamRecord team)
    {
        BatterRecord batters = team.GetTeamBatterRecord();
        line.SetHits(batters.HIT);
        line.SetBalls(batters.BSD);
        line.SetErrors(batters.GetRecord(BatterRecord.Type.BError) + team.GetTeamPitcherRecord().GetRecord(PitcherRecord.Type.PError));
    }

    static TeamRecord BuildTeamRecord(xTeamLoadInfo info)
    {
        var team = new TeamRecord(info.userID, info.teamTID, info.streakRecords != null);
        SetPlayerOrder(info);
        // Orders must follow each other without a gap, because the first one that isn't found ends
        // the slot. With a starter (1) and one substitute (2), the search for 3 fails and the next
        // slot begins.
        for (int slot = 0; slot <= LastInOrder; slot++)
            for (int order = 1; info.players.Find(p => p.batter_idx == slot && p.batter_order == order) is { } player; order++)
            {
                var record = team.MakeBatterRecord(player.uniqueID, player.cardTID, info.teamTID);
                record.SetGamePlay((byte)slot, (byte)order);
                record.SetBaseInfo((byte)player.batter_pos);
            }
        // Pitchers whose order is still 0 are passed over here. They get a record further down, if
        // there are loaded values for them.
        for (int order = 1; info.players.Find(p => p.pitcher_order == order) is { } player; order++)
        {
            var record = team.MakePitcherRecord(player.uniqueID, player.cardTID, info.teamTID);
            record.SetGamePlay((byte)order);
            record.SetBaseInfo((byte)(order == 1 ? PlayerPosition.SP : PlayerPosition.RP));
        }

        foreach (var entry in info.batterRecords)
        {
            if (team.FindBatterRecord(0, entry.cardTID) is { } record) record[entry.recordType] = entry.recordValue;
            else Missing("batter", entry.cardTID);
        }
        foreach (var entry in info.pitcherRecords)
        {
            var record = team.FindPitcherRecord(0, entry.cardTID);
            // A pitcher who was never replaced can still have order 0 and so no record. He gets
            // one now, as the first pitcher and as a starter.
            if (record == null && info.players.Find(p => p.cardTID == entry.cardTID) is { } player)
            {
                record = team.MakePitcherRecord(player.uniqueID, player.cardTID, info.teamTID);
                record.SetGamePlay(1);
                record.SetBaseInfo((byte)PlayerPosition.SP);
            }
            if (record != null) record[entry.recordType] = entry.recordValue;
            else Missing("pitcher", entry.cardTID);
        }
        // Without streak data the team has no streak records. Otherwise every player gets one
        // before the values are read, since the lookup below only finds existing records.
        if (info.streakRecords == null) return team;
        foreach (var player in info.players) team.MakeStreakRecord(player.uniqueID, player.cardTID, info.teamTID);
        foreach (var entry in info.streakRecords)
        {
            if (team.FindStreakRecord(0, entry.cardTID) is { } record) record.SetRecord((StreakRecord.Type)entry.recordType, entry.recordValue);
            else Missing("streak", entry.cardTID);
        }
        return team;

        static void Missing(string kind, int cardTID) => Log.Error($"[RECORD] {kind}.({cardTID}) find is failed!");
    }

    /// <summary>Finds out from the substitutions who played in a place first, second and so on.</summary>
    static void SetPlayerOrder(xTeamLoadInfo info)
    {
        // Starting batters count as the first in their place. Starting pitchers begin at 0 and
        // become 1 only when a change shows that they were replaced.
        foreach (var player in info.players)
        {
            if (player.batter_idx is >= 0 and <= LastInOrder) player.batter_order = 1;
            if (player.pitcher_idx is >= 0 and <= LastStarter) player.pitcher_order = 0;
        }
        // The list has to be in the order of play, because each newcomer gets the number of the
        // leaving player plus one: 1 for A, 2 for B who replaces A, 3 for C who replaces B.
        foreach (var change in info.changeDataList)
        {
            if (info.players.Find(p => p.cardTID == change.inCardTID) is not { } inPlayer || info.players.Find(p => p.cardTID == change.outCardTID) is not { } outPlayer) continue;
            // A leaving player without a batting order is taken for a pitcher. Raising his 0 to 1
            // here lets the check below give his successor 2.
            if (outPlayer.batter_order < 1)
            {
                if (outPlayer.pitcher_order == 0) outPlayer.pitcher_order = 1;
            }
            else if (inPlayer.batter_order == 0)
            {
                (inPlayer.batter_idx, inPlayer.batter_pos) = (outPlayer.batter_idx, outPlayer.batter_pos);
                inPlayer.batter_order = outPlayer.batter_order + 1;
            }
            // A newcomer who already has a pitching order keeps it, so a second change can't
            // renumber him.
            if (outPlayer.pitcher_order >= 1 && inPlayer.pitcher_order == 0)
            {
                (inPlayer.pitcher_idx, inPlayer.pitcher_pos) = (outPlayer.pitcher_idx, outPlayer.pitcher_pos);
                inPlayer.pitcher_order = outPlayer.pitcher_order + 1;
            }
        }
    }
}
