namespace Ballclub;

public sealed partial class CameraTraceData
{
    public void Set(CameraTraceData other)
    {
        foreach (var field in typeof(CameraTraceData).GetFields()) field.SetValue(this, field.GetValue(other));
    }

    public static int CompareByData(CameraTraceData a, CameraTraceData b) => a.uID.CompareTo(b.uID);

    /// <summary>As the file has it.</summary>
    public override string ToString() => string.Join(',',
        [uID, traceSpeed, traceAddSpeed, slowDistance, ballCameraGapPosZ, targetCameraGapPosZ, traceY, waitSpeed, waitFovSpeed, waitMoveX, waitMoveY, waitMoveZ, firstDelay]);
}
