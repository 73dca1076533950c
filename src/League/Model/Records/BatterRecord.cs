namespace Ballclub;

/// <summary>A batter's statistics, of a game or a season.</summary>
public sealed partial class BatterRecord(int _uID = 0, int _TID = 0, int _teamTID = 0) : IRecord
{
    /// <summary>Players' files contain these numbers, so they must not change.</summary>
    public enum Type
    {
        Game = 0,
        /// <summary>Plate appearances.</summary>
        Bat = 1,
        SacrificeHit = 2, Hit1 = 3, Hit2 = 4, Hit3 = 5, Homerun = 6, RBI = 7, Runs = 8, StrikeOut = 9,
        /// <summary>Walks, then hits by a pitch.</summary>
        Balls = 10, BallD = 11,
        StealTry = 12, StealSuccess = 13, BError = 14,
        RecordMax,
    }

    public int uniqueID { get; set; } = _uID;
    public int cardTID { get; set; } = _TID;
    public int teamTID { get; set; } = _teamTID;
    public byte playerLevel { get; set; }
    public byte playerRank { get; set; }
    public RecordType recordType => RecordType.Batter;

    public readonly int[] record = new int[RecordCount.Max];
    public byte position { get; set; }
    public byte lineup { get; set; }
    /// <summary>The order in which he came into the game, from 1; 0 if he hasn't played.</summary>
    public byte order { get; set; }
    public bool isGamePlay => order != 0;

    public int this[int index]
    {
        get => index is >= 0 and < (int)Type.RecordMax ? record[index] : 0;
        set
        {
            if (index is >= 0 and < (int)Type.RecordMax) record[index] = value;
        }
    }

    public int GetRecord(Type type) => record[(int)type];

    public void AddRecord(Type type, int value)
    {
        if (value > 0) record[(int)type] += value;
    }

    /// <summary>Sets a value. 0 is ignored, so nothing can be reset this way.</summary>
    public void SetRecord(Type type, int value)
    {
        if (value >= 1) record[(int)type] = value;
    }

    public void Reset()
    {
        Array.Clear(record);
        lineup = order = 0;
    }

    public void SetBaseInfo(byte _position) => position = _position;
    public void SetGamePlay(byte _lineup, byte _order) => (lineup, order) = (_lineup, _order);

    public void Add(BatterRecord other)
    {
        for (int i = 0; i < (int)Type.RecordMax; i++) AddRecord((Type)i, other.record[i]);
    }

    public void CopyTo(BatterRecord target)
    {
        (target.uniqueID, target.cardTID, target.teamTID) = (uniqueID, cardTID, teamTID);
        (target.position, target.lineup, target.order) = (position, lineup, order);
        Array.Copy(record, target.record, (int)Type.RecordMax);
    }

    public BatterRecord Clone()
    {
        var copy = new BatterRecord();
        CopyTo(copy);
        return copy;
    }

    // --- Calculated statistics

    int Of(Type type) => record[(int)type];
    public int AB => RecordCalc.AB(Of(Type.Bat), Of(Type.SacrificeHit), Of(Type.Balls), Of(Type.BallD));
    public int HIT => RecordCalc.HIT(Of(Type.Hit1), Of(Type.Hit2), Of(Type.Hit3), Of(Type.Homerun));
    public int BSD => RecordCalc.BSD(Of(Type.Balls), Of(Type.BallD));
    public float AVG => RecordCalc.AVG(HIT, AB);
    public float OBP => RecordCalc.OBP(HIT, AB, Of(Type.Balls), Of(Type.BallD), Of(Type.SacrificeHit));
    public float SLG => RecordCalc.SLG(HIT, AB, Of(Type.Hit2), Of(Type.Hit3), Of(Type.Homerun));
    public float OPS => RecordCalc.OPS(OBP, SLG);
    public float SilverSlugger => RecordCalc.SilverSlugger(AVG, Of(Type.Homerun), Of(Type.RBI), AB);

    // --- Orders for leader boards: the better player comes first. If two are equal, the one with fewer at-bats comes first.

    static int Most(BatterRecord left, BatterRecord right, Type type) => right.Of(type).CompareTo(left.Of(type));
    static int Best(BatterRecord left, BatterRecord right, float l, float r) => r.CompareTo(l) is var order and not 0 ? order : left.AB.CompareTo(right.AB);
    static int Best(BatterRecord left, BatterRecord right, Type type) => Best(left, right, left.Of(type), right.Of(type));

    public static int CompareByAVG(BatterRecord left, BatterRecord right) => Best(left, right, left.AVG, right.AVG);
}
