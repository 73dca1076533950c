namespace Ballclub;

/// <summary>Reads and writes lists in messages: one byte with the number of entries, then the entries.</summary>
public static class WireLists
{
    public static List<T> ReadList<T>(this PacketRead body, Func<PacketRead, T> read) => ReadEntries(body, body.ReadByte(), read);

    /// <summary>For lists that can have more than 255 entries. Their number is sent in two bytes.</summary>
    public static List<T> ReadLongList<T>(this PacketRead body, Func<PacketRead, T> read) => ReadEntries(body, body.ReadUInt16(), read);

    static List<T> ReadEntries<T>(PacketRead body, int count, Func<PacketRead, T> read)
    {
        var list = new List<T>(count);
        for (; count > 0; count--) list.Add(read(body));
        return list;
    }

    /// <summary>Throws an exception if there are more than 255 entries.</summary>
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
