/*
 * Fills pairs of labels, one for a statistic's name and one for its value, from rows that each
 * hold a record type. Rows come from the template or from Add, and a row's place in the list is
 * the index that SetType and SetActive take. Neither Add nor SetType writes text, so Apply has to
 * follow them.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.UnitEnum;

namespace Ballclub.Unit;

/// <summary>Rows of statistics with their names. The template or the screen decides which ones.</summary>
[Authored("rows of statistics")]
public sealed partial class UnitRecordUI : UIBase
{
    [Authored] List<UnitS.Record> mRecords = [];

    public List<UnitS.Record> records => mRecords;

    public void Apply(IRecord? record)
    {
        foreach (var row in mRecords) UIUtil.SetText(row.txtRecord, Manage.Record.Utility.GetRecordValueString(row.recordType, record));
        ApplyNames();
    }

    public void ApplyNames()
    {
        foreach (var row in mRecords) UIUtil.SetText(row.txtName, Manage.Record.Utility.GetRecordName(row.recordType));
    }

    public void Add(PlayerRecord type, Label? txtValue, Label? txtName)
    {
        // A row without a value label isn't added and uses up no index.
        if (txtValue != null) mRecords.Add(new UnitS.Record { recordType = type, txtRecord = txtValue, txtName = txtName });
    }

    public void SetType(PlayerRecord type, int index)
    {
        if (Row(index) is { } row) row.recordType = type;
    }

    public void SetActive(int index, bool isActive)
    {
        UIUtil.SetActive(Row(index)?.txtName, isActive);
        UIUtil.SetActive(Row(index)?.txtRecord, isActive);
    }

    public void Remove(PlayerRecord type)
    {
        // Only the first row of this type goes, and the later ones move down: after index 0 is
        // removed, the former 1 is 0.
        if (mRecords.FindIndex(row => row.recordType == type) is >= 0 and var index) mRecords.RemoveAt(index);
    }

    UnitS.Record? Row(int index) => (uint)index < (uint)mRecords.Count ? mRecords[index] : null;
}
