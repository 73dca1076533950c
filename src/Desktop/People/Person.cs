using System.Numerics;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.People;

/// <summary>
/// Several parts as one mesh on the graphics card, with a mesh for each level of detail. Each is created when it is first drawn.
/// </summary>
sealed class Outfit(Wardrobe wardrobe, string[] shapes)
{
    readonly GpuMesh?[] levels = new GpuMesh?[Wardrobe.Levels];

    public bool HasBat { get; } = shapes.Contains("bat");

    public GpuMesh Level(int level) => levels[level] ??= wardrobe.Join(shapes, level).Upload();

    public void Drop()
    {
        foreach (var mesh in levels) mesh?.Dispose();
        Array.Clear(levels);
    }
}

/// <summary>What is stored between frames about a visible person, or about a thing on the ground.</summary>
sealed class Person(Looks looks, Figure? figure, int number)
{
    static readonly Skeleton skeleton = MotionLibrary.Main.Skeleton;

    public readonly Looks Looks = looks;
    public readonly Vector4[] Rows = new Vector4[skeleton.Count * 3];
    readonly SceneObject middle = figure?.Bone("hips") ?? looks.Object;
    readonly Vector4?[] tiles = new Vector4?[2];
    readonly Life life = new(looks, number);
    readonly Between recent = new(skeleton.Count * 3);

    public Outfit? Outfit;
    public int Worn;
    public Paintwork? Paint, NearPaint;
    /// <summary>0 is the finest.</summary>
    public int Level;
    /// <summary>
    /// How far the eyes are turned to his right and up, in radians, then how far the lids are closed and how much he smiles (0..1).
    /// </summary>
    public Vector4 Face;
    public float Distance, Sunlit = 1;
    public Vector3 Middle;

    /// <summary>True for a thing on the ground.</summary>
    public bool IsLoose => figure == null;

    public Vector4? Tile(int sun) => tiles[sun];
    public void SetTile(int sun, Vector4? tile) => tiles[sun] = tile;

    public void Locate(in Frame frame)
    {
        Middle = middle.Position + new Vector3(0, 0.05f, 0);
        Distance = Vector3.Distance(Middle, frame.View.Eye);
    }

    /// <summary>Updates the matrices of the bones.</summary>
    public void Bend(Moment moment)
    {
        if (figure != null)
        {
            figure.FillRows(recent.Latest);
            recent.Fill(Rows, moment);
            Face = life.Stir(Rows, Looks.Mood);
            return;
        }
        // A cap on the grass has no skeleton, so all bones get the position of the cap.
        var way = Matrix4x4.CreateTranslation(-skeleton.Bones[skeleton[Looks.pivot]].Joint) * Looks.Object.ToWorldMatrix;
        for (int i = 0; i < Rows.Length; i += 3)
        {
            Rows[i] = new Vector4(way.M11, way.M21, way.M31, way.M41);
            Rows[i + 1] = new Vector4(way.M12, way.M22, way.M32, way.M42);
            Rows[i + 2] = new Vector4(way.M13, way.M23, way.M33, way.M43);
        }
    }

    /// <summary>Returns how far he extends on a plane through his middle, in metres: left, down, right and up.</summary>
    public Vector4 Extent(Vector3 right, Vector3 up)
    {
        // How far clothes and gloves extend around the bones, in metres. Then half the size of a thing on the ground.
        // The point is the tip of a bat.
        const float round = 0.24f, loose = 0.5f;
        var tip = new Vector3(0, 1.76f, 0.4f);
        if (IsLoose) return new Vector4(-loose, -loose, loose, loose) * 2;
        Vector2 least = default, most = default;
        for (int i = 0; i < skeleton.Count; i++)
            if (skeleton.Bones[i].Parent >= 0) Reach(i, skeleton.Bones[i].Joint);
        if (Outfit!.HasBat) Reach(skeleton["bat"], tip);
        return new Vector4(least - new Vector2(round), most.X + round, most.Y + round);

        void Reach(int bone, Vector3 joint)
        {
            var at = new Vector4(joint, 1);
            var way = new Vector3(Vector4.Dot(Rows[bone * 3], at), Vector4.Dot(Rows[bone * 3 + 1], at), Vector4.Dot(Rows[bone * 3 + 2], at)) - Middle;
            var place = new Vector2(Vector3.Dot(way, right), Vector3.Dot(way, up));
            (least, most) = (Vector2.Min(least, place), Vector2.Max(most, place));
        }
    }

    public void Draw() => Outfit!.Level(Level).Draw();

    /// <summary>
    /// Uses the same triangles as on the screen, as a simpler mesh would cause dark spots on a finer one. Only the finest level
    /// uses the next one, because it keeps a greater distance to its shadow.
    /// </summary>
    public void DrawShadow() => Outfit!.Level(Math.Max(Level, 1)).Draw();
}
