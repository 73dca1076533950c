/*
 * Loads fixed-size float tables from one binary block and hands them out by index or by size.
 * Initialize must succeed before the getters return anything but null. The getters give the stored
 * arrays themselves, so a caller that writes to one changes it for all users.
 */
using System.Buffers.Binary;

namespace Ballclub;

/// <summary>Precomputed curve tables of the "SPLData" file: raw floats, four of 257 and seven squares of 4 to 10.</summary>
public sealed class SplineData
{
    public const int SPL_WEIGHT = 256;
    const int FirstSquare = 4, LastSquare = 10;

    readonly float[]?[] positions = new float[4][];
    readonly float[]?[] squares = new float[LastSquare - FirstSquare + 1][];

    public bool Initialize() => ReadSplineData();

    /// <summary>False when the file is missing or too short; nothing is kept then.</summary>
    public bool ReadSplineData()
    {
        // 4 × 257 = 1028 floats, plus 16 + 25 + 36 + 49 + 64 + 81 + 100 = 371, makes 1399 floats
        // or 5596 bytes. Longer data is accepted and its tail ignored.
        int floats = positions.Length * (SPL_WEIGHT + 1) + Enumerable.Range(FirstSquare, squares.Length).Sum(n => n * n);
        if (TableReader.Source("TBL", "SPLData") is not { } data || data.Length < floats * 4)
        {
            Clear();
            return false;
        }
        // The blocks carry no headers, so the reading order is the format: the squares begin at
        // byte 4112, right after the four curves.
        int at = 0;
        for (int i = 0; i < positions.Length; i++) positions[i] = Take(SPL_WEIGHT + 1);
        for (int i = 0; i < squares.Length; i++) squares[i] = Take((FirstSquare + i) * (FirstSquare + i));
        return true;

        // Moves the shared offset on by four bytes per float, so each call starts where the last
        // one stopped.
        float[] Take(int count)
        {
            var block = new float[count];
            for (int i = 0; i < count; i++, at += 4) block[i] = BinaryPrimitives.ReadSingleLittleEndian(data.AsSpan(at));
            return block;
        }
    }

    public float[]? GetPositionData(int index) => index is >= 0 and < 4 ? positions[index] : null;
    /// <summary>
    /// Size 7, for example, gives squares[3] with 49 floats; a size outside 4 to 10 gives null.
    /// </summary>
    public float[]? GetRapGTable(int size) => size is >= FirstSquare and <= LastSquare ? squares[size - FirstSquare] : null;

    public void Clear()
    {
        Array.Clear(positions);
        Array.Clear(squares);
    }
}
