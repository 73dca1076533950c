using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.UnitEnum;

namespace Ballclub.Unit;

/// <summary>Rows of statistics with their names. The template or the screen decides which ones.</summary>
[Authored("rows of statistics")]
public sealed partial class UnitRecordUI : UIBase
{
    const string None = "-";

    [Authored] List<UnitS.Record> mRecords = [];

    public List<UnitS.Record> records => mRecords;

    public void Apply(IRecord? record)
    {
        foreach (var row in mRecords) UIUtil.SetText(row.txtRecord, ValueOf(row.recordType, record) is { Length: > 0 } value ? value : None);
        ApplyNames();
    }

    static string? ValueOf(PlayerRecord type, IRecord? record) => (record?.recordType, record) switch
    {
        (RecordType.Batter, BatterRecord batter) => Manage.Record.Utility.GetRecordValueString(type, batter),
        (RecordType.Pitcher, PitcherRecord pitcher) => Manage.Record.Utility.GetRecordValueString(type, pitcher),
        (RecordType.Total, TotalRecord total) => Manage.Record.Utility.GetRecordValueString(type, total),
        (RecordType.Real, RealRecord real) => Manage.Record.Utility.GetRecordValueString(type, real),
        _ => null,
    };

    public void ApplyNames()
    {
        foreach (var row in mRecords) UIUtil.SetText(row.txtName, Manage.Record.Utility.GetRecordName(row.recordType));
    }

    public void Add(PlayerRecord type, Label? txtValue, Label? txtName)
    {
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
        if (mRecords.FindIndex(row => row.recordType == type) is >= 0 and var index) mRecords.RemoveAt(index);
    }

    UnitS.Record? Row(int index) => (uint)index < (uint)mRecords.Count ? mRecords[index] : null;
}
