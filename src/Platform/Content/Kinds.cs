using System.Collections;
using System.Reflection;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Content;

/// <summary>A field or property that content may set, or that is bound to an object by its name.</summary>
public sealed class Member
{
    readonly FieldInfo? field;
    readonly PropertyInfo? property;

    internal Member(MemberInfo info)
    {
        field = info as FieldInfo;
        property = info as PropertyInfo;
        Name = info.Name;
        Type = field?.FieldType ?? property!.PropertyType;
        About = info.GetCustomAttribute<AuthoredAttribute>()!.About;
        var element = Type.IsArray ? Type.GetElementType()! : IsListType(Type) ? Type.GetGenericArguments()[0] : Type;
        IsList = element != Type;
        Element = element;
        IsObject = element == typeof(SceneObject) || typeof(Component).IsAssignableFrom(element) || element.IsInterface;
        IsSignal = typeof(Signal).IsAssignableFrom(Type);
        IsRecord = !IsObject && !IsSignal && !Values.CanRead(element) && element.IsClass;
        var nullable = new NullabilityInfoContext();
        if (!IsObject && !IsSignal && !IsRecord && !Values.CanRead(element))
            throw new InvalidOperationException($"{info.DeclaringType!.Name}.{Name}: content can't fill a {element.Name}; make it a class with marked fields, or give it Parse (IParsable)");
        if (!IsSignal && property is { CanWrite: false }) throw new InvalidOperationException($"{info.DeclaringType!.Name}.{Name} is marked for content, but nobody can set it");
        IsOptional = (field != null ? nullable.Create(field) : nullable.Create(property!)).WriteState == NullabilityState.Nullable;
    }

    public string Name { get; }
    public string About { get; }
    public Type Type { get; }
    /// <summary>The type of a list's elements, or the type itself if it isn't a list.</summary>
    public Type Element { get; }
    public bool IsList { get; }
    /// <summary>Refers to an object or component of the tree.</summary>
    public bool IsObject { get; }
    public bool IsSignal { get; }
    /// <summary>A class with authored fields of its own.</summary>
    public bool IsRecord { get; }
    /// <summary>Declared with "?": a template may do without it.</summary>
    public bool IsOptional { get; }

    public object? Get(object owner) => field != null ? field.GetValue(owner) : property!.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (field != null) field.SetValue(owner, value);
        else property!.SetValue(owner, value);
    }

    /// <summary>
    /// As <see cref="Set"/>, for a value from a text. If the class rejects the value, this returns the message of its
    /// exception, otherwise null.
    /// </summary>
    internal string? TrySet(object owner, object? value)
    {
        try { Set(owner, value); }
        catch (TargetInvocationException e) { return e.InnerException!.Message; }
        return null;
    }

    static bool IsListType(Type type) => type.IsGenericType && typeof(IList).IsAssignableFrom(type);
}

/// <summary>
/// What content may name: component classes, their fields and operations. They are found by their
/// <see cref="AuthoredAttribute"/>.
/// </summary>
public static class Kinds
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<string, Type> parts = [];
    static readonly Dictionary<Type, Dictionary<string, Member>> members = [];
    static readonly Dictionary<Type, Dictionary<string, MethodInfo>> operations = [];
    static readonly HashSet<Assembly> known = [];
    static readonly List<Type> marked = [];
    static readonly Dictionary<Type, Dictionary<string, Type>> families = [];

    static Kinds() => Register(typeof(Kinds).Assembly);

    /// <summary>Registers the marked classes of an assembly. Each program does this once for its own classes.</summary>
    public static void Register(Assembly assembly)
    {
        if (!known.Add(assembly)) return;
        families.Clear();
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsAbstract || !type.IsDefined(typeof(AuthoredAttribute), false)) continue;
            marked.Add(type);
            if (typeof(Component).IsAssignableFrom(type) && !parts.TryAdd(type.Name, type))
                throw new InvalidOperationException($"{type} and {parts[type.Name]} share the name that templates use");
        }
    }

    public static IReadOnlyDictionary<string, Type> Parts => parts;

    /// <summary>Marked classes that aren't components, such as the hooks of animators, by their names.</summary>
    public static IReadOnlyDictionary<string, Type> ClassesOf(Type family)
    {
        if (!families.TryGetValue(family, out var found)) families[family] = found = marked.Where(family.IsAssignableFrom).ToDictionary(static t => t.Name);
        return found;
    }

    public static Dictionary<string, Member> MembersOf(Type type)
    {
        if (members.TryGetValue(type, out var found)) return found;
        // Case doesn't matter in content: text= and Text= are the same.
        found = new(StringComparer.OrdinalIgnoreCase);
        for (var t = type; t != null && t != typeof(object); t = t.BaseType)
            foreach (var info in t.GetMembers(Own))
                if (info is FieldInfo or PropertyInfo && info.IsDefined(typeof(AuthoredAttribute), false)) found.TryAdd(info.Name, new Member(info));
        return members[type] = found;
    }

    public static Dictionary<string, MethodInfo> OperationsOf(Type type)
    {
        if (operations.TryGetValue(type, out var found)) return found;
        found = [];
        // Each base class is searched as well, since the list of a derived class doesn't contain the private operations of
        // its base classes.
        for (var t = type; t != null && t != typeof(object); t = t.BaseType)
            foreach (var method in t.GetMethods(Own))
                if (method.IsDefined(typeof(AuthoredAttribute), true) && !found.TryAdd(method.Name, method) && found[method.Name].DeclaringType == t)
                    throw new InvalidOperationException($"{t.Name} marks two operations {method.Name}; an event can't tell them apart");
        return operations[type] = found;
    }
}
