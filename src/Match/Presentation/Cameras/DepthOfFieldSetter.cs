using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Keeps the subject of a shot sharp and blurs everything far from it, if the shot's data ask for that.</summary>
public sealed partial class DepthOfFieldSetter : Component, ILate
{
    Kept<SceneObject> kept;
    DepthOfField dof = null!;

    public Camera? cam { get; private set; }
    public CameraData.DOF? data { get; private set; }
    public SceneObject? target => kept.Value;

    /// <summary>Uses the first <see cref="DepthOfField"/> at the camera or below it. Returns null if there is none.</summary>
    public static DepthOfFieldSetter? Setup(Camera? cam, SceneObject? group)
    {
        if (cam == null)
        {
            cam = Camera.Main;
            Log.Warning("[DOF] No camera found on the object. Replace with the main camera.");
        }
        if (group?.GetBelow<DepthOfField>() is not { } blur)
        {
            Log.Error("[DOF] Depth Of Field object not found.");
            return null;
        }
        var setter = blur.Object.GetOrAdd<DepthOfFieldSetter>();
        (setter.cam, setter.dof) = (cam, blur);
        setter.Adjust();
        return setter;
    }

    public void Apply(CameraData? row, SceneObject? target)
    {
        (data, kept) = (row?.dof, target);
        Adjust();
    }

    public void Adjust()
    {
        dof.Enabled = CheckActive();
        if (!dof.Enabled) return;
        (dof.aperture, dof.focalLength, dof.focusDistance) = (data!.aperture, data.focalLength, GetFocusDistance());
    }

    public bool CheckActive() => Object.Active && data != null && (data.focusType != CameraData.DOF.FocusType.Object || target != null);

    /// <summary>The distance along the view and not straight to the point, because the sharp part of a picture is a plane.</summary>
    public float GetFocusDistance() => data switch
    {
        null => 0,
        { focusType: CameraData.DOF.FocusType.Object } when cam != null && target != null => Depth(cam, target.Position),
        { focusType: CameraData.DOF.FocusType.Position } when cam != null => Depth(cam, data.focusPosition),
        _ => data.focusDistance,
    };

    internal static float Depth(Camera cam, Vector3 point) => Vector3.Dot(point - cam.Object.Position, cam.Object.Ahead);

    void ILate.Late()
    {
        if (cam == null || !dof.Enabled) return;
        if (data == null) dof.Enabled = false;
        else if (data.focusType != CameraData.DOF.FocusType.Distance) dof.focusDistance = GetFocusDistance();
    }
}
