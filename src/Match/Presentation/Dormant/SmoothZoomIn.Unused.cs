/*
 * Narrows the camera's view in each late step by the distance to the target.
 */
using System.Numerics;

namespace Ballclub;

/// <summary>Zooms in more the farther away its target is.</summary>
public sealed class SmoothZoomIn : Component, ILate
{
    const float Near = 50, Far = 10, Distance = 50;

    Kept<SceneObject> target;

    public void SetTarget(SceneObject? go) => target = go;

    void ILate.Late()
    {
        if (target.Value is not { } followed || Object.Get<Camera>() is not { } camera) return;
        var way = followed.Position - Object.Position;
        // Height doesn't count: 25 units away on the ground gives 30, and from 50 units on it
        // stays 10.
        camera.fieldOfView = float.Lerp(Near, Far, Math.Min(new Vector2(way.X, way.Z).Length() / Distance, 1));
    }
}
