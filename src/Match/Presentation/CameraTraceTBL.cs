namespace Ballclub;

/// <summary>Settings for the camera that follows a batted ball.</summary>
public sealed partial class CameraTraceTBL : ListTable<CameraTraceTBL, CameraTraceData>
{
    CameraTraceTBL() { }
    protected override string FileName => "CameraTraceTBL";

    public static CameraTraceData? GetData(int uID = 1)
    {
        foreach (var row in Inst.lstData)
            if (row.uID == uID) return row;
        return null;
    }
}
