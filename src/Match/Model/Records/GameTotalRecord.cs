/*
 * Holds the statistics of one card, either with new, empty records made from a card or with those
 * of another object, taken over by CopyTo.
 */
namespace Ballclub;

/// <summary>A card's statistics for batting and pitching. Copies share these objects.</summary>
public sealed partial class GameTotalRecord(int uniqueID, int cardTID)
{
    public int uniqueID { get; private set; } = uniqueID;
    public int cardTID { get; private set; } = cardTID;
    public byte position { get; private set; }
    public BatterRecord? batterRecord { get; private set; }
    public PitcherRecord? pitcherRecord { get; private set; }

    /// <summary>
    /// Only this constructor creates the two records; the primary one leaves them null.
    /// </summary>
    public GameTotalRecord(PlayerBase card) : this(card.uniqueID, card.playerTID)
    {
        batterRecord = new BatterRecord();
        pitcherRecord = new PitcherRecord();
        SetBaseInfo((byte)card.mainPosition);
    }

    public void SetBaseInfo(byte position) => this.position = position;

    /// <summary>
    /// Clears the records in place, so every copy that shares them is reset too.
    /// </summary>
    public void Reset()
    {
        batterRecord?.Reset();
        pitcherRecord?.Reset();
    }

    /// <summary>
    /// Hands over references, not values. The target keeps its own position.
    /// </summary>
    public void CopyTo(GameTotalRecord target) =>
        (target.uniqueID, target.cardTID, target.batterRecord, target.pitcherRecord) = (uniqueID, cardTID, batterRecord, pitcherRecord);

    public GameTotalRecord Clone()
    {
        var copy = new GameTotalRecord(uniqueID, cardTID);
        CopyTo(copy);
        return copy;
    }
}
