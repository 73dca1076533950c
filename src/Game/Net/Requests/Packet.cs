using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// A request holds the lock of its number until its answer comes, so that it can't be sent twice meanwhile.
/// </summary>
public static class Packet
{
    static readonly List<PROTOCOL_TYPE> packetLock = [];
    static readonly List<PROTOCOL_TYPE_AX> packetAXLock = [];

    /// <summary>When the latest lock was taken; there is one time for all of them. It doesn't go on while the game stands still: no answer is read then.</summary>
    static double lockedTime;

    public static bool Lock(PROTOCOL_TYPE type) => Lock(packetLock, type);
    public static bool Lock(PROTOCOL_TYPE_AX type) => Lock(packetAXLock, type);
    public static bool IsLock(PROTOCOL_TYPE type) => packetLock.Contains(type);
    public static bool IsLock(PROTOCOL_TYPE_AX type) => packetAXLock.Contains(type);
    public static void Unlock(PROTOCOL_TYPE type) => packetLock.Remove(type);
    public static void Unlock(PROTOCOL_TYPE_AX type) => packetAXLock.Remove(type);
    public static void UnlockAll() => packetLock.Clear();
    public static void UnlockAllAX() => packetAXLock.Clear();

    static bool Lock<T>(List<T> locks, T type)
    {
        if (locks.Contains(type)) return false;
        locks.Add(type);
        RefreshLockTime();
        return true;
    }

    public static void RefreshLockTime() => lockedTime = Time.RealNow;

    /// <summary>Something has been locked, and nothing new for so many seconds.</summary>
    public static bool IsDisorder(float limit) =>
        packetLock.Count + packetAXLock.Count > 0 && Time.RealNow - lockedTime >= limit;

    public static void LogLockedPacket()
    {
        foreach (var type in packetLock) Log.Step($" >> [{(int)type}].{type}");
        foreach (var type in packetAXLock) Log.Step($" >> [{(int)type}].{type}");
    }
}
