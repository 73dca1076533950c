/*
 * Gives four partial classes extra entry points; the seconds passed to AddTime add up per key
 * until OnUpdate averages them over the frames and clears them.
 */
namespace Ballclub;

public enum Crash { NetworkLost, Null, Argument, IndexOutOfRange, StackOverflow, total }

public static partial class AppMaster
{
    public static void OnUpdateVersion(MsgID msgID) => ForceQuit();
}

public static partial class AppCrash
{
    /// <summary>
    /// Restarts the game for NetworkLost; the other kinds return without effect.
    /// </summary>
    public static void CrashProcess(Crash type, MsgID selMsgID)
    {
        if (type == Crash.NetworkLost) RestartGame(MsgID.Ok);
    }
}

public sealed partial class AppScene
{
    public static void SetSubSceneType(SceneInfo? info, int subType) => info?.SetSubSceneType(subType);
}

public sealed partial class FPSDisplay
{
    /// <summary>Reports how many seconds a part of the program took in this frame.</summary>
    public static void AddTime(string key, float seconds) => updateTime[key] = updateTime.GetValueOrDefault(key) + seconds;
}
