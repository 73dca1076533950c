namespace Ballclub;

/// <summary>How the camera comes after a batted ball.</summary>
public sealed class CameraTraceTBL : ListTable<CameraTraceTBL, CameraTraceData>
{
    CameraTraceTBL() { }
    protected override string FileName => "CameraTraceTBL";

    public static CameraTraceData? GetData(int uID = 1) => Inst.lstData.Find(row => row.uID == uID);
}

public sealed class HitCameraMovementTBL : ConstTable<HitCameraMovementTBL, HitCameraMovementDataType>
{
    HitCameraMovementTBL() { }
    public override string ToString() => $"HitCameraMovementTBL ({Size})";
}
