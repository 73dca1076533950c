/*
 * Orders batter records for sorted lists, with a separate comparison for each column. The
 * comparisons fit Comparison<BatterRecord>, so they can be passed to List.Sort, where a negative
 * result puts left first. Many leave the work to Most or Best, by a Type or by two values; the
 * others compare members directly, and there the order of the operands sets the direction.
 * List.Sort isn't stable, so records that compare as 0 end up in no fixed order.
 */
namespace Ballclub;

public sealed partial class BatterRecord
{
    public void SetTeamTID(int _teamTID) => teamTID = _teamTID;
    public static int CompareByTeam(BatterRecord left, BatterRecord right) => left.teamTID.CompareTo(right.teamTID);
    public static int CompareByGame(BatterRecord left, BatterRecord right) => Most(left, right, Type.Game);
    public static int CompareByBat(BatterRecord left, BatterRecord right) => Most(left, right, Type.Bat);
    public static int CompareBySacrificeHit(BatterRecord left, BatterRecord right) => Most(left, right, Type.SacrificeHit);
    public static int CompareByHit1(BatterRecord left, BatterRecord right) => Most(left, right, Type.Hit1);
    public static int CompareByHit2(BatterRecord left, BatterRecord right) => Most(left, right, Type.Hit2);
    public static int CompareByHit3(BatterRecord left, BatterRecord right) => Most(left, right, Type.Hit3);
    public static int CompareByStrikeOut(BatterRecord left, BatterRecord right) => Most(left, right, Type.StrikeOut);
    public static int CompareByStealTry(BatterRecord left, BatterRecord right) => Most(left, right, Type.StealTry);
    /// <summary>
    /// Right is compared with left, so the higher value comes first: with 400 on the left and 350
    /// on the right, the result is negative.
    /// </summary>
    public static int CompareByAB(BatterRecord left, BatterRecord right) => right.AB.CompareTo(left.AB);
    public static int CompareByRBI(BatterRecord left, BatterRecord right) => Best(left, right, Type.RBI);
    public static int CompareByRuns(BatterRecord left, BatterRecord right) => Best(left, right, Type.Runs);
    public static int CompareByBalls(BatterRecord left, BatterRecord right) => Best(left, right, Type.Balls);
    public static int CompareByBallD(BatterRecord left, BatterRecord right) => Best(left, right, Type.BallD);
    public static int CompareByHIT(BatterRecord left, BatterRecord right) => Best(left, right, left.HIT, right.HIT);
    public static int CompareByOBP(BatterRecord left, BatterRecord right) => Best(left, right, left.OBP, right.OBP);
    public static int CompareByOPS(BatterRecord left, BatterRecord right) => Best(left, right, left.OPS, right.OPS);
    public static int CompareBySLG(BatterRecord left, BatterRecord right) => Best(left, right, left.SLG, right.SLG);
    public static int CompareBySilverSlugger(BatterRecord left, BatterRecord right) => right.SilverSlugger.CompareTo(left.SilverSlugger);

    /// <summary>
    /// A result other than 0 from Most decides at once. Only a tie goes on to CompareBySLG.
    /// </summary>
    public static int CompareByHomerun(BatterRecord left, BatterRecord right) =>
        Most(left, right, Type.Homerun) is var order and not 0 ? order : CompareBySLG(left, right);

    /// <summary>
    /// On a tie in successes, left is compared with right, so fewer tries come first: 10 of 12
    /// stands before 10 of 15.
    /// </summary>
    public static int CompareByStealSuccess(BatterRecord left, BatterRecord right) =>
        Most(left, right, Type.StealSuccess) is var order and not 0 ? order : left.Of(Type.StealTry).CompareTo(right.Of(Type.StealTry));

    /// <summary>
    /// Ascending by lineup, then by the order field within the same lineup. The local named order
    /// holds the first result and is not that field.
    /// </summary>
    public static int CompareByLineupNo(BatterRecord left, BatterRecord right) =>
        left.lineup.CompareTo(right.lineup) is var order and not 0 ? order : left.order.CompareTo(right.order);
}
