/*
 * Answers questions about a card's position, place in the lineup and pitches, and clears its bonus
 * layers. The answers cope with missing records or data by returning null, an empty text, 0 or
 * false.
 */
namespace Ballclub;

public sealed partial class PlayerBase
{
    public BatterRecord? batterRec => gameTotalRecord?.batterRecord;
    public PitcherRecord? pitcherRec => gameTotalRecord?.pitcherRecord;
    /// <summary>
    /// Stored as a byte; any value other than 0 reads as true.
    /// </summary>
    public bool isNew { get => btNew != 0; set => btNew = value ? (byte)1 : (byte)0; }
    public string fullName => playerData?.fullName ?? "";
    public bool IsLeftHit() => isLeftHit;

    /// <summary>
    /// Max is accepted without a lookup, since it isn't an index into the array. For the rest, the
    /// range check has to come before the array access, and an entry of 0 means that he can't play
    /// there.
    /// </summary>
    public bool IsPlayablePosition(PlayerPosition position) =>
        positionData != null && (position == PlayerPosition.Max || position is >= 0 and <= PlayerPosition.CP && positionData.position[(int)position] > 0);

    public bool IsMainPos(PlayerPosition position) => position == mainPosition;
    /// <summary>
    /// Batters start in places 0 to 8, the nine of the order; for pitchers, any index from 0 up
    /// counts.
    /// </summary>
    public bool IsStarter => isPitcher ? pitcherIndex >= 0 : batterIndex is >= 0 and <= 8;
    public void OnClearRoster() => rosterFlag.Clear();
    public StatUnit? addStatus => playerStatus?[StatusCategory.AddInGame];
    public int GetPitchAverage(PitchType pitch) => GetPitchAverage(pitch, AllLayers);
    public int GetPitchAverage(PitchType pitch, uint mask) => playerStatus?.GetPitchAverage(pitch, mask) ?? 0;
    /// <summary>
    /// The overloads with an int expect the TID of a pitch, those with PitchType its type. Casting
    /// a type to int would therefore look up the wrong pitch.
    /// </summary>
    public int GetPitchAverage(int pitchTID) => GetPitchAverage(GetPitchType(pitchTID));
    public int GetPitchAverage(int pitchTID, uint mask) => GetPitchAverage(GetPitchType(pitchTID), mask);

    public void PlayerAddStat(StatusCategory category, StatUnit? unit)
    {
        if (IsBonus(category) && unit != null) playerStatus?[category]?.CopyTo(unit);
    }

    public void ClearPlayerAddStat(StatusCategory category)
    {
        // Layers that aren't bonuses, such as a card's own values, must survive, so they are
        // skipped.
        if (IsBonus(category)) playerStatus?[category]?.Reset();
    }

    public void ClearPlayerAddStatAll()
    {
        // Walks the enum by value, so bonus layers to be cleared must stay between these two
        // names.
        for (var layer = StatusCategory.Tendency; layer <= StatusCategory.UniformBadgeSet; layer++) ClearPlayerAddStat(layer);
    }

    public sealed partial class Equipment
    {
        public bool IsEquip(int uID) => GetStuffUnitByUID(uID) != null;
    }
}
