using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Locks each kind of request until its answer arrives, so that it can't be sent twice at the same time.</summary>
public static class Packet
{
    static readonly List<PROTOCOL_TYPE> packetLock = [];
    static readonly List<PROTOCOL_TYPE_AX> packetAXLock = [];

    /// <summary>
    /// When the last request was locked; all locks share this time. It is measured without long standstills of the
    /// program, as no answers are read then.
    /// </summary>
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

    /// <summary>Returns true if requests are locked, and the last one was locked at least this many seconds ago.</summary>
    public static bool IsDisorder(float limit) =>
        packetLock.Count + packetAXLock.Count > 0 && Time.RealNow - lockedTime >= limit;

    public static void LogLockedPacket()
    {
        foreach (var type in packetLock) Log.Step($" >> [{(int)type}].{type}");
        foreach (var type in packetAXLock) Log.Step($" >> [{(int)type}].{type}");
    }
}
