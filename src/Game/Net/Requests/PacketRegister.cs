using Ballclub.Net;

namespace Ballclub;

/// <summary>Registers a screen's actions for messages, and removes them all when the screen closes.</summary>
public sealed class PacketRegister
{
    readonly List<(PROTOCOL_TYPE pkNo, UI ui)> list = [];

    public void Register(PROTOCOL_TYPE id, UI ui, Action action)
    {
        list.Add((id, ui));
        PacketHandler.RegisterPacket(id, ui, action);
    }

    public void Register<T>(PROTOCOL_TYPE id, UI ui, Action<T?> action)
    {
        list.Add((id, ui));
        PacketHandler.RegisterPacket(id, ui, action);
    }

    /// <summary>Registers one action for several messages, whether they carry a value or not.</summary>
    public void Notice(ReadOnlySpan<PROTOCOL_TYPE> ids, UI ui, Action action)
    {
        foreach (var id in ids)
        {
            list.Add((id, ui));
            PacketHandler.PacketNotice(id, ui, action);
        }
    }

    public void Clear()
    {
        foreach (var (id, ui) in list) PacketHandler.PacketDelete(id, ui);
        list.Clear();
    }
}
