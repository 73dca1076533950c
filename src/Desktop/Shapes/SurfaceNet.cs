using System.Numerics;

namespace Ballclub.Desktop.Shapes;

/// <summary>
/// Turns a solid into triangles. Each cell of a grid through which the surface passes gets a vertex, where the tangent planes in
/// that cell meet. Simply moving the vertices to the surface caused ragged hems.
/// </summary>
static class SurfaceNet
{
    public static (List<Vector3> Points, List<int> Triangles) Cut(Solid solid, float cell)
    {
        var (min, max) = solid.Bounds;
        min -= new Vector3(cell * 2.5f);
        max += new Vector3(cell * 2.5f);
        int nx = (int)((max.X - min.X) / cell) + 1, ny = (int)((max.Y - min.Y) / cell) + 1, nz = (int)((max.Z - min.Z) / cell) + 1;
        var field = new float[nx * ny * nz];
        // PERF: most of the box is empty, so whole blocks of it are skipped.
        for (int z = 0; z < nz; z += Block)
            for (int y = 0; y < ny; y += Block)
                for (int x = 0; x < nx; x += Block) Fill(field, solid, min, cell, (x, y, z), (nx, ny, nz));

        var middles = new List<Vector3>();
        var crossings = new List<Vector3[]>();
        Span<Vector3> found = stackalloc Vector3[12];
        var cornerOf = new int[field.Length];
        int[] step = [1, nx, nx * ny];
        for (int z = 0; z < nz - 1; z++)
            for (int y = 0; y < ny - 1; y++)
                for (int x = 0; x < nx - 1; x++)
                {
                    int at = (z * ny + y) * nx + x, count = 0;
                    if (IsWhole(field, at, step)) continue;
                    for (int edge = 0; edge < 12; edge++)
                    {
                        int axis = edge >> 2, u = (axis + 1) % 3, v = (axis + 2) % 3;
                        int from = at + (edge & 1) * step[u] + (edge >> 1 & 1) * step[v];
                        float a = field[from], b = field[from + step[axis]];
                        if (a < 0 == b < 0) continue;
                        var place = new Vector3(x, y, z);
                        place[u] += edge & 1;
                        place[v] += edge >> 1 & 1;
                        place[axis] += a / (a - b);
                        found[count++] = min + place * cell;
                    }
                    if (count == 0) continue;
                    cornerOf[at] = middles.Count;
                    middles.Add(min + new Vector3(x + 0.5f, y + 0.5f, z + 0.5f) * cell);
                    crossings.Add(found[..count].ToArray());
                }

        var points = new Vector3[middles.Count];
        for (int i = 0; i < points.Length; i++) points[i] = Meet(solid, crossings[i], middles[i], cell);
        return ([.. points], Join(field, cornerOf, step, nx, ny, nz));
    }

    /// <summary>Returns true if the surface doesn't pass through this cell.</summary>
    static bool IsWhole(float[] field, int at, int[] step)
    {
        int y = at + step[1], z = at + step[2], yz = y + step[2];
        bool inside = field[at] < 0;
        return field[at + 1] < 0 == inside && field[y] < 0 == inside && field[y + 1] < 0 == inside &&
            field[z] < 0 == inside && field[z + 1] < 0 == inside && field[yz] < 0 == inside && field[yz + 1] < 0 == inside;
    }

    const int Block = 4;

    static void Fill(float[] field, Solid solid, Vector3 min, float cell, (int X, int Y, int Z) from, (int X, int Y, int Z) size)
    {
        var (endX, endY, endZ) = (Math.Min(from.X + Block, size.X), Math.Min(from.Y + Block, size.Y), Math.Min(from.Z + Block, size.Z));
        // If the surrounding cells are outside as well, no edge leads from this block to the surface. So the 0 that is
        // stored there can count as outside.
        const float corner = 1.7321f * (Block / 2f + 1);
        if (solid.IsFar(min + (new Vector3(from.X, from.Y, from.Z) + new Vector3((Block - 1) / 2f)) * cell, corner * cell)) return;
        for (int z = from.Z; z < endZ; z++)
            for (int y = from.Y; y < endY; y++)
                for (int x = from.X; x < endX; x++)
                    field[(z * size.Y + y) * size.X + x] = solid.Distance(min + new Vector3(x, y, z) * cell);
    }

    /// <summary>Creates two triangles for each edge of the grid that crosses the surface.</summary>
    static List<int> Join(float[] field, int[] cornerOf, int[] step, int nx, int ny, int nz)
    {
        var triangles = new List<int>();
        for (int z = 1; z < nz - 1; z++)
            for (int y = 1; y < ny - 1; y++)
                for (int x = 1; x < nx - 1; x++)
                    for (int axis = 0; axis < 3; axis++)
                    {
                        int at = (z * ny + y) * nx + x;
                        bool inside = field[at] < 0;
                        if (inside == field[at + step[axis]] < 0) continue;
                        int u = step[(axis + 1) % 3], v = step[(axis + 2) % 3];
                        int a = cornerOf[at], b = cornerOf[at - u], c = cornerOf[at - u - v], d = cornerOf[at - v];
                        if (inside) triangles.AddRange([a, c, b, a, d, c]);
                        else triangles.AddRange([a, b, c, a, c, d]);
                    }
        return triangles;
    }

    /// <summary>Returns the point that is closest to all tangent planes, but kept slightly towards the centre of the crossings.</summary>
    static Vector3 Meet(Solid solid, Vector3[] crossings, Vector3 middle, float cell)
    {
        var centre = Vector3.Zero;
        foreach (var p in crossings) centre += p / crossings.Length;
        const float hold = 0.06f;
        float xx = hold, yy = hold, zz = hold, xy = 0, xz = 0, yz = 0;
        var right = Vector3.Zero;
        foreach (var p in crossings)
        {
            var n = solid.Normal(p, cell * 0.05f);
            (xx, yy, zz, xy, xz, yz) = (xx + n.X * n.X, yy + n.Y * n.Y, zz + n.Z * n.Z, xy + n.X * n.Y, xz + n.X * n.Z, yz + n.Y * n.Z);
            right += n * Vector3.Dot(n, p - centre);
        }
        // Solves the three symmetric equations with Cramer's rule.
        Vector3 a = new(xx, xy, xz), b = new(xy, yy, yz), c = new(xz, yz, zz);
        float all = Vector3.Dot(a, Vector3.Cross(b, c));
        var move = new Vector3(Vector3.Dot(right, Vector3.Cross(b, c)), Vector3.Dot(a, Vector3.Cross(right, c)), Vector3.Dot(a, Vector3.Cross(b, right))) / all;
        return Vector3.Clamp(centre + move, middle - new Vector3(cell * 0.6f), middle + new Vector3(cell * 0.6f));
    }
}
