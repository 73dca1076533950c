using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The watchdog for requests: calls back if an answer takes too long.</summary>
public sealed partial class PacketChecker : Component
{
    Action onDisorder = null!;
    float normalTime;

    /// <summary>Adds the watchdog to an object, or changes the settings of the existing one.</summary>
    public static PacketChecker Active(SceneObject o, float limit, Action alarm)
    {
        var checker = o.Get<PacketChecker>() ?? o.Add<PacketChecker>();
        (checker.normalTime, checker.onDisorder) = (limit, alarm);
        return checker;
    }

    /// <summary>Logs the requests that have no answer yet, and unlocks them all.</summary>
    public static void UnlockAll()
    {
        Packet.LogLockedPacket();
        Packet.UnlockAll();
        Packet.UnlockAllAX();
    }

    protected override void OnStart() => this.Run(Watch());

    // This is game time: while the game is frozen, for example after a crash, nobody waits for answers.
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
