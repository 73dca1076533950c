/*
 * Collects figures from a stream of pitches and turns them into a printed report. Add takes each
 * pitch once and updates plain counters; contacts go on to AddContact, which sorts balls in play
 * into grounders, liners and flies. Nothing is averaged until the end, when Figures, Cards and
 * Lines work out shares, means and percentiles from the counters and lists. At least one plate
 * appearance must have ended before Figures is read, as it divides by their number.
 */
using Ballclub.Match;
using static Ballclub.Match.BattingCage;
using HitResult = Ballclub.Vell.Mechanism.HitResult;

namespace Ballclub.Tools;

/// <summary>Adds up plate appearances: how often a club has each result in a game, and what its pitches and hits are like.</summary>
sealed class BatTally
{
    /// <summary>
    /// Speeds come in metres a second; 3.6 makes them km/h. A launch angle below 10 is a grounder,
    /// from 10 to below 25 a liner, and from 25 a fly.
    /// </summary>
    const float Kmh = 3.6f, GrounderBelow = 10, LinerBelow = 25;

    /// <summary>What happens to the pitches at one count of balls and strikes.</summary>
    sealed class Count
    {
        public int Pitches, Strikes, SwingsAtStrikes, SwingsAtBalls, Contacts, Fouls;
    }

    /// <summary>
    /// Indexed by the balls (0 to 3) and strikes (0 to 2) that the pitch was thrown at.
    /// </summary>
    readonly Count[,] counts = new Count[4, 3];
    readonly Dictionary<HitResult, int> ends = [];
    readonly Dictionary<Miss, int> misses = [];
    /// <summary>
    /// Indexed by the enum values PitchRelease and CarelessPitchType, so another value in either
    /// needs a longer array.
    /// </summary>
    readonly int[] releases = new int[4], mistakes = new int[3];
    /// <summary>
    /// Time is a sum over the pitches of a kind; Lines divides it by the count.
    /// </summary>
    readonly Dictionary<int, (int Count, float Time)> kinds = [];
    readonly List<float> homers = [];
    readonly Dictionary<string, List<(float Angle, float Side, float Speed, float Carry)>> hits = new() { ["grounder"] = [], ["liner"] = [], ["fly"] = [] };
    int appearances, pitches, contactsAtStrikes, contactsAtBalls, fouls, netFouls, caughtFouls, called, inPlay;
    readonly Halves power = new(), control = new(), strength = new();

    /// <summary>
    /// Compares the results of cards with low and with high values: those in the lower half with those in the upper half.
    /// </summary>
    sealed class Halves
    {
        readonly List<(float Value, float Result)> all = [];
        public void Add(float value, float result) => all.Add((value, result));

        /// <summary>
        /// With an odd number, the middle entry goes to the upper half: 5 entries split into 2 and
        /// 3. Fewer than two entries give 0 for both.
        /// </summary>
        public (float Low, float High) Means()
        {
            var sorted = all.OrderBy(static entry => entry.Value).ToList();
            int half = sorted.Count / 2;
            return half == 0 ? default : (sorted.Take(half).Average(static e => e.Result), sorted.Skip(half).Average(static e => e.Result));
        }
    }

    public BatTally()
    {
        // A new array of a class holds only nulls, so each count needs its object before Add can
        // use it.
        for (int balls = 0; balls < 4; balls++)
            for (int strikes = 0; strikes < 3; strikes++) counts[balls, strikes] = new Count();
    }

    public void Add(Pitch pitch)
    {
        pitches++;
        var count = counts[pitch.Balls, pitch.Strikes];
        count.Pitches++;
        // A strike here is a pitch in the zone, whatever the batter did. Strikes called by the
        // umpire are counted separately below.
        if (pitch.IsStrike) count.Strikes++;
        if (pitch.IsSwing)
        {
            if (pitch.IsStrike) count.SwingsAtStrikes++;
            else count.SwingsAtBalls++;
        }
        else if (pitch.Result is HitResult.Strike or HitResult.StrikeOut) called++;
        if (pitch.Miss != Miss.None) misses[pitch.Miss] = misses.GetValueOrDefault(pitch.Miss) + 1;
        releases[(int)pitch.Info.pitchRelease]++;
        // Max stands for a pitch without a mistake and has no place in the array.
        if (pitch.Info.carelessPitch < CarelessPitchType.Max) mistakes[(int)pitch.Info.carelessPitch]++;
        var kind = kinds.GetValueOrDefault(pitch.Info.pitchTID);
        kinds[pitch.Info.pitchTID] = (kind.Count + 1, kind.Time + pitch.Info.ballReachTime);
        // Pitches with a mistake are left out, as their distance from the aim would blur the
        // effect of control and strength.
        if (pitch.Info.carelessPitch == CarelessPitchType.Max)
        {
            control.Add(pitch.Pitcher.playerAttribute.GetPitchStat(pitch.Info.pitchTID, PitchStatType.Control, true), pitch.OffAim * 100);
            // Only starters are counted. Relievers are weaker but never tired, so together with them, tired pitchers would look
            // better than they are.
            if (pitch.Pitcher.pitcherPos == PlayerPosition.SP) strength.Add(pitch.Pitcher.remainStaminaRate, pitch.OffAim * 100);
        }
        if (pitch.Hit.active) AddContact(pitch, count);
        // The result counts only with the last pitch, so each plate appearance adds one end.
        if (!pitch.IsLast) return;
        appearances++;
        ends[pitch.Result] = ends.GetValueOrDefault(pitch.Result) + 1;
    }

