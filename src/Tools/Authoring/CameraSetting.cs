using System.Numerics;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>Takes a shot onto the camera of its own object, where it can be moved and travel its way again, and gives it back.</summary>
sealed class CameraSetting : Component, IFrame
{
    CameraData cameraValue = new();
    CameraClip? clip;
    Vector3 start;
    Quaternion ahead;
    float time;

    public bool isValid => cameraValue.type != CameraType.None;

    Camera Lens => Object.GetOrAdd<Camera>();

    public void Import(CameraData row)
    {
        cameraValue = row;
        (Object.LocalPosition, Object.LocalEuler) = (row.position, row.rotation);
        (Lens.fieldOfView, Lens.near, Lens.far) = (row.fov, row.near, row.far);
        clip = null;
    }

    /// <summary>The same shot as the camera stands now.</summary>
    public CameraData Export() => new()
    {
        no = cameraValue.no, name = cameraValue.name, action = cameraValue.action, type = cameraValue.type, level = cameraValue.level,
        activeName = cameraValue.activeName, activeCatcherArm = cameraValue.activeCatcherArm, animationClip = cameraValue.animationClip,
        offset = cameraValue.offset, damping = cameraValue.damping, shadowDistance = cameraValue.shadowDistance,
        position = Object.LocalPosition, rotation = Object.LocalEuler, fov = Lens.fieldOfView, near = Lens.near, far = Lens.far,
    };

    /// <summary>From where it stands along the way of its shot, if it has one.</summary>
    public void Replay(bool animate)
    {
        if (!isValid) return;
        if (clip != null) (Object.Position, Object.Rotation) = (start, ahead);
        (clip, time) = (animate ? CameraClip.Find(cameraValue.animationClip) : null, 0);
        (start, ahead) = (Object.Position, Object.Rotation);
    }

    public void Frame()
    {
        if (clip == null) return;
        time += Time.Delta;
        Object.Position = start + Vector3.Transform(clip.At(time), ahead);
        if (clip.Aim(time) is { } aim) Object.LookAt(start + Vector3.Transform(aim, ahead));
        // Then it stands again where its shot begins.
        if (time > clip.seconds) Replay(false);
    }
}
