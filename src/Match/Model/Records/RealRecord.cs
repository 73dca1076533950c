/*
 * Holds a fixed array of floats, indexed by PlayerBaseRecord, beside the identity of a card. The
 * constructor that takes a card fills the array through SetRecord, and readers use GetRecord or
 * the indexer. A slot that was never filled reads as 0. CopyTo and Clone write the values into the
 * other record's own array, so later changes to one don't reach the other.
 */
namespace Ballclub;

/// <summary>The player's statistics in the real season that his card shows. Rates are stored as they are and never calculated.</summary>
public sealed partial class RealRecord(int uniqueID, int cardTID, int teamTID) : IRecord
{
    public int uniqueID { get; private set; } = uniqueID;
    public int cardTID { get; private set; } = cardTID;
    public int teamTID { get; private set; } = teamTID;
    public byte playerLevel { get; set; }
    public byte playerRank { get; set; }
    public RecordType recordType => RecordType.Real;

    public byte position { get; private set; }
    public byte order { get; private set; }
    public int year { get; private set; }
    /// <summary>The indexes are numbers of PlayerBaseRecord.</summary>
    public readonly float[] record = new float[(int)PlayerBaseRecord.Max];

    /// <summary>
    /// A team group below 1, or one that isn't in the table, gives team 0. If the card has no base
    /// statistics, the array stays at 0.
    /// </summary>
    public RealRecord(PlayerBase card) : this(card.uniqueID, card.playerTID, card.teamGroupTID < 1 ? 0 : TeamListTBL.GetDataByTeamGroupTID(card.teamGroupTID)?.teamTID ?? 0)
    {
        SetBaseInfo((byte)card.mainPosition, card.year);
        for (int i = 0; card.playerBaseRecord != null && i < record.Length; i++) SetRecord((PlayerBaseRecord)i, card.playerBaseRecord.baseRecord[i]);
    }

    public float Inning => GetRecord(PlayerBaseRecord.P_INNING);

    /// <summary>Innings are stored as a decimal number. Adding 0.01 restores a third that was cut off.</summary>
    public string InningString => RecordCalc.InningString((int)(Inning * 3 + 0.01f));

    public float this[int index]
    {
        get => index >= 0 && index < record.Length ? record[index] : 0;
        set
        {
            if (index >= 0 && index < record.Length) record[index] = value;
        }
    }

    /// <summary>
    /// Max is outside the array and throws here, while the indexer returns 0 for it. Check the
    /// column before the call.
    /// </summary>
    public float GetRecord(PlayerBaseRecord type) => record[(int)type];

    /// <summary>
    /// Ignores 0 and negative values, so a filled slot can't be set back to 0 this way. Reset and
    /// the indexer can do that.
    /// </summary>
    public void SetRecord(PlayerBaseRecord type, float value)
    {
        if (value > 0) record[(int)type] = value;
    }

    public void SetBaseInfo(byte position, int year) => (this.position, this.year) = (position, year);
    public void Reset() => Array.Clear(record);

    public void CopyTo(RealRecord target)
    {
        (target.uniqueID, target.cardTID, target.teamTID, target.year) = (uniqueID, cardTID, teamTID, year);
        record.CopyTo(target.record, 0);
    }

    public RealRecord Clone()
    {
        var copy = new RealRecord(uniqueID, cardTID, teamTID);
        CopyTo(copy);
        return copy;
    }
}
