namespace Ballclub;

public sealed partial class PacketChecker
{
    /// <summary>Gives the watchdog another limit, in seconds.</summary>
    public static void Refresh(float limit)
    {
        if (GameWorld.Current.FindAll<PacketChecker>() is [var checker, ..]) checker.normalTime = limit;
    }
}
