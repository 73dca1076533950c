/*
 * Faces are only collected here, in world coordinates; uploading and drawing happen later. Build
 * first adds the bases, the pitcher's plate and the foul poles to the common mesh. It then
 * searches the ballpark's tree for each kind of component and asks meshOf which mesh receives the
 * faces, so that things which can be hidden may be kept apart. Lamps, Board and Trees derive their
 * directions and sizes from the component they are given.
 */
using System.Numerics;
using Ballclub.Desktop.Paint;
using Ballclub.Platform.Base;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.Park;

/// <summary>
/// Creates the bases, the foul poles and the batter's eye, and everything that the ballpark's text places: light masts, the
/// scoreboard, houses, hills and trees.
/// </summary>
static class Furniture
{
    static readonly Colour steel = Colour.Parse("#8A9096"), frame = Colour.Parse("#23282F"), bag = Colour.Parse("#F2F2EE"), trunk = Colour.Parse("#5A4028");
    const float PoleHeight = 15, BankWidth = 11, BankHeight = 7.5f;

    /// <param name="meshOf">Returns the mesh for something that the text places.</param>
    public static void Build(ParkOutline park, ParkLooks looks, SolidMesh mesh, Func<Component, SolidMesh> meshOf)
    {
        // The foul lines run at 45 degrees to the z axis, so this turn makes the sides of the
        // bases parallel to them.
        foreach (var place in (ReadOnlySpan<MBaseType>)[MBaseType.Base1, MBaseType.Base2, MBaseType.Base3])
            mesh.Box(Vell.Mechanism.Utility.GetBasePos(place), new Vector3(0.4f, 0.08f, 0.4f), SolidMesh.Tint(bag), 45);
        mesh.Box(new Vector3(0, ParkOutline.MoundHeight, 18.44f), new Vector3(0.61f, 0.03f, 0.15f), SolidMesh.Tint(bag));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // At 45 degrees, x and z are equal in size. A fence at 100 m gives 99.9 * 0.7071, so
            // the pole stands at about 70.6 on both axes, just inside the fence.
            float out_ = (park.FenceDistance(45 * side) - 0.1f) * MathF.Sqrt(0.5f);
            mesh.Box(new Vector3(out_ * side, 0, out_), new Vector3(0.16f, PoleHeight, 0.16f), SolidMesh.Tint(Colour.Parse("#F2C318")));
        }
        foreach (var lamps in park.Object.GetAllBelow<ParkLamps>()) Lamps(lamps.Object, meshOf(lamps));
        foreach (var board in park.Object.GetAllBelow<ParkBoard>()) Board(board, looks, meshOf(board));
        foreach (var trees in park.Object.GetAllBelow<ParkTrees>()) Trees(trees, meshOf(trees));
        foreach (var solid in park.Object.GetAllBelow<ParkSolid>())
        {
            var (foot, turn, tint) = (solid.Object.Position, solid.Object.Euler.Y, SolidMesh.Tint(solid.colour, solid.surface));
            // Zero sides selects a rounded shape that rests on its foot. It ignores the top and
            // the turn.
            if (solid.sides == 0) meshOf(solid).Ball(foot, solid.extent, tint);
            else meshOf(solid).Prism(foot, solid.extent, solid.sides, solid.top, tint, turn);
        }
    }

    static void Lamps(SceneObject bank, SolidMesh mesh)
    {
        var place = bank.Position;
        // Both points are at height zero, so this direction stays horizontal however high the
        // lamps are.
        var inwards = (new Vector3(0, 0, ParkOutline.Middle.Y) - place with { Y = 0 }).Unit();
        Vector3 side = Vector3.Cross(Vector3.UnitY, inwards), up = (Vector3.UnitY - inwards * 0.35f).Unit();
        // The mast stands 2.4 m behind the lamps and ends 1 m above their middle.
        mesh.Prism(place with { Y = 0 } - inwards * 2.4f, new Vector3(1.6f, place.Y + 1, 1.6f), 6, 0.6f, SolidMesh.Tint(steel));
        // Seen from the field, the vector "side" points to the left.
        Vector3 left = place + side * (BankWidth / 2) - up * (BankHeight / 2), right = place - side * (BankWidth / 2) - up * (BankHeight / 2);
        mesh.Quad(left, left + up * BankHeight, right + up * BankHeight, right, SolidMesh.Tint(Colour.White, Surfacing.Lamp), Signs.Lamps.LowerLeft, Signs.Lamps.UpperRight);
        // The same corners in reverse order face away from the field and form the dark back.
        mesh.Quad(right, right + up * BankHeight, left + up * BankHeight, left, SolidMesh.Tint(frame));
    }

    static void Board(ParkBoard board, ParkLooks looks, SolidMesh mesh)
    {
        var o = board.Object;
        Vector3 right = Vector3.Transform(Vector3.UnitX, o.Rotation), ahead = Vector3.Transform(Vector3.UnitZ, o.Rotation), low = o.Position - right * (board.extent.X / 2), up = new(0, board.extent.Y, 0);
        // The lit face looks against "ahead", so the case lies behind it. With its middle at 0.75
        // m and a depth of 1.4 m, it starts 0.05 m behind the face and can't cover it.
        mesh.Box(o.Position + ahead * 0.75f - Vector3.UnitY * 0.8f, new Vector3(board.extent.X + 1.6f, board.extent.Y + 1.6f, 1.4f), SolidMesh.Tint(frame), o.Euler.Y);
        mesh.Box(o.Position + ahead * 0.75f + up + Vector3.UnitY * 0.8f, new Vector3(board.extent.X + 2, 0.5f, 1.8f), SolidMesh.Tint(looks.edge), o.Euler.Y);
        mesh.Quad(low, low + up, low + up + right * board.extent.X, low + right * board.extent.X, SolidMesh.Tint(Colour.White, Surfacing.Lamp), Signs.Board.LowerLeft, Signs.Board.UpperRight);
        // The legs end at the height of the board's lower edge. For a board 20 m wide, they stand
        // 7.2 m to each side of its middle.
        if (board.legs > 0)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                mesh.Box(o.Position + right * (board.extent.X * 0.36f * side) + ahead - Vector3.UnitY * board.legs, new Vector3(0.9f, board.legs, 0.9f), SolidMesh.Tint(steel), o.Euler.Y);
    }

    static void Trees(ParkTrees trees, SolidMesh mesh)
    {
        for (int i = 0; i < trees.count; i++)
        {
            // A hash of 0.5 gives exactly the set height and colour. The second argument differs
            // for each property, so that size, tone and place don't vary together.
            float size = trees.height * (0.7f + 0.6f * Noise.Hash(i, 3)), tone = 0.8f + 0.4f * Noise.Hash(i, 4);
            var foot = trees.Object.ToWorld(new Vector3((Noise.Hash(i, 1) - 0.5f) * trees.area.X, 0, (Noise.Hash(i, 2) - 0.5f) * trees.area.Y));
            uint leaves = SolidMesh.Tint(trees.colour * new Colour(tone, tone, tone));
            mesh.Prism(foot, new Vector3(size * 0.06f, size * 0.35f, size * 0.06f), 5, 0.8f, SolidMesh.Tint(trunk));
            // A fir is three cones that overlap. At a size of 10 they start at 1.6, 4 and 6.4 and
            // are each 4 high, so the tip is at 10.4. The turn keeps their edges from lining up.
            if (trees.firs)
                for (int tier = 0; tier < 3; tier++)
                    mesh.Prism(foot + new Vector3(0, size * (0.16f + 0.24f * tier), 0), new Vector3(0.46f - 0.11f * tier, 0.4f, 0.46f - 0.11f * tier) * size, 7, 0, leaves, i * 40 + tier * 25);
            else
                mesh.Ball(foot + new Vector3(0, size * 0.28f, 0), new Vector3(0.62f, 0.72f, 0.62f) * size, leaves, 8);
        }
    }
}
