namespace Ballclub;

/// <summary>How often in a row a player has done something, and his longest streaks.</summary>
public sealed partial class StreakRecord(int _uID, int _TID, int _teamTID) : IRecord
{
    public enum Type
    {
        Game_Hit, Game_Homerun, Game_RBI, Game_Runs, Game_Steal,
        /// <summary>These two count plate appearances.</summary>
        Bat_Hit, Bat_Homerun,
        Game_QS,
        /// <summary>These two count a pitcher's opponents.</summary>
        Bat_Strikeout, Bat_Out,
        RecordMax,
    }

    public partial struct Value(ushort ongoing, ushort maximum)
    {
        public ushort ongoing = ongoing, maximum = maximum;

        public Value(ushort value) : this(value, value) { }

        /// <summary>Makes the streak longer by one. Returns false if the event didn't happen.</summary>
        public bool Renew(int value)
        {
            if (value < 1) return false;
            maximum = Math.Max(maximum, ++ongoing);
            return true;
        }

        public bool Break()
        {
            if (ongoing == 0) return false;
            ongoing = 0;
            return true;
        }

        public override readonly string ToString() => $"{ongoing}, Max({maximum})";
    }

    public int uniqueID { get; private set; } = _uID;
    public int cardTID { get; private set; } = _TID;
    public int teamTID { get; private set; } = _teamTID;
    public byte playerLevel { get; set; }
    public byte playerRank { get; set; }
    public RecordType recordType => RecordType.Streak;
    public readonly Value[] record = new Value[(int)Type.RecordMax];

    public Value this[int index]
    {
        get => index >= 0 && index < record.Length ? record[index] : default;
        set
        {
            if (index >= 0 && index < record.Length) record[index] = value;
        }
    }

    public void Reset() => Array.Clear(record);
    public void SetRecord(Type type, Value value) => record[(int)type] = value;
    public Value GetRecord(Type type) => record[(int)type];

    /// <summary>With <paramref name="isLastValue"/>, the copy's longest streak is the current one.</summary>
    public void CopyTo(StreakRecord target, bool isLastValue)
    {
        (target.uniqueID, target.cardTID, target.teamTID) = (uniqueID, cardTID, teamTID);
        for (int i = 0; i < record.Length; i++) target.record[i] = isLastValue ? new Value(record[i].ongoing) : record[i];
    }

    public StreakRecord Clone(bool isLastValue)
    {
        var copy = new StreakRecord(uniqueID, cardTID, teamTID);
        CopyTo(copy, isLastValue);
        return copy;
    }
}
