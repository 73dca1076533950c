/*
 * Copies a trace row, compares two by uID, and writes one as text with commas.
 */
namespace Ballclub;

public sealed partial class CameraTraceData
{
    public void Set(CameraTraceData other)
    {
        // Reflection finds the public fields, so a new one is copied without a change here.
        foreach (var field in typeof(CameraTraceData).GetFields()) field.SetValue(this, field.GetValue(other));
    }

    public static int CompareByData(CameraTraceData a, CameraTraceData b) => a.uID.CompareTo(b.uID);

    /// <summary>Returns the row as it is written in the file.</summary>
    public override string ToString() => string.Join(',',
        [uID, traceSpeed, traceAddSpeed, slowDistance, ballCameraGapPosZ, targetCameraGapPosZ, traceY, waitSpeed, waitFovSpeed, waitMoveX, waitMoveY, waitMoveZ, firstDelay]);
}
