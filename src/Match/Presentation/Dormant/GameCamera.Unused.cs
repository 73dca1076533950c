/*
 * Switches the match's camera between views of the pitcher, a zoom and following the ball. The
 * methods choose a camera through the class's other methods, and share its current type and
 * action.
 */
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameCamera
{
    public void ReloadCameraData() => cameraSetter?.LoadCameraData();

    public void SetPitcherCamera(CameraType type, bool mirror)
    {
        // The test relies on the order of the enum, so the pitcher views must stay next to each
        // other. Other types leave the current choice alone.
        if (type is < CameraType.Pitcher_View_01 or > CameraType.Pitcher_View_04) return;
        curPitcherCamera = type;
        ActivePitcherCamera_Classic(mirror);
    }

    public void ActivePitcherZoomCamera(bool left, bool bZoomInMove)
    {
        ActiveCamera(left ? CameraType.Pitcher_ZoomInCam_L : CameraType.Pitcher_ZoomInCam_R);
        if (!bZoomInMove || goCamera == null) return;
        // Has to be read before MoveCamera changes the position, because camMove needs the place
        // of the zoom camera.
        var place = CurrentCameraPos();
        MoveCamera(new Vector3(left ? 1 : -1, 3, 40));
        camMove.Set(place, 0.25f, 0.75f);
    }

    public void CheckDefenderCamera(bool overrun)
    {
        // A trace camera stays. Otherwise an overrun always leads to FollowHit, and without one
        // only BatterLink prevents it.
        if (cameraType is not (CameraType.TraceCamera_01 or CameraType.TraceCamera_02) && (overrun || actionType != CameraActionType.BatterLink)) FollowHit();
    }

    /// <summary>Makes the camera follow the ball only slowly, as if it was surprised.</summary>
    public void SetAfterError(bool afterError) => (isAfterError, targetAfterError) = (afterError, TargetPos);
}
