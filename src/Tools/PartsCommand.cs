/*
 * Prints a reference for authors of templates, read by reflection from the classes themselves.
 * Without a name, Run lists the parts; with one, it lists that part's members and then its
 * operations. Kind puts a member's type into plain words, and Line sets all of it in the same
 * columns.
 */
using System.Reflection;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Tools;

/// <summary>Prints what templates can name, with the descriptions in the classes.</summary>
sealed class PartsCommand : ICommand
{
    public string Use => "parts [NAME]";
    public string About => "lists the parts for screens, or the values of one part";

    public int Run(Arguments arguments)
    {
        var name = arguments.Word();
        arguments.End();
        if (name == null)
        {
            // Every type in Kinds.Parts must carry the attribute itself, since inherited ones
            // aren't looked up here; without it, this line throws.
            foreach (var (part, type) in Kinds.Parts.OrderBy(static p => p.Key, StringComparer.Ordinal)) Line(part, "", type.GetCustomAttribute<AuthoredAttribute>(false)!.About);
            Console.WriteLine($"\nEvery object takes {string.Join(", ", ObjectKeys.Names)}.");
            return 0;
        }
        if (!Kinds.Parts.TryGetValue(name, out var found)) throw new UseException($"there is no part '{name}'; {Fault.Valid(name, Kinds.Parts.Keys)}");
        foreach (var member in Kinds.MembersOf(found).Values.OrderBy(static m => m.Name, StringComparer.OrdinalIgnoreCase)) Line(member.Name, Kind(member), member.About);
        foreach (var (operation, method) in Kinds.OperationsOf(found))
            Line($"{operation}({string.Join(", ", method.GetParameters().Select(static p => p.Name))})", "operation", method.GetCustomAttribute<AuthoredAttribute>(true)!.About);
        return 0;
    }

    static void Line(string name, string kind, string about) => Console.WriteLine($"{name,-28} {kind,-24} {about}".TrimEnd());

    /// <summary>
    /// Up to nine names are shown in full; of ten or more, only the first four and "...".
    /// </summary>
    static string Choices(string[] names) => names.Length > 9 ? $"{string.Join('|', names[..4])}|..." : string.Join('|', names);

    static string Kind(Member member)
    {
        if (member.IsSignal) return "event";
        // A nullable type is described by the type inside it, so float? gives "number", and a list
        // of them "list of number".
        var type = Nullable.GetUnderlyingType(member.Element) ?? member.Element;
        // Objects and enums must be picked out first, because the names below cover only simple
        // types.
        var word = member.IsObject ? $"object{(type.Name == "SceneObject" ? "" : $" with {type.Name}")}" : type.IsEnum ? Choices(Enum.GetNames(type)) : type.Name switch
        {
            "Int32" or "Byte" or "Int64" => "whole number",
            "Single" => "number",
            "Boolean" => "true|false",
            "String" => "text",
            "Vector2" => "two numbers",
            "Vector3" => "three numbers",
            var other => other.ToLowerInvariant(),
        };
        return member.IsList ? $"list of {word}" : member.IsObject && !member.IsOptional ? $"{word}, needed" : word;
    }
}
