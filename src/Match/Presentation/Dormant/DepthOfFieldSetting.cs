/*
 * Keeps the values of a blur and writes them to the DepthOfField on the same object. OnStart finds
 * that effect and the camera above it, then Late works out the focus distance and passes
 * everything on through Adjust. Import and Export translate between these values and those of a
 * shot, where null means that the blur is off.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.CameraData.DOF;

namespace Ballclub;

/// <summary>Depth of field that is set by hand, for pictures outside the shots of a match.</summary>
[Authored("keeps a blur as it is set by hand")]
public sealed class DepthOfFieldSetting : Component, ILate
{
    public sealed class Value
    {
        public bool active;
        public FocusType focusType;
        public Vector3 focusPosition;
        public float focusDistance = 5, aperture = 5.6f, focalLength = 50;
    }

    public Value value { get; } = new();
    [Authored("what stays sharp")] public SceneObject? target;

    DepthOfField? dof;
    Camera? camera;

    protected override void OnStart()
    {
        // Searches again even if an Import before the start has already found the effect.
        SetDOF(true);
        camera = Object.GetAbove<Camera>();
    }

    /// <summary>
    /// Finds the <see cref="DepthOfField"/> on the same object. If it is known already, only <paramref name="force"/>
    /// searches again.
    /// </summary>
    public void SetDOF(bool force)
    {
        if (dof != null && !force) return;
        dof = Object.Get<DepthOfField>();
        if (dof == null) Log.Error($"PostProcessing : DepthOfField find failed! : {Object.Name}");
    }

    public void Adjust(bool setDof)
    {
        // Only searches if no effect is known yet, so repeated calls stay cheap once it is found.
        if (setDof) SetDOF(false);
        if (dof == null) return;
        dof.Enabled = value.active;
        (dof.aperture, dof.focusDistance, dof.focalLength) = (value.aperture, value.focusDistance, value.focalLength);
    }

    public void Late()
    {
        // Without a camera, Late writes nothing, not even a fixed distance. Import and Adjust
        // still work then.
        if (dof == null || camera == null) return;
        if (value.focusType != FocusType.Distance)
        {
            // When the target is gone, the last position stays, so the focus remains where the
            // target was.
            if (target is { IsAlive: true }) value.focusPosition = target.Position;
            // Replaces the distance on each pass, so a distance set by hand only lasts with
            // FocusType.Distance.
            value.focusDistance = DepthOfFieldSetter.Depth(camera, value.focusPosition);
        }
        Adjust(false);
    }

    /// <summary>Takes over the values of a shot. Null switches the blur off.</summary>
    public void Import(CameraData.DOF? from)
    {
        value.active = from != null;
        // With null, only active changes. The other values stay as they were.
        if (from != null)
        {
            (value.focusType, value.focusPosition, value.focusDistance) = (from.focusType, from.focusPosition, from.focusDistance);
            (value.aperture, value.focalLength) = (from.aperture, from.focalLength);
        }
        // True, because Import can come before OnStart, when the effect isn't known yet.
        Adjust(true);
    }

    /// <summary>
    /// Makes a new object, so later changes to value don't reach it.
    /// </summary>
    public void Export(out CameraData.DOF? to) => to = !value.active ? null : new CameraData.DOF
    {
        focusType = value.focusType,
        focusPosition = value.focusPosition,
        focusDistance = value.focusDistance,
        aperture = value.aperture,
        focalLength = value.focalLength,
    };
}

public sealed partial class DepthOfFieldSetter
{
    public static void LOG(string format, params ReadOnlySpan<object?> args) => Vell.Log.Output("[INGAME]", format, args);
}
