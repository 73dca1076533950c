namespace Ballclub;

/// <summary>A pitcher's statistics, of a game or a season.</summary>
public sealed partial class PitcherRecord(int _uID = 0, int _TID = 0, int _teamTID = 0) : IRecord
{
    /// <summary>Players' files contain these numbers, so they must not change.</summary>
    public enum Type
    {
        Game = 0, Outs = 1, Win = 2, Lose = 3, Save = 4,
        /// <summary>All batters that he faced, including walks.</summary>
        OpponentBat = 5,
        SacrificeHit = 6, PHit = 7, PHomerun = 8,
        /// <summary>The earned runs of those whom he let on base.</summary>
        ER = 9,
        PStrikeOut = 10, Balls = 11, BallD = 12, QS = 13, CG = 14, SHO = 15, Hold = 16, PError = 17,
        RecordMax,
    }

    public int uID { get; set; } = _uID;
    public int TID { get; set; } = _TID;
    public int teamTID { get; set; } = _teamTID;
    public int uniqueID => uID;
    public int cardTID => TID;
    public byte playerLevel { get; set; }
    public byte playerRank { get; set; }
    public RecordType recordType => RecordType.Pitcher;

    public readonly int[] record = new int[RecordCount.Max];
    public byte position { get; set; }
    /// <summary>The order in which the pitchers came into the game: 1 for the starter; 0 if he hasn't pitched.</summary>
    public byte order { get; set; }
    public int pitchCount { get; set; }
    public byte enterInning { get; set; }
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

    /// <summary>Sets a value. 0 is allowed, since a hold that was given too early is taken back this way.</summary>
    public void SetRecord(Type type, int value)
    {
        if (value >= 0) record[(int)type] = value;
    }

    public void AddRecord(Type type, int value)
    {
        if (value > 0) record[(int)type] += value;
    }

    public void Reset() => Array.Clear(record);
    public void SetBaseInfo(byte _position) => position = _position;
    public void SetGamePlay(byte _order) => order = _order;
    public void Set_EnterInning(byte _enterInning) => enterInning = _enterInning;

    public void Add(PitcherRecord other)
    {
        for (int i = 0; i < (int)Type.RecordMax; i++) AddRecord((Type)i, other.record[i]);
    }

    public void CopyTo(PitcherRecord target)
    {
        (target.uID, target.TID, target.teamTID) = (uID, TID, teamTID);
        (target.position, target.order, target.pitchCount) = (position, order, pitchCount);
        record.CopyTo(target.record, 0);
    }

    public PitcherRecord Clone()
    {
        var copy = new PitcherRecord();
        CopyTo(copy);
        return copy;
    }

    // --- Calculated statistics

    int Of(Type type) => record[(int)type];
    public string InningString => RecordCalc.InningString(Of(Type.Outs));
    public float Inning => RecordCalc.Inning(Of(Type.Outs));
    public ushort BSD => (ushort)RecordCalc.BSD(Of(Type.Balls), Of(Type.BallD));
    public float ERA => RecordCalc.ERA(Of(Type.Game), Of(Type.ER), Of(Type.Outs));
    /// <summary>Calculated from at-bats, like a batter's own average.</summary>
    public float OBA => RecordCalc.OBA(Of(Type.PHit), RecordCalc.AB(Of(Type.OpponentBat), Of(Type.SacrificeHit), Of(Type.Balls), Of(Type.BallD)));
    public float WHIP => RecordCalc.WHIP(Of(Type.Game), Of(Type.Balls), Of(Type.PHit), Inning);
    public float WinRate => RecordCalc.WinRate(Of(Type.Win), Of(Type.Lose));

    // --- Orders for leader boards: the better player comes first. If two are equal, the one with more outs comes first.

    static int Most(PitcherRecord left, PitcherRecord right, Type type) => right.Of(type).CompareTo(left.Of(type));
    static int ThenLonger(int order, PitcherRecord left, PitcherRecord right) => order != 0 ? order : Most(left, right, Type.Outs);

    public static int CompareByERA(PitcherRecord left, PitcherRecord right) => ThenLonger(left.ERA.CompareTo(right.ERA), left, right);
}
