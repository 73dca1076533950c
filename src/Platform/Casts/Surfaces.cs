using System.Numerics;
using System.Runtime.CompilerServices;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Casts;

/// <summary>What a cast hit first.</summary>
public readonly record struct Hit(float Distance, Vector3 Point, Vector3 Normal, Collider Collider)
{
    public SceneObject Object => Collider.Object;
}

/// <summary>
/// All surfaces of a world, and casts of rays and moving spheres against them. Layers are given as a mask, see
/// <see cref="Layers"/>.
/// </summary>
public sealed class Surfaces
{
    static readonly ConditionalWeakTable<GameWorld, Surfaces> all = [];

    readonly List<Collider> colliders = [];
    readonly TriangleTree tree = new();
    bool built;

    public static Surfaces Of(GameWorld world) => all.GetValue(world, static _ => new Surfaces());

    /// <summary>The surfaces of the current world.</summary>
    public static Surfaces Current => Of(GameWorld.Current);

    public bool Ray(Vector3 from, Vector3 to, int layers, out Hit hit)
    {
        bool any = Tree.Ray(from, to, layers, out var touch);
        hit = any ? Named(touch) : default;
        return any;
    }

    public bool Ray(Vector3 from, Vector3 way, float length, int layers, out Hit hit) => Ray(from, from + way * length, layers, out hit);

    /// <summary>Moves a sphere's centre from one point to another. The sphere passes through whatever it overlaps at the start.</summary>
    public bool Sphere(Vector3 from, Vector3 to, float radius, int layers, out Hit hit)
    {
        bool any = Tree.Sphere(from, to, radius, layers, out var touch);
        hit = any ? Named(touch) : default;
        return any;
    }

    Hit Named(in Touch touch) => new(touch.Distance, touch.Point, touch.Normal, colliders[touch.Owner]);

    internal void Add(Collider collider)
    {
        // Colliders are sorted by their creation, even if they were hidden and shown in between. So a cast that hits two at the
        // same distance always gives the same result.
        int at = colliders.FindIndex(c => c.Serial > collider.Serial);
        colliders.Insert(at < 0 ? colliders.Count : at, collider);
        built = false;
    }

    internal void Remove(Collider collider)
    {
        colliders.Remove(collider);
        built = false;
    }

    internal void Forget() => built = false;

    TriangleTree Tree
    {
        get
        {
            Build();
            return tree;
        }
    }

    /// <summary>
    /// Builds the tree of surfaces. The first cast after a change does it, so that a whole stadium is built only once. Code
    /// that can't wait at that moment calls this in advance.
    /// </summary>
    public void Build()
    {
        if (built) return;
        built = true;
        tree.Clear();
        for (int i = 0; i < colliders.Count; i++) colliders[i].AddTo(tree, i);
        tree.Build();
    }
}
