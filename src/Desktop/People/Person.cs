using System.Numerics;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.People;

/// <summary>Joined shapes on the graphics card, one mesh for each level of detail, made when first drawn.</summary>
sealed class Outfit(Wardrobe wardrobe, string[] shapes)
{
    readonly GpuMesh?[] levels = new GpuMesh?[Wardrobe.Levels];

    public GpuMesh Level(int level) => levels[level] ??= wardrobe.Join(shapes, level).Upload();
}

/// <summary>Someone on the screen: what the painter keeps about him between frames.</summary>
sealed class Person(Looks looks, Figure figure)
{
    public readonly Looks Looks = looks;
    public readonly Figure Figure = figure;
    public readonly Vector4[] Rows = new Vector4[figure.Skeleton.Count * 3];
    readonly SceneObject hips = figure.Bone("hips");
    readonly Vector4?[] tiles = new Vector4?[2];

    public Outfit? Outfit;
    public int Worn;
    public Paintwork? Paint;
    public int Level;
    public float Distance, Sunlit = 1;
    public Vector3 Middle;

    public Vector4? Tile(int sun) => tiles[sun];
    public void SetTile(int sun, Vector4? tile) => tiles[sun] = tile;

    public void Locate(in Frame frame)
    {
        Middle = hips.Position + new Vector3(0, 0.05f, 0);
        Distance = Vector3.Distance(Middle, frame.View.Eye);
    }

    public void Draw() => Outfit!.Level(Level).Draw();

    /// <summary>The same triangles as on the screen: a coarser mesh would shade the finer one in spots.</summary>
    public void DrawShadow() => Outfit!.Level(Level).Draw();
}
