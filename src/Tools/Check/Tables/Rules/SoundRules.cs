/*
 * Checks each sound row against the enumerations by which code asks for sounds. RowRule hands over
 * the rows one by one, and Holds collects the faults.
 */
namespace Ballclub.Tools;

/// <summary>A sound has the number of its group, and plays the file of its own name where there is one.</summary>
sealed class SoundRows : RowRule<SoundData>
{
    static readonly Dictionary<SoundGroupType, Type[]> names = new()
    {
        [SoundGroupType.BGM] = [typeof(BGMSoundType)],
        [SoundGroupType.Effect] = [typeof(EffectSoundType), typeof(UIEffectSound)],
        [SoundGroupType.Cheer] = [typeof(CheerSoundType)],
    };

    protected override void Check(SoundData row)
    {
        Holds(nameof(row.soundID), row.soundID / 1000 == row.groupType, "the number must begin with the group");
        if (!names.TryGetValue((SoundGroupType)row.groupType, out var types)) return;
        var name = types.Select(type => Enum.GetName(type, row.playType)).FirstOrDefault(static name => name != null);
        Holds(nameof(row.playType), name != null, $"nobody asks for sound {row.playType} of this group");
        // Keeps the folder of the path and puts the name of the sound in place of the file: a/b/x
        // becomes a/b/ and the name. A path without a slash has no folder, as -1 + 1 is 0.
        var own = row.filepath[..(row.filepath.LastIndexOf('/') + 1)] + name;
        Holds(nameof(row.filepath), own == row.filepath || !Tables.Paths.Exists($"Sound/{own}"), $"this is the sound {name}, and there is a file {own}");
    }
}
