using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The watchdog of the requests: raises the alarm when answers stay away for too long.</summary>
public sealed partial class PacketChecker : Component
{
    Action onDisorder = null!;
    float normalTime;

    /// <summary>Puts the watchdog on an object, or gives the one that is there new orders.</summary>
    public static PacketChecker Active(SceneObject o, float limit, Action alarm)
    {
        var checker = o.Get<PacketChecker>() ?? o.Add<PacketChecker>();
        (checker.normalTime, checker.onDisorder) = (limit, alarm);
        return checker;
    }

    /// <summary>Names the requests that are still without an answer, and releases them all.</summary>
    public static void UnlockAll()
    {
        Packet.LogLockedPacket();
        Packet.UnlockAll();
        Packet.UnlockAllAX();
    }

    protected override void OnStart() => this.Run(Watch());

    // Game time: while the game stands still, after a fault at its start for one, nobody waits for answers.
    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            if (Packet.IsDisorder(normalTime))
            {
                Log.Error("~~~~~~~~~~~~ Network packet disorder ~~~~~~~~~~~~");
                UnlockAll();
                onDisorder();
            }
            yield return Wait.Seconds(1);
        }
    }
}
