/*
 * Turns the events of the running match into statistics. Player events go to the recorder of the
 * player concerned, and hits, walks, hit batters and runs also go to one static PitcherRecord
 * shared by both sides. OnEnterAtBat has to come before the result of a plate appearance, because
 * the batter's recorder charges the pitcher remembered there. The recorders in turn call
 * OnSendRecord, which passes their changes to the gameKeeper.
 */
namespace Ballclub.Match;

using Pitch = PitcherRecord.Type;

/// <summary>Methods for the events that the play modules report. A player who is null or has no recorder is skipped.</summary>
public sealed partial class GameRecorder
{
    /// <summary>
    /// Created on first use. GameStart and Destroy set it back to null, and a change of pitchers
    /// resets it.
    /// </summary>
    static PitcherRecord? curInningPitcher;

    /// <summary>Statistics of both sides since the last change of pitchers. Nothing reads them.</summary>
    public static PitcherRecord InningPitcherRecord => curInningPitcher ??= new PitcherRecord();

    public static void OnGameStart() => gameMgr?.gameRecorder?.GameStart();
    public static void OnGameEnd() => gameMgr?.gameRecorder?.GameEnd();

    public static void OnStartPlayer(Player? player, int lineup, int order, bool isBatter)
    {
        // The lineup place matters only for a batter; for a pitcher the argument is ignored.
        if (isBatter) player?.recorder?.OnEnterPlayer(lineup, order);
        else player?.recorder?.OnStartPitcher(order, enterInning: 1);
    }

    public static void OnChangePlayer(Player? inPlayer, Player? outPlayer, bool isBatter, int enterInning)
    {
        // Both recorders are needed: if either is missing, the newcomer isn't entered at all.
        if (inPlayer?.recorder is not { } incoming || outPlayer?.recorder is not { } outgoing) return;
        if (isBatter)
        {
            outgoing.OnChangePlayer(incoming);
            return;
        }
        // Has to run before ChangePitcher, which logs an error and stops unless the newcomer's
        // pitcherRecord is already marked as playing.
        outgoing.OnChangePitcher(incoming, enterInning);
        gameMgr?.gameRecorder?.ChangePitcher(incoming);
        InningPitcherRecord.Reset();
    }

    public static void OnEnterAtBat(Player? batter, Player? pitcher)
    {
        // Without a pitcher's recorder, the batter keeps the opponent he had before.
        if (pitcher?.recorder is { } opponent) batter?.recorder?.OnEnterAtBat(opponent);
    }

    public static void OnSingleHit(Player? batter)
    {
        batter?.recorder?.OnSingleHit();
        // Counted even if the batter has no recorder, as in the methods below that use this
        // record.
        InningPitcherRecord.AddRecord(Pitch.PHit, 1);
    }

    public static void OnDoubleHit(Player? batter)
    {
        batter?.recorder?.OnDoubleHit();
        InningPitcherRecord.AddRecord(Pitch.PHit, 1);
    }

    public static void OnTripleHit(Player? batter)
    {
        batter?.recorder?.OnTripleHit();
        InningPitcherRecord.AddRecord(Pitch.PHit, 1);
    }

    public static void OnHomeRun(Player? batter)
    {
        batter?.recorder?.OnHomeRun();
        InningPitcherRecord.AddRecord(Pitch.PHit, 1);
        InningPitcherRecord.AddRecord(Pitch.PHomerun, 1);
    }

    public static void OnBaseOnBalls(Player? batter)
    {
        batter?.recorder?.OnBaseOnBalls();
        InningPitcherRecord.AddRecord(Pitch.Balls, 1);
    }

    public static void OnHitByPitchedBall(Player? batter)
    {
        batter?.recorder?.OnHitByPitchedBall();
        InningPitcherRecord.AddRecord(Pitch.BallD, 1);
    }

    public static void OnRunsScored(Player? runner)
    {
        runner?.recorder?.OnRunsScored();
        // Counts each run, while the pitcher's own ER leaves out runners who reached base on an
        // error.
        InningPitcherRecord.AddRecord(Pitch.ER, 1);
    }

    public static void OnSacrificeHit(Player? batter) => batter?.recorder?.OnSacrificeHit();
    public static void OnBaseByError(Player? batter) => batter?.recorder?.OnBaseByError();
    public static void OnStrikeOut(Player? batter) => batter?.recorder?.OnStrikeOut();
    /// <summary>
    /// Counts the strikeout for batter and pitcher but adds no out.
    /// </summary>
    public static void OnStrikeOutSafe(Player? batter) => batter?.recorder?.OnStrikeOut(isOut: false);
    public static void OnHitOut(Player? batter) => batter?.recorder?.OnHitOut();
    public static void OnAtBat(Player? batter) => batter?.recorder?.OnAtBat();
    public static void OnRunnerOut(Player? pitcher) => pitcher?.recorder?.OnRunnerOut();
    public static void OnStolenBase(Player? runner, bool isSucceeded) => runner?.recorder?.OnStolenBase(isSucceeded);
    public static void OnRunsBattedIn(Player? batter, int point) => batter?.recorder?.OnRunsBattedIn(point);

    public static void OnError(Player? defender, int count)
    {
        // With a count of 2, the player's own record gets 2 errors and the team gets 1.
        if (defender is { isPitcher: true }) defender.recorder?.OnPError(count);
        else defender?.recorder?.OnError(count);
    }

    public static void OnSendRecord(int userID, int cardUID, int cardTID, BatterRecord.Type type, int value) =>
        gameMgr?.gameKeeper?.AddRecord(userID, cardUID, cardTID, type, value);

    public static void OnSendRecord(int userID, int cardUID, int cardTID, PitcherRecord.Type type, int value) =>
        gameMgr?.gameKeeper?.AddRecord(userID, cardUID, cardTID, type, value);

    public static void OnSendRecord(int userID, int cardTID, StreakRecord.Type type, StreakRecord.Value value) =>
        gameMgr?.gameKeeper?.AddRecord(userID, cardTID, type, value);

    /// <summary>
    /// Adds an entry to the play-by-play. In a match between two clients it goes to the server, which brings the entries of
    /// both into order.
    /// </summary>
    public static void OnSituation(GameSituationType type, Player? player, int extraValue)
    {
        // Inning and half are read at the time of the call, so report a play before the inning
        // changes. The sequence stays 0, which makes GameSituation.Happened assign the next
        // number.
        if (gameMgr == null || player == null) return;
        (gameMgr.isNetworkGame ? gameMgr.sendSituation : gameMgr.gameSituation)?.Happened(new GameSituationInfo
        {
            inning = gameMgr.gameInfo.inning,
            inningType = gameMgr.gameInfo.inningType,
            cardTID = player.cardTID,
            situation = type,
            position = player.position,
            index = player.slotIndex,
            overall = player.realOverall,
            extraValue = extraValue,
        });
    }
}
