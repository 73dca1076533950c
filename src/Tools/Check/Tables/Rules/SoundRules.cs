namespace Ballclub.Tools;

/// <summary>Everything that the game can ask for has a sound: the match, the screens, the entrance of a match, the fans.</summary>
sealed class SoundNumbers : GroupRule<SoundData, int>
{
    protected override int KeyOf(SoundData row) => row.groupType;

    protected override void Check(int group, List<SoundData> rows)
    {
        foreach (var row in rows) Holds(nameof(row.soundID), row.soundID / 1000 == group, "the number begins with the group", row);
        var wanted = (SoundGroupType)group switch { SoundGroupType.BGM => "1..3", SoundGroupType.Effect => "1..43 101..117 1010..1014", _ => "1..6" };
        var missing = ValueSpans.Of(wanted).Each().Except(rows.Select(static row => row.playType)).ToList();
        Holds(nameof(SoundData.playType), missing.Count == 0, $"group {group} has no sound {string.Join(", ", missing)}");
    }
}
