using System.Numerics;

namespace Ballclub.Vell;

/// <summary>What <see cref="VwSv{T}"/> needs for values of every type.</summary>
public static class VwSvSet
{
    public static bool isSecurity = true;

    /// <summary>Logs an attempt to change a protected value, and refuses it by returning false.</summary>
    public static bool LogBreak(string log)
    {
        Platform.Base.Log.Error(log);
        return false;
    }
}

/// <summary>
/// Holds an amount. A special amount, such as money, can only be replaced by a new value from the server: the client may not
/// add to it or subtract from it.
/// </summary>
public abstract class VwSv<T>(bool bIsSp, string name) where T : struct, INumber<T>
{
    T oVar;

    public bool isSp { get; } = bIsSp;

    public T get() => oVar;

    public bool set(T value)
    {
        oVar = value;
        return true;
    }

    public bool add(T value)
    {
        if (isSp) return VwSvSet.LogBreak($"{name} : add isn't possible");
        oVar = unchecked(oVar + value);
        return true;
    }

    public bool sub(T value)
    {
        if (isSp) return VwSvSet.LogBreak($"{name} : sub isn't possible");
        oVar = unchecked(oVar - value);
        return true;
    }
}

public sealed class VwSvByte(bool bIsSp = false) : VwSv<byte>(bIsSp, "VWSvByte");
public sealed class VwSvShort(bool bIsSp = false) : VwSv<short>(bIsSp, "VwSvShort");
public sealed class VwSvInt(bool bIsSp = false) : VwSv<int>(bIsSp, "VwSvInt");
public sealed class VwSvLong(bool bIsSp = false) : VwSv<long>(bIsSp, "VwSvLong");
public sealed class VwSvFloat(bool bIsSp = false) : VwSv<float>(bIsSp, "VwSvFloat");
public sealed class VwSvDouble(bool bIsSp = false) : VwSv<double>(bIsSp, "VwSvDouble");
