using Ballclub.Platform.Base;

namespace Ballclub.Tests;

/// <summary>
/// Messages that no real client or server would send: known and unknown numbers, bodies of valid fields and random bytes, and
/// sometimes a wrong header. Most have a correct checksum, as otherwise a test would never get past the check of it.
/// </summary>
sealed class Mutations(ulong seed, ushort[] ids)
{
    /// <summary>
    /// How many messages a test sends to each side. The default is enough for everyday runs; BALLCLUB_MUTATIONS sets another number.
    /// </summary>
    public static readonly int Count = int.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_MUTATIONS"), out int n) ? n : 20_000;

    /// <summary>In bytes. After reading, a reader may keep its buffers but not the messages.</summary>
    const long MostKept = 16 << 20;

    readonly Chance chance = new(seed);
    readonly WireBuffer body = new();
    long before;

    /// <param name="last">The sequence number of the message before.</param>
    public void Append(WireBuffer to, int last)
    {
        body.Rewind();
        var w = new BodyWriter(body);
        for (int pieces = chance.Range(0, 8); pieces > 0; pieces--)
            switch (chance.Range(0, 8))
            {
                case 0: w.Serialize((byte)chance.Range(0, 256)); break;
                case 1: w.Serialize((short)chance.Range(-3, 4)); break;
                case 2: w.Serialize(chance.Range(int.MinValue, int.MaxValue)); break;
                case 3: w.Serialize(chance.Range(-3, 12)); break;
                case 4: w.Serialize(BitConverter.Int64BitsToDouble((long)chance.Bits())); break;
                case 5: w.Serialize("a name's 'end\0"); break;
                case 6: w.SerializeA("1234567890"); break;
                default: foreach (ref byte b in body.Take(chance.Range(0, 40))) b = (byte)chance.Bits(); break;
            }

        int start = to.Length, size = w.Length + NetworkConstants.HEADER_SIZE;
        int sum = 0;
        foreach (byte b in body.Written) sum += b;
        ushort id = chance.Range(0, 20) > 0 ? ids[chance.Range(0, ids.Length)] : (ushort)chance.Bits();
        byte kind = chance.Range(0, 12) switch { 0 => 13, 1 => 25, 2 => (byte)chance.Bits(), _ => 14 };
        var header = new BodyWriter(to);
        header.Serialize((ushort)size);
        header.Serialize(kind);
        header.Serialize((byte)(last < 200 ? last + 1 : 1));
        header.Serialize((ushort)sum);
        header.Serialize(id);
        to.Append(body.Written);
        // Sometimes a byte is changed or the message is cut off.
        if (chance.Range(0, 10) == 0) to.Written[chance.Range(start, to.Length)] = (byte)chance.Bits();
        if (chance.Range(0, 200) == 0) to.Rewind(chance.Range(start, to.Length));
    }

    public void Warm() => before = GC.GetTotalMemory(true);

    public void CheckMemory() => Assert.True(GC.GetTotalMemory(true) - before is var kept && kept < MostKept, $"{kept / 1024} KB were kept");
}
