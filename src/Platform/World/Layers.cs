namespace Ballclub.Platform.World;

/// <summary>
/// The layers of objects, by name and number. Casts and cameras select objects by them. This is the only table of layers.
/// </summary>
public static class Layers
{
    public const int Default = 0, UI = 5, Floor = 10, InvCollision = 12, VisCollision = 13, HomeEmblem = 16, AwayEmblem = 17, Floor_Mound = 18;

    static readonly Dictionary<string, int> numbers = new()
    {
        [nameof(Default)] = Default,
        [nameof(UI)] = UI,
        [nameof(Floor)] = Floor,
        [nameof(InvCollision)] = InvCollision,
        [nameof(VisCollision)] = VisCollision,
        [nameof(HomeEmblem)] = HomeEmblem,
        [nameof(AwayEmblem)] = AwayEmblem,
        [nameof(Floor_Mound)] = Floor_Mound,
    };

    public static IReadOnlyCollection<string> Names => numbers.Keys;

    /// <summary>The number of a layer, or -1 for an unknown name.</summary>
    public static int Of(string name) => numbers.GetValueOrDefault(name, -1);

    /// <summary>A mask with one bit for each layer. An unknown name sets the highest bit, which no object uses.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (var name in names) mask |= 1 << Of(name);
        return mask;
    }

    public static int Mask(int layer) => 1 << layer;
}
