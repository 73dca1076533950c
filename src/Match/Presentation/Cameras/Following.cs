using System.Numerics;

namespace Ballclub;

/// <summary>Turns the camera towards an object with a little delay.</summary>
public sealed class SmoothLookAt : Component, ILate
{
    Kept<SceneObject> target;
    Vector3 offset;
    float damping = 3;

    /// <summary>Number of the shot to which this belongs. Only useful in a debugger.</summary>
    public int camNo;
    public bool smooth = true;

    public void SetTarget(SceneObject? go) => target = go;
    public void SetOffset(Vector3 offset) => this.offset = offset;
    public void SetDamping(float damping) => this.damping = damping;

    void ILate.Late()
    {
        if (target.Value is not { } followed || TheMatch.gameInfo is { pause: true }) return;
        var begin = Object.Rotation;
        Object.LookAt(followed.Position + offset);
        if (smooth) Object.Rotation = Quaternion.Slerp(begin, Object.Rotation, Math.Min(Time.Delta * damping, 1));
    }
}
