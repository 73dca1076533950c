namespace Ballclub;

/// <summary>What a pitcher did, in a game or a season.</summary>
public sealed class PitcherRecord(int _uID = 0, int _TID = 0, int _teamTID = 0) : IRecord
{
    public enum Type
    {
        Game, Outs, Win, Lose, Save,
        /// <summary>Everybody he faced, walks included.</summary>
        OpponentBat,
        SacrificeHit, PHit, PHomerun,
        /// <summary>Every run that scored while he pitched.</summary>
        ER,
        PStrikeOut, Balls, BallD, QS, CG, SHO, Hold, PError,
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
    /// <summary>1 for the starter, then one more for each who follows; 0 while he hasn't pitched.</summary>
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

    /// <summary>0 counts here: a hold that was given too early is taken back with it.</summary>
    public void SetRecord(Type type, int value)
    {
        if (value >= 0) record[(int)type] = value;
    }

    public void AddRecord(Type type, int value)
    {
        if (value > 0) record[(int)type] += value;
    }

    public void Reset() => Array.Clear(record);
    public void SetTeamTID(int _teamTID) => teamTID = _teamTID;
    public void SetBaseInfo(byte _position) => position = _position;
    public void SetGamePlay(byte _order) => order = _order;
    public void Set_EnterInning(byte _enterInning) => enterInning = _enterInning;
    public void SetPitchCount(int count) => pitchCount = count;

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

    // --- Figures

    int Of(Type type) => record[(int)type];
    public string InningString => RecordCalc.InningString(Of(Type.Outs));
    public string InningEnterString => RecordCalc.InningString(Of(Type.Outs), isLineBreak: true);
    public float Inning => RecordCalc.Inning(Of(Type.Outs));
    public ushort BSD => (ushort)RecordCalc.BSD(Of(Type.Balls), Of(Type.BallD));
    public float ERA => RecordCalc.ERA(Of(Type.Game), Of(Type.ER), Of(Type.Outs));
    public float OBA => RecordCalc.OBA(Of(Type.PHit), Of(Type.OpponentBat));
    public float WHIP => RecordCalc.WHIP(Of(Type.Game), Of(Type.Balls), Of(Type.PHit), Inning);
    public float WinRate => RecordCalc.WinRate(Of(Type.Win), Of(Type.Lose));
    public float Kp9 => RecordCalc.Kp9(Of(Type.PStrikeOut), Of(Type.Outs));
    public float BBp9 => RecordCalc.BBp9(Of(Type.Balls), Of(Type.Outs));
    public float BBpK => RecordCalc.BBpK(Of(Type.Balls), Of(Type.PStrikeOut));

    // --- Orders of leader boards: the better line first, and of equal ones the longer.

    static int Most(PitcherRecord left, PitcherRecord right, Type type) => right.Of(type).CompareTo(left.Of(type));
    static int ThenLonger(int order, PitcherRecord left, PitcherRecord right) => order != 0 ? order : Most(left, right, Type.Outs);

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
    public static int CompareByPRuns(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.ER);
    public static int CompareByPStrikeOut(PitcherRecord left, PitcherRecord right) => ThenLonger(Most(left, right, Type.PStrikeOut), left, right);
    public static int CompareByBalls(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.Balls);
    public static int CompareByBallD(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.BallD);
    public static int CompareByQS(PitcherRecord left, PitcherRecord right) => ThenLonger(Most(left, right, Type.QS), left, right);
    public static int CompareByCG(PitcherRecord left, PitcherRecord right) => ThenLonger(Most(left, right, Type.CG), left, right);
    public static int CompareBySHO(PitcherRecord left, PitcherRecord right) => ThenLonger(Most(left, right, Type.SHO), left, right);
    public static int CompareByInning(PitcherRecord left, PitcherRecord right) => Most(left, right, Type.Outs);
    public static int CompareByBSD(PitcherRecord left, PitcherRecord right) => right.BSD.CompareTo(left.BSD);
    public static int CompareByERA(PitcherRecord left, PitcherRecord right) => ThenLonger(left.ERA.CompareTo(right.ERA), left, right);
    public static int CompareByOBA(PitcherRecord left, PitcherRecord right) => ThenLonger(left.OBA.CompareTo(right.OBA), left, right);
    public static int CompareByWHIP(PitcherRecord left, PitcherRecord right) => ThenLonger(left.WHIP.CompareTo(right.WHIP), left, right);
    public static int CompareByPosition(PitcherRecord left, PitcherRecord right) => left.order.CompareTo(right.order);
}
