/*
 * Collects matches into sums and turns them into standings, players' lines and averages for a
 * game. The public Add splits a match into its two sides, and the private one adds each side to
 * its club's Standing and to a record for each club and card. Nothing derived is stored: the
 * properties work it out from the sums when they are read. A tally can cover one season or
 * several, and the number of games that a player needs to qualify grows with it.
 */
using Ballclub.Match;

namespace Ballclub.Tools;

/// <summary>A club's place in the standings.</summary>
sealed class Standing
{
    public int Won, Lost, Drawn, Runs, Allowed;
    /// <summary>
    /// Draws are left out: 90 won, 50 lost and 4 drawn give 90 / 140 = 0.643. Without a decided
    /// game the divisor is 1, so the rate is 0.
    /// </summary>
    public float Rate => (float)Won / Math.Max(1, Won + Lost);
}

/// <summary>Adds up the matches of a league: the standings, the lines of all players, and what happens in a game on average.</summary>
sealed class LeagueTally
{
    /// <summary>
    /// The index is the club's number from 0, which Add has to be given too.
    /// </summary>
    readonly Standing[] standings;
    /// <summary>By club and card, as substitutes replace other players.</summary>
    readonly Dictionary<(int Club, int Card), BatterRecord> batters = [];
    readonly Dictionary<(int Club, int Card), PitcherRecord> pitchers = [];

    /// <summary>Counted for both clubs of a match, so that a mean is for one club in one game.</summary>
    int sides, errors, staff, pinchHitters, starterOuts, doublePlays;

    public LeagueTally(int clubs) => standings = [.. Enumerable.Range(0, clubs).Select(static _ => new Standing())];

    /// <summary>
    /// Double plays are known only for the whole match, so they are added once here, while the
    /// private Add runs twice and raises sides by two. Two double plays in a match are thus a mean
    /// of one for each club.
    /// </summary>
    public void Add(ReckonedMatch match, int away, int home)
    {
        doublePlays += match.DoublePlays;
        Add(match.Away, away, match.Home.Runs);
        Add(match.Home, home, match.Away.Runs);
    }

    void Add(MatchSide side, int club, int allowed)
    {
        sides++;
        errors += side.Errors;
        staff += side.Staff.Count;
        // Changes counts new pitchers as well, and the staff includes the starter. With 3 changes
        // and 3 pitchers, two changes brought relievers, and 3 + 1 - 3 = 1 is left as a pinch
        // hitter.
        pinchHitters += side.Changes.Count + 1 - side.Staff.Count;
        // The first of the staff is the starter. His outs are summed as whole numbers and become
        // innings only in Means.
        starterOuts += side.Of(side.Staff[0], PitcherRecord.Type.Outs);
        var standing = standings[club];
        standing.Runs += side.Runs;
        standing.Allowed += allowed;
        if (side.Runs > allowed) standing.Won++;
        else if (side.Runs < allowed) standing.Lost++;
        else standing.Drawn++;

        // Places before FirstPitcher hold batters' lines and the others pitchers' lines. The two
        // kinds are indexed by different statistics, so they mustn't be mixed.
        for (int place = 0; place < MatchSide.Places; place++)
        {
            var line = side.Line(place);
            // If a roster has the same card in two places, both lines go into one record.
            var key = (club, Card: side.Cards[place].Id);
            if (place < MatchSide.FirstPitcher)
            {
                // The record is made at the card's first line, even if that holds only zeros, so
                // Batters may include players who never came to bat.
                if (!batters.TryGetValue(key, out var record)) batters.Add(key, record = new BatterRecord { cardTID = key.Card, teamTID = club });
                for (int i = 0; i < line.Length; i++) record[i] += line[i];
            }
            else
            {
                if (!pitchers.TryGetValue(key, out var record)) pitchers.Add(key, record = new PitcherRecord { TID = key.Card, teamTID = club });
                for (int i = 0; i < line.Length; i++) record[i] += line[i];
            }
        }
    }

    public IReadOnlyList<Standing> Standings => standings;
    public IEnumerable<(int Club, BatterRecord Line)> Batters => batters.Select(static entry => (entry.Key.Club, entry.Value));
    public IEnumerable<(int Club, PitcherRecord Line)> Pitchers => pitchers.Select(static entry => (entry.Key.Club, entry.Value));