    void AddContact(Pitch pitch, Count count)
    {
        count.Contacts++;
        if (pitch.IsStrike) contactsAtStrikes++;
        else contactsAtBalls++;
        // Fouls leave here, so power, hits and inPlay only cover fair balls.
        if (pitch.IsFoul)
        {
            count.Fouls++;
            fouls++;
            // An angle above 90 means that the ball flew backwards.
            if (pitch.Hit.LHValue > 90) netFouls++;
            if (pitch.IsCaughtFoul) caughtFouls++;
            return;
        }
        inPlay++;
        float speed = pitch.ExitSpeed * Kmh, angle = pitch.Hit.LHValue;
        power.Add(pitch.Batter.playerAttribute.GetStat(PlayerStat.B_Power, true), speed);
        // The side is mirrored for left-handed batters, so that negative means pulled for both: 20
        // from a left-hander is stored as -20.
        hits[angle < GrounderBelow ? "grounder" : angle < LinerBelow ? "liner" : "fly"]
            .Add((angle, pitch.Batter.isLeftHand ? -pitch.Hit.LRValue : pitch.Hit.LRValue, speed, pitch.Carry));
        if (pitch.Result == HitResult.Homerun) homers.Add(pitch.Carry);
    }

    // --- Results

    float Games => appearances / (float)GameLength;
    int Sum(Func<Count, int> of) => counts.Cast<Count>().Sum(of);
    /// <summary>
    /// An empty whole gives 0 instead of a division by zero, so rare counts can be printed too.
    /// </summary>
    static float Percent(float part, float whole) => whole > 0 ? part / whole * 100 : 0;
    IEnumerable<(float Angle, float Side, float Speed, float Carry)> Hits => hits.Values.SelectMany(static list => list);

    /// <summary>All figures with their names, their values and the range in which they should be.</summary>
    public IEnumerable<(string Name, float Value, float Least, float Most)> Figures()
    {
        int strikes = Sum(static c => c.Strikes), atStrikes = Sum(static c => c.SwingsAtStrikes), atBalls = Sum(static c => c.SwingsAtBalls);
        int contacts = contactsAtStrikes + contactsAtBalls, swings = atStrikes + atBalls;
        float Game(HitResult result) => ends.GetValueOrDefault(result) / Games;

        // NotOut is added to the strikeouts, although it is a result of its own.
        yield return ("strikeouts a game", Game(HitResult.StrikeOut) + Game(HitResult.NotOut), 7, 8.8f);
        yield return ("walks", Game(HitResult.Balls), 2.9f, 3.6f);
        yield return ("hit batters", Game(HitResult.HitByPitch), 0.3f, 0.5f);
        yield return ("home runs", Game(HitResult.Homerun), 0.9f, 1.3f);
        yield return ("caught foul flies", caughtFouls / Games, 0.5f, 1.5f);
        yield return ("pitches a plate appearance", (float)pitches / appearances, 3.8f, 4);
        // Each swing counts as a strike here, even at a ball outside the zone: 20 called and 45
        // swings in 100 pitches make 65 %. The share in the zone is a separate figure.
        yield return ("% strikes", Percent(called + swings, pitches), 62, 66);
        yield return ("% fouls of all pitches", Percent(fouls, pitches), 16, 19);
        yield return ("% in the zone", Percent(strikes, pitches), 47, 49);
        yield return ("% swings at strikes", Percent(atStrikes, strikes), 64, 70);
        yield return ("% swings at balls", Percent(atBalls, pitches - strikes), 27, 33);
        yield return ("% contact", Percent(contacts, swings), 74, 80);
        yield return ("% contact at strikes", Percent(contactsAtStrikes, atStrikes), 85, 89);
        yield return ("% contact at balls", Percent(contactsAtBalls, atBalls), 45, 50);
        yield return ("% fouls of contacts", Percent(fouls, contacts), 50, 53);
        yield return ("% grounders", Percent(hits["grounder"].Count, inPlay), 42, 46);
        yield return ("% liners", Percent(hits["liner"].Count, inPlay), 19, 24);
        yield return ("% flies", Percent(hits["fly"].Count, inPlay), 32, 38);
        // Average throws on an empty sequence; DefaultIfEmpty makes it 0 when no ball was put in
        // play.
        yield return ("exit speed km/h", Hits.Select(static h => h.Speed).DefaultIfEmpty().Average(), 140, 145);
        yield return ("exit speed of the top 1 %", At(Hits.Select(static h => h.Speed), 0.99f), 178, 190);
        yield return ("metres a home run", homers.DefaultIfEmpty().Average(), 120, 124);
    }

