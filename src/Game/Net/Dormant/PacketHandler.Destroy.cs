namespace Ballclub.Net;

public sealed partial class PacketAction
{
    /// <summary>What is registered for a message, in the order in which it runs.</summary>
    public IReadOnlyList<IAction>? FindListener(PROTOCOL_TYPE id) => dicData.GetValueOrDefault(id);

    public void Clear() => dicData.Clear();
}

public static partial class PacketHandler
{
    /// <summary>Until the next start nobody hears of messages.</summary>
    public static void Destroy()
    {
        registry?.Clear();
        registry = null;
    }
}
