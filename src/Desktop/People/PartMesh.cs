/*
 * Holds the triangles of people as plain vertex and index lists that can be joined, uploaded to
 * the graphics card or stored. PartCutter fills one mesh per level of detail, and PartsCache saves
 * them through Write and gets them back through Read. Both copy the raw memory of the vertices, so
 * the field layout is also the file format.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Ballclub.Desktop.Space;

namespace Ballclub.Desktop.People;

[StructLayout(LayoutKind.Sequential)]
struct PartVertex
{
    public Vector3 Position, Normal;
    public Vector2 Paint;
    /// <summary>Four bones, and their weights, which add up to 255.</summary>
    public uint Bones, Weights;
    /// <summary>
    /// How much light from the sky reaches it, its gloss, a kind of <see cref="Features"/>, and how far a smile moves it.
    /// </summary>
    public uint Shade;

    /// <summary>
    /// The last number is the byte offset in the struct: two vectors of 12 bytes and one of 8 put
    /// Bones at 32. Moving a field means changing these too.
    /// </summary>
    public static readonly VertexValue[] Attributes =
    [
        new(3, ValueKind.Float, 0), new(3, ValueKind.Float, 12), new(2, ValueKind.Float, 24),
        new(4, ValueKind.Byte, 32), new(4, ValueKind.Unit, 36), new(4, ValueKind.Unit, 40),
    ];
}

/// <summary>Triangles of one or several parts.</summary>
sealed class PartMesh(int room = 0)
{
    /// <summary>
    /// A closed surface has about two triangles per vertex, so room for 100 vertices reserves 600
    /// indices.
    /// </summary>
    const int IndicesToOne = 6;

    public readonly List<PartVertex> Vertices = new(room);
    public readonly List<ushort> Indices = new(room * IndicesToOne);

    public void Clear()
    {
        Vertices.Clear();
        Indices.Clear();
    }

    public void Append(PartMesh other)
    {
        int first = Vertices.Count;
        // Checked before anything is added, so a failure leaves this mesh unchanged.
        if (first + other.Vertices.Count > ushort.MaxValue) throw new InvalidOperationException("more than 65,535 vertices on one person");
        Vertices.AddRange(other.Vertices);
        // Indices count from the start of their own mesh: after 500 vertices, index 3 becomes 503.
        foreach (ushort i in other.Indices) Indices.Add((ushort)(first + i));
    }

    public GpuMesh Upload() => GpuMesh.Of(CollectionsMarshal.AsSpan(Vertices), CollectionsMarshal.AsSpan(Indices), PartVertex.Attributes);

    public void Write(BinaryWriter to)
    {
        to.Write(Vertices.Count);
        to.Write(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(Vertices)));
        to.Write(Indices.Count);
        to.Write(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(Indices)));
    }

    public static PartMesh Read(BinaryReader from)
    {
        var mesh = new PartMesh();
        Fill(mesh.Vertices, from);
        Fill(mesh.Indices, from);
        return mesh;
    }

    static void Fill<T>(List<T> list, BinaryReader from) where T : struct
    {
        // The list gets its full length first, because the bytes are read straight into its
        // memory. A stream that ends early throws.
        CollectionsMarshal.SetCount(list, from.ReadInt32());
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(list)));
    }
}
