namespace Ballclub;

/// <summary>Groups of sounds. The player sets the volume of each group.</summary>
public enum SoundGroupType { BGM = 1, Effect, Cheer, Commentary, Max }

/// <summary>A sound: its file, its volume, and whether it repeats.</summary>
public sealed class SoundData : IRow
{
    [Unique] public int soundID;
    [Unique(nameof(playType)), Valid("1..3")] public int groupType;
    /// <summary>A number of the enumeration that belongs to the group.</summary>
    [Asked<BGMSoundType>(Where = nameof(groupType), Is = (int)SoundGroupType.BGM)]
    [Asked<UIEffectSound>(Where = nameof(groupType), Is = (int)SoundGroupType.Effect)]
    [Asked<EffectSoundType>(Where = nameof(groupType), Is = (int)SoundGroupType.Effect)]
    [Asked<CheerSoundType>(Where = nameof(groupType), Is = (int)SoundGroupType.Cheer)]
    public int playType;
    [Asset("Sound", "Sound/cheersong")] public string filepath = "";
    /// <summary>Percent.</summary>
    [Valid("1..200")] public int adjustVolume;
    public bool loop;

    public int soundKey => SoundKey(groupType, playType);

    public static int SoundKey(int groupType, int playType) => groupType * 10000 + playType;

    public void Read(ref Cells cells)
    {
        soundID = cells.Int();
        groupType = cells.Int();
        playType = cells.Int();
        filepath = cells.Text();
        adjustVolume = cells.Int();
        loop = cells.Flag();
    }
}
