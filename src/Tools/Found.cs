using System.Reflection;

namespace Ballclub.Tools;

/// <summary>One of each class here that has an interface, by name: commands, rules, measurements. Nobody keeps lists of them.</summary>
static class Found
{
    public static IReadOnlyList<T> All<T>() =>
        [.. Assembly.GetExecutingAssembly().GetTypes()
            .Where(static t => t is { IsClass: true, IsAbstract: false } && t.IsAssignableTo(typeof(T)))
            .OrderBy(static t => t.Name, StringComparer.Ordinal)
            .Select(static t => (T)Activator.CreateInstance(t, nonPublic: true)!)];
}
