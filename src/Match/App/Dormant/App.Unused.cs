/*
 * Adds members to several partial types: shortcuts to their times, settings and states, and ways
 * to remove or clear what they hold. Apart from the server address they keep no state of their
 * own, but read or change what the rest of each type holds.
 */
namespace Ballclub;

/// <summary>Real time, which pauses and slow motion in the game don't affect.</summary>
public static class RealTime
{
    public static float time => (float)Time.RealNow;
    public static float deltaTime => Time.RealDelta;
}

public sealed partial class ConditionTimer
{
    /// <summary>
    /// Removes every action of this type, and does nothing before Initialize or after Destroy. An
    /// action may call it, as OnAction runs through a copy of the list; an action removed that way
    /// still gets its turn in that round.
    /// </summary>
    public void RemoveAction(Type type) => actions?.RemoveAll(a => a.type == type);
}

public static partial class Config
{
    /// <summary>
    /// Needs commonConfig to be set first: while it is null this throws, whereas isPatchMode
    /// returns false.
    /// </summary>
    public static bool isMaintenance => commonConfig!.maintance;
    public static CFG.CommonData.Service serviceType => commonConfig!.service;

    public static void OnLocalConfig(bool value)
    {
        LOG("LocalConfig : {0} > {1}", isLocalConfig, value);
        isLocalConfig = value;
    }

    public static CFG.SvrData? svrConfig { get; set; }
}

public partial struct Bit32Flag
{
    /// <summary>
    /// Works on a plain uint and returns the result, which the caller has to store: Attach(4, 33)
    /// sets bit 1 and gives 6.
    /// </summary>
    public static uint Attach(uint value, int index) => value | 1u << (index & 31);
    public static uint Detach(uint value, int index) => value & ~(1u << (index & 31));
}

public partial struct Bit64Flag
{
    public readonly bool isActive => value != 0;
}

public partial struct ExpireTimer
{
    /// <summary>
    /// The whole remaining time in hours, with a fraction: 90 minutes give 1.5.
    /// </summary>
    public readonly double totalHours => remainTime.TotalHours;
    public readonly double totalMinutes => remainTime.TotalMinutes;
}

public partial struct PastTimer
{
    public readonly double totalDays => pastTime.TotalDays;
    public readonly double totalHours => pastTime.TotalHours;
    public readonly double totalMinutes => pastTime.TotalMinutes;
    public readonly double totalSeconds => pastTime.TotalSeconds;
}

public static partial class GameSetting
{
    public static bool isAutoLogin { get => registry.unitContents.isAutoLogin; set => registry.unitContents.SetAutoLogin(value); }
    public static int touchSens { get => registry.unitSystem.touchSens; set => registry.unitSystem.SetTouchSens(value); }
    public static bool isPushAll { get => registry.notice.isPushAll; set => registry.notice.SetPullAll(value); }
    public static bool isPushNotify { get => registry.notice.isPushNotify; set => registry.notice.SetPushNotify(value); }
    public static bool isPushNight { get => registry.notice.isPushNight; set => registry.notice.SetPullNight(value); }
    public static bool isPushGame { get => registry.notice.isPushGame; set => registry.notice.SetPullGame(value); }
    public static bool isMute_Master { get => registry.sound.isMute_Master; set => registry.sound.SetMute_Master(value); }
    public static float volume_Master { get => registry.sound.volume_Master; set => registry.sound.SetVolume_Master(value); }
}

public partial class TStateManager<EState>
{
    public IReadOnlyDictionary<EState, IState> dicState => m_dicState;
}

public static partial class AppString
{
    /// <summary>
    /// From here on GetString has no built-in texts to fall back on, until Initialize loads the
    /// list again.
    /// </summary>
    public static void Destroy() => lstString.Clear();
}

public partial class ListSort<T>
{
    /// <summary>Puts the card with the higher rating first.</summary>
    public static int CompareByRating_Sum(PlayerBase left, PlayerBase right) => Manage.Utility.CompareByRating(left, right);
}
