namespace Ballclub;

/// <summary>Settings for the camera that follows a batted ball.</summary>
public sealed class HitCameraMovementTBL : ConstTable<HitCameraMovementTBL, HitCameraMovementDataType>
{
    HitCameraMovementTBL() { }
    public override string ToString() => $"HitCameraMovementTBL ({Size})";
}
