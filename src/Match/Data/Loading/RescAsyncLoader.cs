namespace Ballclub.Match;

/// <summary>Loads a few steps a frame, so that the loading page goes on moving. A step that isn't ready yet is called again.</summary>
public sealed class RescAsyncLoader(Component gcLoad) : RescLoader
{
    /// <summary>Most steps take less time than the picture between them.</summary>
    const int StepsAFrame = 4;
    const string Line = "~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~";

    Routine? routine;

    public override bool Loading()
    {
        routine = gcLoad.Run(Load());
        return true;
    }

    IEnumerator<Wait> Load()
    {
        LOG("[LOAD.A] {0} : game resc({1:00}) loadB starting." + Line, Now, rescCount);
        (isDone, loadCount) = (false, 0);
        yield return Wait.Frame;
        // Steps may add others behind them.
        for (int step = 1; loadCount < rescList.Count; step++)
        {
            var resc = rescList[loadCount];
            bool isLoaded = resc.Load();
            if (isLoaded) LOG("[LOAD.A] {0} : game resc({1:00}.{2}) load step {3}", Now, ++loadCount, resc.type, "ok!");
            if (!isLoaded || step % StepsAFrame == 0) yield return Wait.Frame;
        }
        LOG("[LOAD.A] {0} : game resc({1:00}) load complete." + Line, Now, rescCount);
        yield return Wait.Frame;
        isDone = true;
    }

    public override void Break()
    {
        routine?.Stop();
        base.Break();
    }
}
