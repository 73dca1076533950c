using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.ExceptionServices;

namespace Ballclub.Vell.ZEV3.Utility;

/// <summary>Logs a fatal error, stops in an attached debugger, then throws.</summary>
public static class Utility_Exception
{
    [DoesNotReturn]
    public static void Throw(string error)
    {
        Report(error);
        throw new Exception(error);
    }

    /// <summary>Throws the inner exception, or the exception itself if there is none.</summary>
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
