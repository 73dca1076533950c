/*
 * Builds the collision meshes of a park once, when the component is created. It walks along the
 * closed wall line of the ParkOutline above it and, for each piece between two neighbouring spots,
 * adds quads to one Surface per kind of obstacle. Floor and mound are built separately from the
 * same outline. Each Surface then becomes a child object with its own layer and mesh attribute. A
 * later change to the outline doesn't reach these meshes.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Casts;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// Everything in a park that stops the ball or the players: floor, mound, walls, nets and decks. Also the invisible surface
/// above the outfield wall through which home runs fly.
/// </summary>
[Authored("makes the surfaces that stop the ball from the park's outline")]
public sealed class ParkColliders : Component
{
    /// <summary>
    /// In metres: the top of the home run surface above the ground, the distance of the outer edge
    /// from home plate, and how far the home run surface stands behind the face of the wall.
    /// </summary>
    const float LineHeight = 120, Around = 260, Eaves = 0.05f;

    protected override void OnCreated()
    {
        var park = Object.GetAbove<ParkOutline>() ?? throw new InvalidOperationException($"'{Object}' lies in no park outline");
        var spots = park.Spots;
        Floor(spots);
        Mound();
        Surface fence = new(), wall = new(), net = new(), seats = new(), outside = new(), line = new();
        // The last spot repeats the first, so stopping one short still closes the ring.
        for (int i = 0; i + 1 < spots.Count; i++)
        {
            WallSpot a = spots[i], b = spots[i + 1];
            // The middle of a piece decides for all of it. A piece that crosses the foul line is
            // therefore wholly fence or wholly wall.
            bool fair = ParkOutline.IsFair((a.At + b.At) / 2);
            (fair ? fence : wall).Strip(a.Behind(0, 0), a.Behind(0, a.Wall), b.Behind(0, b.Wall), b.Behind(0, 0));
            // One end with a net is enough. If the other has none, the net slopes down to the top
            // of the wall there.
            if (a.Net + b.Net > 0) net.Strip(a.Behind(0, a.Wall), a.Behind(0, a.Wall + a.Net), b.Behind(0, b.Wall + b.Net), b.Behind(0, b.Wall));
            if (fair) line.Strip(a.Behind(Eaves, a.Wall), a.Behind(Eaves, LineHeight), b.Behind(Eaves, LineHeight), b.Behind(Eaves, b.Wall));
            Decks(seats, a, b);
            // The town begins behind the last seat. Its surface is slightly above the ground, so that it isn't taken for the field.
            outside.Strip(a.Behind(a.LowerBack, 0.1f), Far(a.At), Far(b.At), b.Behind(b.LowerBack, 0.1f));
        }
        fence.Make(this, "fence", GameObjectLayer.VisCollision, MeshAttribute.FS_Fence);
        wall.Make(this, "wall", GameObjectLayer.VisCollision, MeshAttribute.HD_Cement);
        net.Make(this, "net", GameObjectLayer.VisCollision, MeshAttribute.WB_Web);
        seats.Make(this, "seats", GameObjectLayer.VisCollision, MeshAttribute.HD_Stand);
        outside.Make(this, "outside", GameObjectLayer.VisCollision, MeshAttribute.OT_Stadium);
        line.Make(this, "homerun", GameObjectLayer.InvCollision, MeshAttribute.HR_HomerunChecker);

        // Home plate is the origin, so this moves the spot along its direction from the plate
        // until it is 260 m away.
        static Vector3 Far(Vector2 at) => new Vector3(at.X, 0, at.Y).Unit() * Around + new Vector3(0, 0.1f, 0);
    }

    static void Decks(Surface seats, in WallSpot a, in WallSpot b)
    {
        // For the ball, the top of the wall and the rows behind it form a single slope.
        seats.Strip(a.Behind(0, a.Wall), a.Behind(a.LowerBack, a.LowerTop), b.Behind(b.LowerBack, b.LowerTop), b.Behind(0, b.Wall));
        // The upright back of the deck, from the ground to the last row. With 10 rows behind a
        // wall of 1.1 m it stands 9 m behind the wall and is 5 m high.
        seats.Strip(a.Behind(a.LowerBack, 0), a.Behind(a.LowerBack, a.LowerTop), b.Behind(b.LowerBack, b.LowerTop), b.Behind(b.LowerBack, 0));
        // Both ends need a row or more, so the upper deck ends at the last spot that has one and
        // doesn't taper off.
        if (a.Upper < 1 || b.Upper < 1) return;
        seats.Strip(a.Behind(ParkOutline.UpperStart, ParkOutline.UpperFloor), a.Behind(a.UpperBack, a.UpperTop), b.Behind(b.UpperBack, b.UpperTop), b.Behind(ParkOutline.UpperStart, ParkOutline.UpperFloor));
        seats.Strip(a.Behind(a.UpperBack, 0), a.Behind(a.UpperBack, a.UpperTop), b.Behind(b.UpperBack, b.UpperTop), b.Behind(b.UpperBack, 0));
    }

    void Floor(IReadOnlyList<WallSpot> spots)
    {
        var floor = new Surface();
        var middle = new Vector3(ParkOutline.Middle.X, 0, ParkOutline.Middle.Y);
        // A fan around Middle. It covers the field without overlaps only if the straight line from
        // Middle to each part of the wall stays inside the park.
        for (int i = 0; i + 1 < spots.Count; i++) floor.Triangle(middle, spots[i].Behind(0, 0), spots[i + 1].Behind(0, 0));
        floor.Make(this, "floor", GameObjectLayer.Floor, MeshAttribute.NN_Normal);
    }

    void Mound()
    {
        const int steps = 24;
        var mound = new Surface();
        var top = new Vector3(ParkOutline.MoundMiddle.X, ParkOutline.MoundHeight, ParkOutline.MoundMiddle.Y);
        for (int i = 0; i < steps; i++)
        {
            // Two neighbouring directions, 15 degrees apart. They run clockwise as seen from
            // above, like the wall points, so mound and floor triangles have the same corner
            // order.
            var (a, b) = (Way(i), Way(i + 1));
            Vector3 a1 = top + a * ParkOutline.MoundTop, b1 = top + b * ParkOutline.MoundTop;
            mound.Triangle(top, a1, b1);
            // The sloping side, from the foot at ground level up to the flat top. Its measures are
            // those of ParkOutline.GroundHeight, and the two have to stay in step, or calculated
            // heights would differ from the mesh.
            mound.Strip((top + a * ParkOutline.MoundRadius) with { Y = 0 }, a1, b1, (top + b * ParkOutline.MoundRadius) with { Y = 0 });
        }
        mound.Make(this, "mound", GameObjectLayer.Floor, MeshAttribute.MD_Mound);

        static Vector3 Way(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / steps);
            return new Vector3(sin, 0, cos);
        }
    }

    sealed class Surface
    {
        readonly List<Vector3> points = [];
        readonly List<int> corners = [];

        public void Triangle(Vector3 a, Vector3 b, Vector3 c)
        {
            // Corners are indices into points. Each triangle brings its own three points, so none
            // are shared between neighbours.
            int first = points.Count;
            points.AddRange([a, b, c]);
            corners.AddRange([first, first + 1, first + 2]);
        }

        /// <summary>
        /// The four points must go round the edge in order, because the quad is split along the
        /// line from a to c.
        /// </summary>
        public void Strip(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            Triangle(a, b, c);
            Triangle(a, c, d);
        }

        public void Make(ParkColliders owner, string name, GameObjectLayer layer, MeshAttribute kind)
        {
            // A park without nets, for example, gets no net object instead of one with an empty
            // mesh.
            if (corners.Count == 0) return;
            // The layer is looked up by the name of the enum member, so renaming a member changes
            // which layer is asked for.
            var o = new SceneObject(name, owner.Object) { Layer = Layers.Of(layer.ToString()) };
            ((Vell.Mechanism.Attribute)o.Add(new Vell.Mechanism.Attribute())).m_MeshAttrib = kind;
            o.Add<Collider>().SetMesh([.. points], [.. corners]);
        }
    }
}
