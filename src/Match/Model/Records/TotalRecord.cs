/*
 * Adds the counters of two records whenever a value is read, so a change to the game or season
 * record shows at once. SetRecord puts the references into one of two sets, for batting or
 * pitching, and GetRecord adds the numbers from both places of a set. The rates are then
 * calculated by RecordCalc from these sums.
 */
namespace Ballclub;

/// <summary>A player's season together with his current game. It refers to both records and doesn't copy them.</summary>
public sealed partial class TotalRecord(int _uID, int _TID, int _teamTID) : IRecord
{
    public struct RecordSet
    {
        public static readonly RecordSet empty;
        public IRecord? gameRecord, seasonRecord;
        public void Clear() => Set(null, null);
        public void Set(IRecord? gameRecord, IRecord? seasonRecord) => (this.gameRecord, this.seasonRecord) = (gameRecord, seasonRecord);
    }

    public int uniqueID { get; } = _uID;
    public int cardTID { get; } = _TID;
    public int teamTID { get; } = _teamTID;
    public byte playerLevel { get; set; }
    public byte playerRank { get; set; }
    public RecordType recordType => RecordType.Total;
    /// <summary>
    /// These must stay fields. Clear and Set change the struct in place, and through a property
    /// they would only change a copy.
    /// </summary>
    public RecordSet batters, pitchers;

    public void Reset()
    {
        batters.Clear();
        pitchers.Clear();
    }

    public void SetRecord(BatterRecord? gRecord, BatterRecord? sRecord) => batters.Set(gRecord, sRecord);
    public void SetRecord(PitcherRecord? gRecord, PitcherRecord? sRecord) => pitchers.Set(gRecord, sRecord);
    /// <summary>
    /// Uses the same place as a batter's game and empties the season, also when the card is a
    /// pitcher's. Until it is replaced, the batting counters are 0 and only the overload for
    /// PlayerBaseRecord finds numbers.
    /// </summary>
    public void SetRecord(RealRecord? gRecord) => batters.Set(gRecord, null);

    /// <summary>
    /// A missing record, or one of another kind, counts as 0. With 2 in the game and 100 in the
    /// season, the result is 102.
    /// </summary>
    public int GetRecord(BatterRecord.Type type) =>
        ((batters.gameRecord as BatterRecord)?.GetRecord(type) ?? 0) + ((batters.seasonRecord as BatterRecord)?.GetRecord(type) ?? 0);

    public int GetRecord(PitcherRecord.Type type) =>
        ((pitchers.gameRecord as PitcherRecord)?.GetRecord(type) ?? 0) + ((pitchers.seasonRecord as PitcherRecord)?.GetRecord(type) ?? 0);

    public float GetRecord(PlayerBaseRecord type) => (batters.gameRecord as RealRecord)?.GetRecord(type) ?? 0;

    int Of(BatterRecord.Type type) => GetRecord(type);
    int Of(PitcherRecord.Type type) => GetRecord(type);

    public int AB => RecordCalc.AB(Of(BatterRecord.Type.Bat), Of(BatterRecord.Type.SacrificeHit), Of(BatterRecord.Type.Balls), Of(BatterRecord.Type.BallD));
    public int HIT => RecordCalc.HIT(Of(BatterRecord.Type.Hit1), Of(BatterRecord.Type.Hit2), Of(BatterRecord.Type.Hit3), Of(BatterRecord.Type.Homerun));
    /// <summary>
    /// Calculated from the sums, not as the mean of two averages. With 2 hits in 4 at bats today
    /// and 30 in 96 before, it uses 32 and 100, not 0.500 and 0.3125.
    /// </summary>
    public float AVG => RecordCalc.AVG(HIT, AB);
    public float OBP => RecordCalc.OBP(HIT, AB, Of(BatterRecord.Type.Balls), Of(BatterRecord.Type.BallD), Of(BatterRecord.Type.SacrificeHit));
    public float SLG => RecordCalc.SLG(HIT, AB, Of(BatterRecord.Type.Hit2), Of(BatterRecord.Type.Hit3), Of(BatterRecord.Type.Homerun));
    public float OPS => RecordCalc.OPS(OBP, SLG);

    /// <summary>
    /// Outs are added as whole numbers, so thirds of innings carry over correctly: 7 outs and 20
    /// outs are 27, which is 9 innings.
    /// </summary>
    public string InningString => RecordCalc.InningString(Of(PitcherRecord.Type.Outs));
    public float Inning => RecordCalc.Inning(Of(PitcherRecord.Type.Outs));
    /// <summary>
    /// The cast keeps 16 bits, so the number is exact up to 65535.
    /// </summary>
    public ushort P_BSD => (ushort)RecordCalc.BSD(Of(PitcherRecord.Type.Balls), Of(PitcherRecord.Type.BallD));
    public float ERA => RecordCalc.ERA(Of(PitcherRecord.Type.Game), Of(PitcherRecord.Type.ER), Of(PitcherRecord.Type.Outs));
    /// <summary>
    /// The opponents' at bats aren't stored. They are derived from the batters faced, with the same
    /// calculation as a batter's own at bats.
    /// </summary>
    public float OBA => RecordCalc.OBA(Of(PitcherRecord.Type.PHit),
        RecordCalc.AB(Of(PitcherRecord.Type.OpponentBat), Of(PitcherRecord.Type.SacrificeHit), Of(PitcherRecord.Type.Balls), Of(PitcherRecord.Type.BallD)));
    public float WHIP => RecordCalc.WHIP(Of(PitcherRecord.Type.Game), Of(PitcherRecord.Type.Balls), Of(PitcherRecord.Type.PHit), Inning);
    public float WinRate => RecordCalc.WinRate(Of(PitcherRecord.Type.Win), Of(PitcherRecord.Type.Lose));
    /// <summary>
    /// This and BBp9 take outs, while WHIP takes innings. Don't exchange the two units.
    /// </summary>
    public float Kp9 => RecordCalc.Kp9(Of(PitcherRecord.Type.PStrikeOut), Of(PitcherRecord.Type.Outs));
    public float BBp9 => RecordCalc.BBp9(Of(PitcherRecord.Type.Balls), Of(PitcherRecord.Type.Outs));
    public float BBpK => RecordCalc.BBpK(Of(PitcherRecord.Type.Balls), Of(PitcherRecord.Type.PStrikeOut));
}
