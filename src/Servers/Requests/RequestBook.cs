using System.Reflection;

namespace Ballclub.Servers.Requests;

/// <summary>
/// All requests that a server can handle, by their numbers. It finds the classes by itself, so a new one needn't be registered.
/// </summary>
public sealed class RequestBook
{
    readonly Dictionary<ushort, (ServesAttribute About, Func<Request> Make)> entries = [];

    public RequestBook(SERVER_TYPE server, params ReadOnlySpan<Assembly> assemblies)
    {
        foreach (var assembly in assemblies)
            foreach (var type in assembly.GetTypes())
            {
                if (type.GetCustomAttribute<ServesAttribute>() is not { } about || about.Server != server) continue;
                if (!type.IsSubclassOf(typeof(Request))) throw new InvalidOperationException($"{type} serves {about.Name} but is no {nameof(Request)}");
                if (!entries.TryAdd(about.Id, (about, () => (Request)Activator.CreateInstance(type, nonPublic: true)!)))
                    throw new InvalidOperationException($"{type} serves {about.Name}, and so does another class");
            }
    }

    internal ServesAttribute? Find(ushort id) => entries.TryGetValue(id, out var entry) ? entry.About : null;
    internal Request Make(ushort id) => entries[id].Make();
}
