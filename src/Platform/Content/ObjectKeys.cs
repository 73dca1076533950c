using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Content;

/// <summary>Values that belong to an object itself, whatever components it has, including those of its area on a screen.</summary>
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
        // A single number rotates an element within its screen, counter-clockwise.
        keys["turn"] = static (o, text) =>
        {
            var value = Values.Read(text.Contains(',') ? typeof(Vector3) : typeof(float), text, out var fault);
            if (fault == null) o.LocalEuler = value as Vector3? ?? new Vector3(0, 0, (float)value!);
            return fault;
        };
        Add<Vector3>("scale", static (o, v) => o.LocalScale = v);

        keys["at"] = At;
        Add<Vector2>("pos", static (o, v) => o.MakeRect().Position = v);
        Add<Vector2>("size", static (o, v) => o.MakeRect().SizeDelta = v);
        Add<float>("width", static (o, v) => o.MakeRect().Width = v);
        Add<float>("height", static (o, v) => o.MakeRect().Height = v);
        Add<Margins>("margin", static (o, v) => o.MakeRect().Fill(v));
        Add<Vector2>("pivot", static (o, v) => o.MakeRect().Pivot = v);
        Add<Vector2>("least", static (o, v) => o.MakeRect().Least = v);
        Add<float>("grow", static (o, v) => o.MakeRect().Grow = v);
        Add<bool>("free", static (o, v) => o.MakeRect().IsFree = v);
    }

    /// <summary>
    /// Names for anchors: the element is attached with the same point of its own area, such as its upper left corner, to that
    /// point of the parent. Names with "fill" stretch it over the parent.
    /// </summary>
    static readonly Dictionary<string, (Vector2 Low, Vector2 High)> places = new()
    {
        ["topleft"] = (new(0, 1), new(0, 1)), ["top"] = (new(0.5f, 1), new(0.5f, 1)), ["topright"] = (new(1, 1), new(1, 1)),
        ["left"] = (new(0, 0.5f), new(0, 0.5f)), ["center"] = (new(0.5f), new(0.5f)), ["right"] = (new(1, 0.5f), new(1, 0.5f)),
        ["bottomleft"] = (new(0), new(0)), ["bottom"] = (new(0.5f, 0), new(0.5f, 0)), ["bottomright"] = (new(1, 0), new(1, 0)),
        ["fill"] = (new(0), new(1)),
        ["filltop"] = (new(0, 1), new(1, 1)), ["fillmiddle"] = (new(0, 0.5f), new(1, 0.5f)), ["fillbottom"] = (new(0, 0), new(1, 0)),
        ["fillleft"] = (new(0, 0), new(0, 1)), ["fillcenter"] = (new(0.5f, 0), new(0.5f, 1)), ["fillright"] = (new(1, 0), new(1, 1)),
    };

    static string? At(SceneObject o, string text)
    {
        if (!places.TryGetValue(text, out var place)) return $"no place '{text}'; {Fault.Valid(text, places.Keys)}";
        var rect = o.MakeRect();
        (rect.AnchorLow, rect.AnchorHigh) = place;
        rect.Pivot = (place.Low + place.High) / 2;
        return null;
    }

    public static IEnumerable<string> Names => keys.Keys.Concat(structure);

    public static void Add<T>(string key, Action<SceneObject, T> set) => keys[key] = (o, text) =>
    {
        var value = Values.Read(typeof(T), text, out var fault);
        if (fault == null) set(o, (T)value!);
        return fault;
    };

    /// <summary>False if objects have no value of this name.</summary>
    internal static bool TrySet(SceneObject o, Value value, out string? fault)
    {
        fault = null;
        if (structure.Contains(value.Key)) return true;
        if (!keys.TryGetValue(value.Key, out var set)) return false;
        fault = set(o, value.Text);
        return true;
    }
}
