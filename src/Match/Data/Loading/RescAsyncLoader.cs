namespace Ballclub.Match;

/// <summary>Runs one loading step in each frame, so that the loading page keeps moving. A step that isn't done yet is called again.</summary>
public sealed class RescAsyncLoader(Component gcLoad) : RescLoader
{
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
        // A step may add others to the end of the list.
        while (loadCount < rescList.Count)
        {
            var resc = rescList[loadCount];
            if (resc.Load()) LOG("[LOAD.A] {0} : game resc({1:00}.{2}) load step {3}", Now, ++loadCount, resc.type, "ok!");
            yield return Wait.Frame;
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
