/*
 * Stores a mute switch and a volume for each sound group, independent of each other, so muting
 * keeps the volume for later. Values go straight to the settings file. Setting one doesn't change
 * a sound that is playing; for music and effects that takes a call such as AppSound.ApplySound.
 */
namespace Ballclub.Registry;

/// <summary>Volume and mute switch of each group of sounds.</summary>
public sealed class SoundUnit : Unit
{
    /// <summary>
    /// Flag and Set get the property's name from the compiler, so this is stored as
    /// Registry.SoundUnit_isMute_BGM.
    /// </summary>
    public bool isMute_BGM { get => Flag(false); set => Set(value); }
    public bool isMute_Effect { get => Flag(false); set => Set(value); }
    public bool isMute_Commentary { get => Flag(false); set => Set(value); }
    public bool isMute_Cheersong { get => Flag(false); set => Set(value); }
    public bool isMute_Master { get => Flag(false); set => Set(value); }
    /// <summary>
    /// Gives 1 until a volume is stored. This class doesn't limit the range.
    /// </summary>
    public float volume_BGM { get => Volume(); set => Set(value); }
    public float volume_Effect { get => Volume(); set => Set(value); }
    public float volume_Commentary { get => Volume(); set => Set(value); }
    public float volume_Cheersong { get => Volume(); set => Set(value); }
    public float volume_Master { get => Volume(); set => Set(value); }

    public void SetMute_BGM(bool value) => isMute_BGM = value;
    public void SetMute_Effect(bool value) => isMute_Effect = value;
    public void SetMute_Commentary(bool value) => isMute_Commentary = value;
    public void SetMute_Cheersong(bool value) => isMute_Cheersong = value;
    public void SetMute_Master(bool value) => isMute_Master = value;
    public void SetVolume_BGM(float value) => volume_BGM = value;
    public void SetVolume_Effect(float value) => volume_Effect = value;
    public void SetVolume_Commentary(float value) => volume_Commentary = value;
    public void SetVolume_Cheersong(float value) => volume_Cheersong = value;
    public void SetVolume_Master(float value) => volume_Master = value;
}
