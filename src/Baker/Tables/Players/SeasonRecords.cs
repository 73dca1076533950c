/*
 * Fills Season.Record for the seasons of a squad, year by year. Bat makes up a batter's figures
 * from level, traits and luck; then Pitch hands the year's totals to the pitchers through Give and
 * Share, Decide splits each club's wins and losses, and Finish derives the averages. The order
 * matters: Pitch sums up what Bat has stored, and P_INNING holds outs, not innings, until Finish
 * converts it. Pitchers of the legend year go through Remember instead, which invents their counts
 * and ends in Finish too.
 */
using static Ballclub.PlayerBaseRecord;

namespace Ballclub.Baker;

/// <summary>
/// The records of whole seasons. Every game has a winner and a loser, every home run a batter and a pitcher: what one side
/// has, the other gave away, so the figures of a year add up.
/// </summary>
static class SeasonRecords
{
    const int Games = 120, Outs = Games * 27;

    public static void Write(List<Season> seasons)
    {
        foreach (var year in seasons.GroupBy(season => season.Year))
        {
            var batters = year.Where(season => !season.IsPitcher).ToList();
            var pitchers = year.Where(season => season.IsPitcher).ToList();
            foreach (var season in batters) Bat(season);
            if (year.Key == Squad.LegendYear) Remember(pitchers);
            else Pitch(batters, pitchers);
        }
    }

    /// <summary>
    /// Level 50 is neutral. Level 60 with a spread of 0.0046 adds 0.046 to a batting average, or
    /// 0.069 in the legend year, where five more levels count.
    /// </summary>
    static float Of(Season season, float spread) => (season.Level - 50 + (season.Year == Squad.LegendYear ? 5 : 0)) * spread;

    static void Bat(Season season)
    {
        var player = season.Player;
        var luck = season.Luck(2);
        float[] r = season.Record;
        // Places of the legend year are numbered by another list in Squad, so there they don't
        // tell who is a regular.
        bool regular = season.Place <= 8 || season.Year == Squad.LegendYear;
        int games = regular ? luck.Range(98, Games + 1) : season.Place == 9 ? luck.Range(88, 113) : season.Place == 10 ? luck.Range(28, 46) : luck.Range(36, 72);
        int bats = (int)(games * (regular || season.Place == 9 ? luck.Range(3.55f, 3.9f) : luck.Range(1.9f, 2.7f)));

        bool strong = season.Position is PlayerPosition.FB or PlayerPosition.RF or PlayerPosition.LF or PlayerPosition.TB;
        bool quick = season.Position is PlayerPosition.CF or PlayerPosition.SS or PlayerPosition.SB;
        float average = 0.256f + Of(season, 0.0046f) + (player.Is("contact") ? 0.018f : 0) + (player.Is("patient") ? 0.006f : 0)
            - (player.Is("power") ? 0.008f : 0) - (player.Is("glove") ? 0.010f : 0) + luck.Range(-0.014f, 0.014f);
        // Levels multiply here: ten above 50 give e^0.5 = 1.65 times the homers. With "power" and
        // a strong position that makes 0.029 * 1.65 * 1.5 * 1.7 = 0.122 per at-bat before luck,
        // which the cap of 0.105 below cuts.
        float homers = 0.029f * MathF.Exp(Of(season, 0.05f)) * (strong ? 1.5f : quick ? 0.55f : 1)
            * (player.Is("power") ? 1.7f : player.Is("contact") || player.Is("glove") ? 0.7f : player.Is("speed") ? 0.5f : 1) * luck.Range(0.8f, 1.2f);
        float walks = 0.085f + Of(season, 0.0012f) + (player.Is("patient") ? 0.045f : 0) + luck.Range(-0.015f, 0.015f);
        float strikeouts = 0.21f - Of(season, 0.002f) + (player.Is("power") ? 0.05f : 0) - (player.Is("contact") ? 0.06f : 0) + luck.Range(-0.025f, 0.025f);
        float steals = (quick ? 0.09f : strong ? 0.02f : 0.008f) * (player.Is("speed") ? 3 : 1) * luck.Range(0.5f, 1.4f);

        int hits = (int)(bats * average), home = (int)(bats * Math.Min(homers, 0.105f)), balls = (int)(bats * walks);
        // Doubles and triples are not recorded; they only count towards slugging.
        int doubles = (int)((hits - home) * luck.Range(0.18f, 0.25f)), triples = (int)((hits - home) * (quick ? luck.Range(0, 0.04f) : luck.Range(0, 0.012f)));
        int stolen = (int)(games * steals);
        (r[(int)B_GAME], r[(int)B_AB], r[(int)B_HIT], r[(int)B_HOMERUN]) = (games, bats, hits, home);
        (r[(int)B_Balls], r[(int)B_SB], r[(int)B_SO]) = (balls, stolen, (int)(bats * strikeouts));
        r[(int)B_RBI] = (int)(home * 1.6f + (hits - home) * (strong ? 0.37f : 0.29f) + balls * 0.02f);
        r[(int)B_Runs] = (int)(home + (hits - home + balls) * (quick ? 0.37f : 0.31f) + stolen * 0.15f);
        r[(int)B_AVG] = Rate(hits, bats);
        r[(int)B_OBP] = Rate(hits + balls, bats + balls);
        // All hits count once, the longer ones again for their extra bases: 120 hits in 400
        // at-bats with 20 doubles, 2 triples and 16 homers give 120 + 20 + 4 + 48 = 192, so 0.480.
        r[(int)B_SLG] = Rate(hits + doubles + 2 * triples + 3 * home, bats);
        r[(int)B_OPS] = MathF.Round(r[(int)B_OBP] + r[(int)B_SLG], 3);
    }

