using System.Reflection;

namespace Ballclub.Tools;

/// <summary>
/// Creates an instance of each class in this program that has an interface, sorted by name: commands, rules, measurements. So
/// there are no lists of them.
/// </summary>
static class Found
{
    public static IReadOnlyList<T> All<T>() =>
        [.. Assembly.GetExecutingAssembly().GetTypes()
            .Where(static t => t is { IsClass: true, IsAbstract: false } && t.IsAssignableTo(typeof(T)))
            .OrderBy(static t => t.Name, StringComparer.Ordinal)
            .Select(static t => (T)Activator.CreateInstance(t, nonPublic: true)!)];
}
