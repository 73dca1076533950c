/*
 * Orders pitcher records for sorted lists and derives a few figures from their counts. The
 * comparisons fit Comparison<PitcherRecord>, so a negative result puts left first. Counts go
 * through Most by their Type, and some comparisons then hand that result to ThenLonger together
 * with both records. Comparisons that use CompareTo directly set their direction by the order of
 * the operands. The derived figures leave the arithmetic to RecordCalc and are worked out anew at
 * each read.
 */
namespace Ballclub;

public sealed partial class PitcherRecord
{
    public void SetTeamTID(int _teamTID) => teamTID = _teamTID;
    public void SetPitchCount(int count) => pitchCount = count;
    /// <summary>
    /// Innings aren't read from a count of their own: the text is built from the outs.
    /// </summary>
    public string InningEnterString => RecordCalc.InningString(Of(Type.Outs), isLineBreak: true);
    public float Kp9 => RecordCalc.Kp9(Of(Type.PStrikeOut), Of(Type.Outs));
    public float BBp9 => RecordCalc.BBp9(Of(Type.Balls), Of(Type.Outs));
    /// <summary>
    /// Unlike the two figures above, this one doesn't depend on outs, but on strikeouts as its
    /// second value.
    /// </summary>
    public float BBpK => RecordCalc.BBpK(Of(Type.Balls), Of(Type.PStrikeOut));
    public static int CompareByTeam(PitcherRecord left, PitcherRecord right) => left.teamTID.CompareTo(right.teamTID);
    public static int CompareByGame(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.Game);
    public static int CompareByOuts(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.Outs);
    public static int CompareByWin(PitcherRecord left, PitcherRecord right) => ThenLonger(Most(left, right, Type.Win), left, right);
    public static int CompareByLose(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.Lose);
    public static int CompareByHold(PitcherRecord left, PitcherRecord right) => ThenLonger(Most(left, right, Type.Hold), left, right);
    public static int CompareBySave(PitcherRecord left, PitcherRecord right) => ThenLonger(Most(left, right, Type.Save), left, right);
    public static int CompareByOpponentBat(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.OpponentBat);
    public static int CompareBySacrificeHit(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.SacrificeHit);
    public static int CompareByPHit(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.PHit);
    public static int CompareByPHomerun(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.PHomerun);
    /// <summary>
    /// Ranks by Type.ER, although the method is named for PRuns.
    /// </summary>
    public static int CompareByPRuns(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.ER);
    public static int CompareByPStrikeOut(PitcherRecord left, PitcherRecord right) => ThenLonger(Most(left, right, Type.PStrikeOut), left, right);
    public static int CompareByBalls(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.Balls);
    public static int CompareByBallD(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.BallD);
    public static int CompareByQS(PitcherRecord left, PitcherRecord right) => ThenLonger(Most(left, right, Type.QS), left, right);
    public static int CompareByCG(PitcherRecord left, PitcherRecord right) => ThenLonger(Most(left, right, Type.CG), left, right);
    public static int CompareBySHO(PitcherRecord left, PitcherRecord right) => ThenLonger(Most(left, right, Type.SHO), left, right);
    /// <summary>
    /// Gives the same order as CompareByOuts, since both rank by Type.Outs.
    /// </summary>
    public static int CompareByInning(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.Outs);
    /// <summary>
    /// Right is compared with left, so the higher value comes first.
    /// </summary>
    public static int CompareByBSD(PitcherRecord left, PitcherRecord right) => right.BSD.CompareTo(left.BSD);
    /// <summary>
    /// Left is compared with right, so the lower value comes first: .210 stands before .250.
    /// CompareByWHIP sorts in the same direction.
    /// </summary>
    public static int CompareByOBA(PitcherRecord left, PitcherRecord right) => ThenLonger(left.OBA.CompareTo(right.OBA), left, right);
    public static int CompareByWHIP(PitcherRecord left, PitcherRecord right) => ThenLonger(left.WHIP.CompareTo(right.WHIP), left, right);
    /// <summary>
    /// Ascending by the order field, with no second criterion for equal values.
    /// </summary>
    public static int CompareByPosition(PitcherRecord left, PitcherRecord right) => left.order.CompareTo(right.order);
}
