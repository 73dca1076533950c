/*
 * Holds the settings for following a batted ball, one object for each row, and numbers those for
 * the camera's movement after a long hit. Read replaces the defaults with the thirteen cells of a
 * row, so they last only in an object that isn't read from a file.
 */
namespace Ballclub;

/// <summary>How the camera follows a batted ball: metres, seconds and m/s.</summary>
public sealed partial class CameraTraceData : IRow
{
    [Needs("1")] public int uID;
    public float traceSpeed = 18, traceAddSpeed = 0.3f, slowDistance = 35;
    public float ballCameraGapPosZ = 16, targetCameraGapPosZ = 16, traceY = 1.1f;
    public float waitSpeed = 1.8f, waitFovSpeed = 1.8f, waitMoveX, waitMoveY = 2.72f, waitMoveZ = -2.2f;
    public float firstDelay = 0.5f;

    public void Read(ref Cells cells)
    {
        // The cells are taken strictly in order, and ToString writes the same order, so a new
        // column needs the same place in both.
        uID = cells.Int();
        traceSpeed = cells.Float();
        traceAddSpeed = cells.Float();
        slowDistance = cells.Float();
        ballCameraGapPosZ = cells.Float();
        targetCameraGapPosZ = cells.Float();
        traceY = cells.Float();
        waitSpeed = cells.Float();
        waitFovSpeed = cells.Float();
        waitMoveX = cells.Float();
        waitMoveY = cells.Float();
        waitMoveZ = cells.Float();
        firstDelay = cells.Float();
    }
}

/// <summary>How the camera moves after a long hit.</summary>
public enum HitCameraMovementDataType
{
    /// <summary>
    /// Max is 19, the number of settings before it.
    /// </summary>
    Distance_Lerp_Min, Distance_Lerp_Max, Cam_Move_X_Min_Dist, Cam_Move_X_Max_Dist, Cam_Move_Y_Min_Dist,
    Cam_Move_Y_Max_Dist, Cam_Move_Z_Min_Dist, Cam_Move_Z_Max_Dist, Cam_Move_Time_Rate, Cam_Move_Time_Min,
    Cam_Move_Time_Delay, Cam_Follow_Time_Rate, Cam_Follow_Time_Min, Cam_Follow_Time_Delay, Cam_Fov_Min_Dist,
    Cam_Fov_Max_Dist, Cam_Fov_Time_Rate, Cam_Fov_Time_Min, Cam_Fov_Time_Delay, Max
}