    // The players who qualify as leaders of a season: batters with 3.1 plate appearances and pitchers with one inning for each
    // game of their club.
    public IEnumerable<(int Club, BatterRecord Line)> Regulars => Batters.Where(entry => entry.Line.GetRecord(BatterRecord.Type.Bat) >= 3.1f * Games(entry.Club));
    /// <summary>
    /// In 144 games, a pitcher needs 144 innings. The lower limit of 1 keeps out pitchers without
    /// an inning while their club has no games.
    /// </summary>
    public IEnumerable<(int Club, PitcherRecord Line)> Rotation => Pitchers.Where(entry => entry.Line.Inning >= Math.Max(1, Games(entry.Club)));

    /// <summary>
    /// Draws count here, unlike in Rate, because players collect their figures in them too.
    /// </summary>
    int Games(int club) => standings[club].Won + standings[club].Lost + standings[club].Drawn;

    /// <summary>Figures that a match in 3D has to reach too, each with the range in which it is believable.</summary>
    public IEnumerable<(string Name, float Value, float Least, float Most)> Means
    {
        // Needs at least one match, as nearly all figures are divided by sides. The records are
        // added up anew each time the sequence is read.
        get
        {
            var all = new BatterRecord();
            // All batters become one record, so average, on-base and slugging weigh each player by
            // his turns at bat instead of being a mean of players' rates.
            foreach (var (_, batter) in Batters) all.Add(batter);
            // Balls that a fielder could play. Sacrifices aren't at-bats, so they are added again:
            // 34 at-bats, 8 strikeouts, 1 home run and 1 sacrifice give 34 - 8 - 1 + 1 = 26.
            float inPlay = all.AB - Of(BatterRecord.Type.StrikeOut) - Of(BatterRecord.Type.Homerun) + Of(BatterRecord.Type.SacrificeHit);
            yield return ("runs", (float)standings.Sum(static club => club.Runs) / sides, 4, 5);
            yield return ("hits", (float)all.HIT / sides, 8, 9.2f);
            yield return ("doubles", Mean(BatterRecord.Type.Hit2), 1.5f, 1.8f);
            yield return ("triples", Mean(BatterRecord.Type.Hit3), 0.1f, 0.2f);
            yield return ("home-runs", Mean(BatterRecord.Type.Homerun), 0.9f, 1.3f);
            yield return ("walks", Mean(BatterRecord.Type.Balls), 2.9f, 3.6f);
            yield return ("hit-batters", Mean(BatterRecord.Type.BallD), 0.3f, 0.5f);
            yield return ("strikeouts", Mean(BatterRecord.Type.StrikeOut), 7, 8.8f);
            yield return ("errors", (float)errors / sides, 0.5f, 0.8f);
            yield return ("double-plays", (float)doublePlays / sides, 0.7f, 1);
            yield return ("steals", Mean(BatterRecord.Type.StealSuccess), 0.5f, 0.9f);
            // A share of the attempts, so it isn't divided by sides.
            yield return ("steals-that-succeed", Of(BatterRecord.Type.StealSuccess) / Of(BatterRecord.Type.StealTry), 0.7f, 0.8f);
            yield return ("pitchers", (float)staff / sides, 3.8f, 4.6f);
            yield return ("pinch-hitters", (float)pinchHitters / sides, 0.1f, 1);
            // Three outs are an inning: 33 outs of two starters are 11 innings, a mean of 5.5.
            yield return ("innings-of-the-starter", starterOuts / 3f / sides, 5, 6);
            yield return ("plate-appearances", Mean(BatterRecord.Type.Bat), 37, 39);
            yield return ("average", all.AVG, 0.24f, 0.265f);
            yield return ("on-base", all.OBP, 0.31f, 0.335f);
            yield return ("slugging", all.SLG, 0.385f, 0.43f);
            // Home runs are missing from the divisor, so they have to be taken from the hits as
            // well.
            yield return ("balls-in-play-that-are-hits", (all.HIT - Of(BatterRecord.Type.Homerun)) / inPlay, 0.285f, 0.305f);

            float Of(BatterRecord.Type type) => all.GetRecord(type);
            float Mean(BatterRecord.Type type) => Of(type) / sides;
        }
    }
}
