namespace Ballclub;

/// <summary>The pieces of a set that a card wears. The set's bonus counts when there are enough different ones.</summary>
public sealed partial class StuffSetUnit : IRating
{
    public StuffSetData? setData { get; private set; }
    /// <summary>All pieces of the set, in the order of their slots. This list belongs to the table.</summary>
    public List<StuffData> lstStuffData { get; private set; } = [];
    public List<int> lstStuffIDs { get; } = [];

    public StuffSetUnit(int setID) => SetData(setID);

    public int setID => setData?.setID ?? 0;
    public int Count => lstStuffIDs.Count;
    public int validCount => setData?.count ?? 0;
    public bool isValid => setData != null && Count > 0;
    public bool isSet => isValid && Count >= validCount;

    public void SetData(int setID)
    {
        ClearCount();
        setData = StuffSetItemTBL.GetData(setID);
        lstStuffData = setData == null ? [] : StuffListTBL.GetSetDataList(setID);
    }

    public void ClearCount() => lstStuffIDs.Clear();

    public void AddCount(int stuffID)
    {
        if (!IsExist(stuffID)) lstStuffIDs.Add(stuffID);
    }

    public bool IsExist(int stuffID) => lstStuffIDs.Contains(stuffID);

    public void AddStatUnit(StatUnit unit)
    {
        if (isSet) setData!.addStat.AddStatUnit(unit);
    }

    public int GetRating() => isSet ? setData!.addStat.statValue * (PlayerDefineRatingTBL.GetData((PlayerDetailStat)setData.addStat.statType)?.rating ?? 0) : 0;
}
