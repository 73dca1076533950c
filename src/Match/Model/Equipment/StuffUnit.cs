/*
 * Ties a piece to its row in the equipment table and works out the stats and the rating of its
 * bonuses. SetStuffData looks the row up once, and the properties read from it, with 0 or false if
 * there is none.
 */
namespace Ballclub;

/// <summary>
/// A piece of equipment, with the bonuses that the server has chosen at random. The inventory and the card's slot share this
/// object.
/// </summary>
public sealed partial class StuffUnit : IPlayerStuff, IRating
{
    public int uID { get; private set; }
    public StuffData? stuffData { get; private set; }
    public List<AddStatData> lstAddStat { get; private set; } = [];
    /// <summary>
    /// The interface allows null because an empty place has no bonuses. Here the list is declared
    /// as never null, so the two types differ and this explicit version is needed.
    /// </summary>
    List<AddStatData>? IPlayerStuff.lstAddStat => lstAddStat;

    public StuffUnit() { }

    public StuffUnit(int uID, int stuffID, List<AddStatData> bonuses)
    {
        this.uID = uID;
        // The list is kept, not copied, so the caller shouldn't use it for another piece.
        lstAddStat = bonuses;
        SetStuffData(stuffID);
    }

    public int stuffID => stuffData?.stuffID ?? 0;
    public int index => stuffData?.index ?? 0;
    public StuffKind stuffKind => (StuffKind)(stuffData?.kind ?? 0);
    public StuffGrade stuffGrade => (StuffGrade)(stuffData?.grade ?? 0);
    public bool isPitcher => stuffData?.position == (int)StuffPosition.Pitcher;
    public int setID => stuffData?.setID ?? 0;

    public void SetStuffData(int stuffID) => stuffData = StuffListTBL.GetData(stuffID);

    public StatUnit GetStatUnit()
    {
        var unit = new StatUnit();
        foreach (var bonus in lstAddStat) bonus.AddStatUnit(unit);
        return unit;
    }

    public int GetRating()
    {
        int sum = 0;
        // Each bonus counts its value times the rating of its stat: values 10 and 5 with ratings 3
        // and 2 give 40. A stat without a row adds 0.
        foreach (var bonus in lstAddStat) sum += bonus.statValue * (PlayerDefineRatingTBL.GetData((PlayerDetailStat)bonus.statType)?.rating ?? 0);
        return sum;
    }

    /// <summary>
    /// The copy shares the table row but gets its own list, with each bonus cloned.
    /// </summary>
    public StuffUnit Clone() => new() { uID = uID, stuffData = stuffData, lstAddStat = [.. lstAddStat.Select(static s => s.Clone())] };
}
