namespace Ballclub;

/// <summary>Lists as messages have them: one byte tells how many entries follow.</summary>
public static class WireLists
{
    public static List<T> ReadList<T>(this PacketRead body, Func<PacketRead, T> read)
    {
        int count = body.ReadByte();
        var list = new List<T>(count);
        for (; count > 0; count--) list.Add(read(body));
        return list;
    }

    /// <summary>More than 255 entries are a fault of the caller, who hears of it here.</summary>
    public static void SerializeList<T>(this BodyWriter to, IReadOnlyCollection<T> list, Action<BodyWriter, T> write)
    {
        to.Serialize(checked((byte)list.Count));
        foreach (var entry in list) write(to, entry);
    }
}
