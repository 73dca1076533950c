using System.Numerics;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>Loads a shot into the camera of the same object, where it can be moved and replayed, and returns the changed shot.</summary>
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

    /// <summary>The same shot with the camera's present position.</summary>
    public CameraData Export() => new()
    {
        no = cameraValue.no, name = cameraValue.name, action = cameraValue.action, type = cameraValue.type, level = cameraValue.level,
        activeName = cameraValue.activeName, activeCatcherArm = cameraValue.activeCatcherArm, animationClip = cameraValue.animationClip,
        offset = cameraValue.offset, damping = cameraValue.damping, shadowDistance = cameraValue.shadowDistance,
        position = Object.LocalPosition, rotation = Object.LocalEuler, fov = Lens.fieldOfView, near = Lens.near, far = Lens.far,
    };

    /// <summary>Replays the movement of the shot from the camera's present position, if the shot has one.</summary>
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
        // At the end, the camera returns to the beginning of its shot.
        if (time > clip.seconds) Replay(false);
    }
}
