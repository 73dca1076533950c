namespace Ballclub.Net;

public sealed partial class PacketAction
{
    /// <summary>Returns the actions for a message, in the order in which they run.</summary>
    public IReadOnlyList<IAction>? FindListener(PROTOCOL_TYPE id) => dicData.GetValueOrDefault(id);

    public void Clear() => dicData.Clear();
}

public static partial class PacketHandler
{
    /// <summary>Removes all actions. None can be registered before the network starts again.</summary>
    public static void Destroy()
    {
        registry?.Clear();
        registry = null;
    }
}
