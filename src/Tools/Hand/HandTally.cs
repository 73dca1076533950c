/*
 * Collects figures about the player's batting and the results of his matches as named sums. Look
 * is called after each step and acts only when the state changes: a finished turn of his own
 * attack adds a pitch, the end of the match adds its score and records. Only sums are kept, so
 * tallies can be added before any average is taken. Averages are worked out when the indexer or
 * Lines is read.
 */
using Ballclub.Match;
using Bat = Ballclub.BatterRecord.Type;

namespace Ballclub.Tools.Hand;

/// <summary>Counts what a hand achieves at bat. The counts of several processes can be added up.</summary>
sealed class HandTally
{
    /// <summary>
    /// The only state that goes into the JSON. It needs its init accessor to be filled again on
    /// reading.
    /// </summary>
    public Dictionary<string, double> Sums { get; init; } = [];

    /// <summary>
    /// The state at the last look. It lasts over many steps, and without this a pitch or a match
    /// would be counted at each of them.
    /// </summary>
    GameStateType state;

    void Count(string name, double by = 1) => Sums[name] = Sums.GetValueOrDefault(name) + by;
    double Sum(string name) => Sums.GetValueOrDefault(name);

    public void Add(HandTally other)
    {
        foreach (var (name, value) in other.Sums) Count(name, value);
    }

    /// <summary>Called after each step of the match.</summary>
    public void Look(GameManager match)
    {
        var now = match.GetGameState();
        if (now == state) return;
        state = now;
        if (now == GameStateType.TurnEnd && match.attackTeam.isMyTeam) AddPitch(match.gameInfo);
        else if (now == GameStateType.GameEnd) AddBooks(match);
    }

    void AddPitch(GameInfo info)
    {
        Count("pitches");
        bool isGuessed = TheMatch.MatchInfo.isPredictionHit, isStrike = GameUtil.IsStrike(info.pitchPos);
        if (isGuessed) Count("guessed");
        if (isStrike) Count("in the zone");
        if (!info.isSwing) return;
        // A right guess comes first, so a guessed pitch outside the zone counts as "guessed" and
        // not as "at balls".
        string kind = isGuessed ? "guessed" : isStrike ? "in the zone, not guessed" : "at balls";
        Count($"swings| {kind}");
        Count($"late| {kind}", info.hitTiming);
        // Each swing falls into exactly one of the three, so they add up to the swings of that
        // kind.
        Count($"{(!info.isHit ? "missed" : info.isFoul ? "fouls" : "in play")}| {kind}");
        if (!info.isHit || info.isFoul) return;
        Count($"angle| {kind}", info.LHValue);
        Count($"metres| {kind}", info.impactDistance);
        Count($"{info.hitResult}| {kind}");
    }

    void AddBooks(GameManager match)
    {
        // Puts the player's own side first, whether he is at home or away.
        var (team, runs, others) = match.homeTeam.isMyTeam ? (match.gameRecorder.homeTeam, match.gameInfo.homeScore, match.gameInfo.awayScore)
            : (match.gameRecorder.awayTeam, match.gameInfo.awayScore, match.gameInfo.homeScore);
        Count("games");
        Count("runs", runs);
        Count("runs against", others);
        if (runs > others) Count("won");
        foreach (var player in team.playerRecorders)
        {
            var line = player.batterRecord;
            Count("at bats", line.AB);
            Count("hits", line.HIT);
            // Relies on the order of the enum: only the types before BError are counted.
            foreach (var type in Enum.GetValues<Bat>().Where(static type => type < Bat.BError)) Count($"Bat.{type}", line.GetRecord(type));
        }
    }

    /// <summary>The batting average, or how often something happens in a game.</summary>
    public double this[string figure] => figure == "average" ? Sum("hits") / Math.Max(1, Sum("at bats"))
        : Sum(figure switch { "home runs" => "Bat.Homerun", "walks" => "Bat.Balls", _ => figure }) / Math.Max(1, Sum("games"));

    public IEnumerable<string> Lines()
    {
        yield return $"{Sum("games")} games, {this["won"]:p0} won; average {this["average"]:f3}; a game {this["home runs"]:f1} home runs, {this["runs"]:f1} runs for and {this["runs against"]:f1} against";
        // Cuts off the four characters of the prefix, so "Bat.Homerun" is shown as "Homerun".
        yield return string.Join("  ", Sums.Where(static sum => sum.Key.StartsWith("Bat.", StringComparison.Ordinal) && sum.Value > 0).Select(static sum => $"{sum.Key[4..]} {sum.Value}"));
        yield return $"pitches {Sum("pitches")}: {Sum("in the zone") / Sum("pitches"):p0} in the zone, {Sum("guessed") / Sum("pitches"):p0} guessed";
        foreach (string kind in (string[])["guessed", "in the zone, not guessed", "at balls"])
        {
            // At least 1, so that a kind without a ball in play shows 0 degrees and 0 m instead of
            // dividing by zero.
            double swings = Sum($"swings| {kind}"), hit = Math.Max(1, Sum($"in play| {kind}"));
            if (swings == 0) continue;
            yield return $"{kind}: {swings} swings, {Sum($"late| {kind}") / swings:f2} late, {Sum($"missed| {kind}") / swings:p0} missed, {Sum($"fouls| {kind}") / swings:p0} foul; in play {Sum($"angle| {kind}") / hit:f0} degrees, {Sum($"metres| {kind}") / hit:f0} m"
                + string.Concat(Sums.Where(sum => Enum.GetNames<Vell.Mechanism.HitResult>().Any(result => sum.Key == $"{result}| {kind}")).OrderByDescending(static sum => sum.Value).Select(static sum => $", {sum.Key[..sum.Key.IndexOf('|')]} {sum.Value}"));
        }
    }
}
