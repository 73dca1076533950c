using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Content;

/// <summary>Values that belong to an object itself, whatever parts it has. The canvas adds those of its rectangles.</summary>
public static class ObjectKeys
{
    static readonly Dictionary<string, Func<SceneObject, string, string?>> keys = [];

    /// <summary>Read by the builder before the object exists.</summary>
    static readonly HashSet<string> structure = ["template", "use", "remove"];

    static ObjectKeys()
    {
        Add<bool>("active", static (o, v) => o.Active = v);
        keys["layer"] = static (o, text) =>
        {
            int layer = Layers.Of(text);
            if (layer < 0 && !(int.TryParse(text, out layer) && layer is >= 0 and < 32)) return $"no layer '{text}'; {Fault.Valid(text, Layers.Names)}";
            o.Layer = layer;
            return null;
        };
        Add<Vector3>("place", static (o, v) => o.LocalPosition = v);
        Add<Vector3>("turn", static (o, v) => o.LocalEuler = v);
        Add<Vector3>("scale", static (o, v) => o.LocalScale = v);
    }

    public static IEnumerable<string> Names => keys.Keys.Concat(structure);

    public static void Add<T>(string key, Action<SceneObject, T> set) => keys[key] = (o, text) =>
    {
        var value = Values.Read(typeof(T), text, out var fault);
        if (fault == null) set(o, (T)value!);
        return fault;
    };

    /// <summary>False when no object has such a value.</summary>
    internal static bool TrySet(SceneObject o, Value value, out string? fault)
    {
        fault = null;
        if (structure.Contains(value.Key)) return true;
        if (!keys.TryGetValue(value.Key, out var set)) return false;
        fault = set(o, value.Text);
        return true;
    }
}
