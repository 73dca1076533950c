namespace Ballclub;

public sealed partial class PacketChecker
{
    /// <summary>Changes how many seconds the watchdog waits for answers.</summary>
    public static void Refresh(float limit)
    {
        if (GameWorld.Current.FindAll<PacketChecker>() is [var checker, ..]) checker.normalTime = limit;
    }
}
