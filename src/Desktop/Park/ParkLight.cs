using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.Park;

/// <summary>
/// The light on the ground of the current ballpark. It is calculated on another thread, and again when the sun has moved.
/// </summary>
sealed class ParkLight
{
    /// <summary>
    /// The cosine of the angle between two directions of the sun. Up to this angle, nobody notices that the shadows are slightly wrong.
    /// </summary>
    const float SameSun = 0.9995f;

    Task<SunMap>? making;

    public SunMap? Map { get; private set; }
    public bool IsMaking => making != null;

    /// <summary>Called when another ballpark is shown. A map that is still being calculated was for the last one.</summary>
    public void Forget() => (making, Map) = (null, null);

    /// <summary>Starts a new map if necessary. Returns true if one has just been finished.</summary>
    public bool Follow(ParkModel park, Daylight hour)
    {
        bool isNew = making is { IsCompleted: true };
        if (isNew) (Map, making) = (making!.GetAwaiter().GetResult(), null);
        if (making == null && !IsRight(hour)) making = Make(park, hour.Way());
        return isNew;
    }

    public void Wait() => making?.Wait();

    bool IsRight(Daylight hour) => Map != null && Vector3.Dot(Map.SunWay, hour.Way()) > SameSun;

    // This is a method of its own because the lambda would otherwise create an object in every frame.
    static Task<SunMap> Make(ParkModel park, Vector3 sunWay) => Task.Run(() => new SunMap(park.Spots, park.Lamps, sunWay));
}
