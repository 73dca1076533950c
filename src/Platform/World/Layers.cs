namespace Ballclub.Platform.World;

/// <summary>
/// The layers that objects lie on, by name and number. Casts and cameras choose by them; this is the only table.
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

    /// <summary>The number of a layer, -1 for a name that is none.</summary>
    public static int Of(string name) => numbers.GetValueOrDefault(name, -1);

    /// <summary>One bit for each layer. A name that is none sets the highest bit, where nothing lies.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (var name in names) mask |= 1 << Of(name);
        return mask;
    }

    public static int Mask(int layer) => 1 << layer;
}
