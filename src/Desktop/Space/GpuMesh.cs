using System.Numerics;
using Raylib_cs;

namespace Ballclub.Desktop.Space;

/// <summary>A value of a vertex: how many numbers it has, and whether they are floats, bytes, or bytes that mean 0..1.</summary>
readonly record struct VertexValue(int Size, ValueKind Kind, int Offset);

enum ValueKind { Float, Byte, Unit }

/// <summary>Triangles on the graphics card.</summary>
sealed unsafe class GpuMesh : IDisposable
{
    const int floats = 0x1406, bytes = 0x1401;
    readonly uint array, vertexBuffer, indexBuffer;

    public int IndexCount { get; }

    /// <summary>How many draw calls and triangles there were since the last reset, for measurements.</summary>
    public static int Draws, Triangles;

    GpuMesh(void* vertices, int size, int stride, ReadOnlySpan<ushort> indices, ReadOnlySpan<VertexValue> attributes)
    {
        IndexCount = indices.Length;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        vertexBuffer = Rlgl.LoadVertexBuffer(vertices, size, false);
        for (int i = 0; i < attributes.Length; i++)
        {
            var a = attributes[i];
            Rlgl.SetVertexAttribute((uint)i, a.Size, a.Kind == ValueKind.Float ? floats : bytes, a.Kind == ValueKind.Unit, stride, a.Offset);
            Rlgl.EnableVertexAttribute((uint)i);
        }
        fixed (ushort* first = indices) indexBuffer = Rlgl.LoadVertexBufferElement(first, indices.Length * 2, false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Indices have 16 bits: at most 65,535 vertices.</summary>
    public static GpuMesh Of<T>(ReadOnlySpan<T> vertices, ReadOnlySpan<ushort> indices, params ReadOnlySpan<VertexValue> attributes) where T : unmanaged
    {
        fixed (T* first = vertices) return new GpuMesh(first, vertices.Length * sizeof(T), sizeof(T), indices, attributes);
    }

    /// <summary>A square around the origin. A shader moves it to its place.</summary>
    public static GpuMesh Square(float half = 1) =>
        Of<Vector2>([new(-half, -half), new(-half, half), new(half, half), new(half, -half)], [0, 2, 1, 0, 3, 2], new VertexValue(2, ValueKind.Float, 0));

    /// <summary>A triangle that covers the whole picture, for shaders that calculate each pixel.</summary>
    public static GpuMesh Screen() => Of<Vector2>([new(-1, -1), new(3, -1), new(-1, 3)], [0, 1, 2], new VertexValue(2, ValueKind.Float, 0));

    public void Draw()
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(0, IndexCount, null);
        Rlgl.DisableVertexArray();
        Draws++;
        Triangles += IndexCount / 3;
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertexBuffer);
        Rlgl.UnloadVertexBuffer(indexBuffer);
    }
}