    /// <summary>Distributes what the batters of a year have done among the pitchers of that year.</summary>
    static void Pitch(List<Season> batters, List<Season> pitchers)
    {
        foreach (var club in pitchers.GroupBy(season => season.Player.Club))
        {
            var staff = club.OrderBy(season => season.Place).ToList();
            // The weights are roughly innings. Without luck and "stamina" those of places 15 to 26
            // add up to 1224, so the first starter gets 182 / 1224 * 3240 = 482 outs, about 160
            // innings.
            Give(staff, Outs, P_INNING, season => season.Position switch
            {
                PlayerPosition.SP => (182 - (season.Place - 15) * 12) * (season.Player.Is("stamina") ? 1.08f : 1),
                PlayerPosition.RP => season.Place == 25 ? 74 : 66 - (season.Place - 20) * 3,
                _ => 60,
            } * season.Luck(3).Range(0.92f, 1.08f));
        }
        float Inning(Season season) => season.Record[(int)P_INNING] / 3;
        // The weight for what a good pitcher avoids: it grows with innings and shrinks with level.
        // Ten levels above 50 at a spread of 0.05 leave e^-0.5 = 0.61 of what level 50 gets for
        // the same innings.
        float Hard(Season season, float spread) => Inning(season) * MathF.Exp(-Of(season, spread)) * season.Luck(4).Range(0.88f, 1.12f);

        // Some of the runs are unearned, so no pitcher gets them.
        Give(pitchers, (int)(Sum(batters, B_Runs) * 0.92f), P_Runs, season => Hard(season, 0.05f));
        Give(pitchers, Sum(batters, B_HOMERUN), P_HOMERUN, season => Hard(season, 0.05f));
        Give(pitchers, Sum(batters, B_SO), P_SO, season => Inning(season) * MathF.Exp(Of(season, 0.03f)) * (season.Player.Is("power") ? 1.2f : season.Player.Is("control") ? 0.88f : 1));
        // Finish counts 0.9 of P_BSD for WHIP, and 1.12 * 0.9 = 1.008 brings that back close to
        // the batters' walks.
        Give(pitchers, (int)(Sum(batters, B_Balls) * 1.12f), P_BSD, season => Hard(season, 0.03f) * (season.Player.Is("control") ? 0.65f : season.Player.Is("power") ? 1.15f : 1));
        var hits = new int[pitchers.Count];
        Share(hits, Sum(batters, B_HIT), i => Hard(pitchers[i], 0.02f));

        // The better club of a pair wins more often; all wins together are half of all games.
        var clubs = pitchers.GroupBy(season => season.Player.Club).Select(club => club.ToList()).ToList();
        var wins = new int[clubs.Count];
        float Strength(List<Season> staff) =>
            staff.Average(season => season.Level) + batters.Where(season => season.Player.Club == staff[0].Player.Club && season.Place <= 9).Average(season => season.Level);
        float mean = clubs.Average(Strength);
        // The differences from the mean cancel out, so a club gets about 60 wins times its weight:
        // 5 levels above the mean give 1.3 * 60 = 78. Within 16 levels of the mean, wins stay
        // between 0 and Games.
        Share(wins, clubs.Count * Games / 2, i => 1 + (Strength(clubs[i]) - mean) * 0.06f);
        for (int i = 0; i < clubs.Count; i++) Decide(clubs[i], wins[i]);

        // Comes after Decide, which still needs the outs in P_INNING.
        for (int i = 0; i < pitchers.Count; i++) Finish(pitchers[i], hits[i]);
    }

