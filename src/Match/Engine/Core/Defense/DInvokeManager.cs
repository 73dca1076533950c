namespace Ballclub.Vell.Mechanism;

/// <summary>
/// The planned actions of a play, by name. Their times are absolute times of the defense clock: if the clock is set back to 0, an
/// action that was planned before still waits for its old time. Only a reset of the defense and a rewind of the hit remove them.
/// </summary>
public static class DInvokeManager
{
    static readonly List<DInvoke> InvokeList = new(128);
    static DefenseManager? dManager;

    /// <summary>A new match begins without the actions of the last one.</summary>
    public static void SetManager(DefenseManager director)
    {
        dManager = director;
        Reset();
    }

    /// <summary>Runs an action after a delay, at the earliest in the next update.</summary>
    /// <param name="func">Gets the defense manager as its argument, so that the delegate captures nothing and needs no memory.</param>
    public static void Invoke(string key, Action<DefenseManager> func, float delay)
    {
        if (dManager == null) return;
        if (!float.IsFinite(delay))
        {
            // With such a delay the action would never run, and the play would never end.
            Log.Error(null, "{0} has no time ({1}) and comes at once", key, delay);
            delay = 0;
        }
        InvokeList.Add(new DInvoke(key, func, dManager.CurTime + delay));
    }

    /// <summary>Actions may add others. If those are due, they run in the same update.</summary>
    public static void Update()
    {
        for (int i = 0; dManager != null && i < InvokeList.Count; i++)
        {
            var step = InvokeList[i];
            if (!step.IsDue(dManager.CurTime)) continue;
            InvokeList[i] = step with { end = true };
            step.func(dManager);
        }
    }

    public static bool IsInvoking(string key)
    {
        foreach (var step in InvokeList)
            if (!step.end && step.key == key) return true;
        return false;
    }

    public static void RemoveInvoke(string key)
    {
        for (int i = 0; i < InvokeList.Count; i++)
            if (InvokeList[i].key == key) InvokeList[i] = InvokeList[i] with { end = true };
    }

    /// <summary>The actions that haven't run yet, for logs and tests.</summary>
    public static IEnumerable<string> Pending => InvokeList.Where(static step => !step.end).Select(static step => step.key);

    /// <summary>Seconds until the last of them; 0 without any.</summary>
    public static float Left => InvokeList.Where(static step => !step.end).Select(static step => step.targetTime - dManager!.CurTime).DefaultIfEmpty().Max();

    public static void Reset() => InvokeList.Clear();
}
