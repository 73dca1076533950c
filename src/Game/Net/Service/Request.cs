using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.service;

namespace Ballclub.www;

/// <summary>What was fetched, or why it wasn't.</summary>
public sealed record Result(bool isOk, string resultStr = "");

/// <summary>
/// Fetches texts for routines of the caller. Each answers once, or never when it is stopped before.
/// </summary>
public static class Request
{
    /// <param name="patience">Seconds for a server that says nothing.</param>
    public static IEnumerator<Wait> LoadRemoteUri(string uri, Action<Result> onResult, double patience = Http.Patience)
    {
        Log.Warning($"LoadRemoteUri : {uri}");
        var job = Http.Get(uri, patience: patience);
        try
        {
            while (!job.IsDone) yield return Wait.Frame;
            if (job.Failure is { } cause) Log.Warning($"LoadRemoteUri : {cause.Message}");
            onResult(job.Failure == null ? new Result(true, job.Result!) : new Result(false, Troubles.Of(job.Failure)));
        }
        finally { job.Abort(); }
    }

    /// <summary>The same for a text that comes with the program, by its path without an ending.</summary>
    public static IEnumerator<Wait> LoadLocalUri(string uri, Action<Result> onResult)
    {
        var job = BuiltIn.Main.LoadLater<TextAsset>(uri);
        while (!job.IsDone) yield return Wait.Frame;
        onResult(job.Result is { } asset ? new Result(true, asset.Text) : new Result(false, $"{uri} not exists asset"));
    }
}
