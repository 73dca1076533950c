namespace Ballclub;

/// <summary>How the camera comes after a batted ball.</summary>
public sealed class HitCameraMovementTBL : ConstTable<HitCameraMovementTBL, HitCameraMovementDataType>
{
    HitCameraMovementTBL() { }
    public override string ToString() => $"HitCameraMovementTBL ({Size})";
}