    /// <summary>
    /// Takes the value at a rank, rounded down and without interpolation: for 10 values and 0.5,
    /// the index is (int)4.5 = 4, the fifth smallest. So the "top 1 %" figure is the speed where
    /// that group begins, not its mean.
    /// </summary>
    static float At(IEnumerable<float> values, float part)
    {
        var sorted = values.Order().ToList();
        return sorted.Count == 0 ? 0 : sorted[(int)(part * (sorted.Count - 1))];
    }

    public IEnumerable<string> Lines()
    {
        int outside = 0;
        foreach (var (name, value, least, most) in Figures())
        {
            // Both ends of the range still count as inside.
            bool inside = least <= value && value <= most;
            if (!inside) outside++;
            yield return $"{name,-28}{value,8:f2}{least,8:0.##}{most,8:0.##}  {(inside ? "ok" : "out")}";
        }
        yield return "";
        yield return "count   pitches   zone  swings in    out  contact   foul";
        for (int balls = 0; balls < 4; balls++)
            for (int strikes = 0; strikes < 3; strikes++)
            {
                var c = counts[balls, strikes];
                int swings = c.SwingsAtStrikes + c.SwingsAtBalls;
                // Each share has its own whole: pitches are shares of all pitches, swings of those
                // in or out of the zone at this count, contact of the swings, and fouls of the
                // contacts.
                yield return $"{balls}-{strikes}   {Percent(c.Pitches, pitches),8:f1} {Percent(c.Strikes, c.Pitches),6:f1} {Percent(c.SwingsAtStrikes, c.Strikes),10:f1} {Percent(c.SwingsAtBalls, c.Pitches - c.Strikes),6:f1} {Percent(c.Contacts, swings),8:f1} {Percent(c.Fouls, c.Contacts),6:f1}";
            }
        yield return "";
        yield return "releases  " + string.Join("  ", releases.Select((n, i) => $"{(PitchRelease)i} {Percent(n, pitches):f1} %"));
        yield return "mistakes  " + string.Join("  ", mistakes.Select((n, i) => $"{(CarelessPitchType)i} {Percent(n, pitches):f2} %"));
        // Reasons for a miss are shares of the misses, not of all pitches.
        int missed = misses.Values.Sum();
        yield return "misses    " + string.Join("  ", misses.OrderBy(static m => m.Key).Select(m => $"{m.Key} {Percent(m.Value, missed):f1} %"));
        yield return $"fouls     {Percent(netFouls, fouls):f1} % back to the net, {Percent(caughtFouls, fouls):f1} % caught";
        // The most frequent kinds come first. A kind without a row in the table leaves its name
        // blank.
        foreach (var (tid, (count, time)) in kinds.OrderByDescending(static k => k.Value.Count))
            yield return $"{PlayerDefinePitchTBL.GetData(tid)?.ballKind,-8}  {Percent(count, pitches),5:f1} %  {time / count:f3} s to the plate";
        yield return "";
        yield return "in play         share      angle  5 %  half  95 %     km/h  5 %  half  95 %   metres  half  95 %    pulled  middle  away";
        // The last row joins the three lists, so its share is 100 % once a ball is in play.
        foreach (var (kind, list) in hits.Append(new("all", [.. Hits])))
        {
            string Spread(Func<(float Angle, float Side, float Speed, float Carry), float> of) =>
                $"{At(list.Select(of), 0.05f),5:f0} {At(list.Select(of), 0.5f),5:f0} {At(list.Select(of), 0.95f),5:f0}";
            // Sides from -15 to 15, both included, are the middle.
            yield return $"{kind,-12} {Percent(list.Count, inPlay),6:f1} %          {Spread(static h => h.Angle)}          {Spread(static h => h.Speed)}    {Spread(static h => h.Carry)}    {Percent(list.Count(static h => h.Side < -15), list.Count),6:f0} {Percent(list.Count(static h => MathF.Abs(h.Side) <= 15), list.Count),6:f0} {Percent(list.Count(static h => h.Side > 15), list.Count),6:f0} %";
        }
        yield return "";
        foreach (var (what, low, high, unit) in Cards()) yield return $"{what,-28} lesser half {low:f1} {unit}, greater half {high:f1} {unit}";
        // The number is complete only here, as the loop over the figures has counted it while its
        // lines were handed out.
        yield return $"{outside} out of range";
    }

    /// <summary>What the values on the cards achieve: first for the lower half of the cards, then for the upper half.</summary>
    public IEnumerable<(string What, float Low, float High, string Unit)> Cards()
    {
        yield return Named("exit speed by power", power, "km/h");
        yield return Named("off the aim by control", control, "cm");
        yield return Named("off the aim by strength left", strength, "cm");

        // Works out the means only when the report asks for them, after the last pitch was added.
        static (string, float, float, string) Named(string what, Halves halves, string unit)
        {
            var (low, high) = halves.Means();
            return (what, low, high, unit);
        }
    }
}
