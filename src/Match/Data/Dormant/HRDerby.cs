/*
 * Runs a knockout bracket of home-run pairings. AddPlayer and AddRound build the lists of hitters
 * and pairings, and SetPlayer seats the hitters of round 1. While a pairing is played, its
 * HRDerbyPlayerEx objects collect the home runs. RoundFinish then settles a round, adds the
 * results to the lasting HRDerbyPlayer totals and seats the winners in the next round. It doesn't
 * move info.roundNumber on, so the caller has to do that.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Match;

public enum HRDerbyStatus { Waiting, Playing, Ending }

/// <summary>
/// A home-run derby: hitters meet in pairs, and the one with more home runs goes on, until only one is left. The caller
/// decides how a home run is scored.
/// </summary>
public sealed class HRDerby(int noMaxRound)
{
    /// <summary>
    /// The three parts take the same round count but hold no references to each other. This class
    /// joins them by passing info.roundNumber to the pairings.
    /// </summary>
    public HRDerbyInfo info { get; } = new(noMaxRound);
    public HRDerbyRounds rounds { get; } = new(noMaxRound);
    public HRDerbyPlayers players { get; } = new(noMaxRound);

    public int noMaxRound => info.noMaxRound;
    public int roundNumber => info.roundNumber;
    public int roundIndex => info.roundIndex;
    public bool isRoundEnd => rounds.IsRoundEnd(roundNumber);

    /// <summary>The pairing that the user plays in.</summary>
    public HRDerbyRound? GetPlayerRound(int noRound) => rounds.rounds.Find(round => round.noRound == noRound && round.isUserCtrl);
    public HRDerbyRound? GetPlayerRound() => GetPlayerRound(roundNumber);

    /// <summary>
    /// Gives null instead of an empty list, so a caller has to test for null only. The user's own
    /// pairing is left out, which works only once its hitters are seated, as seating sets
    /// isUserCtrl.
    /// </summary>
    public List<HRDerbyRound>? GetOtherRounds() => rounds.GetRounds(roundNumber, true) is { Count: > 0 } others ? others : null;

    /// <summary>The round to show. Between two rounds, this is the one that has just ended.</summary>
    public int GetRoundNumber() => noMaxRound < roundNumber ? noMaxRound : info.isEnding || info.isDrawRound ? roundNumber : roundNumber - 1;

    /// <summary>
    /// Puts the computer's hitter into the home team: in his own place in the order, or in the first one if he isn't on the
    /// team.
    /// </summary>
    public bool AdjustAIPlayer(GameManager? gameMgr, int roundNumber)
    {
        // False means that there is no home team, or that the round has no full pairing of the
        // user with a computer's hitter. The round comes from the parameter, which hides the
        // property of the same name.
        if (gameMgr?.homeTeam is not { } team || GetPlayerRound(roundNumber)?.GetAIPlayer()?.player.player is not { } card) return false;
        // Matches by the card's playerTID, not by its unique ID. Empty places in the order are
        // passed over, as null equals no number.
        int slot = Array.FindIndex(team.batters, player => player?.cardTID == card.playerTID);
        if (slot < 0) slot = Array.FindIndex(team.batters, static player => player?.batterIdx == 0);
        // With nobody to replace, the team stays as it is and the call still counts as a success.
        if (slot < 0) return true;
        // Both values are read before the slot is overwritten, because they belong to the hitter
        // who leaves.
        var (position, index) = (team.batters[slot]!.batterPos, team.batters[slot]!.batterIdx);
        // One new Player object goes into both arrays, so the batting order and the defence refer
        // to the same hitter. He takes over the batting index of the man he replaces.
        team.batters[slot] = team.defender[position] = new Player(card) { batterIdx = index, batterPos = card.mainPosition };
        return true;
    }
}

/// <summary>
/// The progress of the derby: which round it is in, and whether it waits, plays or shows an ending.
/// </summary>
public sealed class HRDerbyInfo(int noMaxRound)
{
    public int noMaxRound { get; } = noMaxRound;
    public HRDerbyStatus status { get; private set; }
    public int roundNumber { get; set; } = 1;
    public bool isDrawRound { get; private set; }
    public int homerunCount { get; private set; }
    public float playTime { get; set; }

    /// <summary>
    /// A zero-based view of roundNumber, with no storage of its own: index 0 is round 1, and
    /// setting index 2 makes roundNumber 3.
    /// </summary>
    public int roundIndex { get => roundNumber - 1; set => roundNumber = value + 1; }
    public int resultRound => roundIndex;
    public bool isWaiting => status == HRDerbyStatus.Waiting;
    public bool isPlaying => status == HRDerbyStatus.Playing;
    public bool isEnding => status == HRDerbyStatus.Ending;

    /// <summary>
    /// Changes the status alone; the round, the draw flag and the home-run count stay.
    /// </summary>
    public void Reset(HRDerbyStatus status) => this.status = status;
    /// <summary>
    /// The round is passed as a zero-based index, so 0 starts round 1. playTime isn't touched.
    /// </summary>
    public void Reset(HRDerbyStatus status, int round, bool isDraw, int hrCount) => (this.status, roundIndex, isDrawRound, homerunCount) = (status, round, isDraw, hrCount);
}

/// <summary>The pairings of all rounds.</summary>
public sealed class HRDerbyRounds(int noMaxRound)
{
    public int noMaxRound { get; } = noMaxRound;
    /// <summary>
    /// Room for a full bracket: with 3 rounds, 4 + 2 + 1 = 7 pairings, which is (1 &lt;&lt; 3) - 1.
    /// It is a starting capacity, not a limit.
    /// </summary>
    public List<HRDerbyRound> rounds { get; } = new((1 << noMaxRound) - 1);

    /// <summary>
    /// A round number and a play index identify one pairing. If that pair is taken, the held
    /// pairing is returned with its old seats, and aIndex and hIndex are ignored.
    /// </summary>
    public HRDerbyRound AddRound(int noRound, int pIndex, int aIndex, int hIndex)
    {
        if (GetRound(noRound, pIndex) is { } held)
        {
            held.Report("round is exists");
            return held;
        }
        var round = new HRDerbyRound(noRound, pIndex, aIndex, hIndex);
        rounds.Add(round);
        return round;
    }

    public HRDerbyRound? GetRound(int noRound, int pIndex) => rounds.Find(round => round.noRound == noRound && round.playIndex == pIndex);

    /// <summary>
    /// Looks up by the hitters' numbers and by side, so swapped numbers don't match, nor does a
    /// pairing with an empty seat.
    /// </summary>
    public HRDerbyRound? FindRound(int noRound, int awayNumber, int homeNumber) =>
        rounds.Find(round => round.noRound == noRound && round.awayPlayer?.number == awayNumber && round.homePlayer?.number == homeNumber);

    public List<HRDerbyRound> GetRounds(int noRound, bool isSkipUserCtrl) => rounds.FindAll(round => round.noRound == noRound && !(isSkipUserCtrl && round.isUserCtrl));
    /// <summary>
    /// Also true for a round without pairings, since there is nothing left to wait for. A tied
    /// pairing counts as ended too, because OnResult sets isResult before it looks at the lead.
    /// </summary>
    public bool IsRoundEnd(int noRound) => rounds.TrueForAll(round => round.noRound != noRound || round.isResult);

    /// <summary>Puts a hitter into the first round.</summary>
    public bool SetPlayer(HRDerbyPlayer hitter) => Seat(1, hitter.number, hitter);

    /// <summary>Puts the winner of a pairing into the next round.</summary>
    public bool SetPlayer(HRDerbyRound previous) => previous.GetWinner() is { } winner && Seat(previous.noRound + 1, previous.playIndex, winner.player);

    /// <summary>
    /// Index is a hitter's number in round 1 and the previous play index later. With awayIndex 4
    /// and homeIndex 5, hitter 5 finds no away seat and takes the home one. If no seat has the
    /// index, as after the final, the result is false.
    /// </summary>
    bool Seat(int noRound, int index, HRDerbyPlayer hitter)
    {
        if (rounds.Find(round => round.noRound == noRound && round.awayIndex == index) is { } away) return away.SetAwayPlayer(hitter) != null;
        return rounds.Find(round => round.noRound == noRound && round.homeIndex == index)?.SetHomePlayer(hitter) != null;
    }

    /// <summary>Decides a round and fills the next one. Returns false if a pairing is tied.</summary>
    public bool RoundFinish(int noRound)
    {
        // Stops at the first tie or incomplete pairing, when earlier ones are already settled. The
        // round can be finished again after the tie is broken, because SetResult adds only what it
        // hasn't counted yet.
        foreach (var round in GetRounds(noRound, false))
            if (!round.OnResult()) return false;
        // The last round has no next one to fill, so settling it is enough.
        if (noRound >= noMaxRound) return true;
        foreach (var next in GetRounds(noRound + 1, false))
        {
            // Seating makes a new HRDerbyPlayerEx, so the winner starts the next pairing with a
            // fresh count while his totals stay in HRDerbyPlayer.
            next.SetAwayPlayer(GetRoundWinner(noRound, next.awayIndex));
            next.SetHomePlayer(GetRoundWinner(noRound, next.homeIndex));
            if (!next.isValid) return false;
        }
        return true;
    }

    /// <summary>
    /// Null if the pairing doesn't exist or has no winner; both cases are logged. A tie leaves two
    /// log lines, one from GetWinner and one from here.
    /// </summary>
    public HRDerbyPlayer? GetRoundWinner(int noRound, int pIndex)
    {
        if (GetRound(noRound, pIndex) is not { } round) Log.Error($"Round({noRound},{pIndex}) : round find failed!");
        else if (round.GetWinner() is { } winner) return winner.player;
        else round.Report("round winner error!");
        return null;
    }
}

/// <summary>Two hitters against each other.</summary>
public sealed class HRDerbyRound(int noRound, int playIndex, int awayIndex, int homeIndex)
{
    public int noRound { get; } = noRound;
    public int playIndex { get; } = playIndex;
    /// <summary>In the first round, the hitters' numbers; later the numbers of the pairings whose winners meet here.</summary>
    public int awayIndex { get; } = awayIndex;
    /// <summary>
    /// In round 2, awayIndex 2 and homeIndex 3 bring together the winners of first-round pairings 2
    /// and 3.
    /// </summary>
    public int homeIndex { get; } = homeIndex;
    public bool isPlaying { get; private set; }
    /// <summary>
    /// Set for a tie as well and not cleared again, so it tells that the pairing was evaluated, not
    /// that it has a winner.
    /// </summary>
    public bool isResult { get; private set; }
    public bool isUserCtrl { get; private set; }
    public HRDerbyPlayerEx? awayPlayer { get; private set; }
    public HRDerbyPlayerEx? homePlayer { get; private set; }

    public bool isValid => awayPlayer != null && homePlayer != null;
    /// <summary>
    /// Compares the running counts, so a pairing that has just been seated is a draw at 0 to 0. Two
    /// empty seats compare as equal too; check isValid first.
    /// </summary>
    public bool isDraw => awayPlayer?.totalCount == homePlayer?.totalCount;

    internal void Report(string what) => Log.Error($"Round({noRound},{playIndex}) : {what}");

    /// <summary>
    /// With a null hitter the seat keeps whoever is in it, and the null result tells the caller
    /// that nothing was seated.
    /// </summary>
    public HRDerbyPlayerEx? SetAwayPlayer(HRDerbyPlayer? hitter) => Seat(hitter, "away") is { } side ? awayPlayer = side : null;
    public HRDerbyPlayerEx? SetHomePlayer(HRDerbyPlayer? hitter) => Seat(hitter, "home") is { } side ? homePlayer = side : null;

    HRDerbyPlayerEx? Seat(HRDerbyPlayer? hitter, string side)
    {
        if (hitter == null)
        {
            Report($"{side} player is null");
            return null;
        }
        // Either side can turn this on, and seating another hitter later doesn't turn it off.
        isUserCtrl |= hitter.isUserCtrl;
        return new HRDerbyPlayerEx(hitter);
    }

    /// <summary>
    /// Relies on OnResult. Until then both results are 0, so this logs a draw and returns null.
    /// </summary>
    public HRDerbyPlayerEx? GetWinner() => Find(isValid, static side => side.result > 0);
    /// <summary>
    /// For a pairing without the user this logs "player is null" and returns null, even if both
    /// seats are filled.
    /// </summary>
    public HRDerbyPlayerEx? GetUserPlayer() => Find(isValid && isUserCtrl, static side => side.isUserCtrl);
    public HRDerbyPlayerEx? GetAIPlayer() => Find(isValid && isUserCtrl, static side => !side.isUserCtrl);

    /// <summary>
    /// Tries the away side first, so that side is returned if both fit. isReady has to include
    /// isValid, as the null-forgiving operators rely on it.
    /// </summary>
    HRDerbyPlayerEx? Find(bool isReady, Predicate<HRDerbyPlayerEx> wanted)
    {
        if (isReady && wanted(awayPlayer!)) return awayPlayer;
        if (isReady && wanted(homePlayer!)) return homePlayer;
        Report(isReady ? "round draw!" : "player is null");
        return null;
    }

    public void OnPlaying() => isPlaying = true;

    public bool OnResult()
    {
        if (awayPlayer == null || homePlayer == null)
        {
            Report("player is null");
            return false;
        }
        isResult = true;
        // With 12 to 9 the away side gets 3 and the home side -3. With 9 to 9 both get 0,
        // GetWinner finds nobody, and false tells the caller to have the tie played off.
        int lead = awayPlayer.totalCount - homePlayer.totalCount;
        awayPlayer.SetResult(noRound, lead);
        homePlayer.SetResult(noRound, -lead);
        return lead != 0;
    }
}

public sealed class HRDerbyPlayers(int noMaxRound)
{
    /// <summary>
    /// Room for a full field: 3 rounds need 1 &lt;&lt; 3 = 8 hitters.
    /// </summary>
    public List<HRDerbyPlayer> players { get; } = new(1 << noMaxRound);

    /// <summary>
    /// Doesn't look for duplicates. If two hitters share a number, GetPlayer returns the one added
    /// first.
    /// </summary>
    public HRDerbyPlayer AddPlayer(HRDerbyPlayer hitter)
    {
        players.Add(hitter);
        return hitter;
    }

    public HRDerbyPlayer? GetPlayer(int number) => players.Find(hitter => hitter.number == number);
    public HRDerbyPlayer? FindPlayer(int cardUID) => players.Find(hitter => hitter.cardUID == cardUID);
    public HRDerbyPlayer? FindUserControlPlayer() => players.Find(static hitter => hitter.isUserCtrl);
    public int FindUserControlPlayerID() => FindUserControlPlayer()?.cardTID ?? -1;
}

/// <summary>A hitter with his results in the whole derby.</summary>
public sealed class HRDerbyPlayer(PlayerBase player, int number, int teamID, bool isUserCtrl)
{
    public PlayerBase player { get; } = player;
    public int number { get; } = number;
    public int teamID { get; } = teamID;
    public bool isUserCtrl { get; } = isUserCtrl;
    /// <summary>The last round that he won.</summary>
    public int result { get; private set; }
    public int totalCount { get; private set; }
    public float maxDistance { get; private set; }
    public int maxCombo { get; private set; }
    public int totalPoint { get; private set; }

    public int cardTID => player.playerTID;
    public int cardUID => player.uniqueID;

    public void SetResult(int r) => result = r;

    /// <summary>
    /// Replaces the count, the distance and the points, but the combo can only rise. That lets
    /// AddRecord pass a combo through without comparing it first.
    /// </summary>
    public void SetRecord(int count, float distance, int point, int combo)
    {
        (totalCount, maxDistance, totalPoint) = (count, distance, point);
        maxCombo = Math.Max(maxCombo, combo);
    }

    public void AddRecord(int count, float distance, int point, int combo) =>
        SetRecord(totalCount + count, MathF.Max(maxDistance, distance), totalPoint + point, combo);
}

/// <summary>A hitter with his results in one pairing.</summary>
public sealed class HRDerbyPlayerEx(HRDerbyPlayer player)
{
    const float Seconds = 60;

    // The part of his results that has been added to his totals. A tied pairing is decided again, and this part must not be added twice.
    int countedCount, countedPoint;

    public HRDerbyPlayer player { get; } = player;
    public int simulCount { get; private set; }
    public int totalCount { get; private set; }
    public float maxDistance { get; private set; }
    public float curDistance { get; private set; }
    public int curPoint { get; private set; }
    /// <summary>
    /// Starts at the points that he brings from earlier pairings, and rises only when curPoint
    /// exceeds that.
    /// </summary>
    public int maxPoint { get; private set; } = player.totalPoint;
    public int maxCombo { get; private set; }
    public int curCombo { get; private set; }
    /// <summary>His home runs minus those of his opponent.</summary>
    public int result { get; private set; }
    public float remainTime { get; private set; } = Seconds;
    public float concentrate { get; private set; }
    public bool isResult { get; private set; }

    public int number => player.number;
    public bool isUserCtrl => player.isUserCtrl;
    /// <summary>
    /// Stays right before and after SetResult. With 20 from earlier rounds and 7 here it is 20 + 7
    /// - 0 = 27, and once the 7 are counted it is 27 + 7 - 7 = 27.
    /// </summary>
    public int sumTotalCount => player.totalCount + totalCount - countedCount;

    public void Reset()
    {
        (simulCount, totalCount, maxDistance, curDistance, result) = (0, 0, 0, 0, 0);
        (remainTime, isResult, countedCount, countedPoint) = (Seconds, false, 0, 0);
    }

    /// <summary>
    /// Takes the new running values, not increments. The three maxima are raised from them and
    /// never fall here.
    /// </summary>
    public void SetHomerun(int count, float distance, int point, int combo)
    {
        (totalCount, curDistance, curPoint, curCombo) = (count, distance, point, combo);
        maxDistance = MathF.Max(maxDistance, curDistance);
        maxCombo = Math.Max(maxCombo, curCombo);
        maxPoint = Math.Max(maxPoint, curPoint);
    }

    /// <summary>
    /// Count, point and combo are increments, but distance is that of the latest hit. From 4 home
    /// runs and 300 points, (1, 130, 100, 1) leads to 5 and 400.
    /// </summary>
    public void AddHomerun(int count, float distance, int point, int combo) => SetHomerun(totalCount + count, distance, curPoint + point, curCombo + combo);
    /// <summary>
    /// Keeps the simulated count apart from totalCount, which is the one that OnResult compares.
    /// The distance is overwritten, even by a shorter one.
    /// </summary>
    public void SetSimul(int count, float distance) => (simulCount, maxDistance) = (count, distance);
    public void SetPlaying(float seconds, float concentrate) => (remainTime, this.concentrate) = (seconds, concentrate);

    public void SetResult(int noRound, int r)
    {
        (result, remainTime, isResult) = (r, 0, true);
        // Has to run before the counted values are updated, or the differences would be 0. After a
        // 5 to 5 tie 5 is added; if he then reaches 7, only 2 more are.
        player.AddRecord(totalCount - countedCount, maxDistance, curPoint - countedPoint, maxCombo);
        (countedCount, countedPoint) = (totalCount, curPoint);
        // A loser keeps the number of the last round that he won, or 0 if he has won none.
        if (r > 0) player.SetResult(noRound);
    }
}

/// <summary>The result of a pairing, as a server sends it.</summary>
public sealed class HRDerbyRoundResult
{
    public int roundNumber, homeNoPlayer, awayNoPlayer, homeHRCount, awayHRCount;

    /// <summary>
    /// Fits List.Sort as a comparison. Only the round decides, so results of the same round come in
    /// no fixed order.
    /// </summary>
    public static int Compare(HRDerbyRoundResult a, HRDerbyRoundResult b) => a.roundNumber.CompareTo(b.roundNumber);
}
