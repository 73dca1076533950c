/*
 * Keeps each notification switch in the settings file as 0 or 1, with a default that applies until
 * the switch is first set.
 */
namespace Ballclub.Registry;

/// <summary>Settings for the notifications that the player gets on the device.</summary>
public sealed class NoticeUnit : Unit
{
    public bool isPushAll { get => Flag(true); set => Set(value); }
    public bool isPushNotify { get => Flag(true); set => Set(value); }
    public bool isPushNight { get => Flag(false); set => Set(value); }
    public bool isPushGame { get => Flag(false); set => Set(value); }
    public bool isVibrate { get => Flag(true); set => Set(value); }

    /// <summary>
    /// The key follows the property, not the setter: this value is stored as
    /// Registry.NoticeUnit_isPushAll.
    /// </summary>
    public void SetPullAll(bool value) => isPushAll = value;
    public void SetPushNotify(bool value) => isPushNotify = value;
    public void SetPullNight(bool value) => isPushNight = value;
    public void SetPullGame(bool value) => isPushGame = value;
    public void SetVibrate(bool value) => isVibrate = value;
}
