namespace Ballclub;

/// <summary>Lists as messages have them: one byte tells how many entries follow.</summary>
public static class WireLists
{
    public static List<T> ReadList<T>(this PacketRead body, Func<PacketRead, T> read) => ReadEntries(body, body.ReadByte(), read);

    /// <summary>Of what an account may have more than 255: two bytes tell the count.</summary>
    public static List<T> ReadLongList<T>(this PacketRead body, Func<PacketRead, T> read) => ReadEntries(body, body.ReadUInt16(), read);

    static List<T> ReadEntries<T>(PacketRead body, int count, Func<PacketRead, T> read)
    {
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

    public static void SerializeLongList<T>(this BodyWriter to, IReadOnlyCollection<T> list, Action<BodyWriter, T> write)
    {
        to.Serialize(checked((ushort)list.Count));
        foreach (var entry in list) write(to, entry);
    }
}
