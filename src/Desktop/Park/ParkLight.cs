using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.Park;

/// <summary>How light lies on the ground of the park that is shown. It is worked out beside the game, and anew when the sun has moved.</summary>
sealed class ParkLight
{
    /// <summary>Of the angle between two ways to the sun: nobody sees that its shadows are so far off.</summary>
    const float SameSun = 0.9995f;

    Task<SunMap>? making;

    public SunMap? Map { get; private set; }
    public bool IsMaking => making != null;

    /// <summary>Another park is shown. What is still being worked out was for the last one.</summary>
    public void Forget() => (making, Map) = (null, null);

    /// <summary>True when a new map has just come.</summary>
    public bool Follow(ParkModel park, Daylight hour)
    {
        bool isNew = making is { IsCompleted: true };
        if (isNew) (Map, making) = (making!.GetAwaiter().GetResult(), null);
        if (making == null && !IsRight(hour)) making = Make(park, hour.Way());
        return isNew;
    }

    public void Wait() => making?.Wait();

    bool IsRight(Daylight hour) => Map != null && Vector3.Dot(Map.SunWay, hour.Way()) > SameSun;

    // On its own, or each frame would make the object that carries these two to the other thread.
    static Task<SunMap> Make(ParkModel park, Vector3 sunWay) => Task.Run(() => new SunMap(park.Spots, park.Lamps, sunWay));
}
