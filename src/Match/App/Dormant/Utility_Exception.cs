using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.ExceptionServices;

namespace Ballclub.Vell.ZEV3.Utility;

/// <summary>Reports a mistake that nobody can go on from, stops in an attached debugger, then throws.</summary>
public static class Utility_Exception
{
    [DoesNotReturn]
    public static void Throw(string error)
    {
        Report(error);
        throw new Exception(error);
    }

    /// <summary>Throws what lies inside the exception, or itself when it holds nothing.</summary>
    [DoesNotReturn]
    public static void Throw(Exception exception)
    {
        Report(exception.Message);
        ExceptionDispatchInfo.Throw(exception.InnerException ?? exception);
    }

    static void Report(string error)
    {
        Platform.Base.Log.Error(error);
        if (Debugger.IsAttached) Debugger.Break();
    }
}
