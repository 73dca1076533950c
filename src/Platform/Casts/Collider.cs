using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Casts;

/// <summary>
/// A surface that rays and moving spheres hit while its object is shown: the triangles from <see cref="SetMesh"/>, otherwise a
/// box. It belongs to its object's layer. It doesn't follow the object until <see cref="Refresh"/> is called.
/// </summary>
[Authored("a surface for rays and balls")]
public class Collider : Component
{
    [Authored("edges of a box round the object, in metres")] public Vector3 size;

    Vector3[] points = [];
    int[] corners = [];

    /// <summary>Points in the object's own space, three indices for each triangle.</summary>
    public void SetMesh(Vector3[] points, int[] corners)
    {
        (this.points, this.corners) = (points, corners);
        Refresh();
    }

    /// <summary>Call this after the object has moved or changed its layer.</summary>
    public void Refresh()
    {
        if (IsRunning) Surfaces.Of(World).Forget();
    }

    protected override void OnEnabled() => Surfaces.Of(World).Add(this);
    protected override void OnDisabled() => Surfaces.Of(World).Remove(this);

    internal void AddTo(TriangleTree tree, int owner)
    {
        var place = Object.ToWorldMatrix;
        int layer = Object.Layer;
        if (corners.Length == 0 && size != Vector3.Zero) (points, corners) = Box(size);
        for (int i = 0; i + 2 < corners.Length; i += 3)
            tree.Add(At(corners[i]), At(corners[i + 1]), At(corners[i + 2]), layer, owner);

        Vector3 At(int corner) => Vector3.Transform(points[corner], place);
    }

    static (Vector3[], int[]) Box(Vector3 size)
    {
        var points = new Vector3[8];
        for (int i = 0; i < 8; i++) points[i] = size * new Vector3((i & 1) - 0.5f, (i >> 1 & 1) - 0.5f, (i >> 2) - 0.5f);
        return (points, [0, 1, 3, 0, 3, 2, 4, 5, 7, 4, 7, 6, 0, 1, 5, 0, 5, 4, 2, 3, 7, 2, 7, 6, 0, 2, 6, 0, 6, 4, 1, 3, 7, 1, 7, 5]);
    }
}