    static void Decide(List<Season> staff, int wins)
    {
        // Runs per out. The added ones keep it above zero, as the weight for wins divides by it.
        float Runs(Season season) => (season.Record[(int)P_Runs] + 1) / (season.Record[(int)P_INNING] + 1);
        float mean = staff.Average(Runs);
        float Part(Season season) => season.Record[(int)P_INNING] * (season.Position == PlayerPosition.SP ? 1 : 0.55f);
        Give(staff, wins, P_WIN, season => Part(season) * mean / Runs(season));
        Give(staff, Games - wins, P_LOSE, season => Part(season) * Runs(season) / mean);
        // In a full staff the closer weighs 30 of 35: 78 wins make 40 saves, about 34 of them his.
        Give(staff, (int)(wins * 0.52f), P_SAVE, season => season.Position switch { PlayerPosition.CP => 30, PlayerPosition.RP when season.Place == 20 => 3, PlayerPosition.RP => 0.4f, _ => 0 });
        Give(staff, (int)(wins * 0.9f), P_HOLD, season => season.Position == PlayerPosition.RP ? 26 - season.Place : 0);
        foreach (var season in staff)
        {
            float innings = season.Record[(int)P_INNING] / 3;
            season.Record[(int)P_GAME] = (int)(season.Position == PlayerPosition.SP ? innings / season.Luck(5).Range(5.5f, 6.1f) : innings / season.Luck(5).Range(1.0f, 1.25f)) + 1;
        }
    }

    /// <summary>Turns the counted outs into the statistics on a card.</summary>
    static void Finish(Season season, int hits)
    {
        float[] r = season.Record;
        // Read before the next line overwrites it with innings, so Finish must run just once for a
        // season.
        int outs = (int)r[(int)P_INNING];
        r[(int)P_INNING] = MathF.Round(outs / 3f, 3);
        r[(int)P_ERA] = Round(r[(int)P_Runs] * 27 / outs, 2);
        r[(int)P_OBA] = Rate(hits, hits + outs);
        r[(int)P_WHIP] = Round((hits + r[(int)P_BSD] * 0.9f) * 3 / outs, 2);
    }

    /// <summary>
    /// Makes up the records of the legends of 2005. No other cards of that year exist with which they would have to agree.
    /// </summary>
    static void Remember(List<Season> pitchers)
    {
        foreach (var season in pitchers)
        {
            var luck = season.Luck(3);
            float[] r = season.Record;
            bool starter = season.Position == PlayerPosition.SP;
            int outs = starter ? luck.Range(590, 680) : luck.Range(190, 230);
            // Stored as outs, as Finish expects: 590 to 679 for a starter are 197 to 226 innings.
            r[(int)P_INNING] = outs;
            r[(int)P_GAME] = starter ? luck.Range(29, 33) : luck.Range(58, 69);
            r[(int)P_WIN] = starter ? luck.Range(17, 23) : luck.Range(3, 8);
            r[(int)P_LOSE] = starter ? luck.Range(4, 9) : luck.Range(1, 4);
            r[(int)P_SAVE] = starter ? 0 : luck.Range(36, 48);
            // outs / 27 is the number of nine-inning games, so the range is that of the ERA.
            r[(int)P_Runs] = (int)(outs / 27f * luck.Range(1.7f, 2.5f));
            r[(int)P_HOMERUN] = (int)(outs / 27f * luck.Range(0.4f, 0.7f));
            r[(int)P_SO] = (int)(outs / 3f * (season.Player.Is("power") ? luck.Range(1.05f, 1.25f) : luck.Range(0.85f, 1.05f)));
            r[(int)P_BSD] = (int)(outs / 3f * (season.Player.Is("control") ? luck.Range(0.12f, 0.18f) : luck.Range(0.2f, 0.3f)));
            Finish(season, (int)(outs / 3f * luck.Range(0.66f, 0.78f)));
        }
    }

    static int Sum(List<Season> seasons, PlayerBaseRecord type) => (int)seasons.Sum(season => season.Record[(int)type]);

    static float Rate(int part, int of) => Round((float)part / of, 3);

    /// <summary>Rounds halves up, as newspapers do.</summary>
    static float Round(float value, int digits) => MathF.Round(value, digits, MidpointRounding.AwayFromZero);

    /// <summary>
    /// Share asks for all weights before the first result is stored, so no weight sees a
    /// half-written column.
    /// </summary>
    static void Give(List<Season> seasons, int total, PlayerBaseRecord type, Func<Season, float> weight)
    {
        var parts = new int[seasons.Count];
        Share(parts, total, i => weight(seasons[i]));
        for (int i = 0; i < parts.Length; i++) seasons[i].Record[(int)type] = parts[i];
    }

    /// <summary>Divides a total into whole parts, in proportion to their weights.</summary>
    static void Share(int[] parts, int total, Func<int, float> weight)
    {
        var weights = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++) weights[i] = weight(i);
        float all = weights.Sum(), given = 0, sum = 0;
        for (int i = 0; i < parts.Length; i++)
        {
            // The rounding error of each part is passed on to the next, so that the parts add up to the total.
            sum += weights[i];
            // A total of 10 with weights 1, 1, 1 has running sums that round to 3, 7 and 10, so
            // the parts are 3, 4 and 3. A weight of 0 doesn't move the sum and gets exactly 0,
            // like starters for saves.
            parts[i] = (int)(MathF.Round(total * sum / all) - given);
            given += parts[i];
        }
    }
}
