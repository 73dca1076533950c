using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.service;

namespace Ballclub.www;

/// <summary>The text, or the reason why it couldn't be loaded.</summary>
public sealed record Result(bool isOk, string resultStr = "");

/// <summary>Loads texts inside a routine of the caller. The callback runs once, or never if the routine is stopped before.</summary>
public static class Request
{
    /// <param name="patience">How many seconds to wait for the server.</param>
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

    /// <summary>Loads a text that is built into the program, by its path without the extension.</summary>
    public static IEnumerator<Wait> LoadLocalUri(string uri, Action<Result> onResult)
    {
        var job = BuiltIn.Main.LoadLater<TextAsset>(uri);
        while (!job.IsDone) yield return Wait.Frame;
        onResult(job.Result is { } asset ? new Result(true, asset.Text) : new Result(false, $"{uri} not exists asset"));
    }
}
