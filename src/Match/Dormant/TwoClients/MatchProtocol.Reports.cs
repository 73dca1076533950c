/*
 * Builds and reads the messages with which a game mode reports a running match to its server. Full
 * reports go through Report, which hands a writing callback to MatchLink and resets the GameKeeper
 * once the report has been accepted. The small static methods write or read parts that several
 * messages share, so writer and reader must keep the same order. A change of half-inning is a
 * question to the server, and its answer ends the pause. If MatchLink has no handler, the sending
 * methods return Failed.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub.Match;

// Reports about the running match that a game mode can send to its game server. The mode chooses the numbers of these
// messages; none does so yet.
public sealed partial class MatchProtocol
{
    /// <summary>
    /// The highlight report writes this many innings for either side, however many were played, so
    /// its score block has a fixed 24 numbers.
    /// </summary>
    const int Innings = 12;
    /// <summary>The result if the answer arrives after the match has ended.</summary>
    const int MatchIsGone = 1001;

    // --- Parts of several messages, each with its reader

    public static void OnPack_MATCH_PLAYER_RECORD(BodyWriter to, List<xPlayerRecord> records) =>
        to.SerializeList(records, static (to, record) => new RecordEntry(record.cardTID, (byte)record.recordType, (byte)record.recordValue).Write(to));

    /// <summary>
    /// The message holds card, type and value; the first argument of the record isn't sent and is
    /// set to 0.
    /// </summary>
    public static List<xPlayerRecord> OnRead_E_MATCH_PLAYER_RECORD(PacketRead reader) => reader.ReadList(static body =>
    {
        var entry = RecordEntry.Read(body);
        return new xPlayerRecord(0, entry.Card, entry.Type, entry.Value);
    });

    public static void OnPack_MATCH_PLAYER_STREAK_RECORD(BodyWriter to, List<xStreakRecord> records) => to.SerializeList(records, static (to, record) =>
    {
        // The reader below takes the same order: card, type, ongoing, maximum.
        to.Serialize(record.cardTID);
        to.Serialize((byte)record.recordType);
        to.Serialize(record.recordValue.ongoing);
        to.Serialize(record.recordValue.maximum);
    });

    public static List<xStreakRecord> OnRead_E_MATCH_PLAYER_STREAK_RECORD(PacketRead reader) =>
        reader.ReadList(static body => new xStreakRecord(body.ReadInt32(), body.ReadByte(), new StreakRecord.Value(body.ReadUInt16(), body.ReadUInt16())));

    public static void OnPack_USER_PLAYPATTERN(BodyWriter to, UserPlayPattern? pattern)
    {
        // A missing pattern is written as two empty lists, so the message keeps its form.
        to.SerializeList(pattern?.locationHotCold ?? [], static (to, zones) =>
        {
            to.Serialize(zones.isPitcher);
            to.Serialize(zones.isLeft);
            for (int i = 0; i < UserPlayPattern.LocationHotCold.Zones; i++)
            {
                // Total and count alternate zone by zone, and ReadPattern expects them in such
                // pairs.
                to.Serialize((short)zones.total[i]);
                to.Serialize((short)zones.count[i]);
            }
        });
        // Numbers the entries by their place in the list: three entries get 0, 1 and 2. The reader
        // uses this number as an index.
        byte number = 0;
        to.SerializeList(pattern?.directionHitBall ?? [], (to, balls) =>
        {
            to.Serialize(number++);
            foreach (int side in balls.direction) to.Serialize((short)side);
        });
    }

    public static UserPlayPattern OnRead_A_MATCH_PLAYPATTERN(PacketRead reader) => ReadPattern(reader, static body => body.ReadInt16());
    /// <summary>The same with 32-bit numbers instead of 16-bit ones.</summary>
    public static UserPlayPattern OnRead_USER_PLAYPATTERN(PacketRead reader) => ReadPattern(reader, static body => body.ReadInt32());

    /// <summary>
    /// Both public readers share this layout; the delegate only decides how wide the numbers are.
    /// Counts, flags and entry numbers have the same size in both.
    /// </summary>
    static UserPlayPattern ReadPattern(PacketRead reader, Func<PacketRead, int> number)
    {
        var pattern = new UserPlayPattern();
        for (int left = reader.ReadByte(); left > 0; left--)
        {
            bool isPitcher = reader.ReadBoolean(), isLeft = reader.ReadBoolean();
            int[] totals = new int[UserPlayPattern.LocationHotCold.Zones], counts = new int[totals.Length];
            for (int i = 0; i < totals.Length; i++) (totals[i], counts[i]) = (number(reader), number(reader));
            pattern.SetHotColdCount(isPitcher, isLeft, totals, counts);
        }
        for (int left = reader.ReadByte(); left > 0; left--)
        {
            // The byte chooses the entry to fill, so entries may come in any order, but the number
            // must lie within the list. Entries that aren't sent stay as the new pattern made
            // them.
            int[] balls = pattern.directionHitBall[reader.ReadByte()].direction;
            for (int i = 0; i < balls.Length; i++) balls[i] = number(reader);
        }
        return pattern;
    }

    static void OnPack_MATCH_SITUATION(BodyWriter to, GameKeeper keeper)
    {
        // The loop below uses the same cast as this count, so the announced number always matches
        // what is written. With 260 situations, both are 4.
        to.Serialize((byte)keeper.situationCount);
        for (int i = 0; i < (byte)keeper.situationCount; i++) Write(to, keeper.GetSituation(i)!, 0);
    }

    public static void OnRead_E_MATCH_GAME_SITUATION(PacketRead reader, GameSituation log)
    {
        // The whole list is read before the first situation is added, and the log is sorted once
        // at the end.
        foreach (var situation in reader.ReadList(static body => ReadSituation(body, body.ReadInt32()))) log.Happened(situation);
        log.Sort();
    }

    /// <summary>
    /// Empty places among the pitchers are filtered out first, so they take no entry in the list.
    /// </summary>
    static void OnPack_MATCH_PLAYER_STAMINA(BodyWriter to, Team team) => to.SerializeList(Array.FindAll(team.pitchers, static pitcher => pitcher != null), static (to, pitcher) =>
    {
        to.Serialize(pitcher!.cardTID);
        // The used stamina goes out twice, as a whole number and as hundredths: 63 becomes 63 and
        // 6300. The short limits the second form to about 327.
        to.Serialize((byte)pitcher.useStamina);
        to.Serialize((short)(pitcher.useStamina * 100));
    });

    static void PackRunners(BodyWriter to, GameKeeper keeper)
    {
        // Runners go from first to third base, followed by the winning, losing and saving pitcher.
        foreach (var runner in (ReadOnlySpan<xRunnerData>)[keeper.runner_01Base, keeper.runner_02Base, keeper.runner_03Base]) new BaseRunner(runner.cardTID, runner.pitcherTID).Write(to);
        foreach (int pitcher in (ReadOnlySpan<int>)[keeper.winPitcherID, keeper.losePitcherID, keeper.savePitcherID]) to.Serialize(pitcher);
    }

    static void PackInning(BodyWriter to, GameKeeper keeper)
    {
        to.Serialize((byte)keeper.playInning);
        to.Serialize((byte)keeper.playInningType);
        to.Serialize((short)keeper.playInningScore);
    }

    static void PackRecords(BodyWriter to, GameKeeper keeper)
    {
        // The block groups by kind: pitchers of both sides, then batters of both sides, away
        // first. Recv_E_MATCH_INFO reads in another order, home first and team by team, so the two
        // can't share a reader.
        to.Serialize((short)0);
        OnPack_MATCH_PLAYER_RECORD(to, keeper.awayTeamData.pitcherRecords);
        OnPack_MATCH_PLAYER_RECORD(to, keeper.homeTeamData.pitcherRecords);
        OnPack_MATCH_PLAYER_RECORD(to, keeper.awayTeamData.batterRecords);
        OnPack_MATCH_PLAYER_RECORD(to, keeper.homeTeamData.batterRecords);
        // Streaks are sent for the user's own team alone.
        OnPack_MATCH_PLAYER_STREAK_RECORD(to, keeper.userTeamData.streakRecords);
    }

    void PackState(BodyWriter to, GameKeeper keeper)
    {
        // Both full reports end with this part. Most of it comes from the keeper, but stamina is
        // taken from the live teams.
        foreach (int count in (ReadOnlySpan<int>)[keeper.outCount, keeper.strikeCount, keeper.ballCount]) to.Serialize((byte)count);
        PackRunners(to, keeper);
        OnPack_USER_PLAYPATTERN(to, keeper.userPlayPattern);
        OnPack_MATCH_SITUATION(to, keeper);
        OnPack_MATCH_PLAYER_STAMINA(to, gameMgr.awayTeam);
        OnPack_MATCH_PLAYER_STAMINA(to, gameMgr.homeTeam);
    }

    // --- Reports

    public Net.Result OnSend_N_INGAME_TURNEND(PROTOCOL_TYPE id) => Report(id, (to, keeper) =>
    {
        PackInning(to, keeper);
        PackRecords(to, keeper);
        to.Serialize(keeper.pitchCount);
        to.Serialize((byte)keeper.batterIndex);
        PackState(to, keeper);
    });

    public Net.Result OnSend_N_INGAME_HIGHLIGHT_SKIPPED(PROTOCOL_TYPE id) => Report(id, (to, keeper) =>
    {
        // All away innings come first, then all home innings, counted from 1.
        foreach (bool isAway in (ReadOnlySpan<bool>)[true, false])
            for (int inning = 1; inning <= Innings; inning++) to.Serialize((short)gameInfo.gameScore.GetInningScore(inning, isAway));
        PackRecords(to, keeper);
        PackInning(to, keeper);
        // A side without a pitcher reports 0 pitches.
        to.Serialize(gameMgr.awayTeam.pitcher?.pitchCount ?? 0);
        to.Serialize(gameMgr.homeTeam.pitcher?.pitchCount ?? 0);
        to.Serialize((byte)gameMgr.awayTeam.curBattingOrder);
        to.Serialize((byte)gameMgr.homeTeam.curBattingOrder);
        PackState(to, keeper);
    });

    /// <summary>Sends a report. Whatever it contains isn't reported again.</summary>
    Net.Result Report(PROTOCOL_TYPE id, Action<BodyWriter, GameKeeper> write)
    {
        // No keeper, no handler and a refused report all give Failed and leave the keeper as it
        // is, so its contents can go out with the next report. The reset below is therefore
        // reached only after success.
        if (gameMgr.gameKeeper is not { } keeper || MatchLink.Report?.Invoke(id, to => write(to, keeper)).isOK != true) return Net.Result.Failed;
        keeper.Reset();
        return Net.Result.OK;
    }

    /// <summary>
    /// Doesn't use Report, so it needs no keeper and resets none. Any field type but Home sends the
    /// condition of the away team.
    /// </summary>
    public Net.Result OnSend_N_INGAME_HOLDCONDITION(PROTOCOL_TYPE id, FieldType fieldType) => MatchLink.Report?.Invoke(id, to =>
    {
        to.Serialize((byte)fieldType);
        to.Serialize((fieldType == FieldType.Home ? gameMgr.gameRecorder.homeTeam : gameMgr.gameRecorder.awayTeam).holdCondition);
    }) ?? Net.Result.Failed;

    public static Net.Result OnSend_N_INGAME_PLAYTYPE_CHANGE(PROTOCOL_TYPE id, PlayType playType) => MatchLink.Report?.Invoke(id, to => to.Serialize((byte)playType)) ?? Net.Result.Failed;

    // --- The next half-inning, once the server agrees

    public Net.Result OnSend_R_INGAME_INNING_CHANGE(PROTOCOL_TYPE id) => gameMgr.gameKeeper is not { } keeper ? Net.Result.Failed
        : MatchLink.Ask?.Invoke(id, new HalfInning(keeper.playInningType, (byte)keeper.playInning).Write) ?? Net.Result.Failed;

    public Net.Result OnRead_A_INGAME_INNING_CHANGE(PROTOCOL_TYPE id, PacketRead reader)
    {
        // The question is closed and the pause lifted before the result is looked at, so that a
        // refusal doesn't leave the match paused.
        MatchLink.Answered?.Invoke(id);
        GameKeeper.UnPauseInningChange();
        var result = new Net.Result(reader, 0);
        // The half-inning is read only from a positive answer.
        if (!result.isOK) return result;
        // The match ended while the question was under way, so the positive answer is turned into
        // a client result of its own.
        if (gameMgr.gameKeeper is not { } keeper)
        {
            result.SetClientResult(MatchIsGone);
            return result;
        }
        // A different half-inning in the answer is only logged. The caller still gets the positive
        // result.
        if (HalfInning.Read(reader) != new HalfInning(keeper.playInningType, (byte)keeper.playInning)) Log.Error($"[INGAME] Protocol Type : {id} error!");
        return result;
    }
}
