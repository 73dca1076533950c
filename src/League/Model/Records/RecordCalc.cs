/*
 * Turns raw counts of hits, walks and outs into averages and rates, keeping no state.
 * PitcherRecord calls it anew whenever one of its calculated properties is read. A zero
 * denominator yields 0 rather than NaN or infinity, except that ERA has a special value for runs
 * without an out.
 */
namespace Ballclub;

/// <summary>
/// The formulas for all statistics. They use single precision throughout, so that client and servers get the same results.
/// </summary>
public static class RecordCalc
{
    const int OutsInGame = 27;
    /// <summary>The ERA of a pitcher who allowed runs but got no out.</summary>
    const float EndlessERA = 99.99f;

    static float Ratio(float part, float whole)
    {
        // Floating-point division by zero doesn't throw but gives NaN or infinity, so the result
        // is checked afterwards.
        float ratio = part / whole;
        return float.IsFinite(ratio) ? ratio : 0;
    }

    public static int AB(int bat, int sacrifice, int balls, int ballD) => Math.Max(0, bat - sacrifice - balls - ballD);
    public static int HIT(int hit1, int hit2, int hit3, int homerun) => hit1 + hit2 + hit3 + homerun;
    public static float AVG(int hit, int ab) => Ratio(hit, ab);
    public static float OBP(int hit, int ab, int balls, int ballD, int sacrifice) => Ratio(hit + balls + ballD, ab + balls + ballD + sacrifice);
    /// <summary>
    /// The hits already include extra-base hits once, so a homer adds only 3 more: a single and a
    /// homer in 4 at-bats give (2 + 3) / 4 = 1.25.
    /// </summary>
    public static float SLG(int hit, int ab, int hit2, int hit3, int homerun) => Ratio(hit + hit2 + 2 * hit3 + 3 * homerun, ab);
    public static float OPS(float obp, float slg) => obp + slg;
    public static float SilverSlugger(float avg, int homerun, int rbi, int ab) => avg * 1000 + homerun * 20 + rbi * 5 + ab;

    public static float Inning(int outs) => outs / 3f;

    /// <summary>Returns "7", "6 1/3" or "2/3". With a line break, it needs less width.</summary>
    public static string InningString(int outs, bool isLineBreak = false)
    {
        int whole = outs / 3, thirds = outs % 3;
        if (thirds == 0) return $"{whole}";
        return outs < 3 ? $"{thirds}/3" : $"{whole}{(isLineBreak ? '\n' : ' ')}{thirds}/3";
    }

    public static int BSD(int balls, int ballD) => balls + ballD;

    public static float ERA(int game, int er, int outs)
    {
        // The cast avoids whole-number division: 3 runs in 18 outs give 81 / 18 = 4.5.
        if (outs > 0) return (float)er * OutsInGame / outs;
        return er >= 1 && game >= 1 ? EndlessERA : 0;
    }

    public static float OBA(int hit, int opponentBat) => Ratio(hit, opponentBat);
    public static float WHIP(int game, int balls, int hit, float inning) => inning == 0 ? 0 : (balls + hit) / inning;
    public static float WinRate(int win, int lose) => win == 0 ? 0 : (float)win / (win + lose);
    public static float Kp9(int strikeOut, int outs) => PerGame(strikeOut, outs);
    public static float BBp9(int balls, int outs) => PerGame(balls, outs);
    public static float BBpK(int balls, int strikeOut) => balls == 0 ? 0 : Ratio(balls, strikeOut);

    /// <summary>
    /// Divides before multiplying, unlike ERA; another order can round differently, so client and
    /// servers must share it.
    /// </summary>
    static float PerGame(int count, int outs) => count == 0 || outs == 0 ? 0 : (float)count / outs * 3 * 9;
}
