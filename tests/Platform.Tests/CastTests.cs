/*
 * Checks rays and moving spheres against surfaces, first through Surfaces with colliders in a
 * world, then directly on a TriangleTree. A tree is filled with Add, then Build is called, and
 * only then is it asked. Expected distances come from simple geometry or, for random triangles,
 * from a slow search that walks towards the surface. The random numbers have fixed seeds, so a
 * failure can be repeated.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Casts;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public class CastTests
{
    readonly HeadlessHost host = new();
    /// <summary>
    /// Rays take masks, which can be joined with |, while an object's Layer takes the plain layer,
    /// such as Layers.Floor.
    /// </summary>
    static readonly int floor = Layers.Mask("Floor"), walls = Layers.Mask("VisCollision");

    static Collider Box(string name, Vector3 place, Vector3 size, int layer)
    {
        var o = new SceneObject(name) { Layer = layer, LocalPosition = place };
        return (Collider)o.Add(new Collider { size = size });
    }

    [Fact]
    public void A_ray_hits_the_first_shown_surface_of_its_layers()
    {
        // The box is 1 high around y = -0.5, so its top is at y = 0. The wall's near face is at z
        // = 20 - 0.5 = 19.5.
        Box("floor", new(0, -0.5f, 0), new(100, 1, 100), Layers.Floor);
        var wall = Box("wall", new(0, 2, 20), new(10, 4, 1), Layers.VisCollision);
        var surfaces = Surfaces.Current;
        Assert.True(surfaces.Ray(new(0, 1, 0), new(0, 1, 40), walls, out var hit));
        Assert.Equal((19.5f, new Vector3(0, 1, 19.5f), -Vector3.UnitZ, wall), (hit.Distance, hit.Point, hit.Normal, hit.Collider));
        // This ray ends at z = 19, half a unit before the wall. The next one runs level, 1 above
        // the floor, and a layer that doesn't exist matches nothing.
        Assert.False(surfaces.Ray(new(0, 1, 0), new(0, 1, 19), walls, out _));
        Assert.False(surfaces.Ray(new(0, 1, 0), new(0, 1, 40), floor, out _));
        Assert.False(surfaces.Ray(new(0, 1, 0), new(0, 1, 40), Layers.Mask("no such layer"), out _));
        // This overload takes a start, a direction and a length instead of two ends.
        Assert.True(surfaces.Ray(new(3, 20, 3), -Vector3.UnitY, 200, floor | walls, out hit));
        Assert.Equal("floor", hit.Object.Name);

        // One ray starts inside a box, the others start on a surface and lead away from it or nowhere.
        Assert.True(surfaces.Ray(new(0, 2, 20), new(0, 2, 0), walls, out hit));
        // From the middle of the wall it is 0.5 to the face, and the normal points back to the
        // start of the ray, into the box.
        Assert.Equal((0.5f, Vector3.UnitZ), (hit.Distance, hit.Normal));
        Assert.False(surfaces.Ray(new(0, 0, 0), new(0, 5, 0), floor, out _));
        Assert.False(surfaces.Ray(new(0, 0, 0), new(0, 0, 0), floor, out _));

        // Hiding the object counts at once, without Refresh. After the move, Refresh is called
        // before the next ray, which finds the face at 30 - 0.5.
        wall.Object.Active = false;
        Assert.False(surfaces.Ray(new(0, 1, 0), new(0, 1, 40), walls, out _));
        wall.Object.Active = true;
        wall.Object.LocalPosition = new(0, 2, 30);
        wall.Refresh();
        Assert.True(surfaces.Ray(new(0, 1, 0), new(0, 1, 40), walls, out hit));
        Assert.Equal(29.5f, hit.Distance);
    }

    [Fact]
    public void No_ray_slips_through_a_seam()
    {
        // A flat floor of 40 x 40 squares, each split into two triangles along its diagonal.
        // Neighbours share edges and corners exactly.
        var tree = new TriangleTree();
        for (int x = -20; x < 20; x++)
            for (int z = -20; z < 20; z++)
            {
                tree.Add(new(x, 0, z), new(x, 0, z + 1), new(x + 1, 0, z + 1), 0);
                tree.Add(new(x, 0, z), new(x + 1, 0, z + 1), new(x + 1, 0, z), 0);
            }
        tree.Build();
        var chance = new Chance(7);
        for (int i = 0; i < 20000; i++)
        {
            // Every other ray hits an edge or a corner exactly.
            var target = new Vector3(chance.Range(-19, 19), 0, i % 2 == 0 ? chance.Range(-19, 19) : chance.Range(-19f, 19f));
            // x is a whole number, so the target lies on a line between squares; for even i, z is
            // whole too, which makes it a corner. A third of the rays fall straight down, the
            // others come in at a slant.
            var from = i % 3 == 0 ? target with { Y = 30 } : new Vector3(0, 30, i % 3);
            // The ray goes a tenth farther than the target, from y = 30 to -3, so that it crosses
            // the floor and doesn't just end on it.
            Assert.True(tree.Ray(from, target + (target - from) * 0.1f, 1, out var touch), $"{from} to {target}");
            Assert.True(Vector3.Distance(touch.Point, target) < 1e-4f);
        }
    }

    /// <summary>
    /// The ball has radius 0.5 and falls onto a triangle at y = 0; -1 means no touch. At the edge
    /// it is 0.3 to the side, so its centre stops at sqrt(0.25 - 0.09) = 0.4 and has fallen 0.6
    /// from y = 1. At the corner the height is sqrt(0.25 - 0.18) = 0.264575.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 1, 0.2f, 0.5f)] // the face
    [InlineData(-0.3f, 1, 0.5f, 0.6f)] // the edge at x = 0
    [InlineData(-0.3f, 1, -0.3f, 0.735425f)] // the corner at 0, 0
    [InlineData(-0.6f, 1, 0.5f, -1)] // beside it
    [InlineData(0.2f, 0.4f, 0.2f, -1)] // overlaps at the start
    public void A_falling_ball_touches_face_edge_and_corner(float x, float y, float z, float expected)
    {
        var tree = new TriangleTree();
        tree.Add(new(0, 0, 0), new(0, 0, 4), new(4, 0, 0), 0);
        tree.Build();
        bool any = tree.Sphere(new(x, y, z), new(x, -5, z), 0.5f, 1, out var touch);
        Assert.Equal(expected >= 0, any);
        if (!any) return;
        Assert.Equal(expected, touch.Distance, 1e-5);
        // The touched point lies on the ball's surface, so it is one radius from the centre at the
        // moment of the touch.
        Assert.Equal(0.5f, Vector3.Distance(touch.Point, new(x, y - touch.Distance, z)), 1e-5);
    }

    [Fact]
    public void A_sphere_touches_a_triangle_where_a_slow_search_finds_it()
    {
        var chance = new Chance(3);
        Vector3 Point(float size) => new(chance.Range(-size, size), chance.Range(-size, size), chance.Range(-size, size));
        int hits = 0;
        for (int i = 0; i < 2000; i++)
        {
            var tree = new TriangleTree();
            Vector3 a = Point(2), b = Point(2), c = Point(2), from = Point(6), to = Point(6);
            tree.Add(a, b, c, 0);
            tree.Build();
            bool any = tree.Sphere(from, to, 0.4f, 1, out var touch);
            float length = Vector3.Distance(from, to), walked = 0;
            var way = (to - from) / length;
            // The slow search steps forward by the present gap. No point of the triangle is nearer
            // than that, so a step can't jump over it. It stops at a gap of 0.0002 or at the end
            // of the way.
            bool inside = Gap(from) < 0.0001f;
            while (!inside && walked < length && Gap(from + way * walked) is var gap && gap > 0.0002f) walked += gap;
            // Left out are spheres that overlap at the start, and touches so near the end of the
            // way that rounding decides them.
            if (inside || MathF.Abs(walked - length) < 0.01f) continue;
            // Where the sphere only grazes the triangle, the slow search may stop a little early. The touch that was
            // found must still be on the surface.
            if (any) { hits++; Assert.Equal(touch.Distance, walked, 0.05); Assert.Equal(0, Gap(from + way * touch.Distance), 0.001); }
            else Assert.True(walked >= length || Gap(from + way * walked) > 0.00005f, $"{i}: missed at {walked}");

            // The space between sphere and triangle when the centre is at p; negative if they
            // overlap.
            float Gap(Vector3 p) => Vector3.Distance(p, SphereSweep.Closest(a, b, c, p)) - 0.4f;
        }
        // Makes sure that the random cases held enough hits and weren't nearly all hits, as
        // otherwise the comparison would prove little.
        Assert.InRange(hits, 100, 1900);
    }
}
