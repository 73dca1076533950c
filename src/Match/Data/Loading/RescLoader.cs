using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>The steps that load a match, in order. This class runs all of them in one call.</summary>
public class RescLoader
{
    const string Line = "~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~";

    public bool isDone { get; protected set; }
    public List<IGameResc> rescList { get; } = new(5);
    public int loadCount { get; protected set; }
    /// <summary>How much of the ballpark is loaded, from 0 to 1. It is loaded at the same time as the other steps.</summary>
    public float loadStadium;

    public int rescCount => rescList.Count;
    public float calcRatio => Math.Clamp((loadCount + 1f) / (rescCount + 1), 0, 1);
    public float loadRatio => (loadStadium + calcRatio) * 0.5f;

    public virtual void AddResc(IGameResc? resc)
    {
        if (resc != null) rescList.Add(resc);
    }

    public virtual bool Loading()
    {
        LOG("[LOAD.N] {0} : game resc({1:00}) load starting." + Line, Now, rescCount);
        (isDone, loadCount) = (false, 0);
        foreach (var resc in rescList)
        {
            bool isLoaded = resc.Load();
            loadCount++;
            LOG("[LOAD.N] {0} : game resc({1:00}.{2}) load step {3}", Now, loadCount, resc.type, isLoaded ? "ok!" : "failed!");
        }
        LOG("[LOAD.N] {0} : game resc({1:00}) load complete." + Line, Now, rescCount);
        return isDone = true;
    }

    public virtual void Break() => rescList.Clear();

    /// <summary>Adds a step to the match that is being loaded.</summary>
    public static void ADD(RescType type, Func<bool> load) => TheMatch.rescLoader?.AddResc(new GameResc(type, load));

    public static string Now => $"{Time.Date:mm:ss.fff}";
    public static void LOG(string format, params object?[] args) => Log.Info(string.Format(format, args));
}
